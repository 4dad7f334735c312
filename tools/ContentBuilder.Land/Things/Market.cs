/*
 * Makes small pieces of scenery from boxes, tubes, lathed profiles, bent sheets and melted balls.
 * Each public method starts a new Model, fills it and returns it, and none needs another to have
 * run before; the private helpers add to the mesh or model they are handed. Jars, Fence and Beds
 * draw from the Random they get, so if it is shared, the order of calls decides how each of them
 * looks. In the points of a tube the fourth number is the radius there.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What people put up and leave outside: stalls, wares, boards, chairs, hearths, jars, fences, vegetable beds, boats.</summary>
static class Market
{
    public static Model Stall(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.36f, 0), new Vector3(2.3f, 0.72f, 0.82f), Colours.Of("7C4B38"));
        plain.Box(new Vector3(0, 0.75f, 0.02f), new Vector3(2.46f, 0.07f, 0.98f), Colours.Of("B98A5A"));
        // The poles at the back are 2.08 high and those in front 1.76, as the awning climbs
        // towards the back. Each box is centred at half its height, which puts its foot on the
        // ground.
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
                plain.Box(new Vector3(x * 1.2f, z > 0 ? 0.88f : 1.04f, z * 0.55f), new Vector3(0.08f, z > 0 ? 1.76f : 2.08f, 0.08f), Colours.DarkWood);
        AddAwning(plain);
        Vector4[] goods = [Colours.Of("E07B3F"), Colours.Of("E8A34A"), Colours.Of("6F9A6B"), Colours.Of("CB4A3A")];
        // The bowls stand 0.56 apart, and four of them fill the counter evenly from -0.84 to 0.84.
        // A fifth colour would put its bowl at 1.4, beyond the edge at 1.23, so the step and the
        // start depend on how many there are.
        for (var i = 0; i < goods.Length; i++)
        {
            var at = new Vector3(-0.84f + i * 0.56f, 0.79f, 0.12f);
            plain.Lathe(at, [new(0.15f, 0), new(0.22f, 0.1f), new(0.18f, 0.1f), new(0, 0.08f)], 8, Colours.Of("9B6B45"));
            for (var piece = 0; piece < 6; piece++)
            {
                var (sin, cos) = MathF.SinCos(piece * MathF.Tau / 5);
                // Five pieces lie in a ring and the sixth on top in the middle, where the angle
                // doesn't count.
                var aside = piece == 5 ? new Vector3(0, 0.07f, 0) : new Vector3(cos * 0.1f, 0, sin * 0.1f);
                plain.Melt(24, goods[i] * 0.8f, goods[i], new Ball(at + aside + new Vector3(0, 0.13f, 0), new Vector3(0.07f)));
            }
        }
        return model;
    }

    /// <summary>Striped cloth that sags between its poles.</summary>
    static void AddAwning(SolidMesh plain)
    {
        const int stripes = 7;
        for (var i = 0; i < stripes; i++)
        {
            // A for loop has a single i for all its rounds. The copy gives each lambda a number of
            // its own, which holds even if it is called after the loop has moved on.
            var stripe = i;
            var colour = i % 2 == 0 ? Colours.Of("E2A24B") : Colours.Of("F8EEDA");
            // The second sheet is the underside: a little lower and further back, and facing the
            // other way through inside.
            for (var side = 0; side < 2; side++)
                plain.Sheet(2, 6, (u, v) => Cloth((stripe + u) / stripes, v) - new Vector3(0, 0.05f, 0.03f) * side, colour, inside: side == 1);
        }

        // Its lowest part hangs down over the edge.
        static Vector3 Cloth(float u, float v)
        {
            // One of the sheet's six rows, so that the fold falls exactly on a line of corners.
            // With another number of rows this share has to change, too, or the edge gets blurred.
            const float hem = 1 / 6f;
            var up = MathF.Max(v - hem, 0) / (1 - hem);
            // From v = 0 to the hem this falls to nothing, and from there on up rises from 0 to 1.
            // The sine is 0 where two stripes meet and 1 in the middle of each, so the cloth hangs
            // down 0.13 at the seams and 0.18 between them. The two columns of a stripe just catch
            // that middle.
            var down = MathF.Max(hem - v, 0) / hem * (0.13f + 0.05f * MathF.Abs(MathF.Sin(u * stripes * MathF.PI)));
            // From front to back the cloth climbs from 1.78 to 2.26, less 0.12 halfway for the sag
            // and up to 0.05 between left and right.
            return new Vector3((u - 0.5f) * 2.8f, 1.78f + 0.48f * up - 0.12f * MathF.Sin(up * MathF.PI) - 0.05f * MathF.Sin(u * MathF.PI) - down, 0.98f - 1.66f * up);
        }
    }

    /// <summary>
    /// Three jars, one for each glaze, the middle one set forward. At the largest size of 1.15 a
    /// jar is 0.23 wide from its axis, and neighbours are 0.50 apart, so they don't touch whatever
    /// the dice say.
    /// </summary>
    public static Model Jars(Random dice)
    {
        var model = new Model();
        Vector4[] glazes = [Colours.Of("95583C"), Colours.Of("5F7C9B"), Colours.Of("A98B5B")];
        for (var i = 0; i < 3; i++)
        {
            var size = 0.75f + 0.4f * dice.NextSingle();
            // Up the outside, over the lip and back to the axis a little lower, which closes the
            // jar with a hollow at its mouth. Scaling every point by size keeps the foot at 0.
            Vector2[] profile = [new(0.10f, 0), new(0.19f, 0.12f), new(0.2f, 0.24f), new(0.11f, 0.38f), new(0.13f, 0.43f), new(0.09f, 0.43f), new(0, 0.38f)];
            model.Plain.Lathe(new Vector3(i * 0.42f - 0.4f, 0, i % 2 * 0.28f), [.. profile.Select(point => point * size)], 9, glazes[i]);
        }
        return model;
    }

    /// <summary>What a pedlar has carried here: cloth and fruit in two baskets, under their pole along x.</summary>
    public static Model Wares()
    {
        const float aside = 0.74f, rim = 0.4f, top = 0.98f;
        var model = new Model();
        var plain = model.Plain;
        plain.Tube([new(-1.15f, top - 0.02f, 0, 0.026f), new(-0.5f, top + 0.04f, 0, 0.034f), new(0.5f, top + 0.04f, 0, 0.034f), new(1.15f, top - 0.02f, 0, 0.026f)], 6, Colours.Of("B98A5A"));
        for (var side = -1; side <= 1; side += 2)
        {
            var foot = new Vector3(side * aside, 0, 0);
            // The profile climbs the outside, turns over the rim and goes down inside to a floor
            // at 0.25. The rolls of cloth start at that height, so both have to change together.
            plain.Lathe(foot, [new(0.19f, 0), new(0.27f, rim - 0.05f), new(0.3f, rim - 0.05f), new(0.3f, rim), new(0.25f, rim), new(0.22f, 0.25f), new(0, 0.25f)], 10, Colours.Of("C59A5C"));
            for (var stick = 0; stick < 4; stick++)
            {
                // The half step puts the sticks on the diagonals. They lean in from the rim to
                // 0.99, where they end within the pole.
                var (sin, cos) = MathF.SinCos((stick + 0.5f) * MathF.Tau / 4);
                plain.Tube([new(foot + new Vector3(cos * 0.27f, rim - 0.04f, sin * 0.27f), 0.017f), new(foot + new Vector3(cos * 0.02f, top + 0.01f, sin * 0.02f), 0.017f)], 4, Colours.DarkWood);
            }
            AddRoll(new(-0.11f, 0.25f, -0.07f), new(-0.17f, 0.8f, -0.09f), side < 0 ? "3F6F9A" : "F5EBD4");
            AddRoll(new(0.02f, 0.25f, -0.13f), new(0.05f, 0.72f, -0.16f), side < 0 ? "F5EBD4" : "E2A24B");
            for (var fruit = 0; fruit < 3; fruit++)
            {
                var colour = Colours.Of(side < 0 ? "CB4A3A" : "E07B3F");
                plain.Melt(24, colour * 0.8f, colour, new Ball(foot + new Vector3(0.16f - fruit * 0.13f, 0.38f, fruit == 0 ? 0.01f : 0.12f), new Vector3(0.085f)));
            }

            // Ends are given from the basket's foot, so the same numbers serve both sides and the
            // rolls lean the same way in each; only their colours differ.
            void AddRoll(Vector3 from, Vector3 to, string colour) => plain.Tube([new(foot + from, 0.06f), new(foot + to, 0.06f)], 7, Colours.Of(colour));
        }
        return model;
    }

    /// <summary>For the way up to the tea hill: empty baskets, and room for somebody at the back. Its shafts lie along x, on a leg.</summary>
    public static Model Cart(Random dice)
    {
        const float radius = 0.42f;
        const int spokes = 6;
        var model = new Model();
        var (plain, wood) = (model.Plain, Colours.Of("9B6B45"));
        plain.Box(new Vector3(0, 0.6f, 0), new Vector3(1.7f, 0.07f, 0.78f), wood);
        for (var z = -1; z <= 1; z += 2)
        {
            plain.Tube([new(-0.85f, 0.54f, z * 0.33f, 0.035f), new(1.75f, 0.58f, z * 0.3f, 0.03f)], 5, Colours.DarkWood);
            plain.Tube([new(1.1f, 0.56f, z * 0.32f, 0.025f), new(1.16f, 0, z * 0.32f, 0.025f)], 4, Colours.DarkWood);
            plain.Tube([new(-0.2f, 0.84f, z * 0.37f, 0.022f), new(0.83f, 0.84f, z * 0.37f, 0.022f)], 4, Colours.DarkWood);
            // Posts at -0.18, 0.32 and 0.82 carry a rail that starts at -0.2. Behind it the floor
            // runs on to -0.85 without rail or basket, which leaves the free place at the back.
            for (var post = 0; post < 3; post++)
                plain.Tube([new(post * 0.5f - 0.18f, 0.6f, z * 0.37f, 0.022f), new(post * 0.5f - 0.18f, 0.86f, z * 0.37f, 0.022f)], 4, Colours.DarkWood);
            var hub = new Vector3(0, radius, z * 0.5f);
            // Seventeen points make sixteen pieces: the last lies on the first and closes the
            // ring.
            plain.Tube([.. Enumerable.Range(0, 17).Select(i => new Vector4(hub + Rim(i / 16f), 0.035f))], 5, Colours.DarkWood);
            for (var i = 0; i < spokes; i++)
                plain.Tube([new(hub, 0.03f), new(hub + Rim((i + 0.5f) / spokes), 0.02f)], 4, wood);
            plain.Melt(24, Colours.DarkWood, wood, new Ball(hub, new Vector3(0.08f)));
        }
        for (var i = 0; i < 3; i++)
            plain.Lathe(new Vector3(0.02f + i * 0.32f, 0.63f, i % 2 * 0.24f - 0.12f), [new(0.13f, 0), new(0.19f, 0.34f), new(0.21f, 0.34f), new(0.21f, 0.39f), new(0.17f, 0.39f), new(0.11f, 0.05f), new(0, 0.05f)], 9, Colours.Of("C59A5C"));
        return model;

        // A point of the wheel's rim, seen from its hub, with share 0 at the top. The rim's tube
        // is 0.035 thick from its middle, so it is taken off the radius; with the hub at 0.42 the
        // wheel then just touches the ground.
        static Vector3 Rim(float share) => new Vector3(MathF.Sin(share * MathF.Tau), MathF.Cos(share * MathF.Tau), 0) * (radius - 0.035f);
    }

    /// <summary>Where people pin up what they need help with, under a roof of its own.</summary>
    public static Model Notices()
    {
        var model = new Model();
        var plain = model.Plain;
        for (var side = -1; side <= 1; side += 2)
            plain.Tube([new(side * 0.98f, 0, 0, 0.08f), new(side * 0.98f, 2.02f, 0, 0.07f)], 6, Colours.Cinnabar);
        // The board's front is at 0.035. What hangs on it is stepped forward from there, the
        // sheets to 0.045 and their writing another 0.006, so that nothing shares a plane.
        plain.Box(new Vector3(0, 1.2f, 0), new Vector3(1.9f, 1.3f, 0.07f), Colours.Of("B98A5A"));
        for (var edge = -1; edge <= 1; edge += 2)
            plain.Box(new Vector3(0, 1.2f + edge * 0.66f, 0), new Vector3(1.94f, 0.08f, 0.12f), Colours.DarkWood);
        model[Paints.Written].Card(new Vector3(-0.68f, 1.4f, 0.06f), new Vector3(1.36f, 0, 0), new Vector3(0, 0.34f, 0), Writing.SignCell(Writing.Bounties), Colours.White);
        // One a little more aslant than the next, and each with its own number of lines.
        for (var sheet = 0; sheet < 5; sheet++)
        {
            // For sheets 0 to 4 the bracket gives -2, 0, 2, -1 and 1, so they are turned by -0.26,
            // 0, 0.26, -0.13 and 0.13 radians and neighbours never hang alike.
            var (sin, cos) = MathF.SinCos(0.13f * (sheet * 2 % 5 - 2));
            Vector3 right = new(cos, sin, 0), up = new(-sin, cos, 0), middle = new(sheet * 0.36f - 0.72f, 0.95f + 0.05f * (sheet % 2), 0.045f);
            Lay(middle, 0.3f, 0.5f, Colours.Of(sheet == 3 ? "E8B9A0" : "F8EEDA"));
            // Two or three upright lines, set from right to left and each 0.07 shorter than the
            // last: 0.36, 0.29, 0.22. They are moved along right and drawn with the same two
            // directions as the sheet, so they turn with it.
            for (var line = 0; line < 2 + sheet % 2; line++)
                Lay(middle + (0.08f - 0.08f * line) * right + new Vector3(0, 0, 0.006f), 0.025f, 0.36f - 0.07f * line, Colours.Of("4C4650"));

            void Lay(Vector3 at, float width, float height, Vector4 colour) => plain.Sheet(1, 1, (u, v) => at + (u - 0.5f) * width * right + (v - 0.5f) * height * up, colour);
        }
        new Roof(2.5f, 0.7f, 2.04f, 2.36f, 0.95f, Colours.Roof) { IsSmall = true }.AddTo(model);
        return model;
    }

    /// <summary>For honoured guests: arms, a high back and a red cushion.</summary>
    public static Model Chair()
    {
        // The seat looks to +z. In front the legs end at the arms, while those at the back run on
        // to the top and lean from -0.23 to -0.28. The gold board in the back leans with them, so
        // a change of that slope belongs in both places.
        const float half = 0.27f, seat = 0.44f, arm = 0.68f, top = 1.02f;
        var model = new Model();
        var (plain, wood) = (model.Plain, Colours.Of("7C4B38"));
        plain.Box(new Vector3(0, seat, 0), new Vector3(2 * half + 0.06f, 0.06f, 2 * half), wood);
        // The cushion starts at 0.455, below the seat's upper face at 0.47, so that no gap shows.
        plain.Box(new Vector3(0, seat + 0.05f, 0.01f), new Vector3(2 * half - 0.06f, 0.07f, 2 * half - 0.08f), Colours.Cinnabar);
        for (var side = -1; side <= 1; side += 2)
        {
            plain.Tube([new(side * half, 0, 0.23f, 0.03f), new(side * half, arm, 0.23f, 0.025f)], 5, wood);
            plain.Tube([new(side * half, 0, -0.23f, 0.03f), new(side * half, top, -0.28f, 0.025f)], 5, wood);
            plain.Tube([new(side * half, arm, 0.29f, 0.025f), new(side * half, arm + 0.04f, -0.25f, 0.025f)], 5, wood);
        }
        plain.Tube([new(-half - 0.09f, top - 0.02f, -0.28f, 0.03f), new(0, top + 0.04f, -0.29f, 0.035f), new(half + 0.09f, top - 0.02f, -0.28f, 0.03f)], 5, wood);
        plain.Beam(new Vector3(0, seat, -0.24f), new Vector3(0, top, -0.28f), 0.16f, 0.03f, Colours.Gold);
        return model;
    }

    /// <summary>A smith's hearth with its bellows, and the square block on a stump that he hammers on.</summary>
    public static Model Forge()
    {
        var model = new Model();
        var plain = model.Plain;
        Vector4 brick = Colours.Of("A9604A"), iron = Colours.Of("4A4C58");
        plain.Box(new Vector3(-0.25f, 0.31f, 0), new Vector3(0.9f, 0.62f, 0.8f), brick);
        plain.Box(new Vector3(-0.25f, 0.65f, 0), new Vector3(1, 0.08f, 0.9f), Colours.DarkStone);
        plain.Box(new Vector3(-0.25f, 0.88f, -0.36f), new Vector3(0.9f, 0.42f, 0.12f), brick);
        for (var coal = 0; coal < 7; coal++)
        {
            // Six coals lie in an oval and the seventh on top in the middle. Those with even
            // numbers glow, which includes the one on top. Each is also turned by its number in
            // radians, so that they don't look like copies.
            var (sin, cos) = MathF.SinCos(coal * MathF.Tau / 6);
            var at = new Vector3(-0.25f, 0.72f, 0.04f) + (coal == 6 ? new Vector3(0, 0.05f, 0) : new Vector3(cos * 0.22f, 0, sin * 0.17f));
            model[coal % 2 == 0 ? Paints.Glow : Paint.Scenery]
                .Lathe(at - new Vector3(0, 0.06f, 0), [new(0.09f, 0), new(0.08f, 0.08f), new(0, 0.12f)], 5, Colours.Of(coal % 2 == 0 ? "F08A3C" : "4A3A3C"), crisp: true, turn: coal);
        }
        // A box with a rod that is pulled and pushed.
        plain.Box(new Vector3(-0.95f, 0.27f, 0), new Vector3(0.44f, 0.5f, 0.56f), Colours.Wood);
        plain.Box(new Vector3(-0.95f, 0.54f, 0), new Vector3(0.5f, 0.06f, 0.62f), Colours.DarkWood);
        // The rod starts inside the box, whose front is at 0.28, and ends in a crosswise grip.
        plain.Tube([new(-0.95f, 0.36f, 0.26f, 0.025f), new(-0.95f, 0.36f, 0.52f, 0.025f)], 5, Colours.DarkWood);
        plain.Tube([new(-1.06f, 0.36f, 0.52f, 0.03f), new(-0.84f, 0.36f, 0.52f, 0.03f)], 5, Colours.DarkWood);
        plain.Lathe(new Vector3(0.72f, 0, 0.1f), [new(0.27f, 0), new(0.23f, 0.1f), new(0.23f, 0.36f), new(0, 0.36f)], 9, Colours.Of("8A5F45"), crisp: true);
        // Its lower face is at 0.36, right on the stump, and it is turned a little against the
        // hearth.
        plain.Box(new Vector3(0.72f, 0.46f, 0.1f), new Vector3(0.34f, 0.2f, 0.26f), iron, 0.2f);
        model.Lamps.Add(new Vector3(-0.25f, 1, 0.3f));
        return model;
    }

    /// <summary>Two lengths of bamboo fence along x.</summary>
    public static Model Fence(Random dice)
    {
        var model = new Model();
        var cane = Colours.Of("BFA06A");
        // Only the height of the three posts is drawn, from 0.72 to 0.8. The rails end at 1.08, a
        // little beyond the outer posts, and lie before them in z as if tied on.
        for (var x = -1; x <= 1; x++)
            model.Plain.Tube([new(x * 0.98f, 0, 0, 0.045f), new(x * 0.98f + 0.02f, 0.72f + 0.08f * dice.NextSingle(), 0, 0.04f)], 5, cane);
        for (var rail = 0; rail < 2; rail++)
            model.Plain.Tube([new(-1.08f, 0.28f + rail * 0.27f, 0.04f, 0.026f), new(1.08f, 0.30f + rail * 0.27f, 0.04f, 0.026f)], 5, cane);
        // Two braces climb from the sides and meet at the middle post.
        model.Plain.Tube([new(-0.95f, 0.12f, 0.05f, 0.02f), new(0, 0.62f, 0.05f, 0.02f)], 4, cane);
        model.Plain.Tube([new(0.95f, 0.12f, 0.05f, 0.02f), new(0, 0.62f, 0.05f, 0.02f)], 4, cane);
        return model;
    }

    /// <summary>Four rows of cabbages and carrots along z.</summary>
    public static Model Beds(Random dice)
    {
        var model = new Model();
        for (var row = 0; row < 4; row++)
        {
            // The rows lie at -1.08, -0.36, 0.36 and 1.08, evenly about the middle.
            var x = (row - 1.5f) * 0.72f;
            // An arch of earth whose sides stay 0.005 above the ground, so that they don't flicker
            // with it. As v grows z falls, which makes the sheet face upwards.
            model.Plain.Sheet(4, 1, (u, v) => new Vector3(x + (u - 0.5f) * 0.5f, 0.11f * MathF.Sin(u * MathF.PI) + 0.005f, (0.5f - v) * 3), Colours.Of("A9744A"));
            for (var plant = 0; plant < 5; plant++)
            {
                var at = new Vector3(x, 0.1f, (plant - 2) * 0.6f);
                if (row == 1)
                    AddCarrot(model, at, dice);
                else
                    AddCabbage(model, at, dice, row == 2);
            }
        }
        return model;
    }

    static void AddCabbage(Model model, Vector3 at, Random dice, bool light)
    {
        var (foot, top) = light ? (Colours.Of("6F9A5A"), Colours.Of("B4D08A")) : (Colours.Of("4F8469"), Colours.Of("93BD92"));
        // Outer leaves stand off to all sides.
        model.Plain.Melt(56, foot, Vector4.Lerp(foot, top, 0.4f), [.. Enumerable.Range(0, 5).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + dice.NextSingle() * 0.3f);
            return new Ball(at + new Vector3(cos * 0.14f, 0.02f, sin * 0.14f), new Vector3(0.1f, 0.07f, 0.1f));
        })]);
        model.Plain.Melt(36, foot, top, new Ball(at + new Vector3(0, 0.08f, 0), new Vector3(0.13f, 0.12f, 0.13f)));
    }

    static void AddCarrot(Model model, Vector3 at, Random dice)
    {
        model.Plain.Lathe(at, [new(0.05f, -0.05f), new(0.06f, 0.05f), new(0, 0.08f)], 6, Colours.Of("E0703A"));
        for (var leaf = 0; leaf < 5; leaf++)
        {
            // Steps are 1.26 radians and the dice add less than 1, so leaves crowd together but
            // never change their order.
            var (sin, cos) = MathF.SinCos(leaf * MathF.Tau / 5 + dice.NextSingle());
            var tip = at + new Vector3(cos * 0.13f, 0.27f, sin * 0.13f);
            model.Plain.Tube([new(at + new Vector3(0, 0.05f, 0), 0.012f), new(Vector3.Lerp(at, tip, 0.6f), 0.03f), new(tip, 0.008f)], 4, Colours.Of("5E8C57"));
        }
    }

    public static Model Boat(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        // Sheets like these face upwards, so the outer skin needs inside to be seen from below.
        // The second skin is smaller and 0.03 higher, which gives the planks their thickness.
        plain.Sheet(10, 4, (u, v) => Hull(u, v, 1), Colours.Of("8A5B40"), inside: true);
        plain.Sheet(10, 4, (u, v) => Hull(u, v, 0.86f) + new Vector3(0, 0.03f, 0), Colours.Of("A87B55"));
        // A mat bent over the middle.
        plain.Sheet(4, 6, static (u, v) => Mat(u, v, 0.5f), Colours.Of("8D6B4C"));
        plain.Sheet(4, 6, static (u, v) => Mat(u, v, 0.46f), Colours.Of("5C4638"), inside: true);
        plain.Tube([new(1.1f, 0.1f, 0.2f, 0.022f), new(1.75f, 1.5f, 0.1f, 0.018f)], 5, Colours.Of("A98A5E"));
        return model;

        // u runs from end to end and v from one edge under the keel to the other. Amidships the
        // edge is at 0.26 and the keel at -0.04; at the ends they rise to 0.5 and 0.41 while the
        // width shrinks to almost nothing.
        static Vector3 Hull(float u, float v, float size)
        {
            var x = 2 * u - 1;
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            // Max keeps the root from a negative number, and the 0.02 keeps the ends from closing
            // to a line.
            var width = 0.5f * MathF.Sqrt(MathF.Max(0, 1 - x * x * x * x)) * size + 0.02f;
            return new Vector3(x * 1.75f * (0.92f + 0.08f * size), 0.26f + 0.24f * x * x * x * x - sin * 0.3f * size * (1 - 0.7f * x * x), cos * width);
        }

        // Half a circle from edge to edge, starting at 0.26 like the hull's edge amidships. A
        // radius above 0.52 would stand out over the boat's sides there.
        static Vector3 Mat(float u, float v, float radius)
        {
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            return new Vector3((u - 0.5f) * 1.3f, 0.26f + sin * radius, cos * radius);
        }
    }
}
