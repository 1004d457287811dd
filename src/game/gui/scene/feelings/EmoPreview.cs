using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>The copy of an icon that a finger carries, and the voice of its feeling.</summary>
    public sealed class EmoPreview : IDisposable
    {
        readonly Image img_target;
        readonly Listeners listeners;
        AudioClipBase? emotionClip;

        public EmoPreview(Image image)
        {
            img_target = image;
            SetState(false);
            listeners = new Listeners(this);
            listeners.On(Events.TRIGGER_TAZU_EMOTION_AUDIO, TriggerCurrentEmotionAudioHandle);
            listeners.On(Events.SAVE_SCENE_DIRTY, OnScenLoadedHandle);
        }

        /// <summary>Says "not on this one". The only picture that the preview loads, so the only one that it releases.</summary>
        public Picture? InvalidSp { get; } = Extensions.LoadAsset<Picture>(string.Format(EmoImagePath, "Xinbiaoqing_4.png"));

        /// <summary>The icon that is carried.</summary>
        public EmoItem? BaseEmo { get; private set; }

        public Picture? LatestSp { get; private set; }

        public void GenerateByEmo(EmoItem item)
        {
            (BaseEmo, LatestSp) = (item, item.img_emo?.Picture);
            SetValidState(true);
        }

        public void SetPosition(PointerEvent pointer)
        {
            var point = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(pointer.ScreenPosition);
            img_target.Node.Position = point with { Z = img_target.Node.Position.Z };
        }

        /// <summary>With two icons on two fingers, the one that moves has the preview.</summary>
        public void Follow(EmoItem item, PointerEvent pointer)
        {
            if (item != BaseEmo) GenerateByEmo(item);
            SetPosition(pointer);
            SetState(true);
        }

        public void SetValidState(bool valid)
        {
            img_target.Picture = valid ? LatestSp : InvalidSp;
            img_target.SetNativeSize();
        }

        public void SetState(bool shown) => img_target.Node.Active = shown;

        void TriggerCurrentEmotionAudioHandle()
        {
            StopVoice();
            if (BaseEmo?.emoCfg is { } feeling) emotionClip = Extensions.PlaySound(feeling.emoAudioId, null, EAudioFinHandleType.Customize);
        }

        /// <summary>The scene is being left.</summary>
        void OnScenLoadedHandle() => StopVoice();

        void StopVoice()
        {
            Extensions.StopSound(emotionClip);
            emotionClip = null;
        }

        public void Dispose()
        {
            StopVoice();
            listeners.End();
            BaseEmo = null;
            Extensions.Release(InvalidSp);
        }
    }
}
