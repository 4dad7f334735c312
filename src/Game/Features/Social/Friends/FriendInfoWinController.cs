/*
 * Shows another player's name, level and pets, with buttons to write, talk, give a present or end
 * the friendship. Open, OpenInfo and OpenSendMail go through Show, which replaces the player that
 * the handlers work on. A letter needs just the nickname and id, so _dto may be null, and the
 * handlers that need more test it first.
 */
using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Social;

/// <summary>
/// Another player: his line-up, and what can be done for him or with him. Opened for a letter only, the window shows nothing else.
/// </summary>
public sealed class FriendInfoWinController : Component
{
    const float PetScale = 0.35f;

    FriendRelationDto? _dto;
    string _nickname = "", _playerId = "";

    /// <summary>All but the letter.</summary>
    [FromFile] public SceneObject infoPanel;

    [FromFile] public Label nameLabel;
    [FromFile] public SceneObject sendPanel;
    [FromFile] public Label sendToLabel;
    [FromFile] public TextInput sendInput;
    [FromFile] public Grid petFirstView;
    [FromFile] public Grid petBenchView;
    [FromFile] public Button delBtn;

    public void Open(FriendRelationDto? dto)
    {
        Show(dto, dto?.player?.nickname ?? "", dto?.player?.id ?? "");
        // A letter may still be open from the player shown before.
        sendPanel.Active = false;
        delBtn.Node.Active = true;
        ShowName();
        ShowPets(petFirstView, dto?.shortLineupDto?.first);
        ShowPets(petBenchView, dto?.shortLineupDto?.bench);
    }

    public void OpenInfo(FriendRelationDto? dto)
    {
        Open(dto);
        // Has to follow Open, which turns the button on.
        delBtn.Node.Active = false;
    }

    public void OpenSendMail(string playerName, string playerId)
    {
        Show(null, playerName, playerId);
        // Show has just turned the panel on, so it is hidden after that call. Its being off later
        // tells onExitSend that nothing lies behind the letter.
        infoPanel.Active = false;
        onSendBtn();
    }

    protected override void OnCreated()
    {
        sendInput.Validating += cnValidator;
        sendInput.Filled += WritableText.TellFull;
        PlayerModel.Instance.OnPlayerChangeName += OnPlayerChangeName;
    }

    /// <summary>
    /// Without this, PlayerModel would go on calling a window that is gone.
    /// </summary>
    protected override void OnDestroyed() => PlayerModel.Instance.OnPlayerChangeName -= OnPlayerChangeName;

    static void ShowPets(Grid view, List<ShortLineupPetDto>? pets)
    {
        // The window may still be open for somebody else.
        view.Node.DestroyChildren();
        foreach (var pet in pets ?? [])
            if (PetTextureCell.Make(view.Node) is { } cell)
            {
                cell.Node.LocalPosition = new(0, 0, -1);
                cell.Node.LocalScale = new(PetScale, PetScale, 1);
                cell.setDataIgnoreIntimate(RecordOf(pet));
                cell.levelSprte.Node.Active = false;
            }
        // Set for an empty or null list too, since the old pets have been taken out.
        view.IsFlagged = true;
    }

    /// <summary>The line-up only names the species, so each is shown at its first level, and nobody knows its tier.</summary>
    static PetDto RecordOf(ShortLineupPetDto pet) => new()
    {
        id = "",
        petId = pet.petId,
        pet = pet.pet,
        name = pet.pet?.name ?? "",
        grade = 1,
        level = pet.pet?.level ?? 0,
        variety = pet.pet?.variety ?? 0,
        cultivationId = pet.cultivationId,
    };

    void Show(FriendRelationDto? dto, string nickname, string playerId)
    {
        (_dto, _nickname, _playerId) = (dto, nickname, playerId);
        infoPanel.Active = true;
    }

    /// <summary>
    /// Empty without a player, because the level comes from him. The name comes from _nickname,
    /// which has to be set first: "Ann" at grade 30 gives "Ann  Lv 30".
    /// </summary>
    void ShowName() => nameLabel.Text = _dto?.player is { } player ? $"{_nickname}  Lv {player.grade.ToString(CultureInfo.InvariantCulture)}" : "";

    /// <summary>Whatever is being written goes to the same player.</summary>
    void OnPlayerChangeName(string playerId, string name)
    {
        // Compares ids, as the name is the very thing that has changed.
        if (playerId != _playerId)
            return;
        sendToLabel.Text = _nickname = name;
        _dto?.player?.nickname = name;
        ShowName();
    }

    char cnValidator(string curText, char nextChar) => WritableText.Filter(sendInput, nextChar);

    void onSendBtn()
    {
        sendPanel.Active = true;
        sendToLabel.Text = _nickname;
        // Replaces whatever the input held with the unsent text kept under this nickname.
        sendInput.Value = MailModel.Instance.UnsentTo(_nickname);
    }

    void onSend()
    {
        // Whoever reads it has his own language.
        MailModel.Instance.sendMail(_nickname, "好友信件", sendInput.Value, _playerId);
        onExitSend();
    }

    void onExitSend()
    {
        // Leaving a letter opened from the player's page returns to that page; after OpenSendMail
        // there is none, so the window closes.
        if (infoPanel.Active)
            sendPanel.Active = false;
        else
            onClose();
    }

    void onRemoveBtn()
    {
        // The callback keeps the friend of this click, whoever _dto names when the answer comes.
        // The window closes without waiting for the server; the friend leaves the list when it has
        // replied.
        if (_dto is { } friend)
            WindowManager.openConfirmWindowUserDefault(Texts.toText(I18nMessagesManager.gettext("确定和{}解除好友关系吗？"), _nickname), callBack: () =>
            {
                FriendModel.Instance.removeFriend(friend);
                onClose();
            });
    }

    void OnTalk()
    {
        ProxyFriendInfoModuel.Close();
        if (_dto?.player is { } player)
            SocialNews.Current.TellTalkWanted(player.nickname, player.id);
    }

    void OnPresent()
    {
        if (_dto is not null)
            ProxyFriendInfoModuel.OpenPresent(_dto);
    }

    void onClose() => ProxyFriendInfoModuel.Close();
}
