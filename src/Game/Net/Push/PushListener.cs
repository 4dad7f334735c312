namespace Game.Net;

/// <summary>Handles the pushed records of one class, as records of that class.</summary>
public abstract class PushListener<T> : BaseDtoListener where T : class
{
    public sealed override void process(object message) => process((T)message);

    protected abstract void process(T record);

    protected sealed override Type getDtoClass() => typeof(T);
}

/// <summary>The same for those who do one thing only.</summary>
public abstract class PushAction<T>(Action<T> act) : PushListener<T> where T : class
{
    protected sealed override void process(T record) => act(record);
}
