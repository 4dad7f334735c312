/*
 * Runs a button round a list of integer states. The list is filled through AddStatus before the
 * start; a click or ForceSwitchTo then moves CurrentIndex, lets HandleStatusChanged redraw and, if
 * asked, tells onStatusChanged. The channel switch builds on this and can also be set from outside
 * in silence.
 */
namespace Game.Features.Chat;

/// <summary>A button that goes through some states, one a click.</summary>
public class UIStatusSwitch : Component
{
    readonly List<int> mStatusList = [];

    public Action<int>? onStatusChanged { get; set; }

    public IReadOnlyList<int> StatusList => mStatusList;

    /// <summary>-1 until it has started.</summary>
    public int CurrentIndex { get; private set; } = -1;

    /// <summary>States are known before it starts.</summary>
    public void AddStatus(int value)
    {
        if (!IsStarted)
            mStatusList.Add(value);
    }

    public void ForceSwitchTo(int index, bool notify)
    {
        // Choosing the current state again neither redraws nor notifies.
        if (index == CurrentIndex)
            return;
        if (index >= mStatusList.Count)
        {
            Log.Error($"{Node.Path} has no status {index}");
            return;
        }
        // The index moves first, so that the hook and the listener already see the new one.
        CurrentIndex = index;
        HandleStatusChanged(mStatusList[index]);
        if (notify)
            onStatusChanged?.Invoke(mStatusList[index]);
    }

    protected virtual void HandleStatusChanged(int value) { }

    /// <summary>
    /// An index forced before the start is kept; otherwise -1 becomes 0.
    /// </summary>
    protected override void OnStart() => CurrentIndex = Math.Max(0, CurrentIndex);

    void OnClick()
    {
        // Wraps round: of three states, index 2 leads to (2 + 1) % 3 = 0. An empty list would make
        // this a division by zero.
        if (mStatusList.Count > 0)
            ForceSwitchTo((CurrentIndex + 1) % mStatusList.Count, notify: true);
    }
}

/// <summary>Says in which channel the player speaks.</summary>
public sealed class UIChannelStatusSwitch : UIStatusSwitch
{
    public UIChannelStatusSwitch()
    {
        AddStatus(ChannelTalk.ChannelType_WorldChannel);
        AddStatus(ChannelTalk.ChannelType_PrivalChannel);
        AddStatus(ChannelTalk.ChannelType_GuildChannel);
    }

    [FromFile] public Label label;

    /// <summary>Without telling anybody.</summary>
    public void SetToSpecifiedChannel(int channel)
    {
        // An unknown channel gives -1, which the pattern rejects, so the switch stays as it is.
        if (StatusList.ToList().IndexOf(channel) is >= 0 and var index)
            ForceSwitchTo(index, notify: false);
    }

    protected override void HandleStatusChanged(int value)
    {
        label.Text = I18nMessagesManager.gettext(value switch
        {
            ChannelTalk.ChannelType_WorldChannel => "世",
            ChannelTalk.ChannelType_GuildChannel => "帮",
            _ => "私",
        });
        label.Colour = UIChatLabel.ColourOf(value);
    }
}
