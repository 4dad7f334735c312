using System.Text;
using System.Xml.Linq;
using ContentBuilder.Art;

namespace ContentBuilder;

/// <summary>One text with the licences of all that a release brings along: the libraries, the runtime and the font.</summary>
static class Licences
{
    const string FontLicence = "OFL-1.1", ReservedNames = "With Reserved Font Names \"霞鹜\" and \"LXGW\"";

    /// <summary>Their packages name none.</summary>
    static readonly Dictionary<string, string> Unnamed = new() { ["StbTrueTypeSharp"] = "Public domain" };

    /// <param name="files">Lists the files of a release that come from packages.</param>
    /// <exception cref="InvalidDataException">The font may not be passed on, or the text of a package's licence is missing.</exception>
    public static void Write(ContentFolders folders, string files, string output)
    {
        var font = UsualFont.ForRelease(folders);
        // Of those licences that packages only name.
        var texts = Path.Combine(folders.Sources, "licences");
        var result = new StringBuilder("This game brings along what others have made. Their licences follow.\n");
        var notices = new StringBuilder();
        var named = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var package in File.ReadLines(files).Select(FolderOf).OfType<string>().Distinct().Order(StringComparer.Ordinal))
            Add(package);
        result.Append($"\n{font.Name}\n{font.Copyright}\n");
        if (font.Family == UsualFont.Family)
        {
            named.Add(FontLicence);
            result.Append($"{ReservedNames}\nLicence: {FontLicence}\n");
        }
        else
            result.Append($"{font.Licence}\n");
        foreach (var name in named)
            result.Append($"\n\n--- {name} ---\n\n{TextOf(name)}");
        File.WriteAllText(output, result.Append(notices).ToString().ReplaceLineEndings("\n"));

        void Add(string folder)
        {
            var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Descendants().Where(static element => !element.HasElements).ToLookup(static element => element.Name.LocalName);
            var name = about["id"].First().Value;
            result.Append($"\n{name} {about["version"].First().Value}\n{about["copyright"].FirstOrDefault()?.Value ?? "By " + about["authors"].First().Value}\n");
            var licence = about["license"].FirstOrDefault();
            if ((string?)licence?.Attribute("type") == "file")
                result.Append($"\n{File.ReadAllText(Path.Combine(folder, licence!.Value)).Trim()}\n");
            else if (licence is not null)
            {
                // Of several that may be chosen, the one whose text is here.
                var chosen = licence.Value.Split(" OR ").FirstOrDefault(choice => File.Exists(FileOf(choice)))
                    ?? throw new InvalidDataException($"{name} has the licence {licence.Value}, whose text is missing in {texts}");
                named.Add(chosen);
                result.Append($"Licence: {chosen}\n");
            }
            else
                result.Append($"Licence: {Unnamed.GetValueOrDefault(name) ?? throw new InvalidDataException($"{name} names no licence")}\n");
            foreach (var notice in Directory.EnumerateFiles(folder, "THIRD-PARTY-NOTICES*"))
                notices.Append($"\n\n--- {name} ---\n\n{File.ReadAllText(notice).Trim()}\n");
        }

        string FileOf(string licence) => Path.Combine(texts, licence + ".txt");

        string TextOf(string licence) => File.ReadAllText(FileOf(licence));
    }

    /// <summary>The package to which a file belongs; null for one of ours.</summary>
    static string? FolderOf(string file)
    {
        for (var folder = Path.GetDirectoryName(file); !string.IsNullOrEmpty(folder); folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*.nuspec").Any())
                return folder;
        return null;
    }
}
