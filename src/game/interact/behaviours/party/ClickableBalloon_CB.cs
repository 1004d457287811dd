using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bunch of balloons: each child of "balloons" pops at a tap, and grows again. The row has a digit for each look.</summary>
[Needs("balloons")]
[Reads("styles", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class ClickableBalloon_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public enum EBalloonState
    {
        Invalid = 0,
        Origin = 1,
        BreakOut = 2,
    }

    public override void InitBehaviour()
    {
        foreach (var (root, digit) in Find("balloons").Children.Zip(Row.relatedStrVals[0]))
        {
            var balloon = new BalloonItem(UnitIndex, root, style: digit - '0');
            On(Events.TRIGGER_CLICKABLE_BALLOON, balloon.PopIfHit);
            AtEnd(balloon.Dispose);
        }
        OnTap(gesture => Send(Events.TRIGGER_CLICKABLE_BALLOON, gesture.FirstCollider));
    }

    /// <summary>One balloon.</summary>
    public sealed class BalloonItem : IDisposable
    {
        public const string IMG_PATH = "images/tazuscene/lawn/static/";
        public const float EXPLODE_DURATION = 1, REGENERATION_DURATION = 1, SCALE_DURATION = 0.7f;

        [Sound] static readonly int[] BalloonBlowupAudios = [2801, 2802, 2803];
        [Effect] const int Shreds = 997;

        readonly TazuIndex BaseIndex;
        readonly Node Root;
        readonly TouchShape colBalloon;
        readonly Sprite spBalloon;
        readonly LoadedPicture picture;

        public BalloonItem(TazuIndex bunch, Node root, int style)
        {
            (BaseIndex, Root, colBalloon, spBalloon) = (bunch, root, root.Get<TouchShape>()!, root.Get<Sprite>()!);
            picture = new LoadedPicture(spBalloon);
            picture.Show($"{IMG_PATH}Caodi_qiqiu_{style}.png");
        }

        public EBalloonState BalloonState
        {
            get => spBalloon.Enabled ? EBalloonState.Origin : EBalloonState.BreakOut;
            set
            {
                if (value != EBalloonState.Invalid) spBalloon.Enabled = value == EBalloonState.Origin;
            }
        }

        /// <summary>A second finger may have come down on the balloon before the first one popped it.</summary>
        internal void PopIfHit(TouchShape? tapped)
        {
            if (tapped == colBalloon && colBalloon.Enabled) Root.Run(PopAndGrow());
        }

        IEnumerator PopAndGrow()
        {
            BalloonState = EBalloonState.BreakOut;
            colBalloon.Enabled = false;
            Send(Events.TRIGGER_BALLOON_SUCCESS, BaseIndex);
            TazuEffectManager.Instance.PlayEffAtPos(Shreds, Root.Position);
            PlaySound(Chance.OneOf(BalloonBlowupAudios));
            yield return Wait.RealSeconds(EXPLODE_DURATION + REGENERATION_DURATION);

            var fullSize = Root.LocalScale;
            Root.LocalScale = default;
            BalloonState = EBalloonState.Origin;
            Puff(Root.Position);
            yield return Root.ScaleTo(fullSize, SCALE_DURATION).SetEase(Ease.Linear);
            colBalloon.Enabled = true;
        }

        public void Dispose() => picture.Clear();
    }
}
