namespace com.zevazozadu.qv.modules;

/// <summary>The static tables of the game, each with the request that loads it, in loading order.</summary>
public static partial class DataCacheMap
{
    public static partial OrderedDictionary<Type, Func<GeneralRequest>> services();
}
