using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>The names of nodes, face slots and material settings that character drawings use.</remarks>
public partial class TazuRoleView
{
    // Nodes
    public const string NODE_BODYROOT_NAME = "bodyRoot";
    public const string NODE_MAINBODY_NAME = "body";
    public const string NODE_HEAD_NAME = "head";
    public const string NODE_COLLIDER_NAME = "collider";
    public const string NODE_STORED_NAME = "storedRoot";
    public const string NODE_DBHEAD_NAME = "db_head";
    public const string NODE_CLOTHES_NAME = "clothes";
    public const string NODE_BEHIND_NAME = "behind";
    public const string NODE_HEADTOP_NAME = "top";
    public const string NODE_MOUSE_NAME = "mouse";
    public const string NODE_EYE_NAME = "eye";
    public const string NODE_SPUNIT_NAME = "unit";
    public const string NODE_HAND_NAME = "hand";
    public const string NODE_LIMB_NAME = "limb";
    public const string NODE_EMOROOT_NAME = "emoroot";
    public const string BODY_PART_BODY = "body";
    public const string BODY_PART_LEFT_ARM = "l_arm";
    public const string BODY_PART_RIGHT_ARM = "r_arm";
    public const string BODY_PART_LEFT_LEG = "l_leg";
    public const string BODY_PART_RIGHT_LEG = "r_leg";

    /// <summary>Beside the trunk: the feet of somebody who sits.</summary>
    static readonly string[] SoleNames = ["l_sole", "r_sole"];

    // Slots of a human face
    public const string HUMAN_FACE_SLOT = "tou";
    public const string HUMAN_FACE_SCAR_SLOT = "Banwen";
    public const string HUMAN_TATOO_SLOT = "lianhuawen";
    public const string HUMAN_NOSE_SLOT = "bizi";
    public const string HUMAN_EYE_SLOT = "yan";
    public const string HUMAN_EYEBROW_SLOT = "mei";
    public const string HUMAN_MOUSE_SLOT = "zui";
    public const string HUMAN_BEARD_FORE_SLOT = "huzi";
    public const string HUMAN_BEARD_BACK_SLOT = "huzi5";
    public const string HUMAN_WRINKLE_SLOT = "wrinkle";

    public static readonly string[] HumanSlots =
    [
        HUMAN_FACE_SLOT, HUMAN_FACE_SCAR_SLOT, HUMAN_TATOO_SLOT, HUMAN_NOSE_SLOT, HUMAN_EYE_SLOT, HUMAN_EYEBROW_SLOT,
        HUMAN_MOUSE_SLOT, HUMAN_BEARD_FORE_SLOT, HUMAN_BEARD_BACK_SLOT,
    ];

    // Skin
    public const string COLOR_REPLACE_ENABLED_PROP = MaterialSettings.DyeSwitch;
    public const string SKIN_COLOR_PROP = MaterialSettings.Dye;
    public const string TABOO_ENABLED_PROP = MaterialSettings.OverlaySwitch;
    public const string TABOO_TEX_PROP = MaterialSettings.Overlay;
    public const string ROLE_PART_RESPATH = "tazuscenedata/role/humanhead/";

    /// <summary>The picture names for skin without a marking.</summary>
    public static readonly string?[] NoScar = [null, null, null, null, null];
}
