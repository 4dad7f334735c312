namespace Game.Core;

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
        var section = DataCache.getArrayByCls<Section>()?.Find(section => MissingIn(section.id) == 0 && !HasKey("DownloadReward:" + section.id));
        ProxyDownloadPanel._needToShowEffect = section is not null && PlayerModel.Instance.GetPlayerGrade() >= section.grade;
        return section is not null;
    }

    static int MissingIn(int section)
    {
        var areas = MapAreasDataController.Instance;
        int count;
        switch (section)
        {
            case 10000: areas.TotalMissingResourceNumber(out count, out _); break;
            case 10001: areas.UnFinishAssignAssetsNumber(ASSIGN_ASSET_TYPE.TYPE_MODEL, out count, out _); break;
            case 10002: areas.UnFinishAssignAssetsNumber(ASSIGN_ASSET_TYPE.TYPE_EFFECT, out count, out _); break;
            case 10003: areas.UnFinishAssignAssetsNumber(ASSIGN_ASSET_TYPE.TYPE_AUDIO, out count, out _); break;
            default: areas.GetUnFinishAssetsNunmberFromSection(section, out count, out _); break;
        }
        return count;
    }
}
