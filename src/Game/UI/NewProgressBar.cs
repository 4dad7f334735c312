namespace Game.UI;

/// <summary>Fills while the hero does something that takes a moment. A tap beside it lets him stop.</summary>
public sealed class NewProgressBar : Component
{
    /// <summary>A tween without a duration is over before anybody can listen to its end.</summary>
    const float Shortest = 0.01f;

    [FromFile] public Slider progressBar;

    [FromFile] public Label scaleLbl;

    /// <summary>Takes the tap.</summary>
    [FromFile] public SceneObject Veil;

    public void InitSlider(float waitTime, string collectionContent, Action doAfterReader)
    {
        scaleLbl.Text = I18nMessagesManager.gettext(collectionContent ?? "");
        FactorTween.Begin(Node, Math.Max(Shortest, waitTime), factor => progressBar.Value = factor).WhenFinished = () =>
        {
            // There is nothing to stop any more. He has seen that coming, and the next press is for what lies beneath.
            Veil.Active = false;
            InterfaceInput.Current.Answer();
            doAfterReader();
        };
    }

    void WaitToCloseWindow() => ProxyInitProgressBar.Close();
}
