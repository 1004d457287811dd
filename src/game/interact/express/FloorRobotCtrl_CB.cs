using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The paper robot: when the wrapping table has run out of paper, he brings a new one. A tap makes him wave.</summary>
[Needs("cover", "f_floor"), Needs<Animator>("/"), Needs<Armature>, Needs<Sprite>("paper")]
public sealed class FloorRobotCtrl_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string START_ANIM_NAME = "start", END_ANIM_NAME = "end", HELLO_ANIM_NAME = "hello";
    const string MOVETO_ANIM_NAME = "moveto", MOVEBACK_ANIM_NAME = "moveback";
    const string IMG_LOAD_FORMAT = "images/tazuscene/common/{0}";

    /// <summary>The bone that carries the paper roll.</summary>
    const string SHEN_BONE_NAME = "shen";

    [Sound] const int Motor = 3005;

    /// <summary>From that bone to the roll.</summary>
    static readonly Vector3 PaperOffset = new(0, -0.4f, 0);

    /// <summary>The gift templates whose papers he has; the upper end is excluded.</summary>
    static readonly DKValue<int, int> RandomRange = new(101, 107);

    Animator animator = null!;
    Node boneData = null!, spPaper = null!;
    LoadedPicture roll = null!;
    TazuHolderPackGift? GiftPacker;
    bool isTapped;

    public override void InitBehaviour()
    {
        (animator, boneData, spPaper) = (View.Get<Animator>()!, FindBone(SHEN_BONE_NAME), Find("paper"));
        roll = new LoadedPicture(spPaper.Get<Sprite>()!);
        AtEnd(roll.Clear);
        On(Events.REGISTER_GIFT_PACK_HOLDER, table => GiftPacker = table);
        OnTap(() => isTapped = true);
        EachLateTick(() => spPaper.Position = (boneData.Position + PaperOffset) with { Z = View.Position.Z });
        Run(Work());
    }

    bool IsPaperWanted => GiftPacker != null && GiftPacker.HasNoPaper() && GiftPacker.CanAddNewPaper();

    IEnumerator Work()
    {
        Find<Armature>().Play("hd");
        animator.SetTrigger(START_ANIM_NAME);
        while (true)
        {
            isTapped = false;
            while (!isTapped && !IsPaperWanted) yield return null;
            LoopSound(Motor, EAudioPlayType.Unique);
            yield return IsPaperWanted ? BringPaper() : animator.GoTo(HELLO_ANIM_NAME, until: START_ANIM_NAME, part: 0);
            EndLoopSound();
        }
    }

    IEnumerator BringPaper()
    {
        var gift = Extensions.Range(RandomRange);
        if (DataManager.Instance.GetGiftTemplateItemByID(gift) is not { } template) yield break;
        roll.Show(string.Format(IMG_LOAD_FORMAT, template.giftRollImgPath));
        yield return animator.GoTo(MOVETO_ANIM_NAME, until: END_ANIM_NAME, part: 0);

        Send(Events.SEND_GIFT_PAPER, gift);
        Puff(spPaper.Position);
        roll.Clear();
        yield return animator.GoTo(MOVEBACK_ANIM_NAME, until: START_ANIM_NAME, part: 0);
    }
}
