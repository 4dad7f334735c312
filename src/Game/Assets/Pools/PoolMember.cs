namespace Game.Assets;

/// <summary>Marks an object that belongs to a pool.</summary>
sealed class PoolMember : Component
{
    internal TemplatePool? Pool { get; set; }

    /// <summary>Its place among the objects that are out; -1 while it waits.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>Grows with each time that an object of the pool is handed out.</summary>
    internal long Turn { get; set; }

    protected override void OnCopied() => Pool = null;

    protected override void OnDestroyed() => Pool?.Forget(this);
}
