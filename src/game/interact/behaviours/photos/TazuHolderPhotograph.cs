using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A camera: a tap on its shutter takes a picture of what stands before it, and the photo slides out.</summary>
[Needs("cam", "captureroot", LensNode)]
[Needs<TouchShape>("cam")]
[Needs<PhotoCamera>(LensNode)]
[Reads("photo", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public class TazuHolderPhotograph(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    public const float ANIM_DURATION = 0.3f;

    /// <summary>From the hold root to where a photo comes to rest.</summary>
    public static readonly Vector3 ANIM_MOVE_OFFSET = new(0, -0.85f, 0);

    const string LensNode = "photoCam";
    const int MostPhotos = 20;
    const int FailedTextId = 107;

    /// <summary>Pixels of the screen that one pixel of a photo covers.</summary>
    const float Reduction = 1.63f;

    [Sound] const int ShutterSound = 3603;

    PhotoCamera lens = null!;
    Routine? shot;

    protected virtual int PHOTO_UNIT_ID => Row.relatedIntVal;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        lens = Find(LensNode).Get<PhotoCamera>()!;
        var screenHalfHeight = TazuInteractManager.Instance.TazuCam.OrthographicSize;
        lens.OrthographicSize = lens.Pixels.Y * Reduction / World.Current.Screen.Height * screenHalfHeight;
        OnTap(OnClickHandle, on: Find("cam"));
    }

    protected override void OnSceneLoadedExtraHandle() => Send(Events.INIT_PHOTOGRAPH_STATE, TazuUnitCfg.id);

    public override void StateReset() => shot?.Stop();

    void OnClickHandle()
    {
        if (shot is not { IsOver: false } && ContainedUnits.Count < MostPhotos) shot = Run(Shoot());
    }

    IEnumerator Shoot()
    {
        yield return Wait.EndOfFrame;
        Send(Events.TRIGGER_CAMERA_PHOTOGRAPH_EVENT, UnitIndex);
        PlaySound(ShutterSound);
        var picture = lens.Render();
        Send(Events.TRIGGER_PHOTOGRAPH, TazuUnitCfg.id);

        if (CaptureManager.Instance.SaveOrTell(picture, FailedTextId, Cropped(picture)) is not { } stored) yield break;
        if (TazuInteractUtils.Instance.GenerateSceneUnit(PHOTO_UNIT_ID, UnitInScene) is not { } photo) yield break;
        Send(Events.CREATE_NEW_PHOTO, new(photo.UnitIndex, stored));
        SlideOut(photo.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!);
    }

    /// <summary>A new photo is shown in the row's smaller size, if there is one. All of it is stored, and shown after a restart.</summary>
    Picture? Cropped(Snapshot picture)
    {
        if (Row.relatedStrVals is not [var written, ..]) return null;
        var size = Extensions.String2Vec2(written);
        var part = picture.Middle((int)size.X, (int)size.Y);
        return World.Current.Drawing.LivePictures.Add("photo", part.Pixels, part.Width, part.Height);
    }

    void SlideOut(TazuPlacerDecoratorBase photo)
    {
        var slot = Find("captureroot").Position;
        if (SetPlacerOnHolder(photo, HoldId.Polygon, slot, ifOrder: false, ifImmediately: true) is not { } holdRoot) return;
        var rest = new Vector3(holdRoot.PointToLocal((holdRoot.Position + ANIM_MOVE_OFFSET).AsVector2()), 0);
        Settle(photo, rest, ifImmediately: false, view => view.MoveLocal(rest, ANIM_DURATION).SetEase(Ease.InQuad));
        Remember(photo);
        ReorderScene();
    }
}
