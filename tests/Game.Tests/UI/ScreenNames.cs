namespace Game.Tests.UI;

/// <summary>What screen files must hold because code looks for it by name. Files that are not there yet may come later.</summary>
static class ScreenNames
{
    /// <summary>The components on or below a file's root; a file that is named like a component has that one.</summary>
    public const string Components = """
        ActiveContainer=ActiveController Activity_DailyLoginRewardCell=ActivityDailyLoginRewardCell Activity_GradeRewardCell=ActivityGradeRewardCell
        ActivityTipsPanel=ActivityTipsController ActivityTipsPanelPrefab=ActivityTipsPanelController AIButton=UIAIButton
        AreadSceneButtonCell=AreaSceneButtonCell BaptizeContainer=BaptizeController BattleAIContainer=BattleAIController
        BattleChangePrefab=BattleChangeController BattleConfigPrefab=BattleCameraEditController+BattleCameraController BattleReadyPrefab=BattleReadyController
        BigTextItem=TextImageItem BlendContainer=BlendController BlendItem=NoxStorageSlot+BlendItem Blood=PetBloodCell
        BossGameReportPrefab=BossBattleReportController BoxItem=SignBoardBoxController BtnFunItem=UIFunObject
        CenterBossBar=BossBarController ChallengePrefab=ChallengeController
        ChannelSelectPanel=ChannelSelectController ChatContentItem=UIChatLabel
        CrossGameReadyPrefab=CrossGameReadyPrefabController
        dayItemPrefab=SignDayItem DecomposeContainer=DecomposeController DetermineContainer=DetermineController DongfuContainer=DongfuController
        DongTianFudiPrefab=DongTianFuDIController downloadItem=DownloadItemCell DownloadPanelPrefab=SystemDownloadContentPane
        DraggableEquipmentItem=NoxStorageSlot+BlendItem EmbedContainer=EmbedController EmbedSlot=NoxStorageSlot+EmbedItem EscortInfoPanel=EscortInfoController
        FirstPayCellPrefab=PayFirstCellController
        FriendCellPrefab=FriendCell FriendContentPanePrefab=FriendContentPane
        FriendSearchContentPanePrefab=FriendSearchContentPane GameReportPrefab=BattleReportController
        GuildApprovalPanel=GuildApprovalContent
        GuildDiplomacyPanel=GuildDiplomacyContent GuildInfoPanel=GuildInfoContent GuildMemberPanel=GuildMemberContent GuildQQContentPanePrefab=GuildQQContent
        GuideAssistantGeneric=BaseGuideAssistant GuideAssistantNotice=BaseGuideAssistant GuideOpenMopUp=Button GuideTipPrefab=GuideTipCtrlScript
        GuildRankPanel=GuildRankContent HUDText=HudText
        IntensifyContainer=IntensifyItemController
        InterServicePvPPrefab=CrossPvpController ItemCellPrefab=ItemCell
        ItemListPrefab=WindowUseTips JournalPrefab=JournalPrefabController JuBaoPotPrefab=JuBaoPotController
        MailContentPanePrefab=MailContentPane MailItemPrefab=MailCell
        MailSystemContentPanePrefab=MailSystemContentPane MallItem=MallItemCell MallNavigatorContentPane=MallNavigatorContent
        MaterialPetCellPrefab=MaterialPetCell MergeStarContainer=MargeStarController
        MissionGuideCellPrefab=MissionGuideCell MissionTips=MissonTips ModelViewerContainer=ModelViewerController MountCellPrefab=MountCell
        NewBiePanelPrefab=NewBiePanelController NewGuyModulePrefab=NewGuyController NewMainModulePrefab=UITabViewController NewSignBoardPrefab=SignBoardInfo
        NoticesPrefab=NoticesController NpcDialogue=NPCDialogue OfflineExpPrefab=OfflineExp OperationsPrefab=OperationsController OptCell=GuildOptCell
        PacketNavigatorContentPane=PacketNavigatorContent payamount=PayAmountBtnContro PayWelfareMoudle=PayWelfareContro
        PetCageNavigatorContentPane=PetCageNavigatorContent
        PetLineUpInfoPanel=PetLineupController
        PetPropertyNavigatorContentPane=PetPropertyNavigatorContent PetSkillInfo=TabPetSkillInfoContent
        PetTextureCellPrefab=PetTextureCell PlayerCopyContent=CopyController PlayerInfoContentPane=PlayerInfoContent
        PlayerMissionWorkInfo=PlayerMissionTaskInfo PlayerPetMountContentPane=MountContent+PlayerPetMountContent PlayerTitleContentPane=PlayerTitleContent
        PolygonStateControl=PolygonStateController PremiumsView=MainPremiusView
        PvPGameReportPrefab=PvPGameReportController QuestionPrefab=QuestionController RisingStarContainer=RisingStarController
        RoundWindowPrefab=RoundWindowView SceneChangeEffectPrefab=SceneChangeEffect ServerListItemNew=ServerListItem
        SevenDayActivityPrefab=SevenDayActivityController ShopItem=ShopItemCell ShowItemPrefab=ShowItemPrefabController
        SingleDailyMissionPanel=SingleDailyMissionContent
        SkillButton=UISkillButton SkillItem=SkillItemInfo StoryNpcDialogue=StoryNPCDialogue
        SupperItemCellPrefab=ItemCell SystemAccountContentPanePrefab=SystemAccountContentPane SystemSetDisplayContentPanePrefab=SystemSetDisplayContentPane
        SystemSetOtherContentPanePrefab=SystemSetOtherContentPane SystemSetSoundContentPanePrefab=SystemSetSoundContentPane
        SystemTipsContentPanePrefab=SystemTipsContentPane TabBar_left=UITabBar TabButton_bottom=TabItem TabButton_left=UITabButton TalentCheckItem=TalentItem
        TalentContainer=UITalentController TestModulePrefab=TestWinController TitleCellPrefab=TitleCell TooltipPanel=Tooltip TopLeftBoss=BossLeftController
        TopRightBoss=BossRightController TopRightCopy=CopyLeaveEvent TopRightGuildBattle=GuildBattleRightController TopRightMaze=MazeLeaveEvent
        TowerChallengeView=TowerChallengeViewContent TowerEntryView=TowerEntryViewContent Toweritem=TowerCountItem
        TowerMopUpFinishView=TowerMopUpFinishController TowerRankingListView=TowerRankingController TrophyItemCellPrefab=TrophyItemCell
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
