/*
 * Fills one row of the player list from a SimpleQVPlayerDto and carries out what is chosen in its
 * menu. ScenesPlayerController calls setData for the row, which stores the player and the callback
 * that a click needs. A click only reports the cell; the controller answers with setSelect, which
 * opens the clicked cell and closes its others. The menu's handlers read dto when they run, so
 * they act on the player set last.
 */
using System.Numerics;
using Game.Battle;
using Game.Features.Chat;
using Game.Features.Social;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Maps;

/// <summary>Another player of the scene; a click unrolls what can be done with him.</summary>
public sealed class ScenesPlayerCell : Component
{
    const string ButtonPath = "Prefabs/Module/ScenesNpc/ScenePlayerItemBtn";

    Action<ScenesPlayerCell> _whenClicked = null!;

    [FromFile] public Sprite genderSprite;

    /// <summary>His rank as a VIP, or that he helps or leads the game.</summary>
    [FromFile] public Sprite vipSprite;

    [FromFile] public Label nameLabel;
    [FromFile] public SceneObject selectBg;

    /// <summary>What he escorts.</summary>
    [FromFile] public Sprite escortSprite;

    [FromFile] public Table nameTable;
    [FromFile] public SceneObject playerControlPanel;
    [FromFile] public Grid itemTable;

    public SimpleQVPlayerDto dto { get; private set; } = null!;

    /// <summary>
    /// False as well while there is no world, scene or map. ScenesPlayerController sorts its list
    /// by the same test, so rows and order agree.
    /// </summary>
    internal static bool IsInEscortScene => WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: SceneMap.SceneType_Escort };

    public void setData(SimpleQVPlayerDto dto, Action<ScenesPlayerCell> scenesPlayerCallBack)
    {
        (this.dto, _whenClicked) = (dto, scenesPlayerCallBack);
        genderSprite.SpriteName = dto.gender == QVPlayerDto.Gender_Female ? "nv" : "nan";
        nameLabel.Text = $"{dto.nickname} {AppUtils.LevelOf(dto.grade)}";
        ShowRank();
        // Outside an escort scene the goods stay hidden even if escortId is set, and the menu then
        // has no 3_Rob.
        var escorts = IsInEscortScene && dto.escortId > 0;
        escortSprite.Node.Active = escorts;
        if (escorts)
            escortSprite.SpriteName = dto.escortId switch { 1 => "forage", 2 => "wood", 3 => "stone", 4 => "cloth", 5 => "pearl", _ => escortSprite.SpriteName };
        nameTable.IsFlagged = true;
        MakeActions(escorts);
        // Leaves the menu shut, so a caller that refreshes an open row has to select it again
        // afterwards.
        setSelect(false);
    }

    public void setSelect(bool b)
    {
        selectBg.Active = playerControlPanel.Active = b;
        if (b)
            OfferFriendship();
    }

    public void Hide() => Node.Active = false;

    public void OnClick() => _whenClicked(this);

    /// <summary>
    /// Flips the menu rather than only closing it, and leaves selectBg as it is.
    /// </summary>
    public void OnClosePlayerControlPanel()
    {
        playerControlPanel.Active = !playerControlPanel.Active;
        if (playerControlPanel.Active)
            OfferFriendship();
    }

    void ShowRank()
    {
        // The first match wins: a gm with vipId 3 gets "gm", an instructor keeps the sprite's
        // present position, and only then does vipId 3 give "vip3". A missing vip or a vipId of 0
        // ends in "", which hides the sprite.
        var (rank, place) = dto switch
        {
            { gm: true } => ("gm", new Vector3(0, -12.5f, -1)),
            { instructor: true } => ("instructor", vipSprite.Node.LocalPosition),
            { vip.vipId: > 0 } => ($"vip{dto.vip.vipId}", new Vector3(5, -13, -1)),
            _ => ("", default),
        };
        vipSprite.Node.Active = rank != "";
        if (rank == "")
            return;
        (vipSprite.SpriteName, vipSprite.Node.LocalPosition) = (rank, place);
        vipSprite.MakePixelPerfect();
    }

    /// <summary>
    /// Runs at each opening, because the button for friendship depends on dto.id and the count of
    /// active buttons decides the height.
    /// </summary>
    void OfferFriendship()
    {
        var buttons = itemTable.Node;
        PlayerMenuItem.OfferFriendship(buttons, dto.id);
        // One line of them stands in the middle.
        var isOneLine = buttons.Children.Count(static button => button.Active) <= itemTable.CellsPerLine;
        // With 3 cells to a line, 3 active buttons stay at Y 0, while a fourth raises the grid by
        // half a cell's height.
        buttons.LocalPosition = buttons.LocalPosition with { Y = isOneLine ? 0 : itemTable.CellSize.Y / 2 };
        itemTable.IsFlagged = true;
    }

    void MakeActions(bool escorts)
    {
        List<(string Name, string Text, string Handler)> actions = [(PlayerMenuItem.AddFriend, "添加好友", nameof(OnAddFriendBtn)), ("2_TalkBtn", "聊天", nameof(OnTalkBtn))];
        if (GuildModel.Instance.CanInvite() && string.IsNullOrEmpty(dto.guildId))
            actions.Add(("5_guildInvite", "邀请入帮", nameof(OnGuildInvite)));
        if (escorts)
            actions.Add(("3_Rob", "盗途", nameof(OnRobBtn)));
        actions.Add(("4_Pvp", "切磋", nameof(OnPvpBtn)));
        if (dto.game)
            actions.Add(("6_watch", "观战", nameof(OnWatch)));
        // Buttons with the same names in the same order are kept, even for another player, which
        // works because the handlers look up dto only when pressed. Destroyed children are left
        // out of the comparison.
        if (itemTable.Node.Children.Where(static item => item.IsAlive()).Select(static item => item.Name).SequenceEqual(actions.Select(static action => action.Name)))
            return;
        itemTable.Node.DestroyChildren();
        PlayerMenuItem.Fill(itemTable.Node, ButtonPath, Node, actions);
        itemTable.IsFlagged = true;
    }

    void Close() => playerControlPanel.Active = false;

    void OnAddFriendBtn()
    {
        Close();
        FriendModel.Instance.inviteByNickname(dto.nickname);
    }

    void OnTalkBtn()
    {
        Close();
        var (name, id) = (dto.nickname, dto.id);
        ProxyMapAndScenesModule.Close();
        ProxyChatPanelModule.Open(name, id);
    }

    void OnRobBtn()
    {
        Close();
        WorldManager.Instance.TellRobberyWanted(dto);
    }

    void OnPvpBtn()
    {
        Close();
        if (IsFree("问途中无法切磋"))
            DuelInvitation.Send(dto.id, dto.nickname);
    }

    void OnGuildInvite()
    {
        Close();
        GuildModel.Instance.Invite(dto.id);
    }

    void OnWatch()
    {
        Close();
        // The reply comes later, when setData may have given this cell another player; the local
        // keeps the id that was asked for.
        var id = dto.id;
        if (IsFree("问途中无法观战"))
            ServiceRequestAction.requestServer(WatchGameService.watchGame(id), I18nMessagesManager.gettext("观看游戏"),
                battle => BattleManager.Instance.PlayBattle(battle, false, true, id));
    }

    /// <summary>
    /// Shows the refusal itself, so callers simply do nothing on false.
    /// </summary>
    static bool IsFree(string refusal)
    {
        if (!MissionGuidePathFinder.Instance.InEscortMark)
            return true;
        TipManager.AddRedTip(I18nMessagesManager.gettext(refusal));
        return false;
    }
}
