/*
 * Draws one dungeon as a row of the list and sends the player on his way to it. SetData has to run
 * before any click, because it sets the record, the callback and the difficulty in Way that the
 * handlers read. ShowPoint redraws only what depends on energy, so a change of wealth can run it
 * again without a new SetData. A press on the row only reports it to the callback. A press on the
 * move button checks the way, notes the wish, closes the window and then walks to the doorkeeper
 * or asks the server for the scene.
 */
using Game.Features.Shop;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Activities;

/// <summary>A dungeon in the list, with the way there.</summary>
public sealed class CopyItem : Component
{
    /// <summary>Who stands at a dungeon's door, by the rule that names him.</summary>
    static readonly Dictionary<int, int> Doorkeepers = new()
    {
        [Known.Copy.PeachDell] = QVStaticConfigs.COPY_NPC_TAOHUA,
        [Known.Copy.Springs] = QVStaticConfigs.COPY_NPC_BAIQUAN,
        [Known.Copy.DeerTerrace] = QVStaticConfigs.COPY_NPC_LUXIAN,
        [Known.Copy.WingCliff] = QVStaticConfigs.COPY_NPC_CANGYI,
        [Known.Copy.RelicCave] = QVStaticConfigs.COPY_NPC_SHENGWU,
        [Known.Copy.MoonLake] = QVStaticConfigs.COPY_NPC_YUEBAI,
        [Known.Copy.FlawlessLand] = QVStaticConfigs.COPY_NPC_WUXIA,
    };

    Action<CopyItem> _chosen = null!;
    PlayerSimpleCopyDto _dto = null!;
    /// <summary>
    /// True where this is the dungeon left unfinished in the difficulty shown. It changes the
    /// caption of the button and lifts the conditions in MayEnter.
    /// </summary>
    bool _isKept;

    [FromFile] public Label nameLbl;
    [FromFile] public Label gradeLbl;

    /// <summary>The energy that a visit takes, of what the player has.</summary>
    [FromFile] public Label countLbl;

    [FromFile] public Button MoveBtn;
    [FromFile] public SceneObject addBtnObj;
    [FromFile] public SceneObject Chosen;
    [FromFile] public SceneObject _tipMark;

    internal CopyDifficulty Way { get; private set; }

    /// <summary>Whoever goes on pays nothing. Whether hell is open to him, only the dungeon's gate is told.</summary>
    bool MayEnter => _isKept || _dto.lastTimes > 0 && Way is { IsGradeEnough: true, IsPointEnough: true }
        && (Way.Type == Copy.CopyDifficultyType_Easy || Way.Type == Copy.CopyDifficultyType_Hard && _dto.hasPassedBase);

    /// <param name="keepCopyId">The dungeon that the player has left unfinished in this difficulty.</param>
    public void SetData(PlayerSimpleCopyDto dto, Action<CopyItem> chosen, int keepCopyId, int type)
    {
        (_dto, _chosen, _isKept) = (dto, chosen, keepCopyId == dto.copyId);
        // The list hands over only records whose Copy is in the cache, so the lookup is taken as
        // found.
        Way = new(DataCache.getDtoByCls<Copy>(dto.copyId)!, type);
        nameLbl.Text = Way.Name;
        gradeLbl.Text = Texts.createColorText($"{Way.MinGrade}", Way.IsGradeEnough ? "ffffff" : "ff4d4d");
        MoveBtn.Caption!.Text = I18nMessagesManager.gettext(_isKept ? "进行中" : "前往");
        // This must be set before ShowPoint, which reads LooksUsable for the mark.
        MoveBtn.LooksUsable = !WorldManager.Instance.InFirstScene() && ProxyCopyModule.IsForPlayer(Way.Copy, isTip: false);
        ShowPoint();
    }

    public void SetChosedSpriteActive(bool b) => Chosen.Active = b;

    protected override void OnCreated() => PlayerModel.Instance.OnWealthChanged += OnWealthChanged;

    /// <summary>
    /// The model is shared and would go on calling a destroyed row if the handler stayed.
    /// </summary>
    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    /// <summary>
    /// The notice itself is not read; ShowPoint takes the present amount from PlayerModel.
    /// </summary>
    void OnWealthChanged(WealthNotify wealth) => ShowPoint();

    void ShowPoint()
    {
        // The handler is attached at creation, so wealth may change before SetData has given the
        // row a dungeon.
        if (Way.Copy is null)
            return;
        // Cost first, then what is in hand: a visit for 20 with 15 left reads "20/15".
        countLbl.Text = Texts.createColorText($"{Way.Point}/{PlayerModel.Instance.GetWealth().point}", Way.IsPointEnough ? "32cd32" : "ff4d4d");
        addBtnObj.Active = !Way.IsPointEnough && StaminaForSale.IsOnSale;
        _tipMark.Active = MoveBtn.LooksUsable && MayEnter;
    }

    void OnClick() => _chosen(this);

    void OnAddBtn() => StaminaForSale.OfferPowerPoint();

    void OnMoveToBtn()
    {
        // Nobody leaves that one by magic.
        if (WorldManager.Instance.InFirstScene())
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先离开本场景再进行操作"));
            return;
        }
        var copy = Way.Copy;
        if (!ProxyCopyModule.IsForPlayer(copy, isTip: true))
            return;
        // Written only after both checks, so a press that is turned down leaves the earlier wish
        // as it was.
        ProxyCopyModule.Wish = Way;
        // Here -1 means that the table has no doorkeeper for this dungeon. With nobody to walk to,
        // even a player already in the right scene takes the branch that asks the server.
        var doorkeeper = Doorkeepers.TryGetValue(copy.id, out var rule) ? GameRules.GetStaticConfigValue(rule, 0) : -1;
        ProxySingleDailyMissionContent.Close();
        if (WorldManager.Instance.worldModel?.sceneDto?.id == copy.toSceneId && doorkeeper != -1)
            MissionGuidePathFinder.Instance.FindNpcWithId(doorkeeper);
        else
            ServiceRequestAction.requestServer(SceneService.transmit(copy.toSceneId), I18nMessagesManager.gettext("请求跳转场景中"),
                _ => MissionGuidePathFinder.Instance.FindNpcAfterJourney(doorkeeper), refused: error =>
                {
                    TipManager.ShowError(error);
                    // He can still walk.
                    if (doorkeeper != -1)
                        MissionGuidePathFinder.Instance.FindNpcWithId(doorkeeper);
                });
    }
}
