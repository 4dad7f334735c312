namespace Game.Assets;

/// <summary>
/// Names of bundles. Callers write them with or without the head "GameResources/", in any case and with either slash; the
/// index, the files and the manifest know each by one key in lower case.
/// </summary>
static class BundlePath
{
    public const string Head = "GameResources/";

    /// <summary>What stands before the head, or before the path of who leaves the head out.</summary>
    const string Root = "assets/";

    const string Extension = ".bundle";

    /// <summary>"gameresources/ui/a" for "\assets\GameResources\UI\a.bundle".</summary>
    public static string KeyOf(string name) => (Head + ResourceOf(name)).ToLowerInvariant();

    /// <summary>The path of the packaged resource that a name may stand for: "UI/a" for the same name.</summary>
    public static string ResourceOf(string name)
    {
        var path = name.Trim().Replace('\\', '/').TrimStart('/');
        var head = path.IndexOf(Head, StringComparison.OrdinalIgnoreCase);
        if (head >= 0)
            path = path[(head + Head.Length)..];
        else if (path.StartsWith(Root, StringComparison.OrdinalIgnoreCase))
            path = path[Root.Length..];
        return path.EndsWith(Extension, StringComparison.OrdinalIgnoreCase) ? path[..^Extension.Length] : path;
    }

    /// <summary>The bundle's file below a folder of bundles.</summary>
    public static string FileOf(string name) => KeyOf(name) + Extension;
}
