using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// A pet is drawn once, as its icon. Of that drawing come its large and its small face, the whole figure for its card, and for
/// line-ups the wide pictures of medium and big pets, who stand in a landscape there.
/// </summary>
class PetFaceKind : IContentKind
{
    const string Icons = "art/Atlas/icon/petIcon/PetIconAtlas", Landscape = "paintings/pet_meadow.svg", Images = "ArtResources/Images/";
    const string Dyes = "data-chief";
    const int Quality = 92, IconSize = 200, HeadRoom = 16, FigureSize = 512;

    /// <summary>Large faces reach below the ring around them.</summary>
    const int UnderRing = 116;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var icons = Path.Combine(folders.Sources, Icons);
        if (!Directory.Exists(icons))
            yield break;
        var landscape = Path.Combine(folders.Sources, Landscape);
        foreach (var icon in Directory.EnumerateFiles(icons, "*.svg"))
        {
            var pet = Path.GetFileNameWithoutExtension(icon);
            var isPet = int.TryParse(pet, out _);
            string large = folders.Resource(Images + "PetFace1/" + (isPet ? "face1_" : "") + pet, ".png"),
                small = folders.Resource(Images + "PetFace2/" + (isPet ? "face2_" : "") + pet, ".png");
            List<string> sources = [.. Drawing.Sources(icon)];
            yield return new ContentJob([large, small], sources, "", () =>
            {
                Save(Face(icon, 240, UnderRing), icon, large, SKEncodedImageFormat.Png);
                Save(Face(icon, 96, null), icon, small, SKEncodedImageFormat.Png);
            });
            if (!isPet)
                continue;
            var figure = folders.Resource($"{Images}PetFigure/figure_{pet}", ".png");
            yield return new ContentJob([figure], sources, "", () => Save(Figure(icon), icon, figure, SKEncodedImageFormat.Png));
            if (SourceFile.Xml(icon).Root!.Attribute(Dyes) is not null)
            {
                string chief = folders.Resource($"{Images}PetFace1/face1_{pet}.chief", ".png"), wholeChief = folders.Resource($"{Images}PetFigure/figure_{pet}.chief", ".png");
                yield return new ContentJob([chief, wholeChief], sources, "", () =>
                {
                    Save(OfChief(Face(icon, 240, UnderRing)), icon, chief, SKEncodedImageFormat.Png);
                    Save(OfChief(Figure(icon)), icon, wholeChief, SKEncodedImageFormat.Png);
                });
            }
            string medium = folders.Resource($"{Images}PetLineupFace/face3_{pet}", ".jpg"), big = folders.Resource($"{Images}PetLineupFace/face4_{pet}", ".jpg");
            yield return new ContentJob([medium, big], [.. sources, .. Drawing.Sources(landscape)], "", () =>
            {
                Save(InLandscape(icon, landscape, new SKRectI(104, 0, 667, 281)), icon, medium, SKEncodedImageFormat.Jpeg);
                Save(InLandscape(icon, landscape, new SKRectI(0, 41, 772, 281)), icon, big, SKEncodedImageFormat.Jpeg);
            });
        }
    }

    /// <param name="radius">Of the circle that cuts the face off, in place of the icon's own.</param>
    static XDocument Face(string icon, int size, int? radius)
    {
        var drawing = Drawing.Load(icon);
        var root = drawing.Root!;
        if (root.Attribute("viewBox") is null)
            root.SetAttributeValue("viewBox", $"0 0 {(string?)root.Attribute("width")} {(string?)root.Attribute("height")}");
        root.SetAttributeValue("width", size);
        root.SetAttributeValue("height", size);
        if (radius is { } wider && drawing.Descendants(Drawing.Svg + "clipPath").FirstOrDefault(static clip => (string?)clip.Attribute("id") == "round") is { } round)
            round.Element(Drawing.Svg + "circle")!.SetAttributeValue("r", wider);
        return drawing;
    }

    /// <summary>Who leads others of the species: in his own colours, and with what only he has.</summary>
    static XDocument OfChief(XDocument drawing)
    {
        var dyes = new Dictionary<string, string>();
        foreach (var dye in ((string)drawing.Root!.Attribute(Dyes)!).Split(", "))
            if (dye.Split(' ') is not [var colour, var dyed] || !dyes.TryAdd("#" + colour, "#" + dyed))
                throw SourceFile.Slip(drawing.Root, $"{Dyes} needs a colour and what it is dyed, not \"{dye}\"");
        foreach (var attribute in drawing.Descendants().Attributes())
            if (dyes.TryGetValue(attribute.Value, out var worn))
                attribute.Value = worn;
        drawing.Descendants().FirstOrDefault(static element => (string?)element.Attribute("id") == "chief")?.SetAttributeValue("opacity", null);
        return drawing;
    }

    /// <summary>The pet from its ears to its feet, as large as a square allows, standing on its lower edge.</summary>
    static XDocument Figure(string icon)
    {
        var body = Body(icon);
        var side = Math.Max(body.Width, body.Height);
        return OnlyWhole(icon, SKRect.Create(body.MidX - side / 2f, body.Bottom - side, side, side), FigureSize);
    }

    /// <summary>How far the whole pet reaches, in the units of its icon.</summary>
    static SKRectI Body(string icon)
    {
        // Nothing of a pet lies further outside its icon than the icon is wide.
        var drawing = OnlyWhole(icon, new SKRect(-IconSize, -IconSize, 2 * IconSize, 2 * IconSize), 3 * IconSize);
        using var picture = Picture.Paint(drawing, icon);
        var body = Painted(picture);
        body.Offset(-IconSize, -IconSize);
        return body;
    }

    static XDocument OnlyWhole(string icon, SKRect view, int size)
    {
        var drawing = Drawing.Load(icon);
        var root = drawing.Root!;
        var whole = root.Descendants().First(static element => (string?)element.Attribute("id") == "whole");
        root.Elements(Drawing.Svg + "g").Remove();
        root.Add(whole);
        root.SetAttributeValue("viewBox", FormattableString.Invariant($"{view.Left} {view.Top} {view.Width} {view.Height}"));
        root.SetAttributeValue("width", size);
        root.SetAttributeValue("height", size);
        return drawing;
    }

    /// <returns>What is not clear.</returns>
    static SKRectI Painted(SKBitmap picture)
    {
        var pixels = picture.GetPixelSpan();
        var body = SKRectI.Empty;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (pixels[y * picture.RowBytes + x * picture.BytesPerPixel + 3] > 0)
                    body = body.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(body, SKRectI.Create(x, y, 1, 1));
        return body;
    }

    /// <param name="view">The part of the landscape that is seen. The pet looks out from its lower edge.</param>
    static XDocument InLandscape(string icon, string landscape, SKRectI view)
    {
        var (drawing, pet) = (Drawing.Load(landscape), Drawing.Load(icon));
        var root = drawing.Root!;
        root.SetAttributeValue("viewBox", $"{view.Left} {view.Top} {view.Width} {view.Height}");
        root.SetAttributeValue("width", view.Width);
        root.SetAttributeValue("height", view.Height);
        var place = root.Elements().First(static element => (string?)element.Attribute("id") == "pet");
        // What it carries on its back may reach above the icon.
        var above = Math.Max(0, -Body(icon).Top);
        var scale = (view.Height - HeadRoom) / (float)(IconSize + above);
        place.SetAttributeValue("transform", FormattableString.Invariant(
            $"translate({view.MidX - scale * IconSize / 2} {view.Top + HeadRoom + scale * above}) scale({scale})"));
        place.Add(pet.Descendants().First(static element => (string?)element.Attribute("id") == "whole"));
        root.AddFirst(pet.Root!.Elements(Drawing.Svg + "defs"));
        return drawing;
    }

    static void Save(XDocument drawing, string name, string output, SKEncodedImageFormat format)
    {
        using var picture = Picture.Paint(drawing, name);
        using var stream = File.Create(output);
        picture.Encode(stream, format, Quality);
    }
}
