using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the parts of an x-ray, which know whether somebody lies on its bed. All show the same picture.</summary>
public abstract class AnimalStateCheckReceiver(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string IMG_AB_NAME = "images/tazuscene/pethouse/dynamic/";

    public static readonly string[] animalBoneImgs = ["Chong_ywu_32.png", "Chong_ywu_33.png", "Chong_ywu_34.png"];

    static string? curAnimBone;

    /// <summary>The address of the present patient's picture, which is drawn by lot when it is first asked for.</summary>
    public static string CurAnimalBone => curAnimBone ??= IMG_AB_NAME + Chance.OneOf(animalBoneImgs);

    public bool IfAnimalSet { get; private set; }

    public override void InitBehaviour()
    {
        On(Events.SET_ANIMAL_ON_MACHINE, OnAnimalSetHandle);
        On(Events.SHOW_ANIMAL_CT_IMAGE, OnShowAnimalImgHandle);
        On(Events.PICKUP_ANIMAL_FROM_MACHINE, OnReceiveAnimalTakeAwayHandle);
        AtEnd(() => curAnimBone = null);
    }

    protected virtual void OnAnimalSetHandle() => IfAnimalSet = true;

    protected virtual void OnShowAnimalImgHandle() { }

    protected virtual void OnReceiveAnimalTakeAwayHandle() => (curAnimBone, IfAnimalSet) = (null, false);
}

/// <summary>An x-ray screen: after a scan its sprite "photo" shows what is in the patient, until the patient gets up.</summary>
public class ShowAnimalImg_CB(ITazuUnit inner, int behaviourId) : AnimalStateCheckReceiver(inner, behaviourId)
{
    LoadedPicture? spPhoto;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        if (View.Find("photo")?.Get<Sprite>() is not { } photo) return;
        spPhoto = new LoadedPicture(photo);
        spPhoto.Clear();
        AtEnd(spPhoto.Clear);
    }

    protected override void OnShowAnimalImgHandle() => spPhoto?.Show(CurAnimalBone);

    protected override void OnReceiveAnimalTakeAwayHandle()
    {
        base.OnReceiveAnimalTakeAwayHandle();
        spPhoto?.Clear();
    }
}
