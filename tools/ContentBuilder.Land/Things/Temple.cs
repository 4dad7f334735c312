/*
 * Builds a tower, an incense bowl, a hut and a pile of logs from boxes, tubes, lathed profiles and
 * melted balls. Each public method fills a new Model, mostly through its Plain surface, with the
 * ground at height 0 and the front towards +z. Heights are worked out from the bottom up, so a
 * part that rests on another repeats or derives its height and has to change with it. Hut and Logs
 * share AddLogs; Tower and Incense take no dice and come out the same each time.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What stands in quiet places: a small tower with three roofs, the incense before it, and a hermit's hut.</summary>
static class Temple
{
    static readonly Vector4 Tiles = Colours.Of("6F8F9E"), Bronze = Colours.Of("7D7A55"), Thatch = Colours.Of("B08A52"), LitThatch = Colours.Of("E6CB8C");

    public static Model Tower()
    {
        var model = new Model();
        var plain = model.Plain;
        // Its top lies at 0.3, which is also the foot of the lowest floor below; change both
        // together.
        plain.Box(new Vector3(0, 0.15f, 0), new Vector3(3.9f, 0.3f, 3.9f), Colours.Stone);
        // A step of about half the height, from z = 1.9 to 2.4, which reaches 0.05 into the base
        // so that no slit opens.
        plain.Box(new Vector3(0, 0.08f, 2.15f), new Vector3(1.5f, 0.16f, 0.5f), Colours.Stone);
        for (var floor = 0; floor < 3; floor++)
        {
            // Floors shrink as they rise. The lowest has half = 1.12, foot = 0.3, eave = 1.72 and
            // roof = 4; the next has 0.85, 1.92, 3.24 and 3.25. Its foot is 0.2 above the eave
            // below, but the roof there rises by 0.72, so the upper walls start inside it.
            float half = 1.12f - 0.27f * floor, foot = 0.3f + 1.62f * floor, eave = foot + 1.42f - 0.1f * floor, roof = 4 - 0.75f * floor;
            plain.Box(new Vector3(0, (foot + eave) / 2, 0), new Vector3(2 * half, eave - foot, 2 * half), Colours.Wall);
            for (var x = -1; x <= 1; x += 2)
                for (var z = -1; z <= 1; z += 2)
                    plain.Tube([new(x * half, foot, z * half, 0.085f), new(x * half, eave + 0.08f, z * half, 0.085f)], 6, Colours.Cinnabar);
            plain.Box(new Vector3(0, eave - 0.05f, 0), new Vector3(2 * half + 0.14f, 0.13f, 2 * half + 0.14f), Colours.Cinnabar);
            if (floor == 0)
                House.AddOpening(model, House.Door, new Vector3(0, foot, half), 1.35f, 1.08f);
            else
                House.AddOpening(model, House.RoundWindow, new Vector3(0, foot + 0.42f, half), 0.8f - 0.07f * floor, 0.8f - 0.07f * floor);
            new Roof(roof, roof, eave, eave + (floor == 2 ? 1.2f : 0.72f), 0, Tiles) { Lanterns = floor == 0 ? [-1.25f, 1.25f] : [] }.AddTo(model);
        }
        // In front of the door and midway between the two lanterns of the lowest roof.
        model.Lamps.Add(new Vector3(0, 1.3f, 2.1f));
        return model;
    }

    /// <summary>A bronze bowl on three feet with burning sticks.</summary>
    public static Model Incense()
    {
        var model = new Model();
        var plain = model.Plain;
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            plain.Tube([new(sin * 0.34f, 0, cos * 0.34f, 0.05f), new(sin * 0.24f, 0.42f, cos * 0.24f, 0.07f)], 5, Bronze);
        }
        // Pairs of radius and height above 0.32. The outline climbs to the rim at 0.48, turns
        // inwards and sinks to the middle at 0.42, which closes the bowl at a height of 0.74,
        // where the sticks start.
        plain.Lathe(new Vector3(0, 0.32f, 0), [new(0.1f, 0), new(0.36f, 0.12f), new(0.4f, 0.3f), new(0.34f, 0.42f), new(0.4f, 0.48f), new(0.32f, 0.48f), new(0, 0.42f)], 10, Bronze);
        for (var side = -1; side <= 1; side += 2)
            plain.Tube([new(side * 0.36f, 0.7f, 0, 0.035f), new(side * 0.5f, 0.86f, 0, 0.035f), new(side * 0.38f, 0.98f, 0, 0.03f)], 5, Bronze);
        for (var i = 0; i < 3; i++)
        {
            var foot = new Vector3((i - 1) * 0.12f, 0.74f, 0.02f * i);
            plain.Beam(foot, foot + new Vector3(0, 0.42f, 0), 0.025f, 0.025f, Colours.Cinnabar);
            model[Paints.Glow].Box(foot + new Vector3(0, 0.45f, 0), new Vector3(0.045f), Colours.Of("FFC169"));
        }
        return model;
    }

    /// <summary>Clay walls under a heavy roof of straw, with firewood at the side.</summary>
    public static Model Hut(Random dice)
    {
        const float halfLength = 1.75f, halfDepth = 1.3f, eave = 1.75f;
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.1f, 0), new Vector3(2 * halfLength + 0.4f, 0.2f, 2 * halfDepth + 0.5f), Colours.DarkStone);
        plain.Box(new Vector3(0, 0.95f, 0), new Vector3(2 * halfLength, 1.7f, 2 * halfDepth), Colours.Of("E9D3A8"));
        // Dividing by 1.5f spreads four posts evenly from -1 to 1: -1, -0.33, 0.33, 1, times
        // halfLength.
        for (var i = 0; i < 4; i++)
            plain.Tube([new((i / 1.5f - 1) * halfLength, 0.15f, halfDepth + 0.02f, 0.08f), new((i / 1.5f - 1) * halfLength, eave + 0.15f, halfDepth + 0.02f, 0.07f)], 6, Colours.Wood);
        House.AddOpening(model, House.Door, new Vector3(0, 0.2f, halfDepth), 1.24f, 1.25f);
        House.AddOpening(model, House.RoundWindow, new Vector3(1.16f, 0.62f, halfDepth), 0.74f, 0.74f);
        // Each layer of straw hangs over the one below.
        for (var layer = 0; layer < 3; layer++)
        {
            // Sizes 1, 0.73 and 0.46 at heights 1.95, 2.37 and 2.79. With a half height of 0.42,
            // each layer is centred about where the one below ends, and the lowest hangs beneath
            // the eave.
            var (size, height) = (1 - 0.27f * layer, eave + 0.2f + 0.42f * layer);
            plain.Melt(200, Thatch, LitThatch, 0.1f, [.. Enumerable.Range(-1, 3).Select(i => new Ball(
                new Vector3(i * 0.95f * size, height, 0), new Vector3(1.75f * size, 0.42f, 2.05f * size)))]);
        }
        plain.Tube([new(-1, eave + 1.5f, 0, 0.09f), new(1, eave + 1.5f, 0, 0.09f)], 6, Colours.Of("9C7848"));
        // Poles of bamboo along it keep the straw down.
        for (var side = -1; side <= 1; side += 2)
            plain.Tube([new(-0.8f, eave + 1.48f, side * 0.4f, 0.05f), new(0.8f, eave + 1.48f, side * 0.4f, 0.05f)], 5, Colours.Of("9C7848"));
        Lantern.Hang(model, new Vector3(-1.15f, 1.72f, halfDepth + 0.62f), 0.95f);
        model.Lamps.Add(new Vector3(-0.5f, 1.2f, halfDepth + 0.9f));
        AddLogs(plain, new Vector3(halfLength + 0.45f, 0, 0.2f), dice);
        return model;
    }

    public static Model Logs(Random dice)
    {
        var model = new Model();
        AddLogs(model.Plain, Vector3.Zero, dice);
        return model;
    }

    /// <summary>
    /// Stacks rows of four, three and two logs along z, with at on the ground under the middle. The
    /// dice are drawn once for each log and change only its length.
    /// </summary>
    static void AddLogs(SolidMesh plain, Vector3 at, Random dice)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4 - row; i++)
            {
                // The 2f matters: the lowest row starts at -1.5 steps and the next at -1, so each
                // log lies over the gap between two below.
                var middle = at + new Vector3((i - (3 - row) / 2f) * 0.25f, 0.12f + 0.21f * row, 0);
                var half = new Vector3(0, 0, 0.45f + 0.06f * dice.NextSingle());
                plain.Tube([new(middle - half, 0.12f), new(middle + half, 0.12f)], 7, Colours.Of("8A5F45"));
                // The pale cut face at the front end. It juts out by 3% so that it shows, and is
                // thinner than the log, which leaves a rim of bark.
                plain.Tube([new(middle + half * 0.98f, 0.095f), new(middle + half * 1.03f, 0.09f)], 7, Colours.Of("E2BE8A"));
            }
    }
}
