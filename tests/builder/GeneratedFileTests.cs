/*
 * Checks that generated files which are committed still match the sources they came from. The
 * sound tests copy the real recipes, their takes and the band into the test's own folder, alter
 * one text there and look at what the builder says. The cast test leaves the builder out: it reads
 * the project's content itself and compares checksums with a committed list.
 */
using System.Security.Cryptography;
using System.Text;

namespace QuorrinWorld.Tests;

/// <summary>Rendered sounds and the cast are committed. A source that was changed without running the tool is noticed.</summary>
public class GeneratedFileTests : RowsTest
{
    const string Recipes = Farm + "steps.recipes", Band = "audio/band.txt";

    static string Content => Path.Combine(Project, "content");

    /// <summary>Real recipes with their rendered takes, as the sounds of a place.</summary>
    void CopySteps()
    {
        var steps = Directory.GetFiles(Path.Combine(Content, "audio/steps")).Where(file => Path.GetExtension(file) != ".rows");
        foreach (var file in steps) Write(Farm + Path.GetFileName(file), File.ReadAllBytes(file));
        Write(Band, File.ReadAllText(Path.Combine(Content, Band)));
    }

    /// <summary>
    /// The text must be there before it is replaced. Otherwise a reworded recipe would leave the
    /// file as it was, and a test that expects a clean build would pass without having tried
    /// anything.
    /// </summary>
    void Change(string path, string from, string to)
    {
        var text = File.ReadAllText(Path.Combine(Folder, "content", path));
        Assert.Contains(from, text);
        Write(path, text.Replace(from, to));
    }

    /// <summary>
    /// The last case changes the band and not the recipe, yet the fault is expected at the recipes,
    /// because step-wood is rendered with what the band says.
    /// </summary>
    [Theory]
    [InlineData(Recipes, "[sit] step", "[sit] room 33 step", "sit has changed since it was rendered")]
    [InlineData(Recipes, "[sit]", "[hop] step 40 loud -25\nmarimba C4\n[sit]", "hop has not been rendered")]
    [InlineData(Band, "0:115", "0:116", "step-wood has changed since it was rendered")]
    public void A_recipe_that_was_not_rendered_as_it_stands_is_refused(string file, string from, string to, string fault)
    {
        CopySteps();
        Change(file, from, to);
        Assert.Contains(Faults(), told => told.StartsWith(Recipes + ":") && told.Contains(fault));
    }

    [Fact]
    public void Remarks_spacing_and_instruments_that_a_recipe_does_not_use_need_no_rendering()
    {
        CopySteps();
        Change(Recipes, "[sit] step", "# Bump\n\n[sit]    step");
        Change(Band, "0:68 ", "0:69 ");
        Build();
    }

    [Fact]
    public void A_rendered_sound_whose_recipe_is_gone_is_refused()
    {
        CopySteps();
        Write(Farm + "old.ogg", File.ReadAllBytes(Path.Combine(Content, "audio/steps/sit-1.ogg")));
        AssertOnly(Faults(), Farm + "old.ogg", "no recipe beside this sound");
    }

    [Fact]
    public void The_cast_was_generated_from_its_sources_as_they_stand()
    {
        const string Cast = "tazuscenedata/role/_cast/";
        // After the heading line, a line is a checksum, a space and a path. A path listed twice
        // makes ToDictionary throw.
        var listed = File.ReadLines(Path.Combine(Content, Cast, "checksums.txt")).Skip(1)
            .Select(line => line.Split(' ')).ToDictionary(words => words[1], words => words[0]);
        var parts = Directory.GetFiles(Path.Combine(Content, Cast, "parts")).Select(file => $"{Cast}parts/{Path.GetFileName(file)}");

        // A part that nobody listed yields null here, which equals no checksum, so new parts are
        // reported as well as changed ones. The same holds for cast.txt.
        var changed = listed.Keys.Union(parts).Append(Cast + "cast.txt").Where(path => listed.GetValueOrDefault(path) != Checksum(path));
        Assert.True(!changed.Any(), $"changed since the cast was generated: {string.Join(", ", changed)}; run content/{Cast}make.py");
    }

    static string Checksum(string path)
    {
        // Line endings are made equal first, so that a checkout with other endings gives the same
        // sum. Sixteen hex digits are kept, which are the first 8 bytes of the hash.
        var text = File.ReadAllText(Path.Combine(Content, path)).ReplaceLineEndings("\n");
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];
    }
}
