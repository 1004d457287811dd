using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The first cell among the made characters: a sign that leads into the character creator.</summary>
public sealed class CreateRoleItem(UITazuInteract mainUI) : TazuRoleItem(mainUI, roleData: null)
{
    public override void Init()
    {
        base.Init();
        Obj?.Find("create")?.Active = true;
    }

    protected override void OnUpHandle(Node cell)
    {
        base.OnUpHandle(cell);
        GameCore.Modules.AnalyticsModule.LogClickRolePanelEnterCreateRolePanelTimes();
        UICreateRole.ForceEnter(UICreateRole.EEnterType.RolePanel);
    }

    // The sign is neither carried off nor does it scroll the strip.
    protected override void OnBeginDragWithDataHandle(Node cell, PointerEvent pointer) { }

    protected override void OnDragWithDataHandle(Node cell, PointerEvent pointer) { }

    protected override void OnDragEndWithDataHandle(Node cell, PointerEvent pointer) { }
}
