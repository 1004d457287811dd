/*
 * Turns the word a content file uses for a component into a new component with its settings read.
 * `ComponentPlan.Make` calls `Make`, which looks the word up in one static table and hands the
 * settings to the component's `Read`. `Template` does this once per plan and clones the result for
 * each instance, so a word must be added before the templates that use it are built.
 */
namespace QuorrinWorld.Engine;

/// <summary>A component that a content file can ask for by its word; see <see cref="ComponentRegistry"/>.</summary>
public interface IConfigurable
{
    /// <summary>Reads the content's settings into a new component, before the component is attached.</summary>
    void Read(Settings settings);
}

/// <summary>The words by which content files ask for components: "mask", "button", "armature".</summary>
public static class ComponentRegistry
{
    /// <summary>
    /// Holds functions, not components, so that two plans with the same word never share an
    /// instance. Words match by exact case: "Mask" does not find "mask".
    /// </summary>
    static readonly Dictionary<string, Func<Component>> makers = new()
    {
        ["polygon"] = () => new PolygonShape(),
        ["box"] = () => new BoxShape(),
        ["rect"] = () => new RectTransform(),
        ["canvas"] = () => new Canvas(),
        ["image"] = () => new Image(),
        ["text"] = () => new Label(),
        ["worldtext"] = () => new WorldText(),
        ["touch"] = () => new EmptyGraphic(),
        ["button"] = () => new Button(),
        ["toggle"] = () => new Toggle(),
        ["toggles"] = () => new ToggleGroup(),
        ["slider"] = () => new Slider(),
        ["scrollbar"] = () => new Scrollbar(),
        ["input"] = () => new InputField(),
        ["fade"] = () => new CanvasGroup(),
        ["crop"] = () => new RectMask(),
        ["scroll"] = () => new ScrollView(),
        ["row"] = () => new RowLayout(),
        ["column"] = () => new ColumnLayout(),
        ["grid"] = () => new GridLayout(),
        ["patchwork"] = () => new VariableGridLayout(),
        ["fit"] = () => new SizeFitter(),
        ["sprite"] = () => new Sprite(),
        ["mask"] = () => new SpriteMask(),
        ["group"] = () => new SortingGroup(),
        ["line"] = () => new Line(),
        ["particles"] = () => new Particles(),
        ["light"] = () => new Light(),
        ["backlight"] = () => new Backlight(),
        ["armature"] = () => new Armature(),
        ["animator"] = () => new Animator(),
        ["soft"] = () => new Soft(),
        ["twobones"] = () => new TwoBones(),
        ["walkingsurface"] = () => new WalkingSurface(),
        ["walker"] = () => new WalkingAgent(),
    };

    /// <summary>
    /// The constraints let the compiler check what the cast in `Make` needs; the overload below
    /// leaves that to run time.
    /// </summary>
    public static void Add<T>(string word) where T : Component, IConfigurable, new() => Add(word, () => new T());

    /// <summary>
    /// A word that is already in the table, built-in ones included, gets the new maker instead of
    /// an exception.
    /// </summary>
    public static void Add(string word, Func<Component> make) => makers[word] = make;

    public static bool Knows(string word) => makers.ContainsKey(word);

    /// <summary>
    /// An unknown word throws `KeyNotFoundException`, and a malformed value can throw from `Read`;
    /// `Template` logs either with the plan's place and goes on without that component.
    /// </summary>
    public static Component Make(string word, Settings settings)
    {
        var component = makers[word]();
        ((IConfigurable)component).Read(settings);
        return component;
    }
}
