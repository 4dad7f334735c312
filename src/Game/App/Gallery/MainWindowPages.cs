/*
 * Opens the main window over a village scene, on the function and tab that each page names. Build
 * sets the stage and adds a WindowOpener, which calls Open at its third update. Open sets the
 * language, fills the tables, the player and the backpack, lets Prepare add to them, and then
 * opens the window through ProxyMainModule. The window and the language are static state, so
 * WindowOpener closes the one and resets the other when the page goes.
 */
using System.Numerics;
using Game.Features.MainWindow;
using Game.Model;

namespace Game.App.Gallery;

/// <summary>The main window as it opens over the village, on one of its functions.</summary>
abstract class MainWindowPage(string name, string function, string tab, string language = I18nMessagesManager.DefaultLanguage)
    : StagePage("Main window, " + name), IGalleryPage
{
    /// <summary>
    /// The class names IGalleryPage again so that this answer is the one used through the
    /// interface, which is how the gallery holds its pages.
    /// </summary>
    bool IGalleryPage.FillsScreen => true;

    /// <summary>Has only the functions that are open from the start, and one tab in the backpack.</summary>
    protected virtual bool IsNew => false;

    /// <summary>Gives the player what the page shows.</summary>
    protected virtual void Prepare() { }

    protected override void Build(SceneObject world, Camera camera)
    {
        camera.Node.Name = "MainCamera";
        // If the scene doesn't load, the window still opens, with nothing behind it.
        Resources.Load<SceneObject>("Scenes/1340")?.Copy(world);
        LookAt(camera, new Vector3(1, 0, 0));
        camera.Node.Add<WindowOpener>().Open = Open;
    }

    void Open()
    {
        I18nMessagesManager.SetLanguage(language);
        // The FunctionOpen table decides what is locked. A new player has grade 1 and gets rows 1
        // to 71, each asking for grade 2; for other players the range is empty and no row asks for
        // a grade.
        DataCache.setup(new()
        {
            [typeof(Tab).FullName!] = new DataList { items = [new Tab { id = 1, type = 1, order = 1, key = UITabViewController.Tab_Packet_All, name = "全部" }] },
            [typeof(StaticConfig).FullName!] = new DataList
            {
                items =
                [
                    new StaticConfig { id = QVStaticConfigs.PET_OPEN_MAX_GRADE, value = "100" },
                    new StaticConfig { id = QVStaticConfigs.FIGHTING_FACTOR_1, value = "1000" },
                    new StaticConfig { id = QVStaticConfigs.FIGHTING_FACTOR_2, value = "1000" },
                ],
            },
            [typeof(PetLevel).FullName!] = new DataList { items = [new PetLevel { id = 7, maxGrade = 84 }] },
            [typeof(FunctionOpen).FullName!] = new DataList { items = [.. Enumerable.Range(1, IsNew ? 71 : 0).Select(static id => new FunctionOpen { id = id, grade = 2 })] },
        });
        PlayerModel.Instance.UpdateDto(new QVPlayerDto
        {
            id = "1",
            grade = IsNew ? 1 : 66,
            guildId = IsNew ? "" : "1",
            wealth = IsNew ? new() : new() { silver = 15_990_000, gold = 1_253_280 },
        });
        PacketModel.Instance.setDto(new BackpackDto { capability = 64, maxCapability = 160, dtos = [] });
        // Runs after the common data, so that a page can add to it or replace it, and before the
        // window opens.
        Prepare();
        // Open is not told the function or the tab, so both are set before the call.
        ProxyMainModule.CurrFunType = function;
        ProxyMainModule.CurrTabType = tab;
        ProxyMainModule.Open(false);
    }

    /// <summary>Opens the window after the world's first picture, and closes it with the page.</summary>
    sealed class WindowOpener : Component
    {
        public Action? Open;
        int _frames;

        protected override void OnUpdate()
        {
            // Counts before it compares, so Open runs once, at the third update; later counts pass
            // by.
            if (++_frames == 3)
                Open?.Invoke();
        }

        protected override void OnDestroyed()
        {
            ProxyMainModule.Close();
            I18nMessagesManager.SetLanguage(I18nMessagesManager.DefaultLanguage);
        }
    }
}

sealed class MainWindowPetPage() : MainWindowPage("pets", UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Attribute)
{
    protected override void Prepare()
    {
        // The experience is 1,048,210 of 1,675,000 needed, about 63 percent. Level 7 matches the
        // PetLevel row in Open, whose maxGrade of 84 lies above grade 58. The pet, race and
        // petGrade are given as objects, as Open puts down no tables for them.
        var fox = new PetDto
        {
            id = "1",
            petId = 1001,
            name = "云中谁寄锦书来吗",
            grade = 58,
            level = 7,
            intimate = 999,
            nature = 1,
            exp = 1_048_210,
            initPower = 138,
            initAgility = 121,
            initIntelligence = 46,
            initEndurance = 104,
            initSpirit = 72,
            equipmentDtos = [],
            simpleBattlePropertiesDto = new() { maxHp = 520, phyAttack = 148, phyDefense = 61, magicAttack = 56, magicDefense = 44, actionSpeed = 131, treatment = 77 },
            pet = new Pet { id = 1001, population = 1, shapeType = 2, rarity = 2 },
            race = new Race { name = "走兽" },
            petGrade = new PetGrade { needExp = [1_675_000] },
        };
        // The model is shared, so a pet chosen earlier is let go before the new list comes in.
        PetCageModel.Instance.CurrPet = null;
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [fox], capability = 20, maxCapability = 100, followPetId = "" });
    }
}

sealed class MainWindowHubPage() : MainWindowPage("hub", UITabViewController.FUN_DONGFU, UITabViewController.Tab_Dongfu_Main);

sealed class MainWindowForgePage() : MainWindowPage("forge in English", UITabViewController.FUN_INTENSIFY, UITabViewController.Fun_Intensify_Pet_Xilian, I18nMessagesManager.EnglishLanguage);

/// <summary>
/// Its tab is the key of the single Tab row that Open puts down. It has no Prepare, so the bag
/// stays empty, with a capability of 64 out of 160.
/// </summary>
sealed class MainWindowBagPage() : MainWindowPage("bag of a new player", UITabViewController.FUN_PACKET, UITabViewController.Tab_Packet_All)
{
    protected override bool IsNew => true;
}
