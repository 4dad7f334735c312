namespace Game.Core;

/// <summary>What this game calls itself, and where its deployment keeps its web files.</summary>
public sealed class GameInfo
{
    string _name = "契印山河";
    bool _isForDeveloper;
    string _channel = "", _service = "", _pay = "", _report = "";

    /// <summary>A deployment may have another name.</summary>
    public static string GameName { get => Current._name; set => Current._name = value; }

    /// <summary>Whoever plays works on the game, and gets tools that would only puzzle others.</summary>
    public static bool IsForDeveloper { get => Current._isForDeveloper; set => Current._isForDeveloper = value; }

    /// <summary>The publishing channel's web files: servers, announcements, pictures. "" when there are none.</summary>
    public static string CHANNEL_ROOT { get => Current._channel; set => Current._channel = value.TrimEnd('/'); }

    /// <summary>The game service, which knows an account's characters. "" when there is none.</summary>
    public static string SERVICE_ROOT { get => Current._service; set => Current._service = value.TrimEnd('/'); }

    /// <summary>Where payments are prepared. "" when there is no such place.</summary>
    public static string PAY_ROOT { get => Current._pay; set => Current._pay = value.TrimEnd('/'); }

    /// <summary>Takes the reports of machines and errors. "" when they stay on the player's machine.</summary>
    public static string REPORT_ROOT { get => Current._report; set => Current._report = value.TrimEnd('/'); }

    static GameInfo Current => Lifetime.Get<GameInfo>();
}
