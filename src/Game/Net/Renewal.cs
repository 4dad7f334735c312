namespace Game.Net;

/// <summary>Keeps a screen up to date, as long as it is there: what it shows may change while the link is lost, and with the day.</summary>
public static class Renewal
{
    /// <param name="ask">Asks the server anew for what the screen shows.</param>
    public static void Follow(this Component screen, Action ask) => screen.Node.Add(new ScreenRenewal(ask));

    /// <param name="show">Called when a model's answer comes that is still awaited, now or after such a change.</param>
    public static void Follow(this Component screen, Inquiry inquiry, Action show)
    {
        Await();
        screen.Follow(Await);

        void Await() => inquiry.Insist(Show);

        void Show()
        {
            if (!screen.IsDestroyed)
                show();
        }
    }

    sealed class ScreenRenewal(Action ask) : Component
    {
        protected override void OnCreated() => LoginManager.Instance._callBackReLoginSuccess += ask;

        protected override void OnDestroyed() => LoginManager.Instance._callBackReLoginSuccess -= ask;
    }
}
