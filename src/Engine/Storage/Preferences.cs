using System.Text.Json;

namespace Engine;

/// <summary>
/// Small settings by key, texts and whole numbers. What was set in a frame is in the file when the frame ends.
/// </summary>
public static class Preferences
{
    static readonly SortedDictionary<string, object> Values = new(StringComparer.Ordinal);
    static bool _changed, _isFailing;

    /// <summary>They can't be kept, and the player should know. Saving is tried again by itself.</summary>
    public static event Action? Lost { add => Saver.Lost += value; remove => Saver.Lost -= value; }

    static PreferenceSaver Saver => GameLoop.Current.Get<PreferenceSaver>();

    /// <summary>"" when there is no text under the key.</summary>
    public static string GetText(string key) => Values.GetValueOrDefault(key) as string ?? "";

    /// <summary>0 when there is no number under the key.</summary>
    public static int GetInt(string key) => Values.GetValueOrDefault(key) is int number ? number : 0;

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Set(string key, string text) => SetValue(key, text);

    public static void Set(string key, int number) => SetValue(key, number);

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            MarkChanged();
    }

    /// <summary>Waits until the device holds everything.</summary>
    public static void Flush()
    {
        _changed = true;
        Save(toDevice: true);
    }

    internal static void Read()
    {
        Values.Clear();
        _changed = _isFailing = false;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllBytes(Folders.PreferenceFile));
            foreach (var entry in file.RootElement.EnumerateObject())
                if (entry.Value.ValueKind == JsonValueKind.String)
                    Values[entry.Name] = entry.Value.GetString()!;
                else if (entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out var number))
                    Values[entry.Name] = number;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            // The first start.
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Warning($"The preferences can't be read and start anew: {error.Message}");
        }
    }

    /// <returns>False when something has yet to be saved.</returns>
    internal static bool Save(bool toDevice = false)
    {
        if (!_changed)
            return true;
        try
        {
            SafeFile.Replace(Folders.PreferenceFile, JsonSerializer.SerializeToUtf8Bytes(Values), toDevice);
            _changed = _isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_isFailing)
                Log.Error("The preferences can't be saved", error);
            _isFailing = true;
        }
        return !_changed;
    }

    /// <summary>The last chance. Somebody may have removed the file since it was written.</summary>
    internal static void Close()
    {
        _changed |= Values.Count > 0 && !File.Exists(Folders.PreferenceFile);
        Save();
    }

    static void SetValue(string key, object value)
    {
        if (value.Equals(Values.GetValueOrDefault(key)))
            return;
        Values[key] = value;
        MarkChanged();
    }

    static void MarkChanged()
    {
        // Fails here, not at the frame's end, when nobody has said where data lies.
        _ = Folders.PreferenceFile;
        _changed = true;
        _ = Saver;
    }
}

/// <summary>Saves changed preferences at the end of each frame, so that a killed process loses none.</summary>
sealed class PreferenceSaver : FrameSystem
{
    /// <summary>Real seconds until a full disk is tried again.</summary>
    const double Pause = 5;

    double _next;
    bool _isTold;

    public event Action? Lost;

    public override FramePhase Phase => FramePhase.Drawing;

    protected internal override void Step()
    {
        var now = GameLoop.Current.Clock.RealNow;
        if (now < _next)
            return;
        var isSaved = Preferences.Save();
        if (!isSaved)
            _next = now + Pause;
        if (_isTold || Lost is null || isSaved && !Folders.IsTemporary)
            return;
        _isTold = true;
        Lost();
    }

    protected internal override void End() => Preferences.Close();
}
