/*
 * Fills the gate when SetCopyId hands it a dungeon and the player's record of it, and from then on
 * keeps one chosen way. Choose settles everything that depends on that way: marks, cost, caption,
 * drops and energy. A press on the challenge button goes through the checks in ClickChallengeBtn,
 * perhaps through AskToGiveUp, and ends in Begin, which tells CopyModel of the visit before the
 * battle or the scene starts. Requests go through Ask, which blocks the button meanwhile.
 */
using Game.Battle;
using Game.Features.Shop;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The gate of a dungeon: how hard the way through it is to be, and what may be found there.</summary>
public sealed class CopyController : Component
{
    const int MostDrops = 6;

    PlayerCopyDto? _player;
    /// <summary>
    /// Its Copy is null until the first Choose, and IsLoaded rests on that.
    /// </summary>
    CopyDifficulty _way;
    /// <summary>
    /// Requests still running. A count and not a flag, since Begin can send one from within the
    /// answer to another.
    /// </summary>
    int _awaited;

    [FromFile] public TextureWidget Painting;
    [FromFile] public Label CopyNameLbl;
    [FromFile] public Label CopyDescriptionLbl;

    /// <summary>Only of a new visit: an unfinished one is paid.</summary>
    [FromFile] public SceneObject Cost;

    /// <summary>The energy that a visit takes, of what the player has.</summary>
    [FromFile] public Label RemainSumLbl;

    [FromFile] public CopyDifficultyButton CommonBtn;
    [FromFile] public CopyDifficultyButton HardBtn;
    [FromFile] public CopyDifficultyButton HellBtn;
    [FromFile] public Button ChallengeBtn;
    [FromFile] public RewardStrip DropOutPanel;

    public void SetCopyId(int copyId, PlayerCopyDto? playerCopyDto)
    {
        // An unknown id changes nothing: a gate not yet filled stays unloaded, and its way buttons
        // do nothing.
        if (DataCache.getDtoByCls<Copy>(copyId) is not { } copy)
            return;
        // Set before anything is chosen, because IsKept and the look of the challenge button read
        // it.
        _player = playerCopyDto;
        CopyNameLbl.Text = $"[ffa943]{I18nMessagesManager.gettext(copy.name)}";
        CopyDescriptionLbl.Text = I18nMessagesManager.gettext(copy.description);
        CommonBtn.Show(new(copy, Copy.CopyDifficultyType_Easy), isOpen: true);
        // Without a record the harder ways stay locked.
        HardBtn.Show(new(copy, Copy.CopyDifficultyType_Hard), playerCopyDto?.hasPassedBase ?? false);
        HellBtn.Show(new(copy, Copy.CopyDifficultyType_Hell), playerCopyDto?.hasPassedHardBase ?? false);
        // The easy way lends its painting whichever way is chosen, and has one only after Show.
        Painting.Texture = CommonBtn.Way.Painting;
        // The player's choice, what he has left unfinished, or what he has come for.
        Choose(Buttons.Find(button => IsLoaded ? button.Way.Type == _way.Type : IsKept(button.Way))
            ?? Buttons.Find(static button => button.IsAllowed && button.Way == ProxyCopyModule.Wish) ?? CommonBtn);
    }

    /// <summary>
    /// From easy to hard, so a search takes the easiest way that fits.
    /// </summary>
    List<CopyDifficultyButton> Buttons => [CommonBtn, HardBtn, HellBtn];

    /// <summary>He has left that way unfinished.</summary>
    bool IsKept(CopyDifficulty way) => _player is { keepCopyId: > 0 } player && player.keepCopyId == player.copyId && player.challengeType == way.Type;

    /// <summary>
    /// Wealth may change while the gate is open. OnDestroyed takes the handler off again, else the
    /// model would go on calling a destroyed gate.
    /// </summary>
    protected override void OnCreated() => PlayerModel.Instance.OnWealthChanged += OnWealthChanged;

    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    void ClickCommonBtn()
    {
        // The easy way asks for neither level nor victory, only that the gate is filled.
        if (IsLoaded)
            Pick(CommonBtn);
    }

    void ClickHardBtn() => ChooseIfOpen(HardBtn, "需要{0}级开启困难副本", "您还未通关普通难度副本");

    void ClickHellBtn() => ChooseIfOpen(HellBtn, "需要{0}级开启地狱副本", "您还未通关困难难度副本");

    /// <summary>The server has told about this dungeon.</summary>
    bool IsLoaded => _way.Copy is not null;

    void ChooseIfOpen(CopyDifficultyButton button, string needsGrade, string needsVictory)
    {
        if (!IsLoaded)
            return;
        // The level comes first: who lacks both level and victory hears only of the level.
        if (!button.Way.IsGradeEnough)
            TipManager.AddRedTip(string.Format(I18nMessagesManager.gettext(needsGrade), button.Way.MinGrade));
        else if (!button.IsOpen)
            TipManager.AddRedTip(I18nMessagesManager.gettext(needsVictory));
        else
            Pick(button);
    }

    /// <summary>Whoever has come for another way has changed his mind.</summary>
    void Pick(CopyDifficultyButton button)
    {
        // A wish for another dungeon stays as it is, and where there is none, none is made.
        if (ProxyCopyModule.Wish?.Copy == button.Way.Copy)
            ProxyCopyModule.Wish = button.Way;
        Choose(button);
    }

    void Choose(CopyDifficultyButton chosen)
    {
        // Comes before the rest: IsKept is asked about this way below, and OnWealthChanged needs
        // it to count as loaded.
        _way = chosen.Way;
        foreach (var button in Buttons)
            button.Mark(button == chosen);
        Cost.Active = !IsKept(_way);
        I18nMessagesManager.SetRuntimeLabelText(ChallengeBtn.Caption!, IsKept(_way) ? "继续" : "挑战");
        // Pressed all the same, it says that the day's visits are over.
        ChallengeBtn.LooksUsable = IsKept(_way) || _player is not { lastTimes: 0 };
        // Ids after the sixth are left out.
        DropOutPanel.Show(_way.Showcase.Take(MostDrops).Select(static id => (id, 0)));
        // The event tells only of changes in wealth, but another way may take another amount, so
        // the label is written here too.
        OnWealthChanged(PlayerModel.Instance.GetWealth());
    }

    void OnWealthChanged(WealthNotify wealth)
    {
        // News of wealth can come before a way is chosen; there is no cost to show then. With a
        // cost of 10 and 25 in hand the label reads 10/25.
        if (IsLoaded)
            RemainSumLbl.Text = Texts.createColorText($"{_way.Point}/{wealth.point}", _way.IsPointEnough ? "32cd32" : "ff4d4d");
    }

    void OnClickBgBoxCollider() => DropOutPanel.HideTip();

    void ClickCloseBtn() => ProxyCopyModule.Close();

    void ClickChallengeBtn()
    {
        DropOutPanel.HideTip();
        if (_player is not { } player)
            return;
        // Kept apart from the field, so that the question and the answers act on the way that was
        // pressed, even if another is chosen meanwhile.
        var way = _way;
        // The order matters. A kept way goes on without a look at visits or energy: with no visits
        // left, a kept hard way still opens while the easy one is refused. The question comes
        // after those checks, so nobody gives up progress for a visit he couldn't begin.
        if (IsKept(way))
            Begin(player, way, isOld: true);
        else if (player.lastTimes < 1)
            TipManager.AddRedTip(I18nMessagesManager.gettext("今日挑战次数已用完"));
        else if (!way.IsPointEnough)
            StaminaForSale.OfferPowerPoint();
        else if (player.keepCopyId > 0)
            AskToGiveUp(player, way);
        else
            Begin(player, way, isOld: false);
    }

    void AskToGiveUp(PlayerCopyDto player, CopyDifficulty way)
    {
        // Names the way of the visit to be given up, not of the one just chosen. It may belong to
        // this dungeon or to another.
        var mode = player.challengeType switch
        {
            Copy.CopyDifficultyType_Hell => "地狱模式",
            Copy.CopyDifficultyType_Hard => "困难模式",
            Copy.CopyDifficultyType_Easy => "普通模式",
            _ => "",
        };
        WindowManager.openConfirmWindowUserDefault(
            I18nMessagesManager.gettext("是否放弃") + I18nMessagesManager.gettext(DataCache.getDtoByCls<Copy>(player.keepCopyId)?.name ?? "")
                + I18nMessagesManager.gettext(mode) + I18nMessagesManager.gettext("副本的进度，进入新的副本"),
            I18nMessagesManager.gettext("放弃"), () => Ask(CopyService.quitCopySchedule(), "", _ =>
            {
                // Noted in the record at hand, so that it no longer speaks of a kept visit when
                // Begin passes it on.
                player.keepCopyId = 0;
                DailyCopyUIInfoModel.Instance.AskAnew();
                // The gate may have been closed while the answer was under way. The old visit is
                // given up all the same, but no new one begins.
                if (!IsDestroyed)
                    Begin(player, way, isOld: false);
            }),
            I18nMessagesManager.gettext("不放弃"));
    }

    /// <summary>Goes into the first layer or the one where the player was; a dungeon without layers is a single battle.</summary>
    void Begin(PlayerCopyDto player, CopyDifficulty way, bool isOld)
    {
        // For a dungeon with layers the same request serves a new visit and a kept one; isOld only
        // takes away the wait text.
        if (way.Layers.Count == 0)
            Ask(CopyService.test(way.Copy.id, way.Type), "进入战斗", reply =>
            {
                CopyModel.Instance.Enter(player, way.Type);
                BattleManager.Instance.PlayBattle(reply);
            });
        else
            Ask(CopyService.challenge(way.Copy.id, way.Type), isOld ? "" : "请求进入副本中", reply =>
            {
                ProxyCopyModule.Close();
                // Before the scene: CopyModel compares each layer with the way noted here, and
                // would otherwise ask the server which way it belongs to.
                CopyModel.Instance.Enter(player, way.Type);
                WorldManager.Instance.EnterWithSceneDto(reply, -1);
            });
    }

    /// <summary>One thing is asked for at a time.</summary>
    void Ask<TReply>(Request<TReply> request, string waitText, Action<TReply> take) where TReply : GeneralResponse
    {
        // When a visit is given up and the next begun in the same answer, the count can go 1, 2,
        // 1, 0; the button comes back only at 0.
        _awaited++;
        ChallengeBtn.IsUsable = false;
        ServiceRequestAction.requestServer(
            request, waitText == "" ? "" : I18nMessagesManager.gettext(waitText), take, refused: TipManager.ShowError,
            ended: () => ChallengeBtn.IsUsable = --_awaited == 0);
    }
}
