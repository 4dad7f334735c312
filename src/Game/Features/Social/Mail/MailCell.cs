/*
 * Draws one letter as a row of the list and passes clicks and changes of its selection on to the
 * MailPane that holds it. The look comes wholly from the record, so whoever changes the record
 * calls setData again to redraw the row. A click shows the letter first and then marks it as read.
 */
using Game.Net;

namespace Game.Features.Social;

/// <summary>A letter in the list. It is bright paper until somebody has read it.</summary>
public sealed class MailCell : Component
{
    MailPane? _parent;
    MailDto _dto = null!;
    bool _state;

    [FromFile] public Label mailNameLabel;

    /// <summary>Seen while the letter is shown beside the list.</summary>
    [FromFile] public SceneObject bgSprite;

    [FromFile] public Sprite iconSprite;
    [FromFile] public SceneObject paper;

    internal void setData(MailDto dto, MailPane parent)
    {
        _parent = parent;
        setData(dto);
    }

    /// <summary>
    /// Redraws the row and keeps the pane it already has.
    /// </summary>
    public void setData(MailDto dto)
    {
        _dto = dto;
        var hasThings = MailModel.HasAttachment(dto);
        // Only unread system letters tell by their icon that something is attached; an unread one
        // from a player has the plain icon either way. A read letter has an icon only while it
        // holds an attachment, and "" hides the sprite below.
        var (colour, icon) = (dto.readStatus, dto.type) switch
        {
            (MailDto.MailReadStatus_Unread, MailDto.MailType_System) => ("7f2318", hasThings ? "UnreadAttachment" : "Unread"),
            (MailDto.MailReadStatus_Unread, _) => ("2b2530", "Unread"),
            _ => ("f3e7cb", hasThings ? "ReadAttachment" : ""),
        };
        var sender = dto.type == MailDto.MailType_System ? I18nMessagesManager.gettext(dto.fromName) : dto.fromName;
        mailNameLabel.Text = Texts.createColorText(Texts.Plain($"{I18nMessagesManager.gettext(dto.subject)}\n{sender}"), colour);
        iconSprite.Node.Active = icon != "";
        iconSprite.SpriteName = icon;
        paper.Active = dto.readStatus == MailDto.MailReadStatus_Unread;
    }

    public MailDto getData() => _dto;

    public void select(bool b) => bgSprite.Active = b;

    public bool getState() => _state;

    /// <summary>Tells the server when it is the first time.</summary>
    public void setReadStatus()
    {
        if (_dto.readStatus != MailDto.MailReadStatus_Unread)
            return;
        // Changed at once, without waiting for the server, so the row turns to read immediately
        // and a second click sends nothing.
        _dto.readStatus = MailDto.MailReadStatus_Read;
        setData(_dto);
        ServiceRequestAction.requestServer(MailService.mark(_dto.id));
    }

    void OnActivate(bool state)
    {
        // Stored before the pane is told, so that getState already gives the new value if the pane
        // asks.
        _state = state;
        _parent?.handleSelect();
    }

    void OnClick()
    {
        _parent?.showMail(_dto);
        setReadStatus();
    }
}
