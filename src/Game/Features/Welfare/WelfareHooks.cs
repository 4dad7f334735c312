using Game.App;

namespace Game.Features.Welfare;

/// <summary>Does what other areas ask of the gifts for players and of the game manual.</summary>
static class WelfareHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn() => Surroundings.Current.LoadJournal = static whenLoaded => JournalInfoModel.instance.GetData(whenLoaded);
}
