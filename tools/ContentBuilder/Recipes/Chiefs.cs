using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>
/// Who leads others of his species: the same body in a coat of his own, which has to tell him from them across a whole stage,
/// and with what his name says of him.
/// </summary>
static class Chiefs
{
    /// <summary>By the names of the models that the others have.</summary>
    public static readonly IReadOnlyDictionary<string, Creature> Pets = new Dictionary<string, Creature>
    {
        // A phantom in the blue of the last hour before night.
        ["pet_1001"] = FourLeggedPets.Fox with { Dyes = [("FBEFD9", "8C8FC4"), ("F2B98A", "C9B7E6"), ("F0A898", "E3A9C9")] },
        // Golden, under a leaf in autumn, and old.
        ["pet_1002"] = With(UprightPets.Frog, Beard) with { Dyes = [("6FB08C", "E3A233"), ("D6E3B4", "FBE3A0"), ("4A8F68", "B9502F"), ("8CC49B", "EFA35A"), ("3F7A5C", "8E3F2C"), ("2F5F48", "7A3527"), ("EE93A0", "FBF0CF")] },
        ["pet_1003"] = UprightPets.Bear with { Face = "bear_king", Dyes = [("7A6257", "B5532E"), ("4F423F", "5E2A24"), ("C99A82", "F0B98C"), ("8DA862", "E0B04A"), ("7FA35B", "E0B04A")] },
        // A persimmon that has hung until the frost.
        ["pet_1004"] = WingedPets.Owl with { Dyes = [("E8743B", "6B4A78"), ("D9622F", "553A63"), ("FDF0D2", "F4D48A")] },
        // Steamed and dried, as the dearest roots are.
        ["pet_1005"] = UprightPets.Ginseng with { Dyes = [("F0C48C", "B4583E"), ("9A6B42", "6E3226"), ("B98552", "7E3A2B"), ("D2452F", "33557E"), ("6F9A55", "D9A036"), ("A4C47C", "F2CE6E")] },
        // Golden wool under red blossoms.
        ["pet_1006"] = FourLeggedPets.Lamb with { Dyes = [("FDF7EA", "F0B33E"), ("B18C74", "7A4A3A"), ("EE8F9C", "D9402F"), ("C94F6A", "8E2430")] },
        ["pet_1007"] = WingedPets.Moth with { Dyes = [("7A68A6", "C8402F"), ("CFA9BC", "F0A94A"), ("EBD3D6", "F8D58C"), ("CB4531", "35577A"), ("EFA93E", "E4573A"), ("C8662F", "8E2F24")] },
        // From the grove of purple bamboo, with a lantern on its head.
        ["pet_1012"] = With(GardenPets.Shoot, Lantern) with { Top = 1.15f, Dyes = [("BDB463", "9A6A9C"), ("9C9347", "6E4674"), ("7A6530", "4E3354"), ("6FAE4C", "E3B23F")] },
        // A yellow peach that has had too much wine.
        ["pet_1013"] = With(GardenPets.Peach, Gourd) with { Face = "peach_drunk", Dyes = [("F4A597", "F6BE3C"), ("E0705F", "D8482F"), ("FDE0CC", "FFF0B4")] },
        // Its cloud brings thunder, and it has stolen the membrane of a flute.
        ["pet_1015"] = With(GardenPets.Sparrow, Membrane) with { Face = "sparrow_thunder", Dyes = [("7FB0D4", "B0619E"), ("86B5D6", "B869A6"), ("5A8AB0", "7E3F76"), ("6C9EC6", "9C528C"), ("FFFFFF", "7C7893"), ("BFDCEA", "F2CF5B")] },
    };

    static Creature With(Creature pet, Func<CreatureBones, IEnumerable<Part>> things) => pet with { Own = bones => [.. pet.Own(bones), .. things(bones)] };

    static IEnumerable<Part> Beard(CreatureBones bones) =>
    [
        new Part("FBF6EC", new Ball(new(0, 0.555f, 0.195f), new(0.095f, 0.065f, 0.050f)), new Limb(new(0, 0.54f, 0.205f), 0.055f, new(0, 0.41f, 0.235f), 0.014f))
        {
            Grid = 0.014f,
        }.On(bones["Head"]),
    ];

    static IEnumerable<Part> Lantern(CreatureBones bones) =>
    [
        new Part("E2452F", new Ball(new(0, 0.965f, -0.01f), new(0.135f, 0.105f, 0.135f)))
        {
            Patches = [new Patch("FFD36B", new Ball(new(0, 0.955f, -0.01f), new(0.2f, 0.045f, 0.2f)), 0.05f)],
        }.On(bones["Crest"]),
        new Part("F2C14E", new Ball(new(0, 0.865f, -0.01f), new(0.065f, 0.022f, 0.065f))).On(bones["Crest"]),
        new Part("F2C14E", new Ball(new(0, 1.065f, -0.01f), new(0.065f, 0.022f, 0.065f))).On(bones["Crest"]),
    ];

    /// <summary>In its right hand, on the side of whom it fights.</summary>
    static IEnumerable<Part> Gourd(CreatureBones bones) =>
    [
        new Part("B5702F", new Ball(new(-0.43f, 0.17f, 0.07f), new(0.085f, 0.08f, 0.085f)), new Ball(new(-0.43f, 0.285f, 0.07f), new(0.052f, 0.05f, 0.052f))) { Melt = 0.02f }
        .On(bones["RightArm"]),
        new Part("C8402F", new Ball(new(-0.43f, 0.235f, 0.07f), new(0.05f, 0.016f, 0.05f)), new Limb(new(-0.43f, 0.33f, 0.07f), 0.018f, new(-0.43f, 0.36f, 0.07f), 0.022f)) { Melt = 0 }
        .On(bones["RightArm"]),
    ];

    static IEnumerable<Part> Membrane(CreatureBones bones) =>
    [
        new Part("FBF0CC", new Limb(new(0, 0.285f, 0.325f), 0.034f, new(0.035f, 0.185f, 0.335f), 0.036f) { Flat = new(0, 0, 0.7f) }) { Grid = 0.011f }.On(bones["Head"]),
    ];
}
