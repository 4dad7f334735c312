namespace Game.Net;

/// <summary>Knows who listens to the records that the server sends without being asked.</summary>
public sealed class SocketManager
{
    readonly Dictionary<Type, BaseDtoListener[]> _listeners = [];

    static SocketManager Current => Lifetime.Get<SocketManager>();

    /// <summary>Calls the listener with every pushed record of just its class.</summary>
    public static void addMessageProcessor(BaseDtoListener listener) =>
        Current._listeners[listener.RecordClass] = [.. ListenersOf(listener.RecordClass), listener];

    public static void removeMessageProcessor(BaseDtoListener listener)
    {
        // A new list, since the old one may be in use at this moment.
        var listeners = ListenersOf(listener.RecordClass).ToList();
        listeners.Remove(listener);
        Current._listeners[listener.RecordClass] = [.. listeners];
    }

    internal static void HandOut(object record)
    {
        foreach (var listener in ListenersOf(record.GetType()))
            Guard.Run(listener.GetType().Name, listener.process, record);
    }

    internal static void RemoveAll() => Current._listeners.Clear();

    static BaseDtoListener[] ListenersOf(Type recordClass) => Current._listeners.GetValueOrDefault(recordClass, []);
}
