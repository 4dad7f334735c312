namespace Game.Core;

/// <summary>Lists that wait for whoever needs them, by a name that both know. Nothing in this client leaves one here.</summary>
public sealed class TmpDataManager
{
    readonly Dictionary<string, List<object>> dataContainer = [];

    public static TmpDataManager Instance => Lifetime.Get<TmpDataManager>();

    public IReadOnlyDictionary<string, List<object>> GetDataContainer() => dataContainer;

    /// <summary>Null when there is no such list.</summary>
    public List<object>? GetDataFromType(string type) => dataContainer.GetValueOrDefault(type);

    public bool IsContainerEmpty() => dataContainer.Count == 0;

    /// <summary>Takes the place of the list that had the name before.</summary>
    /// <returns>False without a list.</returns>
    public bool AddData(string type, List<object>? data)
    {
        if (data is null)
            return false;
        dataContainer[type] = data;
        return true;
    }

    public void Clear() => dataContainer.Clear();
}
