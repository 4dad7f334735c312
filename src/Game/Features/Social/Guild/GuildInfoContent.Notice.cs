/*
 * Lets a member with the right edit the guild's notice. OnShowUpdateNotice copies the present
 * notice into the input, OnUpdate keeps the length display current while the panel is open, and
 * OnUpdateNotice checks the length and hands the text to GuildModel. The model calls updateNotice
 * back, which writes the label.
 */
namespace Game.Features.Social;

/// <content>The guild's notice and its editor.</content>
public sealed partial class GuildInfoContent
{
    const int MostWeight = 100;

    /// <summary>
    /// The text counted last, so that OnUpdate weighs only a changed one. Null at first, so even an
    /// empty text is counted once.
    /// </summary>
    string? _counted;

    [FromFile] public SceneObject modifyNoticePanel;
    [FromFile] public TextInput newNoticeInput;

    /// <summary>How long the new notice is, in half characters.</summary>
    [FromFile] public Label countlbl;

    protected override void OnCreated()
    {
        modifyNoticePanel.Active = false;
        newNoticeInput.Validating += cnValidator;
        newNoticeInput.Filled += WritableText.TellFull;
        // A member wrote it.
        noticelbl.ReadsTags = false;
    }

    protected override void OnUpdate()
    {
        // The hint counts as well.
        var text = newNoticeInput.Value == "" ? newNoticeInput.Hint : newNoticeInput.Value;
        if (!modifyNoticePanel.Active || text == _counted)
            return;
        _counted = text;
        countlbl.Text = $"{WritableText.WeightOf(text)}/{MostWeight}";
    }

    void OnShowUpdateNotice()
    {
        newNoticeInput.Value = Guild.notice;
        modifyNoticePanel.Active = true;
    }

    void OnUpdateNotice()
    {
        // A weight of exactly 100 passes. Above that the panel stays open, so the player can
        // shorten his text.
        if (WritableText.WeightOf(newNoticeInput.Value) > MostWeight)
        {
            TellRed("公告需要更简短一点");
            return;
        }
        modifyNoticePanel.Active = false;
        Model.updateNotice(newNoticeInput.Value, updateNotice);
    }

    void OnCloseUpdateNotice() => modifyNoticePanel.Active = false;

    void updateNotice(string notice)
    {
        if (!IsDestroyed)
            noticelbl.Text = notice;
    }

    char cnValidator(string curText, char nextChar) => WritableText.Filter(newNoticeInput, nextChar);
}
