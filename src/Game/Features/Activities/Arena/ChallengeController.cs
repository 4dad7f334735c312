/*
 * Runs the arena's view on a record that comes from the model and is changed in place as things
 * happen. OnCreated subscribes and asks for the record; Take stores it, draws everything and
 * starts the one-second timer. From then on, pushes arrive in ExcuteDto, which either patches the
 * record or asks the server for a fresh half of it, the standing or the opponents. Everything that
 * reads Info needs Take to have run first. OnDestroyed tells the server that the player has left
 * and removes the subscriptions.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>
/// The arena, where players fight for ranks: the own standing, five opponents and how the last challenges ended. The record
/// on show is the one of <see cref="ChallengeUIInfoModel"/>, so that its mark follows what happens here.
/// </summary>
public sealed partial class ChallengeController : Component, IActivityScreen, IDtoListenerExcute
{
    const string Number = "1eff2e", CellPrefab = "Prefabs/Module/Challenge/ChallengeCell";
    /// <summary>
    /// The last rank that counts as being on the ladder: 100 is shown as a number, while 101 is
    /// shown as unranked and may make the leap to the elite.
    /// </summary>
    internal const int Ranks = 100;
    const int Places = 5;

    readonly MultipleNotifyListener _listener = new();

    /// <summary>Null until the server has answered.</summary>
    ChallengeLobby? _dto;

    /// <summary>All that needs the server's answer.</summary>
    [FromFile] public SceneObject ChallengeContentPane;

    [FromFile] public Grid EnemyGroup;
    [FromFile] public Label lyqlbl;
    [FromFile] public Label rankLbl;
    [FromFile] public Label fightingLbl;
    [FromFile] public Label winStreakLbl;
    [FromFile] public Label topWinStreakLbl;
    [FromFile] public Label resultLbl;

    /// <summary>Stands where results will be.</summary>
    [FromFile] public SceneObject noResultLbl;

    [FromFile] public Label countLbl;
    [FromFile] public Button addCountBtn;
    [FromFile] public Label cdLbl;
    [FromFile] public Button speedUpBtn;

    static ChallengeUIInfoModel Model => ChallengeUIInfoModel.Instance;

    /// <summary>
    /// Throws before Take has set _dto and filled a missing challengeInfo. That is why ExcuteDto
    /// returns early without a record and why the timer starts only in Take.
    /// </summary>
    ChallengeInfo Info => _dto!.challengeInfo!;

    CellList<ChallengeCell> Enemies => field ??= new(EnemyGroup, CellPrefab);

    public void Quit() => ProxyChallengeModule.CloseView();

    public void CloseAndReturnDofuView()
    {
        Quit();
        ProxyMainModule.Open(false);
    }

    /// <summary>Something has happened on the ladder, or to the player there.</summary>
    public void ExcuteDto(object dto)
    {
        // News that comes before the first answer is dropped, since there is no record yet to
        // apply it to.
        if (_dto is null)
            return;
        switch (dto)
        {
            // The opponents are reloaded only if the changed rank lies within those on show: with
            // 40 to 55 shown, 47 reloads them and 60 doesn't. The test with Any must come first,
            // because Min and Max throw on an empty list.
            case ChallengeNotify { rank: var rank } when Enemies.Shown.Any() && rank >= Enemies.Shown.Min(static cell => cell.Rank) && rank <= Enemies.Shown.Max(static cell => cell.Rank):
                refreshChallengeList();
                break;
            case ChallengeRecordDto record:
                // Kept in Info as well as shown, because upDateChallengeInfo rebuilds the lines
                // from Info and would lose it otherwise.
                Info.recordDtos.Add(record);
                addRecord(record);
                // Whoever has beaten him may stand in his place now.
                if (record is { type: ChallengeRecordDto.ChallengeType_Passive, result: ChallengeRecordDto.ChallengeResult_Fail })
                {
                    // The two replies may come in either order, as each replaces only its own half
                    // of _dto.
                    refreshMineChallenge();
                    refreshChallengeList();
                }
                break;
            case ChallengeInviteResultDto { code: ChallengeInviteResultDto.CODE_INVITE_ACCEPT } answer:
                Fight(ChallengeService.manualStart(answer.targetId));
                break;
            case ChallengeCountNotify count:
                TakeCount(count);
                break;
            case ChallengeWinStreakNotify streak:
                // Stores the new streak in Info and shows it in one step, so a later redraw shows
                // the same number.
                winStreakLbl.Text = $"{Info.winStreak = streak.winStreak}";
                break;
        }
    }

    protected override void OnCreated()
    {
        ChallengeContentPane.Active = topPanel.Active = leapfrogChallengePanel.Active = false;
        // These types must match the cases in ExcuteDto; a new case there needs its type here to
        // be heard.
        foreach (var news in (ReadOnlySpan<Type>)[typeof(ChallengeCountNotify), typeof(ChallengeNotify), typeof(ChallengeRecordDto), typeof(ChallengeInviteResultDto), typeof(ChallengeWinStreakNotify)])
            _listener.AddNotify(news);
        _listener.Start(this);
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        // Subscribed before the request goes out, so that the answer finds Take waiting.
        Model.Loaded += Take;
        Model.SendRequestToService(null, showTip: true);
    }

    protected override void OnDestroyed()
    {
        ServiceRequestAction.requestServer(ChallengeService.quit());
        _listener.Stop();
        // The models outlive this view, so a handler left behind would go on calling a destroyed
        // component.
        Model.Loaded -= Take;
        PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;
    }

    void Take(ChallengeLobby lobby)
    {
        _dto = lobby;
        // The missing halves are filled in here so that the drawing, the timer and the pushes can
        // use them without checks.
        _dto.challengeInfo ??= new() { recordDtos = [] };
        _dto.challengeList ??= new() { playerDtos = [] };
        ChallengeContentPane.Active = true;
        OnWealthChanged(PlayerModel.Instance.GetWealth());
        topWinStreakLbl.Text = string.IsNullOrEmpty(lobby.topWinStreakPlayerNickName) ? ""
            : Texts.toText(I18nMessagesManager.gettext("[549686]最高连胜：[-][ffa060]{}[-] {}"), $"{lobby.topWinStreak}", lobby.topWinStreakPlayerNickName);
        onUpdate();
        // Take may run again when the model loads anew. Without this the timers would add up and
        // the cooldown would fall by two seconds each second.
        CancelCalls(nameof(onTimer));
        CallEverySecond(onTimer);
        ChallengeUIInfoModel.Instance.TellOpened();
    }

    void onUpdate()
    {
        upDateChallengeInfo();
        upDateChallengeList();
    }

    void upDateChallengeInfo()
    {
        ShowCount();
        onCdTimeUpdate();
        rankLbl.Text = AppUtils.Term("我的排名: ") + (Info.rank > Ranks ? I18nMessagesManager.gettext("未上榜") : $"{Info.rank}");
        fightingLbl.Text = AppUtils.Term("战斗力: ") + Info.fighting;
        winStreakLbl.Text = $"{Info.winStreak}";
        // Cleared first because addRecord appends; otherwise each redraw would repeat the lines
        // already there. With no records, the placeholder stays visible.
        _records.Clear();
        resultLbl.Text = "";
        noResultLbl.Active = Info.recordDtos.Count == 0;
        Info.recordDtos.ForEach(addRecord);
        ShowReward();
        handleChallenge();
    }

    /// <summary>The nearest rival stands first.</summary>
    void upDateChallengeList() => ShowOpponents(Enemies, _dto!.challengeList!.playerDtos, Places);

    void ShowOpponents(CellList<ChallengeCell> cells, List<ChallengePlayerDto> players, int places)
    {
        // Sorts the given list itself, the highest rank number first, and then takes the first
        // places.
        players.Sort(static (one, other) => other.rank.CompareTo(one.rank));
        var shown = players.Take(places).ToList();
        var free = shown.FindAll(static player => player.protectTime <= 0);
        // As better ranks come later, FindLast picks the best-placed opponent who is no stronger.
        // With a strength of 5000 against rank 50 (4000), 45 (4800) and 40 (6000), that is rank
        // 45. If all are stronger, the weakest is taken; if all are protected, best is null and no
        // cell is marked.
        var best = free.FindLast(player => player.fighting <= Info.fighting) ?? free.MinBy(static player => player.fighting);
        cells.Fill(shown.Index(), (cell, entry) =>
        {
            cell.Node.Name = $"ChallengeCell_{entry.Index + 1}";
            cell.setData(entry.Item, this);
            cell.SetBest(entry.Item == best);
        }, static entry => entry.Item.player?.id);
    }

    /// <summary>Challenges can be bought while some are missing.</summary>
    void ShowCount()
    {
        countLbl.Text = AppUtils.Term("剩余挑战次数 ") + Texts.createColorText($"{Info.remainCount}/{Info.maxCount}", Number);
        addCountBtn.Node.Active = Info.remainCount < Info.maxCount;
    }

    void onCdTimeUpdate()
    {
        speedUpBtn.Node.Active = Info.coolTime > 0;
        cdLbl.Text = Info.coolTime > 0 ? AppUtils.Term("冷却中:") + DateUtil.getTimeString(Info.coolTime, false) : "";
    }

    void onTimer()
    {
        // Counts down locally between the server's answers and stops at zero.
        Info.coolTime = Math.Max(0, Info.coolTime - 1);
        onCdTimeUpdate();
        CountDown(Enemies, _dto!.challengeList!.playerDtos, Places);
        CountDown(Elite, _elite, ElitePlaces);
    }

    /// <summary>Those who are left in peace may be challenged a second earlier.</summary>
    void CountDown(CellList<ChallengeCell> cells, List<ChallengePlayerDto> players, int places)
    {
        // Gathered before the countdown, so a player who goes from 1 to 0 still causes this redraw
        // and becomes open to a challenge. When nobody is protected, the cells are left alone.
        var safe = players.FindAll(static player => player.protectTime > 0);
        safe.ForEach(static player => player.protectTime--);
        if (safe.Count > 0)
            ShowOpponents(cells, players, places);
    }

    void OnWealthChanged(WealthNotify wealth) => lyqlbl.Text = AppUtils.SumText(wealth.copper);

    void refreshMineChallenge() => ServiceRequestAction.requestServer(ChallengeService.refreshMineChallenge(), "", info =>
    {
        _dto!.challengeInfo = info;
        upDateChallengeInfo();
    }, owner: this);

    void refreshChallengeList() => ServiceRequestAction.requestServer(ChallengeService.refreshChallengeList(), "", list =>
    {
        _dto!.challengeList = list;
        onUpdate();
    }, owner: this);

    void onCloseBtn()
    {
        // Only an arena opened from a window leads back to the main window; otherwise the view
        // just closes.
        if (ProxyChallengeModule.IsFromWindow)
            CloseAndReturnDofuView();
        else
            Quit();
    }
}
