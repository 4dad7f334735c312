/*
 * Builds landmark models from boxes, tubes, turned profiles, curved sheets and melted balls, with
 * y pointing up. Each public method fills a new Model and returns it, mostly through its plain
 * mesh; some add a roof, lanterns, lamp places or a written card. They share colours and
 * AddRampart but no changing state, so they can be called in any order. Many parts sink a little
 * into their neighbours or stand slightly proud of them, which hides gaps and keeps two surfaces
 * out of one plane; keep those small differences when moving anything.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What a place is remembered by. Each stands on one or two maps only, near the spot where players arrive.</summary>
static class Wonders
{
    static readonly Vector4 Brick = Colours.Of("C2B096"), DarkBrick = Colours.Of("A08F7A"), Bronze = Colours.Of("8A8456"), Paper = Colours.Of("F5EBD4"),
        Clay = Colours.Of("B4674A");

    /// <summary>A length of the long wall, with its battlements.</summary>
    public static Model Wall(Random dice)
    {
        // With this half length AddRampart sets six battlements on each side, from x = -2.55 to
        // 2.55 in steps of 1.02, so both ends of the wall look alike.
        const float half = 3.05f, height = 2.3f;
        var model = new Model();
        AddRampart(model.Plain, 0, half, height, 1.3f, dice);
        return model;
    }

    /// <summary>The pass through the long wall: a road between two towers, and a watch-room over it.</summary>
    public static Model Pass(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        for (var side = -1; side <= 1; side += 2)
        {
            // The towers reach from 1.35 to 3.65 on each side of the middle, which leaves a road
            // about 2.7 wide.
            AddRampart(plain, side * 2.5f, 1.15f, 2.9f, 2.1f, dice);
            Lantern.Hang(model, new Vector3(side * 1.05f, 2.05f, 1.2f), 1);
        }
        // At 2.8 wide this reaches 0.05 into both towers, and at 2.06 deep it stays just behind
        // their faces, which are 2.1 apart.
        plain.Box(new Vector3(0, 2.75f, 0), new Vector3(2.8f, 0.55f, 2.06f), DarkBrick);
        // The room starts at y = 3, a little below the top of the beam at 3.025, and ends at 4.5,
        // the height given to the roof. Move these together.
        plain.Box(new Vector3(0, 3.75f, 0), new Vector3(3.4f, 1.5f, 1.5f), Colours.Wall);
        for (var x = -1; x <= 1; x++)
            House.AddOpening(model, House.RoundWindow, new Vector3(x * 1.05f, 3.3f, 0.75f), 0.8f, 0.8f);
        new Roof(5, 3, 4.5f, 5.7f, 1.3f, Colours.Roof).AddTo(model);
        model.Lamps.Add(new Vector3(0, 1.8f, 1.7f));
        return model;
    }

    static void AddRampart(SolidMesh plain, float x, float half, float height, float depth, Random dice)
    {
        plain.Box(new Vector3(x, height / 2, 0), new Vector3(2 * half, height, depth), Brick);
        plain.Box(new Vector3(x, 0.22f, 0), new Vector3(2 * half + 0.04f, 0.44f, depth + 0.12f), DarkBrick);
        plain.Box(new Vector3(x, height + 0.05f, 0), new Vector3(2 * half + 0.06f, 0.14f, depth + 0.16f), Colours.Stone);
        // The battlements start at height + 0.11, sunk 0.01 into the coping, whose top is at
        // height + 0.12.
        for (var face = -1; face <= 1; face += 2)
            for (var i = 0; i < (int)(half / 0.5f); i++)
                plain.Box(new Vector3(x - half + 0.5f + i * 1.02f, height + 0.36f, face * (depth / 2 - 0.06f)), new Vector3(0.6f, 0.5f, 0.2f), Brick);
        // Some stones are older than others. No two share a place, or they would flicker there.
        var (columns, courses) = ((int)(4 * half) - 1, (int)((height - 0.6f) / 0.26f));
        // Each number stands for one place in a grid of columns and courses. Shuffling them and
        // taking the first few gives random places without repeats. A wall with half 3.05 and
        // height 2.3 has 11 columns and 6 courses, so 15 of 66 places are used. The slice throws
        // if a short or low rampart has fewer places than it asks for.
        var places = Enumerable.Range(0, columns * courses).ToArray();
        dice.Shuffle(places);
        foreach (var place in places.AsSpan(0, (int)(5 * half)))
        {
            // With 11 columns, place 25 is course 2, column 3: x is 0.5 * (3 - 5) + 0.12 = -0.88
            // from the middle, and y is 1.12. Odd courses shift the other way, so that the joints
            // do not line up.
            var (course, column) = Math.DivRem(place, columns);
            plain.Box(new Vector3(x + 0.5f * (column - columns / 2) + (course % 2 == 0 ? 0.12f : -0.12f), 0.6f + 0.26f * course, depth / 2), new Vector3(0.46f, 0.2f, 0.05f),
                dice.Next(2) == 0 ? DarkBrick : Colours.Stone);
        }
    }

    /// <summary>A sea-going ship under three red sails.</summary>
    public static Model Ship(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Sheet(14, 5, static (u, v) => Hull(u, v, 1), Colours.Of("7A4A36"), inside: true);
        // The inner skin is the same curve at nine tenths of the size and raised by 0.12, which
        // gives the hull a visible thickness.
        plain.Sheet(14, 5, static (u, v) => Hull(u, v, 0.9f) + new Vector3(0, 0.12f, 0), Colours.Of("B98A5E"));
        plain.Box(new Vector3(-2.7f, 1.55f, 0), new Vector3(1.5f, 0.9f, 1.05f), Colours.Wall);
        // The roof is given no place of its own, so it is built around the origin in a separate
        // model and then moved over the cabin at x = -2.7.
        var cabin = new Model();
        new Roof(2.3f, 2.2f, 1.95f, 2.6f, 0.6f, Colours.Roof).AddTo(cabin);
        model.Add(cabin, Matrix4x4.CreateTranslation(-2.7f, 0, 0));
        foreach (var (x, height) in (ReadOnlySpan<(float, float)>)[(-1.2f, 4.6f), (0.6f, 5.6f), (2.4f, 4.2f)])
        {
            plain.Tube([new(x, 0.4f, 0, 0.09f), new(x, height + 0.3f, 0, 0.05f)], 6, Colours.DarkWood);
            // Sail reads the x and height of this turn of the loop, so one formula fits all three
            // masts. The mast stands at u = 0.4; the cloth narrows from 1.75 at the foot to 1.2 at
            // the head and swells forward between its side edges.
            plain.Sheet(3, 6, (u, v) => Sail(u, v), Colours.Of("C8563C"));
            plain.Sheet(3, 6, (u, v) => Sail(u, v) - new Vector3(0, 0, 0.02f), Colours.Of("9E3E30"), inside: true);
            for (var batten = 0; batten <= 5; batten++)
                plain.Beam(Sail(0, batten / 5f) + new Vector3(0, 0, 0.05f), Sail(1, batten / 5f) + new Vector3(0, 0, 0.05f), 0.05f, 0.05f, Colours.Of("E2B878"));

            Vector3 Sail(float u, float v) => new(x + (u - 0.4f) * (1.75f - 0.55f * v * v), 1.5f + v * (height - 1.5f) + 0.25f * u * v,
                0.14f + 0.3f * MathF.Sin(u * MathF.PI));
        }
        Lantern.Hang(model, new Vector3(-3.5f, 2.05f, 0.8f), 1.1f);
        model.Lamps.Add(new Vector3(-3, 1.9f, 1.1f));
        return model;

        static Vector3 Hull(float u, float v, float size)
        {
            // Here x runs from -1 at one end of the ship to 1 at the other, while v goes from one
            // rail down under the keel and up to the other rail.
            var x = 2 * u - 1;
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            // The fourth power keeps the hull broad for most of its length and closes it quickly
            // at the ends, where 0.03 of width remains. Max keeps a rounding error from putting a
            // negative number under the root, which would give NaN.
            var width = 1.05f * MathF.Sqrt(MathF.Max(0, 1 - x * x * x * x)) * size + 0.03f;
            // The rail rises from 0.75 amidships to 1.5 at both ends. For the outer skin the keel
            // lies at -0.2 amidships and at 1.12 at the ends.
            return new Vector3(x * 4 * (0.92f + 0.08f * size), 0.75f + 0.75f * x * x * x * x - sin * 0.95f * size * (1 - 0.6f * x * x), cos * width);
        }
    }

    /// <summary>The three-cornered flag of an army, with a golden hem and a red tuft below the spear's point.</summary>
    public static Model Banner(Vector4 colour)
    {
        const float length = 1.75f, hem = 0.12f;
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(Vector3.Zero, [new(0.3f, 0), new(0.26f, 0.2f), new(0, 0.22f)], 8, Colours.DarkStone, crisp: true);
        plain.Tube([new(0, 0.1f, 0, 0.055f), new(0, 4.3f, 0, 0.045f)], 6, Colours.DarkWood);
        plain.Lathe(new Vector3(0, 4.12f, 0), [new(0.12f, 0), new(0.05f, 0.2f)], 6, Colours.Cinnabar);
        plain.Lathe(new Vector3(0, 4.3f, 0), [new(0.03f, 0), new(0.085f, 0.1f), new(0, 0.34f)], 6, Colours.Gold);
        for (var side = -1; side <= 1; side += 2)
        {
            // A for loop has one variable for all its turns, so the lambdas capture this copy,
            // which belongs to one turn.
            var face = side;
            plain.Sheet(6, 1, (u, v) => Cloth(u, v, 0) + new Vector3(0, 0, 0.004f * face), Colours.Gold, inside: side < 0);
            // The coloured cloth lies 0.02 out from the middle and the gold 0.004, so on both
            // sides the colour covers the gold except along the hem.
            plain.Sheet(6, 1, (u, v) => Cloth(u, v, hem) + new Vector3(0, 0, 0.02f * face), colour, inside: side < 0);
        }
        return model;

        // What lies so far within its edges.
        static Vector3 Cloth(float u, float v, float within)
        {
            // The inset shortens the cloth by the same measure as it lowers it, since 1.08 = 0.72
            // * 1.5. With a hem of 0.12, far ends at 0.82, where half is 0.72 * 0.18 - 1.08 * 0.12
            // = 0, so the inner cloth also ends in a point.
            var far = u * (1 - 1.5f * within);
            var half = 0.72f * (1 - far) - 1.08f * within;
            // The lower limit of 0.005 keeps the tip from shrinking to nothing or turning over.
            // The wave is multiplied by far, so the cloth is still at the pole and swings more
            // towards the tip.
            return new Vector3(0.04f + far * length, 3.3f + (2 * v - 1) * MathF.Max(half, 0.005f) - 0.12f * far, 0.13f * MathF.Sin(far * 5.2f) * far);
        }
    }

    /// <summary>A war drum, higher than a man.</summary>
    public static Model Drum()
    {
        var model = new Model();
        var plain = model.Plain;
        // The barrel lies along z, with its bulge in the middle and its skins facing front and
        // back.
        plain.Tube([new(0, 1.35f, -0.5f, 0.78f), new(0, 1.35f, 0, 0.92f), new(0, 1.35f, 0.5f, 0.78f)], 14, Colours.Cinnabar);
        for (var face = -1; face <= 1; face += 2)
        {
            plain.Tube([new(0, 1.35f, face * 0.44f, 0.83f), new(0, 1.35f, face * 0.53f, 0.81f)], 14, Colours.Gold);
            plain.Tube([new(0, 1.35f, face * 0.48f, 0.74f), new(0, 1.35f, face * 0.56f, 0.73f)], 14, Paper);
            // Here face chooses left or right, not front or back. On each side two poles lean
            // together and meet at y = 1.7.
            plain.Tube([new(face * 0.95f, 0, -0.35f, 0.08f), new(face * 0.95f, 1.7f, 0, 0.08f)], 6, Colours.DarkWood);
            plain.Tube([new(face * 0.95f, 0, 0.35f, 0.08f), new(face * 0.95f, 1.7f, 0, 0.08f)], 6, Colours.DarkWood);
        }
        plain.Box(new Vector3(0, 0.32f, 0), new Vector3(2, 0.12f, 0.16f), Colours.DarkWood);
        return model;
    }

    /// <summary>A bronze goose that lands on a column: here they rest on their way south.</summary>
    public static Model Goose()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(Vector3.Zero, [new(0.95f, 0), new(0.95f, 0.22f), new(0.7f, 0.24f), new(0.7f, 0.5f), new(0.34f, 0.56f), new(0.28f, 2.5f),
            new(0.5f, 2.72f), new(0.5f, 2.86f), new(0, 2.86f)], 8, Colours.Stone, crisp: true);
        plain.Melt(160, Bronze, Colours.Of("C9BE84"), new Ball(new(0, 3.3f, 0), new(0.3f, 0.26f, 0.52f)), new Ball(new(0, 3.28f, -0.5f), new(0.16f, 0.08f, 0.26f)));
        plain.Tube([new(0, 3.4f, 0.34f, 0.14f), new(0, 3.72f, 0.56f, 0.085f), new(0, 4.02f, 0.58f, 0.08f), new(0, 4.08f, 0.74f, 0.09f),
            new(0, 4.03f, 0.98f, 0.03f)], 7, Bronze);
        for (var side = -1; side <= 1; side += 2)
            for (var feather = 0; feather < 5; feather++)
                plain.Tube([new(side * 0.2f, 3.42f, 0.16f - feather * 0.09f, 0.10f), new(side * (1 - feather * 0.06f), 4 - feather * 0.13f, 0.02f - feather * 0.17f, 0.13f),
                    new(side * (1.75f - feather * 0.22f), 4.35f - feather * 0.26f, -0.16f - feather * 0.2f, 0.03f)], 4,
                        feather % 2 == 0 ? Bronze : Colours.Of("A9A06A"), flat: 0.4f);
        return model;
    }

    /// <summary>A tortoise of stone with a tablet on its back, written full.</summary>
    public static Model Stele()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.12f, 0.1f), new Vector3(2.2f, 0.24f, 3), Colours.DarkStone);
        plain.Melt(260, Colours.Of("7F8A86"), Colours.Of("A9B59A"), new Ball(new(0, 0.6f, 0), new(0.85f, 0.52f, 1.05f)),
            new Ball(new(0, 0.75f, 1.2f), new(0.26f, 0.26f, 0.36f)),
            new Ball(new(0.72f, 0.34f, 0.7f), new(0.24f, 0.2f, 0.34f)), new Ball(new(-0.72f, 0.34f, 0.7f), new(0.24f, 0.2f, 0.34f)));
        plain.Box(new Vector3(0, 2.2f, -0.1f), new Vector3(1.25f, 2.5f, 0.34f), Colours.Stone);
        plain.Tube([new(-0.62f, 3.45f, -0.1f, 0.3f), new(0.62f, 3.45f, -0.1f, 0.3f)], 8, Colours.DarkStone);
        // The card lies at z = 0.08, just before the tablet's face at 0.07. Its sides, 1.08 by
        // 1.85, nearly match the 150 by 256 of the verses' area in Writing, so the characters are
        // not stretched; change both together.
        model[Paints.Written].Card(new Vector3(-0.54f, 1.28f, 0.08f), new Vector3(1.08f, 0, 0), new Vector3(0, 1.85f, 0), Writing.VersesCell, Colours.White);
        return model;
    }

    /// <summary>A bronze bell under a roof of its own. Whoever has crossed the mountains strikes it.</summary>
    public static Model Bell()
    {
        const float half = 1.25f;
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.15f, 0), new Vector3(3.3f, 0.3f, 3.3f), Colours.Stone);
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
                plain.Tube([new(x * half, 0.3f, z * half, 0.13f), new(x * half * 0.94f, 3.05f, z * half * 0.94f, 0.11f)], 7, Colours.Cinnabar);
        plain.Box(new Vector3(0, 2.9f, 0), new Vector3(2.9f, 0.2f, 0.24f), Colours.DarkWood);
        plain.Lathe(new Vector3(0, 1.05f, 0), [new(0.78f, 0), new(0.80f, 0.12f), new(0.66f, 0.3f), new(0.60f, 1.1f), new(0.42f, 1.45f), new(0, 1.55f)], 14, Bronze);
        // The band begins 0.55 above the rim, where the bell has narrowed to about 0.64, so 0.655
        // lets it stand out slightly.
        plain.Lathe(new Vector3(0, 1.6f, 0), [new(0.655f, 0), new(0.655f, 0.08f)], 14, Colours.Gold);
        // Reaches from inside the bell, whose top is at 2.6, into the middle of the beam.
        plain.Tube([new(0, 2.5f, 0, 0.09f), new(0, 2.9f, 0, 0.09f)], 6, Colours.Gold);
        // The striking beam ends about 0.3 short of the bell's side.
        plain.Tube([new(0.95f, 1.45f, 0, 0.11f), new(2.3f, 1.6f, 0, 0.11f)], 7, Colours.Wood);
        new Roof(4, 4, 3.05f, 4.6f, 0, Colours.Of("6F8F9E")).AddTo(model);
        model.Lamps.Add(new Vector3(0, 1.6f, 1.5f));
        return model;
    }

    /// <summary>A clay pot as high as a house door, in honour of what grows here.</summary>
    public static Model TeaPot()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(Vector3.Zero, [new(1.5f, 0), new(1.42f, 0.34f), new(0, 0.36f)], 10, Colours.Stone, crisp: true);
        plain.Lathe(new Vector3(0, 0.36f, 0),
            [new(0.7f, 0), new(1.12f, 0.42f), new(1.2f, 0.85f), new(0.95f, 1.3f), new(0.55f, 1.5f), new(0.6f, 1.56f), new(0.42f, 1.76f), new(0, 1.84f)], 16, Clay);
        // The knob starts 0.04 below the top of the lid, which is at 0.36 + 1.84 = 2.2.
        plain.Lathe(new Vector3(0, 2.16f, 0), [new(0.08f, 0), new(0.19f, 0.16f), new(0, 0.32f)], 8, Colours.Gold);
        // The spout starts inside the belly, which is wider than 0.95 at this height, so no gap
        // shows.
        plain.Tube([new(0.95f, 0.95f, 0, 0.3f), new(1.55f, 1.3f, 0, 0.2f), new(1.85f, 2, 0, 0.13f), new(2.1f, 2.1f, 0, 0.1f)], 8, Clay);
        plain.Tube([new(-0.95f, 1.85f, 0, 0.13f), new(-1.75f, 1.85f, 0, 0.12f), new(-1.85f, 1.2f, 0, 0.12f), new(-1.1f, 0.85f, 0, 0.13f)], 7, Clay);
        // Covers the widest part of the pot, 1.2 at y = 1.21, and stands out by 0.015.
        plain.Lathe(new Vector3(0, 1.16f, 0), [new(1.215f, 0), new(1.215f, 0.1f)], 16, Paper);
        return model;
    }
}
