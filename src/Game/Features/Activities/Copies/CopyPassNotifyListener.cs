using Game.Net;

namespace Game.Features.Activities;

/// <summary>The player has passed the dungeon in which he is.</summary>
sealed class CopyPassNotifyListener() : PushAction<CopyPassNotify>(static _ => CopyModel.Instance.UpdateCopyIsPass());
