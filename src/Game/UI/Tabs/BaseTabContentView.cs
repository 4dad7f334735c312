namespace Game.UI;

/// <summary>Base of the panes that windows with tabs load when a tab is chosen.</summary>
public class BaseTabContentView : Component
{
    /// <summary>Called once, right after the pane was made.</summary>
    /// <param name="tabType">The key of the tab that it belongs to.</param>
    public virtual void InitView(string tabType) { }

    public virtual void UpDateView() { }

    public virtual void Destroy()
    {
        Afterimage.Leave(Node);
        Node.Destroy();
    }
}
