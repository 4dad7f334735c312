/*
 * Checks references between the static tables, such as the skills that a series names. Run names
 * each column, gathers its ids and passes a test for them; Report logs the ids that fail. Nothing
 * is changed or stopped: the log is the only result.
 */
namespace Game.Features.Developers;

/// <summary>Looks for rows of the static tables that name others which are not there, and logs each of these once.</summary>
static class StaticDataCheck
{
    public static void Run()
    {
        Log.Info("----------Start TestData");
        Report("FallItem.itemId", All<FallItem>().SelectMany(static row => row.itemId), IsItem);
        Report("ItemConfig.itemId", All<ItemConfig>().SelectMany(static row => row.itemId), IsItem);
        // This id is text, so one that is not a number is reported as well.
        Report("monster.tollgateId", All<Monster>().Select(static row => row.tollgateId),
            static id => int.TryParse(id, out var number) && Has<Tollgate>(number));
        Report("npcMonster.tollgateId", All<Npc>().OfType<NpcMonster>().Select(static row => row.tollgateId), Has<Tollgate>);
        Report("monster.fallItemId", All<Monster>().Select(static row => row.fallItemId), Has<FallItem>);
        Report("skillSeries.skillId", All<SkillSeries>().SelectMany(static row => row.skillId), Has<Skill>);
        Report("monster.skillSeriesId", All<Monster>().SelectMany(static row => row.skillSeriesId), Has<SkillSeries>);
        Report("pet.skillSeriesId", All<Pet>().SelectMany(static row => row.skillSeriesId), Has<SkillSeries>);
        Log.Info("----------End TestData");
    }

    static void Report<T>(string what, IEnumerable<T> ids, Func<T, bool> isThere)
    {
        foreach (var id in ids.Distinct().Where(id => !isThere(id)))
            Log.Error($"{what} Error id={id}");
    }

    /// <summary>
    /// A table that is not there counts as empty, so nothing is reported for its columns.
    /// </summary>
    static List<T> All<T>() where T : class => DataCache.getArrayByCls<T>() ?? [];

    static bool Has<T>(int id) where T : class => DataCache.getDtoByCls<T>(id) is not null;

    /// <summary>
    /// An item may stand in any of four tables; one hit is enough.
    /// </summary>
    static bool IsItem(int id) => Has<Equipment>(id) || Has<Gem>(id) || Has<Props>(id) || Has<GeneralItem>(id);
}
