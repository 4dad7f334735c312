using Game.Net;

namespace Game.Features.Welfare;

/// <summary>The player has unlocked something in the game manual.</summary>
sealed class JournalNotifyListener() : PushAction<JournalNotify>(static record => record.journalId.ForEach(JournalInfoModel.instance.AddJournal));

/// <summary>One of the seven stars is complete.</summary>
sealed class NewGuyAchievementUpdateNotifyListener() : PushAction<NewGuyAchievementUpdateNotify>(static _ =>
    ProxySevenDayActivityModule.SetMainNewGuyAchievementBtn(true, true));
