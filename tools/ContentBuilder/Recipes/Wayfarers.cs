/*
 * Holds the looks of the people as one fixed table, from a key such as common_20 to a Person with
 * colours, build, things to wear and the places of the hands. Nothing is computed for a row except
 * the stance of the flute players; a property that a row leaves out keeps the default of Person.
 * The table is built once, when the class is first initialised, and every reader gets the same
 * Person objects. The stances that several rows share stand before it.
 */
using ContentBuilder.Bodies;

namespace ContentBuilder.Recipes;

/// <summary>Who lives beyond the first village. Nobody there looks like somebody whom one has met before.</summary>
static class Wayfarers
{
    /// <summary>
    /// The left hand comes first, at positive X, then the right one. BothHands holds something in
    /// front of the chest with mirrored hands, Leaning puts the right hand out and low for a staff,
    /// cane or broom, and Showing lifts it further out to 0.70. They must stay above People: static
    /// fields are initialised in the order of the text, and a row would otherwise take a stance
    /// that is not set yet. They are not scaled here, though rows from 0.68 to 1.1 in Height share
    /// them.
    /// </summary>
    static readonly Stance BothHands = new(new(0.17f, 0.62f, 0.33f), new(-0.17f, 0.62f, 0.33f)), Leaning = new(new(0.04f, 0.56f, 0.25f), new(-0.36f, 0.52f, 0.14f)),
        Showing = new(new(0.05f, 0.60f, 0.24f), new(-0.44f, 0.70f, 0.14f));

    /// <summary>
    /// Keys are written with the indexer, so a second row with the same key would silently replace
    /// the first, where Add would throw. The numbers are not continuous: there is no common_28, and
    /// looking it up with the indexer throws. The first argument may recur, as merchant does in
    /// three rows, so only the key tells people apart. Rows with a Skirt also set IsGown, and no
    /// gown has Trousers. Goods.Playing gets the Height of its row: 0.72 for common_38, and 1 for
    /// common_50, which sets none. Change both numbers together.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Person> People = new Dictionary<string, Person>
    {
        // The guild's territory: who waters the tree, who keeps the books.
        ["common_20"] = new("ferryman", "6F7F52", "E9DDB8", "8A4A34")
        {
            Height = 0.9f,
            HairColour = "F3EEE2",
            Skin = "DDA878",
            Wears = [Hair.Beard, Hats.Headband, Goods.Broom],
            Stance = Leaning,
        },
        ["common_21"] = new("scholar", "6B4A5E", "E6C9A8", "3B3744")
        {
            IsGown = true,
            Height = 0.94f,
            Belly = 0.06f,
            Wears = [Hair.Short, Hats.Tall, Trades.Scroll],
            Stance = BothHands,
        },
        // The wood.
        ["common_22"] = new("elder_smile", "E9E4D4", "5F7F72", "5F7F72")
        {
            IsGown = true,
            HairColour = "E6E6E2",
            Wears = [Hair.Long, Hair.Whiskers, Belongings.Staff],
            Stance = Leaning,
        },
        ["common_23"] = new("forager", "4C4A55", "C9BFA8", "C8442F")
        {
            Trousers = "3B3744",
            HairColour = "4A4550",
            Wears = [Hair.Knot, Hats.Wrap, Trades.Apron, Belongings.Brush, Trades.Scroll],
            Stance = BothHands,
        },
        ["common_24"] = new("dreamer", "8FA8D0", "F6F1E6", "53619A")
        {
            Skirt = "53619A",
            IsGown = true,
            Height = 1.04f,
            HairColour = "2E3250",
            Wears = [Hair.Long, Hats.Flowers, Trades.Lantern],
            Stance = Showing,
        },
        ["common_25"] = new("mask", "4F6C7E", "C9D6DC", "C8442F")
        {
            IsGown = true,
            Height = 1.1f,
            Wears = [Hair.Short, Hats.Mask, Hats.Straw, Belongings.FeatherFan],
            Stance = Showing,
        },
        // The tea hill.
        ["common_26"] = new("elder", "5F8C8A", "E8DCC0", "3F5F68")
        {
            Height = 0.88f,
            HairColour = "FBF6EC",
            Wears = [Hair.Beard, Trades.RainCape, Trades.Cane],
            Stance = Leaning,
        },
        ["common_27"] = new("child", "7F9A86", "EFE3C6", "8F3E2C")
        {
            IsGown = true,
            Height = 0.82f,
            HeadSize = 1.12f,
            HairColour = "D9BFA0",
            Wears = [Hair.Shaven, Trades.Beads, Trades.Lantern],
            Stance = Showing,
        },
        ["common_29"] = new("veteran", "6E4A3C", "A9683F", "2F4A5E")
        {
            Width = 1.16f,
            Height = 1.1f,
            Skin = "DDA878",
            Wears = [Hair.Tail, Hats.Headband, Belongings.Scarf, Goods.Bow],
            Stance = new(new(0.16f, 0.62f, 0.18f), new(-0.48f, 0.60f, 0.14f)),
        },
        ["common_30"] = new("girl", "F1AEBE", "FFF3E4", "D9637A")
        {
            Skirt = "E98FA3",
            IsGown = true,
            Wears = [Hair.Loops, Hats.Flowers, Belongings.Basket],
            Stance = Showing,
        },
        // The southern road.
        ["common_31"] = new("merchant", "4E7A5E", "F1E4C8", "3B3744")
        {
            IsGown = true,
            Belly = 0.08f,
            Width = 1.08f,
            HairColour = "8D8890",
            Wears = [Hair.Short, Hair.Whiskers, Hats.Winged, Goods.Letter],
            Stance = Showing,
        },
        ["common_32"] = new("boy", "5FA0A8", "F6E6C4", "E09A45")
        {
            Trousers = "8A5A3C",
            Height = 0.94f,
            Wears = [Hair.Sprout, Belongings.Pack, Belongings.Pinwheel],
            Stance = Showing,
        },
        ["common_33"] = new("youth", "F1E4C8", "5F86A6", "5F86A6")
        {
            Trousers = "5F86A6",
            Skin = "E9BA8E",
            Wears = [Hair.Tail, Hats.Headband, Trades.Oar],
            Stance = new(RightHand: new(-0.44f, 0.54f, 0.12f)),
        },
        ["common_34"] = new("merchant", "A9B7C6", "C8442F", "4F9A83")
        {
            IsGown = true,
            Wears = [Hair.Long, Belongings.Scarf, Belongings.Brush, Trades.Scroll],
            Stance = BothHands,
        },
        ["common_35"] = new("forager", "A8442F", "3B3744", "E2AD4D")
        {
            Width = 1.2f,
            Trousers = "3B3744",
            Skin = "E3AE82",
            Wears = [Hair.Knot, Hats.Headband, Hair.FullBeard, Trades.Lantern],
            Stance = Showing,
        },
        // Peach Haven.
        ["common_36"] = new("elder", "D9C7A0", "DE93A6", "8F6A52")
        {
            IsGown = true,
            Height = 0.9f,
            HairColour = "FBF6EC",
            Wears = [Hair.Beard, Hats.Headband, Trades.Cane],
            Stance = Leaning,
        },
        ["common_37"] = new("hostess", "D9637A", "FBF0DC", "8F3E5C")
        {
            IsGown = true,
            Wears = [Hair.Leaning, Trades.Apron, Goods.WineJar],
            Stance = BothHands,
        },
        ["common_38"] = new("piper", "7FA56C", "F1E4C8", "E09A45")
        {
            Height = 0.72f,
            HeadSize = 1.18f,
            Trousers = "B98A52",
            Wears = [Hair.Short, Hats.Straw, Goods.Flute],
            Stance = Goods.Playing(0.72f),
        },
        ["common_39"] = new("girl", "DDE9EE", "8FB7C4", "5F86A6")
        {
            Trousers = "8FB7C4",
            Height = 0.92f,
            Wears = [Hair.Plaits, Goods.Washing],
            Stance = BothHands,
        },
        // The north.
        ["common_40"] = new("guard", "7A4038", "C9AE90", "3B4A5E")
        {
            Height = 1.12f,
            Width = 1.3f,
            Wears = [Hats.Helmet, Hair.FullBeard, Belongings.Scarf, Goods.Sabre],
            Stance = new(new(0.16f, 0.60f, 0.24f), new(-0.48f, 0.60f, 0.16f)),
        },
        ["common_41"] = new("merchant", "3F7F8C", "F4E3BE", "D9913A")
        {
            IsGown = true,
            Belly = 0.05f,
            Skin = "D29A6A",
            HairColour = "35303A",
            Wears = [Hair.Short, Hair.FullBeard, Hats.Turban, Belongings.Pack],
            Stance = Showing,
        },
        ["common_42"] = new("forager", "6A5A4C", "C9AE90", "4F7F96")
        {
            Height = 1.06f,
            Skin = "D9A272",
            HairColour = "8D8890",
            Wears = [Hair.Tail, Hair.Whiskers, Belongings.Scarf, Goods.Falcon],
            Stance = new(new(0.12f, 0.60f, 0.24f), new(-0.46f, 0.74f, 0.20f)),
        },
        ["common_43"] = new("steward", "4E6F8F", "E6DCCB", "9A6B42")
        {
            IsGown = true,
            HairColour = "F3EEE2",
            Wears = [Hair.Short, Hair.FullBeard, Hats.Fur, Belongings.Staff],
            Stance = Leaning,
        },
        ["common_44"] = new("man", "8C6E58", "C9AE90", "A8552F")
        {
            Width = 1.1f,
            Trousers = "5A4238",
            Skin = "E3AE82",
            Wears = [Hair.Short, Hats.Fur, Goods.Bow],
            Stance = new(new(0.16f, 0.62f, 0.18f), new(-0.48f, 0.60f, 0.14f)),
        },
        ["common_45"] = new("fisher", "C7697A", "F6E6C4", "5E4A7A")
        {
            Skirt = "5E4A7A",
            IsGown = true,
            Wears = [Hair.Plaits, Belongings.Scarf, Goods.Letter],
            Stance = Showing,
        },
        // The sea.
        ["common_46"] = new("ferryman", "E6DCCB", "6C93B0", "2F5F78")
        {
            Trousers = "6C93B0",
            Skin = "C98F60",
            HairColour = "8D8890",
            Wears = [Hair.Shaven, Hair.FullBeard, Hats.Headband, Goods.Rake],
            Stance = new(RightHand: new(-0.44f, 0.54f, 0.12f)),
        },
        ["common_47"] = new("girl", "2F8F96", "F6F1E6", "F2A98C")
        {
            Trousers = "F6F1E6",
            Skin = "E0AC7C",
            Wears = [Hair.Tail, Hats.Headband, Goods.Shell],
            Stance = Showing,
        },
        ["common_48"] = new("guard", "2F4A6E", "F1E4C8", "C8442F")
        {
            Height = 1.14f,
            Width = 1.24f,
            Belly = 0.04f,
            Skin = "D29A6A",
            HairColour = "8D8890",
            Wears = [Hair.Knot, Hair.FullBeard, Hats.Headband, Trades.Oar],
            Stance = new(RightHand: new(-0.46f, 0.54f, 0.12f)),
        },
        ["common_49"] = new("elder", "8FC0A8", "FBF4E4", "C8442F")
        {
            IsGown = true,
            Height = 0.86f,
            HeadSize = 1.1f,
            HairColour = "FBF6EC",
            Wears = [Hair.Beard, Goods.Gourd, Belongings.Staff],
            Stance = Leaning,
        },
        ["common_50"] = new("sage", "B9D0E0", "FBF6EC", "3F6F9A")
        {
            Skirt = "3F6F9A",
            IsGown = true,
            HairColour = "8FA8C0",
            Wears = [Hair.Loops, Belongings.Scarf, Goods.Flute],
            Stance = Goods.Playing(1),
        },
        // The western mountains.
        ["common_51"] = new("steward", "35424E", "B98A52", "C8442F")
        {
            Width = 1.22f,
            Skin = "DDA878",
            HairColour = "B4B0B4",
            Wears = [Hair.Knot, Hair.FullBeard, Belongings.Scarf, Goods.Sabre],
            Stance = new(new(0.16f, 0.60f, 0.24f), new(-0.48f, 0.60f, 0.16f)),
        },
        ["common_52"] = new("child", "8C97A8", "D9DEE2", "8F5B3E")
        {
            IsGown = true,
            Height = 0.68f,
            HeadSize = 1.22f,
            HairColour = "D9BFA0",
            Wears = [Hair.Shaven, Goods.Broom],
            Stance = Leaning,
        },
        ["common_53"] = new("hostess", "8C6E9C", "F1E4C8", "3F5F86")
        {
            IsGown = true,
            Height = 0.84f,
            HairColour = "E6E6E2",
            Wears = [Hair.Short, Hats.Headscarf, Trades.Apron, Goods.TeaPot],
            Stance = new(new(0.06f, 0.60f, 0.25f), new(-0.42f, 0.72f, 0.16f)),
        },
    };
}
