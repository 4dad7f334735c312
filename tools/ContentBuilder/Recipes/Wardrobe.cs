using System.Text.Json.Nodes;
using ContentBuilder.Bodies;

namespace ContentBuilder.Recipes;

/// <summary>
/// What heroes can put on. Clothes and hair are their own ones in other colours, and a face is another drawing.
/// The rows of the clothes name a look by its number, and each face laughs in a second one.
/// </summary>
class Wardrobe : IContentKind
{
    /// <summary>What the heroes have on in the first place, as their recipes say.</summary>
    const string GirlRobe = "FBF0DC", GirlSkirt = "62AD8C", GirlTrim = "F6B7A2", BoyRobe = "4A6FA5", BoyTrim = "FBF4E4", BoySash = "D2452F", BoyTrousers = "6C676E", Black = "3A353E";

    static readonly Look[] Looks =
    [
        new("Girl", "Body", "002") { Dyes = [(GirlRobe, "F2A7B4"), (GirlSkirt, "D9637A"), (GirlTrim, "FFF3E4")] },
        new("Girl", "Body", "003") { Dyes = [(GirlRobe, "4C5C9E"), (GirlSkirt, "313A6E"), (GirlTrim, "E7B95C")] },
        new("Girl", "Face", "002") { Face = "girl_flower" },
        new("Girl", "Face", "001_glad") { Face = "girl_glad" },
        new("Girl", "Face", "002_glad") { Face = "girl_flower_glad" },
        new("Girl", "Hair", "002") { Dyes = [(Black, "D5DBE6")] },
        new("Boy", "Body", "002") { Dyes = [(BoyRobe, "68A88D"), (BoySash, "96633A"), (BoyTrousers, "4B5F5A")] },
        new("Boy", "Body", "003") { Dyes = [(BoyRobe, "C8432E"), (BoyTrim, "E9B657"), (BoySash, "333B58")] },
        new("Boy", "Face", "002") { Face = "boy_war" },
        new("Boy", "Face", "001_glad") { Face = "boy_glad" },
        new("Boy", "Face", "002_glad") { Face = "boy_war_glad" },
        new("Boy", "Hair", "002") { Dyes = [(Black, "9A5F37")] },
    ];

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var faces = FaceCells.Names(folders);
        return faces.Length == 0 ? [] : Looks.Select(look =>
        {
            var file = folders.Resource(BodyKind.Materials + look.Path, ".material");
            return new ContentJob([file], [], string.Join(' ', faces), () => File.WriteAllText(file, look.Material(faces).ToJsonString()));
        });
    }

    /// <param name="Part">Body, Face or Hair.</param>
    public record Look(string Hero, string Part, string Number)
    {
        public (string Cloth, string Dye)[] Dyes { get; init; } = [];

        /// <summary>The hero's own one is called like him.</summary>
        public string Face { get; init; } = Hero.ToLowerInvariant();

        public string Path => $"Hero/{Hero}/{Part}/Materials/{$"{Hero}_{Part}".ToLowerInvariant()}_tex_{Number}";

        /// <param name="faces">The names of all faces.</param>
        public JsonObject Material(string[] faces)
        {
            var material = FaceCells.Values(faces, Face);
            material["shader"] = "Paint/Dyed";
            var colours = new JsonObject();
            for (var i = 0; i < Dyes.Length; i++)
                (colours[$"cloth{i + 1}"], colours[$"dye{i + 1}"]) = (Dyes[i].Cloth, Dyes[i].Dye);
            material["colors"] = colours;
            return material;
        }
    }
}
