using QuorrinWorld.Interact;

namespace QuorrinWorld;

// What a unit tells its sound listener. The payload begins with that listener.
public static partial class Events
{
    /// <summary>
    /// From a dragger, when its unit is picked up. Heard by <see cref="TriggerTouchStartEvent_AudioListener"/> and
    /// <see cref="TouchStartCirculateAudio_AudioListener"/>.
    /// </summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_TOUCH_START_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_TOUCH_START_AUDIO_EVENT);

    /// <summary>From a dragger, when its unit is let go. Heard by <see cref="TouchStartCirculateAudio_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_TOUCH_END_AUDIO_EVENT = new(ZRGameEvent.TRIGGER_TOUCH_END_AUDIO_EVENT);

    /// <summary>From a character's dragger, when it is picked up. Heard by <see cref="DraggerRole_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_DRAGGER_ROLE_TOUCH_START_EVENT =
        new(ZRGameEvent.TRIGGER_DRAGGER_ROLE_TOUCH_START_EVENT);

    /// <summary>From furniture that a finger begins to push. Heard by <see cref="DraggerNormalApplyOrigin_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> DRAGNORMALAPPLYORIGIN_TOUCH_START =
        new(ZRGameEvent.DRAGNORMALAPPLYORIGIN_TOUCH_START);

    /// <summary>
    /// From furniture that was pushed, when the finger is lifted. Heard by
    /// <see cref="DraggerNormalApplyOrigin_AudioListener"/>.
    /// </summary>
    public static readonly GameEvent<TazuUnitAudioListener?> DRAGNORMALAPPLYORIGIN_TOUCH_END =
        new(ZRGameEvent.DRAGNORMALAPPLYORIGIN_TOUCH_END);

    /// <summary>From food that is eaten: who eats it. Heard by <see cref="DraggerCommonFood_AudioListener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, TazuIndex>> TRIGGER_EAT_COMMON_FOOD_EVENT =
        new(ZRGameEvent.TRIGGER_EAT_COMMON_FOOD_EVENT);

    /// <summary>From a trolley that takes something in. Heard by <see cref="SupermarketShoppingCart_Listener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, TazuIndex, TazuIndex>>
        TRIGGER_SUPERMARKET_SHOPPINGCART_PLACE_AUDIO_EVENT = new(ZRGameEvent.TRIGGER_SUPERMARKET_SHOPPINGCART_PLACE_AUDIO_EVENT);

    /// <summary>From a firework that is lit. Heard by <see cref="DraggerFirework_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_FIREWORK_DRAGGER_FIRE_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_FIREWORK_DRAGGER_FIRE_AUDIO_EVENT);

    /// <summary>From the whistling rocket, when it goes off. Heard by <see cref="DraggerCuanTianHou_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_CUANTIANHOU_FIREWORK_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_CUANTIANHOU_FIREWORK_AUDIO_EVENT);

    /// <summary>From the double-banger, when it goes off. Heard by <see cref="DraggerPaoZhang_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_PAOZHANG_FIREWORK_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_PAOZHANG_FIREWORK_AUDIO_EVENT);

    /// <summary>From the snap pea, when it goes off. Heard by <see cref="DraggerShuaiPao_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_SHUAIPAO_FIREWORK_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_SHUAIPAO_FIREWORK_AUDIO_EVENT);

    /// <summary>From the rocket, when it goes off. Heard by <see cref="HuoJianFireworks_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_HUOJIANFIREWORK_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_HUOJIANFIREWORK_AUDIO_EVENT);

    /// <summary>From a thing that makes another at a tap. Heard by <see cref="ClickCreateThing_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_CLICK_CREATE_THING_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_CLICK_CREATE_THING_AUDIO_EVENT);

    /// <summary>From a card that turns over. Heard by <see cref="OpenCard_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_OPEN_CARD_AUDIO_EVENT = new(ZRGameEvent.TRIGGER_OPEN_CARD_AUDIO_EVENT);

    /// <summary>From a pool that changes its colour. Heard by <see cref="SwimmingPoolChangeColor_Listener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> TRIGGER_SWIMMINGPOOL_CHANGECOLOR_SET_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_SWIMMINGPOOL_CHANGECOLOR_SET_AUDIO_EVENT);

    /// <summary>From furniture that gives out a thing. Heard by <see cref="EditGenArea_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> EDITGENERATE_TRIGGER = new(ZRGameEvent.EDITGENERATE_TRIGGER);

    /// <summary>From a repeated effect, each time that it plays. Heard by <see cref="OneEffMultiTimes_AudioListener"/>.</summary>
    public static readonly GameEvent<TazuUnitAudioListener?> ONEFFNTIMES_TRIGGER_ONCE = new(ZRGameEvent.ONEFFNTIMES_TRIGGER_ONCE);

    /// <summary>From a toy in a hand: whether it plays. Heard by <see cref="InHandPlay_AudioListener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> TRIGGER_INHAND_PLAYEFF_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_INHAND_PLAYEFF_AUDIO_EVENT);

    /// <summary>From a thing with particles: whether they fly. Heard by <see cref="EditDeco13_AudioListener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> CLICKCHANGEPARTICLE_STATE_CHANGED =
        new(ZRGameEvent.CLICKCHANGEPARTICLE_STATE_CHANGED);

    /// <summary>From a shower or tap: whether the water runs. Heard by <see cref="ShowerWater_AudioListener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> SHOWER_WATER_STATE_CHANGED =
        new(ZRGameEvent.SHOWER_WATER_STATE_CHANGED);

    /// <summary>From a stove: whether it burns. Heard by <see cref="SupermarketStove_Listener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> TRIGGER_SUPERMARKET_STOVE_FIRE_STATE_AUDIO_EVENT =
        new(ZRGameEvent.TRIGGER_SUPERMARKET_STOVE_FIRE_STATE_AUDIO_EVENT);

    /// <summary>From a chest of drawers: whether one is open. Heard by <see cref="EditCabinet2_Listener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> EDITCABINET2_STATE_CHANGED =
        new(ZRGameEvent.EDITCABINET2_STATE_CHANGED);

    /// <summary>From a cabinet: whether it is open. Heard by <see cref="EditCabinet6_Listener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> EDITCABINET6_STATE_CHANGED =
        new(ZRGameEvent.EDITCABINET6_STATE_CHANGED);

    /// <summary>From an appliance: whether its door is open. Heard by <see cref="EditElectric9_AudioListener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> EDITELECTRIC9_DOOR_STATE_CHANGED =
        new(ZRGameEvent.EDITELECTRIC9_DOOR_STATE_CHANGED);

    /// <summary>From a toilet: whether its lid is open. Heard by <see cref="FloorBasedClosetool_Listener"/>.</summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> FLOORBASEDCLOSETOOL_STATE_CHANGED =
        new(ZRGameEvent.FLOORBASEDCLOSETOOL_STATE_CHANGED);

    /// <summary>
    /// From a cupboard with several doors: whether the tapped one is open. Heard by
    /// <see cref="NAreadropperWithDoor_Listener"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> NAREADROPPER_WITH_DOOR_STATE_CHANGED =
        new(ZRGameEvent.NAREADROPPER_WITH_DOOR_STATE_CHANGED);

    /// <summary>
    /// From a cupboard with drawers: whether the tapped one is open. Heard by
    /// <see cref="NAreadropperNDropareaWithDoor_Listener"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuUnitAudioListener?, bool>> NDROPAREA_NAREADROPPER_WITH_DOOR_STATE_CHANGED =
        new(ZRGameEvent.NDROPAREA_NAREADROPPER_WITH_DOOR_STATE_CHANGED);
}
