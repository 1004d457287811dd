namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>The layers in which a character's body, garments and things are drawn. Rows name them by number.</summary>
    public enum ERoleSortLayer
    {
        HeadwearBack = 0,
        WigBack = 1,
        HairBack = 2,
        MousewearBack = 3,
        EyewearBack = 4,
        RoleFourPart = 5,
        RoleForePartClothes = 6,
        MainBody = 7,
        MainBodyClothes = 8,
        Neckwear = 9,
        MainHead = 10,
        EyeDeco = 11,
        MouseDeco = 12,
        Earring = 13,
        HairFore = 14,
        WigFore = 15,
        HeadwearFore = 16,
        AllCoverBodyClothes = 17,
        Handheld = 18,
        ClothesBack = 19,
        HeadTop = 20,
        Emotion = 21,
    }

    /// <summary>All layers from back to front.</summary>
    public static readonly List<ERoleSortLayer> RoleLayerOrder =
    [
        ERoleSortLayer.HeadwearBack,
        ERoleSortLayer.WigBack,
        ERoleSortLayer.HairBack,
        ERoleSortLayer.MousewearBack,
        ERoleSortLayer.EyewearBack,
        ERoleSortLayer.ClothesBack,
        ERoleSortLayer.RoleFourPart,
        ERoleSortLayer.RoleForePartClothes,
        ERoleSortLayer.MainBody,
        ERoleSortLayer.MainBodyClothes,
        ERoleSortLayer.Neckwear,
        ERoleSortLayer.MainHead,
        ERoleSortLayer.MouseDeco,
        ERoleSortLayer.HairFore,
        ERoleSortLayer.WigFore,
        ERoleSortLayer.EyeDeco,
        ERoleSortLayer.Earring,
        ERoleSortLayer.HeadwearFore,
        ERoleSortLayer.AllCoverBodyClothes,
        ERoleSortLayer.Handheld,
        ERoleSortLayer.HeadTop,
        ERoleSortLayer.Emotion,
    ];

    /// <summary>The body parts that have touch shapes. When a touch hits several, the highest counts.</summary>
    public enum EBodyColliderType
    {
        Invalid = 0,
        Head = 1,
        Mouse = 2,
        Eye = 3,
        LeftHand = 4,
        RightHand = 5,
        WholeBody = 6,
        Emotion = 7,
    }

    /// <summary>Left is the left of the screen.</summary>
    public enum EBodyDirection
    {
        Invalid = 0,
        Single = 1,
        Left = 2,
        Right = 3,
    }

    public enum EBodyPart
    {
        Invalid = 0,
        Arm = 1,
        Leg = 2,
        Body = 3,
        Head = 4,
    }
}
