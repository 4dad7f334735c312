using Game.Assets;

namespace Game.Features.Downloads;

/// <summary>What the button of a download does next; the last one leaves it nothing to do.</summary>
public enum DownLoadState { TYPE_START, TYPE_STOP, TYPE_OK }

/// <summary>A part of the game that can be downloaded by itself, and how far it is.</summary>
public sealed class DownloadItemInfo(Section section)
{
    public Section section { get; } = section;

    public int resID => section.id;

    public string resInfo => MapAreasDataController.NameOfKind(resID) ?? I18nMessagesManager.gettext(section.name);

    /// <summary>Of what is missing, in MB.</summary>
    public float size { get; private set; }

    /// <summary>The share that is there, from 0 to 1.</summary>
    public float precent { get; set; }

    public DownLoadState state { get; set; }

    /// <summary>The player has taken the reward.</summary>
    public bool isGetReward
    {
        get => PlayerPreferences.LoadLocalInt(RewardKey) == 1;
        set => PlayerPreferences.SaveLocalInt(RewardKey, value ? 1 : 0);
    }

    string RewardKey => "DownloadReward:" + resID;

    /// <summary>Counts again what is missing.</summary>
    public void Refresh()
    {
        var areas = MapAreasDataController.Instance;
        areas.MissingOf(resID, out var missing, out var missingSize);
        var total = Math.Max(missing, areas.TotalOf(resID));
        size = missingSize / 1024f;
        precent = missing == 0 ? 1 : (float)(total - missing) / total;
        if (missing == 0)
            state = DownLoadState.TYPE_OK;
    }
}
