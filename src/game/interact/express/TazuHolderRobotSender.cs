using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The mother of the robots. Presents arrive in her belly, which opens for whoever is put down before her, and at a tap. Only a tap
/// shuts it again.
/// </summary>
[Needs(
    Body, Face, Overlay, "noface/happy", "noface/sleep", Expression, Head,
    Belly, HoldRoot, DropArea, "duzi/min", "duzi/max", OpenBelly, ShutBelly, Bubble)]
[Needs<Armature>(Body), Needs<Armature>(Face), Needs<Armature>(Expression), Needs<Animator>(Bubble)]
[Needs<PolygonShape>(DropArea), Needs<TouchShape>(OpenBelly), Needs<TouchShape>(ShutBelly), Needs<TouchShape>(Head)]
public sealed class TazuHolderRobotSender(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string Body = "body", Face = "face", Overlay = "noface", Expression = "noface/robot_sender_face", Head = "clicktrigger";
    const string Belly = "duzi", HoldRoot = "duzi/holdRoot", DropArea = "duzi/droparea";
    const string OpenBelly = "duzi/on", ShutBelly = "duzi/off", Bubble = "duzi/off/gift";

    const string Idle = "hd", Wave = "dj", Rejoice = "kaixin", Plain = "moren", Smile = "xiao";

    const float SecondsToWake = 1, SecondsAwake = 3;

    /// <summary>From one present to the next. On one spot, three would look like one.</summary>
    const float Beside = 0.85f;

    [Sound] const int Greeting = 3007, PresentsWait = 3008;

    /// <summary>Where presents are made. They fall from there into the belly.</summary>
    public static readonly Vector2 GenPos = new(9.507f, -3.423f);

    /// <summary>The gift templates of which one is drawn for each present.</summary>
    public static readonly IReadOnlyList<int> GiftIds = [201, 202];

    static readonly Vector3 FaceOffset = new(0.054f, -0.838f, 0), DuziOffset = new(0.054f, -1.097f, 0);

    Armature dbBody = null!, dbFace = null!, dbEmo = null!;
    Animator amt_gift = null!;
    Node trsDuzi = null!, trsNoface = null!, holdroot = null!;
    TouchShape colOn = null!, colOff = null!, coltrigger = null!;
    ESwitchState switchState;
    bool ifInit, isWatching, isWaking;

    /// <summary>The floor before her; null until the scene is loaded.</summary>
    public TazuHolderRoleFloor? RoleFloor { get; private set; }

    /// <summary>Whether the belly is open.</summary>
    public ESwitchState SwitchState
    {
        get => switchState;
        set
        {
            if (value != ESwitchState.Invalid && value != switchState) ChangeState(value);
        }
    }

    RobotGiftSenderHolderDirty Record => State<RobotGiftSenderHolderDirty>();

    protected override void InitHoldRoot() => UsedHoldRootDict[HoldId.Polygon] = holdroot = Find(HoldRoot);

    protected override void InitAreaDropperHolderNode()
    {
        (trsMin, trsMax) = (Find("duzi/min"), Find("duzi/max"));
        dropAreaCollider = Find(DropArea).Get<TouchShape>();
        (colOn, colOff, coltrigger) = (ShapeOf(OpenBelly), ShapeOf(ShutBelly), ShapeOf(Head));
        (dbBody, dbFace, dbEmo) = (ArmatureOf(Body), ArmatureOf(Face), ArmatureOf(Expression));
        (trsDuzi, trsNoface, amt_gift) = (Find(Belly), Find(Overlay), Find(Bubble).Get<Animator>()!);

        TouchShape ShapeOf(string node) => Find(node).Get<TouchShape>()!;
        Armature ArmatureOf(string node) => Find(node).Get<Armature>()!;
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        ChangeState(ESwitchState.Off);
        On(Events.REGISTER_STORAGE_CASE_FLOOR, floor => RoleFloor = floor);
        On(Events.SET_ROLE_ON_EXPRESS_SENDER_ROBOT, () => isWaking |= isWatching);
        OnMyRow(Events.CREATE_PASS_GIFT, CreatePassGift);
        OnTap(OnClickHandle);
        dbBody.Completed += _ => dbBody.Play(Idle, times: 0);
        dbBody.Play(Idle, times: 0);
        EachLateTick(FollowBones);
        Run(WatchForVisitors());
    }

    /// <summary>The face and the belly move with the body, but don't turn with it.</summary>
    void FollowBones()
    {
        var face = dbBody.Bone("face")!.Position + FaceOffset;
        dbFace.Node.Position = trsNoface.Position = face;
        trsDuzi.Position = dbBody.Bone("duzi")!.Position + DuziOffset;
    }

    // Waking up

    IEnumerator WatchForVisitors()
    {
        while (RoleFloor == null || !ifInit) yield return null;
        Doze(isHappy: !Record.ifShownGift);
        while (true)
        {
            isWatching = true;
            while (!isWaking) yield return null;
            isWatching = false;

            trsNoface.Active = false;
            dbFace.Play(Record.ifShownGift ? Idle : Rejoice, times: 0);
            yield return Wait.Seconds(SecondsToWake);
            isWaking = false;
            SwitchState = ESwitchState.On;
            yield return Wait.Seconds(SecondsAwake);
            Doze(isHappy: false);
        }
    }

    /// <summary>She shuts her eyes, and smiles if she has something that nobody has seen yet.</summary>
    void Doze(bool isHappy)
    {
        (Find("noface/happy").Active, Find("noface/sleep").Active, trsNoface.Active) = (isHappy, !isHappy, true);
        dbEmo.Play(isHappy ? Smile : Plain, times: 0);
        dbFace.Play(Idle, times: 0);
    }

    // The belly

    /// <summary>What lies in the open belly is touched before her head behind it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        foreach (var (_, other) in hits)
            if (other.Shape == colOn || other.Shape == colOff) return hit.value.Shape == other.Shape;
        return hit.value.Shape == coltrigger;
    }

    void OnClickHandle(TazuGesture gesture)
    {
        if (gesture.IsOn(UnitIndex, coltrigger.Node))
        {
            PlaySound(Greeting);
            dbBody.Play(Wave, times: 1);
            return;
        }
        if (isWaking) return;
        ChangeState(SwitchState == ESwitchState.Off ? ESwitchState.On : ESwitchState.Off);
        Doze(isHappy: false);
    }

    void ChangeState(ESwitchState state)
    {
        switchState = state;
        var isOpen = state == ESwitchState.On;
        if (isOpen)
        {
            NoteWhetherShown(true);
            Puff(colOn.Node.Position);
        }
        (colOn.Node.Active, colOff.Node.Active) = (isOpen, !isOpen);
        dropAreaCollider!.Node.Active = holdroot.Active = isOpen;
    }

    void NoteWhetherShown(bool isShown)
    {
        Record.ifShownGift = isShown;
        Save();
        ShowWhetherPresentsWait();
    }

    void ShowWhetherPresentsWait()
    {
        amt_gift.Play(Record.ifShownGift ? "idle" : "bubble");
        if (Record.ifShownGift) EndLoopSound();
        else LoopSound(PresentsWait, EAudioPlayType.Unique);
    }

    // Presents

    protected override void OnSceneLoadedExtraHandle()
    {
        GiveUpdateGifts();
        ShowWhetherPresentsWait();
        ifInit = true;
    }

    /// <summary>Each update of the game brings presents, once in every world.</summary>
    void GiveUpdateGifts()
    {
        var (received, newest) = (PlayerManager.Instance.playerData.CurUpdateId, CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID);
        if (received >= newest) return;
        var updates = DataManager.Instance.p_updateGift?.Dict.Values.Where(update => update.id > received && update.id <= newest) ?? [];
        foreach (var present in updates.SelectMany(update => update.tazuunitIds)) Deliver(present);

        // One set: a power cut between two would lose the presents, or double them
        TazuInteractUtils.Instance.SaveTogether(() =>
        {
            TazuInteractUtils.Instance.SaveAll();
            Send(Events.RECEIVE_GAME_UPDATE_GIFT);
        });
    }

    void CreatePassGift(List<int> rewards) => rewards.ForEach(Deliver);

    /// <summary>Wraps a new thing, and puts the present into the belly.</summary>
    void Deliver(int row)
    {
        var aside = Beside * (ContainedUnits.Count % 3) switch { 1 => 1, 2 => -1, _ => 0 };
        var place = new Vector3(GenPos.X + aside, GenPos.Y, View.Position.Z);
        if (Produce(row, place) is not { } thing) return;
        TazuInteractUtils.Instance.AddDirtyData(thing);    // what belongs into it at first

        var template = DataManager.Instance.GetGiftTemplateItemByID(Chance.OneOf(GiftIds));
        var box = Produce(template?.tazuunitId ?? 0, place);
        if (box != null) Send(Events.RECORD_ORIGIN_ITEM, new(box.UnitIndex, thing.UnitIndex));
        if ((box ?? thing).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        SetPlacerOnHolder(placer, HoldId.Polygon, place, ifOrder: true, ifImmediately: true);
        NoteWhetherShown(false);
    }
}

/// <summary>The presents, and whether the belly has been open since the last one came.</summary>
public class RobotGiftSenderHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    public bool ifShownGift;
}
