namespace Game.Net;

/// <summary>Registers who takes the records that the server pushes, until the session ends.</summary>
public static class ListenerRegister
{
    public static BaseDtoExcuteListener regDtoExcuter(Type clsName, IDtoListenerExcute excuter)
    {
        var listener = new BaseDtoExcuteListener(clsName, excuter);
        SocketManager.addMessageProcessor(listener);
        return listener;
    }
}
