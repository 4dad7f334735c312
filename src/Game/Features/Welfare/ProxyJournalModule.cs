using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The journal of what the player has lived through.</summary>
public static class ProxyJournalModule
{
    static readonly Screen<JournalPrefabController> Journal = new("Prefabs/Module/Journal/JournalPrefab");

    public static void Open()
    {
        Count("点击山河志入口按钮");
        JournalInfoModel.instance.GetData(static () =>
        {
            if (Journal.Found is { } open)
                open.Renew();
            else
                Journal.OpenFull();
        }, UIManager.Instance.Stay);
    }

    /// <summary>Notes what players do with the journal.</summary>
    internal static void Count(string deed) => UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("新手引导")} {I18nMessagesManager.gettext(deed)}");

    public static void Close() => Journal.CloseFull();
}
