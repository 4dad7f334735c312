namespace Game.Net;

/// <summary>Passes the records of a class on to a model or a screen.</summary>
public sealed class BaseDtoExcuteListener(Type recordClass, IDtoListenerExcute excuter) : BaseDtoListener
{
    public override void process(object message) => excuter.ExcuteDto(message);

    protected override Type getDtoClass() => recordClass;
}
