/*
 * Pairs the name of each view with the screen it starts from and the clicks that lead to it, and
 * carries out a single click. The clicks of an entry build on each other: at the altar,
 * "works/Auto" comes after a pet has been picked from the grid. ClickOn looks for the node anew at
 * each call, so the entries hold only as long as the interface keeps these node names.
 */
namespace Game.Tests.App;

/// <content>What players see after a click or two on the screens of their pets and goods.</content>
sealed partial class PicturedTour
{
    /// <summary>Each click names the end of a node's path.</summary>
    static readonly (string Name, string Screen, string[] Clicks)[] Clicked =
    [
        ("pets, gear of another", "Tab_Pet_Equipment", ["/Next"]),
        ("pets, piece of gear", "Tab_Pet_Equipment", ["/Part_0"]),
        ("pets, choose another", "Tab_Pet_Attribute", ["petFigure"]),
        ("pets, more stats", "Tab_Pet_Attribute", ["/Info"]),
        ("pets, details", "Tab_Pet_Attribute", ["/More"]),
        ("pets, feed", "Tab_Pet_Attribute", ["/addPetExpBtn"]),
        ("pets, skill books", "Tab_Pet_Skill", ["/Books"]),
        ("pets, more room", "Tab_Pet_Cage", ["/addBtn"]),
        ("pets, skills of another", "Tab_Pet_Skill", ["/Next", "/Next"]),
        ("hero, talent to raise", "Tab_Player_Talent", ["/Upgrade"]),
        ("hero, title to wear", "Tab_Player_Title", ["TitleCellPrefab"]),
        ("hero, another mount", "Tab_Player_Mount", ["_grid/1"]),
        ("bag, sale", "Tab_Packet_All", ["/sellBtn"]),
        ("bag, more room", "Tab_Packet_All", ["/addBtn"]),
        ("bag, gear", "Tab_Packet_All", ["ItemCell_22101"]),
        ("forge, choose gear", "forge Shengxing", ["/Anvil/_equipmentItemPos"]),
        ("shop, purchase", "shop 1001", ["/buyBtn"]),
        ("mall, purchase", "mall", ["/buyBtn"]),
        ("renew, new values", "renew", ["/Shuffle"]),
        ("mix, one parent", "mix", ["choices/Scroll/Grid/PetTextureCellPrefab"]),
        ("mix, two parents", "mix", ["choices/Scroll/Grid/PetTextureCellPrefab", "choices/Scroll/Grid/PetTextureCellPrefab"]),
        ("mix, about a result", "mix", ["choices/Scroll/Grid/PetTextureCellPrefab", "choices/Scroll/Grid/PetTextureCellPrefab", "NewPetsGroup/PetMixResultCell/showBtn"]),
        ("altar, pet", "altar", ["choices/Scroll/Grid/PetTextureCellPrefab"]),
        ("altar, materials", "altar", ["choices/Scroll/Grid/PetTextureCellPrefab", "works/Auto"]),
        ("calls, ten pets", "calls", ["SuperButton", "", ""]),
        ("shown pet, gear", "shown pet", ["TabButton_2"]),
        ("shown pet, tricks", "shown pet", ["TabButton_3"]),
        ("handbook, parents", "handbook", ["/Pedigree"]),
        ("calls, pet", "calls", ["Lv1Button", "", ""]),
    ];


    /// <summary>
    /// Takes the first active node whose path ends this way, after dropping "(Clone)", so that
    /// "TitleCellPrefab" also finds "TitleCellPrefab(Clone)". A leading slash demands the whole
    /// name: "/Next" doesn't match a node called "GoNext". If nothing matches, that is only written
    /// to the console, and the run goes on.
    /// </summary>
    void ClickOn(string end)
    {
        // Some things take their time.
        if (end == "")
            Play.Step(45);
        else if (Layer.AllBelow().FirstOrDefault(node => node.ActiveInHierarchy && node.Path.Replace("(Clone)", "").EndsWith(end, StringComparison.Ordinal)) is { } node)
            Loop.Click(node);
        else
            Console.WriteLine("Nothing to click: " + end);
        // Follows all three branches, so "" waits 45 + 40 = 85 steps, and a click followed by two
        // of them takes 40 + 85 + 85 = 210.
        Play.Step(40);
    }
}
