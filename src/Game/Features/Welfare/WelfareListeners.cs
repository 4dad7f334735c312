using Game.Net;

namespace Game.Features.Welfare;

/// <summary>The player has unlocked something in the game manual.</summary>
sealed class JournalNotifyListener() : PushAction<JournalNotify>(static record => ProxyJournalModule.Add(record.journalId));

/// <summary>One of the seven stars is complete.</summary>
sealed class NewGuyAchievementUpdateNotifyListener() : PushAction<NewGuyAchievementUpdateNotify>(static record =>
    ProxySevenDayActivityModule.OnCompleted(record));
