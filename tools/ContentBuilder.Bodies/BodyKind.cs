using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>Makes the models of all people and creatures, each in three sizes, their materials, and a clip for each of their actions.</summary>
/// <param name="cast">Their recipes by the paths of their models.</param>
class BodyKind(IReadOnlyDictionary<string, Func<Figure>> cast) : IContentKind
{
    public const string Materials = "ArtResources/Models/Character/";

    const string Shader = "Paint/Unit", Models = "ArtResources/Prefabs/Model/Character/", Clips = "ArtResources/Animation/Model/";

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var faces = FaceCells.Names(folders);
        // Nobody is made for sources that bring no faces.
        return faces.Length == 0 ? [] : cast.SelectMany(entry => Jobs(folders, entry.Key, entry.Value(), faces));
    }

    static IEnumerable<ContentJob> Jobs(ContentFolders folders, string path, Figure figure, string[] faces)
    {
        var name = Path.GetFileName(path);
        var cell = Array.IndexOf(faces, figure.Face?.Name);
        var body = Fingerprint.Of(cell, figure.Face, figure.Skeleton.Bones, figure.Skeleton.Moving.Select(figure.Stretch), figure.Parts);
        yield return new ContentJob([.. Version.All.Select(ModelOf)], [], body, () => new Sculptor(figure, name).Save(ModelOf, Paint()));
        // A chief moves as those whom he leads, and is never dressed anew.
        if (name.Contains('.'))
            yield break;
        foreach (var material in MaterialsOf(path, figure))
        {
            var file = folders.Resource(Materials + material, ".material");
            yield return new ContentJob([file], [], $"{cell}", () => Save(Paint(), file));
        }
        // A clip has keys for whatever the others move.
        var moves = Fingerprint.Of(figure.Skeleton.Bones, figure.Stance, figure.Gestures);
        foreach (var gesture in figure.Gestures)
        {
            var file = folders.Resource($"{Clips}{name}/{gesture.Name}", ".glb");
            yield return new ContentJob([file], [], moves, () => Save(gesture.For(figure), figure.Skeleton, file));
        }

        string ModelOf(Version version) => folders.Resource(Models + path + version.Suffix, ".glb");

        Paint Paint() => new(Shader, figure.Face is { } face ? FaceCells.Values(faces, face.Name) : null);
    }

    /// <summary>The game dresses pets and heroes anew when it shows them, with materials found by these names.</summary>
    static IEnumerable<string> MaterialsOf(string path, Figure figure) => path.Split('/') switch
    {
        ["Pet", var pet] => ["Pet/Materials/" + pet.Replace("pet_", "pet_tex_")],
        ["Hero", var hero, ..] =>
            from part in (string[])["Body", "Face", "Hair"]
            select $"Hero/{hero}/{part}/Materials/{hero}_{part}_tex_001".Replace($"{hero}_{part}", $"{hero}_{part}".ToLowerInvariant()),
        // A style like "common_08@02" asks for another dress. All colours are in the model, so it is the same one.
        ["NPC", var kind, var npc] when figure.Face is not null => [$"NPC/{kind}/Materials/{npc}_02"],
        _ => [],
    };

    static void Save(Clip clip, Skeleton skeleton, string file)
    {
        var model = new ModelFile();
        model.AddSkeleton(skeleton);
        model.AddClip(clip, skeleton);
        model.Save(file);
    }

    static void Save(Paint paint, string file)
    {
        var material = paint.Values!.DeepClone().AsObject();
        material["shader"] = paint.Shader;
        File.WriteAllText(file, material.ToJsonString());
    }
}
