using Game.Model;

namespace Game.Features.Social;

/// <summary>Letters and invitations of other players.</summary>
public sealed class MailContentPane : MailPane
{
    /// <summary>The letter to which he writes a reply. It may be gone before he has finished.</summary>
    MailDto? _answered;

    [FromFile] public Button replyBtn;
    [FromFile] public SceneObject replyPane;

    /// <summary>Names who gets the reply: the letter beside the list may be another one.</summary>
    [FromFile] public Label replyTitle;

    /// <summary>The reply that is being written.</summary>
    [FromFile] public TextInput sendInput;

    protected override List<MailDto> Mails => Model.getAllMails();

    public override void handleSelect()
    {
        var mails = Meant;
        (replyBtn.Node.Active, delBtn.Node.Active) = (mails.Count == 1, mails.Count > 0);
        var areInvitations = mails.TrueForAll(static mail => mail.type == MailDto.MailType_Invite);
        I18nMessagesManager.SetRuntimeLabelText(replyBtn.Caption!, areInvitations ? "同意" : "回复");
        I18nMessagesManager.SetRuntimeLabelText(delBtn.Caption!, areInvitations ? "拒绝" : "删除");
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
        if (_answered?.fromId != playerId)
            return;
        _answered.fromName = name;
        NameListener(name);
    }

    void NameListener(string name) => replyTitle.Text = Texts.toText(I18nMessagesManager.gettext("回复{}"), Texts.Plain(name));

    char cnValidator(string curText, char nextChar) => WritableText.Filter(sendInput, nextChar);

    void onReplyBtn()
    {
        if (Meant is not [var mail])
            return;
        if (mail.type == MailDto.MailType_Invite)
        {
            var shown = _currDto;
            FriendModel.Instance.agreeInvite(mail, () => _currDto = _currDto == shown ? null : _currDto);
            return;
        }
        _answered = mail;
        NameListener(mail.fromName);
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
