using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    public partial class RoleBody
    {
        // Angles of the joints. For a pair of limbs this is the left one's angle, and the right one mirrors it.
        public const float ANIM_HANGUP_L_BODYROOT_ROTATION = 7.9f;
        public const float ANIM_HANGUP_L_ARM_ROTATION = -90.71f;
        public const float ANIM_HANGUP_R_BODYROOT_ROTATION = -7.9f;
        public const float ANIM_HANGUP_R_ARM_ROTATION = 90.71f;
        public const float ANIM_IDLE_BODYROOT_ROTATION = 0;
        public const float ANIM_IDLE_ARM_ROTATION = 153.7f;
        public const float ANIM_IDLE_LEG_ROTATION = 0;
        public const float ANIM_SEATED_L_LEG_ROTATION = -22.08f;

        const string SeatedPose = "sit", StandingPose = "stand";

        /// <summary>Ends sitting, lying and hanging, and puts limbs and face at rest.</summary>
        public virtual void SetAsIdleState()
        {
            ifSeated = IfLying = IfHanging = false;
            ifItemApproachingEffect = true;
            BodyRoot.LocalAngle = ANIM_IDLE_BODYROOT_ROTATION;
            foreach (var arm in Arms.Values) arm.BodyRoot.IgnoresClips = false;
            Turn(Arms, ANIM_IDLE_ARM_ROTATION);
            Turn(Legs, ANIM_IDLE_LEG_ROTATION);
            if (Head is RoleHead head)
            {
                head.ClearRoleEmotion();
                head.PlayIdleAnim();
            }
            RemoveSleepEffect();
            ShowBehind(true);
            PoseLegs();
        }

        public virtual void SetAsSeatedState()
        {
            ifSeated = true;
            Turn(Legs, ANIM_SEATED_L_LEG_ROTATION);
            PoseLegs();
        }

        public virtual void StandupFromSeatedState()
        {
            ifSeated = false;
            PoseLegs();
        }

        public virtual void SetAsLyingState()
        {
            IfLying = true;
            ShowBehind(false);
            (Head as RoleHead)?.PlaySleepAnim(ShowSleepEffect);
        }

        public virtual void SetStandUpFromLyingState(Action? finish)
        {
            IfLying = false;
            finish?.Invoke();
        }

        /// <summary>Hangs by the hand that is at the right of the screen.</summary>
        public virtual void SetAsHangupLState() =>
            Hang(ANIM_HANGUP_L_BODYROOT_ROTATION, EBodyDirection.Right, ANIM_HANGUP_L_ARM_ROTATION);

        /// <summary>Hangs by the hand that is at the left of the screen.</summary>
        public virtual void SetAsHangupRState() =>
            Hang(ANIM_HANGUP_R_BODYROOT_ROTATION, EBodyDirection.Left, ANIM_HANGUP_R_ARM_ROTATION);

        /// <summary>The hand holds on: its arm neither waves with a clip nor reaches for a thing.</summary>
        void Hang(float lean, EBodyDirection hand, float arm)
        {
            IfHanging = true;
            ifItemApproachingEffect = false;
            BodyRoot.LocalAngle = lean;
            Arms[hand].BodyRoot.IgnoresClips = true;
            Arms[hand].BodyRoot.LocalAngle = arm;
        }

        public override void StartDragRole() => SetIdleOrKeepEmotion();

        public override void EndDragRole()
        {
            if (!IfLying) SetIdleOrKeepEmotion();
        }

        public override void SetIdleOrKeepEmotion() => SetAsIdleState();

        static void Turn<T>(OrderedDictionary<EBodyDirection, T> limbs, float left) where T : RoleBodyPartBase
        {
            limbs[EBodyDirection.Left].BodyRoot.LocalAngle = left;
            limbs[EBodyDirection.Right].BodyRoot.LocalAngle = -left;
        }

        /// <summary>Seated legs don't swing, and a drawing that has poses stretches them out.</summary>
        void PoseLegs()
        {
            foreach (var leg in Legs.Values) leg.ifInertiaValid = !ifSeated;
            BodyRoot.Get<Animator>()?.Play(ifSeated ? SeatedPose : StandingPose);
        }

        /// <summary>Hides the clothes' wings, cape or tail while the character lies: they would stick out below a bed.</summary>
        void ShowBehind(bool isShown)
        {
            foreach (var child in Body?.ClothesRender?.Node.Parent?.Children ?? [])
                if (child.Name == NODE_BEHIND_NAME) child.Active = isShown;
        }

        void ShowSleepEffect()
        {
            if (Head?.EyeRoot is not { } eyes) return;
            RemoveSleepEffect();
            sleepEff = TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_SLEEP, eyes.Position);
            sleepEff?.effIns.SetParent(eyes);
            sleepEff?.effIns.LocalPosition = default;
        }

        void RemoveSleepEffect()
        {
            TazuEffectManager.Instance.ClearEffect(sleepEff);
            sleepEff = null;
        }
    }
}
