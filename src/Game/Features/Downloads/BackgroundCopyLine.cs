using Game.Assets;

namespace Game.Features.Downloads;

/// <summary>Tells the player that the game still copies its files, and how far it is.</summary>
public sealed class BackgroundCopyLine : Component
{
    [FromFile] public Label label;

    protected override void OnStart() => OnUpdate();

    protected override void OnUpdate() => label.Text = LocalAssetbundleDownLoader.GetBackgroundCopyProgressText();
}
