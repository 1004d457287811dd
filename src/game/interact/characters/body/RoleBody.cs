using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>The body of an animal: its limbs swing, its hands reach for things, its face is animated.</summary>
    public partial class RoleBody : AbsRoleBody
    {
        /// <summary>A thing this near makes the arm reach for it, in units.</summary>
        const float HANDHELD_APPROACHING_THRESHOLD = 2;

        Vector3 latestRolePos;
        EffData? sleepEff;
        bool isDisposed;

        public RoleBody(TazuIndex index, Node bodyRoot, Node root, Node head, Node body, Node store, TouchShape? collider) : base(index)
        {
            (BodyRoot, RoleRoot, StoredRoot) = (bodyRoot, root, store);
            Listeners = new Listeners(this);
            InitBody(head, body, collider);
            AddEvent();
        }

        /// <summary>The pivot of the whole figure.</summary>
        public Node BodyRoot { get; }

        /// <summary>Whether an arm may reach for a thing that comes near.</summary>
        public bool ifItemApproachingEffect { get; set; } = true;

        /// <summary>Only a body whose limbs may swing is called in each tick; those who wait on the strip are not.</summary>
        public override bool ifOpenMoveInertiaEffect
        {
            get;
            set
            {
                if (field == value || (value && isDisposed)) return;
                field = value;
                latestRolePos = RoleRoot.Position;
                if (value) World.Current.EachTick.Add(MoveWithInertia);
                else World.Current.EachTick.Remove(MoveWithInertia);
            }
        }

        public override event Action<Vector3, Vector3>? OnUpdate;

        /// <summary>The body's event subscriptions; they end when the body is disposed.</summary>
        protected Listeners Listeners { get; }

        protected virtual void InitBody(Node head, Node body, TouchShape? collider)
        {
            var face = MakeHead(head);
            Head = face;
            Body = MakeTrunk(Part(body, BODY_PART_BODY));
            Arms.Add(EBodyDirection.Left, MakeArm(EBodyDirection.Left, Part(body, BODY_PART_LEFT_ARM)));
            Arms.Add(EBodyDirection.Right, MakeArm(EBodyDirection.Right, Part(body, BODY_PART_RIGHT_ARM)));
            Legs.Add(EBodyDirection.Left, MakeLeg(EBodyDirection.Left, Part(body, BODY_PART_LEFT_LEG)));
            Legs.Add(EBodyDirection.Right, MakeLeg(EBodyDirection.Right, Part(body, BODY_PART_RIGHT_LEG)));
            AddCollider(collider, EBodyColliderType.WholeBody);
            AddCollider(Arms[EBodyDirection.Left].BodyPartCollider, EBodyColliderType.LeftHand);
            AddCollider(Arms[EBodyDirection.Right].BodyPartCollider, EBodyColliderType.RightHand);
            AddCollider(face.MouseCollider, EBodyColliderType.Mouse);
            AddCollider(face.EyeCollider, EBodyColliderType.Eye);
            AddCollider(face.TopCollider, EBodyColliderType.Head);
        }

        protected virtual RoleHead MakeHead(Node node) => new(this, EBodyDirection.Single, node);

        protected virtual RoleMainBody MakeTrunk(Node node) => new(this, EBodyDirection.Single, node);

        protected virtual RoleArm MakeArm(EBodyDirection side, Node node) => new(this, side, node);

        protected virtual RoleLeg MakeLeg(EBodyDirection side, Node node) => new(this, side, node);

        protected void AddCollider(TouchShape? collider, EBodyColliderType part)
        {
            if (collider != null) ColliderTypeDict.Add(collider, part);
        }

        protected virtual void AddEvent()
        {
            Listeners.AtEnd(() => ifOpenMoveInertiaEffect = false);
            Listeners.On(Events.START_EAT, StartEatUnitHandle);
            Listeners.On(Events.START_DRINK, StartDrinkUnitHandle);
        }

        protected virtual void RemoveEvent() => Listeners.End();

        void MoveWithInertia()
        {
            var position = RoleRoot.Position;
            var delta = position - latestRolePos;
            latestRolePos = position;
            if (ifOpenMoveInertiaEffect) OnUpdate?.Invoke(position, delta);
        }

        // Eating

        protected virtual void StartEatUnitHandle(IBody eater, TazuIndex food)
        {
            if (eater != this) return;
            Head?.StartEatHandle(food);
            MoveIntoMouth(food);
        }

        protected virtual void StartDrinkUnitHandle(IBody drinker, TazuIndex drink)
        {
            if (drinker != this) return;
            Head?.StartDrinkHandle(drink);
            MoveIntoMouth(drink);
        }

        void MoveIntoMouth(TazuIndex food)
        {
            var manager = TazuInteractManager.Instance;
            manager.ClearUnitTween(food, ifFinish: true);
            if (Head == null || !manager.AllUnitDict.TryGetValue(food, out var unit)) return;
            var bite = unit.UnitView.TrsTazu;
            manager.AddTweenAtUnit(food, new Sequence()
                .Append(bite.ScaleTo(Vector3.Zero, GameConfig.FOOD_EATEN_ANIM_DURATION))
                .Join(bite.Move(Head.GetMouseWorldPos(), GameConfig.FOOD_EATEN_ANIM_DURATION)));
        }

        // Holding

        public override void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft)
        {
            if (!Arms.TryGetValue(ifLeft ? EBodyDirection.Left : EBodyDirection.Right, out var arm)) return;
            item.UnitView.TrsTazu.SetParent(arm.HandRoot);
            item.UnitView.TrsTazu.LocalPosition = Vector3.Zero;
        }

        public override void SetPlacerAtHead(TazuPlacerRoleRelated item)
        {
            if (Head?.HeadTopRoot is not { } top) return;
            var view = item.UnitView.TrsTazu;
            view.SetParent(top);
            view.LocalScale = item.Outermost.DefaultScale;    // on a child it is smaller, as it will be when it is restored
            view.Position += (top.Position - item.Outermost.GetDragEndValidatePos()) with { Z = 0 };
        }

        public override bool CheckHandheldItemApproaching(Node target, bool leftValid, bool rightValid)
        {
            if (!ifItemApproachingEffect) return false;
            var (left, right, goal) = (Arms[EBodyDirection.Left], Arms[EBodyDirection.Right], target.Position);
            var isLeft = IsNearerLeft(goal);
            if (!(isLeft ? leftValid : rightValid)) return false;

            var arm = isLeft ? left : right;
            var way = goal.AsVector2() - arm.BodyRoot.ToWorld.Translation;
            ifOpenMoveInertiaEffect = way.Length() > HANDHELD_APPROACHING_THRESHOLD;
            if (ifOpenMoveInertiaEffect) return false;

            var fromUp = way == Vector2.Zero ? 0 : float.RadiansToDegrees(MathF.Acos(Vector2.Normalize(way).Y));
            var angle = fromUp * Math.Sign(way.Y) * (isLeft ? -1 : 1);
            arm.BodyRoot.LocalAngle = Math.Clamp(angle, arm.RotateRange.X, arm.RotateRange.Y);
            return true;
        }

        public override EBodyColliderType TargetPosApproachLeftOrRight(Vector3 pos) =>
            IsNearerLeft(pos) ? EBodyColliderType.LeftHand : EBodyColliderType.RightHand;

        bool IsNearerLeft(Vector3 pos) => DistanceToArm(EBodyDirection.Left, pos) < DistanceToArm(EBodyDirection.Right, pos);

        float DistanceToArm(EBodyDirection side, Vector3 pos) => Vector3.Distance(Arms[side].BodyRoot.Position, pos);

        // Face

        public override IBody.EEmoValidType CheckTarC2dTriggerEmotionChange(TouchShape collider) =>
            ColliderTypeDict.TryGetValue(collider, out var part)
                && part is EBodyColliderType.Mouse or EBodyColliderType.Eye or EBodyColliderType.WholeBody or EBodyColliderType.Emotion
                ? IBody.EEmoValidType.NotSupported
                : IBody.EEmoValidType.Invalid;

        public override void ShowEyeShadow() => Head?.ShowEyeShadow();

        /// <param name="times">0 loops the animation.</param>
        public void PlayIdleAnim(int times) => (Head as RoleHead)?.DBHead.Play(RoleHead.IDLE_DBANIM_NAME, times);

        /// <summary>Hook: a human body sets its skin colour and marking.</summary>
        public virtual void LoadHumanRoleBaseData(int colorid, int scarid) { }

        public override void Dispose()
        {
            isDisposed = true;
            RemoveSleepEffect();
            RemoveEvent();
            Head?.Dispose();
            Body?.Dispose();
            Legs.ContainerClear();
            Arms.ContainerClear();
        }
    }
}
