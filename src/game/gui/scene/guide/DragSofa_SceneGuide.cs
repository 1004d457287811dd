using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract;

namespace QuorrinWorld.Interact;

/// <summary>
/// A hand pulls the first piece of the living room out of the panel, until the child has put one on the floor. Meanwhile nothing else takes
/// touches but the edit button. A full room takes no sofa, so there the step is left out.
/// </summary>
public sealed class DragSofa_SceneGuide(Node root) : DragGuide(root)
{
    const float PauseAtEnd = 1;

    /// <summary>Where the hand lets go, as a part of the screen.</summary>
    static readonly Vector2 OnTheFloor = new(0.5f, 0.2f);

    readonly Node area = root.Find("area")!;
    EFurNormal.FurnitureItem sofa = null!;
    PointerEvent? pressing;
    TazuIndex tarindex;
    bool isReleased;

    /// <summary>The first press anywhere in the area takes the sofa. Later ones must be on it.</summary>
    bool isFirstPress = true;

    public override IEnumerator ExecuteGuide()
    {
        ListenToArea();
        while (!IsPlaced)
        {
            if (IsRoomFull) yield break;
            yield return OpenList();
            area.Active = true;
            ShowHand(sofa.Obj!.Position.AsVector2(), InWorld(OnTheFloor * ScreenSize));
            isReleased = false;
            yield return Wait.Until(() => isReleased || !IsFurnishing);
            HideHand();
            area.Active = false;
            yield return Wait.Until(() => IsPlaced || !IsFalling);
        }
        yield return Wait.Seconds(PauseAtEnd);
    }

    /// <summary>Opens the list with the sofa as a tap on its tab would.</summary>
    IEnumerator OpenList()
    {
        yield return Wait.Until(() => IsFurnishing && Panel.fadeAnim.TweenState == ITazuTween.ETweenState.End);
        var tab = (EFurNormal)Panel.Furnitures[EditFurnitureType.Keting];
        tab.Toggle.IsOn = true;
        tab.Toggle.Click(new PointerEvent());
        yield return Wait.Until(() => tab.AllOptions is [{ tg_option: not null }, ..]);
        tab.AllOptions[0].tg_option!.IsOn = true;
        yield return Wait.Until(() => tab.AllOptions[0] is { ifFurnitureLoaded: true, AllFurnitures.Count: > 0 });
        sofa = tab.AllOptions[0].AllFurnitures[0];
    }

    bool IsPlaced => TazuHolderDropperCatcherBase_EditMode.AllEditFloors.Exists(floor => floor.ContainedUnits.ContainsKey(tarindex));

    /// <summary>The piece has neither been thrown away, nor does it wait in its bubble for a better place.</summary>
    bool IsFalling => TazuInteractManager.Instance.AllUnitDict.ContainsKey(tarindex)
        && TazuHolderFloating_EditMode.CurFloatingHolder?.ContainedUnits.ContainsKey(tarindex) != true;

    // The touches

    void ListenToArea()
    {
        var pointer = UUIEventMultListener.Get(area, ifPlayCommonAudio: false);
        pointer.OnDownWithData = Press;
        pointer.OnBeginDragWithData = (_, finger) => PassOn(PointerPhase.BeginDrag, finger);
        pointer.OnDragWithData = (_, finger) => PassOn(PointerPhase.Drag, finger);
        pointer.OnDragEndWithData = (_, finger) => PassOn(PointerPhase.EndDrag, finger);
        pointer.OnUpWithData = Release;
        pointer.OnClickRetData = LeaveEditMode;
    }

    void Press(Node area, PointerEvent finger)
    {
        if (pressing != null || !isFirstPress && !IsOn(sofa.Obj!.Get<RectTransform>()!, finger)) return;
        pressing = finger;
        HideHand();
        PassOn(PointerPhase.Down, finger);
    }

    void PassOn(PointerPhase phase, PointerEvent finger)
    {
        if (finger == pressing) Pointers.Tell(sofa.Obj!, phase, finger);
    }

    void Release(Node area, PointerEvent finger)
    {
        if (finger != pressing) return;
        tarindex = sofa.CurFurniture;
        Events.SCENEGUIDE_GEN_FURNITURE.Send(tarindex);
        PassOn(PointerPhase.Up, finger);
        PassOn(PointerPhase.EndDrag, finger);
        (pressing, isFirstPress, isReleased) = (null, false, true);
    }

    void LeaveEditMode(Node area, PointerEvent finger)
    {
        if (IsOn(Panel.rts_edit, finger)) Panel.BtnEditHandle(Panel.rts_edit.Node);
    }

    static bool IsOn(RectTransform element, PointerEvent finger) => element.Contains(InWorld(finger.ScreenPosition));

    static Vector2 ScreenSize => new(World.Current.Screen.Width, World.Current.Screen.Height);

    static Vector2 InWorld(Vector2 onScreen) => GameCore.Modules.GuiModule.UICamera.ScreenToWorld(onScreen).AsVector2();

    public override void Dispose()
    {
        if (pressing != null) Release(area, pressing);
        base.Dispose();
    }
}
