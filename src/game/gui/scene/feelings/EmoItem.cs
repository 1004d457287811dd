using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>The icon of a feeling. A drag carries a copy of it, or, if it begins sideways, scrolls a row that is too wide.</summary>
    public class EmoItem : IDisposable
    {
        /// <summary>The copy is this far above the finger, which would hide it.</summary>
        public static readonly Vector2 InputOffset = new(0, 100);

        public static readonly Vector2 HorizonStdDir = Vector2.UnitX;

        /// <summary>Up to this many degrees from the horizontal, a drag scrolls.</summary>
        public const float HORIZON_ANGLE = 30;

        public const float SHAKE_DURATION = 0.25f;
        public const string ICON_LOCAL_PATH = "emo/icon/{0}";

        const float ShakeStrength = 20, ShakesPerSecond = 25;

        /// <summary>Where the copy is. The finger's own event stays as it is: others read it too.</summary>
        readonly PointerEvent above = new();

        Routine? searching;
        Tween? animSeq;
        bool ifDragSR;

        /// <summary>The finger that drags the icon. Any other on the same icon is ignored until that one is lifted.</summary>
        PointerEvent? dragging;

        public static EmoPreview? CurEmoPreview { get; set; }

        /// <summary>The window's search for somebody under the copy.</summary>
        public static Action<EmoItem, PointerEvent>? ChangeEmoHandle { get; set; }

        /// <summary>The cell; null until the list has bound this item to one.</summary>
        public Node? Obj { get; set; }

        /// <summary>Null for an icon that doesn't scroll with the row.</summary>
        public ScrollView? sr_emos { get; init; }

        public int emoid { get; init; }

        public tazuEmoItem? emoCfg { get; private set; }

        public Image? img_emo { get; private set; }

        ScrollView? excuteSR => ifDragSR ? sr_emos : null;

        public void InitUI()
        {
            if (Obj == null) return;
            img_emo = Obj.Find("img")!.image();
            var pointer = UUIEventMultListener.Get(Obj);
            pointer.OnBeginDragWithData = (_, finger) => BeginDrag(finger);
            pointer.OnDragWithData = (_, finger) => Drag(finger);
            pointer.OnDragEndWithData = (_, finger) => EndDrag(finger);
        }

        public void LoadData() => LoadStaticData();

        protected virtual void LoadStaticData()
        {
            emoCfg = DataManager.Instance.GetTazuEmoItemByID(emoid);
            if (img_emo == null || emoCfg == null) return;
            img_emo.Picture = Extensions.LoadAsset<Picture>(string.Format(ImagePath, string.Format(ICON_LOCAL_PATH, emoCfg.iconPath)));
            img_emo.Node.Name = emoCfg.iconPath;
            img_emo.SetNativeSize();
        }

        void BeginDrag(PointerEvent finger)
        {
            if (dragging != null) return;
            dragging = finger;
            var way = finger.Delta with { X = Math.Abs(finger.Delta.X) };
            var isSideways = Vector2.Dot(way, HorizonStdDir) >= way.Length() * MathF.Cos(float.DegreesToRadians(HORIZON_ANGLE));
            ifDragSR = isSideways && sr_emos is { CanScroll: true };
            excuteSR?.BeginDrag(finger);
            if (ifDragSR) return;

            animSeq?.Kill(complete: true);
            animSeq = img_emo!.Node.ShakeAnchored(SHAKE_DURATION, new Vector2(ShakeStrength), ShakesPerSecond);
            CurEmoPreview?.GenerateByEmo(this);
            Carry(finger);
            searching = Obj!.Run(Search());
        }

        void Drag(PointerEvent finger)
        {
            if (finger != dragging) return;
            excuteSR?.Drag(finger);
            if (!ifDragSR) Carry(finger);
        }

        void EndDrag(PointerEvent finger)
        {
            if (finger != dragging) return;
            dragging = null;
            excuteSR?.EndDrag(finger);
            if (ifDragSR) return;
            searching.StopRoutine();
            Carry(finger);
            TryChangeRoleEmotion(above);
            CurEmoPreview?.SetState(false);
        }

        void Carry(PointerEvent finger)
        {
            above.ScreenPosition = finger.ScreenPosition + InputOffset;
            CurEmoPreview?.Follow(this, above);
        }

        /// <summary>By the clock, since a finger that has come to rest over a face sends no more drags.</summary>
        IEnumerator Search()
        {
            while (true)
            {
                if (World.Clock.Tick % Validate_Rate == 0) TryChangeRoleEmotion(above);
                yield return null;
            }
        }

        public virtual void TryChangeRoleEmotion(PointerEvent pointer) => ChangeEmoHandle?.Invoke(this, pointer);

        protected virtual void LocalDispose() => Extensions.Release(img_emo?.Picture);

        public virtual void Dispose()
        {
            LocalDispose();
            dragging = null;
            searching.StopRoutine();
            animSeq?.Kill(complete: true);
        }
    }

    /// <summary>The calm face, which takes a feeling away. It has no row, and keeps the picture that the window gives it.</summary>
    public sealed class ResetEmoItem : EmoItem
    {
        protected override void LoadStaticData() { }

        protected override void LocalDispose() { }
    }
}
