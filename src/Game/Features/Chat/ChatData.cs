using System.Globalization;

namespace Game.Features.Chat;

/// <summary>One part of a chat line. Typed texts, emoji and equipment names travel to the other players as JSON.</summary>
public abstract class ChatData(int chatType)
{
    public const int ChatType_General = 1;
    public const int ChatType_Emoji = 2;
    public const int ChatType_Equipment = 3;
    public const int ChatType_SystemEquipment = 4;
    public const int ChatType_Player = 5;
    public const int ChatType_SystemPet = 6;
    public const int ChatType_ShowPet = 7;
    public const int ChatType_ShowProp = 8;
    public const int ChatType_ShowEquipment = 9;
    public const int ChatType_LinkType = 10;
    public const int ChatType_ShowCultivation = 11;
    public const int ChatType_ShowShop = 12;

    public int ChatType => chatType;

    /// <summary>The player himself has said it.</summary>
    public bool messageFromMe { get; set; }

    /// <summary>Makes a text safe between the quotes of a JSON string; line breaks stay as they are.</summary>
    public static string? RealContent(string? content) => content?.Replace("\\", "\\\\").Replace("\"", "\\\"");

    public override string ToString() => """{"type":-1}""";
}

/// <summary>Plain text, in the colour of its line unless it has one of its own.</summary>
public sealed class ChatGeneralData() : ChatData(ChatType_General)
{
    public string? Content { get; set; }

    /// <summary>Says the game's own words anew, as they follow the language.</summary>
    public Func<string>? Words { get; init; }

    public bool useColor { get; set; }

    public Colour color { get; set; }

    public override string ToString() => $$"""{"type":{{ChatType}},"text":"{{RealContent(Content)}}"}""";
}

/// <summary>A small picture among the words.</summary>
public sealed class ChatEmojiData() : ChatData(ChatType_Emoji)
{
    public string? SpriteName { get; set; }

    public override string ToString() => $$"""{"type":{{ChatType}},"spriteName":"{{RealContent(SpriteName)}}"}""";
}

/// <summary>Names a piece of equipment by its own id.</summary>
public sealed class ChatEquipmentData() : ChatData(ChatType_Equipment)
{
    public string? EquipmentId { get; set; }

    public string? EquipmentName { get; set; }

    public override string ToString() =>
        $$"""{"type":{{ChatType}},"name":"{{RealContent(EquipmentName)}}","id":"{{RealContent(EquipmentId)}}"}""";
}

/// <summary>The equipment that a broadcast tells of.</summary>
public sealed class ChatSystemEquipmentData() : ChatData(ChatType_SystemEquipment)
{
    public EquipmentDto? equipmentDto { get; set; }

    public override string ToString() => "[ChatSystemEquipmentData]";
}

/// <summary>The player whom a broadcast tells of.</summary>
public sealed class ChatPlayerData() : ChatData(ChatType_Player)
{
    public long playerId { get; set; }

    /// <summary>The same as everything else names him by.</summary>
    public string Id => playerId.ToString(CultureInfo.InvariantCulture);

    public string? playerName { get; set; }
}

/// <summary>The kind of pet that a broadcast tells of.</summary>
public sealed class ChatSystemPetData() : ChatData(ChatType_SystemPet)
{
    public int petId { get; set; }
}

/// <summary>A pet that its owner shows.</summary>
public sealed class ChatShowPetData() : ChatData(ChatType_ShowPet)
{
    public int petId { get; set; }

    public string playerPetId { get; set; } = "";

    public int fighting { get; set; }

    public int petGrade { get; set; }

    public int cultivationId { get; set; }
}

/// <summary>An item, shown by a player or named by a broadcast.</summary>
public sealed class ChatShowPropData() : ChatData(ChatType_ShowProp)
{
    public int propId { get; set; }
}

/// <summary>Equipment that its owner shows.</summary>
public sealed class ChatShowEquipmentData() : ChatData(ChatType_ShowEquipment)
{
    public EquipmentDto? equipmentDto { get; set; }
}

/// <summary>A word that does something when it is clicked; who made it knows what.</summary>
public sealed class ChatLinkData() : ChatData(ChatType_LinkType)
{
    public string? content { get; set; }

    public Colour color { get; set; }

    /// <summary>Tells the maker which of his links it is.</summary>
    public int comeFrom { get; set; }
}

/// <summary>The realm that a god pet has reached.</summary>
public sealed class ChatSystemCultivationData() : ChatData(ChatType_ShowCultivation)
{
    public int cultivationId { get; set; }
}

/// <summary>The shop that a broadcast tells of.</summary>
public sealed class ChatShowShopData() : ChatData(ChatType_ShowShop)
{
    public int shopId { get; set; }
}
