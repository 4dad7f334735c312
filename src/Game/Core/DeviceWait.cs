namespace Game.Core;

/// <summary>A wait that is kept on the device, and measured by its clock. That may be set back meanwhile.</summary>
static class DeviceWait
{
    /// <summary>The seconds left. A small correction of the clock doesn't end the wait, and a large one makes nobody wait longer.</summary>
    /// <param name="end">In seconds since 1970, like <paramref name="now"/>.</param>
    /// <param name="full">How long the longest wait is.</param>
    public static int Left(long end, long now, int full) => end - now is > 0 and var left && left < 2L * full ? (int)Math.Min(left, full) : 0;
}
