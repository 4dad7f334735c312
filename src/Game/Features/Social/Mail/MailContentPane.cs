using Game.Model;

namespace Game.Features.Social;

/// <summary>Letters and invitations of other players.</summary>
public sealed class MailContentPane : MailPane
{
    /// <summary>The letter to which he writes a reply. It may be gone before he has finished.</summary>
    MailDto? _answered;

    [FromFile] public Button replyBtn;
    [FromFile] public SceneObject replyPane;

    /// <summary>The reply that is being written.</summary>
    [FromFile] public TextInput sendInput;

    protected override List<MailDto> Mails => Model.getAllMails();

    public override void showMail(MailDto dto)
    {
        base.showMail(dto);
        I18nMessagesManager.SetRuntimeLabelText(replyBtn.Caption!, dto.type == MailDto.MailType_Invite ? "同意" : "回复");
    }

    public override void handleSelect()
    {
        var hasSeveral = Ticked.Count > 1;
        replyBtn.Node.Active = !hasSeveral && _currDto is not null;
        delBtn.Node.Active = hasSeveral || _currDto is not null;
        I18nMessagesManager.SetRuntimeLabelText(delBtn.Caption!, Meant.TrueForAll(static mail => mail.type == MailDto.MailType_Invite) ? "拒绝" : "删除");
    }

    protected override void OnStart()
    {
        sendInput.Validating += cnValidator;
        sendInput.Filled += WritableText.TellFull;
        PlayerModel.Instance.OnPlayerChangeName += OnPlayerChangeName;
        replyPane.Active = false;
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnPlayerChangeName -= OnPlayerChangeName;
        base.OnDestroyed();
    }

    /// <summary>The list may have a newer record of the letter, or none.</summary>
    void OnPlayerChangeName(string playerId, string name)
    {
        if (_answered?.fromId == playerId)
            _answered.fromName = name;
    }

    char cnValidator(string curText, char nextChar) => WritableText.Filter(sendInput, nextChar);

    void onReplyBtn()
    {
        if (_currDto is not { } mail)
            return;
        if (mail.type == MailDto.MailType_Invite)
        {
            FriendModel.Instance.agreeInvite(mail, () => _currDto = _currDto == mail ? null : _currDto);
            return;
        }
        _answered = mail;
        replyPane.Active = true;
        sendInput.Value = Model.UnsentTo(mail.fromName);
        if (sendInput.Value != "")
            return;
        sendInput.Propose(I18nMessagesManager.gettext("亲爱的朋友,我在召唤你!"));
    }

    void onReply()
    {
        replyPane.Active = false;
        if (_answered is not { } mail)
            return;
        var subject = mail.subject.Contains("好友信件", StringComparison.Ordinal) ? "回复:好友信件" : "回复:" + mail.subject;
        Model.sendMail(mail.fromName, subject, sendInput.Value, mail.fromId);
    }

    void onExitReply() => replyPane.Active = false;

    /// <summary>So an invitation is refused.</summary>
    void OnDelAllBtn()
    {
        if (Meant is [_, ..] mails)
            Delete(mails);
    }
}
