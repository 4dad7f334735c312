using Game.Assets;
using Game.Features.Downloads;
using Game.Model;

namespace Game.UI;

public static partial class AppUtils
{
    /// <summary>Shows the download button while something is missing or a reward for a download waits.</summary>
    public static void JudgeShowOrHideDownBtnInMainUI()
    {
        MapAreasDataController.Instance.TotalMissingResourceNumber(out var missing, out _);
        // Always asked, since it also decides whether the button glows.
        var hasReward = JudgeShowOrHideDownBtnEffect();
        ProxyDownloadPanel._needToDownLoad = missing > 0 || hasReward;
        PlayerModel.Instance.UpdateDownLoadBtnInMianUI();
    }

    /// <summary>Finds a section whose download is complete and still unrewarded; the button glows when the player may have it.</summary>
    public static bool JudgeShowOrHideDownBtnEffect()
    {
        var section = DataCache.getArrayByCls<Section>()?.Find(section => MissingIn(section.id) == 0 && !PlayerPreferences.HasKey("DownloadReward:" + section.id));
        ProxyDownloadPanel._needToShowEffect = section is not null && PlayerModel.Instance.GetPlayerGrade() >= section.grade;
        return section is not null;
    }

    static int MissingIn(int section)
    {
        MapAreasDataController.Instance.MissingOf(section, out var count, out _);
        return count;
    }
}
