/*
 * Shows one guild member as a row and opens the actions that the player may take with him.
 * GuildMemberContent calls setData at each refill; every other method works on the member stored
 * there, so it has to run first. A click on the name opens a small panel whose buttons are made
 * once and then kept, and each action closes that panel before it starts. What a higher rank may
 * do is left to the GuildOptPanel handed in with the member.
 */
using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>A member of the guild. A click on him offers to talk, to write and more.</summary>
public sealed class GuildMemberCell : Component
{
    const string ButtonPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildMemberItemBtn";

    /// <summary>
    /// The handlers are named with nameof, so a renamed method takes its button along. Nothing else
    /// in the class calls them.
    /// </summary>
    static readonly (string Name, string Text, string Handler)[] Actions =
    [
        (PlayerMenuItem.AddFriend, "添加好友", nameof(OnAddFriendBtn)),
        ("2_TalkBtn", "私聊", nameof(OnTalkBtn)),
        ("3_Mail", "发邮件", nameof(OnMailBtn)),
        ("3_Info", "查看资料", nameof(OnInfoBtn)),
    ];

    GuildPlayerDto _playerDto = null!;
    GuildOptPanel _guildOptPane = null!;

    [FromFile] public Sprite genderSprite;
    [FromFile] public Label namelbl;
    [FromFile] public Label lvlbl;
    [FromFile] public Label positionlbl;
    [FromFile] public Label weekContributionlbl;
    [FromFile] public Label lastLoginTimelbl;

    /// <summary>Opens what a higher rank may do.</summary>
    [FromFile] public Button optBtn;

    [FromFile] public SceneObject playerControlPanel;
    [FromFile] public Table itemTable;

    /// <summary>Marks the row whose actions are open.</summary>
    [FromFile] public SceneObject selectBg;

    /// <summary>The member, while it is seen what can be done with him.</summary>
    internal string? Chosen => playerControlPanel.Active ? _playerDto.playerId : null;

    bool IsOwn => _playerDto.playerId == PlayerModel.Instance.GetPlayerId();

    /// <summary>
    /// A smaller position number is the higher rank: a player at 2 may act on a member at 3, but
    /// not on one at 2 or 1. He also needs at least one of the three rights, and never gets the
    /// button on his own row.
    /// </summary>
    bool CanOperate => !IsOwn
        && GuildModel.Instance.getSelf() is { playerPosition: { isTransferBoss: 1 } or { isAppointPosition: 1 } or { isExpel: 1 } } self
        && self.position < _playerDto.position;

    /// <param name="isOpen">The player sees what can be done with him.</param>
    internal void setData(GuildPlayerDto playerDto, GuildOptPanel guildOptPane, bool isOpen)
    {
        (_playerDto, _guildOptPane) = (playerDto, guildOptPane);
        // The member is stored before this, because OnNameClick reads him. Both branches are
        // needed, since a row given another member would otherwise keep the panel as it was.
        if (isOpen)
            OnNameClick();
        else
            OnClosePlayerControlPanel();
        genderSprite.SpriteName = playerDto.gender == 0 ? "nv" : "nan";
        optBtn.Node.Active = CanOperate;
        // One colour for all the labels: white for a member who is online, grey for one who is
        // not.
        var colour = playerDto.hasOnline ? "FFFFFF" : "808080";
        namelbl.Text = Texts.createColorText(playerDto.nickName, colour);
        lvlbl.Text = Texts.createColorText(playerDto.grade.ToString(CultureInfo.InvariantCulture), colour);
        positionlbl.Text = Texts.createColorText(I18nMessagesManager.gettext(playerDto.position switch
        {
            GuildPosition.GuildPositionEnum_Boss => "帮主",
            GuildPosition.GuildPositionEnum_Elder => "长老",
            GuildPosition.GuildPositionEnum_Master_Tang => "堂主",
            GuildPosition.GuildPositionEnum_Master_Xiang => "香主",
            _ => "帮众",
        }), colour);
        weekContributionlbl.Text = Texts.createColorText(playerDto.weekContribution.ToString(CultureInfo.InvariantCulture), colour);
        lastLoginTimelbl.Text = Texts.createColorText(I18nMessagesManager.gettext(playerDto.hasOnline ? "在线" : "离线"), colour);
    }

    void OnNameClick()
    {
        if (IsOwn)
            return;
        // The buttons are made at the first opening only. They do not hold the member, as the
        // handlers read _playerDto when clicked.
        if (itemTable.Node.ChildCount == 0)
            PlayerMenuItem.Fill(itemTable.Node, ButtonPath, Node, Actions);
        // Runs at each opening, not only when the buttons are made, as the row may show somebody
        // else by now.
        PlayerMenuItem.OfferFriendship(itemTable.Node, _playerDto.playerId);
        itemTable.IsFlagged = true;
        playerControlPanel.Active = selectBg.Active = true;
    }

    /// <summary>
    /// Also turns Chosen to null, so the next refill of the page does not open the actions again.
    /// </summary>
    void OnClosePlayerControlPanel() => playerControlPanel.Active = selectBg.Active = false;

    void OnAddFriendBtn()
    {
        OnClosePlayerControlPanel();
        FriendModel.Instance.inviteByNickname(_playerDto.nickName);
    }

    void OnTalkBtn()
    {
        OnClosePlayerControlPanel();
        SocialNews.Current.TellTalkWanted(_playerDto.nickName, _playerDto.playerId);
    }

    void OnMailBtn()
    {
        OnClosePlayerControlPanel();
        ProxyFriendInfoModuel.OpenSendMail(_playerDto.nickName, _playerDto.playerId);
    }

    void OnInfoBtn()
    {
        OnClosePlayerControlPanel();
        // The window opens only when the reply is there, as it shows what the reply brings.
        ServiceRequestAction.requestServer(GuildService.getFriendRelation(_playerDto.playerId), I18nMessagesManager.gettext("帮众信息"),
            static member => ProxyFriendInfoModuel.OpenInfo(member));
    }

    void OnOperatingBtn() => _guildOptPane.Open(_playerDto);
}
