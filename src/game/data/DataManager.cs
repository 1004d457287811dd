using QuorrinWorld.Engine;

namespace QuorrinWorld.Data;

/// <summary>
/// All tables of the game, loaded once and never changed. A row that isn't there is null and one line in the log.
/// </summary>
public sealed class DataManager : Singleton<DataManager>
{
    public DataTable<commonGiftItem>? p_commonGift { get; private set; }
    public DataTable<commonRewardItem>? p_commonReward { get; private set; }
    public DataTable<createdRoleDataItem>? p_createdRoleData { get; private set; }
    public DataTable<editFurnitureItem>? p_editFurniture { get; private set; }
    public DataTable<foodCombineItem>? p_foodCombine { get; private set; }
    public DataTable<giftTemplateItem>? p_giftTemplate { get; private set; }
    public DataTable<localizationItem>? p_localization { get; private set; }
    public DataTable<localizationAudioItem>? p_localizationAudio { get; private set; }
    public DataTable<localizationTextItem>? p_localizationText { get; private set; }
    public DataTable<tazuActivityItem>? p_tazuActivity { get; private set; }
    public DataTable<tazuAssetItem>? p_tazuAsset { get; private set; }
    public DataTable<tazuAudioItem>? p_tazuAudio { get; private set; }
    public DataTable<tazuBannerColorItem>? p_tazuBannerColor { get; private set; }
    public DataTable<tazuBannerDetailItem>? p_tazuBannerDetail { get; private set; }
    public DataTable<tazuBehaviourItem>? p_tazuBehaviour { get; private set; }
    public DataTable<tazuClickableBehaviourItem>? p_tazuClickableBehaviour { get; private set; }
    public DataTable<tazuClothesItem>? p_tazuClothes { get; private set; }
    public DataTable<tazuCustomBehaviourItem>? p_tazuCustomBehaviour { get; private set; }
    public DataTable<tazuDraggerBehaviourItem>? p_tazuDraggerBehaviour { get; private set; }
    public DataTable<tazuEatableBehaviourItem>? p_tazuEatableBehaviour { get; private set; }
    public DataTable<tazuEffectItem>? p_tazuEffect { get; private set; }
    public DataTable<tazuEmoItem>? p_tazuEmo { get; private set; }
    public DataTable<tazuFoodItem>? p_tazuFood { get; private set; }
    public DataTable<tazuGenerateBehaviourItem>? p_tazuGenerateBehaviour { get; private set; }
    public DataTable<tazuHeadwearOffsetItem>? p_tazuHeadwearOffset { get; private set; }
    public DataTable<tazuHolderBehaviourItem>? p_tazuHolderBehaviour { get; private set; }
    public DataTable<tazuPlacerBehaviourItem>? p_tazuPlacerBehaviour { get; private set; }
    public DataTable<tazuRoleItem>? p_tazuRole { get; private set; }
    public DataTable<tazuRollbackBehaviourItem>? p_tazuRollbackBehaviour { get; private set; }
    public DataTable<tazuSceneItem>? p_tazuScene { get; private set; }
    public DataTable<tazuTriggerAreaItem>? p_tazuTriggerArea { get; private set; }
    public DataTable<tazuUnitItem>? p_tazuUnit { get; private set; }
    public DataTable<tazuWearItem>? p_tazuWear { get; private set; }
    public DataTable<springPassReward2023Item>? p_springPassReward2023 { get; private set; }
    public DataTable<updateGiftItem>? p_updateGift { get; private set; }

    public void LoadAll()
    {
        p_commonGift = Load<commonGiftItem>("commonGift");
        p_commonReward = Load<commonRewardItem>("commonReward");
        p_createdRoleData = Load<createdRoleDataItem>("createdRoleData");
        p_editFurniture = Load<editFurnitureItem>("editFurniture");
        p_foodCombine = Load<foodCombineItem>("foodCombine");
        p_giftTemplate = Load<giftTemplateItem>("giftTemplate");
        p_localization = Load<localizationItem>("localization");
        p_localizationAudio = Load<localizationAudioItem>("localizationAudio");
        p_localizationText = Load<localizationTextItem>("localizationText");
        p_tazuActivity = Load<tazuActivityItem>("tazuActivity");
        p_tazuAsset = Load<tazuAssetItem>("tazuAsset");
        p_tazuAudio = Load<tazuAudioItem>("tazuAudio");
        p_tazuBannerColor = Load<tazuBannerColorItem>("tazuBannerColor");
        p_tazuBannerDetail = Load<tazuBannerDetailItem>("tazuBannerDetail");
        p_tazuBehaviour = Load<tazuBehaviourItem>("tazuBehaviour");
        p_tazuClickableBehaviour = Load<tazuClickableBehaviourItem>("tazuClickableBehaviour");
        p_tazuClothes = Load<tazuClothesItem>("tazuClothes");
        p_tazuCustomBehaviour = Load<tazuCustomBehaviourItem>("tazuCustomBehaviour");
        p_tazuDraggerBehaviour = Load<tazuDraggerBehaviourItem>("tazuDraggerBehaviour");
        p_tazuEatableBehaviour = Load<tazuEatableBehaviourItem>("tazuEatableBehaviour");
        p_tazuEffect = Load<tazuEffectItem>("tazuEffect");
        p_tazuEmo = Load<tazuEmoItem>("tazuEmo");
        p_tazuFood = Load<tazuFoodItem>("tazuFood");
        p_tazuGenerateBehaviour = Load<tazuGenerateBehaviourItem>("tazuGenerateBehaviour");
        p_tazuHeadwearOffset = Load<tazuHeadwearOffsetItem>("tazuHeadwearOffset");
        p_tazuHolderBehaviour = Load<tazuHolderBehaviourItem>("tazuHolderBehaviour");
        p_tazuPlacerBehaviour = Load<tazuPlacerBehaviourItem>("tazuPlacerBehaviour");
        p_tazuRole = Load<tazuRoleItem>("tazuRole");
        p_tazuRollbackBehaviour = Load<tazuRollbackBehaviourItem>("tazuRollbackBehaviour");
        p_tazuScene = Load<tazuSceneItem>("tazuScene");
        p_tazuTriggerArea = Load<tazuTriggerAreaItem>("tazuTriggerArea");
        p_tazuUnit = Load<tazuUnitItem>("tazuUnit");
        p_tazuWear = Load<tazuWearItem>("tazuWear");
        p_springPassReward2023 = Load<springPassReward2023Item>("springPassReward2023");
        p_updateGift = Load<updateGiftItem>("updateGift");
    }

    public commonGiftItem? GetCommonGiftItemByID(int id) => Row(p_commonGift, "commonGift", id);
    public commonRewardItem? GetCommonRewardItemByID(int id) => Row(p_commonReward, "commonReward", id);
    public createdRoleDataItem? GetCreatedRoleDataItemByID(int id) => Row(p_createdRoleData, "createdRoleData", id);
    public editFurnitureItem? GetEditFurnitureItemByID(int id) => Row(p_editFurniture, "editFurniture", id);
    public foodCombineItem? GetFoodCombineItemByID(int id) => Row(p_foodCombine, "foodCombine", id);
    public giftTemplateItem? GetGiftTemplateItemByID(int id) => Row(p_giftTemplate, "giftTemplate", id);
    public localizationItem? GetLocalizationItemByID(int id) => Row(p_localization, "localization", id);
    public localizationAudioItem? GetLocalizationAudioItemByID(int id) => Row(p_localizationAudio, "localizationAudio", id);
    public localizationTextItem? GetLocalizationTextItemByID(int id) => Row(p_localizationText, "localizationText", id);
    public tazuActivityItem? GetTazuActivityItemByID(int id) => Row(p_tazuActivity, "tazuActivity", id);
    public tazuAssetItem? GetTazuAssetItemByID(int id) => Row(p_tazuAsset, "tazuAsset", id);
    public tazuAudioItem? GetTazuAudioItemByID(int id) => Row(p_tazuAudio, "tazuAudio", id);
    public tazuBannerColorItem? GetTazuBannerColorItemByID(int id) => Row(p_tazuBannerColor, "tazuBannerColor", id);
    public tazuBannerDetailItem? GetTazuBannerDetailItemByID(int id) => Row(p_tazuBannerDetail, "tazuBannerDetail", id);
    public tazuBehaviourItem? GetTazuBehaviourItemByID(int id) => Row(p_tazuBehaviour, "tazuBehaviour", id);
    public tazuClickableBehaviourItem? GetTazuClickableBehaviourItemByID(int id) => Row(p_tazuClickableBehaviour, "tazuClickableBehaviour", id);
    public tazuClothesItem? GetTazuClothesItemByID(int id) => Row(p_tazuClothes, "tazuClothes", id);
    public tazuCustomBehaviourItem? GetTazuCustomBehaviourItemByID(int id) => Row(p_tazuCustomBehaviour, "tazuCustomBehaviour", id);
    public tazuDraggerBehaviourItem? GetTazuDraggerBehaviourItemByID(int id) => Row(p_tazuDraggerBehaviour, "tazuDraggerBehaviour", id);
    public tazuEatableBehaviourItem? GetTazuEatableBehaviourItemByID(int id) => Row(p_tazuEatableBehaviour, "tazuEatableBehaviour", id);
    public tazuEffectItem? GetTazuEffectItemByID(int id) => Row(p_tazuEffect, "tazuEffect", id);
    public tazuEmoItem? GetTazuEmoItemByID(int id) => Row(p_tazuEmo, "tazuEmo", id);
    public tazuFoodItem? GetTazuFoodItemByID(int id) => Row(p_tazuFood, "tazuFood", id);
    public tazuGenerateBehaviourItem? GetTazuGenerateBehaviourItemByID(int id) => Row(p_tazuGenerateBehaviour, "tazuGenerateBehaviour", id);
    public tazuHeadwearOffsetItem? GetTazuHeadwearOffsetItemByID(int id) => Row(p_tazuHeadwearOffset, "tazuHeadwearOffset", id);
    public tazuHolderBehaviourItem? GetTazuHolderBehaviourItemByID(int id) => Row(p_tazuHolderBehaviour, "tazuHolderBehaviour", id);
    public tazuPlacerBehaviourItem? GetTazuPlacerBehaviourItemByID(int id) => Row(p_tazuPlacerBehaviour, "tazuPlacerBehaviour", id);
    public tazuRoleItem? GetTazuRoleItemByID(int id) => Row(p_tazuRole, "tazuRole", id);
    public tazuRollbackBehaviourItem? GetTazuRollbackBehaviourItemByID(int id) => Row(p_tazuRollbackBehaviour, "tazuRollbackBehaviour", id);
    public tazuSceneItem? GetTazuSceneItemByID(int id) => Row(p_tazuScene, "tazuScene", id);
    public tazuTriggerAreaItem? GetTazuTriggerAreaItemByID(int id) => Row(p_tazuTriggerArea, "tazuTriggerArea", id);
    public tazuUnitItem? GetTazuUnitItemByID(int id) => Row(p_tazuUnit, "tazuUnit", id);
    public tazuWearItem? GetTazuWearItemByID(int id) => Row(p_tazuWear, "tazuWear", id);
    public springPassReward2023Item? GetSpringPassReward2023ItemByID(int id) => Row(p_springPassReward2023, "springPassReward2023", id);
    public updateGiftItem? GetUpdateGiftItemByID(int id) => Row(p_updateGift, "updateGift", id);

    /// <summary>One table from its file; null when it isn't there or holds something else.</summary>
    static DataTable<T>? Load<T>(string name) where T : class, ITableRow, new()
    {
        if (Extensions.LoadAsset<TextAsset>($"{GameConfig.BINDATA_FOLDER_NAME}/{name}") is not { } file) return null;
        var rows = TableFile.Read<T>(file.Bytes);
        Extensions.Release(file);
        return rows == null ? null : new DataTable<T>(rows);
    }

    static T? Row<T>(DataTable<T>? table, string name, int id) where T : class, ITableRow
    {
        if (table != null && table.Dict.TryGetValue(id, out var row)) return row;
        Log.Error($"can't find the id {id} in {name}");
        return null;
    }
}
