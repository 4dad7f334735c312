namespace Game.Net;

/// <summary>Lets a screen take pushed records of several classes while it is open.</summary>
public sealed class MultipleNotifyListener : IDtoListenerExcute
{
    readonly List<Type> _classes = [];
    readonly List<BaseDtoListener> _listeners = [];
    IDtoListenerExcute? _excuter;

    public void AddNotify(Type notifyClass) => _classes.Add(notifyClass);

    /// <summary>Registers for the classes added so far.</summary>
    public void Start(IDtoListenerExcute excuter)
    {
        _excuter = excuter;
        foreach (var type in _classes)
            _listeners.Add(ListenerRegister.regDtoExcuter(type, this));
        _classes.Clear();
    }

    /// <summary>From here on nothing reaches the screen, not even a record that is being handed out.</summary>
    public void Stop()
    {
        _excuter = null;
        _listeners.ForEach(SocketManager.removeMessageProcessor);
        _listeners.Clear();
    }

    public void ExcuteDto(object dto) => _excuter?.ExcuteDto(dto);
}
