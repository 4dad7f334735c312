using System.Globalization;

namespace Game.Features.Chat;

/// <summary>News for all players: a line of the chat, and often a text that runs across the main screen.</summary>
/// <param name="Line">Null when there is only the running text.</param>
/// <param name="IsAmongPlayers">The line stands among what players say, not among the system's news.</param>
/// <param name="Marquee">Null when there is only the line. It may hold colour tags.</param>
sealed partial record Broadcast(ChatRecord? Line, bool IsAmongPlayers, string? Marquee)
{
    /// <summary>Puts the news into words.</summary>
    /// <returns>Null for news that can't be told, such as of an item that no table knows.</returns>
    public static Broadcast? Of(SystemNotify notice) => notice switch
    {
        TextNotify { content: var text } => new(LineOf(Text(text)), true, I18nMessagesManager.gettext(text)),
        _ => OfDeed(notice) ?? OfFind(notice) ?? OfInvasion(notice),
    };

    /// <summary>The same words run across the screen as well.</summary>
    static Broadcast? Joined(params ReadOnlySpan<ChatData?> parts)
    {
        var marquee = "";
        foreach (var part in parts)
            marquee += part switch
            {
                ChatGeneralData text => text.Content,
                ChatPlayerData player => Texts.Plain(player.playerName),
                ChatSystemEquipmentData worn => I18nMessagesManager.gettext(worn.equipmentDto?.equipment?.name),
                _ => "",
            };
        return News(marquee, parts);
    }

    static Broadcast? News(string? marquee, params ReadOnlySpan<ChatData?> parts) => Tell(false, marquee, parts);

    static Broadcast? AmongPlayers(string? marquee, params ReadOnlySpan<ChatData?> parts) => Tell(true, marquee, parts);

    static Broadcast? Tell(bool isAmongPlayers, string? marquee, ReadOnlySpan<ChatData?> parts) =>
        LineOf(parts) is { } line ? new(line, isAmongPlayers, marquee) : null;

    /// <returns>Null when one of the parts is missing.</returns>
    static ChatRecord? LineOf(params ReadOnlySpan<ChatData?> parts)
    {
        var line = new ChatRecord { ChannelTalk = new() { channelType = ChannelTalk.ChannelType_SystemChannel } };
        foreach (var part in parts)
        {
            if (part is null)
                return null;
            line.AddData(part);
        }
        return line;
    }

    /// <param name="template">With places for the values, translated first.</param>
    static string Fill(string template, params string?[] values) =>
        string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext(template), values);

    /// <summary>Words of the game's own, which follow the language.</summary>
    internal static ChatGeneralData Text(string text) => Text(() => I18nMessagesManager.gettext(text));

    static ChatGeneralData Text(Func<string> words) => new() { Content = words(), Words = words };

    static ChatGeneralData Raw(string text) => new() { Content = text };

    static ChatGeneralData Raw(int number) => Raw(Texts.Number(number));

    static ChatPlayerData? Player(PlayerInfoNotify? player)
    {
        if (player is not null)
            return new() { playerId = player.playerId, playerName = player.nickName };
        Log.Error("notify_.playerInfo == null");
        return null;
    }

    static string NameOf(PlayerInfoNotify? player) => Texts.Plain(player?.nickName);

    static ChatSystemEquipmentData? Equipment(EquipmentDto? dto) => dto is null ? null : new() { equipmentDto = dto };

    static ChatGeneralData Stars(EquipmentDto? dto) => Raw(dto?.equipmentExtraDto?.starId ?? 0);

    static ChatSystemPetData Kind(int petId) => new() { petId = petId };

    static ChatShowPropData Prop(int itemId) => new() { propId = itemId };

    static string SceneName(int id) => I18nMessagesManager.gettext(DataCache.getDtoByCls<SceneMap>(id)?.name) ?? "null";

    static string NpcName(int id) => I18nMessagesManager.gettext(DataCache.getDtoByCls<Npc>(id)?.name) ?? "null";

    /// <summary>A row without which the news makes no sense.</summary>
    /// <param name="complaint">Goes into the log before the id; none when nobody needs to know.</param>
    static T? Row<T>(int id, string? complaint) where T : class
    {
        var row = DataCache.getDtoByCls<T>(id);
        if (row is null && complaint is not null)
            Log.Error(complaint + Texts.Number(id));
        return row;
    }
}
