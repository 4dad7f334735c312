/*
 * Builds each hat as a list of parts, with colours taken from the person or fixed as hex values.
 * The methods place their solids in one set of coordinates, where the second number is the height,
 * and then tie each part to a bone. Neighbouring parts overlap in height, so whoever moves one
 * edge has to look at the other as well.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>What people wear on their heads.</summary>
static class Hats
{
    /// <summary>Steel in the robe's colour, a gold rim with a red stone, cheek plates and a plume.</summary>
    public static IEnumerable<Part> Helmet(Person person, PersonBones bones)
    {
        var dome = new Part(person.Robe, PersonBones.Skull(0.034f))
        {
            Hollows = [new Ball(new(0, 1.035f, 0.265f), new(0.238f, 0.23f, 0.215f))],
            Cuts = [Hair.Nape],
        };
        Part plate = new(person.Trim, new Ball(new(0.29f, 1.06f, 0.05f), new(0.03f, 0.11f, 0.075f)));
        // The rim comes from a copy of the dome without hollows and cuts, so the openings are not
        // carried into it; dome itself stays as it was. The plume starts at 1.46, between the
        // knob's ends at 1.42 and 1.50, but follows the hair bone.
        return
        [
            dome.On(bones.Head),
            (dome with { Hollows = [], Cuts = [] }).Band(Tone.Of(person.Trim), 1.245f, 1.285f, 0.016f).On(bones.Head),
            new Part(person.Sash, new Ball(new(0, 1.275f, 0.29f), new(0.045f, 0.055f, 0.035f))).On(bones.Head),
            .. plate.BothSides(bones.Head),
            new Part(person.Trim, new Limb(new(0, 1.42f, -0.01f), 0.042f, new(0, 1.50f, -0.01f), 0.026f)).On(bones.Head),
            new Part(person.Sash,
                new Limb(new(0, 1.46f, -0.03f), 0.030f, new(0, 1.65f, -0.05f), 0.086f),
                new Limb(new(0, 1.65f, -0.05f), 0.080f, new(0, 1.63f, -0.12f), 0.070f)).On(bones.Hair),
        ];
    }

    /// <summary>A round cap with a knob and a green stone.</summary>
    public static IEnumerable<Part> Cap(Person person, PersonBones bones)
    {
        // The cut at 1.255 falls within the band from 1.225 to 1.27.
        var cap = new Part(person.Trim, PersonBones.Skull(0.04f)) { Cuts = [Cut.Below(1.255f)] };
        return
        [
            cap.On(bones.Head),
            (cap with { Cuts = [] }).Band(Tone.Of(person.Trim), 1.225f, 1.27f, 0.018f).On(bones.Head),
            new Part("4F9A83", new Ball(new(0, 1.275f, 0.315f), new(0.034f, 0.036f, 0.024f))).On(bones.Head),
            new Part("C8442F", new Ball(new(0, 1.46f, 0), new(0.045f, 0.04f, 0.045f))).On(bones.Head),
        ];
    }

    /// <summary>A wide cone of straw that gives shade in the fields.</summary>
    public static IEnumerable<Part> Straw(Person person, PersonBones bones) =>
    [
        new Part("DDB877", new Limb(new(0, 1.50f, -0.02f), 0.035f, new(0, 1.285f, -0.02f), 0.44f))
        {
            Cuts = [Cut.Below(1.285f)],
            Patches = [new Patch("F0D9A4", new Ball(new(0, 1.5f, 0), new(0.2f, 0.12f, 0.2f)), 0.12f)],
            Grid = 0.024f,
        }.On(bones.Head),
        new Part("A8814A", new Limb(new(0, 1.285f, -0.02f), 0.445f, new(0, 1.30f, -0.02f), 0.42f))
        {
            // Leaves a brim 0.03 high around the cone's lower end at 1.285.
            Cuts = [Cut.Below(1.272f), Cut.Above(1.302f)],
            Grid = 0.02f,
        }.On(bones.Head),
    ];
}
