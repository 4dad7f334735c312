/*
 * Makes one job for each story file, which reads it through StoryFile, with its effects checked,
 * and serializes the result for the game; without a stories folder there are no jobs.
 */
using Protocol.Stories;

namespace ContentBuilder.Stories;

/// <summary>Every file in stories becomes one that the game plays, under the number of its plot.</summary>
class StoryKind : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "stories");
        if (!Directory.Exists(root))
            return [];
        var effects = Path.Combine(folders.Sources, "Resources/ArtResources/Prefabs/Effect");
        // Identifies the build of the assembly that defines SceneStoryInfo, so the job carries a
        // different text once those types are compiled anew with changes.
        var format = typeof(SceneStoryInfo).Module.ModuleVersionId.ToString();
        return Directory.EnumerateFiles(root, "*.txt").Select(file =>
        {
            var output = folders.Resource($"ConfigFiles/Story/{Path.GetFileNameWithoutExtension(file)}.story", ".bytes");
            return new ContentJob([output], [file], format, () =>
            {
                var story = StoryFile.Read(file, effects);
                using var stream = File.Create(output);
                NoxGameStorySerializer.Serialize(stream, story);
            });
        });
    }
}
