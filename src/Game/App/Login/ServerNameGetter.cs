using Game.Net;

namespace Game.App;

/// <summary>How a game server is written: its name, and how busy it is.</summary>
public static class ServerNameGetter
{
    /// <summary>The name and the state, both in their colours.</summary>
    public static string GetServerName(ServerInfo message)
    {
        var (colour, state, _) = StateOf(message);
        return $"[c7f6f7]{I18nMessagesManager.gettext(message.name ?? "")}[-] [{colour}]{I18nMessagesManager.gettext(state)}[-]";
    }

    /// <summary>The lamp beside the name.</summary>
    public static string GetServerLamp(ServerInfo message) => StateOf(message).Lamp;

    /// <summary>A server by its number, digit for digit: "一二服 " for 12. Nothing in this client counts them.</summary>
    public static string GetServerID(int id) =>
        (id > 0 ? string.Concat($"{id}".Select(static digit => GetServerDigit(digit - '0'))) : "") + I18nMessagesManager.gettext("服 ");

    /// <summary>"" for what is no digit.</summary>
    public static string GetServerDigit(int digit) => digit is >= 0 and <= 9 ? I18nMessagesManager.gettext("零一二三四五六七八九").Substring(digit, 1) : "";

    static (string Colour, string State, string Lamp) StateOf(ServerInfo server) => server switch
    {
        { dboState: ServerInfo.Maintenance } => ("d4d4d4", "(维护)", "dot_grey"),
        { recommend: 1 } => ("00deff", "(新服)", "dot_green"),
        { runState: 0 } => ("22f322", "(流畅)", "dot_green"),
        { runState: 1 } => ("ff0000", "(火爆)", "dot_red"),
        _ => ("ff9c00", "(繁忙)", "dot_yellow"),
    };
}
