using QuorrinWorld.Interact;
using static QuorrinWorld.UIPanelPriorType;

namespace QuorrinWorld;

/// <summary>All windows. One without a class isn't there yet: whoever writes it says here what stands behind its number.</summary>
public enum UIPanelID
{
    Invalid = 0,

    [UIPanelInfo(typeof(UIReset), "ui/uireset/UIReset", PopUp)]
    Reset = 1,

    [UIPanelInfo(typeof(UITazuInteract), "ui/uitazuinteract/UITazuInteract", HideAll)]
    TazuInteract = 4,

    [UIPanelInfo(typeof(UILoading), "ui/uiloading/UILoading", Overlay)]
    Loading = 5,

    [UIPanelInfo(typeof(UISelectScene), "ui/uiselectscene/UISelectScene")]
    SelectScene = 6,

    CreateRole = 7,

    [UIPanelInfo(typeof(UIStart), "ui/uistart/UIStart", HideAll)]
    Start = 8,

    [UIPanelInfo(typeof(UIMap), "ui/uimap/UIMap")]
    Map = 9,

    [UIPanelInfo(typeof(UISaveReset), "ui/uisavereset/UISaveReset", PopUp)]
    SaveReset = 13,

    HalloweenHint = 14,
    EditSceneGuide = 15,
    GenPostcard = 16,
    SpringPass = 17,
    SpringPassReward = 18,
    Vote = 19,
    Thanks = 20,

    [UIPanelInfo(typeof(UIFakeStart), "ui/uifakestart/UIFakeStart", PopUp)]
    FakeStart = 21,

    UpdateWindow = 22,
    ChristmasPass = 23,
    ChristmasPassReward = 24,
}
