using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// One thing that a unit can do, and the words in which that is told. What begins here, a listener, a routine, a call
/// in each tick, ends with the unit.
/// </summary>
public abstract partial class TazuBehaviourDecoratorBase : UnitLayer, ITazuBehaviourDecorator
{
    Listeners? listeners;

    protected TazuBehaviourDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner)
    {
        BehaviourId = behaviourId;
        if (this is ITazuEdit) ListenToEditMode();
    }

    public int BehaviourId { get; }

    /// <summary>The kinds of behaviours that the unit has, from here inwards.</summary>
    public virtual ETazuBehaviourType BehaviourType =>
        Decorator is TazuBehaviourDecoratorBase inner ? inner.BehaviourType : ETazuBehaviourType.Invalid;

    /// <inheritdoc/>
    public abstract void InitBehaviour();

    // What it sees

    protected Node View => UnitView.TrsTazu;

    /// <summary>A node of the drawing that this behaviour can't do without; see <see cref="NeedsAttribute"/>. What may be missing is asked of <see cref="View"/>.</summary>
    protected Node Find(string path) => View.Find(path) ?? throw new InvalidOperationException($"its drawing has no \"{path}\"");

    /// <summary>Another behaviour of the same unit. While the unit is being built, only those before this one exist.</summary>
    protected T? Sibling<T>() where T : class => Outermost.GetTargetBehaviourDecorator<T>();

    /// <summary>The unit that holds this one; no unit when none does.</summary>
    protected TazuIndex HeldBy => RollbackGraph.SourceOf(UnitIndex.InsId) is { } holder && TazuIndex.TryFindIndByInsId(holder, out var index) ? index : default;

    // What it hears

    protected void On(GameEvent key, Action handler) => Mine.On(key, handler);

    protected void On<T>(GameEvent<T> key, Action handler) => Mine.On(key, handler);

    protected void On<T>(GameEvent<T> key, Action<T> handler) => Mine.On(key, handler);

    /// <summary>Listens to an event that is meant for one unit, when that is this one.</summary>
    protected void OnMine(GameEvent<TazuIndex> key, Action handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, unit => unit.InsId, _ => handler());

    /// <summary>The same for an event that carries something besides the unit.</summary>
    protected void OnMine<T>(GameEvent<DKValue<TazuIndex, T>> key, Action<T> handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, payload => payload.key.InsId, payload => handler(payload.value));

    /// <summary>The same for an event that carries two values besides the unit.</summary>
    protected void OnMine<T1, T2>(GameEvent<DKValue<TazuIndex, T1, T2>> key, Action<T1, T2> handler) =>
        Mine.OnAddressed(key, UnitIndex.InsId, payload => payload.key.InsId, payload => handler(payload.value1, payload.value2));

    /// <summary>Calls when every unit of its scene is there, with its saved state.</summary>
    protected void OnSceneReady(Action handler) => On(Events.ON_SCENE_LOAD_FINISH, scene =>
    {
        if (UnitInScene?.TazuSceneCfg.id == scene) handler();
    });

    protected void EachTick(Action handler)
    {
        World.Current.EachTick.Add(handler);
        AtEnd(() => World.Current.EachTick.Remove(handler));
    }

    // What it does

    protected static void Send(GameEvent key) => key.Send();

    protected static void Send<T>(GameEvent<T> key, T payload) => key.Send(payload);

    protected Routine Run(IEnumerator steps) => View.Run(steps);

    /// <summary>Once, over whatever sounds already. For sounds that go on see <see cref="Extensions.PlaySound"/>.</summary>
    protected static void PlaySound(int audioId) => Extensions.PlaySound(audioId);

    /// <summary>For what has no word here: something to undo when the unit ends.</summary>
    protected void AtEnd(Action undo) => Mine.AtEnd(undo);

    Listeners Mine => listeners ??= new Listeners(this);

    // What it remembers

    /// <summary>
    /// What it remembers from one day to the next: the record that belongs to its behaviour id. Read it to begin where
    /// the child left off, write to it, then <see cref="Save"/>.
    /// </summary>
    protected T State<T>() where T : ITazuDirty
    {
        if (BehaviourDirty == null) GenerateDirty();
        return (T)BehaviourDirty!;
    }

    /// <summary>Its state has changed because of the child, and is to be there tomorrow.</summary>
    protected void Save()
    {
        BehaviourDirty?.SetDirtyFromUnit(this);
        OpDirty = true;
        SetDirty(true);
    }

    public virtual ITazuDirty? BehaviourDirty { get; set; }

    /// <summary>Takes its record from the unit's, or puts a new one there.</summary>
    public virtual void GenerateDirty()
    {
        var records = DirtyData;
        if (records[BehaviourId] is { } known && known.GetType() == RecordClasses.Of(BehaviourId))
        {
            BehaviourDirty = known;
            return;
        }
        records[BehaviourId] = BehaviourDirty = RecordClasses.Create(BehaviourId);
        DirtyFirstCreatedHandle();
    }

    /// <summary>Its record is new: a chance to fill in more than the record's own defaults.</summary>
    public virtual void DirtyFirstCreatedHandle() { }

    /// <summary>The unit stands in its place again and its records are loaded.</summary>
    protected internal virtual void RestoreState() { }

    public override void Dispose()
    {
        base.Dispose();
        listeners?.End();
    }

    public override string ToString() => $"{GetType().Name} of unit {View.Name}";

    // Who holds whom

    /// <summary>An edge from each unit to what it holds, by instance numbers.</summary>
    public static DirectedGraph RollbackGraph => TazuInteractManager.Instance.RollbackGraph;

    /// <summary>Root of the places to which units go back.</summary>
    public static UnitRollbackData DefRollbackData
    {
        get => TazuInteractManager.Instance.DefRollbackData;
        set => TazuInteractManager.Instance.DefRollbackData = value;
    }

    /// <summary>One unit holds another from now on. No unit can hold itself, in however many steps.</summary>
    public static void AddPath(int origin, int target)
    {
        if (RollbackGraph.Leads(target, origin)) Log.Error($"unit {origin} can't hold {target}, which holds it");
        else RollbackGraph.AddEdge(origin, target);
    }

    public static void RemovePath(int origin, int target) => RollbackGraph.RemoveEdge(origin, target);

    public static void AddNode(int unit) => RollbackGraph.AddVertex(unit);

    public static void RemoveNode(int unit) => RollbackGraph.RemoveVertex(unit);

    /// <summary>The first unit that passes, holders before what they hold; 0 when none does.</summary>
    public static int FindNode(Func<int, bool> condition) => RollbackGraph.InOrder().FirstOrDefault(condition);

    public static string RollbackToString() => RollbackGraph.ToString();

    /// <summary>The place of a unit in a tree of places.</summary>
    public static bool TryFindRollbackData(int insid, UnitRollbackData? node, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out UnitRollbackData? data)
    {
        data = node?.Find(insid);
        return data != null;
    }
}
