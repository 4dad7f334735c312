using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Game.Battle;

/// <summary>Reads an element's attributes; one that is absent or empty has its default.</summary>
readonly struct NodeAttributes(XElement element)
{
    public string Text(string name, string standard = "") => element.Attribute(name)?.Value is { Length: > 0 } text ? text : standard;

    public int Int(string name, int standard = 0) =>
        Text(name) is { Length: > 0 } text ? int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) : standard;

    public float Float(string name, float standard = 0) =>
        Text(name) is { Length: > 0 } text ? float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) : standard;

    public bool Flag(string name) => Text(name) is { Length: > 0 } text && bool.Parse(text);

    /// <param name="name">Followed by "X", "Y" and "Z".</param>
    public Vector3 Vector(string name) => new(Float(name + "X"), Float(name + "Y"), Float(name + "Z"));
}
