/*
 * Gives the builder small worlds in which something is missing that the game's classes rely on: a
 * class, a component, the direction of a polygon, or the row of a sound. Several tests first write
 * a faulty version and expect one fault, then write the right version and build, which shows that
 * nothing else was amiss. The last test doesn't use the builder, but searches the game's source
 * text for numbers that the builder could not know of.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The builder refuses content that lacks what the game's code needs.</summary>
public class NeedsTests : RowsTest
{
    /// <summary>
    /// The enums of the game supply the examples. Once every value has its class, the loops run
    /// zero times and the test passes.
    /// </summary>
    [Fact]
    public void A_row_whose_class_is_not_written_is_refused()
    {
        Draw("box");
        foreach (var custom in Unwritten<ECustomType>())
        {
            Write("x.rows", $"unit 1 box\n  custom {custom}");
            AssertOnly(Faults(), "x.rows:2", $"nobody has written the class {NamedClasses.NameOf(custom)}");
        }
        foreach (var view in Unwritten<ETazuViewType>())
        {
            Write("x.rows", $"unit 1 box\n  view={view}");
            AssertOnly(Faults(), "x.rows:2", $"nobody has written the class {NamedClasses.NameOf(view)}");
        }
    }

    /// <summary>One such value, as long as there is one.</summary>
    static IEnumerable<T> Unwritten<T>() where T : struct, Enum =>
        Enum.GetValues<T>().Where(value => NamedClasses.NameOf(value) != null && NamedClasses.Of(value) == null).Take(1);

    /// <summary>
    /// In a tree, "/" stands for the root and a name for a part below it. The first two cases show
    /// that an animator on a part doesn't count where the root needs one.
    /// </summary>
    [Theory]
    [InlineData("Animator_Play_Taketurn", "on animator", "/ animator", "needs the component Animator on the root, and box has none")]
    [InlineData("CurtainedDoorStateTrigger 1", "/ animator", "/ animator\non mask", "needs the component SpriteMask")]
    [InlineData("DragonLight_CB 1", "on animator", "on armature", "needs the component Armature")]
    [InlineData("ClickPlayAnimatorOnceAudio", "on mask", "on animator", "needs the component Animator")]    // its base class does
    [InlineData("Click_Change_DB clips=rest,play", "on mask", "on armature", "Armature for clips that common/things doesn't have")]
    public void A_drawing_needs_the_components_of_its_behaviours(string custom, string wrongTree, string rightTree, string fault)
    {
        // These clips contain rest but not play. The case that asks for clips=rest,play therefore
        // needs an armature, while the others take no notice of this file.
        Write("common/things.clips", "rest 1 once\nat 0\n/ x 0");
        Draw("box", Box);
        Write("x.rows", $"unit 1 box\n  custom {custom}");
        Write("box.tree", wrongTree);
        // The row is blamed and not the tree, since it is the row that asks for the behaviour.
        AssertOnly(Faults(), "x.rows:2", fault);
        Write("box.tree", rightTree);
        Build();
    }

    [Theory]
    [InlineData("DropperBase_Editmode")]
    [InlineData("Carpet_EditMode")]
    public void Where_furniture_stands_the_corners_go_round_counter_clockwise(string holder)
    {
        Write("x.rows", $"unit 1 box\n  holder {holder} 1 holdAreaType=2");
        // In SVG, y grows downwards, so right, down and left is clockwise to the eye. The second
        // polygon begins at the lower left, goes right and then up, which is counter-clockwise.
        Draw("box", """<polygon class="collider" points="0,0 100,0 100,50 0,50"/>""");
        AssertOnly(Faults(), "x.rows:1", "corners go round counter-clockwise");
        Draw("box", """<polygon class="collider" points="0,50 100,50 100,0 0,0"/>""");
        Build();
    }

    /// <summary>
    /// Audio 7 has a row and 8 has none. In the last two cases a good number stands before the bad
    /// one, so the check may not stop at the first.
    /// </summary>
    [Theory]
    [InlineData("sounding audioid=7", "sounding audioid=8")]
    [InlineData("EditCabinet2 on=7", "EditCabinet2 on=7 off=8")]
    [InlineData("TriggerTouchStartEvent touchStartIds=7,7", "TriggerTouchStartEvent touchStartIds=7,8")]
    public void A_sound_in_a_tree_needs_a_row(string right, string wrong)
    {
        Write("creak.wav", Wav.File(441, _ => 0.5f));
        Write("x.rows", "audio 7 creak");
        Write("box.tree", $"box\n  lid {wrong}");
        AssertOnly(Faults(), "box.tree:2", "asks for audio 8, and no row has that number");
        Write("box.tree", $"box\n  lid {right}");
        Build();
    }

    [Fact]
    public void A_misspelt_setting_in_a_tree_is_refused()
    {
        Write("box.tree", "box\n  lid TriggerTouchStartEvent sound=8");
        AssertOnly(Faults(), "box.tree:2", "TriggerTouchStartEvent has no setting sound, but loop, touchStartIds");
    }

    [Fact]
    public void A_sound_or_effect_that_the_code_asks_for_needs_a_row()
    {
        Write("creak.wav", Wav.File(441, _ => 0.5f));
        Write("x.rows", $"audio {GameConfig.EAT_AUDIO_ID} creak");
        var faults = WholeGameFaults();

        // The comma ends the number, so that a longer number with the same beginning is not taken
        // for it.
        Assert.DoesNotContain(faults, fault => fault.Contains($"audio {GameConfig.EAT_AUDIO_ID},"));
        Assert.Contains(nameof(GameConfig.DUSTBIN_AUDIO_ID), BlamedLine($"audio {GameConfig.DUSTBIN_AUDIO_ID},"));
        Assert.Contains(nameof(GameConfig.EFF_SLEEP), BlamedLine($"effect {GameConfig.EFF_SLEEP},"));
        // The last id of the array is looked for, so it isn't enough if the builder reads only the
        // first.
        Assert.Contains(nameof(GameConfig.ClickAudioIds), BlamedLine($"audio {GameConfig.ClickAudioIds[^1]},"));

        // A fault begins with path:line:, and lines count from 1, hence the subtraction. The line
        // is read from the real source, so the test proves that the fault leads to the field that
        // holds the number.
        string BlamedLine(string about)
        {
            var place = faults.First(fault => fault.Contains(about)).Split(':');
            return File.ReadLines(Path.Combine(Project, place[0])).ElementAt(int.Parse(place[1]) - 1);
        }
    }

    /// <summary>The builder knows only of marked fields, so this catches the mark that somebody has forgotten.</summary>
    [Fact]
    public void The_code_plays_no_number_that_is_hidden_from_the_builder()
    {
        // Constants count as static fields in reflection, so they are found too. NonPublic brings
        // in the private ones.
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        // Maps the name of each unmarked number field to the classes that declare it. Asking a
        // lookup for an unknown name gives an empty sequence, so ordinary words do no harm below.
        var numbers = typeof(GameConfig).Assembly.GetTypes().SelectMany(type => type.GetFields(Static))
            .Where(field => field.FieldType == typeof(int) || field.FieldType == typeof(int[]))
            .Where(field => !field.IsDefined(typeof(RowNumberAttribute)))
            .ToLookup(field => field.Name, field => field.DeclaringType!.Name);
        // Takes the first argument, up to a comma or bracket that isn't nested, and allows for
        // brackets two deep. From PlaySound(Pick(a, b), 1) it takes Pick(a, b).
        var call = new Regex(@"\b(?:PlaySound|PlayBgm|PlayEffAtPos)\((?<id>(?:[^(),]|\((?:[^()]|\([^()]*\))*\))*)");

        // A literal is reported from 100 upwards, so 250 is and 3 is not. Another word is reported
        // if an unmarked field has that name and the file mentions its class anywhere. This
        // compares text only and knows nothing of types.
        var hidden =
            from file in Directory.EnumerateFiles(Path.Combine(Project, "src", "game"), "*.cs", SearchOption.AllDirectories)
            let code = File.ReadAllText(file)
            from played in call.Matches(code)
            from word in Regex.Matches(played.Groups["id"].Value, @"\w+").Select(match => match.Value)
            where int.TryParse(word, out var id) ? id >= 100 : numbers[word].Any(code.Contains)
            select $"{Path.GetFileName(file)} plays {word}: keep the number in a field marked [Sound] or [Effect]";
        Assert.True(!hidden.Any(), string.Join('\n', hidden));
    }
}
