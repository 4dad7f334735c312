using System.Text.Json.Serialization;
using System.Xml.Linq;

namespace ContentBuilder.Battles;

/// <summary>Makes for every kind of pet, by its look and size, the file that tells how it uses its skills.</summary>
class SkillKind : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var source = Path.Combine(folders.Sources, "battles", "skills.xml");
        var pets = Path.Combine(folders.Sources, "tables", "Pet.json");
        if (!File.Exists(source) || !File.Exists(pets))
            return [];
        return from pet in SourceFile.Json<PetBody[]>(pets).Distinct()
               let file = folders.Resource($"ConfigFiles/BattleConfig/{pet.Style}_{pet.Population}.xml", ".txt")
               select new ContentJob([file], [source], $"{pet.Population}", () => File.WriteAllText(file, For(SourceFile.Xml(source), pet.Population)));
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
                _ => throw SourceFile.Slip(attribute, $"\"{attribute.Value}\" is neither one value nor three"),
            };
        }
        skills.DescendantNodes().OfType<XComment>().Remove();
        return skills.ToString();
    }
}

/// <summary>How a kind of pet looks and how large it is, as its row in the tables has it.</summary>
/// <param name="Population">1 for small pets, 2 for middle ones and 3 for big ones.</param>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
record PetBody(string Style, int Population);
