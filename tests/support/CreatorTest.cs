using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.UICreateRole;

namespace QuorrinWorld.Tests;

/// <summary>A story in the character creator. Whatever it taps must be in sight, with nothing in front.</summary>
public abstract class CreatorTest : MealTest
{
    protected const int GrownUp = 1001, Child = 1002;

    static readonly string[] FaceSlots = ["mei", "yan", "bizi", "zui", "lianhuawen", "wrinkle"];

    protected static UICreateRole? Window => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.CreateRole) as UICreateRole;

    protected static RoleItem Centred => RoleItem.CurCenter!;

    /// <summary>The figure in the centred slot.</summary>
    protected static TazuHolderRoleHuman Figure => Centred.roleEdit.HumanIns!;

    /// <summary>The made people who live in the rooms and on the strip.</summary>
    protected static TazuHolderRoleHuman[] People =>
    [
        .. TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.CUSTOM_CRAETED_ROLE].AllRoles
            .Select(role => role.RoleInstance!.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()!),
    ];

    protected static UITazuInteract Strip => (UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!;

    protected static int PartOf(EBaseBannerType type) => Centred.roleEdit.ChoiceOf(type)?.val1 ?? 0;

    /// <summary>What is to be seen of a person: skin, face and everything worn.</summary>
    protected static string Looks(TazuHolderRoleHuman person) => string.Join(' ',
    [
        $"{person.Head.DBHead.Bone("tou")!.GetBelow<Sprite>(inactiveToo: true)!.Overrides.Color(MaterialSettings.Dye)}",
        .. FaceSlots.Select(slot => person.Head.Slot(slot)!.Display),
        .. Worn(person).Select(unit => $"{unit}"),
    ]);

    protected static int[] Worn(TazuHolderRoleHuman person) => [.. person.RoleWears.Values.Select(wear => wear.TazuUnitCfg.id).Order()];

    protected Vector2 SpotOf(Node node) => new Finder(World).Spot(node) ?? throw new InvalidOperationException($"no finger reaches {node}");

    protected void Tap(Node node, float thenWait = 0.1f)
    {
        new Finger(World).Press(SpotOf(node)).LetGo();
        Wait(thenWait);
    }

    protected void Wait(float seconds) => Do(FormattableString.Invariant($"wait {seconds}"));

    protected void WaitForLoading()
    {
        Wait(0.1f);
        for (var left = 600; left > 0 && GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading) != null; left--) Wait(0.1f);
    }

    // The carousel

    /// <summary>Walks to a slot from neighbour to neighbour.</summary>
    protected void Centre(int slot)
    {
        while (Centred.index != slot) Tap(Window!.AllRoles[Centred.index + Math.Sign(slot - Centred.index)].Obj, thenWait: 1);
    }

    protected void Open(int slot)
    {
        Centre(slot);
        Tap(Centred.Obj, thenWait: 1.5f);
    }

    protected void Back() => Tap(Window!.Node.Find("tl/btn_back")!, thenWait: 1.5f);

    /// <summary>Makes somebody at random, and returns how it looks.</summary>
    protected string Make(int slot)
    {
        Open(slot);
        ThrowDie();
        Back();
        return Looks(Figure);
    }

    protected void HoldRemove(float seconds = 2)
    {
        var finger = new Finger(World).Press(SpotOf(Window!.Node.Find("b/remove")!));
        Wait(seconds);
        finger.LetGo();
        Wait(2);
    }

    protected void Leave()
    {
        Back();
        WaitForLoading();
        Assert.Null(Window);
    }

    // The panel

    protected void ThrowDie() => Tap(Window!.Node.Find("tl/btn_random")!);

    protected void ShowList(EBannerDetailType list)
    {
        var button = BannerBtnItem.BannerItem.AllBanners.Single(each => each.bannerDetailId == (int)list);
        if (button.baseItem.curGroup is { GroupState: false } group) Tap(group.Obj.Find("btn")!, thenWait: 0.5f);
        Tap(button.Obj);
    }

    protected void Choose(int part)
    {
        ShowList((EBannerDetailType)(part / 1000));
        Tap(Window!.Details.Single(cell => cell.detailid == part).Obj);
    }

    protected void TakeOff(EBannerDetailType list)
    {
        ShowList(list);
        Tap(Window!.Details.OfType<DetailResetBtn>().Single().Obj);
    }

    /// <summary>Taps a colour of the list that is shown.</summary>
    protected void Dye(int colour) => Tap(Window!.Colors.Single(cell => cell.bannerColorId == colour).Obj);
}
