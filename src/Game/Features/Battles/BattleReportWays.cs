using Game.Features.MainWindow;
using Game.Features.Pets;

namespace Game.Features.Battles;

/// <summary>Where a report sends those who have lost: to new pets, to the forge or where something is left undone.</summary>
static class BattleReportWays
{
    public static void CapturePets(Action closeReport)
    {
        closeReport();
        ProxyBattleReportModule.prepareSkipScene(true);
        ProxyPetDrawModule.Open(ProxyBattleReportModule.recoveryView);
    }

    public static void Follow(Counsel counsel, Action closeReport)
    {
        closeReport();
        ProxyBattleReportModule.prepareSkipScene(false);
        counsel.Open();
    }

    public static void Upgrade(Action closeReport)
    {
        closeReport();
        ProxyBattleReportModule.prepareSkipScene(false);
        ProxyMainModule.OpenIntensifyEquip();
    }
}
