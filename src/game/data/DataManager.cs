/*
 * Keeps the game's content in memory as one table per row class and hands out rows by id. LoadAll
 * fills the table properties through the generic Load, which reads a file with TableFile and wraps
 * the rows in a DataTable. The getters go through Row, which treats an absent table like an absent
 * id, so LoadAll has to run before the first lookup. The Load that takes a name finds the row
 * class by reflection and returns a new table without storing it here.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Data;

/// <summary>
/// All data tables, loaded once and never changed. Looking up a missing row logs one line and returns null.
/// </summary>
public sealed class DataManager : Singleton<DataManager>
{
    /// <summary>
    /// A table property is null until LoadAll has run and stays null when its file could not be
    /// read, so code that uses a table directly has to check. The name matters too: Load(string)
    /// looks for "p_" plus the table's name, so a renamed property can no longer be found by the
    /// old one.
    /// </summary>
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

    /// <summary>
    /// A table that fails to load leaves null in its property and the others still load, so a
    /// missing file shows up here only later, as error lines from Row. A second call reads the
    /// files again and replaces the tables, while rows that callers already hold stay those of the
    /// old tables. A new table needs a property and a line here; without the line its lookups fail.
    /// </summary>
    public void LoadAll()
    {
        // The type argument picks both the file and the class of its rows: commonGiftItem gives
        // the table name commonGift and an address ending in "/commonGift". The order of these
        // lines is free, because references to other tables are stored as they are and not
        // resolved during loading.
        p_commonGift = Load<commonGiftItem>();
        p_commonReward = Load<commonRewardItem>();
        p_createdRoleData = Load<createdRoleDataItem>();
        p_editFurniture = Load<editFurnitureItem>();
        p_foodCombine = Load<foodCombineItem>();
        p_giftTemplate = Load<giftTemplateItem>();
        p_localization = Load<localizationItem>();
        p_localizationAudio = Load<localizationAudioItem>();
        p_localizationText = Load<localizationTextItem>();
        p_tazuActivity = Load<tazuActivityItem>();
        p_tazuAsset = Load<tazuAssetItem>();
        p_tazuAudio = Load<tazuAudioItem>();
        p_tazuBannerColor = Load<tazuBannerColorItem>();
        p_tazuBannerDetail = Load<tazuBannerDetailItem>();
        p_tazuBehaviour = Load<tazuBehaviourItem>();
        p_tazuClickableBehaviour = Load<tazuClickableBehaviourItem>();
        p_tazuClothes = Load<tazuClothesItem>();
        p_tazuCustomBehaviour = Load<tazuCustomBehaviourItem>();
        p_tazuDraggerBehaviour = Load<tazuDraggerBehaviourItem>();
        p_tazuEatableBehaviour = Load<tazuEatableBehaviourItem>();
        p_tazuEffect = Load<tazuEffectItem>();
        p_tazuEmo = Load<tazuEmoItem>();
        p_tazuFood = Load<tazuFoodItem>();
        p_tazuGenerateBehaviour = Load<tazuGenerateBehaviourItem>();
        p_tazuHeadwearOffset = Load<tazuHeadwearOffsetItem>();
        p_tazuHolderBehaviour = Load<tazuHolderBehaviourItem>();
        p_tazuPlacerBehaviour = Load<tazuPlacerBehaviourItem>();
        p_tazuRole = Load<tazuRoleItem>();
        p_tazuRollbackBehaviour = Load<tazuRollbackBehaviourItem>();
        p_tazuScene = Load<tazuSceneItem>();
        p_tazuTriggerArea = Load<tazuTriggerAreaItem>();
        p_tazuUnit = Load<tazuUnitItem>();
        p_tazuWear = Load<tazuWearItem>();
        p_springPassReward2023 = Load<springPassReward2023Item>();
        p_updateGift = Load<updateGiftItem>();
    }

    /// <summary>
    /// The getters return the row object held in the table, not a copy, so callers share it.
    /// </summary>
    public commonGiftItem? GetCommonGiftItemByID(int id) => Row(p_commonGift, id);
    public commonRewardItem? GetCommonRewardItemByID(int id) => Row(p_commonReward, id);
    public createdRoleDataItem? GetCreatedRoleDataItemByID(int id) => Row(p_createdRoleData, id);
    public editFurnitureItem? GetEditFurnitureItemByID(int id) => Row(p_editFurniture, id);
    /// <summary>
    /// The key is the recipe's own id. Finding a recipe by its ingredients means walking the rows
    /// of p_foodCombine.
    /// </summary>
    public foodCombineItem? GetFoodCombineItemByID(int id) => Row(p_foodCombine, id);
    public giftTemplateItem? GetGiftTemplateItemByID(int id) => Row(p_giftTemplate, id);
    public localizationItem? GetLocalizationItemByID(int id) => Row(p_localization, id);
    public localizationAudioItem? GetLocalizationAudioItemByID(int id) => Row(p_localizationAudio, id);
    public localizationTextItem? GetLocalizationTextItemByID(int id) => Row(p_localizationText, id);
    public tazuActivityItem? GetTazuActivityItemByID(int id) => Row(p_tazuActivity, id);
    public tazuAssetItem? GetTazuAssetItemByID(int id) => Row(p_tazuAsset, id);
    /// <summary>
    /// Some fields use 0 for "no sound", such as landAudioId of a placer row. Test for it before
    /// calling, or the lookup logs an error unless the table has a row 0.
    /// </summary>
    public tazuAudioItem? GetTazuAudioItemByID(int id) => Row(p_tazuAudio, id);
    public tazuBannerColorItem? GetTazuBannerColorItemByID(int id) => Row(p_tazuBannerColor, id);
    public tazuBannerDetailItem? GetTazuBannerDetailItemByID(int id) => Row(p_tazuBannerDetail, id);
    public tazuBehaviourItem? GetTazuBehaviourItemByID(int id) => Row(p_tazuBehaviour, id);
    /// <summary>
    /// The key is the row's id, not its behaviourId, which is a separate field. The same holds for
    /// the dragger, generate, holder and placer rows.
    /// </summary>
    public tazuClickableBehaviourItem? GetTazuClickableBehaviourItemByID(int id) => Row(p_tazuClickableBehaviour, id);
    public tazuClothesItem? GetTazuClothesItemByID(int id) => Row(p_tazuClothes, id);
    public tazuCustomBehaviourItem? GetTazuCustomBehaviourItemByID(int id) => Row(p_tazuCustomBehaviour, id);
    public tazuDraggerBehaviourItem? GetTazuDraggerBehaviourItemByID(int id) => Row(p_tazuDraggerBehaviour, id);
    public tazuEatableBehaviourItem? GetTazuEatableBehaviourItemByID(int id) => Row(p_tazuEatableBehaviour, id);
    public tazuEffectItem? GetTazuEffectItemByID(int id) => Row(p_tazuEffect, id);
    public tazuEmoItem? GetTazuEmoItemByID(int id) => Row(p_tazuEmo, id);
    public tazuFoodItem? GetTazuFoodItemByID(int id) => Row(p_tazuFood, id);
    public tazuGenerateBehaviourItem? GetTazuGenerateBehaviourItemByID(int id) => Row(p_tazuGenerateBehaviour, id);
    public tazuHeadwearOffsetItem? GetTazuHeadwearOffsetItemByID(int id) => Row(p_tazuHeadwearOffset, id);
    public tazuHolderBehaviourItem? GetTazuHolderBehaviourItemByID(int id) => Row(p_tazuHolderBehaviour, id);
    public tazuPlacerBehaviourItem? GetTazuPlacerBehaviourItemByID(int id) => Row(p_tazuPlacerBehaviour, id);
    public tazuRoleItem? GetTazuRoleItemByID(int id) => Row(p_tazuRole, id);
    public tazuRollbackBehaviourItem? GetTazuRollbackBehaviourItemByID(int id) => Row(p_tazuRollbackBehaviour, id);
    public tazuSceneItem? GetTazuSceneItemByID(int id) => Row(p_tazuScene, id);
    public tazuTriggerAreaItem? GetTazuTriggerAreaItemByID(int id) => Row(p_tazuTriggerArea, id);
    public tazuUnitItem? GetTazuUnitItemByID(int id) => Row(p_tazuUnit, id);
    public tazuWearItem? GetTazuWearItemByID(int id) => Row(p_tazuWear, id);
    /// <summary>
    /// From a present to its toy takes further lookups: relatedGiftId leads to a commonGift row,
    /// whose relatedIntVals lead to commonReward rows, whose relatedIntVal can name a unit.
    /// </summary>
    public springPassReward2023Item? GetSpringPassReward2023ItemByID(int id) => Row(p_springPassReward2023, id);
    public updateGiftItem? GetUpdateGiftItemByID(int id) => Row(p_updateGift, id);

    /// <summary>Loads the table with a name, such as "tazuUnit", from its file; null when there is no such table.</summary>
    public static object? Load(string name)
    {
        // For "tazuUnit" this finds p_tazuUnit and its type DataTable<tazuUnitItem>. The match is
        // case-sensitive, so "TazuUnit" gives null.
        if (typeof(DataManager).GetProperty("p_" + name)?.PropertyType is not { } table) return null;
        // The empty parameter list selects the generic Load; by name alone the lookup would be
        // ambiguous with this method. The generic one has to stay public to be found this way.
        var load = typeof(DataManager).GetMethod(nameof(Load), Type.EmptyTypes)!;
        // The row class is the table type's generic argument, so "tazuUnit" ends in
        // Load<tazuUnitItem>(). The result is also null when that call can't read the file.
        return load.MakeGenericMethod(table.GenericTypeArguments).Invoke(null, null);
    }

    /// <summary>Loads one table from its file; null when the file is missing or holds another table.</summary>
    public static DataTable<T>? Load<T>() where T : class, ITableRow, new()
    {
        if (Extensions.LoadAsset<TextAsset>(TableFile.AddressOf(typeof(T))) is not { } file) return null;
        var rows = TableFile.Read<T>(file.Bytes);
        // The release waits until Read is done with the bytes; the rows hold their own numbers and
        // texts. It comes before the null check so that an unreadable file is released as well.
        Extensions.Release(file);
        // A file with no rows gives an empty table, not null. When two rows have the same id,
        // DataTable keeps the later one.
        return rows == null ? null : new DataTable<T>(rows);
    }

    static T? Row<T>(DataTable<T>? table, int id) where T : class, ITableRow
    {
        // Both failures end in the same null and the same message, so a log line here can also
        // mean that the whole table is absent.
        if (table != null && table.Dict.TryGetValue(id, out var row)) return row;
        Log.Error($"can't find the id {id} in {TableFile.NameOf(typeof(T))}");
        return null;
    }
}
