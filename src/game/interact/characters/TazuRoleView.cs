using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A character's view: its drawing, and the body model that moves the limbs and the face.</summary>
public partial class TazuRoleView : AbsTazuView
{
    public TazuRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset)
    {
        TrsRoot = Part(TrsTazu, NODE_BODYROOT_NAME);
        TrsHeadRoot = Part(TrsRoot, NODE_HEAD_NAME);
        TrsBodyRoot = Part(TrsRoot, NODE_MAINBODY_NAME);
        CheckCollider = TrsTazu.Find(NODE_COLLIDER_NAME)?.Get<TouchShape>();
        Store = Part(TrsTazu, NODE_STORED_NAME);
        Store.Active = false;
        InitRole();
    }

    /// <summary>The pivot of the whole figure.</summary>
    public Node TrsRoot { get; }

    public Node TrsHeadRoot { get; }

    public Node TrsBodyRoot { get; }

    /// <summary>The touch shape of the whole body.</summary>
    public TouchShape? CheckCollider { get; }

    /// <summary>Switched off, and with it the garments that wait there while the body's own sprites show them.</summary>
    protected Node Store { get; }

    public AbsRoleBody MainBody { get; protected set; } = null!;

    /// <inheritdoc cref="AbsRoleBody.ifOpenMoveInertiaEffect"/>
    public bool ifOpenMoveInertiaEffect
    {
        get => MainBody.ifOpenMoveInertiaEffect;
        set => MainBody.ifOpenMoveInertiaEffect = value;
    }

    /// <summary>Makes the body out of the drawing's nodes.</summary>
    public virtual void InitRole() => MainBody = new RoleBody(UnitIndex, TrsRoot, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);

    /// <summary>Finds a child node. A missing one is replaced by an empty node, so that the character still works.</summary>
    static Node Part(Node parent, string name) => parent.Find(name) ?? new Node(name, parent);

    // Held and worn things

    public virtual void SetPlacerAtLeftHand(TazuPlacerRoleRelated item) => SetPlacerAtHand(item, true);

    public virtual void SetPlacerAtRightHand(TazuPlacerRoleRelated item) => SetPlacerAtHand(item, false);

    /// <summary>Hook for views that add to how the body holds a thing.</summary>
    public virtual void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft) { }

    public virtual void SetRoleWear(TazuPlacerRoleRelated_RoleWear wear, bool ifImmediately) =>
        wear.WearData?.RoleWearView?.GenerateRoleNodes(MainBody, ifImmediately);

    public virtual void RemoveRoleWear(TazuPlacerRoleRelated_RoleWear wear) => wear.WearData?.RoleWearView?.RemoveRoleNodes(MainBody);

    /// <summary>Hook for views that dress in their own way.</summary>
    public virtual void CustomClothesHandle(TazuPlacerRoleRelated clothes) { }

    /// <summary>
    /// The five picture names of a skin marking: trunk, left arm, right arm, left leg, right leg. A name is null or empty
    /// where the skin stays bare.
    /// </summary>
    public static string?[] GetHumanScar(int scarid) =>
        scarid != 0 && DataManager.Instance.GetTazuBannerColorItemByID(scarid) is { relatedStringVals: [var names, ..] }
            ? [.. names.Split('|').Concat(NoScar).Take(NoScar.Length)]
            : NoScar;

    // Draw order

    public override void ReOrder(int baseOrder, bool ifSaveOrder) =>
        Keep(baseOrder, NumberBelow(TrsTazu, baseOrder + 1, ifSaveOrder), ifSaveOrder);

    int NumberBelow(Node node, int order, bool ifSaveOrder)
    {
        if (node == TrsRoot)
        {
            MainBody.ReOrder(order, ifSaveOrder);
            return MainBody.RenderOrder.OrderMax;
        }
        if (node.Get<Sprite>() is { } sprite) sprite.Order = ++order;
        foreach (var child in node.Children) order = NumberBelow(child, order, ifSaveOrder);
        return order;
    }

    // Hanging by one hand

    public override void AddEvent()
    {
        base.AddEvent();
        Listeners.On(Events.CHANGE_ROLEVIEW_TO_HANGUP, ChangeViewToHangUpHandle);
        Listeners.On(Events.CHANGE_ROLEVIEW_TO_EXIT_HANGUP_STATE, ChangeViewToExitHangupStateHandle);
    }

    void ChangeViewToHangUpHandle(TazuRoleView view, bool isLeft, float x)
    {
        if (view != this || MainBody is not RoleBody body) return;
        if (isLeft) body.SetAsHangupLState();
        else body.SetAsHangupRState();
        var hand = body.Arms[isLeft ? EBodyDirection.Right : EBodyDirection.Left].HandRoot;
        TrsTazu.Position += new Vector3(x - hand.Position.X, 0, 0);
        body.ifOpenMoveInertiaEffect = false;
    }

    void ChangeViewToExitHangupStateHandle(TazuRoleView view)
    {
        if (view != this || MainBody is not RoleBody body) return;
        body.SetAsIdleState();
        body.ifOpenMoveInertiaEffect = true;
    }

    public override void Dispose()
    {
        base.Dispose();
        MainBody.Dispose();
    }
}
