/*
 * Maps the path of each model to a function that builds its Figure. The table starts with entries
 * worked out from Wayfarers and Chiefs, and the ones written out below are then set on top. It
 * holds functions, not figures, so a figure is only modelled when somebody calls its entry, and a
 * second call builds it again. The descriptions of the people written out here are made once, when
 * the table is first used. One recipe may serve several paths, as Fox does for pet_1001 and
 * pet_301.
 */
using ContentBuilder.Bodies;

namespace ContentBuilder.Recipes;

/// <summary>Everyone who appears, by the path of his model. A new person is a few lines here.</summary>
static class Cast
{
    /// <summary>
    /// The order decides who wins. The constructor first adds the computed entries, and two equal
    /// paths among those throw an ArgumentException, which makes the first use of Cast fail. The
    /// entries in brackets below assign instead of adding, so they silently replace an earlier one
    /// with the same path: if Wayfarers had a key common_05, its figure would give way to the
    /// forager. A path written twice below would likewise keep only its last figure. Chiefs get the
    /// ending .chief, which keeps them apart from the ordinary pets.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Figure>> Figures = new Dictionary<string, Func<Figure>>(
        Wayfarers.People.Select(static one => KeyValuePair.Create<string, Func<Figure>>("NPC/Common/" + one.Key, one.Value.Build))
            .Concat(Chiefs.Pets.Select(static one => KeyValuePair.Create<string, Func<Figure>>($"Pet/{one.Key}.chief", one.Value.Build))))
    {
        // In each entry the path is what tells people apart, not the first argument, which may
        // repeat: guard stands for both common_01 and common_13. Colours are six hex digits. A
        // Stance takes the left hand first, at positive x, and the right hand second, at negative
        // x; naming only RightHand leaves the left one at its default. Things that hang on the
        // Held bone follow the right hand, so moving that hand moves the spear or fan with it.
        // Only the two heroes name their Meshes, for hair, face and body in this order.
        ["Hero/Boy/Skeleton/boy_bip_01"] = new Person("boy", Robe: "4A6FA5", Trim: "FBF4E4", Sash: "D2452F")
        {
            Meshes = ("boy_hair_001", "boy_face_001", "boy_body_001"),
            Wears = [Hair.Knot, Belongings.Scarf, Belongings.Brush],
            Stance = Stance.HandOnBelt,
            LeadsPets = true,
        }.Build,
        ["Hero/Girl/Skeleton/girl_bip_01"] = new Person("girl", Robe: "FBF0DC", Trim: "F6B7A2", Sash: "E2604F")
        {
            Meshes = ("girl_hair_01", "girl_face_01", "girl_body_01"),
            Skirt = "62AD8C",
            IsGown = true,
            Trousers = "D2452F",
            Wears = [Hair.Buns, Belongings.Fan],
            Stance = new(RightHand: new(-0.40f, 0.66f, 0.12f)),
            LeadsPets = true,
        }.Build,
        ["NPC/Common/common_01"] = new Person("guard", Robe: "64788C", Trim: "E2AD4D", Sash: "D2452F")
        {
            Height = 1.1f,
            Width = 1.28f,
            Wears = [Hats.Helmet, Belongings.Spear],
            Stance = new(new(0.10f, 0.60f, 0.28f), new(-0.60f, 0.52f, 0.06f)),
        }.Build,
        ["NPC/Common/common_02"] = new Person("merchant", Robe: "85587B", Trim: "E8B350", Sash: "E8B350")
        {
            IsGown = true,
            Belly = 0.075f,
            Trousers = "5C4438",
            Wears = [Hair.Short, Hats.Cap, Belongings.Pack],
            Stance = new(new(0.03f, 0.58f, 0.32f), new(-0.42f, 0.88f, 0.12f)),
        }.Build,
        ["NPC/Common/common_03"] = new Person("elder", Robe: "97795A", Trim: "F3E9D6", Sash: "5E7690")
        {
            IsGown = true,
            Height = 0.92f,
            HairColour = "FBF6EC",
            Wears = [Hair.Beard, Belongings.Staff],
            Stance = new(new(0.04f, 0.56f, 0.25f), new(-0.34f, 0.50f, 0.16f)),
        }.Build,
        ["NPC/Common/common_04"] = new Person("child", Robe: "EFBB50", Trim: "FBF4E4", Sash: "D2452F")
        {
            Height = 0.7f,
            HeadSize = 1.2f,
            Trousers = "DB5A45",
            Wears = [Hair.Tufts, Belongings.Pinwheel],
            Stance = new(new(0.50f, 0.68f, 0.05f), new(-0.48f, 0.72f, 0.08f)),
        }.Build,
        ["NPC/Common/common_05"] = new Person("forager", Robe: "7E8F5A", Trim: "E7D8B0", Sash: "B5653A")
        {
            Trousers = "6E5A48",
            Skin = "E9BA8E",
            Wears = [Hair.Knot, Trades.HerbBasket, Goods.Sickle],
            Stance = new(new(0.10f, 0.60f, 0.24f), new(-0.44f, 0.62f, 0.14f)),
        }.Build,
        ["NPC/Common/common_06"] = new Person("hostess", Robe: "A9C48A", Trim: "FBF4E4", Sash: "C7697A")
        {
            Skirt = "4F8A78",
            IsGown = true,
            Belly = 0.03f,
            Wears = [Hair.Loops, Goods.TeaPot],
            Stance = new(new(0.06f, 0.60f, 0.25f), new(-0.42f, 0.72f, 0.16f)),
        }.Build,
        ["NPC/Common/common_07"] = new Person("scholar", Robe: "F1EAD8", Trim: "8FB0C6", Sash: "3F5F86")
        {
            IsGown = true,
            Width = 0.92f,
            Wears = [Hair.Short, Hats.Square, Goods.BookRack, Trades.Scroll],
            Stance = new(new(0.19f, 0.63f, 0.33f), new(-0.19f, 0.63f, 0.33f)),
        }.Build,
        // Also stands in for anyone whose own model is missing.
        ["NPC/Common/common_08"] = new Person("fisher", Robe: "F4EEE2", Trim: "4F9A83", Sash: "E0788C")
        {
            Height = 0.88f,
            HeadSize = 1.08f,
            Trousers = "5FA3AC",
            Skin = "EDBC8E",
            Wears = [Hair.Plaits, Hats.Leaf, Goods.Fish],
            Stance = new(new(0.20f, 0.62f, 0.16f), new(-0.48f, 0.72f, 0.14f)),
        }.Build,
        ["NPC/Common/common_09"] = new Person("ferryman", Robe: "4F7F96", Trim: "F1E4C8", Sash: "E09A45")
        {
            Trousers = "B79C72",
            HairColour = "E6E6E2",
            Wears = [Hair.Knot, Hair.Whiskers, Hats.Headband, Trades.Rod],
            Stance = new(RightHand: new(-0.36f, 0.58f, 0.16f)),
        }.Build,
        ["NPC/Common/common_10"] = new Person("innkeeper", Robe: "B07A48", Trim: "4A4152", Sash: "3B3744")
        {
            IsGown = true,
            Belly = 0.07f,
            Width = 1.1f,
            HairColour = "5F5A62",
            Wears = [Hair.Short, Hats.Cap, Trades.Tray],
            Stance = new(new(0.24f, 0.60f, 0.18f), new(-0.24f, 0.68f, 0.30f)),
        }.Build,
        ["NPC/Common/common_11"] = new Person("woman", Robe: "7FA56C", Trim: "FBF4E4", Sash: "A4634A")
        {
            Trousers = "6E6A58",
            Wears = [Hair.Leaning, Trades.HerbBasket],
            Stance = new(new(0.17f, 0.74f, 0.18f), new(-0.17f, 0.74f, 0.18f)),
        }.Build,
        ["NPC/Common/common_12"] = new Person("elder_smile", Robe: "E0A13C", Trim: "B4553A", Sash: "8F3E2C")
        {
            IsGown = true,
            HairColour = "D9BFA0",
            Wears = [Hair.Shaven, Trades.Beads, Trades.RingStaff],
            Stance = new(new(0.02f, 0.70f, 0.26f), new(-0.42f, 0.54f, 0.10f)),
        }.Build,
        ["NPC/Common/common_13"] = new Person("guard", Robe: "5D5560", Trim: "A9683F", Sash: "D2452F")
        {
            Width = 1.26f,
            Height = 1.04f,
            Skin = "E3AE82",
            Wears = [Hair.Knot, Hats.Wrap, Trades.Apron, Trades.Hammer],
            Stance = new(new(0.30f, 0.56f, 0.10f), new(-0.42f, 0.70f, 0.16f)) { Held = new(0, 0, 24) },
        }.Build,
        ["NPC/Common/common_14"] = new Person("youth", Robe: "DDB566", Trim: "F6EFDD", Sash: "4F6C8E")
        {
            IsGown = true,
            Wears = [Hair.Short, Hats.Soft, Trades.Scroll],
            Stance = new(new(0.19f, 0.63f, 0.33f), new(-0.19f, 0.63f, 0.33f)),
        }.Build,
        ["NPC/Common/common_15"] = new Person("elder_smile", Robe: "7D6A8C", Trim: "A9BC95", Sash: "B5493A")
        {
            IsGown = true,
            Height = 0.84f,
            HeadSize = 1.06f,
            HairColour = "C4BFC2",
            Wears = [Hair.Round, Hats.BrowBand, Trades.HerbBasket, Trades.Cane],
            Stance = new(new(0.05f, 0.58f, 0.24f), new(-0.32f, 0.50f, 0.20f)),
        }.Build,
        // Nobody but their mother can tell them apart, so one is always red and one always blue.
        ["NPC/Common/common_16"] = Twin("D65745", "4F86A6").Build,
        ["NPC/Common/common_17"] = Twin("4F8FB0", "D65745").Build,
        ["NPC/Common/common_18"] = new Person("ferryman", Robe: "5E7A78", Trim: "E8DCC0", Sash: "C8442F")
        {
            Trousers = "8C8170",
            Skin = "DDA878",
            HairColour = "EFE9DC",
            Wears = [Hair.Short, Hair.FullBeard, Hats.Straw, Trades.RainCape, Trades.Oar],
            Stance = new(RightHand: new(-0.44f, 0.54f, 0.12f)),
        }.Build,
        ["NPC/Common/common_19"] = new Person("girl", Robe: "FAF5EC", Trim: "B3233C", Sash: "8E1B33")
        {
            Skirt = "B3233C",
            IsGown = true,
            Wears = [Hair.Long, Hats.Flowers, Trades.Lute],
            Stance = new(new(0.17f, 0.82f, 0.30f), new(-0.10f, 0.60f, 0.36f)),
        }.Build,
        ["NPC/Common/common_28"] = new Person("steward", Robe: "3F4E6B", Trim: "C9A45A", Sash: "8F3E2C")
        {
            IsGown = true,
            Belly = 0.05f,
            Height = 1.04f,
            HairColour = "8D8890",
            Wears = [Hair.Short, Hair.Whiskers, Hats.Tall, Goods.Abacus],
            Stance = new(new(0.21f, 0.62f, 0.34f), new(-0.21f, 0.62f, 0.34f)),
        }.Build,
        ["NPC/Plot/plot_111"] = new Person("hermit", Robe: "F7F1E4", Trim: "8FB7C4", Sash: "6C93B0")
        {
            IsGown = true,
            Height = 1.06f,
            HairColour = "DCE3EA",
            Wears = [Hair.Long, Hats.Antlers, Belongings.FeatherFan],
            Stance = new(new(0.03f, 0.58f, 0.24f), new(-0.40f, 0.64f, 0.14f)),
            LeadsPets = true,
        }.Build,
        ["NPC/Other/Teleport"] = static () => Gate.Build("58A892"),
        ["NPC/Other/Teleport2"] = static () => Gate.Build("D2452F"),
        ["NPC/Other/Teleport3"] = static () => Gate.Build("E2AD4D"),
        ["NPC/Common/collect_01"] = Herb.Build,
        ["NPC/Common/collect_02"] = Ore.Build,
        ["NPC/Common/collect_03"] = Barrier.Build,
        ["Pet/pet_1001"] = FourLeggedPets.Fox.Build,
        ["Pet/pet_1002"] = UprightPets.Frog.Build,
        ["Pet/pet_1003"] = UprightPets.Bear.Build,
        ["Pet/pet_1004"] = WingedPets.Owl.Build,
        ["Pet/pet_1005"] = UprightPets.Ginseng.Build,
        ["Pet/pet_1006"] = FourLeggedPets.Lamb.Build,
        ["Pet/pet_1007"] = WingedPets.Moth.Build,
        ["Pet/pet_1008"] = FourLeggedPets.Tortoise.Build,
        ["Pet/pet_1009"] = WingedPets.Crane.Build,
        ["Pet/pet_1010"] = RiddenPets.Deer.Build,
        ["Pet/pet_1011"] = RiddenPets.Dragon.Build,
        ["Pet/pet_1012"] = GardenPets.Shoot.Build,
        ["Pet/pet_1013"] = GardenPets.Peach.Build,
        ["Pet/pet_1014"] = GardenPets.Cat.Build,
        ["Pet/pet_1015"] = GardenPets.Sparrow.Build,
        ["Pet/pet_1016"] = UprightPets.Evil.Build,
        // Stands in for pets whose own model is missing.
        ["Pet/pet_301"] = FourLeggedPets.Fox.Build,
        // Asked for when a species names no look.
        ["Pet/pet_12"] = WingedPets.Owl.Build,
    };

    /// <summary>
    /// Everything but the two colours is shared, so that a change here reaches both twins and they
    /// stay alike. Robe comes before trousers, and as both are strings the compiler does not notice
    /// a swap: Twin("D65745", "4F86A6") is the red one with blue trousers. Height and head size
    /// repeat those of the child in common_04 but are not tied to them, so a change there has to be
    /// made here as well if the children are to stay the same size.
    /// </summary>
    static Person Twin(string robe, string trousers) => new("child", robe, Trim: "FBF4E4", Sash: "E2AD4D")
    {
        Height = 0.7f,
        HeadSize = 1.2f,
        Trousers = trousers,
        Wears = [Hair.Sprout, Trades.Lantern],
        Stance = new(new(0.46f, 0.64f, 0.08f), new(-0.46f, 0.66f, 0.14f)),
    };
}
