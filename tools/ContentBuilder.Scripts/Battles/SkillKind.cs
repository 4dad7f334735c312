using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace ContentBuilder.Battles;

/// <summary>Makes for every kind of pet, by its look and size, the file that tells how it uses its skills.</summary>
class SkillKind : IContentKind
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var source = Path.Combine(folders.Sources, "battles", "skills.xml");
        var pets = Path.Combine(folders.Sources, "tables", "Pet.json");
        if (!File.Exists(source) || !File.Exists(pets))
            return [];
        return from pet in JsonNode.Parse(File.ReadAllText(pets), documentOptions: Lenient)!.AsArray().Select(static row => ((string)row!["style"]!, Size: (int)row["population"]!)).Distinct()
               let file = folders.Resource($"ConfigFiles/BattleConfig/{pet.Item1}_{pet.Size}.xml", ".txt")
               select new ContentJob([file], [source], $"{pet.Size}", () => File.WriteAllText(file, For(XDocument.Load(source, LoadOptions.SetLineInfo), pet.Size)));
    }

    /// <param name="size">1 for small pets, 2 for middle ones and 3 for big ones.</param>
    internal static string For(XDocument skills, int size)
    {
        foreach (var attribute in skills.Descendants().Attributes())
        {
            var values = attribute.Value.Replace("{size}", $"{size}").Split('|');
            attribute.Value = values.Length switch
            {
                1 => values[0],
                3 => values[size - 1],
                _ => throw new InvalidDataException($"skills.xml({((System.Xml.IXmlLineInfo)attribute).LineNumber}): \"{attribute.Value}\" is neither one value nor three"),
            };
        }
        skills.DescendantNodes().OfType<XComment>().Remove();
        return skills.ToString();
    }
}
