using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where the program finds what was packaged with it and keeps what it writes.</summary>
public static class Folders
{
    /// <summary>They are heard as long as somebody keeps them.</summary>
    static readonly List<PosixSignalRegistration> Signals = [];

    static string? _data;

    /// <summary>What the content build made: beside a published program, else in the build's own folder.</summary>
    public static string Content => field ??= FindContent(AppContext.BaseDirectory);

    /// <summary>Files that are packaged as they are, such as bundles: a folder of the content, unless it is set. Read only.</summary>
    [AllowNull]
    public static string Packaged { get => field ?? Path.Combine(Content, "Files"); set; }

    /// <summary>For whatever the game downloads or writes; its asset updates may clear it.</summary>
    public static string Persistent => Path.Combine(Data, "files");

    /// <summary>The place for data can't be written, and what is kept now goes with the program.</summary>
    public static bool IsTemporary { get; private set; }

    internal static string PreferenceFile => Path.Combine(Data, "preferences.json");

    static string Data => _data ?? throw new InvalidOperationException("Call Folders.UseData before reading or writing data");

    /// <summary>Says where data lies, before any is read; every client that runs at the same time has its own place.</summary>
    public static void UseData(string folder)
    {
        Preferences.Save();
        _data = Path.GetFullPath(folder);
        IsTemporary = false;
        try
        {
            Directory.CreateDirectory(Persistent);
            // One that is there already may lie on a disk that can only be read.
            File.Create(Path.Combine(_data, $"try.{Guid.NewGuid():N}.tmp"), 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no place for data, and nothing will be kept: {error.Message}");
            _data = Directory.CreateTempSubdirectory().FullName;
            RemoveAtEnd(_data);
            Directory.CreateDirectory(Persistent);
            IsTemporary = true;
        }
        SafeFile.RemoveLeftovers(_data);
        SafeFile.RemoveLeftovers(Persistent, SearchOption.AllDirectories);
        Preferences.Read();
    }

    /// <summary>A packaged file by its path or by that path in lower case; null when there is none.</summary>
    public static string? FindPackaged(string path)
    {
        foreach (var name in (ReadOnlySpan<string>)[path, path.ToLowerInvariant()])
            if (Inside(Packaged, name) is { } file && File.Exists(file))
                return file;
        return null;
    }

    /// <summary>The full path of a file below a folder; null when the path leads out of it.</summary>
    public static string? Inside(string folder, string path)
    {
        if (path.Length == 0 || path.Contains('\0') || Path.IsPathRooted(path))
            return null;
        var file = Path.GetFullPath(Path.Combine(folder, path));
        return file.StartsWith(Path.GetFullPath(folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? file : null;
    }

    static void RemoveAtEnd(string folder)
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove();
        // These end a process without the event above.
        foreach (var signal in (ReadOnlySpan<PosixSignal>)[PosixSignal.SIGHUP, PosixSignal.SIGINT, PosixSignal.SIGTERM])
            Signals.Add(PosixSignalRegistration.Create(signal, _ => Remove()));

        void Remove()
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // It is gone already, or another program looks at it.
            }
        }
    }

    static string FindContent(string program)
    {
        var published = Path.Combine(program, "content");
        if (Directory.Exists(published))
            return published;
        for (var folder = new DirectoryInfo(program); folder is not null; folder = folder.Parent)
            if (folder.Name == "artifacts")
                return Path.Combine(folder.FullName, "content");
        return published;
    }
}
