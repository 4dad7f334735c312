/*
 * Raises component events by calling the subscribers one by one, each in its own try, so that an
 * exception goes to the sender's log and never reaches the code that raised the event.
 */
namespace Engine;

static class Handlers
{
    /// <summary>Calls every subscriber; one that fails is logged and leaves the others alone.</summary>
    public static void Raise<T>(this Component sender, Action<T>? handlers, T value)
    {
        // Null, as for an event without subscribers, gives no rounds. Delegates are immutable, so
        // a handler that subscribes or unsubscribes meanwhile affects only later raises.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(value);
            }
            catch (Exception error)
            {
                sender.LogFailure(handler.Method.Name, error);
            }
    }

    public static void Raise(this Component sender, Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler();
            }
            catch (Exception error)
            {
                sender.LogFailure(handler.Method.Name, error);
            }
    }
}
