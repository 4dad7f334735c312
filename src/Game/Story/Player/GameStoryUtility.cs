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

    /// <summary>Writes a story into a file. Nothing in this client does: the content build makes them.</summary>
    /// <returns>Whether that has worked; the log tells why not.</returns>
    public static bool SaveGameStoryData(string filePath, SceneStoryInfo story)
    {
        try
        {
            using var data = new MemoryStream();
            NoxGameStorySerializer.Serialize(data, story);
            SafeFile.Replace(filePath, data.ToArray());
            return true;
        }
        catch (Exception error)
        {
            Log.Error("Save Game Story Data Error ", error);
            return false;
        }
    }
}
