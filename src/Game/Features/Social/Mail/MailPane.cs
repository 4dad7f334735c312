using Game.Assets;
using Game.UI;

namespace Game.Features.Social;

/// <summary>A tab with letters: the list, in which several can be ticked, and the one that is being read.</summary>
public abstract class MailPane : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabMailContent/MailItemPrefab";

    /// <summary>Makes the list settle where a row is gone.</summary>
    const float Nudge = 0.001f;

    List<MailCell> _cells = [];
    SceneObject? _template;
    bool _isFilled;

    /// <summary>What was shown when the player deleted letters; it is put away once they are gone.</summary>
    MailDto? _leaving;

    [FromFile] public Grid mailContent;
    [FromFile] public Button delBtn;

    /// <summary>What is seen of a letter while one is shown.</summary>
    [FromFile] public SceneObject letter;

    [FromFile] public Label mailLabel;
    [FromFile] public Label mailDate;
    [FromFile] public ScrollView mailView;
    [FromFile] public ScrollBar scrollBar;

    protected static MailModel Model => MailModel.Instance;

    /// <summary>The letter that is shown; null for none.</summary>
    protected MailDto? _currDto { get; set; }

    protected List<MailDto> Ticked => [.. _cells.Where(static cell => cell.getState()).Select(static cell => cell.getData())];

    /// <summary>What the button below would delete: the ticked letters, or else the one that is shown.</summary>
    protected List<MailDto> Meant => Ticked is [_, ..] ticked ? ticked : _currDto is { } shown ? [shown] : [];

    protected abstract List<MailDto> Mails { get; }

    public virtual void showMail(MailDto dto)
    {
        if (_currDto?.id != dto.id)
            mailView.Reset();
        _currDto = dto;
        // What players write is printed as they wrote it, in every language.
        mailLabel.ReadsTags = dto.type == MailDto.MailType_System;
        mailLabel.IsVerbatim = dto.type == MailDto.MailType_Player;
        (mailLabel.Text, mailDate.Text) = (mailLabel.IsVerbatim ? dto.body : I18nMessagesManager.gettext(dto.body), DateUtil.getDate(dto.createTime));
        _cells.ForEach(cell => cell.select(cell.getData().id == dto.id));
        setMailVisible(true);
    }

    /// <summary>A row has been ticked, or no longer is.</summary>
    public abstract void handleSelect();

    protected override void OnCreated() => _template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);

    protected override void OnStart()
    {
        Model.OnMailListUpdate += onMailListUpDate;
        Model.OnMailDel += onMailDel;
        Model.LetterCame += Ask;
        Ask();
        setMailVisible(false);
    }

    protected override void OnDestroyed()
    {
        Model.OnMailListUpdate -= onMailListUpDate;
        Model.OnMailDel -= onMailDel;
        Model.LetterCame -= Ask;
        Model.handleAllRead();
    }

    protected virtual void setMailVisible(bool b)
    {
        letter.Active = b;
        if (!b)
            _cells.ForEach(static cell => cell.select(false));
        handleSelect();
    }

    /// <summary>Draws a letter's row anew.</summary>
    protected void Redraw(MailDto dto) => _cells.Find(cell => cell.getData().id == dto.id)?.setData(dto);

    protected void Delete(List<MailDto> mails)
    {
        _leaving = _currDto;
        Model.delMail(mails);
    }

    void Ask() => Model.upDate(this);

    /// <summary>The first list opens a letter. Later ones leave the player his own, and none counts as read that he has not seen.</summary>
    void onMailListUpDate()
    {
        Fill(Mails);
        var isFirst = !_isFilled;
        _isFilled = true;
        if (isFirst && _cells is [var first, ..])
        {
            first.setReadStatus();
            showMail(first.getData());
        }
        else if (_cells.Find(cell => cell.getData().id == _currDto?.id) is { } shown)
            showMail(shown.getData());
        else
        {
            _currDto = null;
            setMailVisible(false);
        }
    }

    /// <summary>A letter keeps its row, and with it its tick.</summary>
    void Fill(List<MailDto> mails)
    {
        var old = _cells;
        _cells = [];
        foreach (var mail in mails)
        {
            if ((old.Find(cell => cell.getData().id == mail.id) ?? (_template is null ? null : mailContent.Node.AddChild(_template).Get<MailCell>())) is not { } cell)
                continue;
            old.Remove(cell);
            cell.setData(mail, this);
            cell.Node.SetSiblingIndex(_cells.Count);
            _cells.Add(cell);
        }
        old.ForEach(static cell => cell.Node.Destroy());
        mailContent.IsFlagged = true;
    }

    void onMailDel(string mailIdSet)
    {
        if (_cells.Find(cell => cell.getData().id == mailIdSet) is { } gone)
        {
            _cells.Remove(gone);
            gone.Node.Destroy();
            scrollBar.Value -= Nudge;
            mailContent.IsFlagged = true;
        }
        // The player may be reading another one by now.
        if (_currDto is null || _currDto.id == _leaving?.id || _currDto.id == mailIdSet)
        {
            _currDto = null;
            setMailVisible(false);
        }
        else
            handleSelect();
    }
}
