/*
 * Turns a material file into the plan of a component named after its shader, with the settings as
 * pairs of name and value; FaultOf checks each setting line, and what is wrong goes into the
 * faults instead of being thrown.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Reads a material: the name of its shader, then a line for each of its settings.</summary>
static class MaterialFile
{
    public static ComponentPlan? Read(ContentFolder content, ContentFile file, Faults faults)
    {
        var lines = WrittenLine.ReadAll(content, file).ToList();
        if (lines.Count == 0 || !Enum.TryParse<Shader>(lines[0].Words[0], ignoreCase: true, out var shader))
        {
            faults.Add(file.Path, 1, $"a material begins with its shader, one of {string.Join(", ", Enum.GetNames<Shader>())}");
            return null;
        }
        var settings = new Dictionary<string, string>();
        foreach (var line in lines.Skip(1))
        {
            // A faulty line is reported and left out, and reading goes on, so one run finds the
            // faults of all lines. A name that comes twice keeps its later value.
            if (FaultOf(line.Words) is { } fault) faults.Add(file.Path, line.Number, fault);
            else settings[line.Words[0]] = line.Words[1];
        }
        // Formatting the parsed value gives the shader's declared spelling, whatever the case of
        // the letters in the file.
        return new ComponentPlan($"{shader}", settings, 1, file.Path);
    }

    /// <summary>
    /// Gives the first fault that fits, or null. A tint needs its # even if the parser would take
    /// it without.
    /// </summary>
    static string? FaultOf(string[] setting) => setting switch
    {
        not [_, _] => "a setting is a name and a value",
        [var name, _] when !MaterialSettings.Known.Contains(name) =>
            $"no shader reads {name}; the settings are {string.Join(", ", MaterialSettings.Known)}",
        [MaterialSettings.Tint, var value] when !value.StartsWith('#') || !Color.TryParse(value, out _) =>
            $"{MaterialSettings.Tint} is a colour such as #F4937F",
        [MaterialSettings.Texture, var value] when !value.Contains('/') => $"{MaterialSettings.Texture} is the whole address of a picture",
        _ => null,
    };
}
