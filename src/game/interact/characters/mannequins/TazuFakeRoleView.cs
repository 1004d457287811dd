/*
 * Provides the views of mannequins, which differ from a character's view in the body they build
 * and in how garments are attached. InitRole creates MainBody from the view's nodes, and the later
 * calls that put on or remove a garment work on that body. The three derived views replace only
 * InitRole.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The view of a mannequin with head and trunk: a body that does nothing but wear things.</summary>
public class TazuFakeRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : TazuRoleView(index, sceneRoot, asset)
{
    public override void InitRole() => MainBody = new FakeRoleBody(UnitIndex, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);

    /// <summary>
    /// The garment's own view does the work, through its mannequin variant. If the garment has no
    /// data or no view yet, nothing happens and nothing is reported.
    /// </summary>
    public override void SetRoleWear(TazuPlacerRoleRelated_RoleWear wear, bool ifImmediately) =>
        wear.WearData?.RoleWearView?.GenerateFakeRoleNodes(MainBody, ifImmediately);

    /// <summary>
    /// Undoes GenerateFakeRoleNodes on the same body, so the two must stay a pair.
    /// </summary>
    public override void RemoveRoleWear(TazuPlacerRoleRelated_RoleWear wear) => wear.WearData?.RoleWearView?.RemoveFakeRoleNodes(MainBody);
}

/// <summary>A head alone.</summary>
public sealed class TazuEmptyHeadOnBodyRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset)
    : TazuFakeRoleView(index, sceneRoot, asset)
{
    /// <summary>
    /// Does not call the base, which would build a second body with a trunk. The body root is
    /// passed on but goes unused.
    /// </summary>
    public override void InitRole() =>
        MainBody = new NoBodyEmptyHeadFakeRoleBody(UnitIndex, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);
}

/// <summary>A neck alone.</summary>
public sealed class TazuNeckOnlyFakeRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset)
    : TazuFakeRoleView(index, sceneRoot, asset)
{
    public override void InitRole() =>
        MainBody = new NeckOnlyFakeRoleBody(UnitIndex, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);
}

/// <summary>A trunk without a head.</summary>
public sealed class TazuNoHeadEmptyBodyFakeRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset)
    : TazuFakeRoleView(index, sceneRoot, asset)
{
    /// <summary>
    /// Passes the head root only because the constructor takes it; this body creates no head.
    /// </summary>
    public override void InitRole() =>
        MainBody = new NoHeadEmptyBodyFakeRoleBody(UnitIndex, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);
}
