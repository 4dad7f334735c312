namespace PracticeServer.Modules;

/// <summary>Dungeons, each in three difficulties.</summary>
sealed class CopyModule : Module
{
    public GeneralResponse copys(Player player) => new PlayerCopyListDto
    {
        keepCopyId = 0,
        copys = [.. Tables.All<Copy>().Select(static copy => new PlayerSimpleCopyDto { copyId = copy.id, lastTimes = copy.maxCount })],
    };
}
