/*
 * Fills the report of a battle between players and ends that battle when the report is closed.
 * setData has to come first: it stores the outcome, works out which contingent is the player's,
 * shows both sides and passes each entry to ShowReward. It then judges from the two reward labels
 * whether the wells or noReward are seen. OnClose hands the stored outcome to BattleManager, and
 * the two button handlers pass OnClose on to BattleReportWays.
 */
using System.Globalization;
using Game.Assets;
using Game.Battle;
using Game.Model;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>The report of a battle between players: who has won, and what each got.</summary>
public sealed class PvPGameReportController : Component
{
    const string Faces = "ArtResources/Images/PlayerFace/", Gain = "22ff00";

    Outcome _battleResult;
    /// <summary>
    /// Keeps BattleDestroy from being called twice, since OnClose can be reached from the buttons
    /// as well.
    /// </summary>
    bool _isClosed;

    [FromFile] public Sprite titleSprite;

    /// <summary>The player stands on the left, his opponent on the right.</summary>
    [FromFile] public Label lhsNamelbl;

    [FromFile] public Label lhsLvlbl;
    [FromFile] public TextureWidget lhsPicture;
    [FromFile] public Sprite lhsResult;
    [FromFile] public Label rhsNamelbl;
    [FromFile] public Label rhsLvlbl;
    [FromFile] public TextureWidget rhsPicture;
    [FromFile] public Sprite rhsResult;
    [FromFile] public Label selfSliverLbl;
    [FromFile] public Label otheSliverrLbl;

    /// <summary>Hold the rewards.</summary>
    [FromFile] public List<SceneObject> wells;

    /// <summary>Stands in their place where nobody has got anything, as after a duel among friends.</summary>
    [FromFile] public Label noReward;

    [FromFile] public SceneObject button_petCapture;
    [FromFile] public SceneObject button_upgrade;
    [FromFile] public SNSShareController SNSShare;

    static string OwnId => PlayerModel.Instance.GetPlayerId();

    public void setData(GameReport? dto, Outcome battleResult, GameVideo gameVideo)
    {
        // Has to be stored before the rewards are shown, because ShowReward reads it.
        _battleResult = battleResult;
        titleSprite.SpriteName = gameVideo switch
        {
            ChallengeGameVideo => "challengeTitle",
            EscortRobPvpGameVideo => "escortTitle",
            PvpInviteGameVideo => "PvpInviteGameTitle",
            CrossPvpGameVideo => "CrossPvpGameTitle",
            GuildBattlePvpGameVideo => "GuildBattlePvpGameTitle",
            _ => titleSprite.SpriteName,
        };
        var (a, b) = (gameVideo.AContingent, gameVideo.BContingent);
        // The sides are swapped just when B is the player and A is not. With OwnId "9", A "7" and
        // B "9", B goes to the left; where neither is the player, A stays there.
        var (own, other) = a?.playerId != OwnId && b?.playerId == OwnId ? (b, a) : (a, b);
        // The outcome is told from the left side, so the call for the right side mirrors it. When
        // it is neither Won nor Lost, all four flags are false and both sides show the "drow"
        // sprite.
        Show(own, lhsNamelbl, lhsLvlbl, lhsPicture, lhsResult, hasWon: battleResult == Outcome.Won, hasLost: battleResult == Outcome.Lost);
        Show(other, rhsNamelbl, rhsLvlbl, rhsPicture, rhsResult, hasWon: battleResult == Outcome.Lost, hasLost: battleResult == Outcome.Won);
        button_upgrade.Active = battleResult == Outcome.Lost && FunctionPermissionConst.intensify(false);
        button_petCapture.Active = battleResult == Outcome.Lost && FunctionPermissionConst.liangYiMen(false);
        // Emptied first because ShowReward may write nothing, and isFree below is judged by these
        // texts. A null dto therefore ends with noReward on view.
        selfSliverLbl.Text = otheSliverrLbl.Text = "";
        foreach (var report in dto?.reports ?? [])
            ShowReward(report, gameVideo, isOwn: report.playerDto?.id == OwnId);
        if (battleResult == Outcome.Won)
            OfferToShare(dto, gameVideo);
        var isFree = selfSliverLbl.Text + otheSliverrLbl.Text == "";
        wells.ForEach(well => well.Active = !isFree);
        noReward.Node.Active = isFree;
        // An invited duel keeps the text the label already has.
        if (gameVideo is not PvpInviteGameVideo)
            I18nMessagesManager.SetRuntimeLabelText(noReward, "这一战没有收获");
    }

    public void OnClose()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        ProxyBattleReportModule.ClosePvP();
        BattleManager.Instance.BattleDestroy(_battleResult, null);
    }

    public void OnPetCaptureClick() => BattleReportWays.CapturePets(OnClose);

    public void OnUpgradeClick() => BattleReportWays.Upgrade(OnClose);

    /// <summary>
    /// Other kinds of battle, and a challenge without an entry for the player, leave SNSShare as it
    /// is.
    /// </summary>
    void OfferToShare(GameReport? dto, GameVideo gameVideo)
    {
        if (gameVideo is EscortRobPvpGameVideo)
            SNSShare.SetClientIden(SNSShareController.INTERCEPT);
        else if (gameVideo is ChallengeGameVideo && dto?.reports.Find(static report => report.playerDto?.id == OwnId) is { } own)
            SNSShare.SetClientIden(SNSShareController.PVP, Texts.Number(own.challengeRank));
    }

    /// <summary>
    /// A missing side gets an empty name and grade 0. The loser's face is a texture of its own,
    /// found by adding "gray" to the file name.
    /// </summary>
    static void Show(ContingentDto? side, Label name, Label level, TextureWidget face, Sprite result, bool hasWon, bool hasLost)
    {
        name.Text = side?.nickname ?? "";
        level.Text = AppUtils.LevelOf(side?.grade ?? 0);
        face.Texture = ResourceLoader.Load<Texture>(Faces + AppUtils.GetHeroFaceName(side?.gender) + (hasLost ? "gray" : ""));
        result.SpriteName = hasWon ? "win" : hasLost ? "final" : "drow";
    }

    void ShowReward(PlayerGameReport report, GameVideo gameVideo, bool isOwn)
    {
        var label = isOwn ? selfSliverLbl : otheSliverrLbl;
        // Pet experience is dropped from the player's own entry when HasFullGrownRow is set. Full
        // below then finds it missing and writes the full-level line instead: from EXP 50 and
        // PETEXP 30 the label gets "+50" followed by the pet line.
        var items = report.items.FindAll(item => !isOwn || item.itemId != QVVirtualItem.VirtualItemEnum_PETEXP || !PlayerModel.Instance.HasFullGrownRow);
        // PvpInviteGameVideo matches no case, so its labels stay empty.
        switch (gameVideo)
        {
            case ChallengeGameVideo or CrossPvpGameVideo or GuildBattlePvpGameVideo:
                // A count of 5 is written "+5"; 0 and negative counts get no plus sign.
                label.Text = string.Concat(items.Select(static item => Texts.toText(
                    "{} {} \n", I18nMessagesManager.gettext(item.item?.name) ?? "", Texts.createColorText((item.itemCount >= 1 ? "+" : "") + item.itemCount.ToString(CultureInfo.InvariantCulture), Gain))));
                // Who was challenged himself gains nothing, whatever his level.
                if (isOwn && gameVideo is ChallengeGameVideo && _battleResult == Outcome.Won && items.Count > 0)
                    label.Text += Full(QVVirtualItem.VirtualItemEnum_EXP, "人物经验：0（满级）\n") + Full(QVVirtualItem.VirtualItemEnum_PETEXP, "宠物经验：0（满级）\n");
                break;
            // Only the robber brings something home.
            case EscortRobPvpGameVideo when isOwn == (gameVideo.createId == OwnId) && _battleResult == (isOwn ? Outcome.Won : Outcome.Lost):
                // The guard lets through the entry on the creator's side if that side won. If the
                // player created the battle and won, his own entry passes (true == true, Won) and
                // the other fails. If his opponent created it and the player lost, the opponent's
                // entry passes (false == false, Lost).
                label.Text = string.Concat(items.Select(static item =>
                    Texts.toText("{} [2aff00]+ {}[-]\n", I18nMessagesManager.gettext(item.item?.name) ?? "", item.itemCount.ToString(CultureInfo.InvariantCulture))));
                break;
        }

        // Takes a missing item as the sign of full level, so it has to search the filtered list
        // and not report.items.
        string Full(int exp, string text) =>
            items.Exists(item => item.itemId == exp) ? "" : Texts.createColorText(I18nMessagesManager.gettext(text), Gain);
    }
}
