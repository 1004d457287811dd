/*
 * Ties a window's number to its layer and, through UIPanelInfo, to its class and template address.
 * Callers pass a member to GuiModule to show, find or close a window, and the window's class
 * returns the same member as its WindowID, so the two have to agree.
 */
using QuorrinWorld.Interact;
using static QuorrinWorld.UIPanelPriorType;

namespace QuorrinWorld;

/// <summary>All windows. A member gets its <see cref="UIPanelInfoAttribute"/> when its class is written.</summary>
public enum UIPanelID
{
    /// <summary>
    /// Has a layer but no class or template. As its value is 0, it is also what an unset UIPanelID
    /// holds.
    /// </summary>
    [UIPanelPrior(HideAll)]
    Invalid = 0,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIReset), "ui/uireset/UIReset")]
    Reset = 1,

    [UIPanelPrior(HideAll), UIPanelInfo(typeof(UITazuInteract), "ui/uitazuinteract/UITazuInteract")]
    TazuInteract = 4,

    /// <summary>
    /// As an overlay it stays up while a HideAll window such as TazuInteract is shown beneath it.
    /// </summary>
    [UIPanelPrior(Overlay), UIPanelInfo(typeof(UILoading), "ui/uiloading/UILoading")]
    Loading = 5,

    /// <summary>
    /// The bare attribute means Normal, the default of its constructor.
    /// </summary>
    [UIPanelPrior, UIPanelInfo(typeof(UISelectScene), "ui/uiselectscene/UISelectScene")]
    SelectScene = 6,

    [UIPanelPrior, UIPanelInfo(typeof(UICreateRole), "ui/uicreaterole/UICreateRole")]
    CreateRole = 7,

    [UIPanelPrior(HideAll), UIPanelInfo(typeof(UIStart), "ui/uistart/UIStart")]
    Start = 8,

    [UIPanelPrior, UIPanelInfo(typeof(UIMap), "ui/uimap/UIMap")]
    Map = 9,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UISaveReset), "ui/uisavereset/UISaveReset")]
    SaveReset = 13,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIHalloweenHint), "ui/uihalloweenhint/UIHalloweenHint")]
    HalloweenHint = 14,

    [UIPanelPrior, UIPanelInfo(typeof(UIEditSceneGuide), "ui/uieditsceneguide/UIEditSceneGuide")]
    EditSceneGuide = 15,

    [UIPanelPrior, UIPanelInfo(typeof(UIGenPostcard), "ui/uigenpostcard/UIGenPostcard")]
    GenPostcard = 16,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UISpringPass), "ui/uispringpass/UISpringPass")]
    SpringPass = 17,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UISpringPassReward), "ui/uispringpassreward/UISpringPassReward")]
    SpringPassReward = 18,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIVote), "ui/uivote/UIVote")]
    Vote = 19,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIThanks), "ui/uithanks/UIThanks")]
    Thanks = 20,

    /// <summary>
    /// Shares its base class with Start but is a pop-up, so it doesn't replace the windows under
    /// it.
    /// </summary>
    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIFakeStart), "ui/uifakestart/UIFakeStart")]
    FakeStart = 21,

    [UIPanelPrior(Overlay), UIPanelInfo(typeof(UIUpdateWindow), "ui/uiupdatewindow/UIUpdateWindow")]
    UpdateWindow = 22,

    /// <summary>
    /// The folder isn't named after the class here, so an address can't be worked out from the
    /// type.
    /// </summary>
    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIChristmas), "ui/uichristmaspass/UIChristmas")]
    ChristmasPass = 23,

    [UIPanelPrior(PopUp), UIPanelInfo(typeof(UIChristmasPassReward), "ui/uichristmaspassreward/UIChristmasPassReward")]
    ChristmasPassReward = 24,
}
