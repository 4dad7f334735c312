using System.Numerics;
using Game.Assets;

namespace Game.UI;

/// <summary>A text that goes after a time or when it is tapped. Nothing in this client shows one.</summary>
public sealed class Tooltip : Component
{
    /// <summary>In seconds; it stays until it is tapped while this is not above 0.</summary>
    float _showDuration = -1;

    [FromFile] public Label label;

    /// <summary>Shows a text for a while, or until it is tapped; a text that is still there gives way to it.</summary>
    /// <param name="showTime">In seconds; 0 for no end.</param>
    /// <param name="parent">Where it hangs: the name of a node, else the upper left corner of the screen.</param>
    public static void ShowMessageBox(string message, float showTime, string? parent = null)
    {
        const string Name = "TooltipPanel";
        const float Scale = 200;
        var panel = SceneObject.Find(Name);
        if (panel is null)
        {
            if (SceneObject.Find(parent ?? "Anchor-Top-Left") is not { } place
                || ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Tooltip/" + Name) is not { } template)
                return;
            panel = place.AddChild(template);
            (panel.Name, panel.LocalScale) = (Name, new Vector3(Scale, Scale, 1));
        }
        panel.Get<Tooltip>()?.SetText(message, showTime);
    }

    public void SetText(string str, float showTime)
    {
        label.Text = str;
        _showDuration = showTime;
    }

    public void Hide() => Node.Destroy();

    protected override void OnUpdate()
    {
        if (_showDuration > 0 && (_showDuration -= Clock.Delta) <= 0)
            Hide();
    }

    void OnClick() => Hide();
}
