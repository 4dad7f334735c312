using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>What all creatures share: a coat, a head with a face, and one idea of their own that shows from afar.</summary>
abstract record Creature(string Face, string Coat)
{
    public required Ball Head { get; init; }

    /// <summary>Cheeks and muzzle, melted onto the head.</summary>
    public Shape[] Snout { get; init; } = [];

    /// <summary>Soft colours of the coat, on body, head and limbs.</summary>
    public Patch[] Markings { get; init; } = [];

    /// <summary>Parts that only this creature has.</summary>
    public Func<CreatureBones, IEnumerable<Part>> Own { get; init; } = static _ => [];

    /// <summary>Colours in place of its usual ones, wherever it has them.</summary>
    public (string Usual, string Dye)[] Dyes { get; init; } = [];

    /// <summary>Where the name floats.</summary>
    public float Top { get; init; } = 1;

    /// <summary>Where a rider sits, on those that can carry one.</summary>
    public Vector3? Saddle { get; init; }

    protected abstract Gesture[] Gestures { get; }

    protected float HeadGirth => Snout.Append(Head).Max(CreatureMoves.GirthOf);

    /// <summary>Slightly upwards, to whoever looks at it from above.</summary>
    protected virtual Vector3 Gaze => Vector3.Normalize(new Vector3(0, 0.17f, 1));

    /// <summary>Adds the bones that its build has, between the body and the head's things.</summary>
    protected abstract void AddLimbs(Figure figure);

    /// <summary>Whatever its build has beside the head.</summary>
    protected virtual IEnumerable<Part> Parts(CreatureBones bones) => [];

    protected abstract Vector3 BodyAt { get; }

    /// <summary>The limb that it strikes with, and where that ends.</summary>
    protected abstract (string Bone, Vector3 Tip) Claw { get; }

    public Figure Build()
    {
        var figure = new Figure { Face = new Face(Face, Head.Centre, Gaze), Gestures = Gestures };
        figure.Bone("Base", null, Vector3.Zero);
        figure.Bone("Body", "Base", BodyAt);
        figure.Bone("Head", "Body", Vector3.Lerp(Head.Centre, BodyAt, 0.5f));
        figure.Bone("Crest", "Head", Head.Centre + new Vector3(0, Head.Radii.Y * 0.9f, 0));
        AddLimbs(figure);
        figure.Mount("HUD", null, new(0, Top + 0.2f, 0));
        figure.Mount("Shadow", null, Vector3.Zero);
        figure.Mount("Face", "Head", Head.Centre + Gaze * Head.Radii.Z);
        figure.Mount("Hit", "Body", BodyAt + new Vector3(0, 0, 0.15f));
        figure.Mount("TrailStart_01", "Head", Head.Centre + Gaze * Head.Radii.Z);
        figure.Mount("TrailEnd_01", "Head", Head.Centre + Gaze * (Head.Radii.Z + 0.6f));
        var (limb, tip) = Claw;
        var joint = figure.Skeleton.At(limb);
        // Nearer to the joint the air would hardly be moved, and nothing be seen of it.
        figure.Mount("TrailStart_02", limb, tip);
        figure.Mount("TrailEnd_02", limb, tip + Vector3.Normalize(tip - joint) * 0.8f);
        if (Saddle is { } saddle)
            figure.Mount("Riding", "Body", saddle);
        var bones = new CreatureBones(figure.Skeleton);
        figure.Add(Dyed([Skull.On(bones["Head"]), .. Parts(bones), .. Own(bones)]));
        return figure;
    }

    /// <exception cref="InvalidDataException">Nothing has a colour that is to be dyed.</exception>
    List<Part> Dyed(List<Part> parts)
    {
        var dyes = Dyes.ToDictionary(static dye => Tone.Of(dye.Usual), static dye => Tone.Of(dye.Dye));
        var found = new HashSet<Vector3>();
        var dyed = parts.ConvertAll(part => part with { Colour = Dye(part.Colour), Patches = [.. part.Patches.Select(patch => patch with { Colour = Dye(patch.Colour) })] });
        return found.Count == dyes.Count ? dyed : throw new InvalidDataException($"{Face} has nothing in {string.Join(", ", Dyes.Where(dye => !found.Contains(Tone.Of(dye.Usual))).Select(static dye => dye.Usual))}");

        Vector3 Dye(Vector3 colour)
        {
            if (!dyes.TryGetValue(colour, out var dye))
                return colour;
            found.Add(colour);
            return dye;
        }
    }

    protected Part Skin(params Shape[] shapes) => new(Coat, shapes) { Patches = Markings };

    Part Skull => Skin([Head, .. Snout]) with { IsHead = true, Melt = 0.06f };
}

/// <summary>Finds bones by name, for parts.</summary>
class CreatureBones(Skeleton skeleton)
{
    public int this[string name] => skeleton[name];

    /// <summary>A left part and its mirror image, each on its own bone.</summary>
    public Part[] Pair(string name, Part left) => [left.On(this["Left" + name]), left.Mirrored().On(this["Right" + name])];
}
