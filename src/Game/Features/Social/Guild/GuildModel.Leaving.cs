using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Social;

/// <content>
/// The end of a membership. The reply to the player's own wish and the push to all members may come in any order: the first
/// one takes him out of the guild, and then there is nothing left to do.
/// </content>
public sealed partial class GuildModel
{
    const string Dismissed = "您解散帮会", SentAway = "被请离【{}】，帮会任务自动放弃，个人贡献值保留80%";

    /// <summary>What the push says of him: others send him away, unless he goes by his own will.</summary>
    string _farewell = SentAway;

    public void dismissGuild() => Part(GuildService.dismiss(), "解散帮会", Dismissed, Dismissed);

    public void leaveGuild() => Part(GuildService.leave(), "离开帮会", "您离开了{}帮会", "您退出了【{}】，从此天高海阔任君遨游");

    public void removePlayer(GuildRemovePlayerNotify dto)
    {
        // The record may still be on its way.
        if (PlayerModel.Instance.getGuildId() != dto.guildId)
            return;
        _myGuildDto?.players?.RemoveAll(player => player.playerId == dto.removePlayerId);
        if (dto.removePlayerId == MyId)
            Leave(_farewell);
        OnGuildPlayerChange?.Invoke();
    }

    /// <summary>While the link was lost or his login loaded the player has been sent away or taken in; "" for no guild.</summary>
    public void CatchUp(string guildId, string guildName)
    {
        Leave(SentAway);
        PlayerModel.Instance.setGuildIdAndName(guildId, guildName);
        if (guildId == "")
            return;
        upDateGuildInfo(null);
        GuildBattleModel.Instance.upDateGuildBattleInfo();
    }

    /// <param name="tip">For the reply.</param>
    /// <param name="farewell">For a push that comes before it.</param>
    void Part(Request<GeneralResponse> request, string wait, string tip, string farewell)
    {
        _farewell = farewell;
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext(wait), _ => Leave(tip), ended: () => _farewell = SentAway);
    }

    void Leave(string tip)
    {
        if (!PlayerModel.Instance.hasGuild())
            return;
        TellGreen(tip, _myGuildDto?.guildName ?? PlayerModel.Instance.GetPlayer().guildName);
        _myGuildDto = null;
        PlayerModel.Instance.setGuildIdAndName("", "");
        ProxyMainModule.Close();
        (ProxyMainModule.CurrFunType, ProxyMainModule.CurrTabType) = (UITabViewController.FUN_DONGFU, UITabViewController.Tab_Dongfu_Main);
        if (PlayerModel.Instance.Scene?.sceneMap is { sceneType: SceneMap.SceneType_Guild })
            LeaveTerritory();
        MissionManager.Instance.model.RemoveGuildMission();
        PlayerModel.Instance.DelteGuildTitle();
        AllyWaits?.Invoke(false);
    }

    /// <summary>The server says where the hero stands then.</summary>
    public static void LeaveTerritory() => Ask(GuildService.leaveGuildScene(), "离开帮会领地",
        static scene => WorldManager.Instance.EnterWithSceneDto(scene, -1));
}
