using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of all behaviours: a layer around a unit that adds one thing that the unit can do. Listeners, routines and
/// per-tick calls that are started through its methods end when the unit is disposed.
/// </summary>
public abstract partial class TazuBehaviourDecoratorBase : UnitLayer, ITazuBehaviourDecorator
{
    Listeners? listeners;
    AudioClipBase? loop;

    protected TazuBehaviourDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner)
    {
        BehaviourId = behaviourId;
        if (this is ITazuEdit) ListenToEditMode();
    }

    public int BehaviourId { get; }

    /// <summary>The kind flags of this layer and of all layers inside it.</summary>
    public virtual ETazuBehaviourType BehaviourType =>
        Decorator is TazuBehaviourDecoratorBase inner ? inner.BehaviourType : ETazuBehaviourType.Invalid;

    /// <inheritdoc/>
    public abstract void InitBehaviour();

    /// <summary>The root node of the unit's drawing.</summary>
    protected Node View => UnitView.TrsTazu;

    /// <summary>A required node of the drawing; list it in <see cref="NeedsAttribute"/>. Optional ones: <c>View.Find</c>.</summary>
    protected Node Find(string path) => View.Find(path) ?? throw new InvalidOperationException($"its drawing has no \"{path}\"");

    /// <summary>The first component of a class in the drawing, shown or not; list it in <see cref="NeedsAttribute{T}"/>.</summary>
    protected T Find<T>() where T : Component =>
        View.GetBelow<T>(inactiveToo: true) ?? throw new InvalidOperationException($"its drawing has no {typeof(T).Name}");

    /// <summary>A required bone of the drawing's first armature.</summary>
    protected Node FindBone(string name) =>
        Find<Armature>().Bone(name) ?? throw new InvalidOperationException($"its drawing has no bone \"{name}\"");

    /// <summary>Another behaviour of the same unit. While the unit is being built, only the layers inside this one exist.</summary>
    protected T? Sibling<T>() where T : class => Outermost.GetTargetBehaviourDecorator<T>();

    /// <summary>Listens to an event until the unit is disposed.</summary>
    protected void On(GameEvent key, Action handler) => Mine.On(key, handler);

    /// <summary>Listens to an event without taking its payload.</summary>
    protected void On<T>(GameEvent<T> key, Action handler) => Mine.On(key, handler);

    protected void On<T>(GameEvent<T> key, Action<T> handler) => Mine.On(key, handler);

    /// <summary>Listens to an event that carries several values, and gives the handler each by itself.</summary>
    protected void On<T1, T2>(GameEvent<DKValue<T1, T2>> key, Action<T1, T2> handler) => Mine.On(key, handler);

    /// <inheritdoc cref="On{T1, T2}(GameEvent{DKValue{T1, T2}}, Action{T1, T2})"/>
    protected void On<T1, T2, T3>(GameEvent<DKValue<T1, T2, T3>> key, Action<T1, T2, T3> handler) => Mine.On(key, handler);

    /// <inheritdoc cref="On{T1, T2}(GameEvent{DKValue{T1, T2}}, Action{T1, T2})"/>
    protected void On<T1, T2, T3, T4>(GameEvent<DKValue<T1, T2, T3, T4>> key, Action<T1, T2, T3, T4> handler) => Mine.On(key, handler);

    /// <inheritdoc cref="On{T1, T2}(GameEvent{DKValue{T1, T2}}, Action{T1, T2})"/>
    protected void On<T1, T2, T3, T4, T5>(GameEvent<DKValue<T1, T2, T3, T4, T5>> key, Action<T1, T2, T3, T4, T5> handler) =>
        Mine.On(key, handler);

    /// <summary>Listens to an event whose payload names a unit, and calls the handler only for this unit.</summary>
    protected void OnMine(GameEvent<TazuIndex> key, Action handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, unit => unit.InsId, _ => handler());

    /// <summary>Listens to an event whose payload is a unit and a value, and calls the handler only for this unit.</summary>
    protected void OnMine<T>(GameEvent<DKValue<TazuIndex, T>> key, Action<T> handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, payload => payload.key.InsId, payload => handler(payload.value));

    /// <summary>Listens to an event whose payload is a unit and two values, and calls the handler only for this unit.</summary>
    protected void OnMine<T1, T2>(GameEvent<DKValue<TazuIndex, T1, T2>> key, Action<T1, T2> handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, payload => payload.key.InsId, payload => handler(payload.value1, payload.value2));

    /// <summary>Listens to an event whose payload names a unit row, and calls the handler only for units of this unit's row.</summary>
    protected void OnMyRow(GameEvent<int> key, Action handler) => Mine.OnAddressed(key, TazuUnitCfg.id, row => row, _ => handler());

    /// <inheritdoc cref="OnMyRow(GameEvent{int}, Action)"/>
    protected void OnMyRow<T>(GameEvent<DKValue<int, T>> key, Action handler) => OnMyRow(key, _ => handler());

    /// <inheritdoc cref="OnMyRow(GameEvent{int}, Action)"/>
    protected void OnMyRow<T>(GameEvent<DKValue<int, T>> key, Action<T> handler) =>
        Mine.OnAddressed(key, TazuUnitCfg.id, payload => payload.key, payload => handler(payload.value));

    /// <inheritdoc cref="OnMyRow(GameEvent{int}, Action)"/>
    protected void OnMyRow<T1, T2>(GameEvent<DKValue<int, T1, T2>> key, Action<T1, T2> handler) =>
        Mine.OnAddressed(key, TazuUnitCfg.id, payload => payload.key, payload => handler(payload.value1, payload.value2));

    /// <summary>Calls the handler when this unit is about to be reset, and is still where the child has left it.</summary>
    protected void OnReset(Action handler) =>
        Mine.OnAddressed(Events.RESET_UNIT_STATE_PREPARE_ROLLBACK, UnitIndex.InsId, insId => insId, _ => handler());

    /// <summary>Calls the handler once all units of this unit's scene are built and have their saved state.</summary>
    protected void OnSceneReady(Action handler) => On(Events.ON_SCENE_LOAD_FINISH, scene =>
    {
        if (UnitInScene?.TazuSceneCfg.id == scene) handler();
    });

    /// <summary>False while the unit's scene is being restored, when nothing is made and no sound plays but loops.</summary>
    protected bool IsSceneReady =>
        UnitInScene is { } scene && TazuInteractManager.Instance.TazuSceneDict.ContainsKey(scene.TazuSceneCfg.id);

    /// <summary>Calls the handler at the beginning of every tick.</summary>
    protected void EachTick(Action handler)
    {
        World.Current.EachTick.Add(handler);
        AtEnd(() => World.Current.EachTick.Remove(handler));
    }

    /// <summary>Calls the handler at the end of every tick, when tweens, clips and the camera have moved.</summary>
    protected void EachLateTick(Action handler)
    {
        World.Current.LateTick.Add(handler);
        AtEnd(() => World.Current.LateTick.Remove(handler));
    }

    protected static void Send(GameEvent key) => key.Send();

    protected static void Send<T>(GameEvent<T> key, T payload) => key.Send(payload);

    /// <summary>Starts a routine, whose first step runs at once.</summary>
    protected Routine Run(IEnumerator steps) => View.Run(steps);

    /// <summary>Plays a sound once; it may overlap itself.</summary>
    protected static void PlaySound(int audioId) => Extensions.PlaySound(audioId);

    /// <summary>Loops a sound in place of the last one, until <see cref="EndLoopSound"/> or disposal. 0 is silence.</summary>
    protected void LoopSound(int audioId, EAudioPlayType playType = EAudioPlayType.Multiple)
    {
        EndLoopSound();
        if (audioId != 0) loop = Extensions.PlaySound(audioId, handleType: EAudioFinHandleType.Circulate, playType: playType);
    }

    /// <summary>Plays a sound once in place of the last held or looping one; <see cref="EndLoopSound"/> cuts it short.</summary>
    protected void HoldSound(int audioId, EAudioPlayType playType = EAudioPlayType.Multiple)
    {
        EndLoopSound();
        if (audioId != 0) loop = Extensions.PlaySound(audioId, handleType: EAudioFinHandleType.Customize, playType: playType);
    }

    protected void EndLoopSound()
    {
        Extensions.StopSound(loop);
        loop = null;
    }

    /// <summary>Plays the cloud in which things come and go, at a world position.</summary>
    protected static void Puff(Vector3 at) => TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, at);

    /// <summary>Plays the same cloud at half its size.</summary>
    protected static void SmallPuff(Vector3 at) => TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, at, new(0.5f));

    /// <summary>Plays the stars with which something new arrives, at a world position.</summary>
    protected static void Sparkle(Vector3 at) => TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_WEARING, at);

    /// <summary>Plays the little stars with which something is made, at a world position.</summary>
    protected static void Stars(Vector3 at) => TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_STAR, at);

    /// <summary>Builds a new unit at a world position in this unit's scene; the caller gives it a holder. Row 0 makes nothing.</summary>
    protected ITazuUnit? Produce(int row, Vector3 at)
    {
        var product = row == 0 ? null : TazuInteractUtils.Instance.GenerateSceneUnit(row, UnitInScene);
        product?.UnitView.TrsTazu.Position = at;
        return product;
    }

    /// <summary>Lets a unit fall to the nearest floor, beside what has fallen there before.</summary>
    protected static void LetFall(ITazuUnit? unit) => unit?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.FallBeside();

    /// <summary>
    /// Resets this unit: it flies back to its default place, or is deleted when it has none. A finger that holds it loses it.
    /// </summary>
    protected void SendHome() => Send(Events.TRY_ROLLBACK_TARGET_UNIT, UnitIndex);

    /// <summary>Switches all touch shapes on or below a node on or off.</summary>
    protected static void SetTouchable(Node root, bool isTouchable)
    {
        foreach (var shape in root.GetAllBelow<TouchShape>(inactiveToo: true)) shape.Enabled = isTouchable;
    }

    protected static AnalyticsModule Analytics => GameCore.Modules.AnalyticsModule;

    /// <summary>Renumbers the draw order of the unit's whole scene.</summary>
    protected void ReorderScene() => (UnitInScene as AbsTazuScene)?.ReorderFromBegin();

    /// <summary>Registers a clean-up that runs when the unit is disposed.</summary>
    protected void AtEnd(Action undo) => Mine.AtEnd(undo);

    Listeners Mine => listeners ??= new Listeners(this);

    /// <summary>
    /// This behaviour's save record, created on first use. Read it to restore the state; after writing to it, call
    /// <see cref="Save"/>.
    /// </summary>
    protected T State<T>() where T : ITazuDirty
    {
        if (BehaviourDirty == null) GenerateDirty();
        return (T)BehaviourDirty!;
    }

    /// <summary>Marks this behaviour's record as changed. The file is written when the scene is left.</summary>
    protected void Save()
    {
        BehaviourDirty?.SetDirtyFromUnit(this);
        OpDirty = true;
        SetDirty(true);
    }

    /// <summary>This layer's save record; null until <see cref="GenerateDirty"/> has run.</summary>
    public virtual ITazuDirty? BehaviourDirty { get; set; }

    /// <summary>Finds this layer's record among the unit's records, or creates it there.</summary>
    public virtual void GenerateDirty()
    {
        var records = DirtyData;
        if (records[BehaviourId] is { } known && known.GetType() == RecordClasses.Of(BehaviourId))
        {
            BehaviourDirty = known;
            return;
        }
        if (TakeRecordOfFormerNumber() is { } former)
        {
            records[BehaviourId] = BehaviourDirty = former;
            return;
        }
        records[BehaviourId] = BehaviourDirty = RecordClasses.Create(BehaviourId);
        DirtyFirstCreatedHandle();
    }

    /// <summary>After an update of the content the same shelf may have a row of another number. Its things are still on it.</summary>
    ITazuDirty? TakeRecordOfFormerNumber()
    {
        var kind = RecordClasses.Of(BehaviourId);
        foreach (var (behaviourId, record) in DirtyData.DirtyDatas)
        {
            if (record.GetType() != kind || TazuUnitCfg.behaviourID.Contains(behaviourId)) continue;
            DirtyData.DirtyDatas.Remove(behaviourId);
            return record;
        }
        return null;
    }

    /// <summary>Called when the record has just been created, to fill in default values.</summary>
    public virtual void DirtyFirstCreatedHandle() { }

    /// <summary>Called when a saved unit has been built and placed, and its record is applied.</summary>
    protected internal virtual void RestoreState() { }

    public override void Dispose()
    {
        base.Dispose();
        EndOwnWork();
    }

    void EndOwnWork()
    {
        listeners?.End();
        EndLoopSound();
    }

    /// <summary>
    /// Ends the layer that a throwing constructor has left around a layer or a bare unit. It would go on listening, and a
    /// holder among them would take things that nobody sees again.
    /// </summary>
    internal static void EndHalfBuilt(ITazuUnit inner)
    {
        var outermost = inner is AbsTazuUnit bare ? bare.Outermost : ((UnitLayer)inner).Outermost;
        if (outermost == inner || outermost is not TazuBehaviourDecoratorBase halfBuilt) return;
        halfBuilt.EndOwnWork();
        halfBuilt.Detach();
    }

    public override string ToString() => $"{GetType().Name} of unit {View.Name}";
}
