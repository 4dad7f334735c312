/*
 * Counts down to the moment the server set for the end of the maze and offers more time once
 * little is left. The time stands in the player's current scene, which is read afresh at each use;
 * a purchase or a push changes it there, and OnUpdate shows it. The ways on and out are requests
 * to MazeService. The way on is paid with items, or with gold for those missing once the player
 * has agreed to that.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>On the main screen while the hero is in a maze: how long it stays open, more time, and the ways on and out.</summary>
public sealed class MazeLeaveEvent : Component
{
    const int NoDialog = -1;

    /// <summary>
    /// The question about more time, kept so that OnDestroyed can close it.
    /// </summary>
    int _question = NoDialog;
    bool _isLeaving;

    [FromFile] public Label sceneNameLbl;
    [FromFile] public Label remainTimeLbl;

    /// <summary>Buys more time; there from when it gets short.</summary>
    [FromFile] public SceneObject delayedBtnObjTransf;

    [FromFile] public SceneObject nextSceneObj;
    [FromFile] public Grid btnTable;

    /// <summary>In which the player is, or to which he is on his way.</summary>
    static MazeSceneDto? Maze => PlayerModel.Instance.Scene as MazeSceneDto;

    /// <summary>
    /// Ticked in the question about the next layer. While it holds, that question is skipped and
    /// gold fills what is missing.
    /// </summary>
    static bool PaysWithGold => GameTempDateManager.Instance._IsUseGoldToNextMazeScene;

    /// <summary>
    /// How many items one jump takes.
    /// </summary>
    static int JumpPrice => GameRules.GetStaticConfigValue(QVStaticConfigs.MAZE_DIRECT_DELIVER_PROP_COUNT, 0);

    /// <summary>
    /// Only for the texts: the request carries no amount, and the new end comes with the reply.
    /// </summary>
    static int MoreTime => GameRules.GetStaticConfigValue(QVStaticConfigs.MAZE_DELAY_TIME, 0);

    /// <summary>The hero has come into a layer.</summary>
    public void SetData()
    {
        if (Maze is not { } maze)
            return;
        sceneNameLbl.Text = I18nMessagesManager.gettext(maze.name);
        // The top layer leads nowhere further.
        nextSceneObj.Active = maze.currentLayer != maze.maxLayer;
        btnTable.IsFlagged = true;
    }

    /// <summary>The maze closes at another time.</summary>
    public static void ReSetMazeDelayResultDto(MazeDelayResultDto dto)
    {
        // Serves both the reply to a purchase and the pushed message. The values replace the old
        // ones instead of adding to them, so hearing the same news twice does no harm. Outside a
        // maze it is dropped.
        if (Maze is { } maze)
            (maze.expireAt, maze.delayTimes) = (dto.expireAt, dto.delayTimes);
    }

    /// <summary>The server says when the maze is over: until then the way out is here.</summary>
    protected override void OnUpdate()
    {
        if (Maze is not { } maze)
            return;
        // Both times are in milliseconds. Once the end has passed, the clock stays at zero: 754000
        // left reads 00:12:34.
        var time = TimeSpan.FromMilliseconds(Math.Max(0, maze.expireAt - SystemTimeManager.time));
        remainTimeLbl.Text = time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        // Whole minutes are compared: with a limit of 5 the button is still missing at 5:59 and
        // 5:00, and appears at 4:59. Once there it stays, even if more time is bought.
        if (delayedBtnObjTransf.Active || (int)time.TotalMinutes >= GameRules.GetStaticConfigValue(QVStaticConfigs.MAZE_DELAY, 0))
            return;
        delayedBtnObjTransf.Active = true;
        // The row has one more button now; flagged only in this one frame, since the check above
        // returns from then on.
        btnTable.IsFlagged = true;
    }

    protected override void OnDestroyed() => WindowManager.CloseViewByWindowHandleID(_question);

    void OnDelayedBtn()
    {
        // Each extension costs one fee more than the last: with a fee of 10 the first costs 10,
        // the second 20, the third 30.
        var price = GameRules.GetStaticConfigValue(QVStaticConfigs.MAZE_DELAY_FEE, 0) * ((Maze?.delayTimes ?? 0) + 1);
        _question = WindowManager.openConfirmWindowUserDefault(
            $"{I18nMessagesManager.gettext("迷宫剩余时间不多，是否花费")}{price}{I18nMessagesManager.gettext("元宝延长")}{MoreTime}{I18nMessagesManager.gettext("分钟。")}",
            I18nMessagesManager.gettext("延时"),
            () => ServiceRequestAction.requestServer(MazeService.delay(), I18nMessagesManager.gettext("请求延时中"), reply =>
            {
                if (reply is MazeDelayResultDto delay)
                    ReSetMazeDelayResultDto(delay);
                TipManager.AddGreenTip($"{I18nMessagesManager.gettext("已成功延长迷宫探索时间")}{MoreTime}{I18nMessagesManager.WordGap}{I18nMessagesManager.gettext("分钟")}");
            }, refused: TipManager.ShowError));
    }

    void OnClickLeave() => WindowManager.HoldWhileOpen(
        WindowManager.openConfirmWindowUserDefault(
            I18nMessagesManager.gettext("确定离开迷宫吗？"), callBack: Leave, callBackCanel: SecondButton.Leaves(MissionGuidePathFinder.Instance.StayHere)),
        NpcView.Attention.Take("maze question"));

    void Leave()
    {
        // The button itself isn't blocked, so this keeps a second confirmation from sending
        // another request while the first is out.
        if (_isLeaving)
            return;
        _isLeaving = true;
        var attention = NpcView.Attention.Take("way out of a maze");
        ServiceRequestAction.requestServer(
            MazeService.quit(), I18nMessagesManager.gettext("退出场景中"), static scene => WorldManager.Instance.EnterWithSceneDto(scene, -1),
            refused: TipManager.ShowError, ended: () =>
            {
                // Also after a refusal, so that the player can try again.
                _isLeaving = false;
                attention.Dispose();
            });
    }

    void OnClickNextMazeScene()
    {
        // A scene that is no maze gets the same answer as the top layer. The question further down
        // names the gold for the missing items, or for the full number if none is missing: at 3
        // items a jump and 5 gold each, who has 1 reads 10, and who has 3 reads 15.
        if (Maze is not { } maze || maze.currentLayer == maze.maxLayer)
            TipManager.AddRedTip(I18nMessagesManager.gettext("已经到达最高层"));
        else if (DataCache.getDtoByCls<GeneralItem>(Known.GeneralItem.SeeingStone) is not { } item)
            return;
        else if (PaysWithGold)
            Jump(item);
        else
            WindowManager.openConfirmCheckBoxWindowUserDefault(
                $"{I18nMessagesManager.gettext("可消耗")}{JumpPrice}{I18nMessagesManager.gettext("个")}{I18nMessagesManager.gettext(item.name)}{I18nMessagesManager.gettext("瞬间到达下一层迷宫")}",
                null, () => Jump(item), null, default,
                I18nMessagesManager.gettext("道具不足元宝代替") + I18nMessagesManager.WordGap + AppUtils.GoldNeeded(GoldFor(item, MissingOf(item) is > 0 and var missing ? missing : JumpPrice)),
                static isTicked => GameTempDateManager.Instance._IsUseGoldToNextMazeScene = isTicked);
    }

    /// <summary>
    /// Zero or less when the player has enough: 3 needed and 5 owned give -2.
    /// </summary>
    static int MissingOf(GeneralItem item) => JumpPrice - PacketModel.Instance.getPropNumByID(item.id);

    /// <summary>
    /// Anything that isn't a Props counts as 1 gold, whatever the count.
    /// </summary>
    static int GoldFor(GeneralItem item, int count) => item is Props { buyPrice: var price } ? count * price : 1;

    static void Jump(GeneralItem item)
    {
        // Counted now and not taken from the question, since the pack may have changed while that
        // was open.
        var missing = MissingOf(item);
        if (missing > 0 && !PaysWithGold)
            TipManager.AddRedTip(I18nMessagesManager.gettext("您身上的") + I18nMessagesManager.gettext(item.name) + I18nMessagesManager.gettext("不足"));
        else if (missing <= 0 || GoldCheck.Covers(GoldFor(item, missing)))
            ServiceRequestAction.requestServer(MazeService.directDeliver(), "directDeliverIng", refused: TipManager.ShowError);
    }
}

/// <summary>The maze in which the hero is closes later.</summary>
sealed class MazeDelayResultDtoListener() : PushAction<MazeDelayResultDto>(MazeLeaveEvent.ReSetMazeDelayResultDto);
