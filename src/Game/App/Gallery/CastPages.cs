/*
 * Puts models on the stage and lets each repeat one clip. Most pages only hand a list of
 * CastMember to CastPage, whose Build adds the map, then the figures, then aims the camera.
 * CreaturesPage passes no list: it finds its models among the resource files, measures them and
 * sets them out in rows. StreetPage keeps the list but takes another map, model size and view.
 */
using System.IO.Enumeration;
using System.Numerics;

namespace Game.App.Gallery;

/// <summary>Someone who stands on a map, where he looks to (0 is the camera) and what he does over and over.</summary>
readonly record struct CastMember(string Model, float X, float Z = 0, float Turn = 0, string Action = "idle");

/// <summary>People and creatures on the battle stage, from close by.</summary>
abstract class CastPage(string name, params CastMember[] cast) : StagePage(name)
{
    protected const string Models = "ArtResources/Prefabs/Model/Character/";

    const string Clips = "ArtResources/Animation/Model/";

    /// <summary>
    /// Pages that need another map, size or camera override this and call AddMap and AddCast or Add
    /// themselves, as nothing here runs for them.
    /// </summary>
    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        AddCast(world, ".near");
        camera.FieldOfView = 35;
        LookAt(camera, new Vector3(0, 0.95f, 0), tilt: 10, distance: 7);
    }

    /// <param name="size">The ending of the models' names: ".near", ".crowd" or nothing.</param>
    protected void AddCast(SceneObject world, string size)
    {
        foreach (var member in cast)
            Add(world, member, size);
    }

    /// <summary>
    /// Gives null if the model does not load, so one missing model leaves a gap and the others
    /// still appear. If only the clip is missing, the figure is placed all the same, without a
    /// motion.
    /// </summary>
    protected static SceneObject? Add(SceneObject world, CastMember member, string size)
    {
        if (Resources.Load<SceneObject>(Models + member.Model + size) is not { } template)
            return null;
        var figure = template.Copy(world);
        figure.LocalPosition = new Vector3(member.X, 0, member.Z);
        // Half a turn makes a Turn of 0 look at the camera; Turn is added to that, in degrees.
        figure.LocalAngles = new Vector3(0, 180 + member.Turn, 0);
        // Clips lie in a folder named after the last part of the model's path:
        // "NPC/Common/common_10" with "talk" gives "ArtResources/Animation/Model/common_10/talk".
        if (Resources.Load<AnimationClip>($"{Clips}{Path.GetFileName(member.Model)}/{member.Action}") is { } clip)
            Play(figure.Add<AnimationPlayer>(), clip);
        return figure;
    }

    /// <summary>
    /// Grows one box around the world bounds of all renderers below the figure. The result
    /// therefore depends on how the figure is turned and scaled at that moment.
    /// </summary>
    protected static Vector3 SizeOf(SceneObject figure) =>
        figure.GetAllBelow<Renderer>().Aggregate(Bounds.Empty, static (whole, part) => whole.With(part.WorldBounds.Min).With(part.WorldBounds.Max)).Size;

    /// <summary>
    /// The clip is registered under its own name, by which the next two calls find it. Without the
    /// loop, a clip such as "die" would not go on being shown over and over.
    /// </summary>
    static void Play(AnimationPlayer player, AnimationClip clip)
    {
        player.Add(clip.Name, clip);
        player.SetWrap(clip.Name, Wrap.Loop);
        player.Play(clip.Name);
    }
}

sealed class PeoplePage() : CastPage("People",
    new("NPC/Common/common_01", -2.05f, -0.2f),
    new("NPC/Common/common_02", -1.15f),
    new("Hero/Boy/Skeleton/boy_bip_01", -0.25f, -0.4f),
    new("Hero/Girl/Skeleton/girl_bip_01", 0.75f, -0.4f),
    new("NPC/Common/common_03", 1.6f),
    new("NPC/Common/common_04", 2.3f, -0.3f),
    new("NPC/Common/common_05", -2.9f, 1.7f),
    new("NPC/Common/common_06", -1.75f, 1.7f),
    new("NPC/Common/common_07", -0.7f, 1.7f),
    new("NPC/Common/common_08", 0.3f, 1.7f),
    new("NPC/Common/common_28", 1.3f, 1.7f),
    new("NPC/Plot/plot_111", 2.2f, 1.7f),
    new("NPC/Common/collect_01", 3.1f, 0.2f));

sealed class TradesPage() : CastPage("People and their trades",
    new("NPC/Common/common_09", -2.5f, -0.2f),
    new("NPC/Common/common_10", -1.5f, -0.2f, 0, "talk"),
    new("NPC/Common/common_16", -0.65f, -0.4f),
    new("NPC/Common/common_17", 0.15f, -0.4f),
    new("NPC/Common/common_13", 1.1f, -0.2f, 0, "chat"),
    new("NPC/Common/common_15", 2.1f, -0.2f, 0, "sit"),
    new("NPC/Common/common_12", -2.3f, 1.6f),
    new("NPC/Common/common_14", -1.1f, 1.6f),
    new("NPC/Common/common_19", 0.1f, 1.6f, 0, "talk"),
    new("NPC/Common/common_18", 1.3f, 1.6f),
    new("NPC/Common/common_11", 2.4f, 1.6f, 150));

/// <summary>People of the other places, by the numbers of their models: six before and six between them.</summary>
abstract class WayfarersPage(string name, int first) : CastPage(name, [.. Enumerable.Range(0, 12).Select(i => i < 6
    ? new CastMember($"NPC/Common/common_{first + i}", (i - 2.6f) * 1.05f, -0.6f)
    : new CastMember($"NPC/Common/common_{first + i}", (i - 8.2f) * 1.4f, 1.6f))]);

/// <summary>
/// Takes twelve models from the given number on, here common_20 to common_31. The first six stand
/// in front from x = -2.73 to 2.52, the others behind them from -3.08 to 3.92.
/// </summary>
sealed class WoodsPage() : WayfarersPage("People of the woods and the south", 20);

sealed class HavenPage() : WayfarersPage("People of the south and the north", 31);

sealed class ShorePage() : WayfarersPage("People of the north, the sea and the mountains", 42);

/// <summary>Every creature that there is, the small ones in front.</summary>
abstract class CreaturesPage(string name, string models) : CastPage(name)
{
    /// <summary>
    /// InRow is the number of creatures side by side, Gap the space added to each one's width, and
    /// Depth the distance from one row to the next.
    /// </summary>
    const int InRow = 6;
    const float Gap = 0.15f, Depth = 1.7f;

    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        // Each "?" stands for exactly one character, so "pet_????" finds pet_1001 but not
        // pet_1001.chief. The ending is cut off the file name because Add puts ".near" back on.
        // Models that do not load are dropped, and the rest are sorted by height, which keeps the
        // order of names among equals. ToList matters: the query creates the figures, and running
        // it twice would put them on the stage twice.
        var pets = Resources.Source!.Files.Where(file => FileSystemName.MatchesSimpleExpression($"{Models}Pet/{models}.near.glb", file))
            .Order(StringComparer.Ordinal).Select(file => Add(world, new CastMember("Pet/" + Path.GetFileName(file)[..^".near.glb".Length], 0), ".near")).OfType<SceneObject>()
            .Select(static pet => (Node: pet, Size: SizeOf(pet))).OrderBy(static pet => pet.Size.Y).Chunk(InRow).ToList();
        foreach (var (place, row) in pets.Index())
        {
            // Starts at the left edge of a row that is centred on 0, and each pet then stands in
            // the middle of its own share. Widths of 1 and 2 with the gap of 0.15 make 3.3, so x
            // starts at -1.65 and the pets stand at -1.075 and 0.575.
            var x = -row.Sum(static pet => pet.Size.X + Gap) / 2;
            foreach (var (node, size) in row)
            {
                node.LocalPosition = new Vector3(x + (size.X + Gap) / 2, 0, place * Depth);
                x += size.X + Gap;
            }
        }
        camera.FieldOfView = 35;
        // Aims at the middle of the rows and steps back as they grow in number: three rows give a
        // depth of 1.7 and a distance of 9.2.
        LookAt(camera, new Vector3(0, 0.8f, (pets.Count - 1) * Depth / 2), tilt: 16, distance: 5 + 1.4f * pets.Count);
    }
}

sealed class PetsPage() : CreaturesPage("Pets", "pet_????");

sealed class ChiefsPage() : CreaturesPage("Pets that lead others", "pet_????.chief");

/// <summary>The village as players see it, with everyone in the size for the world, and all actions at once.</summary>
sealed class StreetPage() : CastPage("People and pets in the village",
    new("Hero/Boy/Skeleton/boy_bip_01", 0.5f),
    new("Hero/Boy/Skeleton/boy_bip_01", -3.4f, -2.6f, 40, "run"),
    new("Hero/Boy/Skeleton/boy_bip_01", -1.9f, -2.6f, 40, "attack_01"),
    new("Hero/Girl/Skeleton/girl_bip_01", -2.4f, 1.2f, -20, "walk"),
    new("Hero/Girl/Skeleton/girl_bip_01", -0.4f, -3.2f, 0, "win"),
    new("Hero/Girl/Skeleton/girl_bip_01", 1.1f, -3.4f, 0, "die"),
    new("NPC/Common/common_01", 0.6f, 4.2f),
    new("NPC/Common/common_02", -6.2f, 2.8f, -20),
    new("NPC/Common/common_03", -3.6f, 2.2f, -30, "walk"),
    new("NPC/Common/common_04", -2.6f, -0.9f, 150, "run"),
    new("NPC/Common/common_05", -6.6f, -1.6f, -25, "hit"),
    new("NPC/Common/common_06", -5.4f, 4.4f, -30, "walk"),
    new("NPC/Common/common_07", 10, 2.2f, 30, "walk"),
    new("NPC/Common/common_08", -1.2f, 4.4f, 160, "walk"),
    new("Pet/pet_1001", 1.3f, -1.3f, 40, "run"),
    new("Pet/pet_1002", 7.6f, 1, 20, "win"),
    new("Pet/pet_1003", 8.2f, 2.4f, 20),
    new("Pet/pet_1004", 2.2f, -3.2f, 20, "attack_01"),
    new("Pet/pet_1005", -0.6f, -1.4f, -20, "walk"),
    new("Pet/pet_1006", 8.6f, -1.6f, 30, "walk"))
{
    /// <summary>
    /// Uses the models without an ending to their names, and leaves field of view, tilt and
    /// distance as they are by default, unlike the close pages.
    /// </summary>
    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world, "1340");
        AddCast(world, "");
        LookAt(camera, new Vector3(1, 0, 0));
    }
}
