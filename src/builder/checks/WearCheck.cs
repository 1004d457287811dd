/*
 * Checks garments from several sides: placers that show one, heaps of clothes, the wear rows and
 * the units used as mannequins. For a wear row, FaultsOf settles by its number how it is worn,
 * then hands it to the rules for clothes, hair and beards, limbs or headwear. These return the
 * ends of sentences, before which Run puts the row's name. A rule about the form of a row returns
 * at once, so missing pictures are reported only when the form is right.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Builder;

/// <summary>Refuses garments that would be unseen, lying about or worn, and mannequins that couldn't show one.</summary>
sealed class WearCheck(Tables tables, NodeQuestions nodes, Faults faults)
{
    /// <summary>The view that fits the body of each kind of mannequin.</summary>
    static readonly Dictionary<Type, ETazuViewType> mannequins = new()
    {
        [typeof(TazuHolderFakeRoleNew)] = ETazuViewType.NormalFakeRole,
        [typeof(TazuHolderNoHeadEmptyBodyFakeRole)] = ETazuViewType.NoHeadEmptyRoleModel,
        [typeof(TazuHolderNoBodyOnlyHeadFakeRole)] = ETazuViewType.NoBodyEmptyHeadRoleModel,
        [typeof(TazuHolderNeckFakeRole)] = ETazuViewType.NeckOnlyFakeRole,
    };

    public void Run()
    {
        foreach (var placer in tables.All<tazuPlacerBehaviourItem>())
            if (placer.Row.relatedIntVal == 0 && typeof(TazuPlacerRoleRelated_RoleWear).IsAssignableFrom(placer.Written.BehaviourClass))
                faults.Add(placer.Written.Source, $"say which garment {placer.Written} shows: wear=crown");

        // Compares the exact class, so a class derived from TazuHolderPileClothes may have
        // contents of its own.
        foreach (var heap in tables.All<tazuHolderBehaviourItem>())
            if (heap.Row.defaultHoldedPlacers.Length > 0 && heap.Written.BehaviourClass == typeof(TazuHolderPileClothes))
                faults.Add(heap.Written.Source, $"{heap.Written} can be nobody's home: on a worn garment, what comes home is out of sight");

        foreach (var wear in tables.All<tazuWearItem>())
            foreach (var fault in FaultsOf(wear.Row)) faults.Add(wear.Written.Source, $"{wear.Written} {fault}");

        foreach (var unit in tables.All<tazuUnitItem>())
            foreach (var behaviour in unit.Written.Behaviours)
            {
                // The lookup is by exact class too: a subclass of a mannequin needs its own entry
                // in the dictionary to be checked.
                if (!mannequins.TryGetValue(behaviour.BehaviourClass!, out var view)) continue;
                // A unit without an asset row gives null, which differs from each view and so is a
                // fault as well.
                if (tables.Find<tazuAssetItem>(unit.Row.unitAssetID)?.Row.assetType != (int)view)
                    faults.Add(unit.Written.Source, $"{unit.Written} needs view={view} for its {behaviour}");
            }
    }

    IEnumerable<string> FaultsOf(tazuWearItem wear)
    {
        var type = WearTypeOfRow(wear.id);
        // Comes before the test of baseInfoId, so rows that build on another row still have their
        // own number checked.
        if (WearObjAttribute.ViewsOf(wear.id, type) is not (_, var worn))
            return ["needs a number whose thousands say where it is worn: see tazuscenedata/clothes/README.md"];
        if (wear.baseInfoId != wear.id) return [];    // that row is checked in its own turn

        var lying = Array.ConvertAll(wear.unitNodes, Fields);
        // Each entry must have at least two fields with a number first, as "0|crown/back" has. The
        // pictures below take fields[1] and rely on this.
        if (lying.Length == 0 || lying.Any(fields => fields is not [var layer, _, ..] || !IsNumber(layer)))
            return ["needs a layer and a picture for each sprite: unitNodes=0|crown/back,16|crown/fore"];
        var pictures = lying.Select(fields => fields[1]);
        // The order matters: clothes, hair and beards are told by their type, limbs by the class
        // of their view, and what is left counts as headwear.
        return type == ERoleWearType.Clothes ? FaultsOfClothes(wear, worn, pictures)
            : type is ERoleWearType.Hair or ERoleWearType.Beard ? Missing(AbsRoleWear.HEAD_PATH, pictures)
            : worn == typeof(RoleWearView_FourLimbs) ? FaultsOfLimb(wear, pictures)
            : FaultsOfHeadwear(wear, pictures);
    }

    IEnumerable<string> FaultsOfLimb(tazuWearItem wear, IEnumerable<string> pictures) =>
        wear.roleNodes is [var limb] && RoleWearView_FourLimbs.LimbSpDict.ContainsKey(limb)
            ? Missing(TazuWearFourLimbs.LIMB_PATH, [.. pictures, .. wear.soles])
            : ["needs its limb: roleNodes=la, ra, ll or rl"];

    /// <summary>
    /// Only the number of parts is tested: "0;1.08;0" has three and passes, whatever the parts
    /// contain.
    /// </summary>
    IEnumerable<string> FaultsOfHeadwear(tazuWearItem wear, IEnumerable<string> pictures) =>
        wear.roleNodes is [var place] && place.Split(';').Length == 3
            ? Missing(AbsRoleWear.HEAD_PATH, pictures)
            : ["needs the place where it is worn: roleNodes=0;1.08;0"];

    IEnumerable<string> FaultsOfClothes(tazuWearItem wear, Type worn, IEnumerable<string> lying)
    {
        if (wear.shelfNodes == "") return ["needs a picture for mannequins: shelfNodes=pyjamas/clothes"];
        // A back piece is refused only when the view is exactly RoleWearView_Clothes, which the
        // garment's number decides.
        if (wear.relatedStrVal != "" && worn == typeof(RoleWearView_Clothes))
            return ["has a back piece, but not one of the numbers of such clothes: see tazuscenedata/clothes/README.md"];

        // Entries mix numbers with pictures, so a field that is neither empty nor a whole number
        // is taken for a picture.
        var onBody = wear.roleNodes.SelectMany(Fields).Where(field => field != "" && !IsNumber(field));
        // Pieces shorter than ShortestPiece are dropped and need no picture. The rest are cut down
        // to their first field, like shelfNodes.
        var behind = wear.relatedStrVal.Split(',').Where(piece => piece.Length >= RoleWearView_ClothesWithBackAndWing.ShortestPiece);
        var others = behind.Append(wear.shelfNodes).Select(piece => Fields(piece)[0]);
        return Missing(TazuWearClothes.CLOTHES_PATH, [.. lying, .. onBody, .. wear.soles, .. others]);
    }

    /// <summary>
    /// A picture that a garment uses twice is reported once. The query runs only when Run goes
    /// through the faults.
    /// </summary>
    IEnumerable<string> Missing(string folder, IEnumerable<string> pictures) =>
        from picture in pictures.Distinct() where !nodes.HasPicture(folder + picture) select $"needs a picture at {folder}{picture}";

    static string[] Fields(string entry) => entry.Split(SPLIT_SEP);

    static bool IsNumber(string field) => int.TryParse(field, out _);
}
