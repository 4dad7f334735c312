/*
 * Builds the meshes of a cave: its rock wall, dripstones that stand, hang or form a column, and a
 * heap of treasure. Each public method fills a new Model and returns it. The dripstones come from
 * AddDrip, where the sign of the height decides whether they grow up or down. Darken then fades
 * the tall pieces towards their upper end; it changes corners that are already there, so it has to
 * come after the shapes are added. The numbers drawn from dice vary the result, and with a seeded
 * Random an added draw shifts those that follow.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What a cave is made of, and what was brought there to be safe.</summary>
static class Cave
{
    static readonly Vector4 Foot = Colours.Of("6A5F66"), Lit = Colours.Of("C0AC96"), Drip = Colours.Of("8C7F80"), PaleDrip = Colours.Of("E2D3BC"),
        Lacquer = Colours.Of("9C2F2A"), Jade = Colours.Of("7FB79C"), Bronze = Colours.Of("6F8468");

    /// <summary>Rock without an end: the lamps below reach its foot, and what hangs over is lost in the dark.</summary>
    public static Model Wall(Random dice)
    {
        var model = new Model();
        var rock = model[Paints.Cliff];
        for (var i = 0; i < 4; i++)
        {
            // Four pillars of rock, 1.7 apart. In each, the balls sit 0.23 of the height apart and
            // reach 0.17 of it up and down, so they overlap. The z term draws the second ball back
            // by 0.12 and pushes the fifth forward by 1.08, which makes the wall lean over at the
            // top.
            var (x, z, height) = ((i - 1.5f) * 1.7f, 0.5f * (dice.NextSingle() - 0.5f), 5.6f + 2 * dice.NextSingle());
            rock.Melt(130, Foot, Lit, 0.06f, [.. Enumerable.Range(0, 5).Select(ball => new Ball(
                new Vector3(x + 0.5f * (dice.NextSingle() - 0.5f), height * 0.23f * ball, z + 0.13f * ball * ball - 0.25f * ball),
                new Vector3(1.25f - 0.07f * ball, height * 0.17f, 1.15f - 0.1f * MathF.Abs(ball - 1.5f))))]);
        }
        Stone.Wrap(rock);
        Darken(rock, 1.2f, 6.4f);
        return model;
    }

    /// <summary>What drops of water have built in ten thousand years, from below.</summary>
    public static Model Standing(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 4; i++)
        {
            // The two in the middle come out 1.05 to 1.95 high and the outer two 0.42 to 0.78; the
            // radius grows with the height, so the tall ones are also the stout ones.
            var (x, z, height) = ((i - 1.5f) * 0.52f, 0.7f * (dice.NextSingle() - 0.5f), (i is 1 or 2 ? 1.5f : 0.6f) * (0.7f + 0.6f * dice.NextSingle()));
            AddDrip(model.Plain, new Vector3(x, -0.05f, z), height, 0.16f + 0.13f * height);
        }
        return model;
    }

    /// <summary>The same from above, where nobody can see what it hangs on.</summary>
    public static Model Hanging(Random dice)
    {
        const float top = 7.5f;
        var model = new Model();
        for (var i = 0; i < 7; i++)
        {
            // Long and short ones alternate, 3.4 to 4.5 and 2.2 to 3.3, so the lowest tip stays at
            // about y = 3.
            var length = (i % 2 == 0 ? 3.4f : 2.2f) + 1.1f * dice.NextSingle();
            // The length is negated for AddDrip, which multiplies it into the offsets of its rings
            // and so builds downwards, while the radius is worked out from the positive length.
            // AddDrip takes the colour from the size without its sign, and from 2 on it is wholly
            // PaleDrip, as it is for these.
            AddDrip(model.Plain, new Vector3((i - 3) * 0.8f, top, 1.4f * (dice.NextSingle() - 0.5f)), -length, 0.2f + 0.1f * length);
        }
        Darken(model.Plain, 3.4f, 6);
        return model;
    }

    /// <summary>From floor to roof.</summary>
    public static Model Column(Random dice)
    {
        var model = new Model();
        var lean = 0.3f * (dice.NextSingle() - 0.5f);
        // Each point is a place and, as its fourth number, the radius there. Lean moves the rings
        // from 1.5 to 3.2 by at most 0.15, while those at floor and roof stay on the axis.
        model.Plain.Tube([new(0, -0.1f, 0, 0.95f), new(0, 0.5f, 0, 0.62f), new(lean, 1.5f, 0, 0.5f), new(lean, 2.5f, 0, 0.36f), new(lean, 3.2f, 0, 0.42f), new(0, 4.6f, 0, 0.62f), new(0, 6.6f, 0, 1.1f)], 9, PaleDrip);
        AddDrip(model.Plain, new Vector3(0.95f, -0.05f, 0.2f), 0.9f, 0.3f);
        Darken(model.Plain, 1.4f, 5.4f);
        return model;
    }

    /// <summary>Treasures in heaps: an open chest with gold, jade on its stand, bronze of old kings.</summary>
    public static Model Hoard(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.3f, 0), new Vector3(1.1f, 0.6f, 0.66f), Lacquer);
        plain.Box(new Vector3(0, 0.93f, -0.4f), new Vector3(1.14f, 0.62f, 0.12f), Lacquer);
        // Gold bands: y, z and depth of the one at the rim, the one at the foot and the one on top
        // of the raised lid.
        foreach (var (y, z, depth) in (ReadOnlySpan<(float, float, float)>)[(0.56f, 0, 0.7f), (0.06f, 0, 0.7f), (1.22f, -0.4f, 0.15f)])
            plain.Box(new Vector3(0, y, z), new Vector3(1.16f, 0.07f, depth), Colours.Gold);
        plain.Box(new Vector3(0, 0.4f, 0.35f), new Vector3(0.2f, 0.2f, 0.05f), Colours.Gold);
        plain.Melt(90, Colours.Of("B9852F"), Colours.Of("FFE39A"), new Ball(new(0, 0.62f, 0), new(0.45f, 0.2f, 0.26f)), new Ball(new(0.2f, 0.74f, 0), new(0.2f, 0.13f, 0.18f)));
        // Ingots that found no room in it, shaped like little boats.
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            var at = new Vector3(-0.75f + 0.32f * i, 0.09f, 0.62f + 0.22f * (i % 2));
            var way = new Vector3(cos, 0, sin) * 0.16f;
            plain.Tube([new(at - way + new Vector3(0, 0.07f, 0), 0.045f), new(at, 0.085f), new(at + way + new Vector3(0, 0.07f, 0), 0.045f)], 6, Colours.Of("EDBE55"));
        }
        // Gives -1 or 1: the jade goes to that side of the chest and the bronze to the other, so
        // they can't meet.
        var side = dice.Next(2) * 2 - 1;
        var stand = new Vector3(side * 1.05f, 0, -0.1f);
        plain.Lathe(stand, [new(0.34f, 0), new(0.3f, 0.12f), new(0.14f, 0.16f), new(0.16f, 0.3f), new(0, 0.32f)], 8, Colours.DarkWood, crisp: true);
        plain.Tube([new(stand + new Vector3(0, 0.68f, -0.05f), 0.38f), new(stand + new Vector3(0, 0.68f, 0.05f), 0.38f)], 14, Jade);
        // A dark core, 0.01 longer than the disc at both faces, so that it shows as the hole in
        // the jade.
        plain.Tube([new(stand + new Vector3(0, 0.68f, -0.06f), 0.12f), new(stand + new Vector3(0, 0.68f, 0.06f), 0.12f)], 10, Colours.Of("3D5A50"));
        plain.Lathe(new Vector3(-side * 1.0f, 0, 0.05f), [new(0.2f, 0), new(0.16f, 0.1f), new(0.33f, 0.36f), new(0.3f, 0.56f), new(0.17f, 0.7f), new(0.27f, 0.86f), new(0.2f, 0.84f)], 10, Bronze);
        return model;
    }

    /// <param name="height">Less than 0 if it hangs.</param>
    static void AddDrip(SolidMesh plain, Vector3 foot, float height, float radius) => plain.Tube(
        [new(foot, radius), new(foot + new Vector3(0, 0.16f * height, 0), radius * 0.7f), new(foot + new Vector3(0.03f, 0.55f * height, 0), radius * 0.42f), new(foot + new Vector3(0, height, 0), radius * 0.09f)],
        7, Vector4.Lerp(Drip, PaleDrip, Math.Clamp(MathF.Abs(height) / 2, 0, 1)));

    /// <summary>Takes the light away, the more the higher.</summary>
    static void Darken(SolidMesh rock, float from, float to)
    {
        // The span gives the corners themselves and not copies, so the colours change in place;
        // nothing may be added to the list during the loop. Up to from the colour is kept, from to
        // upwards 0.18 of it is left, and alpha stays. With 1.2 and 6.4, a corner at 3.8 keeps
        // 0.59. A second call would darken again.
        foreach (ref var corner in CollectionsMarshal.AsSpan(rock.Corners))
            corner.Colour *= new Vector4(new Vector3(1 - 0.82f * Math.Clamp((corner.Position.Y - from) / (to - from), 0, 1)), 1);
    }
}
