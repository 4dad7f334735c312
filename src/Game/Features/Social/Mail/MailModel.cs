using Game.Assets;
using Game.Net;

namespace Game.Features.Social;

/// <summary>The player's letters, those of the system among them.</summary>
public sealed class MailModel : IPlayerState
{
    readonly List<MailDto> _list = [];
    (string To, string Text) _unsent;

    /// <summary>Who was to get the unsent one.</summary>
    string? _unsentId;

    /// <summary>How many letters the player has been told of, and how many of them when the list was asked for; -1 before the first one.</summary>
    int _told, _listed = -1;

    public event Action? OnMailListUpdate;

    /// <summary>A letter has come that the list doesn't hold yet.</summary>
    public event Action? LetterCame;

    /// <summary>One letter is gone; gets its id.</summary>
    public event Action<string>? OnMailDel;

    /// <summary>Something is unread, or nothing is any more; gets the letter's type too, which tells where it lies.</summary>
    public event Action<bool, int>? UnreadChanged;

    /// <summary>What came with a letter has been taken.</summary>
    public event Action<MailDto>? OnExtract;

    public static MailModel Instance => Lifetime.Get<MailModel>();

    /// <summary>Read ones first, then by time; screens list them from the end.</summary>
    public static int MailCompare(MailDto lhs, MailDto rhs) => lhs.readStatus == rhs.readStatus
        ? lhs.createTime.CompareTo(rhs.createTime)
        : rhs.readStatus.CompareTo(lhs.readStatus);

    /// <param name="screen">Shows them.</param>
    public void upDate(Component screen)
    {
        var told = _told;
        ServiceRequestAction.requestReadOnly(MailService.mine(), done: mails =>
        {
            _listed = told;
            var read = _list.Where(static mail => mail.readStatus == MailDto.MailReadStatus_Read).Select(static mail => mail.id).ToHashSet();
            _list.Clear();
            _list.AddRange(mails.items.OfType<MailDto>());
            // The server may not have heard yet what he has just opened.
            foreach (var mail in _list.Where(mail => read.Contains(mail.id)))
                mail.readStatus = MailDto.MailReadStatus_Read;
            _list.Sort(MailCompare);
            OnMailListUpdate?.Invoke();
        }, refused: TipManager.ShowError, owner: screen);
    }

    public List<MailDto> getMails(int type) => Listed(mail => mail.type == type);

    /// <summary>Whatever players have sent.</summary>
    public List<MailDto> getAllMails() => Listed(static mail => mail.type != MailDto.MailType_System);

    /// <summary>A letter that the server refuses is kept for the next try.</summary>
    /// <param name="toId">Who gets it, as his name may change.</param>
    public void sendMail(string toName, string subject, string body, string? toId = null)
    {
        if (string.IsNullOrWhiteSpace(body))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("内容不能为空"));
            return;
        }
        (_unsent, _unsentId) = ((toName, body), toId);
        ServiceRequestAction.requestServer(MailService.send(toName, subject, body), done: _ =>
        {
            if (_unsent == (toName, body))
                _unsent = default;
            TipManager.AddGreenTip(I18nMessagesManager.gettext("发送邮件成功"));
        });
    }

    /// <summary>What the player has written to somebody and the server has not taken; "" for nothing.</summary>
    public string UnsentTo(string toName) => _unsent.To == toName ? _unsent.Text : "";

    public void delMail(List<MailDto> mailList)
    {
        if (mailList.Exists(HasAttachment))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("您有附件未领取不能删除邮件"));
            return;
        }
        ServiceRequestAction.requestServer(MailService.remove(string.Join(',', mailList.Select(static mail => mail.id))), done: _ =>
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("删除邮件成功"));
            foreach (var mail in mailList)
            {
                _list.RemoveAll(other => other.id == mail.id);
                OnMailDel?.Invoke(mail.id);
            }
        });
    }

    /// <summary>Drops a letter that the server has removed already.</summary>
    public void delMail(MailDto dto, bool isTip)
    {
        if (isTip)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("删除邮件成功"));
        if (_list.FindIndex(mail => mail.id == dto.id) is >= 0 and var place)
            _list.RemoveAt(place);
        OnMailDel?.Invoke(dto.id);
    }

    public void extract(MailDto dto) => ServiceRequestAction.requestServer(MailService.extract(dto.id), done: _ =>
    {
        AudioManager.Instance.PlaySound(Tunes.Reward);
        TipManager.AddGreenTip(I18nMessagesManager.gettext("领取邮件附件成功"));
        dto.attachment = [];
        OnExtract?.Invoke(dto);
    });

    /// <summary>A letter of this type has come, which is asked for when the player looks at his mail.</summary>
    public void TellNewMail(int type)
    {
        _told++;
        UnreadChanged?.Invoke(true, type);
        LetterCame?.Invoke();
    }

    /// <summary>The mark for new mail stays as long as something is unread, or has not been seen in the list at all.</summary>
    public void handleAllRead()
    {
        if (_listed != _told)
            return;
        var unread = _list.Find(static mail => mail.readStatus == MailDto.MailReadStatus_Unread);
        UnreadChanged?.Invoke(unread is not null, unread?.type ?? 0);
    }

    /// <summary>Whoever has written has another name now, and is answered by it.</summary>
    internal void ChangeName(string playerId, string name)
    {
        if (_unsentId == playerId)
            _unsent.To = name;
        var letters = _list.FindAll(mail => mail.fromId == playerId);
        letters.ForEach(mail => mail.fromName = name);
        if (letters.Count > 0)
            OnMailListUpdate?.Invoke();
    }

    internal static bool HasAttachment(MailDto mail) => mail.attachment is { Count: > 0 };

    List<MailDto> Listed(Predicate<MailDto> isWanted)
    {
        var mails = _list.FindAll(isWanted);
        mails.Reverse();
        return mails;
    }
}
