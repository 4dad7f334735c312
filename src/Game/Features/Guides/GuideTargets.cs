/*
 * Compile-time strings that guides hand to `Lead` or `SceneObject.Find`, so that a step names its
 * target instead of spelling out the hierarchy. Shared prefixes are joined into longer paths, and
 * `Buttons` builds some of its own on `Places`, so changing one prefix moves every path below it.
 * The compiler can't check a path against the scene: after a node is renamed the code still
 * builds, and the lookup misses only while the game runs.
 */
namespace Game.Features.Guides;

/// <summary>Where the tutorial finds what it points at: paths from a screen on, as they are while the game runs.</summary>
static class GuideTargets
{
    /// <summary>
    /// These prefixes end in a slash and take the next name directly: `Corner` is
    /// "MainUIObject/TopRightAnchor/", so `Map` becomes "MainUIObject/TopRightAnchor/ScenesName".
    /// </summary>
    const string Main = "MainUIObject/", Corner = Main + "TopRightAnchor/", Window = "NewMainModulePrefab(Clone)/TabViewContainer/",
        Mixing = "PetMixPrefab(Clone)/PanelContainer/PetMixContentPane/";

    /// <summary>What the player is to click.</summary>
    public static class Buttons
    {
        /// <summary>
        /// Inside `Buttons` these two hide the constants of the same name in `Places`, which have
        /// no slash at the end. `Menu` also goes one node deeper, into "BtnGroup".
        /// </summary>
        const string Hub = Places.Hub + "/", Menu = Places.Menu + "/BtnGroup/";

        /// <summary>
        /// One feature can have several ways in, each a different node: `MenuPetDraw` lies in the
        /// unfolding menu, `PetDraw` in the corner of the screen.
        /// </summary>
        public const string
            Head = Main + "TopLeftAnchor/PlayerInfoPane/HeadSprite",
            LevelReward = Main + "TopLeftAnchor/UpgradeReward/Face",
            UnfoldMenu = Main + "BottomLeftAnchor/MainBtn/Button",
            MenuHub = Menu + "1/1_Dongfu",
            MenuHandbook = Menu + "2/Illustrations",
            MenuPlayer = Menu + "3/4_Player",
            MenuBackpack = Menu + "6/5_Packet",
            MenuPetDraw = Menu + "8/PetDraw",
            Newcomers = Corner + "ActivityGroup/4_NewBieButton",
            Map = Corner + "ScenesName",
            PetDraw = Corner + "TopRightFuncBtnGrid/PetDrawBtn",
            Hunt = "runButton",
            HuntInDungeon = "TopRightCopy/runBtn",
            MonsterCount = "TopRightCopy/Remainder/RemainPetCountLbl",
            Missions = "MissionGuideAnchor/MissionGroup/TitleGroup/AcceptedBtn",
            Download = "DownLoadPanel/DownLownBtn";

        /// <summary>
        /// `CloseWindow` belongs to the frame around the panes, whereas `LearnSkill` starts at its
        /// own pane. Leaving the skills therefore needs the frame's path, not one below
        /// "PetSkillInfo(Clone)".
        /// </summary>
        public const string
            WindowHub = Window + "TabBarGroup/Dongfu",
            CloseWindow = Window + "ClosePanel/CloseButton",
            UseItem = "PacketNavigatorContentPane(Clone)/UseButton",
            Clothes = "PlayerInfoContentPane(Clone)/ClothsPanel/ClothItem",
            PutOnClothes = "ChangeEquipContainer(Clone)/ChangeEQButton",
            Ride = "PlayerPetMountContentPane(Clone)/rightContentAnchor/curPetInfoPan/PetRidingButton",
            PutOnEquipment = Places.Equipment + "/OneKeyChangeBtn",
            LearnSkill = "PetSkillInfo(Clone)/RightSize/LearnSkill/LearnBtn",
            CallPet = "PetHandBookContainer(Clone)/PetInfo/GetPetButton",
            DrawPet = "PetDrawEx2Prefab(Clone)/PetDrawPanel/DrawGroup/1_Lv1ButtonGroup/Lv1Button",
            RegionMap = "MapAndScenesWin(Clone)/TabBtnGroup/2_AreaMapButton";

        /// <summary>
        /// `Tower` becomes "DongfuContainer(Clone)/syt_button". `GrowthHoles` is the entry in the
        /// hub, `GrowthHole` a node in the container "LingxiBeidouContainer(Clone)".
        /// </summary>
        public const string
            Tower = Hub + "syt_button",
            Arena = Hub + "dyc_button",
            PetMix = Hub + "lldt_button",
            GrowthHoles = Hub + "lxbd_button",
            Altar = Hub + "qlt_button",
            CrossServer = Hub + "bxw_button",
            JoinCrossServerBattle = "InterServicePvPPrefab(Clone)/Panel/rhsGroup/centerGroup/signupBtn",
            GrowthHole = "LingxiBeidouContainer(Clone)/Hole1",
            Grow = "LingxiBeidouPetContainer(Clone)/ToolParent/ConfirmButton",
            Mix = Mixing + "PetPanel/MixButton";

        /// <summary>
        /// No parent stands in these paths, so the name alone has to identify the node.
        /// </summary>
        public const string Fight = "BattleButton", EndRound = "CancelButton", CatchPet = "CatchPetButton", FightByThemselves = "Trusteeship_btn";
    }

    /// <summary>What is only shown, and what the game fills with things to click.</summary>
    public static class Places
    {
        /// <summary>
        /// Without a slash at the end, a place can be looked up as it is, as `FindLearner` does
        /// with `Pets` to search the cells below it, or be extended by "/" and a child, as
        /// `ChooseOther` does with `PetOfSkills`.
        /// </summary>
        public const string
            Menu = Main + "BottomLeftAnchor/MainBtn/OpenGroup",
            AcceptedMissions = "MissionGuideAnchor",
            OfferedMission = "MissionGuideButton/missionGO",
            Functions = Window + "TabBarGroup/TabBar",
            Hub = "DongfuContainer(Clone)",
            Items = "PacketNavigatorContentPane(Clone)/ItemsPanel/UITable",
            Equipment = "PetEquipmentInfoContent(Clone)",
            PetOfSkills = "PetSkillInfo(Clone)/PetFaceAndName",
            Pets = "PetChosePanel(Clone)/Panel/UIGrid",
            Scenes = "MapGroupPrefab_1700(Clone)/SceneGroup",
            Opponents = "ChallengeContentPane/EnemyGroup",
            AltarMaterials = "GodAltarPrefab(Clone)/rightGroup",
            MixWindow = "PetMixPrefab(Clone)/WindowObject",
            MixResults = Mixing + "PetPanel/NewPetsGroup",
            BattleUnit = "BattleHeadUpHudPanel(Clone)";
    }
}
