using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace ContentBuilder.Stories;

/// <summary>The words of a line, taken one by one. What stands in quotes is one of them, and a remark none.</summary>
sealed partial class Words(string line)
{
    readonly Queue<string> _left = new(Pieces().Matches(line).Select(static piece => piece.Value).TakeWhile(static word => word[0] != '#'));

    public bool Any => _left.Count > 0;

    /// <param name="what">Named when the line ends here.</param>
    public string Next(string what) => _left.TryDequeue(out var word) ? Bare(word) : throw new FormatException($"{what} is missing");

    public int Whole(string what)
    {
        var word = Next(what);
        return int.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"{what} is a whole number, not \"{word}\"");
    }

    /// <summary>A place as in -2.8,0,3.5: east, up and north in metres.</summary>
    public (float X, float Y, float Z) Place()
    {
        var word = Next("the place");
        return word.Split(',').Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : float.NaN).ToArray() is [var x, var y, var z]
            && !float.IsNaN(x + y + z)
            ? (x, y, z)
            : throw new FormatException($"\"{word}\" is no place, such as -2.8,0,3.5");
    }

    /// <summary>Whether the next word is this one, which is taken then.</summary>
    public bool Has(string word) => _left.TryPeek(out var next) && next == word && _left.Dequeue() == word;

    /// <summary>Reads the rest of the line: pairs of a word and the value of the field that it means; a switch is the word alone.</summary>
    public T Into<T>(T inst, params (string Word, string Field)[] fields) where T : notnull
    {
        while (Any)
        {
            var word = Next("");
            var name = Array.Find(fields, field => field.Word == word).Field
                ?? throw new FormatException($"\"{word}\" has no meaning here; known are {string.Join(", ", fields.Select(static field => field.Word))}");
            var field = inst.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance)!;
            field.SetValue(inst, field.FieldType == typeof(bool) ? !(bool)field.GetValue(inst)! : Value(field.FieldType, word));
        }
        return inst;
    }

    static string Bare(string word) => word.Trim('"');

    object Value(Type type, string what)
    {
        if (type == typeof(int))
            return Whole(what);
        var word = Next("the value of " + what);
        if (type == typeof(string))
            return word;
        if (type == typeof(uint) && uint.TryParse(word, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var colour))
            return colour;
        return type == typeof(float) && float.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{word}\" is no value of {what}");
    }

    [GeneratedRegex("""
        "[^"]*"|\S+
        """)]
    private static partial Regex Pieces();
}
