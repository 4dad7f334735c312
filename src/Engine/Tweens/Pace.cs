namespace Engine;

/// <summary>How long the interface's movements take, in seconds. All of them begin fast and come to rest slowly.</summary>
public static class Pace
{
    /// <summary>A window, a dialog or a message comes.</summary>
    public const float Enter = 0.16f;

    /// <summary>What has been closed or replaced goes. It is out of the way of clicks from the start.</summary>
    public const float Leave = 0.1f;

    /// <summary>A button comes back up.</summary>
    public const float Release = 0.08f;

    /// <summary>A sum or a bar reaches its new value.</summary>
    public const float Count = 0.3f;

    public const Easing Curve = Easing.CubicOut;
}
