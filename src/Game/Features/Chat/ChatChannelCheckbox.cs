namespace Game.Features.Chat;

/// <summary>Chooses the channel whose lines the panel shows.</summary>
public sealed class ChatChannelCheckbox : Component
{
    public int _channelIndex;

    /// <summary>Gets the channel and whether it is chosen now.</summary>
    public Action<int, bool>? onChannelChange { get; set; }

    /// <summary>The player himself has clicked it, chosen or not; it is also chosen for him.</summary>
    public Action<int>? onClicked { get; set; }

    void OnActivate(bool isChecked) => onChannelChange?.Invoke(_channelIndex, isChecked);

    void OnClick() => onClicked?.Invoke(_channelIndex);
}

/// <summary>A button that stays pressed while what it has opened is there.</summary>
public sealed class ChatButtonActiveStatus : Component
{
    [FromFile] public Sprite bg;

    /// <summary>The look of the active one.</summary>
    [FromFile] public Sprite bg1;

    public Action<ChatButtonActiveStatus>? onButtonClicked { get; set; }

    public bool IsActived
    {
        get;
        set
        {
            field = value;
            SetButtonActive(value);
        }
    }

    /// <summary>The look alone.</summary>
    public void SetButtonActive(bool active) => (bg1.Alpha, bg.Alpha) = active ? (1, 0) : (0, 1);

    protected override void OnCreated() => SetButtonActive(IsActived);

    void OnClick()
    {
        IsActived = !IsActived;
        onButtonClicked?.Invoke(this);
    }
}
