namespace Game.Platform;

/// <summary>
/// What a publishing channel does for the game. Its kit logs players in and takes their payments; without one they are told
/// that neither is to be had here. Developers and game masters log in without a channel.
/// </summary>
public sealed partial class ServiceProviderManager
{
    BaseIServiceProvider? _kit;

    static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Installs the channel's kit.</summary>
    public static void Setup(BaseIServiceProvider sp)
    {
        GameDebuger.Log("SP=" + sp.GetType().Name);
        Current._kit = sp;
        // An error that ends the game names it, too, and can't ask the kit any more.
        Version.Origin = OriginOf(sp);
        GameDebuger.Log("渠道" + Version.Origin);
    }

    /// <summary>The build belongs to a channel, which has to log its players in.</summary>
    public static bool HasSP() => Version.HasChannel;

    /// <summary>The channel's kit. In a build without a channel it rests, also when it is installed.</summary>
    public static BaseIServiceProvider? GetSP() => HasSP() ? Current._kit : null;

    /// <summary>From where the channel's players have got the game.</summary>
    public static string GetOrigin() => OriginOf(GetSP());

    static string OriginOf(BaseIServiceProvider? kit)
    {
        string? origin = null;
        Guard.Run("The channel's origin", () => origin = kit?.GetMetaData());
        return origin ?? "";
    }

    /// <summary>A kit speaks from any thread, also while it is being asked.</summary>
    static void Take(Action<ServiceProviderManager> answer) => GameLoop.Current.Post(() =>
    {
        if (GetSP() is not null)
            answer(Current);
    });
}
