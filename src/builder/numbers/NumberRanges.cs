using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>Both ends are included.</summary>
readonly record struct NumberRange(int First, int Last)
{
    public IEnumerable<int> Numbers => Enumerable.Range(First, Last - First + 1);

    public bool Contains(int number) => First <= number && number <= Last;

    public override string ToString() => $"{First} to {Last}";
}

/// <summary>
/// The numbers that each scene and the shared stock may give to rows, so that people who write at the same time never take the
/// same one. content/README.md has this as a table. Saves hold these numbers: never change a range or the order of the scenes.
/// </summary>
static class NumberRanges
{
    const int UnitsOfAScene = 1000, SoundsOfAScene = 100, BehavioursOfAScene = 40;

    /// <summary>Every scene that the game will have, in the order of their behaviour blocks, which end exactly at 999.</summary>
    public static readonly int[] Scenes = [11, 12, 13, 14, 15, 17, 18, 20, 21, 22, 23, 26, 28, 30, 32, 33, 34, 35, 36, 37, 38, 39, 40, 41];

    public static readonly NumberRange
        Characters = new(111_000, 111_999),
        Food = new(150_000, 159_999),
        OtherSharedUnits = new(500_000, 509_999),
        SharedSounds = new(5000, 999_999),
        SharedEffects = new(1, 999),
        SharedBehaviours = new(1, BehavioursOfAScene - 1);

    /// <summary>For behaviours that save nothing: numbers that are written because the game's code knows them.</summary>
    public static readonly NumberRange KnownToCode = SharedBehaviours;

    /// <summary>For behaviours that save nothing: numbers that the builder gives out.</summary>
    public static readonly NumberRange GivenByBuilder = new(KnownToCode.Last + 1, GameConfig.TazuInsNumExp - 1);

    /// <summary>The ranges of the shared stock; none for a table whose numbers are free.</summary>
    public static NumberRange[] Shared(RowKind kind) =>
        kind.IsBehaviour ? [SharedBehaviours]
        : kind.RowType == typeof(tazuUnitItem) ? [Characters, Food, OtherSharedUnits]
        : kind.RowType == typeof(tazuAudioItem) ? [SharedSounds]
        : kind.RowType == typeof(tazuEffectItem) ? [SharedEffects]
        : [];

    /// <param name="kind">A table that has <see cref="Shared"/> ranges.</param>
    /// <param name="scene">One of <see cref="Scenes"/>.</param>
    public static NumberRange OfScene(RowKind kind, int scene) =>
        kind.IsBehaviour ? Block(Array.IndexOf(Scenes, scene) + 1, BehavioursOfAScene)
        : Block(scene, kind.RowType == typeof(tazuUnitItem) ? UnitsOfAScene : SoundsOfAScene);

    static NumberRange Block(int index, int size) => new(index * size, (index + 1) * size - 1);
}
