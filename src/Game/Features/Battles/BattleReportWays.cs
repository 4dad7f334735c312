using Game.Features.MainWindow;
using Game.Features.Pets;
using Game.World;

namespace Game.Features.Battles;

/// <summary>Where a report sends those who have lost: to new pets, to the forge or where something is left undone.</summary>
static class BattleReportWays
{
    public static void CapturePets(Action closeReport) =>
        Go(closeReport, putsActivityAside: true, static () => ProxyPetDrawModule.Open(ProxyBattleReportModule.recoveryView));

    public static void Follow(Counsel counsel, Action closeReport) => Go(closeReport, putsActivityAside: false, counsel.Open);

    public static void Upgrade(Action closeReport) => Go(closeReport, putsActivityAside: false, ProxyMainModule.OpenIntensifyEquip);

    /// <summary>The world may have to load again, and only then comes the screen from which the battle began.</summary>
    static void Go(Action closeReport, bool putsActivityAside, Action open)
    {
        closeReport();
        if (!SceneChangeEffect.CallWhenOver(Leave))
            Leave();

        void Leave()
        {
            ProxyBattleReportModule.prepareSkipScene(putsActivityAside);
            open();
        }
    }
}
