using System.Collections;

namespace QuorrinWorld.Interact;

/// <summary>
/// Shows a new player how a room is furnished: open the panel, pull a sofa out of it, throw the sofa away. The window comes again at
/// each visit until all three were done.
/// </summary>
public sealed class UIEditSceneGuide : UIBase
{
    readonly List<AbsSceneGuide> steps = [];

    public override UIPanelID WindowID => UIPanelID.EditSceneGuide;

    protected override void LoadWinData(object[] args)
    {
        foreach (var step in Enum.GetValues<EGuideType>())
            steps.Add((AbsSceneGuide)Activator.CreateInstance(
                step.GetSpecificAttrFromEnum<GuideAttribute>()!.guideType, Node.Find($"{(int)step}")!)!);
        Node.Run(Guide());
    }

    IEnumerator Guide()
    {
        foreach (var step in steps)
        {
            step.Root.Active = true;
            yield return step.ExecuteGuide();
            step.Root.Active = false;
        }
        Events.SHOWN_GUIDE_TIP.Send();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    public override void OnClose()
    {
        steps.ContainerClear();
        base.OnClose();
    }
}

/// <summary>The steps of the guide, in their order.</summary>
public enum EGuideType
{
    [Guide(typeof(ClickEditBtn_SceneGuide))] Click_Edit_Btn = 1,
    [Guide(typeof(DragSofa_SceneGuide))] Drag_Sofa = 2,
    [Guide(typeof(Drag2Delete_SceneGuide))] Drag_2_Delete = 3,
}

/// <summary>Names the class of a step of the guide.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GuideAttribute(Type type) : Attribute
{
    public Type guideType => type;
}
