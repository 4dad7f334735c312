namespace Game.Net;

/// <summary>Remembers why the link is about to end: the account plays on another machine.</summary>
public sealed class DuplicateLoginNotifyListener : BaseDtoListener
{
    public override void process(object message) => LoginManager.DuplicateLogin = true;

    protected override Type getDtoClass() => typeof(DuplicateLoginNotify);
}
