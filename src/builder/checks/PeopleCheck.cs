/*
 * Puts together the paths of the pictures and drawings that face details, markings and feelings
 * name, and adds a fault at the row's source when one isn't found. Pictures go through Need, which
 * skips empty paths; a feeling names a drawing, so it asks nodes.Has instead.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Builder;

/// <summary>Refuses parts of a face, markings and feelings that have no picture.</summary>
sealed class PeopleCheck(Tables tables, NodeQuestions nodes, Faults faults)
{
    public void Run()
    {
        foreach (var detail in tables.All<tazuBannerDetailItem>())
        {
            // An entry without "|" is left out; of the others, the second field up to
            // FaceSlot.BeforeColour is the picture.
            var displays = detail.Row.relatedStrVals.Select(entry => entry.Split('|')).Where(fields => fields.Length > 1);
            Need(detail.Written, displays.Select(fields => fields[1].Split(FaceSlot.BeforeColour)[0]));
            // The empty name must be caught here: with the folder in front it would no longer be
            // empty, and Need would look it up.
            if (detail.Row.detailpic != "") Need(detail.Written, DetailPictures.Folder + detail.Row.detailpic);
        }
        foreach (var marking in tables.All<tazuBannerColorItem>())
        {
            if (marking.Row.relatedStringVals is not [var limbs, ..]) continue;
            Need(marking.Written, limbs.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(limb => ROLE_PART_RESPATH + limb));
            Need(marking.Written, marking.Row.relatedStringVal, DetailPictures.Folder + marking.Row.itemInfo);
        }
        foreach (var feeling in tables.All<tazuEmoItem>())
        {
            var effect = string.Format(HumanHead.EMO_LOAD_PATH, feeling.Row.emoEffectPath);
            if (feeling.Row.emoEffectPath != "" && !nodes.Has(effect))
                faults.Add(feeling.Written.Source, $"{feeling.Written} needs a drawing at {effect}");
        }
    }

    void Need(WrittenRow row, params IEnumerable<string> pictures)
    {
        foreach (var picture in pictures.Where(picture => picture != "" && !nodes.HasPicture(picture)))
            faults.Add(row.Source, $"{row} needs a picture at {picture}");
    }
}
