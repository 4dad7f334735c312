using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The journal of what the player has lived through.</summary>
public static class ProxyJournalModule
{
    static readonly Screen<JournalPrefabController> Journal = new("Prefabs/Module/Journal/JournalPrefab");

    public static void Open()
    {
        Count("点击山河志入口按钮");
        var stay = UIManager.Instance.Stay;
        JournalInfoModel.instance.GetData(() =>
        {
            if (stay.IsAlive())
                Journal.OpenFull();
        });
    }

    /// <summary>Notes what players do with the journal.</summary>
    internal static void Count(string deed) => UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("新手引导")} {I18nMessagesManager.gettext(deed)}");

    public static void Close() => Journal.CloseFull();
}
