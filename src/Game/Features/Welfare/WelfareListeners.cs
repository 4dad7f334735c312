using Game.Net;

namespace Game.Features.Welfare;

/// <summary>The player has unlocked something in the game manual.</summary>
sealed class JournalNotifyListener : PushListener<JournalNotify>
{
    protected override void process(JournalNotify record) => record.journalId.ForEach(JournalInfoModel.instance.AddJournal);
}

/// <summary>One of the seven stars is complete.</summary>
sealed class NewGuyAchievementUpdateNotifyListener : PushListener<NewGuyAchievementUpdateNotify>
{
    protected override void process(NewGuyAchievementUpdateNotify record) => ProxySevenDayActivityModule.SetMainNewGuyAchievementBtn(true, true);
}
