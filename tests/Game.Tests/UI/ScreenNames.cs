namespace Game.Tests.UI;

/// <summary>What screen files must hold because code looks for it by name. Files that are not there yet may come later.</summary>
static class ScreenNames
{
    /// <summary>The components on or below a file's root; a file that is named like a component has that one.</summary>
    public const string Components = """
        ActiveContainer=ActiveController Activity_DailyLoginRewardCell=ActivityDailyLoginRewardCell Activity_GradeRewardCell=ActivityGradeRewardCell
        AIButton=UIAIButton
        AreadSceneButtonCell=AreaSceneButtonCell BaptizeContainer=BaptizeController
        BigTextItem=TextImageItem BlendContainer=BlendController BlendItem=NoxStorageSlot+BlendItem Blood=PetBloodCell
        BoxItem=SignBoardBoxController BtnFunItem=UIFunObject
        CenterBossBar=BossBarController
        ChannelSelectPanel=ChannelSelectController ChatContentItem=UIChatLabel
        dayItemPrefab=SignDayItem DecomposeContainer=DecomposeController DetermineContainer=DetermineController DongfuContainer=DongfuController
        downloadItem=DownloadItemCell
        DraggableEquipmentItem=NoxStorageSlot+BlendItem EmbedContainer=EmbedController EmbedSlot=NoxStorageSlot+EmbedItem
        FirstPayCellPrefab=PayFirstCellController
        FriendCellPrefab=FriendCell FriendContentPanePrefab=FriendContentPane
        FriendSearchContentPanePrefab=FriendSearchContentPane
        GuildApprovalPanel=GuildApprovalContent
        GuildDiplomacyPanel=GuildDiplomacyContent GuildInfoPanel=GuildInfoContent GuildMemberPanel=GuildMemberContent GuildQQContentPanePrefab=GuildQQContent
        GuideAssistantGeneric=BaseGuideAssistant GuideAssistantNotice=BaseGuideAssistant GuideOpenMopUp=Button GuideTipPrefab=GuideTipCtrlScript
        GuildRankPanel=GuildRankContent HUDText=HudText
        IntensifyContainer=IntensifyItemController
        ItemCellPrefab=ItemCell
        ItemListPrefab=WindowUseTips
        MailContentPanePrefab=MailContentPane MailItemPrefab=MailCell
        MailSystemContentPanePrefab=MailSystemContentPane MallItem=MallItemCell MallNavigatorContentPane=MallNavigatorContent
        MaterialPetCellPrefab=MaterialPetCell MergeStarContainer=MargeStarController
        MissionGuideCellPrefab=MissionGuideCell MissionTips=MissonTips MountCellPrefab=MountCell
        NewSignBoardPrefab=SignBoardInfo
        OptCell=GuildOptCell
        PacketNavigatorContentPane=PacketNavigatorContent payamount=PayAmountBtnContro PayWelfareMoudle=PayWelfareContro
        PetCageNavigatorContentPane=PetCageNavigatorContent
        PetLineUpInfoPanel=PetLineupController
        PetPropertyNavigatorContentPane=PetPropertyNavigatorContent PetSkillInfo=TabPetSkillInfoContent
        PetTextureCellPrefab=PetTextureCell PlayerInfoContentPane=PlayerInfoContent
        PlayerMissionWorkInfo=PlayerMissionTaskInfo PlayerPetMountContentPane=MountContent+PlayerPetMountContent PlayerTitleContentPane=PlayerTitleContent
        PolygonStateControl=PolygonStateController
        RisingStarContainer=RisingStarController
        RoundWindowPrefab=RoundWindowView ServerListItemNew=ServerListItem
        ShopItem=ShopItemCell ShowItemPrefab=ShowItemPrefabController
        SkillButton=UISkillButton SkillItem=SkillItemInfo
        SupperItemCellPrefab=ItemCell SystemAccountContentPanePrefab=SystemAccountContentPane SystemSetDisplayContentPanePrefab=SystemSetDisplayContentPane
        SystemSetOtherContentPanePrefab=SystemSetOtherContentPane SystemSetSoundContentPanePrefab=SystemSetSoundContentPane
        SystemTipsContentPanePrefab=SystemTipsContentPane TabBar_left=UITabBar TabButton_bottom=TabItem TabButton_left=UITabButton TalentCheckItem=TalentItem
        TalentContainer=UITalentController TitleCellPrefab=TitleCell TooltipPanel=Tooltip TopLeftBoss=BossLeftController
        TopRightBoss=BossRightController TopRightCopy=CopyLeaveEvent TopRightGuildBattle=GuildBattleRightController TopRightMaze=MazeLeaveEvent
        Toweritem=TowerCountItem
        TrophyItemCellPrefab=TrophyItemCell
        WindowCheckBoxPrefab=WindowCheckBoxView
        WindowGoldPrefab=WindowGoldView WindowHelpPrefab=WindowHelpView WindowPrefab=WindowView WindowPrefabScrollView=WindowView
        WindowPrefabThreeBtn=WindowView WindowSingleGoldPrefab=WindowSingleGoldView WindowTimerPrefab=WindowTimerView
        WindowWithTwoCheckBoxPrefab=WindowWithTwoCheckBoxView
        """;

    /// <summary>
    /// Below a file's root, else below every node with that name or component: paths, "~" for a node at any depth, and "!"
    /// after one that has to take clicks itself.
    /// </summary>
    public const string Nodes = """
        MainUIObject: TopRightCopyAnchor, Top
        TopRightCopy: LeaveBtn!, Panel
        GuildLeaveEvent: Panel, LeaveBtn
        JoystickAnchor: Checkbox
        VirtualJoystick: JoystickBackground
        StoryAnchor: StoryReplayButton, UnderSprite
        GuideAnchor: GuideArbow, GuideFinger, BoxColliderSprite
        PlayerUIBuffControl: Table

        PetEquipmentInfoContent: EquipmentBgPanel/Part_{0-8}/LvLbl, EquipmentBgPanel/Part_{0-8}/Lock
        LingxiBeidouContainer: Hole{1-7}!, VipSlot!
        SingleDailyMissionPanel: TabPanel/TabBar
        TowerEntryView: ~Jdt, ~pointing, ~CurrentTowerCountLbl, ~DropList, ~Sprite (b2), ~Scroll Bar, ~Sprite (dd), ~Sprite (dd1)
        PlayerCopyContent: ~Sprite (xuanding)
        EscortInfoPanel: BtnPanel/BuyBtnCheckbox, LabelPanel/AdditionTime
        ChatShowPetEquipmentInfoContent: EquipmentBgPanel/Part_{0-8}/LvLbl, EquipmentBgPanel/Part_{0-8}/Lock
        WindowCheckBoxPrefab: CancelButton!

        BattleSceneUIPrefab: Anchor-Center, ~Anchor-Right, ~Anchor-Blood, ~Anchor-ChangePet, ~Anchor-Left_Center, ~FirstPanel, ~SecondPanel
        BattleSceneUIPrefab: ~BattleTimeCounterPanel, ~BattleTurnPanel, ~BattlePactPanel, ~SkillDisplayPanel, ~EnemyPetGroup, ~DescribeTipPanel, ~AIPanel
        Anchor-Right: InstructionPanel/SwitchPetButton, InstructionPanel/BattleButton, InstructionPanel/EscapeButton
        Anchor-Right: InstructionPanel/BattleEndButton, InstructionPanel/CatchPetButton
        Trusteeship_btn: Trusteeship
        BattleLineRenderer: Arrow, Tail

        PetTextureCellPrefab: PetName
        ChatItemBtn: BgSprite, Label
        GuildMemberItemBtn: BgSprite, Label
        ScenePlayerItemBtn: BgSprite, Label
        BuffItem: Label, BuffSprite
        RideBuffItem: Label, BuffSprite
        PointBuffItem: Label, BuffSprite
        BattleBuffItem: Label, BuffSprite
        ChapterItem: PlayIcon, Title
        JournalItem: PlayIcon, Index, Title, Lock
        AnnouncementItem: Label
        MissionCell: NameLabel, StateLabel, InfoLabel, Sprite (missionCell)!

        PlayerHUD: Table, EscortAndGuideMark/Mark_3, TitlePanel/title
        NpcNamePanel: SpriteName, NpcNameLabel
        NpcNameLabel: NpcNameLabel2
        NpcNameAndMark: NpcNamePanel/NpcNameLabel, NpcNamePanel/SpriteName
        NpcBar: BarView/BarLabel, BarView/BarSprite
        MissionMark: missionMark
        NpcDialogueBubble: type
        EscortMark: zzLeft, zzRight, Mark
        HeroLookAtNpcPrefab: npcCamPrivot_1

        ServerPanel: ~CurrentServer, ~LoginQueue_number
        GuideTipPrefab: tipLabelGO/tipLabel, borderSprite, arbowSprite
        GuideAssistantNotice: UIFrame/Text/Title, UIFrame/Text/Tips, UIFrame/Text/Content
        GuideAssistantGeneric: UIFrame/Text/Title, UIFrame/Text/Tips, UIFrame/Text/Content
        """;
}
