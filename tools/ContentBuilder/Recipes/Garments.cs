using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Clothes of one cut: robe with crossed collar, belt with hanging ends, wide sleeves, trousers and shoes.</summary>
class Garments(Person person, PersonBones bones)
{
    const float Waist = 0.53f;

    static readonly Vector3 PressedFlat = new(0, 0, 0.14f);

    float Hem => person.IsGown ? 0.10f : 0.30f;

    public IEnumerable<Part> Parts() =>
    [
        .. Torso(),
        .. Skirt(),
        .. BeltEnds(),
        .. Side(bones.Arm.Left, bones.Hands.Left, bones.Leg.Left, bones.Shin.Left),
        .. Side(bones.Arm.Right, bones.Hands.Right, bones.Leg.Right, bones.Shin.Right).Select(static part => part.Mirrored()),
    ];

    Shape[] Body =>
    [
        new Limb(new(0, 0.80f, 0), 0.125f, new(0, 0.54f, 0), 0.158f) { Flat = PressedFlat, Bone = bones.Chest },
        new Limb(new(-0.10f, 0.81f, 0), 0.075f, new(0.10f, 0.81f, 0), 0.075f) { Bone = bones.Chest },
        new Ball(new(0, 0.56f, 0.03f), new Vector3(0.150f, 0.16f, 0.145f) + new Vector3(person.Belly)) { Bone = bones.Hips },
    ];

    Limb Bell => new(new(0, 0.56f, 0), 0.140f + person.Belly * 0.8f, new(0, Hem, 0), SkirtWidth) { Flat = PressedFlat, Bone = bones.Skirt };

    float SkirtWidth => (person.IsGown ? 0.29f : 0.275f) + person.Belly * 0.3f;

    /// <summary>Legs that push the skirt when they move.</summary>
    Shape[] Legs => [Leg(1, bones.Leg.Left), Leg(-1, bones.Leg.Right)];

    static Limb Leg(int side, int bone) => new(new(0.13f * side, 0.34f, 0.02f), 0.10f, new(0.15f * side, 0.1f, 0.02f), 0.15f) { Bone = bone };

    /// <summary>A cloth that hangs from the belt over the front of the skirt. With a bib people would be waiters in the West.</summary>
    public IEnumerable<Part> Apron()
    {
        const float top = Waist - 0.03f, low = 0.24f;
        Vector3 corner = new(0.14f, top, 0), side = Vector3.Normalize(new(top - low, 0.06f, 0));
        yield return new Part(person.Trim, [.. Body, Bell])
        {
            Melt = 0.05f,
            // Close enough for the skirt under it to stay whole: it would have holes along the hem.
            Thicker = 0.017f,
            Cuts = [Cut.Above(top), Cut.Below(low), Cut.Behind(0.04f), Cut.Beyond(side, corner), Cut.Beyond(side with { X = -side.X }, corner with { X = -corner.X })],
            Carriers = Legs,
            Grid = 0.015f,
        };
    }

    IEnumerable<Part> Torso()
    {
        var chest = new Part(person.Robe, Body) { Melt = 0.05f };
        yield return chest;
        yield return new Part(person.Trim, new Limb(new(0, 0.85f, 0), 0.088f, new(0, 0.915f, 0), 0.094f)) { Melt = 0 }.On(bones.Chest);
        // His left half lies on top and runs on to the belt; the other way round only the dead are dressed.
        yield return Ribbon(chest, new(-0.085f, 0.89f, 0), new(0.004f, 0.729f, 0), 0.014f);
        yield return Ribbon(chest, new(0.085f, 0.89f, 0), new(-0.10f, 0.555f, 0), 0.022f);
        yield return chest.Band(Tone.Of(person.Sash), Waist - 0.035f, Waist + 0.035f, 0.026f).On(bones.Hips);
    }

    /// <summary>Half of a collar: a strip of the chest, a little thicker, from beside the neck down to where it ends.</summary>
    Part Ribbon(Part chest, Vector3 from, Vector3 to, float thicker)
    {
        const float halfWidth = 0.024f, front = 0.03f;
        var along = Vector3.Normalize(to - from);
        var across = new Vector3(-along.Y, along.X, 0) * halfWidth;
        var strip = chest.Strip(Tone.Of(person.Trim), from - across, from + across, thicker);
        return strip with { Grid = 0.012f, Cuts = [.. strip.Cuts, Cut.Beyond(along, to), Cut.Behind(front)] };
    }

    IEnumerable<Part> Skirt()
    {
        var inside = new Ball(new(0, Hem - 0.014f, 0), new(SkirtWidth - 0.02f, 0.012f, SkirtWidth - 0.05f));
        var skirt = new Part(person.Skirt ?? person.Robe, Bell)
        {
            Cuts = [Cut.Below(Hem), Cut.Above(0.58f)],
            Carriers = Legs,
            // The legs of who rides come out of it.
            Covers = !person.LeadsPets,
        };
        yield return skirt;
        // Dark from below.
        yield return (skirt with { Cuts = [], Covers = false }).Band(Tone.Of(person.Trim), Hem - 0.012f, Hem + 0.034f, 0.018f) with
        {
            Patches = [new Patch(Tone.Of(person.Skirt ?? person.Robe) * 0.5f, inside, 0.012f)],
        };
    }

    IEnumerable<Part> BeltEnds()
    {
        // Under an apron they would show through.
        if (person.Wears.Contains(Trades.Apron))
            yield break;
        var front = 0.165f + person.Belly;
        yield return new Part(person.Sash,
            new Limb(new(0, 0.525f, front), 0.026f, new(-0.045f, 0.39f, front + 0.045f), 0.034f),
            new Limb(new(0.01f, 0.525f, front), 0.026f, new(0.055f, 0.35f, front + 0.055f), 0.036f))
        { Melt = 0.02f }.On(bones.Sash);
    }

    /// <summary>Sleeve, hand, leg and shoe of the left side.</summary>
    IEnumerable<Part> Side(int arm, int hand, int leg, int shin)
    {
        Vector3 elbow = new(0.25f, 0.67f, 0), wrist = new(0.352f, 0.505f, 0), along = Vector3.Normalize(wrist - elbow);
        var sleeve = new Part(person.Robe,
            new Limb(new(0.13f, 0.80f, 0), 0.074f, elbow, 0.084f) { Bone = arm },
            new Limb(elbow, 0.084f, wrist + along * 0.05f, 0.086f) { Bone = hand })
        { Cuts = [Cut.Beyond(along, wrist)] };
        yield return sleeve;
        var whole = (sleeve with { Cuts = [] }).On(hand);
        yield return whole.Strip(Tone.Of(person.Trim), wrist - along * 0.024f, wrist + along * 0.006f, 0.010f);
        // The dark inside.
        yield return whole.Strip(Tone.Of(person.Robe) * 0.5f, wrist - along * 0.02f, wrist + along * 0.014f, -0.014f);
        // It nearly fills the sleeve, and has a thumb: a ball in a dark ring would look like an eye.
        yield return new Part(person.Skin, new Ball(PersonBones.Hand, new Vector3(0.061f, 0.066f, 0.058f)),
            new Limb(PersonBones.Hand + new Vector3(-0.014f, 0.014f, 0.05f), 0.022f, PersonBones.Hand + along * 0.042f + new Vector3(-0.006f, 0, 0.062f), 0.019f))
        { Melt = 0.014f }.On(hand);

        yield return new Part(person.Trousers,
            new Limb(new(0.092f, 0.44f, 0), 0.074f, new(0.098f, 0.25f, 0), 0.078f) { Bone = leg },
            new Limb(new(0.098f, 0.25f, 0), 0.078f, new(0.102f, 0.09f, 0), 0.078f) { Bone = shin })
        {
            Patches = [new Patch(Tone.Of(person.Trousers) * 1.35f, new Ball(new(0.115f, 0.18f, 0.06f), new(0.035f, 0.08f, 0.05f)), 0.06f)],
        };
        var shoe = new Ball(new(0.104f, 0.028f, 0.028f), new(0.086f, 0.046f, 0.114f));
        yield return new Part(person.Shoes, shoe)
        {
            Cuts = [Cut.Below(0)],
            // The sole.
            Patches = [new Patch("F6F0E2", new Ball(new(0.104f, -0.03f, 0.028f), new(0.16f, 0.05f, 0.2f)), 0.003f)],
        }.On(shin);
    }
}
