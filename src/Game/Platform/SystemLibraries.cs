using System.Runtime.InteropServices;

namespace Game.Platform;

/// <summary>What a release for Linux takes from the system, and in which of Debian's packages that is.</summary>
static class SystemLibraries
{
    static readonly (string File, string Package)[] Needed = [("libX11.so.6", "libx11-6"), ("libGL.so.1", "libgl1"), ("libssl.so.3", "openssl")];

    /// <summary>
    /// Tells the player what to install; null when all are there. Only for a game that couldn't start: others may do in their place.
    /// </summary>
    public static string? Advice
    {
        get
        {
            var missing = OperatingSystem.IsLinux() ? Needed.Where(static library => !NativeLibrary.TryLoad(library.File, out _)).ToList() : [];
            return missing.Count == 0 ? null : I18nMessagesManager.gettext("系统缺少游戏需要的软件包，请先安装：{0}")
                .Replace("{0}", string.Join(", ", missing.Select(static library => $"{library.Package} ({library.File})")));
        }
    }
}
