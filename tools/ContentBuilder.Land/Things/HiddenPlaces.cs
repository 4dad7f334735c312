/*
 * Builds the round dais and the pieces named after the hidden places: a spring, a deer, a crane,
 * relics, a reflection, clouds and a moon. Each public method fills a new Model and returns it,
 * and none needs another to have run. Spring, Deer, Crane, Relics and Moon are built up from the
 * height Top, where the dais ends, while Reflection and Clouds lie near y = 0. Paired parts are
 * made in loops where side is -1 and then 1. Where two shapes meet, one usually reaches a little
 * into the other, so that no gap shows.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What each hidden place is named after, on its dais, and what is seen there alone.</summary>
static class HiddenPlaces
{
    /// <summary>
    /// Dais ends its profile at this height and the pieces set their feet by it, so it must stay
    /// above the 0.33 of the ring before.
    /// </summary>
    const float Top = 0.34f;

    static readonly Vector4 Marble = Colours.Of("EFE9DC"), ShadedMarble = Colours.Of("BDB6B4"), Bronze = Colours.Of("6F8468"), LitBronze = Colours.Of("A9B48A"),
        Pool = Colours.Of("8FC0BC");

    public static Model Dais()
    {
        var model = new Model();
        model.Plain.Lathe(Vector3.Zero, [new(1.75f, 0), new(1.75f, 0.15f), new(1.55f, 0.17f), new(1.5f, 0.32f), new(1.3f, 0.33f), new(0, Top)], 14, Colours.Stone, crisp: true);
        // A line cut into its top.
        model.Plain.Lathe(new Vector3(0, 0.008f, 0), [new(1.4f, 0.325f), new(1.32f, 0.332f)], 14, Colours.DarkStone, crisp: true);
        return model;
    }

    /// <summary>Water that comes out of a rock at three places, into a basin.</summary>
    public static Model Spring(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, Top, 0), [new(1.42f, 0), new(1.42f, 0.3f), new(1.2f, 0.3f), new(1.2f, 0.2f)], 14, Colours.DarkStone, crisp: true);
        // The water is 0.01 wider than the basin's inside and 0.02 above the end of its wall, so
        // no slit opens along the edge.
        plain.Lathe(new Vector3(0, Top, 0), [new(1.21f, 0.22f), new(0, 0.22f)], 14, Pool);
        // The same balls shape the rock and go to the running water as its Part, so moving one of
        // them changes both.
        Ball[] rock =
        [
            new(new(0, 0.9f, -0.45f), new(0.85f, 0.7f, 0.55f)), new(new(-0.3f, 1.65f, -0.5f), new(0.5f, 0.65f, 0.42f)),
            new(new(0.42f, 1.4f, -0.5f), new(0.42f, 0.55f, 0.4f)), new(new(-0.2f, 2.25f, -0.55f), new(0.3f, 0.5f, 0.3f)),
        ];
        plain.Melt(240, Colours.Of("7F8798"), Colours.Of("A9BF92"), 0.05f, rock);
        // For each fall its x and the height of its lip. They end at Top + 0.22, which is the
        // surface of the pool; change the two together.
        foreach (var (x, lip) in (ReadOnlySpan<(float, float)>)[(-0.55f, 1.55f), (-0.08f, 2.0f), (0.46f, 1.4f)])
        {
            var water = new RunningWater(new Part(Vector3.One, rock) { Melt = 0.1f }, new Vector3(x, lip, -0.3f), Top + 0.22f, 0.13f, 0.04f) { Narrow = 0.3f };
            water.Pour(model, dice.Next(100));
            water.Foam(model, 60, 0.16f, dice);
        }
        model.Lamps.Add(new Vector3(0, 1.4f, 1.2f));
        return model;
    }

    /// <summary>A stag of white marble with golden antlers, who looks where one comes from.</summary>
    public static Model Deer()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Melt(280, ShadedMarble, Marble, 0.07f, new Ball(new(-0.1f, 1.62f, 0), new(0.68f, 0.36f, 0.34f)), new Ball(new(0.42f, 1.74f, 0), new(0.32f, 0.38f, 0.3f)),
            new Ball(new(0.62f, 2.1f, 0.04f), new(0.19f, 0.36f, 0.18f)), new Ball(new(0.72f, 2.5f, 0.08f), new(0.2f, 0.2f, 0.19f)), new Ball(new(0.86f, 2.42f, 0.2f), new(0.15f, 0.11f, 0.15f)));
        // Bend shifts the knee alone, and the foot comes back under the start of the leg. The legs
        // begin at 1.5, inside the body, which hides their upper ends.
        foreach (var (x, z, bend) in (ReadOnlySpan<(float, float, float)>)[(-0.6f, 0.17f, -0.08f), (-0.5f, -0.17f, -0.05f), (0.42f, 0.17f, 0.05f), (0.5f, -0.17f, 0.1f)])
            plain.Tube([new(x, 1.5f, z, 0.15f), new(x + bend, 0.95f, z, 0.075f), new(x, Top, z, 0.07f)], 6, Marble);
        plain.Tube([new(-0.72f, 1.75f, 0, 0.09f), new(-0.9f, 1.9f, 0, 0.03f)], 5, Marble);
        for (var side = -1; side <= 1; side += 2)
        {
            // The root moves to the side with the antler, and Point mirrors the aside of each
            // point, so both antlers come from one set of numbers.
            Vector3 root = new(0.66f, 2.66f, 0.06f + side * 0.09f);
            Vector4 Point(float x, float y, float aside, float radius) => new(root + new Vector3(x, y, side * aside), radius);
            plain.Tube([Point(0, -0.04f, 0, 0.05f), Point(-0.16f, 0.3f, 0.2f, 0.042f), Point(-0.14f, 0.66f, 0.38f, 0.034f), Point(0.06f, 0.98f, 0.42f, 0.012f)], 5, Colours.Gold);
            // The two tines start on the line of the main beam, at about 0.2 and 0.5 above the
            // root; if the beam is moved, they have to follow.
            plain.Tube([Point(-0.1f, 0.2f, 0.13f, 0.034f), Point(0.2f, 0.44f, 0.2f, 0.012f)], 5, Colours.Gold);
            plain.Tube([Point(-0.15f, 0.5f, 0.3f, 0.032f), Point(-0.42f, 0.78f, 0.34f, 0.012f)], 5, Colours.Gold);
            // The ears, which leave the head below the antlers and point outwards.
            plain.Tube([new(0.62f, 2.58f, 0.06f + side * 0.16f, 0.05f), new(0.56f, 2.64f, 0.06f + side * 0.36f, 0.02f)], 4, Marble);
        }
        model.Lamps.Add(new Vector3(0, 1.6f, 1.2f));
        return model;
    }

    /// <summary>A crane of grey stone who is about to rise, with a red crown and dark tips to its wings.</summary>
    public static Model Crane()
    {
        Vector4 grey = Colours.Of("8FA3B4"), pale = Colours.Of("DCE5EA"), dark = Colours.Of("3F4C5E");
        var model = new Model();
        var plain = model.Plain;
        plain.Melt(60, Colours.DarkStone, Colours.Stone, new Ball(new(0, Top + 0.1f, 0), new(0.8f, 0.34f, 0.6f)), new Ball(new(0.3f, Top + 0.3f, -0.1f), new(0.4f, 0.26f, 0.36f)));
        // The leg it stands on. Its foot ends at Top + 0.3, inside the rock, whose upper side is
        // higher than that.
        plain.Tube([new(-0.02f, 1.85f, 0, 0.09f), new(0.03f, 1.25f, -0.04f, 0.05f), new(0, Top + 0.3f, 0, 0.05f)], 6, dark);
        // The other leg is drawn up: the knee comes forward to z = 0.34 and the foot hangs at
        // 1.15, clear of the rock.
        plain.Tube([new(0.1f, 1.85f, 0.1f, 0.09f), new(0.2f, 1.4f, 0.34f, 0.05f), new(0.16f, 1.15f, 0, 0.035f)], 6, dark);
        plain.Melt(130, grey, pale, new Ball(new(0, 2.05f, 0), new(0.32f, 0.34f, 0.56f)), new Ball(new(0, 1.95f, -0.5f), new(0.18f, 0.16f, 0.36f)));
        // Neck, head and beak in one tube: z swings forward, back and forward again for the curve
        // of the neck, the radius swells to 0.11 at the head and shrinks to 0.015 at the tip.
        plain.Tube([new(0, 2.2f, 0.38f, 0.17f), new(0, 2.65f, 0.62f, 0.1f), new(0, 3.1f, 0.46f, 0.08f), new(0, 3.4f, 0.58f, 0.09f), new(0, 3.42f, 0.72f, 0.11f), new(0, 3.34f, 1.2f, 0.015f)], 7, pale);
        plain.Melt(30, Colours.Cinnabar, Colours.Cinnabar, new Ball(new(0, 3.53f, 0.68f), new(0.085f, 0.06f, 0.11f)));
        for (var side = -1; side <= 1; side += 2)
            for (var feather = 0; feather < 8; feather++)
            {
                // Like a fan, the first the longest and steepest.
                var (sin, cos) = MathF.SinCos(0.92f - feather * 0.17f);
                // Each feather starts further out and further back than the one before and is 0.13
                // shorter, from 2.15 down to 1.24.
                var (root, length) = (new Vector3(side * (0.24f + 0.05f * feather), 2.25f, 0.1f - 0.07f * feather), 2.15f - 0.13f * feather);
                // The first feather goes about 1.3 out and 1.7 up; the last has an angle of -0.27
                // and points a little downwards.
                var way = new Vector3(side * cos * length, sin * length, -0.25f);
                plain.Tube([new(root, 0.12f), new(root + way * 0.55f, 0.17f), new(root + way * 0.8f, 0.13f)], 4, feather % 2 == 0 ? grey : pale, flat: 0.35f);
                // The dark tip starts at 0.78 of the length, before the feather ends at 0.8, so
                // the two overlap.
                plain.Tube([new(root + way * 0.78f, 0.13f), new(root + way, 0.02f)], 4, dark, flat: 0.35f);
            }
        model.Lamps.Add(new Vector3(0, 1.6f, 1.2f));
        return model;
    }

    /// <summary>A cauldron on three feet in which something still glows, and what others have left beside it.</summary>
    public static Model Relics(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, 0.95f, 0), [new(0, 0), new(0.5f, 0.06f), new(0.82f, 0.36f), new(0.86f, 0.72f), new(0.98f, 0.82f), new(0.98f, 0.92f), new(0.8f, 0.92f), new(0.76f, 0.74f)], 14, Bronze);
        // A lighter band just outside the wall, which is about 0.84 wide at this height.
        plain.Lathe(new Vector3(0, 1.5f, 0), [new(0.875f, 0), new(0.89f, 0.1f), new(0.88f, 0.2f)], 14, LitBronze);
        // The glow lies below the rim and is a little wider than the inside there, so its edge is
        // buried in the bronze.
        model[Paints.Glow].Lathe(new Vector3(0, 1.72f, 0), [new(0.78f, 0), new(0, 0.06f)], 14, Colours.Of("F6A85C"));
        for (var i = 0; i < 3; i++)
        {
            // Three feet a third of a turn apart, at 30, 150 and 270 degrees.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3 + MathF.PI / 6);
            plain.Tube([new(cos * 0.56f, 1.2f, sin * 0.56f, 0.17f), new(cos * 0.72f, 0.72f, sin * 0.72f, 0.1f), new(cos * 0.7f, Top, sin * 0.7f, 0.14f)], 7, Bronze);
        }
        for (var side = -1; side <= 1; side += 2)
            plain.Tube([new(side * 0.86f, 1.8f, -0.2f, 0.07f), new(side * 0.92f, 2.3f, -0.2f, 0.07f), new(side * 0.92f, 2.3f, 0.2f, 0.07f), new(side * 0.86f, 1.8f, 0.2f, 0.07f)], 5, LitBronze);
        // A jade disc, a jar that lies there, and the stump of a pillar.
        plain.Tube([new(1.12f, 0.76f, 0.72f, 0.4f), new(1.16f, 0.78f, 0.78f, 0.4f)], 14, Colours.Of("7FB79C"));
        // The dark middle stands out in front, towards +z, and its other end stays inside the
        // disc, so the hole shows from that side.
        plain.Tube([new(1.15f, 0.775f, 0.765f, 0.13f), new(1.17f, 0.79f, 0.80f, 0.13f)], 10, Colours.Of("4E6F62"));
        plain.Tube([new(-1.05f, 0.55f, 0.85f, 0.1f), new(-0.9f, 0.56f, 0.95f, 0.2f), new(-0.68f, 0.55f, 1.06f, 0.16f), new(-0.6f, 0.55f, 1.1f, 0.1f)], 8, Colours.Of("B4674A"));
        // The height of the stump, between 1.3 and 1.5, is what dice decides here.
        plain.Tube([new(-1.15f, Top, -0.4f, 0.3f), new(-1.13f, 1.3f + 0.2f * dice.NextSingle(), -0.4f, 0.28f)], 9, Colours.Stone);
        model.Lamps.Add(new Vector3(0, 2.1f, 0.6f));
        return model;
    }

    /// <summary>The moon as it lies in the water, and what the waves carry away of it.</summary>
    public static Model Reflection()
    {
        const int sides = 28;
        const float height = 0.02f, halo = 4.2f;
        var model = new Model();
        // As white as the light that night, which no lamp is.
        var white = model[Paints.Grass];
        // The round moon first, then flat streaks that get shorter towards +z, and one behind it.
        // Across and along are half widths in x and z.
        foreach (var (x, z, across, along) in (ReadOnlySpan<(float, float, float, float)>)[(0, 0, 1.55f, 1.55f), (0.12f, 1.82f, 1.15f, 0.13f), (-0.16f, 2.2f, 0.85f, 0.1f), (0.1f, 2.52f, 0.5f, 0.07f), (0, -1.75f, 0.8f, 0.07f)])
        {
            // The triangles count on from this corner, so the rim must follow it directly, with
            // nothing else added to this mesh in between.
            var middle = white.Add(new Vector3(x, height, z), Vector3.UnitY, Colours.White);
            for (var i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                // The minus sign makes the rim run the way that turns the fan upwards.
                white.Add(new Vector3(x + across * cos, height, z - along * sin), Vector3.UnitY, Colours.White);
                // The remainder closes the circle: after corner 27 comes corner 0. A triangle may
                // name a rim corner that is added in the next round.
                white.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % sides);
            }
        }
        // A square of 8.4 around the middle, 0.02 above the white shapes so that it doesn't share
        // their plane, and half transparent by its alpha.
        model[Paints.Spark].Card(new Vector3(-halo, height + 0.02f, halo), new Vector3(2 * halo, 0, 0), new Vector3(0, 0, -2 * halo), new Cell(0, 0, 1, 1), Colours.Of("A9C4F2") with { W = 0.5f });
        return model;
    }

    /// <summary>Clouds that one looks down on: round heads before one another, as painters draw them, and without lines.</summary>
    public static Model Clouds(Random dice)
    {
        const int heads = 9;
        var (foot, top) = (Colours.Of("8FA6C8"), Colours.White);
        var model = new Model();
        for (var i = 0; i < heads; i++)
        {
            // The largest in the middle.
            var size = (1.5f - 0.17f * MathF.Abs(i - (heads - 1) / 2f)) * (0.75f + 0.4f * dice.NextSingle());
            // The remainder by 3 spreads neighbours over three rows in depth, so that they overlap
            // when seen from the front.
            var middle = new Vector3((i - (heads - 1) / 2f) * 0.86f, -0.1f, (i % 3 - 1) * 0.8f + 0.4f * dice.NextSingle());
            model[Paints.Grass].Sheet(12, 3, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // V climbs from the rim, where wide is 1, to the crown, where it is 0, so each
                // head is a dome that is open below. The root in the colour brings the white in
                // early: a third of the way up it is already 0.58.
                var (high, wide) = MathF.SinCos(v * MathF.PI / 2);
                return middle + new Vector3(cos * wide, 0.62f * high, sin * wide * 0.8f) * size;
            }, static (_, _) => default, (_, v) => Vector4.Lerp(foot, top, MathF.Sqrt(v)));
        }
        return model;
    }

    /// <summary>A moon that stands in a ring of stone over its own water.</summary>
    public static Model Moon()
    {
        const float radius = 1.12f;
        const int sides = 24;
        // Leaves 0.3 between the dais and the lower edge of the disc, which the ring of stone
        // needs.
        var middle = new Vector3(0, Top + 0.3f + radius, -0.1f);
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, Top, 0), [new(1.42f, 0), new(1.42f, 0.16f), new(1.26f, 0.16f), new(1.26f, 0.08f)], 14, Colours.DarkStone, crisp: true);
        plain.Lathe(new Vector3(0, Top, 0), [new(1.27f, 0.1f), new(0, 0.1f)], 14, Colours.Of("6F93B4"));
        // One point more than there are sides, so that the last falls on the first and closes the
        // ring. Its inner edge is at 1.09, inside the moon's 1.12, and covers the rim of the disc.
        plain.Tube([.. Enumerable.Range(0, sides + 1).Select(i => new Vector4(Rim(i, radius + 0.12f), 0.15f))], 7, Marble);
        for (var side = -1; side <= 1; side += 2)
            plain.Box(new Vector3(side * 0.62f, Top + 0.2f, -0.1f), new Vector3(0.4f, 0.44f, 0.5f), Colours.Stone);
        var glow = model[Paints.Glow];
        // Two discs back to back with opposite normals, so that the moon can be seen from both
        // sides.
        for (var face = -1; face <= 1; face += 2)
        {
            var normal = new Vector3(0, 0, face);
            var centre = glow.Add(middle, normal, Colours.Of("BFD9FF"));
            for (var i = 0; i < sides; i++)
            {
                // Adding face makes the rim run the other way for the back, which turns its
                // triangles round. For i = 0 that asks for corner -1, which the sine and cosine
                // take as corner 23.
                int a = glow.Add(Rim(i, radius), normal, Colours.Of("AAC6F2")), b = glow.Add(Rim(i + face, radius), normal, Colours.Of("AAC6F2"));
                glow.Triangle(centre, a, b);
            }
        }
        return model;

        Vector3 Rim(int i, float far)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            return middle + new Vector3(cos, sin, 0) * far;
        }
    }
}
