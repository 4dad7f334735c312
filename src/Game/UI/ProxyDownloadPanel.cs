namespace Game.UI;

/// <summary>What the main screen shows of the downloads that are still to come.</summary>
public sealed class ProxyDownloadPanel
{
    bool _isNeeded, _glows;

    static ProxyDownloadPanel Current => Lifetime.Get<ProxyDownloadPanel>();

    /// <summary>The button is there.</summary>
    public static bool _needToDownLoad { get => Current._isNeeded; set => Current._isNeeded = value; }

    /// <summary>The button glows.</summary>
    public static bool _needToShowEffect { get => Current._glows; set => Current._glows = value; }
}
