using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Fills its node's writing from the text table, in the language of the player's system: <c>text paragraph of=111</c>.</summary>
public sealed class Paragraph : Panel
{
    int textId;

    public override void Read(Settings settings) => textId = settings.Int("of");

    protected override void Start()
    {
        var tables = DataManager.Instance;
        if (tables.p_localizationText == null) tables.LoadAll();    // in the launch scene
        Part<Label>("").ShowFitted(SystemText.Of(textId));
    }
}
