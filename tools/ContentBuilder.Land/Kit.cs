/*
 * Builds the catalogue that turns a thing's name on a map into what placing it takes: a function
 * that makes its model, the boxes of ground it covers, and figures such as level, room and
 * variants. The dictionary is filled once, when its class is first used, partly from a list of
 * signs and partly from entries written out by name. Entries with a common pattern come from
 * helpers, whose result some adjust using with. A flock's spread is a circle's radius that puts
 * neighbours the wished distance apart: 3 at 1.2 m give 0.6 / sin 60° = 0.69 m, so the count must
 * be at least 2.
 */
using ContentBuilder.Land.Things;

namespace ContentBuilder.Land;

/// <summary>A kind of thing that maps place by its name.</summary>
/// <param name="Build">Makes one of its variants; the dice decide what differs. People have recipes of their own.</param>
/// <param name="Feet">The boxes of ground it takes up.</param>
record Kind(Func<Random, Model>? Build, params Foot[] Feet)
{
    /// <summary>
    /// Stays 1 unless an entry says otherwise. The entries whose function ignores the dice all keep
    /// 1, since further variants of them would come out alike; raise it only where the dice change
    /// something. Kinds of people have no function here but still set it: 3 for those made from
    /// Person, 2 for the herd boy.
    /// </summary>
    public int Variants { get; init; } = 1;

    /// <summary>Many thin ones that stand apart, with light between them.</summary>
    public bool IsClump { get; init; }

    /// <summary>How high it stands: on the ground or on the water.</summary>
    public float Level { get; init; }

    /// <summary>How people cross it.</summary>
    public Way? Way { get; init; }

    /// <summary>How far behind it nobody may go, as the camera would lose him.</summary>
    public float Hides { get; init; }

    /// <summary>How much level ground or open water, without roads, somebody needs around him who lives here. Things need none.</summary>
    public float Room { get; init; }

    /// <summary>How many of them are always together, and how far each is from their middle.</summary>
    public (int Count, float Spread) Flock { get; init; } = (1, 0);
}

/// <summary>A box of ground, its middle and half its size across and along, that takes light from what lies beside it.</summary>
record struct Foot(float X, float Z, float HalfWidth, float HalfDepth, float Softness = 0.5f)
{
    /// <summary>
    /// For a box whose middle is the thing's own place, with the usual softness of 0.5. The two
    /// numbers are half sizes and not a position: 0.4 and 0.4 cover 0.8 by 0.8 metres. A box that
    /// lies off the middle or has a softness of its own needs the long form, which starts with X
    /// and Z. Writing new Foot() calls neither form but gives a struct of zeros, with a softness of
    /// 0 too.
    /// </summary>
    public Foot(float halfWidth, float halfDepth) : this(0, 0, halfWidth, halfDepth) { }
}

/// <summary>Everything that maps can place.</summary>
static class Kit
{
    /// <summary>
    /// The signs go in first, under their place's name followed by " sign". The number is the
    /// sign's position in Writing.Signs, counted from 0, so that list's order decides which one
    /// Archway.Sign makes. Two signs with the same place make the constructor throw, while a name
    /// repeated among the entries below silently replaces the earlier one. Names must match
    /// exactly, including upper and lower case. Person can be used here although it is declared
    /// further down, because it is a property that makes a new Kind at each use; a static field in
    /// that spot would still be null while this one is being filled.
    /// </summary>
    public static readonly Dictionary<string, Kind> Kinds = new(
        Writing.Signs.Select(static (sign, number) => KeyValuePair.Create(sign.Place + " sign", new Kind(_ => Archway.Sign(number)))))
    {
        // The sign has to be written as Things.House.Inn, because in an expression within this
        // class the bare name House means the helper method at the end and not the type. Length
        // and depth are whole measures, unlike the halves that Foot takes, and the helper converts
        // them: 5.6 by 3.8 becomes a box with halves of 5.6 / 2 + 0.2 = 3 and 3.8 / 2 + 0.4 = 2.3.
        // The plain house two entries on passes no sign and leaves it null.
        ["inn"] = House(5.6f, 3.8f, Things.House.Inn),
        ["teahouse"] = House(5, 3.4f, Things.House.Tea),
        ["house"] = House(4.4f, 3.2f),
        ["pavilion"] = new(static _ => Pavilion.Build(), new Foot(0, 0, 1.5f, 1.5f, 1)) { Hides = 1.2f },
        ["gate"] = new(static _ => Archway.Gate(), new Foot(-1.75f, 0, 0.25f, 0.25f), new Foot(1.75f, 0, 0.25f, 0.25f)),
        ["pillars"] = new(static _ => Pavilion.Pillars(), new Foot(-1.75f, 0, 0.34f, 0.34f), new Foot(1.75f, 0, 0.34f, 0.34f)),
        ["tower"] = new(static _ => Temple.Tower(), new Foot(0, 0, 1.95f, 2.1f, 1.2f)) { Hides = 2.6f },
        ["incense"] = new(static _ => Temple.Incense(), new Foot(0.4f, 0.4f)),
        ["hut"] = new(Temple.Hut, new Foot(0.2f, 0, 2.3f, 1.6f, 1.2f)) { Hides = 1.6f },
        ["logs"] = new(Temple.Logs, new Foot(0, 0, 0.5f, 0.5f, 0.3f)),
        ["well"] = new(static _ => Pavilion.Well(), new Foot(0.7f, 0.6f)),
        ["bridge"] = new(static _ => Bridge.Build()) { Way = Bridge.Way },
        ["steps"] = new(Steps.Build) { Way = Steps.Way, Variants = 2 },
        ["lantern"] = new(static _ => Lantern.OnPost(), new Foot(0, 0, 0.12f, 0.12f, 0.3f)),
        ["stone lantern"] = new(static _ => Lantern.OfStone(), new Foot(0.3f, 0.3f)),
        ["pine"] = new(Tree.Pine, new Foot(0.25f, 0.25f)) { Variants = 4 },
        ["wood pine"] = new(Tree.WoodPine, new Foot(0.25f, 0.25f)) { Variants = 6 },
        ["blossom"] = new(Tree.Blossom, new Foot(0.2f, 0.2f)) { Variants = 4 },
        ["plum"] = new(Tree.Plum, new Foot(0.2f, 0.2f)) { Variants = 4 },
        ["willow"] = new(Tree.Willow, new Foot(0.22f, 0.22f)) { Variants = 3 },
        ["ginkgo"] = new(Tree.Ginkgo, new Foot(0.2f, 0.2f)) { Variants = 4 },
        ["grove"] = new(Tree.Grove, new Foot(0, 0, 3.4f, 1.4f, 1)) { Variants = 3, IsClump = true },
        ["tea"] = new(Tree.Tea, new Foot(0, 0, 1.5f, 0.8f, 0.3f)) { Variants = 3 },
        ["fern"] = new(Tree.Fern) { Variants = 3 },
        ["fireflies"] = new(Tree.Fireflies) { Variants = 3 },
        ["bamboo"] = new(Tree.Bamboo, new Foot(0.8f, 0.5f)) { Variants = 3, IsClump = true },
        ["old bamboo"] = new(Tree.OldBamboo, new Foot(0, 0, 1, 0.7f, 0.6f)) { Variants = 3, IsClump = true },
        ["shoots"] = new(Tree.Shoots, new Foot(0, 0, 0.6f, 0.25f, 0.2f)) { Variants = 2 },
        ["rock"] = new(Stone.Rock, new Foot(0, 0, 0.5f, 0.4f, 0.3f)) { Variants = 4 },
        ["crag"] = new(Stone.Crag) { Variants = 3, Level = Terrain.WaterLevel },
        ["peak"] = new(Stone.Peak) { Variants = 3 },
        ["clouds"] = new(HiddenPlaces.Clouds) { Variants = 3, Level = Terrain.WaterLevel },
        ["cave wall"] = new(Cave.Wall, new Foot(0, 0, 3.2f, 1, 1)) { Variants = 4 },
        ["column"] = new(Cave.Column, new Foot(0, 0, 0.75f, 0.7f, 0.6f)) { Variants = 2 },
        ["dripstones"] = new(Cave.Standing, new Foot(0, 0, 0.95f, 0.4f, 0.4f)) { Variants = 3 },
        ["hanging dripstones"] = new(Cave.Hanging) { Variants = 2 },
        ["hoard"] = new(Cave.Hoard, new Foot(0, 0, 1.3f, 0.5f, 0.4f)) { Variants = 3 },
        ["waterfall"] = new(Waterfall.Build, new Foot(0, -0.6f, 5.2f, 1.3f, 0.8f)),
        ["hill"] = new(Stone.Hill) { Variants = 3 },
        ["stall"] = new(Market.Stall, new Foot(0, 0, 1.3f, 0.6f, 0.7f)),
        ["jars"] = new(Market.Jars, new Foot(0, 0, 0.6f, 0.3f, 0.3f)) { Variants = 3 },
        ["wares"] = new(static _ => Market.Wares(), new Foot(0, 0, 1.1f, 0.3f, 0.3f)),
        ["notices"] = new(static _ => Market.Notices(), new Foot(0, 0, 1.1f, 0.15f, 0.4f)),
        ["chair"] = new(static _ => Market.Chair(), new Foot(0, 0, 0.32f, 0.3f, 0.3f)),
        ["forge"] = new(static _ => Market.Forge(), new Foot(-0.1f, 0, 1.1f, 0.45f, 0.4f)),
        ["cart"] = new(Market.Cart, new Foot(0.4f, 0, 1.3f, 0.5f, 0.4f)),
        ["fence"] = new(Market.Fence, new Foot(0, 0, 1.05f, 0.08f, 0.2f)) { Variants = 2 },
        ["beds"] = new(Market.Beds, new Foot(0, 0, 1.45f, 1.55f, 0.2f)) { Variants = 2 },
        ["boat"] = new(Market.Boat) { Level = Terrain.WaterLevel },
        ["wall"] = new(Wonders.Wall, new Foot(3.05f, 0.75f)) { Variants = 3, Hides = 1.4f },
        ["pass"] = new(Wonders.Pass, new Foot(-2.5f, 0, 1.2f, 1.1f), new Foot(2.5f, 0, 1.2f, 1.1f)),
        ["arch"] = new(static _ => Archway.Great(), new Foot(-3.5f, 0, 0.35f, 0.45f), new Foot(-1.5f, 0, 0.35f, 0.45f), new Foot(1.5f, 0, 0.35f, 0.45f),
            new Foot(3.5f, 0, 0.35f, 0.45f)),
        ["red banner"] = new(static _ => Wonders.Banner(Colours.Cinnabar), new Foot(0, 0, 0.3f, 0.3f, 0.3f)),
        ["blue banner"] = new(static _ => Wonders.Banner(Colours.Of("3F6F9A")), new Foot(0, 0, 0.3f, 0.3f, 0.3f)),
        ["drum"] = new(static _ => Wonders.Drum(), new Foot(1, 0.5f)),
        ["goose"] = new(static _ => Wonders.Goose(), new Foot(0.95f, 0.95f)),
        ["stele"] = new(static _ => Wonders.Stele(), new Foot(1.1f, 1.5f)),
        ["bell"] = new(static _ => Wonders.Bell(), new Foot(0, 0, 1.7f, 1.7f, 1)) { Hides = 1.4f },
        ["teapot"] = new(static _ => Wonders.TeaPot(), new Foot(0.1f, 0, 1.7f, 1.4f, 0.8f)),
        ["dais"] = new(static _ => HiddenPlaces.Dais(), new Foot(0, 0, 1.4f, 1.4f, 0.4f)),
        ["spring"] = new(HiddenPlaces.Spring),
        ["deer"] = new(static _ => HiddenPlaces.Deer()),
        ["stone crane"] = new(static _ => HiddenPlaces.Crane()),
        ["relics"] = new(HiddenPlaces.Relics),
        ["moon"] = new(static _ => HiddenPlaces.Moon()),
        ["moon in the water"] = new(static _ => HiddenPlaces.Reflection()) { Level = Terrain.WaterLevel },
        ["ring"] = new(static _ => Floor.Ring()),
        ["slabs"] = new(Floor.Slabs),
        ["bear tracks"] = new(static _ => Floor.Tracks(0.44f, 5)),
        ["deer tracks"] = new(static _ => Floor.Tracks(0.26f, 2)),
        ["ship"] = new(Wonders.Ship) { Level = Terrain.WaterLevel },
        ["lotus"] = new(Lotus.Build) { Variants = 4, Level = Terrain.WaterLevel },

        ["kite child"] = Person,
        ["shuttlecock child"] = Person,
        ["drawing child"] = Person with { Room = 1.1f },
        ["fisher"] = Person,
        ["washer"] = Person,
        ["picker"] = Person,
        ["dozer"] = Person,
        ["herd boy"] = new(null, new Foot(0, 0.1f, 0.45f, 0.9f, 0.4f)) { Room = 0.9f, Variants = 2 },

        ["ducks"] = new(Bird.Ducks) { Variants = 2, Level = Terrain.WaterLevel, Room = 0.6f },
        ["hens"] = Small(Bird.Hens, 2),
        ["sparrows"] = Together(3, 1.2f, Bird.Sparrow.Pecking),
        ["magpies"] = Together(2, 1.3f, Bird.Magpie.Pecking),
        ["crows"] = Together(2, 1.3f, Bird.Crow.Pecking),
        ["gulls"] = Together(2, 1.4f, Bird.Gull.Pecking),
        ["geese"] = Together(3, 1.6f, Bird.Goose.Pecking),
        ["crane"] = Large(Bird.Crane.Standing, 0.2f),
        ["heron"] = new(Bird.Heron.Fishing) { Level = Terrain.WaterLevel - 0.08f, Room = 0.1f },

        ["butterflies"] = Together(2, 1, SmallFry.Butterfly, 4),
        ["frogs"] = Together(2, 0.9f, SmallFry.Frog),
        ["tortoise"] = Small(SmallFry.Tortoise),
        ["crabs"] = Together(3, 1.2f, SmallFry.Crab),

        ["hares"] = Together(2, 1.6f, Beast.Hare.Hopping),
        ["snow hares"] = Together(2, 1.6f, Beast.SnowHare.Hopping),
        ["cat"] = Small(Beast.Cat.Dozing) with { Room = 0.3f },
        ["dog"] = Large(Beast.Dog.Listening, 0.2f),
        ["monkey"] = Large(Beast.Monkey.Listening, 0.2f),
        ["panda"] = Large(Beast.Panda.Grazing, 0.35f),
        ["goat"] = Large(Beast.Goat.Grazing, 0.3f),
        ["sheep"] = Large(Beast.Sheep.Grazing, 0.3f),
        ["doe"] = Large(Beast.Deer.Listening, 0.3f),
        ["buffalo"] = Large(Beast.Buffalo.Grazing, 0.6f),
        ["camel"] = Large(Beast.Camel.Listening, 0.6f),
    };

    /// <summary>Somebody whom nobody can talk to, in one of three dresses.</summary>
    static Kind Person => new(null, new Foot(0, 0, 0.24f, 0.24f, 0.3f)) { Room = 0.3f, Variants = 3 };

    /// <summary>Gets about and out of everybody's way.</summary>
    static Kind Small(Func<Random, Model> build, int variants = 1) => new(build) { Room = 0.8f, Variants = variants };

    /// <summary>Several of them, as far apart as they walk and are long, or they would stand in each other.</summary>
    static Kind Together(int count, float apart, Func<Random, Model> build, int variants = 1) =>
        Small(build, variants) with { Flock = (count, apart / 2 / MathF.Sin(MathF.PI / count)) };

    /// <summary>Stays where it is, so that people go around it.</summary>
    static Kind Large(Func<Random, Model> build, float half) => new(build, new Foot(0, 0, half, half, 0.3f)) { Room = half };

    /// <summary>
    /// Takes the ground from the same length and depth as the model, so that the two change
    /// together. The box is larger than these measures by 0.2 at either end and by 0.4 at front and
    /// back: 4.4 by 3.2 gives halves of 2.4 and 2, thus 4.8 by 4 metres of ground. The dice are
    /// ignored, so houses of one kind are all alike and need no variants, yet each call still
    /// builds a new model. Softness and Hides are the same for every size.
    /// </summary>
    static Kind House(float length, float depth, Cell? sign = null) =>
        new(_ => new House(length, depth, sign).Build(), new Foot(0, 0, length / 2 + 0.2f, depth / 2 + 0.4f, 1.2f)) { Hides = 2.4f };
}
