using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Numbers and names that the whole game shares. Lengths are units, durations seconds.</summary>
public static class GameConfig
{
    // Scene and screen
    public const string UI_LAYER_NAME = nameof(Layer.UI);
    public const string TAZU_LAYER_NAME = nameof(Layer.TazuObj);
    public const Layer UILayer = Layer.UI;
    public const Layer TazuLayer = Layer.TazuObj;
    public const string UICANVAS_TAG = "UICanvas";
    public const string UICAMERA_TAG = "UICamera";
    public const string MAINCAMERA_TAG = "MainCamera";
    public const string HIDEALL_CANVAS_NAME = "HideAllCav";
    public const string NORMAL_CANVAS_NAME = "NormalCav";
    public const string POPUP_CANVAS_NAME = "PopupCav";
    public const float STANDARD_SCREEN_RATE = 16 / 9f;
    public static readonly Vector2 StandardScreenResolution = new(1920, 1080);
    public static readonly Vector2 HideUIPanelPos = new(10000, 0);
    public static readonly Vector2 ShowUIPanelPos = Vector2.Zero;

    // Content and files
    public const string ASSETBUNDLE_COMMON_ROOT = "Assets/GameResources/";
    public const string BINDATA_FOLDER_NAME = "binconfigdata";
    public const string DATETIME_FORMAT = "yyyy-MM-dd HH:mm:ss";

    // Behaviour ids: (kind * BehaviourTypeExp + sub-type) * TazuInsNumExp + number
    public const int BehaviourTypeExp = 1000;
    public const int TazuInsNumExp = 1000;

    /// <summary>Decimal digits of the sub-type and of the number in a behaviour id.</summary>
    public const int TAZU_BEHAVIOUR_TYPE_EXP = 3, TAZU_INS_NUM_EXP = 3;

    // Sounds
    /// <summary>Touching a thing plays one of these.</summary>
    [Sound] public static readonly int[] ClickAudioIds = [5030, 5031, 5033, 5032];
    [Sound] public const int COMMON_UI_CLICK_AUDIO_ID = 5030;
    [Sound] public const int UI_CLOSE_AUDIO_ID = 11024;
    [Sound] public const int GAME_START_BGM_ID = 11001;
    [Sound] public const int MAP_BGM_ID = 5024;
    [Sound] public const int DAYTIME_CHANGE_AUDIO_ID = 11008;
    [Sound] public const int CHANGE_CLOTHES_AUDIO_ID = 5025;
    [Sound] public const int EAT_AUDIO_ID = 5011;
    [Sound] public const int EAT_AUDIO_ID2 = 5046;
    [Sound] public const int DRINK_AUDIO_ID = 5010;
    [Sound] public const int FOOD_COMBINE_ID = 5029;
    [Sound] public const int ROAST_FOOD_AUDIO_ID = 5026;
    [Sound] public const int DUSTBIN_AUDIO_ID = 5021;
    [Sound] public const int PHOTOGRAPH_AUDIO_ID = 3603;
    [Sound] public const int FAKE_PERSPECTIVE_BOARD_PLACER_AUDIO_ID = 100001;

    // Effects
    [Effect] public const int EFF_GRILLED = 102;
    [Effect] public const int EFF_COMMON_SMOKE = 103;
    [Effect] public const int EFF_WEARING = 104;
    [Effect] public const int EFF_STAR = 105;
    [Effect] public const int EFF_SLEEP = 107;
    public const int SMOKE_TWO = 108;

    // Touch and drag
    /// <summary>The most hits that the ray of one touch keeps.</summary>
    public const int RAYCAST_MAX_NUMBER = Engine.Fingers.MostHits;
    public const float UNIT_HANHELD_SCALE_RATIO = 0.7f;
    /// <summary>How far a thing is lifted above the finger.</summary>
    public static readonly Vector3 COMMON_ITEM_DRAG_OFFSET = new(0, 1, 0);
    public const float DRAG_UNIT_SCALE_RATIO = 1.1f;
    public const float DRAG_UNIT_SCALE_DURATION = 0.1f;
    public const float DRAG_UNIT_FADE_DURATION = 0.1f;
    public const float PLACER_POINT_SET_DURATION = 0.3f;
    /// <summary>Height of the arc in which a unit moves onto a holder.</summary>
    public const float PLACER_SET_OFFSET_Y = 0.5f;
    public const float HORIZONTAL_MOVE_VELOCITY = 8.5f;
    public const float VERTIVAL_DROP_VELOCITY = 8.5f;
    public const float VERTIVAL_BOUNCING_OFFSET = 0.25f;
    public const float VERTICAL_BOUNCING_DURATION = 0.1f;
    public const float PLYGON_NODE_OFFSET_RATIO = 0.1f;

    // Rooms that children furnish
    public const int EDIT_FURNITURE_ORDER = 1001;
    public const int EDIT_SCENE_MAX_FURNITURE_NUMBER = 50;
    public const float EDITSCENE_PLACE_THRESHOLD = 4;

    // Characters
    /// <summary>Role rows of the animals, both ends included.</summary>
    public static readonly DKValue<int, int> InitAnimalsRange = new(11, 30);
    public const int TAZU_ROLE_UI_BASE_ORDER = 1001;
    public const int CREATE_ROLE_SCENE_ID = 23;
    public const int MAX_CREATE_ROLE_NUMBER = 20;
    public const int CREATE_ROLE_START_IND = 10;
    public const int COMMON_GENERATE_NUMBER = 20;
    public const float ROLE_ROTATE_DURATION = 0.3f;
    public const float MAP_ROLE_MOVE_VELOCITY = 0.1f;
    public const float NPC_MOVE_RATIO = 0.5f;

    // Animations
    public const float FOOD_EATEN_ANIM_DURATION = 0.2f;
    public const float LIGHT_FADE_DURATION = 0.2f;
    public const float COMMON_DAYTIME_CHANGE_ANIM_DURATION = 0.8f;
    public const float COMMON_CURTAINDOOR_OPEN_POS = 10.4f;
    public const float COMMON_CURTAINDOOR_ANIM_DURATION = 2;

    public const float GIFT_RATE_DECREASE_NUM_THRESHOULD = 0.75f;
}
