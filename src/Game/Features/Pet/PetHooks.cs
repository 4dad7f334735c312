using Game.App;

namespace Game.Features.Pets;

/// <summary>Does what other areas ask of the pets' screens.</summary>
static class PetHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn() => Surroundings.Current.OpenLingxiBeidou = ProxyLingxiBeidouModule.Open;
}
