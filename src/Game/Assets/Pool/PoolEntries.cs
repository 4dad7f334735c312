namespace Game.Assets;

/// <summary>Something that a pool keeps until nobody has asked for it during some of the pool's checks.</summary>
/// <param name="maxLimit">For how many checks it stays.</param>
public class PoolEntryBase(int maxLimit = 1)
{
    int _accNumber;

    public void AddAccNumber() => _accNumber++;

    /// <summary>Somebody has asked for it.</summary>
    public void Reset() => _accNumber = 0;

    public virtual bool IsOvertake() => _accNumber >= maxLimit;

    public virtual void Unload() { }
}

/// <summary>A loaded asset.</summary>
public sealed class AssetPoolEntry(AssetBase asset) : PoolEntryBase(MAX_LIMIT)
{
    const int MAX_LIMIT = 5;

    /// <summary>Null once it is released.</summary>
    public AssetBase? asset { get; private set; } = asset;

    public override void Unload() => asset = null;
}

/// <summary>The open bundle of a scene, with the layout of the scene's objects.</summary>
public sealed class ScenePoolEntry(string name, Bundle assetbundle, SceneObjectsInfoSet infoSet) : PoolEntryBase(MAX_LIMIT)
{
    const int MAX_LIMIT = 5;

    /// <summary>Null once it is released. What was loaded from it stays.</summary>
    public Bundle? assetbundle { get; private set; } = assetbundle;

    public SceneObjectsInfoSet infoSet { get; } = infoSet;

    public override void Unload()
    {
        if (assetbundle is null)
            return;
        assetbundle.Close();
        assetbundle = null;
        GameDebuger.Log("ScenePoolEntry unloaded: " + name);
    }
}
