/*
 * Gives a character its head: the nodes at which hats, glasses and masks hang, the touch shapes of
 * the face, and an armature whose clips show waiting, eating, smiling, sleeping and make-up.
 * AbsRoleHead sets what a body can ask of a head, and RoleHead answers through the armature. A
 * call starts a clip, and the armature's events drive what follows: a finished meal or smile fades
 * to RestClip, and a finished fade to sleep runs the stored callback. The effect of a meal waits
 * on the scene's delayed event instead, so it does not depend on the chewing clip.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    public abstract class AbsRoleHead(AbsRoleBody body, EBodyDirection dir, Node root) : RoleBodyPartBase(body, dir, root), IBodyHead
    {
        public int HeadwearOrder { get; protected set; }

        /// <summary>
        /// Set by RoleHead from its armature; a head that is one picture leaves it null.
        /// </summary>
        public Slot? MouseSlot { get; protected set; }

        public virtual bool IsEating => false;

        /// <summary>
        /// Numbers the front of a hat. It gets the highest number used so far and returns the
        /// highest after it; null means that nothing is to be numbered there.
        /// </summary>
        public virtual Func<int, int>? ForeHeadwearReorder { get; set; }

        /// <summary>
        /// Numbers the back of a hat, before the trunk gets its numbers. The trunk counts on from
        /// the result, so it must not be lower than the number handed in.
        /// </summary>
        public virtual Func<int, int>? BackHeadwearReorder { get; set; }

        public virtual TazuRenderOrder RenderOrder { get; set; }

        public Node? HeadwearRoot { get; protected set; }

        public Node? MouseRoot { get; protected set; }

        public Node? EmoRoot { get; protected set; }

        public TouchShape? EmoCollider { get; protected set; }

        public Node? CurEmoGo { get; protected set; }

        public Node? EyeRoot { get; protected set; }

        public Node? HeadTopRoot { get; protected set; }

        public override EBodyPart BodyType => EBodyPart.Head;

        public abstract Vector3 GetMouseWorldPos();

        public virtual float OrderCondition() => 0;

        /// <summary>
        /// Does nothing here: a head is numbered through ReorderBase, since parts of a hat may come
        /// before and after it.
        /// </summary>
        public virtual void ReOrder(int baseOrder, bool ifSaveOrder) { }

        /// <summary>
        /// Numbers the head's own picture and returns the highest number now in use, from which the
        /// front of a hat counts on.
        /// </summary>
        public abstract int ReorderBase(int baseOrder);

        public abstract void StartDrinkHandle(TazuIndex drink);

        public abstract void StartEatHandle(TazuIndex food);

        /// <summary>Plays one of the make-up animations.</summary>
        public abstract void ShowEyeShadow();

        public virtual void ChangeRoleEmotion(int emotionId) { }

        public virtual void ClearRoleEmotion() { }
    }

    /// <summary>An animated head: the face blinks, chews, laughs and sleeps.</summary>
    public class RoleHead : AbsRoleHead
    {
        /// <summary>
        /// The armature finds clips by these names and the event handlers compare against them, so
        /// they must match the clip names in the armature's data.
        /// </summary>
        public const string EAT_DBANIM_NAME = "chi";
        public const string IDLE_DBANIM_NAME = "moren";
        public const string HAPPY_DBANIM_BAME = "xiao";
        public const string SLEEP_DBANIM_NAME = "shuijiao";
        public const float DB_ANIM_FADE_TIME = 0.2f;

        /// <summary>From the first bite until the food is gone.</summary>
        public const float EAT_FOOD_DURATION = 1.5f;

        public static readonly string[] EyeShadowAnims = ["huazhuang1", "huazhuang2", "huazhuang3"];

        /// <summary>
        /// Far shorter than the usual fade of 0.2, so the callback of PlaySleepAnim comes almost at
        /// once.
        /// </summary>
        const float FallAsleepIn = 0.01f;
        const string Eyelids = "yum", HoldStill = "hold_still";
        const int EyeShadowLayer = 1, HoldStillLayer = 2;
        const float LongestIdle = 10;

        Action? sleepAnimFinishHandler;

        /// <summary>Seconds into its idle clip at which this one begins, or all would blink at once on the strip.</summary>
        float idleOffset;

        /// <summary>
        /// The idle clip starts before the two handlers are attached, so nothing that this first
        /// Play raises at once reaches them. InitNodes comes last and finds the nodes and colliders
        /// set, but an override of it runs before the body of its own class's constructor.
        /// </summary>
        public RoleHead(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root)
        {
            // A head without this node gets a new one, so DBHead is never null, unlike the nodes
            // looked up below.
            DBHead = (root.Find(NODE_DBHEAD_NAME) ?? new Node(NODE_DBHEAD_NAME, root)).GetOrAdd<Armature>();
            MouseSlot = DBHead.Slot(HUMAN_MOUSE_SLOT);
            ClothesRoot = HeadwearRoot = root.Find(NODE_CLOTHES_NAME);
            MouseRoot = root.Find(NODE_MOUSE_NAME);
            EyeRoot = root.Find(NODE_EYE_NAME);
            HeadTopRoot = root.Find(NODE_HEADTOP_NAME);
            MouseCollider = MouseRoot?.Get<TouchShape>();
            EyeCollider = EyeRoot?.Get<TouchShape>();
            TopCollider = HeadTopRoot?.Get<TouchShape>();
            // Drawn once and before BeginIdle, which reads it; each later restart of the idle clip
            // skips by the same amount.
            idleOffset = Chance.Between(0, LongestIdle);
            BeginIdle();
            DBHead.Completed += OnAnimationEventHandler;
            DBHead.FadedIn += OnAnimationFadeInComHandler;
            InitNodes();
        }

        /// <summary>The face's armature. Its clips also move the rest of the figure.</summary>
        public Armature DBHead { get; }

        public TouchShape? EyeCollider { get; }

        public TouchShape? TopCollider { get; }

        public TouchShape? MouseCollider { get; }

        /// <summary>The food that was eaten last.</summary>
        public TazuIndex EatenFood { get; private set; }

        /// <summary>
        /// Follows the clip and not the food: it turns false as soon as chewing ends or another
        /// clip takes its place, even if the delayed event is still to come.
        /// </summary>
        public override bool IsEating => DBHead.Plays(EAT_DBANIM_NAME);

        /// <summary>The clip to which the head returns after a meal.</summary>
        protected virtual string RestClip => OrganBody.IfLying ? SLEEP_DBANIM_NAME : IDLE_DBANIM_NAME;

        protected virtual void InitNodes() { }

        public override Vector3 GetMouseWorldPos() => (MouseRoot ?? BodyRoot).Position;

        public override int ReorderBase(int baseOrder) => DBHead.Order = baseOrder + 1;

        /// <summary>Fades to the idle animation.</summary>
        public void PlayIdleAnim() => DBHead.FadeIn(IDLE_DBANIM_NAME, DB_ANIM_FADE_TIME);

        /// <summary>Changes how the character waits and sleeps. One who is waiting begins anew.</summary>
        public void ChangeManner(string manner)
        {
            // Set before the restart, so that the idle clip begins anew under the new manner. Any
            // other clip is left to run on.
            DBHead.Manner = manner;
            if (DBHead.Plays(IDLE_DBANIM_NAME)) BeginIdle();
        }

        void BeginIdle()
        {
            DBHead.Play(IDLE_DBANIM_NAME, times: 0);
            DBHead.Skip(idleOffset);
        }

        /// <inheritdoc cref="PlayIdleAnim"/>
        public void PlayIdelAnim() => PlayIdleAnim();

        /// <param name="finish">Called when the eyes are shut.</param>
        public void PlaySleepAnim(Action finish)
        {
            // Only one callback is kept: a second call before the fade ends replaces the first,
            // which is then not called. It waits for the next completed fade to the sleeping clip,
            // whoever began it, be it the return to RestClip after a meal.
            sleepAnimFinishHandler = finish;
            DBHead.FadeIn(SLEEP_DBANIM_NAME, FallAsleepIn);
        }

        public override void StartEatHandle(TazuIndex food) => Swallow(food, thenSmile: true);

        public override void StartDrinkHandle(TazuIndex drink) => Swallow(drink, thenSmile: false);

        /// <summary>
        /// Chewing starts at once, while the food is reported as eaten 1.5 seconds later. The
        /// delayed step uses its own food parameter and not EatenFood, so a second bite within that
        /// time does not change what the first one reports.
        /// </summary>
        void Swallow(TazuIndex food, bool thenSmile)
        {
            DBHead.Play(EAT_DBANIM_NAME, times: 1);
            EatenFood = food;
            // Food that is not registered, or stands in no AbsTazuScene, has no scene to time the
            // delay: nothing is sent and no smile follows, but the head still chews and returns to
            // rest.
            if (TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(food)?.UnitInScene is not AbsTazuScene scene) return;
            scene.AddDelayEvent(EAT_FOOD_DURATION, () =>
            {
                // Whether the character lies is asked only now, not at the first bite, so one who
                // lay down while chewing does not smile.
                Events.TRIGGER_UNIT_BEEN_EATEN.Send(new(food, OrganBody));
                if (thenSmile && !OrganBody.IfLying) DBHead.Play(HAPPY_DBANIM_BAME, times: 1);    // a sleeper keeps its sleeping face
            });
        }

        public override void ShowEyeShadow()
        {
            var look = Chance.OneOf(EyeShadowAnims);
            // If the drawn look is already playing, or its fade does not start, the call ends
            // without drawing another, and the face is not held still.
            if (DBHead.Plays(look) || !DBHead.FadeIn(look, DB_ANIM_FADE_TIME, times: 1, EyeShadowLayer)) return;
            // The mask is told neither clip nor layer, so keep it between the two fades: after the
            // look on layer 1 and before the hold on layer 2.
            DBHead.MaskToBone(Eyelids);
            DBHead.FadeIn(HoldStill, DB_ANIM_FADE_TIME, times: 1, HoldStillLayer);
        }

        void OnAnimationEventHandler(string clip)
        {
            // RestClip is read when the clip ends, so one who lay down during a meal goes to the
            // sleeping face. Make-up clips are not listed and cause no fade here.
            if (clip is EAT_DBANIM_NAME or HAPPY_DBANIM_BAME) DBHead.FadeIn(RestClip, DB_ANIM_FADE_TIME, times: 0);
        }

        void OnAnimationFadeInComHandler(string clip)
        {
            if (clip == IDLE_DBANIM_NAME) Events.TRIGGER_ROLEWEAR_ROLEMOUSE_INFLUENCIES.Send(OrganBody.RoleIndex);
            if (clip != SLEEP_DBANIM_NAME) return;
            var finish = sleepAnimFinishHandler;
            // Cleared before the call, so the callback runs once and may itself call PlaySleepAnim
            // without its new callback being wiped out.
            sleepAnimFinishHandler = null;
            finish?.Invoke();
        }
    }
}
