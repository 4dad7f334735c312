using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>Lets the hero hunt by himself, in a dungeon or wherever there are pets.</summary>
static class AutoHunt
{
    const string Scent = "驱妖香还没散，这里的妖灵都躲着你";

    static bool IsInDungeon => WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: SceneMap.SceneType_Duplication };

    /// <summary>Begins or ends the hunt, or says why it can't begin.</summary>
    public static void Switch()
    {
        var player = PlayerModel.Instance;
        if (player.IsAutoHangUp())
            End(player);
        else if (player.InEscort)
            TipManager.AddRedTip(I18nMessagesManager.gettext("问途中不能使用挂机功能"));
        else if (CanHunt(player))
        {
            StopHero();
            // When no runs are left today it offers more of them instead.
            player.SetAutoHangUp(true);
        }
    }

    /// <summary>He may have lit the incense that keeps away whom he hunts.</summary>
    public static void FollowBuff(PlayerBuffNotify buff)
    {
        var player = PlayerModel.Instance;
        if (!player.IsAutoHangUp() || !player.IsScented || IsInDungeon)
            return;
        End(player);
        TipManager.AddRedTip(I18nMessagesManager.gettext(Scent));
    }

    /// <summary>He forgets where he was going.</summary>
    public static void StopHero()
    {
        MissionGuidePathFinder.Instance.ClearNpcPath();
        WorldManager.Instance.StopHero();
    }

    static void End(PlayerModel player)
    {
        StopHero();
        player.SetAutoHangUp(false);
    }

    static bool CanHunt(PlayerModel player)
    {
        if (!player.hasAutoGameTimes())
            return true;
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("当前还剩挂机次数：{}"), player.GetLastAutoGameTimes()));
        var news = HudNews.Current;
        var reason = IsInDungeon
            ? !CopyModel.HasMonsters ? "该副本已没有妖灵" : news.IsCopyPassed ? "该副本已通关" : null
            : !player.InHuntingGround ? "该场景没有妖灵出没" : player.IsScented ? Scent : null;
        if (reason is not null)
            TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
        return reason is null;
    }
}
