using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>While the sofa stands still, a hand drags it to the bin, until the child has thrown it away.</summary>
public sealed class Drag2Delete_SceneGuide : DragGuide
{
    /// <summary>A piece that moves by more in a tick is being dragged.</summary>
    const float MOVE_THRESHOLD = 0.02f;

    /// <summary>After so many seconds of rest the hand appears.</summary>
    const float IDLE_DELAY_THRESHOLD = 0.5f;

    readonly Listeners listeners;

    public Drag2Delete_SceneGuide(Node root) : base(root)
    {
        listeners = new Listeners(this);
        listeners.On(Events.SCENEGUIDE_GEN_FURNITURE, SceneGuideGenFurnitureHandle);
    }

    /// <summary>The first piece that the child has pulled out.</summary>
    public TazuIndex TarIndex { get; private set; }

    void SceneGuideGenFurnitureHandle(TazuIndex piece)
    {
        if (TarIndex.InsId == 0) TarIndex = piece;
    }

    public override IEnumerator ExecuteGuide()
    {
        var isThrownAway = false;
        listeners.On(Events.BEGIN_TO_DELETE_EDIT_UNIT, () => isThrownAway = true);
        var (last, rest) = (Vector3.Zero, 0f);
        while (!isThrownAway && TazuInteractManager.Instance.AllUnitDict.TryGetValue(TarIndex, out var furniture))
        {
            var place = furniture.UnitView.TrsTazu.Position;
            var isSeen = TazuInteractManager.Instance.TazuCam!.View.Contains(place.AsVector2());
            rest = IsFurnishing && isSeen && Vector3.Distance(place, last) < MOVE_THRESHOLD ? rest + Clock.TickLength : 0;
            last = place;
            if (rest == 0) HideHand();
            else if (rest > IDLE_DELAY_THRESHOLD && !IsHandShown) ShowHand(OnPanel(place), Panel.deleteAnim.PlaceOfBin);
            yield return null;
        }
        HideHand();
    }

    static Vector2 OnPanel(Vector3 inRoom)
    {
        var onScreen = TazuInteractManager.Instance.TazuCam!.WorldToScreen(inRoom);
        return GameCore.Modules.GuiModule.UICamera.ScreenToWorld(onScreen).AsVector2();
    }

    public override void Dispose()
    {
        listeners.End();
        base.Dispose();
    }
}
