using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>What the channel advertises, asked for at each login. Its pictures are kept on the player's disk.</summary>
public sealed class ActivityTipsModel : IPlayerState
{
    const string Folder = "ActivityTipsImg";

    ActivityTipsMessageList? _tipsList;

    public static ActivityTipsModel instance => Lifetime.Get<ActivityTipsModel>();

    public void UpdateActivityTipsList() => ServiceProviderManager.RequestActivityTipsMessageList(SetActivityTipsList);

    /// <summary>The main screen has a button for them while there are any.</summary>
    public void SetActivityTipsList(ActivityTipsMessageList? list)
    {
        _tipsList = list;
        HudNews.Current.HasActivityTips = list?.list is [_, ..];
    }

    public ActivityTipsMessageList? GetActivityTipsList() => _tipsList;

    /// <summary>Brings a picture, from the disk if it was shown before. What is no picture is not kept.</summary>
    /// <param name="callback">Not called when there is none.</param>
    public static void ReadActivityTexture(string fileName, Action<Texture> callback)
    {
        // The name comes from the web. One that leads elsewhere is never used for a place on the disk.
        var place = Path.GetFileName(fileName) == fileName && !fileName.Contains('\\') ? Folders.Inside(Path.Combine(Folders.Persistent, Folder), fileName) : null;
        if (place is not null && File.Exists(place) && Utility.GetFileBytes(place) is { } known && Read(known) is { } picture)
            callback(picture);
        else if (fileName != "" && GameInfo.CHANNEL_ROOT != "")
            HttpController.Instance.DownLoad($"{GameInfo.CHANNEL_ROOT}/promotion_image/{Uri.EscapeDataString(fileName)}", body =>
            {
                if (Read(body) is not { } loaded)
                    return;
                callback(loaded);
                if (place is not null)
                    Utility.SaveFile(place, body);
            });
    }

    static Texture? Read(byte[] bytes)
    {
        try
        {
            return Texture.FromPicture(bytes);
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"{Folder}: {error.Message}");
            return null;
        }
    }
}
