/*
 * Holds the table of bystanders and offers it to the lands through People, which looks one up by
 * name and lets it build its model. Each entry joins a Person, a Habit, robe colours and moves
 * with what he holds, wears or rides. Static fields are set from top to bottom, so the colours
 * must come before All, and All before People. Sits and StrawHat are properties, worked out on
 * each use, and may stand anywhere.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Land;
using ContentBuilder.Land.Things;

namespace ContentBuilder.Recipes;

/// <summary>Those who play, fish and work on the lands, by the names under which maps place them.</summary>
static class Bystanders
{
    /// <summary>
    /// Build picks one dress with the dice and scales the robe's corners by dress / robe, so a robe
    /// colour needs some red, green and blue. Other pieces in exactly the robe's colour are dyed
    /// too.
    /// </summary>
    static readonly string[] Bright = ["7FB4C8", "EFA3B0", "A9C48A"], Plain = ["8FA08C", "A98A6E", "6F8AA6"];

    /// <summary>
    /// Build poses only the start and the end of a gesture 1000 long, so moves have keys at 0 and
    /// 1000; a single key at 0 holds a bone still.
    /// </summary>
    static readonly Dictionary<string, Bystander> All = new()
    {
        ["kite child"] = new(Child(Hair.Sprout, new(RightHand: new(-0.39f, 0.78f, 0.14f))), new(6, 0, 1), ["7FB4C8", "EFA3B0", "F0B95A"],
            new("Head", By.TurnX, (0, -14), (1000, -20)), new("Chest", By.TurnX, (0, -3), (1000, -8)), new("RightArm", By.TurnX, (0, 0), (1000, 16)))
        {
            // Points of a Thing are offsets from the end of the last strand, with the radius as
            // fourth number. The kite therefore hangs at (-1.9, 2.9, 0.5) and shares that end's
            // way.
            Holds = [new("F3EAD6", 0.014f, new(-1.9f, 2.9f, 0.5f), new(0, 0.34f, 0.3f)) { IsThread = true }],
            Thing =
            [
                ("D2452F", 0.08f, [new(-0.34f, 0, 0, 0.01f), new(0, 0, 0, 0.3f), new(0.34f, 0, 0, 0.01f)]),
                ("F6DE9A", 0.4f, [new(-0.15f, 0, 0, 0.01f), new(0, 0, 0, 0.12f), new(0.15f, 0, 0, 0.01f)]),
                ("E2AD4D", 0.4f, [new(0, -0.28f, 0, 0.02f), new(0.08f, -0.62f, -0.1f, 0.035f), new(-0.02f, -0.95f, -0.16f, 0.012f)]),
            ],
        },
        ["shuttlecock child"] = new(Child(Hair.Tufts, new(new(0.40f, 0.52f, 0.1f), new(-0.40f, 0.52f, 0.1f))), new(1.3f, 0, 1), ["A9C48A", "F0B95A", "7FB4C8"],
            new("RightLeg", By.TurnX, (0, -58), (1000, 0)), new("RightShin", By.TurnX, (0, 24), (1000, 0)), new("Head", By.TurnX, (0, 16), (1000, -12)))
        {
            // With radius 0 Build draws no line and does not read the colour, but the strand still
            // places the shuttlecock before the foot and lifts it by 1.05, from 0.34 to 1.39,
            // while the leg comes down.
            Holds = [new("", 0, new(-0.08f, 0.34f, 0.34f), new(0, 1.05f, -0.04f))],
            Thing = [("F6EBC8", 1, [new(0, 0.02f, 0, 0.02f), new(0, 0.13f, 0, 0.055f)]), ("D2452F", 1, [new(0, -0.02f, 0, 0.03f), new(0, 0.03f, 0, 0.026f)])],
        },
        ["drawing child"] = new(Child(Hair.Tufts, new(RightHand: new(-0.12f, 0.42f, 0.30f))), new(7, 0.4f, 1), ["F0B95A", "A9C48A", "EFA3B0"],
            new("Base", By.MoveY, (0, -0.2f)), new("LeftLeg", By.TurnX, (0, -84)), new("RightLeg", By.TurnX, (0, -80)), new("Chest", By.TurnX, (0, 2), (1000, 14)),
            new("Head", By.TurnX, (0, -10), (1000, 10)), new("RightArm", By.TurnX, (0, 0), (1000, 8)))
        {
            // The stick's end slides from z = 0.74 to 0.88, just reaching the near side of the
            // fish, whose belly is at 0.87.
            Holds = [new("8A5A3C", 0.014f, new(-0.06f, 0.01f, 0.74f), new(0, 0, 0.14f))],
            // A fish.
            Drawing =
            [
                [new(-0.44f, 1.17f), new(-0.24f, 1), new(-0.02f, 0.87f), new(0.2f, 0.87f), new(0.38f, 1), new(0.2f, 1.13f), new(-0.02f, 1.13f), new(-0.24f, 1), new(-0.44f, 0.83f), new(-0.4f, 1), new(-0.44f, 1.17f)],
                [new(0.2f, 1.03f), new(0.24f, 1.03f)],
            ],
        },
        ["fisher"] = new(new("ferryman", Plain[0], "E8DCC0", "B5653A")
        {
            Trousers = "8C8170",
            Skin = "E3AE82",
            Wears = [Hair.Short],
            Stance = new(new(0.06f, 0.60f, 0.32f), new(-0.10f, 0.62f, 0.34f)),
        }, new(9, 0.6f, 2), Plain, [.. Sits, new("RightArm", By.TurnX, (0, 0), (1000, -9)), new("Head", By.TurnX, (0, 4), (1000, 9))])
        {
            // The second strand starts where the first ends. Its own end has no way, so the float,
            // which takes the last strand's way, stays in place while the rod's tip rises by 0.2.
            Holds = [new("B58A4E", 0.014f, new(-0.06f, 1.1f, 1.6f), new(0, 0.2f, -0.08f)), new("F3EAD6", 0.014f, new(-0.06f, -0.22f, 2), default) { IsThread = true }],
            Hat = StrawHat,
            Thing = [("D2452F", 1, [new(0, -0.02f, 0, 0.035f), new(0, 0.06f, 0, 0.02f)])],
        },
        ["washer"] = new(new("woman", Bright[0], "FBF4E4", "C7697A")
        {
            Trousers = "6E6A58",
            Wears = [Hair.Leaning],
            Stance = new(new(0.10f, 0.56f, 0.36f), new(-0.12f, 0.62f, 0.36f)),
        }, new(2.4f, 0.2f, 1), Bright, new("Base", By.MoveY, (0, -0.2f)), new("LeftLeg", By.TurnX, (0, -12)), new("RightLeg", By.TurnX, (0, -12)), new("LeftShin", By.TurnX, (0, 96)),
            new("RightShin", By.TurnX, (0, 96)), new("Chest", By.TurnX, (0, 30), (1000, 18)), new("RightArm", By.TurnX, (0, 16), (1000, -34)))
        {
            // The far end rises from 0.14 to 0.64 as the arm swings up. The near end follows the
            // hand, since each corner takes the way of the end it is closer to.
            Holds = [new("A8763F", 0.03f, new(-0.06f, 0.14f, 0.84f), new(0, 0.5f, -0.1f))],
        },
        ["picker"] = new(new("forager", Plain[1], "E7D8B0", "5F8C70")
        {
            Trousers = "6E5A48",
            Wears = [Hair.Short, Trades.HerbBasket],
            Stance = new(new(0.17f, 0.60f, 0.36f), new(-0.17f, 0.56f, 0.36f)),
        }, new(3.2f, 0.2f, 2), Plain, new("Chest", By.TurnX, (0, 12), (1000, 17)), new("LeftArm", By.TurnX, (0, 0), (1000, -20)), new("RightArm", By.TurnX, (0, -14), (1000, 10)),
            new("Head", By.TurnX, (0, 10)))
        {
            // Each ring begins at the radius and height where the one below it ends, so change
            // such an edge in both.
            Hat = StrawHat,
        },
        ["dozer"] = new(new("elder", Plain[2], "F3E9D6", "5E7690")
        {
            Height = 0.92f,
            HairColour = "FBF6EC",
            Wears = [Hair.Beard],
            Stance = new(new(0.08f, 0.50f, 0.26f), new(-0.08f, 0.50f, 0.26f)),
        }, new(6, 0.1f, 1), Plain, [.. Sits, new("Head", By.TurnX, (0, 16), (1000, 27)), new("Chest", By.TurnX, (0, 4), (1000, 9))]),
        ["herd boy"] = new(Child(Hair.Knot, Goods.Playing(0.68f)) with { Wears = [Hair.Knot, Goods.Flute] }, new(5, 0, 1), Bright,
            new("Base", By.MoveY, (0, 0.68f)), new("LeftLeg", By.TurnZ, (0, 48)), new("RightLeg", By.TurnZ, (0, -48)), new("Head", By.TurnZ, (0, -4), (1000, 4)), new("Chest", By.TurnX, (0, -3), (1000, 3)))
        {
            // Build gives the mount no way, so it stays still, and the boy's Base has a single key
            // that keeps him at its height.
            Mount = Beast.Buffalo,
        },
    };

    /// <summary>Straw, with a dark rim and a lighter tip.</summary>
    static (string, Vector2[])[] StrawHat =>
    [
        ("8C6A3C", [new(0.2f, 1.31f), new(0.44f, 1.275f)]), ("9C743E", [new(0.44f, 1.275f), new(0.4f, 1.31f)]),
        ("DDB877", [new(0.4f, 1.31f), new(0.17f, 1.445f)]), ("F0D9A4", [new(0.17f, 1.445f), new(0, 1.54f)]),
    ];

    /// <summary>
    /// The joined fingerprints change when what goes into any entry's Fingerprint changes. A name
    /// that is not in All throws a KeyNotFoundException.
    /// </summary>
    public static readonly People People = new(string.Join(' ', All.Values.Select(static one => one.Fingerprint())), static (name, dice, faces) => All[name].Build(dice, faces));

    /// <summary>On the ground, with the legs in front.</summary>
    static Move[] Sits => [new("Base", By.MoveY, (0, -0.32f)), new("LeftLeg", By.TurnX, (0, -82)), new("RightLeg", By.TurnX, (0, -76)), new("LeftShin", By.TurnX, (0, 14)), new("RightShin", By.TurnX, (0, 6))];

    /// <summary>
    /// All children wear the first bright colour until Build dyes it. Changing Wears by with
    /// replaces the whole list, so the hair must be named again, as the herd boy does.
    /// </summary>
    static Person Child(Func<Person, PersonBones, IEnumerable<ContentBuilder.Shapes.Part>> hair, Stance stance) => new("child", Bright[0], "FBF4E4", "C8442F")
    {
        Height = 0.68f,
        HeadSize = 1.2f,
        Trousers = "B79C72",
        Wears = [hair],
        Stance = stance,
    };
}
