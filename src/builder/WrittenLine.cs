using System.Text;

namespace QuorrinWorld.Builder;

/// <summary>A line of a content file, split into words. A line that is indented deeper belongs to the one above.</summary>
/// <remarks>A blank separates words, unless quotation marks hold them together; "#" and a blank begin a comment.</remarks>
readonly record struct WrittenLine(int Number, int Depth, string[] Words)
{
    /// <summary>The lines of a file, without empty lines and comments.</summary>
    public static IEnumerable<WrittenLine> ReadAll(ContentFolder content, ContentFile file)
    {
        var number = 0;
        foreach (var text in File.ReadLines(content.FullPath(file)))
        {
            number++;
            var words = Split(text);
            if (words.Length > 0) yield return new WrittenLine(number, text.Length - text.TrimStart().Length, words);
        }
    }

    static string[] Split(string text)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var (isOpen, isQuoted) = (false, false);
        foreach (var sign in text + " ")
        {
            if (sign == '"') (isOpen, isQuoted) = (true, !isQuoted);
            else if (isQuoted || !char.IsWhiteSpace(sign)) (isOpen, _) = (true, word.Append(sign));
            else if (isOpen)
            {
                if (word.Equals("#")) break;
                words.Add(word.ToString());
                word.Clear();
                isOpen = false;
            }
        }
        return [.. words];
    }
}
