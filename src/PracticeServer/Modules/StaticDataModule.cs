namespace PracticeServer.Modules;

/// <summary>Hands out the static tables, each by a request of its own.</summary>
sealed class StaticDataModule : Module
{
    protected internal override IEnumerable<(string Name, ModuleAction Action)> Actions() =>
        from table in DataCacheMap.services()
        select (table.Value().action.Split('/')[^1], (ModuleAction)((_, _) => new DataList { items = [.. Tables.All(table.Key)] }));
}
