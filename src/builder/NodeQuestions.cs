/*
 * Passes questions about drawings on to KnownNodes and keeps each one with its answer. The public
 * questions go through Ask, which calls Answer only for a question that is new. Save writes the
 * record to the built folder, and AreAnsweredAsBefore puts the same questions to the present nodes
 * in a later run.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>
/// Answers what rows and their checks ask about drawings, and records the answers. When only drawings have changed and
/// all answers are still the same, the next build needn't read any row.
/// </summary>
sealed class NodeQuestions(KnownNodes nodes)
{
    const string FileName = "questions";

    /// <summary>
    /// The order of asking must be kept. KnownNodes.Has can register a part of a drawing under its
    /// own address, and a later HasNode for that address finds it only then; asked in another
    /// order, the same drawings could give other answers.
    /// </summary>
    readonly OrderedDictionary<Question, bool> answers = [];

    /// <inheritdoc cref="KnownNodes.Has(string)"/>
    public bool Has(string address) => Ask(new(About.Drawing, address));

    /// <inheritdoc cref="KnownNodes.HasPicture"/>
    public bool HasPicture(string address) => Ask(new(About.Picture, address));

    /// <inheritdoc cref="KnownNodes.HasNode"/>
    public bool HasNode(string address, string path) => Ask(new(About.Node, address, path));

    /// <inheritdoc cref="KnownNodes.HasComponent"/>
    public bool HasComponent(string address, string path, Type component) => Ask(new(About.Component, address, path, component));

    /// <inheritdoc cref="KnownNodes.HasComponentAnywhere"/>
    public bool HasComponentAnywhere(string address, Type component) => Ask(new(About.ComponentAnywhere, address, "", component));

    /// <inheritdoc cref="KnownNodes.GoesRoundCounterClockwise"/>
    public bool GoesRoundCounterClockwise(string address, string path) => Ask(new(About.Turn, address, path));

    /// <summary>Asks the questions of the last successful build again. False when an answer differs, or there is no record.</summary>
    public bool AreAnsweredAsBefore(string builtFolder)
    {
        var file = Path.Combine(builtFolder, FileName);
        if (!File.Exists(file)) return false;
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
        var types = reader.ReadList(each => Type.GetType(each.ReadString()));
        for (var left = reader.ReadCount(); left > 0; left--)
        {
            // The arguments are evaluated from left to right, so they must stand in the order in
            // which Save writes them. The last byte is an index into the list of types.
            var question = new Question((About)reader.ReadByte(), reader.ReadString(), reader.ReadString(), types[reader.ReadByte()]);
            // Calls Answer, not Ask, so that the old questions don't enter this run's record. The
            // first difference ends the comparison.
            if (Answer(question) != reader.ReadBoolean()) return false;
        }
        return true;
    }

    public void Save(string builtFolder)
    {
        using var writer = new BinaryWriter(new BufferedStream(File.Create(Path.Combine(builtFolder, FileName))));
        // Questions without a component share one null entry here, so each question has an index
        // to write.
        var types = answers.Keys.Select(question => question.Component).Distinct().ToList();
        writer.WriteList(types, (to, type) => to.Write(type?.AssemblyQualifiedName ?? ""));
        writer.Write7BitEncodedInt(answers.Count);
        foreach (var ((about, address, path, component), answer) in answers)
        {
            writer.Write((byte)about);
            writer.Write(address);
            writer.Write(path);
            // With more than 256 different types this throws, where a plain cast would wrap round
            // to a wrong type.
            writer.Write(checked((byte)types.IndexOf(component)));
            writer.Write(answer);
        }
    }

    /// <summary>
    /// Questions are equal when all their parts are, so a repeated one gets its first answer, even
    /// if nodes have been added since.
    /// </summary>
    bool Ask(Question question) => answers.TryGetValue(question, out var known) ? known : answers[question] = Answer(question);

    bool Answer(Question question) => question.About switch
    {
        About.Drawing => nodes.Has(question.Address),
        About.Picture => nodes.HasPicture(question.Address),
        About.Node => nodes.HasNode(question.Address, question.Path),
        About.Component => nodes.HasComponent(question.Address, question.Path, question.Component!),
        About.Turn => nodes.GoesRoundCounterClockwise(question.Address, question.Path),
        _ => nodes.HasComponentAnywhere(question.Address, question.Component!),
    };

    /// <summary>
    /// Stored as a byte by position: reordering these changes what an existing record asks. A new
    /// value also needs its own arm in Answer, or it is treated as ComponentAnywhere.
    /// </summary>
    enum About { Drawing, Picture, Node, Component, Turn, ComponentAnywhere }

    sealed record Question(About About, string Address, string Path = "", Type? Component = null);
}
