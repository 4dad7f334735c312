namespace ContentBuilder.Recipes;

/// <summary>Who leads others of his species: the same body in a coat of his own, which has to tell him from them across a whole stage.</summary>
static class Chiefs
{
    /// <summary>By the names of the models that the others have.</summary>
    public static readonly IReadOnlyDictionary<string, Creature> Pets = new Dictionary<string, Creature>
    {
        // A phantom in the blue of the last hour before night.
        ["pet_1001"] = FourLeggedPets.Fox with { Dyes = [("FBEFD9", "8C8FC4"), ("F2B98A", "C9B7E6"), ("F0A898", "E3A9C9")] },
        // Golden, under a leaf in autumn.
        ["pet_1002"] = UprightPets.Frog with { Dyes = [("6FB08C", "E3A233"), ("D6E3B4", "FBE3A0"), ("4A8F68", "B9502F"), ("8CC49B", "EFA35A"), ("3F7A5C", "8E3F2C"), ("2F5F48", "7A3527"), ("EE93A0", "FBF0CF")] },
        ["pet_1003"] = UprightPets.Bear with { Dyes = [("7A6257", "B5532E"), ("4F423F", "5E2A24"), ("C99A82", "F0B98C"), ("8DA862", "E0B04A"), ("7FA35B", "E0B04A")] },
        // A persimmon that has hung until the frost.
        ["pet_1004"] = WingedPets.Owl with { Dyes = [("E8743B", "6B4A78"), ("D9622F", "553A63"), ("FDF0D2", "F4D48A")] },
        // Steamed and dried, as the dearest roots are.
        ["pet_1005"] = UprightPets.Ginseng with { Dyes = [("F0C48C", "B4583E"), ("9A6B42", "6E3226"), ("B98552", "7E3A2B"), ("D2452F", "33557E"), ("6F9A55", "D9A036"), ("A4C47C", "F2CE6E")] },
        // Golden wool under red blossoms.
        ["pet_1006"] = FourLeggedPets.Lamb with { Dyes = [("FDF7EA", "F0B33E"), ("B18C74", "7A4A3A"), ("EE8F9C", "D9402F"), ("C94F6A", "8E2430")] },
        ["pet_1007"] = WingedPets.Moth with { Dyes = [("7A68A6", "C8402F"), ("CFA9BC", "F0A94A"), ("EBD3D6", "F8D58C"), ("CB4531", "35577A"), ("EFA93E", "E4573A"), ("C8662F", "8E2F24")] },
        // From the grove of purple bamboo.
        ["pet_1012"] = GardenPets.Shoot with { Dyes = [("BDB463", "9A6A9C"), ("9C9347", "6E4674"), ("7A6530", "4E3354"), ("6FAE4C", "E3B23F")] },
        // A yellow peach.
        ["pet_1013"] = GardenPets.Peach with { Dyes = [("F4A597", "F6BE3C"), ("E0705F", "D8482F"), ("FDE0CC", "FFF0B4")] },
        // Its cloud brings thunder.
        ["pet_1015"] = GardenPets.Sparrow with { Face = "sparrow_thunder", Dyes = [("7FB0D4", "B0619E"), ("86B5D6", "B869A6"), ("5A8AB0", "7E3F76"), ("6C9EC6", "9C528C"), ("FFFFFF", "7C7893"), ("BFDCEA", "F2CF5B")] },
    };
}
