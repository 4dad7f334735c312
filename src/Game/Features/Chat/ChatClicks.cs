using System.Numerics;

namespace Game.Features.Chat;

/// <summary>What clicks on the parts of chat lines do, wherever these lines stand.</summary>
public sealed class ChatClicks
{
    public static ChatClicks Current => Lifetime.Get<ChatClicks>();

    /// <summary>Gets the clicked text, its size, and the player's name and id.</summary>
    public Action<SceneObject, Vector2, string, string>? onPlayerNameClicked;

    /// <summary>The name and the own id of an equipment that is only named.</summary>
    public Action<string, string>? onEquipmentClicked;

    public Action<EquipmentDto?>? onSystemEquipmentClicked;
    public Action<Pet?>? onSystemPetClicked;
    public Action<ChatShowPetData>? onShowPetClicked;
    public Action<ChatShowPropData>? onShowPropClicked;
    public Action<ChatShowEquipmentData>? onShowEquipmentClicked;
}

/// <summary>Lies on the texts of a part that can be clicked and remembers what they stand for.</summary>
public sealed class UIChatButtonMessage : ButtonMessage
{
    public string name { get; set; } = "";

    public string id { get; set; } = "";

    /// <summary>The part itself, or the equipment of a broadcast.</summary>
    public object? extraObject { get; set; }

    public int petId { get; set; }
}
