using System.Numerics;

namespace Game.Features.Chat;

/// <summary>
/// Writes a chat line as a row of texts and small pictures, some of which can be clicked. Whoever has changed something calls
/// <see cref="ForceUpdate"/> once.
/// </summary>
public sealed partial class UIChatLabel : Component
{
    const int DefaultFontSize = 20;
    const float DefaultMaxWidth = 200;

    public static readonly Colour WorldColor = Colour.Parse("FF7474");
    public static readonly Colour SystemColor = Colour.Parse("6BFF5C");
    public static readonly Colour GuildColor = Colour.Parse("87E877");
    public static readonly Colour PrivalColor = Colour.Parse("BCA4FF");
    public static readonly Colour NameColor = Colour.Parse("00DEFF");

    bool bChanged;
    float _counted;

    /// <summary>The game's usual one when none is given.</summary>
    public Font? font;

    /// <summary>Holds the emoji.</summary>
    public Atlas? atlas;

    /// <summary>Holds the badges of game masters, guides and VIPs.</summary>
    public Atlas? chatAtlasVip;

    /// <summary>The first update shows nothing unless a line has been given by then.</summary>
    public bool ignoreMarkChangedOnStart;

    /// <summary>Called with what the maker of a link has given it.</summary>
    public Action<int>? onLinkedControlClicked { get; set; }

    public ChatRecord? chatRecord
    {
        get;
        set
        {
            if (value is not null && value != field)
                bChanged = true;
            field = value;
        }
    }

    /// <summary>How high texts and lines are.</summary>
    public int fontSize { get; set => Change(ref field, value); } = DefaultFontSize;

    /// <summary>Of a line that nobody has said yet.</summary>
    public Colour colour { get; set => Change(ref field, value); } = Colour.White;

    /// <summary>Where lines wrap.</summary>
    public float maxWidth { get; set => Change(ref field, value); } = DefaultMaxWidth;

    /// <summary>The most room that a whole line may take, all its rows together; 0 for any.</summary>
    public float maxWidthInPixel { get; set => Change(ref field, value); }

    /// <summary>Everything stands in one row.</summary>
    public bool hasNoMaxWidthLimit { get; set => Change(ref field, value); }

    Font? Typeface => font ?? Font.Default;

    public void MarkAsChanged() => bChanged = true;

    /// <summary>Shows what has changed; without a change it costs nothing.</summary>
    public void ForceUpdate()
    {
        if (bChanged)
            Rebuild();
    }

    public void Rebuild()
    {
        bChanged = false;
        Cleanup();
        Layout();
    }

    public void Cleanup()
    {
        for (var i = Node.ChildCount - 1; i >= 0; i--)
            Node.Child(i).DestroyNow();
        _counted = 0;
    }

    /// <summary>The line as it is sent; null while it is empty.</summary>
    public string? ToJson() => chatRecord?.AllData is { Count: > 0 } parts
        ? $$"""{"{{ChatController.CHAT_CONTENT_NAME}}":[{{string.Join(',', parts)}}]}"""
        : null;

    /// <summary>Whether a player's name stands in the line, to be clicked.</summary>
    public bool Names(string playerId) => Node.GetAllBelow<UIChatButtonMessage>().Exists(link => link.id == playerId);

    /// <summary>Whether there is room for so much more, or for so much in place of what stands there.</summary>
    public bool TestLimitForTest(string text, bool takesPlace = false) =>
        maxWidthInPixel <= 0 || (takesPlace ? 0 : _counted) + WidthOf(text) <= maxWidthInPixel;

    /// <summary>Whether the font can draw a character.</summary>
    public bool CanShow(System.Text.Rune character) => Typeface?.Has(character) is true;

    protected override void OnCreated() => I18nMessagesManager.LabelsTranslated += Rebuild;

    protected override void OnStart() => bChanged |= !ignoreMarkChangedOnStart;

    protected override void OnDestroyed() => I18nMessagesManager.LabelsTranslated -= Rebuild;

    float WidthOf(string text) => (Typeface?.Measure(text, readsTags: false).X ?? 0) * fontSize;

    void Change<T>(ref T field, T value)
    {
        bChanged |= !EqualityComparer<T>.Default.Equals(field, value);
        field = value;
    }

    void OnNameTypeClicked(SceneObject clicked)
    {
        if (clicked.Get<UIChatButtonMessage>() is { } link && clicked.Get<Label>() is { } text)
            ChatController.Instance?.OfferPlayer(clicked, new Vector2(WidthOf(text.Text), fontSize), link.name, link.id);
    }

    void OnEquipmentTypeClicked(SceneObject clicked) => Tell<EquipmentDto>(clicked, ChatController.ShowEquipment);

    void OnShowEquipmentTypeClicked(SceneObject clicked) => Tell<ChatShowEquipmentData>(clicked, static shown => ChatController.ShowEquipment(shown.equipmentDto));

    void OnShowPetTypeClicked(SceneObject clicked) => Tell<ChatShowPetData>(clicked, ChatController.ShowPet);

    void OnShowPropTypeClicked(SceneObject clicked) => Tell<ChatShowPropData>(clicked, ChatController.ShowProp);

    void OnLinkTypeClicked(SceneObject clicked) => Tell<ChatLinkData>(clicked, link => onLinkedControlClicked?.Invoke(link.comeFrom));

    static void Tell<T>(SceneObject clicked, Action<T> listener) where T : class
    {
        if (clicked.Get<UIChatButtonMessage>()?.extraObject is T part)
            listener(part);
    }
}
