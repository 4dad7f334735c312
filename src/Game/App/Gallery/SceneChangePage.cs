/*
 * Holds the cover between two maps at a fixed point. The component opens it on start, fills in a
 * sample map and a progress of 0.421 that nothing moves on, and closes it when the page goes.
 */
using Game.UI;
using Game.World;

namespace Game.App.Gallery;

/// <summary>The picture between two maps, halfway through a load that never ends.</summary>
sealed class SceneChangePage : IGalleryPage
{
    public string Name => "Scene change";

    public bool FillsScreen => true;

    public void Build(SceneObject parent) => parent.Add<SceneChangeSample>();

    sealed class SceneChangeSample : Component
    {
        protected override void OnStart()
        {
            if (SceneChangeEffect.Cover.Open(LayerManager.Layer_SceneChangeEffect) is not { } effect)
                return;
            // The description holds a backslash and an n as two letters, not a line break.
            effect.ShowMap(
                new SceneMap { name = "失落的西山昆仑", description = "昆仑之丘，或上倍之，是谓凉风之山，登之而不死。\\n山中多玉，有鸟焉，其状如蜂，大如鸳鸯，名曰钦原。" }, null);
            effect.ShowProgress(0.421f);
        }

        protected override void OnDestroyed() => SceneChangeEffect.Cover.Close();
    }
}
