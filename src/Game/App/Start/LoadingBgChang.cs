using Game.Net;
using Game.Platform;

namespace Game.App;

/// <summary>The picture behind the first downloads. The channel may name another one, which is kept for the next starts.</summary>
public sealed class LoadingBgChang : Component
{
    const string NameKey = "GameLoadingPicName", Folder = "GameLoadingPic";

    [FromFile] public TextureWidget oneTexture;

    protected override void OnStart()
    {
        var known = Preferences.GetText(NameKey);
        // A picture that is gone or damaged is fetched again.
        if (PathOf(known) is not { } path || Utility.GetFileBytes(path) is not { } picture || !Show(picture))
            known = "";
        ServiceProviderManager.RequestGameLoadingPic(name =>
        {
            if (name is not null && name != known && PathOf(name) is { } place)
                HttpController.Instance.DownLoad($"{GameInfo.CHANNEL_ROOT}/progress_image/{Uri.EscapeDataString(name)}", body => Take(name, place, body));
        });
    }

    /// <summary>The name comes from the web, so it has to be the plain name of a file.</summary>
    static string? PathOf(string name) =>
        Path.GetFileName(name) == name ? Folders.Inside(Path.Combine(Folders.Persistent, Folder), name) : null;

    void Take(string name, string place, byte[] picture)
    {
        if (!Show(picture))
            return;
        Utility.SaveFile(place, picture);
        if (File.Exists(place))
            Preferences.Set(NameKey, name);
    }

    /// <returns>False when it is no picture.</returns>
    bool Show(byte[] picture)
    {
        try
        {
            var texture = Texture.FromPicture(picture);
            if (!IsDestroyed)
                oneTexture.Texture = texture;
            return true;
        }
        catch (InvalidDataException error)
        {
            Log.Warning("GameLoadingPic: " + error.Message);
            return false;
        }
    }
}
