using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>A person's head: a face that is put together from chosen parts, and a feeling with its effect around it.</summary>
    public sealed class HumanHead(AbsRoleBody body, EBodyDirection dir, Node root) : RoleHead(body, dir, root), IHumanPart
    {
        public const string HEAD_SLOT_NAME = HUMAN_FACE_SLOT;
        public const string EMO_LOAD_PATH = "tazuscenedata/role/emotions/{0}";

        /// <summary>The slots that have colours of their own, with the hundreds of those rows. All others have the skin's.</summary>
        static readonly Dictionary<string, int> ownColours = new()
        {
            [HUMAN_EYEBROW_SLOT] = 400,
            [HUMAN_EYE_SLOT] = 500,
            [HUMAN_MOUSE_SLOT] = 700,
            [HUMAN_BEARD_FORE_SLOT] = 800,
            [HUMAN_BEARD_BACK_SLOT] = 800,
        };

        /// <summary>The row of the feeling that is shown; 0 for none.</summary>
        public int CurEmotionId { get; private set; }

        /// <summary>The parts of the face by name; null for one that the drawing lacks.</summary>
        public Dictionary<string, FaceSlot?> HeadSlots { get; } = [];

        /// <summary>Null when the face has no such part.</summary>
        public FaceSlot? Slot(string name) => HeadSlots.GetValueOrDefault(name);

        protected override void InitNodes()
        {
            foreach (var name in HumanSlots.Append(HUMAN_WRINKLE_SLOT))
                HeadSlots[name] = DBHead.Node.Find(name) is { } part ? new FaceSlot(part, ownColours.GetValueOrDefault(name)) : null;
            EmoRoot = BodyRoot.Find(NODE_EMOROOT_NAME);
            EmoCollider = EmoRoot?.Get<TouchShape>();
        }

        // Skin

        /// <summary>The displays that the rows of a skin and of a marking name; empty for row 0.</summary>
        public static (string colorDisplay, string scarDisplay) GetHeadSkinSlot(int colorId, int scarId)
        {
            return (DisplayOf(colorId), DisplayOf(scarId));

            static string DisplayOf(int id) => id == 0 ? "" : DataManager.Instance.GetTazuBannerColorItemByID(id)?.relatedStringVal ?? "";
        }

        /// <summary>A skin that names no display keeps the head of the drawing, which takes any colour.</summary>
        public void ChangeSkin(int colorId, int scarid)
        {
            var (colorDisplay, scarDisplay) = GetHeadSkinSlot(colorId, scarid);
            if (colorDisplay != "") Slot(HEAD_SLOT_NAME)?.Show(colorDisplay);
            Slot(HUMAN_FACE_SCAR_SLOT)?.Show(scarDisplay);
            foreach (var (name, slot) in HeadSlots)
                if (!ownColours.ContainsKey(name)) slot?.Dye(colorId);
        }

        // Feelings

        /// <summary>A sleeper keeps its feeling and yet its eyes shut.</summary>
        protected override string RestClip => CurEmotionId == 0 || OrganBody.IfLying
            ? base.RestClip
            : DataManager.Instance.GetTazuEmoItemByID(CurEmotionId)!.roleHeadEmoAnim;

        public override void ChangeRoleEmotion(int emotionId)
        {
            if (emotionId == CurEmotionId || DataManager.Instance.GetTazuEmoItemByID(emotionId) is not { } feeling) return;
            RemoveEffect();
            CurEmotionId = emotionId;
            if (feeling.emoEffectPath != "") ShowEffect(string.Format(EMO_LOAD_PATH, feeling.emoEffectPath));
            DBHead.Play(feeling.roleHeadEmoAnim);
            Events.TRIGGER_TAZU_EMOTION_AUDIO.Send();
        }

        public override void ClearRoleEmotion()
        {
            RemoveEffect();
            CurEmotionId = 0;
            DBHead.FadeIn(RestClip, DB_ANIM_FADE_TIME);
        }

        void ShowEffect(string address)
        {
            CurEmoGo = World.Current.Assets.Instantiate(address);
            CurEmoGo?.SetParent(EmoRoot, keepPose: false);
            CurEmoGo?.SetLayerBelow(BodyRoot.Layer);
        }

        void RemoveEffect()
        {
            CurEmoGo?.Destroy();
            CurEmoGo = null;
        }
    }
}
