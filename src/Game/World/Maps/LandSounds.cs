using System.Globalization;
using Game.Assets;

namespace Game.World;

/// <summary>What one hears of a scene: its water and fires, its birds, and the crickets at night. A file in Sound/Lands says where.</summary>
static class LandSounds
{
    const string Name = "Sounds", Folder = "Sound/Lands/";

    /// <param name="phase">0 by day; after that the night's sounds have come.</param>
    public static void Show(SceneMap scene, int phase)
    {
        if (WorldStage.Current.Land is not { } land)
            return;
        if (land.FindChild(Name) is not { } sounds)
        {
            var path = Folder + scene.id.ToString(CultureInfo.InvariantCulture);
            if (!ResourceLoader.IsAssetExist(path) || ResourceLoader.Load<SceneObject>(path) is not { } template)
                return;
            sounds = land.AddChild(template);
            sounds.Name = Name;
        }
        sounds.FindChild("day")?.Active = phase == 0;
        sounds.FindChild("night")?.Active = phase > 0;
    }
}
