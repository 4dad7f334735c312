namespace Game.Features.Chat;

/// <summary>Lies on the texts of a part that can be clicked and remembers what they stand for.</summary>
public sealed class UIChatButtonMessage : ButtonMessage
{
    public string name { get; set; } = "";

    public string id { get; set; } = "";

    /// <summary>The part itself, or the equipment of a broadcast.</summary>
    public object? extraObject { get; set; }
}
