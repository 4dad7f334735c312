using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The journal of what the player has lived through.</summary>
public static class ProxyJournalModule
{
    static readonly Screen<JournalPrefabController> Journal = new("Prefabs/Module/Journal/JournalPrefab");

    public static void Open()
    {
        var stay = UIManager.Instance.Stay;
        JournalInfoModel.instance.GetData(() =>
        {
            if (stay.IsAlive())
                Journal.OpenFull();
        });
    }

    public static void Close() => Journal.CloseFull();
}
