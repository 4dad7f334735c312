using Game.Assets;
using Game.UI;

namespace Game.Features.Social;

/// <summary>A tab with letters: the list, in which several can be ticked, and the one that is being read.</summary>
public abstract class MailPane : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabMailContent/MailItemPrefab";

    /// <summary>Makes the list settle where a row is gone.</summary>
    const float Nudge = 0.001f;

    readonly List<MailCell> _cells = [];
    SceneObject? _template;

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

    protected abstract List<MailDto> Mails { get; }

    public virtual void showMail(MailDto dto)
    {
        _currDto = dto;
        // What players write is printed as they wrote it.
        mailLabel.ReadsTags = dto.type == MailDto.MailType_System;
        (mailLabel.Text, mailDate.Text) = (dto.type == MailDto.MailType_Player ? dto.body : I18nMessagesManager.gettext(dto.body), DateUtil.getDate(dto.createTime));
        _cells.ForEach(cell => cell.select(cell.getData().id == dto.id));
        mailView.Reset();
        setMailVisible(true);
    }

    /// <summary>A row has been ticked, or no longer is.</summary>
    public abstract void handleSelect();

    protected override void OnCreated() => _template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);

    protected override void OnStart()
    {
        Model.OnMailListUpdate += onMailListUpDate;
        Model.OnMailDel += onMailDel;
        Model.upDate();
        setMailVisible(false);
    }

    protected override void OnDestroyed()
    {
        Model.OnMailListUpdate -= onMailListUpDate;
        Model.OnMailDel -= onMailDel;
        Model.handleAllRead();
    }

    protected virtual void setMailVisible(bool b)
    {
        letter.Active = b;
        handleSelect();
    }

    /// <summary>Draws a letter's row anew.</summary>
    protected void Redraw(MailDto dto) => _cells.Find(cell => cell.getData().id == dto.id)?.setData(dto);

    protected void Delete(List<MailDto> mails)
    {
        _leaving = _currDto;
        Model.delMail(mails);
    }

    void onMailListUpDate()
    {
        _cells.ForEach(static cell => cell.Node.Destroy());
        _cells.Clear();
        foreach (var mail in Mails)
            AddCell(mail);
        mailContent.IsFlagged = true;
        if (_cells is not [var first, ..])
            return;
        first.setReadStatus();
        showMail(first.getData());
    }

    void AddCell(MailDto mail)
    {
        if (_template is null)
            return;
        var cell = mailContent.Node.AddChild(_template).Get<MailCell>()!;
        cell.setData(mail, this);
        _cells.Add(cell);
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
        if (_currDto is null || _currDto == _leaving || _currDto.id == mailIdSet)
        {
            _currDto = null;
            setMailVisible(false);
        }
        else
            handleSelect();
    }
}
