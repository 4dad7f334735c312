using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads XML that brings no definitions of its own: those may name other files, or grow without end.</summary>
public static class PlainXml
{
    static readonly XmlReaderSettings Plain = new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreWhitespace = true };

    /// <exception cref="XmlException">It is no XML, or has a DTD.</exception>
    public static XDocument Parse(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Plain);
        return XDocument.Load(reader, LoadOptions.SetLineInfo);
    }
}
