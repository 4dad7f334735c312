namespace Game.Net;

/// <summary>Handles the records of one class that the server sends without being asked.</summary>
public abstract class BaseDtoListener
{
    internal Type RecordClass => getDtoClass();

    public abstract void process(object message);

    /// <summary>Records of just this class come here, not those of a class derived from it.</summary>
    protected abstract Type getDtoClass();
}
