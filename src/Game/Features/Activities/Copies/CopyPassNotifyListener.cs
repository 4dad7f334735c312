using Game.Net;

namespace Game.Features.Activities;

/// <summary>The player has passed the dungeon in which he is.</summary>
sealed class CopyPassNotifyListener : PushListener<CopyPassNotify>
{
    protected override void process(CopyPassNotify record) => CopyModel.Instance.UpdateCopyIsPass();
}
