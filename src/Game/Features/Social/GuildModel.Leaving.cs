namespace Game.Features.Social;

/// <content>
/// The end of a membership. The reply to the player's own wish and the push to all members may come in any order: the first
/// one takes him out of the guild, and then there is nothing left to do.
/// </content>
public sealed partial class GuildModel
{
    /// <summary>He goes by his own will.</summary>
    bool _isLeave;

    public void dismissGuild() => Ask(GuildService.dismiss(), "解散帮会", _ => Leave("您解散帮会"));

    public void leaveGuild()
    {
        _isLeave = true;
        ServiceRequestAction.requestServer(GuildService.leave(), I18nMessagesManager.gettext("离开帮会"),
            _ => Leave("您离开了{}帮会"), onFinish: () => _isLeave = false);
    }

    public void removePlayer(GuildRemovePlayerNotify dto)
    {
        if (_myGuildDto is not { } guild || guild.guildId != dto.guildId)
            return;
        if (Member(dto.removePlayerId) is { } gone)
        {
            guild.players.Remove(gone);
            if (gone.playerId == MyId)
                Leave(_isLeave ? "您退出了【{}】，从此天高海阔任君遨游" : "被请离【{}】，帮会任务自动放弃，个人贡献值保留80%");
        }
        OnGuildPlayerChange?.Invoke();
    }

    void Leave(string tip)
    {
        if (_myGuildDto is not { } guild)
            return;
        TellGreen(tip, guild.guildName);
        _myGuildDto = null;
        PlayerModel.Instance.setGuildIdAndName("", "");
        ProxyMainModule.Close();
        (ProxyMainModule.CurrFunType, ProxyMainModule.CurrTabType) = (UITabViewController.FUN_DONGFU, UITabViewController.Tab_Dongfu_Main);
        if (WorldManager.Instance.worldModel?.sceneDto is { } scene && scene.id == guild.guildSceneId)
            LeaveTerritory();
        MissionManager.Instance.model.RemoveGuildMission();
        PlayerModel.Instance.DelteGuildTitle();
    }

    /// <summary>The server says where the hero stands then.</summary>
    public static void LeaveTerritory() => Ask(GuildService.leaveGuildScene(), "离开帮会领地",
        static reply => WorldManager.Instance.EnterWithSceneDto(reply as SceneDto, -1));
}
