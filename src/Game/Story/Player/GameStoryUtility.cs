using Game.Assets;
using Protocol.Stories;

namespace Game.Story;

/// <summary>Loads what the content build has made of the stories.</summary>
public static class GameStoryUtility
{
    /// <returns>Null, and a line in the log, when there is no such file or it is malformed.</returns>
    public static SceneStoryInfo? LoadGameStory(string filePath)
    {
        if (!ResourceLoader.IsAssetExist(filePath))
        {
            Log.Warning($"No story {filePath}");
            return null;
        }
        if (ResourceLoader.Load<TextAsset>(filePath) is not { } file)
            return null;
        try
        {
            return (SceneStoryInfo)NoxGameStorySerializer.Deserialize(new MemoryStream(file.Bytes), typeof(SceneStoryInfo));
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{filePath} is malformed", error);
            return null;
        }
    }
}
