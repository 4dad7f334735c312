namespace com.zevazozadu.qv.modules;

/// <summary>A record that a static table finds by its id.</summary>
interface IStaticRow
{
    int Id { get; }
}
