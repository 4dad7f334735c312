namespace Game.Net;

/// <summary>Knows who listens to the records that the server sends without being asked.</summary>
public sealed class SocketManager
{
    readonly Dictionary<Type, BaseDtoListener[]> _listeners = [];
    Action<object>? _allEventListner;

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

    /// <summary>Calls the listener with every pushed record, after those who listen to its class. Nothing in this client wants them all.</summary>
    public static void AddMessageListener(Action<object> listener) => Current._allEventListner += listener;

    public static void RemoveMessageListener(Action<object> listener) => Current._allEventListner -= listener;

    internal static void HandOut(object record)
    {
        foreach (var listener in ListenersOf(record.GetType()))
            Guard.Run(listener.GetType().Name, listener.process, record);
        Guard.Run(nameof(AddMessageListener), Current._allEventListner, record);
    }

    internal static void RemoveAll()
    {
        Current._listeners.Clear();
        Current._allEventListner = null;
    }

    static BaseDtoListener[] ListenersOf(Type recordClass) => Current._listeners.GetValueOrDefault(recordClass, []);
}
