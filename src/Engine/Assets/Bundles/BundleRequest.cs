namespace Engine;

/// <summary>Opens a bundle while the game goes on.</summary>
public sealed class BundleRequest : SteppedOperation
{
    /// <summary>Read in each frame: some 200 MB a second, which costs a frame 1 ms.</summary>
    const int Portion = 8 << 20;

    const string FileHead = "file://", PackageHead = "jar:file://", PackageFolder = "!/assets/";

    readonly string _address;
    readonly double _deadline;
    FileStream? _file;
    byte[] _content = [];
    int _read;

    /// <param name="address">
    /// "file://" and a path, or "jar:file://", the program's place, "!/assets/" and the path of a packaged file.
    /// </param>
    /// <param name="limit">In real seconds in which it could go on.</param>
    public BundleRequest(string address, double limit = 30)
    {
        _address = address;
        _deadline = GameLoop.Current.Clock.AwakeNow + limit;
    }

    /// <summary>What was opened, once it is done; null after an error.</summary>
    public Bundle? Bundle { get; private set; }

    /// <summary>Why there is no bundle; "" when all went well.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The file could be read, and is no sound bundle.</summary>
    public bool IsDamaged { get; private set; }

    protected override void Step()
    {
        try
        {
            if (GameLoop.Current.Clock.AwakeNow > _deadline)
                throw new TimeoutException("Request timeout");
            _file ??= Open();
            _read += _file.Read(_content, _read, Math.Min(Portion, _content.Length - _read));
            Progress = _content.Length == 0 ? 1 : (float)_read / _content.Length;
            if (_read < _content.Length)
                return;
            Bundle = Bundle.Open(_content);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException
            or ArgumentException or TimeoutException)
        {
            Error = error.Message;
            IsDamaged = error is InvalidDataException;
        }
        _file?.Dispose();
        _content = [];
        IsDone = true;
    }

    FileStream Open()
    {
        var packaged = _address.StartsWith(PackageHead, StringComparison.Ordinal) ? _address.IndexOf(PackageFolder, StringComparison.Ordinal) : -1;
        var path = packaged >= 0 ? Folders.FindPackaged(_address[(packaged + PackageFolder.Length)..])
            : _address.StartsWith(FileHead, StringComparison.Ordinal) ? _address[FileHead.Length..]
            : null;
        if (string.IsNullOrEmpty(path))
            throw new FileNotFoundException($"Nothing to load at {_address}");
        var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read);
        if (file.Length > Array.MaxLength)
        {
            file.Dispose();
            throw new InvalidDataException("The file is too large");
        }
        _content = new byte[file.Length];
        return file;
    }
}
