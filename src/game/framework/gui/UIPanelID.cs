namespace QuorrinWorld;

/// <summary>All windows. One without a class is not there yet.</summary>
public enum UIPanelID
{
    Invalid = 0,

    Reset = 1,
    TazuInteract = 4,
    Loading = 5,
    SelectScene = 6,
    CreateRole = 7,
    Start = 8,
    Map = 9,
    SaveReset = 13,
    HalloweenHint = 14,
    EditSceneGuide = 15,
    GenPostcard = 16,
    SpringPass = 17,
    SpringPassReward = 18,
    Vote = 19,
    Thanks = 20,
    FakeStart = 21,
    UpdateWindow = 22,
    ChristmasPass = 23,
    ChristmasPassReward = 24,
}
