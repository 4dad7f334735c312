namespace Game.Core;

/// <summary>
/// Carries events by name to those who listen for them, through all scenes. Nothing in this client sends any: news are events of the
/// class where they happen.
/// </summary>
public sealed class EventManager : Component
{
    readonly Dictionary<string, List<EventListener>> _listeners = [];

    /// <summary>Null while no node of the scene carries one.</summary>
    public static EventManager? instance => Lifetime.Get<Bus>().Manager is { } manager && manager.IsAlive() ? manager : null;

    /// <param name="function">The operation of the listener that gets the <see cref="CustomEvent"/>.</param>
    /// <returns>False when it listens for this event already.</returns>
    public bool addEventListener(string eventType, SceneObject? listener, string function)
    {
        if (eventType == "" || !listener.IsAlive())
        {
            Log.Warning("Event Manager: AddListener failed due to no listener or event name specified.");
            return false;
        }
        if (checkForListener(eventType, listener))
        {
            Log.Warning($"Event Manager: Listener: {listener.Name} is already in list for event: {eventType}");
            return false;
        }
        _listeners.TryAdd(eventType, []);
        _listeners[eventType].Add(new EventListener(listener, function));
        return true;
    }

    public bool removeEventListener(string eventType, SceneObject listener) =>
        _listeners.TryGetValue(eventType, out var list) && list.RemoveAll(entry => entry.listener == listener) > 0;

    public void removeAllEventListeners(SceneObject listener)
    {
        foreach (var eventType in _listeners.Keys)
            removeEventListener(eventType, listener);
    }

    /// <summary>Tells all listeners that are active now.</summary>
    /// <returns>False when nobody has ever listened for such an event.</returns>
    public bool dispatchEvent(CustomEvent evt)
    {
        if (!_listeners.TryGetValue(evt.type, out var list))
        {
            Log.Warning($"Event Manager: Event \"{evt.type}\" triggered has no listeners!");
            return false;
        }
        GameDebuger.Log($"Event Manager: Event {evt.type} dispatched to {list.Count} listener{(list.Count == 1 ? "" : "s")}.");
        foreach (var (listener, function) in list.ToArray())
            if (listener is { IsDestroyed: false, ActiveInHierarchy: true })
                listener.Send(function, evt);
        return true;
    }

    public bool checkForEvent(string eventType) => _listeners.ContainsKey(eventType);

    public bool checkForListener(string eventType, SceneObject listener) =>
        _listeners.TryGetValue(eventType, out var list) && list.Exists(entry => entry.listener == listener);

    /// <summary>Forgets an event and all who listen for it.</summary>
    public bool deleteEvent(string eventType) => _listeners.Remove(eventType);

    protected override void OnCreated()
    {
        if (instance is not null)
        {
            Log.Warning($"Only a single instance of {Node.Name} should exists!");
            Node.Destroy();
            return;
        }
        Lifetime.Get<Bus>().Manager = this;
        Node.SurvivesSceneLoads = true;
    }

    sealed class Bus
    {
        public EventManager? Manager;
    }
}

/// <param name="function">The name of its operation.</param>
public sealed record EventListener(SceneObject listener, string function);

/// <summary>Something that has happened, and what there is to say about it.</summary>
public sealed class CustomEvent(string eventType)
{
    public string type { get; } = eventType;

    public Dictionary<string, object?> arguments { get; } = [];
}
