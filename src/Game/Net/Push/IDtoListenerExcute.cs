namespace Game.Net;

/// <summary>A model or a screen that takes pushed records itself.</summary>
public interface IDtoListenerExcute
{
    void ExcuteDto(object dto);
}
