using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>How many triangles a version of a figure may have.</summary>
record Version(string Suffix, int Triangles)
{
    public static readonly Version[] All = [new(".near", 14000), new("", 2400), new(".crowd", 800)];
}

/// <summary>Turns a figure into model files of all sizes, and refuses what the game could not show.</summary>
class Sculptor(Figure figure, string name)
{
    const float Grid = 0.026f;

    /// <summary>How deep inside another part nothing is ever seen, and how deep if the other moves on its own.</summary>
    const float HiddenDepth = 0.018f, CoveredDepth = 0.045f;

    /// <summary>Heads are looked at more than sleeves, belts must not sink into robes, and thin things must not lose their ends.</summary>
    const float HeadWeight = 2, BandWeight = 2, ThinRadius = 0.067f, MostThinWeight = 30;

    readonly Skeleton _skeleton = figure.Skeleton;
    readonly Face? _face = figure.Face is { } face ? face with { Centre = Vector3.Transform(face.Centre, figure.Stretch("Head")) } : null;
    readonly (Part Part, Box Bounds)[] _parts = [.. figure.Parts.Select(static part => (part.Part, part.Part.Bounds))];

    /// <param name="paint">Its material.</param>
    public void Save(Func<Version, string> file, Paint paint)
    {
        Check();
        var whole = Build();
        foreach (var version in Version.All)
        {
            whole = EdgeCollapse.Reduce(whole, version.Triangles, WeightOf);
            if (whole.Triangles > version.Triangles)
                throw new InvalidDataException($"{name}{version.Suffix} keeps {whole.Triangles} triangles; {version.Triangles} is the most");
            Write(whole.WithoutFolds(), paint).Save(file(version));
        }
    }

    /// <summary>All of it as one surface with its face, for somebody in the background.</summary>
    public SolidMesh Still(int triangles) => PaintFace(EdgeCollapse.Reduce(Build(), triangles, WeightOf).WithoutFolds(), static _ => true);

    float WeightOf(Corner corner)
    {
        var part = _parts[corner.Part].Part;
        var radius = (part.Shapes.Max(static shape => shape.Thinnest) + part.Thicker) / ThinRadius;
        return Math.Clamp(1 / (radius * radius), 1, MostThinWeight) * (part.IsHead ? HeadWeight : part.Thicker > 0 ? BandWeight : 1);
    }

    ModelFile Write(SolidMesh whole, Paint paint)
    {
        var model = new ModelFile();
        model.AddSkeleton(_skeleton);
        foreach (var mesh in figure.Parts.Select(static part => part.Mesh).Distinct())
        {
            var meshName = mesh == "" ? name : mesh;
            var solid = PaintFace(whole, corner => figure.Parts[corner.Part].Mesh == mesh);
            CheckWeights(solid);
            model.AddSkinned(meshName, model.AddMesh(meshName, (paint, solid)), _skeleton);
        }
        return model;
    }

    SolidMesh Build()
    {
        var solids = new SolidMesh[figure.Parts.Count];
        Parallel.For(0, solids.Length, i =>
        {
            var solid = SurfaceNet.Build(figure.Parts[i].Part, Grid);
            RemoveHidden(solid, i);
            solids[i] = solid;
        });
        var whole = new SolidMesh();
        for (var i = 0; i < solids.Length; i++)
        {
            var first = whole.Corners.Count;
            whole.Add(solids[i], figure.Stretch(_skeleton.Moving[figure.Parts[i].Part.Shapes[0].Bone]));
            for (var corner = first; corner < whole.Corners.Count; corner++)
                whole.Corners[corner] = whole.Corners[corner] with { Part = i };
        }
        return whole;
    }

    /// <summary>Triangles deep inside a part that moves with them would only cost.</summary>
    void RemoveHidden(SolidMesh solid, int own)
    {
        var hidden = new bool[solid.Corners.Count];
        for (var i = 0; i < hidden.Length; i++)
        {
            var corner = solid.Corners[i];
            for (var other = 0; other < _parts.Length && !hidden[i]; other++)
            {
                var (part, bounds) = _parts[other];
                if (other == own || !bounds.Holds(corner.Position))
                    continue;
                var depth = part.Distance(corner.Position);
                hidden[i] = depth < -HiddenDepth && (part.BonesAt(corner.Position).First == corner.Bones.First || part.Covers && depth < -CoveredDepth);
            }
        }
        var kept = new List<int>();
        foreach (var triangle in solid.Indices.Chunk(3))
            if (!triangle.All(corner => hidden[corner]))
                kept.AddRange(triangle);
        solid.Indices.Clear();
        solid.Indices.AddRange(kept);
    }

    /// <summary>One mesh of the figure, with the face laid over the front of its head.</summary>
    SolidMesh PaintFace(SolidMesh whole, Func<Corner, bool> belongs)
    {
        var mesh = new SolidMesh();
        var places = new Dictionary<(int, bool), int>();
        foreach (var triangle in whole.Indices.Chunk(3))
        {
            if (!belongs(whole.Corners[triangle[0]]))
                continue;
            // Triangles at the back get corners of their own, or a strip of face would run around the head.
            var isFront = _face is not null && triangle.All(index => _face.Covers(whole.Corners[index]));
            foreach (var index in triangle)
            {
                var corner = whole.Corners[index];
                if (!places.TryGetValue((index, isFront), out var place))
                    places.Add((index, isFront), place = mesh.Add(isFront ? corner with { Place = _face!.PlaceOf(corner.Position) } : corner));
                mesh.Indices.Add(place);
            }
        }
        return mesh;
    }

    void Check()
    {
        if (_skeleton.Moving.Count > Skeleton.MostBones)
            throw new InvalidDataException($"{name} has {_skeleton.Moving.Count} bones; {Skeleton.MostBones} is the most");
        foreach (var mount in (ReadOnlySpan<string>)["HUD", "Face", "Hit", "Shadow", "TrailStart_01", "TrailEnd_01"])
            if (!_skeleton.Bones.Any(bone => bone.Name == "Mount_" + mount))
                throw new InvalidDataException($"{name} has no Mount_{mount}");
    }

    void CheckWeights(SolidMesh solid)
    {
        if (solid.Triangles == 0)
            throw new InvalidDataException($"{name} has an empty mesh");
        foreach (var corner in solid.Corners)
            if (!float.IsFinite(corner.Position.LengthSquared() + corner.Normal.LengthSquared())
                || corner.Bones.FirstShare is not (>= 0.5f and <= 1)
                || Math.Max(corner.Bones.First, corner.Bones.Second) >= _skeleton.Moving.Count)
                throw new InvalidDataException($"{name}: a corner of part {corner.Part} is no point or hangs on no bone: {corner}");
    }
}
