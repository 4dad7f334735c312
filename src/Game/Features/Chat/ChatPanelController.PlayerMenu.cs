using System.Numerics;
using Game.Features.Social;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Chat;

/// <content>What the player can do with somebody whose name he has clicked.</content>
public sealed partial class ChatPanelController
{
    const string MenuItemPath = "Prefabs/Chat/ChatItemBtn";

    /// <summary>From the end of the name to the middle of the menu.</summary>
    const float MenuDistance = 70.5f;

    /// <summary>Beside a name in the news the menu would reach beyond the window, and his name with it.</summary>
    const float HighestMenu = 70;

    /// <summary>Whose name has been clicked. The menu names him.</summary>
    (string Name, string Id) _clicked
    {
        get;
        set
        {
            field = value;
            _clickedName.Text = value.Name;
        }
    } = ("", "");

    [FromFile] public Label _clickedName;

    [FromFile] public SceneObject _playerOptionObject;

    /// <summary>Lies behind the menu; a click beside it closes it.</summary>
    [FromFile] public SceneObject _playerOptionCollider;

    [FromFile] public Grid itemTable;

    void BuildPlayerMenu()
    {
        List<(string Name, string Text, string Handler)> items =
        [
            ("2_TalkBtn", "私聊", nameof(OnPrivateChatButtonClicked)),
            (PlayerMenuItem.AddFriend, "添加好友", nameof(OnBecomeFriendButtonClicked)),
        ];
        if (PlayerModel.Instance.hasGuild() && GuildModel.Instance.CanInvite())
            items.Add(("3_GuildInvite", "邀请入帮", nameof(OnGuildInvite)));
        items.Add(("4_Pvp", "切磋", nameof(OnPvpBtn)));
        PlayerMenuItem.Fill(itemTable.Node, MenuItemPath, Node, items);
        itemTable.LayOut();
        HidePlayerOptionPanel();
    }

    void HidePlayerOptionPanel() => _playerOptionObject.Active = _playerOptionCollider.Active = false;

    /// <summary>Opens the menu beside a name.</summary>
    void OnPlayerNameReceive(SceneObject clicked, Vector2 size, string name, string id)
    {
        if (id == PlayerModel.Instance.GetPlayerId())
            return;
        _clicked = (name, id);
        // Who belongs to the guild already needs no invitation.
        itemTable.Node.FindChild("3_GuildInvite")?.Active = !GuildModel.Instance.IsMember(id);
        PlayerMenuItem.OfferFriendship(itemTable.Node, id);
        itemTable.LayOut();
        var depth = _playerOptionObject.LocalPosition.Z;
        _playerOptionObject.Position = clicked.Position;
        var place = _playerOptionObject.LocalPosition + new Vector3(size.X / 2 + MenuDistance, -size.Y / 2, 0);
        _playerOptionObject.LocalPosition = new Vector3(place.X, Math.Min(place.Y, HighestMenu), depth);
        _playerOptionObject.Active = _playerOptionCollider.Active = true;
    }

    void OnPrivateChatButtonClicked()
    {
        HidePlayerOptionPanel();
        SetPrivatePlayer(_clicked.Name, _clicked.Id);
    }

    void OnBecomeFriendButtonClicked()
    {
        HidePlayerOptionPanel();
        FriendModel.Instance.inviteByNickname(_clicked.Name);
    }

    void OnGuildInvite()
    {
        HidePlayerOptionPanel();
        GuildModel.Instance.Invite(_clicked.Id);
    }

    void OnPvpBtn()
    {
        HidePlayerOptionPanel();
        if (MissionGuidePathFinder.Instance.InEscortMark)
            Refuse("问途中无法切磋");
        else if (UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
            Refuse("战斗中无法切磋");
        else
            DuelInvitation.Send(_clicked.Id, _clicked.Name);
    }
}
