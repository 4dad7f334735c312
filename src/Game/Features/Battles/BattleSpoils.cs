using Game.Features.Pets;

namespace Game.Features.Battles;

/// <summary>What a battle against monsters leaves the player: pets who would follow him, one after the other, and then a draw.</summary>
static class BattleSpoils
{
    /// <param name="species">Of the pets; those that no table knows are passed over.</param>
    /// <param name="whenSeen">Called once, after everything.</param>
    public static void Show(GameVideo gameVideo, Queue<int> species, DrawAction? draw, Action whenSeen)
    {
        while (species.TryDequeue(out var id))
            if (DataCache.getDtoByCls<Pet>(id) is { } pet)
            {
                ProxyPetGetModule.OpenPetCatch(gameVideo.id, pet, () => Show(gameVideo, species, draw, whenSeen));
                return;
            }
        if (draw is not null)
            ProxyMainPremiusView.Open(draw, whenSeen, gameVideo.id);
        else
            whenSeen();
    }
}
