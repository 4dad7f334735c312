using Game.Model;

namespace Game.UI;

/// <summary>Says which functions of the game are open to the player, and tells him what is missing for the others.</summary>
public static partial class FunctionPermissionConst
{
    /// <summary>The level of a function that the server does not list, out of reach for everybody.</summary>
    const int NoGrade = 1000;

    /// <summary>Level and story don't count; what the server has shut stays shut.</summary>
    public static bool TEST_MODE
    {
        get => Lifetime.Get<TestMode>().IsOn;
        set => Lifetime.Get<TestMode>().IsOn = value;
    }

    /// <param name="type">The function's id.</param>
    /// <param name="defaultName">Stands for the function's own name in the tip.</param>
    public static bool checkFunctionPermission(int type, bool isTip = false, string? defaultName = null)
    {
        if (DataCache.getDtoByCls<FunctionOpen>(type) is not { } permission)
            return true;
        if (permission.close)
            return Refuse(isTip, "『{}』功能暂未开放", defaultName ?? I18nMessagesManager.gettext(permission.name));
        return isLevelPassed(permission, isTip, defaultName) && isPlotFinish(permission, isTip, defaultName);
    }

    public static bool isLevelPassed(FunctionOpen permission, bool isTip = false, string? defaultName = null) =>
        TEST_MODE
        || permission.grade < 1
        || PlayerModel.Instance.GetPlayerGrade() >= permission.grade
        || Refuse(isTip, "『{}』要{}级才能开启", defaultName ?? I18nMessagesManager.gettext(permission.name), permission.grade.ToString());

    public static bool isPlotFinish(FunctionOpen permission, bool isTip = false, string? defaultName = null)
    {
        if (TEST_MODE || permission.plotId < 1 || PlayerModel.Instance.GetPlayer().playerPlots.Contains(permission.plotId))
            return true;
        return permission.plot is { } plot
            ? Refuse(isTip, "『{}』要完成{}剧情才能开启", defaultName ?? I18nMessagesManager.gettext(permission.name), I18nMessagesManager.gettext(plot.name))
            : Refuse(isTip, "『{}』要完成[策划就是坑之无剧情数据]剧情才能开启", defaultName ?? I18nMessagesManager.gettext(permission.name));
    }

    public static int GetFunctionPremissionOpenGrade(int type) => DataCache.getDtoByCls<FunctionOpen>(type)?.grade ?? NoGrade;

    public static int GetChallengeFunctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_Challenge_Id);
    public static int GetCrossLobbyFunctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_CrossPvp);

    /// <summary>Nothing in this client asks for the levels of these five by name.</summary>
    public static int GetTowerFunctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_Tower_Id);
    public static int GetLingxiBeidouFunctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_LingXiBeiDou_Id);
    public static int GetPetDrawExFunctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_LiangYiMen_Id);
    public static int GetActiveFuctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_DailyActive_Id);
    public static int GetCopyFuctionOpenGrade() => GetFunctionPremissionOpenGrade(Fun_Daily_Instance);

    static bool Refuse(bool isTip, string text, params ReadOnlySpan<string> names)
    {
        if (isTip)
            TipManager.AddRedTip(Texts.toText(I18nMessagesManager.gettext(text), names));
        return false;
    }

    sealed class TestMode
    {
        public bool IsOn;
    }
}
