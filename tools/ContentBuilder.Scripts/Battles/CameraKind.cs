using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Battles;

/// <summary>Makes the clips that move the battle's camera.</summary>
class CameraKind : IContentKind
{
    /// <summary>The node that the clips move.</summary>
    const string Camera = "MainCamera";

    const float FramesPerSecond = 10;

    /// <param name="Bodies">How much larger than the clips' own small, middle and big pets are.</param>
    record Shots(float[] Bodies, Dictionary<string, Shot> Clips);

    /// <param name="Keys">Seconds, the point looked at, from which side, how steeply, and from how far.</param>
    /// <param name="Follows">It is about one pet and goes where that goes.</param>
    record Shot(string Wrap, float[][] Keys, bool Follows = false);

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var source = Path.Combine(folders.Sources, "battles", "cameras.json");
        if (!File.Exists(source))
            return [];
        var shots = SourceFile.Json<Shots>(source);
        return from shot in shots.Clips
               from clip in SizesOf(shot.Key)
               let file = folders.Resource("ArtRes/CameraAnimation/" + clip.Name, ".glb")
               select new ContentJob([file], [source], "", () => Save(Path.GetFileName(clip.Name), shot.Value, shot.Value.Follows ? shots.Bodies[clip.Size - 1] : 1, file));
    }

    /// <summary>The names that stand behind one with sizes in it, each with the largest that it is for.</summary>
    internal static IEnumerable<(string Name, int Size)> SizesOf(string name)
    {
        int[] sizes = [1, 2, 3];
        return name.Contains("{own}")
            ? from own in sizes from enemy in sizes select (name.Replace("{own}", $"{4 - own}").Replace("{enemy}", $"{4 - enemy}"), Math.Max(own, enemy))
            : from size in sizes select (name.Replace("{size}", $"{size}").Replace("{view}", $"{4 - size}"), size);
    }

    static void Save(string name, Shot shot, float growth, string file)
    {
        var track = new Track(Camera);
        var end = shot.Keys[^1][0];
        for (var frame = 0; frame <= end * FramesPerSecond; frame++)
        {
            var at = frame / FramesPerSecond;
            var key = KeyAt(shot.Keys, at);
            var (side, height) = (float.DegreesToRadians(key[4]), float.DegreesToRadians(key[5]));
            var back = new Vector3(MathF.Sin(side) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(side) * MathF.Cos(height));
            var place = (new Vector3(key[1], key[2], key[3]) + back * key[6]) * growth;
            var turn = Quaternion.CreateFromYawPitchRoll(side + MathF.PI, height, 0);
            // Files have x the other way round.
            track.Moves[at] = place with { X = -place.X };
            track.Turns[at] = new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W);
        }
        var skeleton = new Skeleton([new Bone(Camera, null, Vector3.Zero)]);
        var model = new ModelFile();
        model.AddSkeleton(skeleton);
        model.AddClip(new Clip(name, shot.Wrap, [track]), skeleton);
        model.Save(file);
    }

    /// <summary>Eased between two keys.</summary>
    static float[] KeyAt(float[][] keys, float time)
    {
        var next = Array.FindIndex(keys, key => key[0] > time);
        if (next <= 0)
            return next < 0 ? keys[^1] : keys[0];
        var (from, to) = (keys[next - 1], keys[next]);
        var share = (time - from[0]) / (to[0] - from[0]);
        share *= share * (3 - 2 * share);
        return [.. from.Zip(to, (a, b) => a + (b - a) * share)];
    }
}
