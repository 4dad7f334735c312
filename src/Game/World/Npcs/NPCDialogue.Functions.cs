namespace Game.World;

/// <content>What can be asked of somebody.</content>
public sealed partial class NPCDialogue
{
    static IEnumerable<NpcFunction> FunctionsOf(NpcGeneral person)
    {
        foreach (var id in person.npcFunctionId ?? [])
        {
            if (DataCache.getDtoByCls<NpcFunction>(id) is not { } function)
                continue;
            if (function.type == NpcFunction.NpcFunctionType_Cycle_refresh_daily
                && !FunctionPermissionConst.checkFunctionPermission(FunctionPermissionConst.Fun_CycleRefreshMission))
                yield break;
            if (function.type != NpcFunction.NpcFunctionType_ESCORT_FINIAH || ProxyEscortModule.JudgePlayerHasEscortBuff())
                yield return function;
        }
    }

    static string NameOf(NpcFunction function) => function.type switch
    {
        NpcFunction.NpcFunctionType_Shop => DataCache.getDtoByCls<Shop>(function.param)?.name ?? function.name,
        NpcFunction.NpcFunctionType_Guild when PlayerModel.Instance.hasGuild() => "帮会领地",
        _ => function.name,
    };

    void OnFunctionClick(NpcFunction function)
    {
        OnCloseClick();
        switch (function.type)
        {
            case NpcFunction.NpcFunctionType_Shop: ProxyShopModule.Open(function.param, LayerManager.Layer_Module); break;
            case NpcFunction.NpcFunctionType_ESCORT_INIT: ProxyEscortModule.Open(); break;
            case NpcFunction.NpcFunctionType_ESCORT_FINIAH: PlayerBuffControl.DoWhenEscortFinish(); break;
            case NpcFunction.NpcFunctionType_AUTHCODE: ProxyAuthcodeModule.Open(); break;
            case NpcFunction.NpcFunctionType_Guild: OpenGuild(); break;
            case NpcFunction.NpcFunctionType_GuildRank: ProxyGuildModule.OpenRank(); break;
            case NpcFunction.NpcFunctionType_DailyQuestion: ProxyQuestionModule.Open(function.param); break;
            case NpcFunction.NpcFunctionType_Cycle_refresh_daily: ProxyBountyMissionsModule.Open(); break;
            case NpcFunction.NpcFunctionType_SPECIFIC_SCENE_ENTER: WorldManager.Instance.Enter(function.param, -1, true); break;
        }
    }

    /// <summary>Members go home, others are shown how to found a guild.</summary>
    static void OpenGuild()
    {
        if (PlayerModel.Instance.hasGuild() && GuildModel.Instance.getMyGuildInfo() is { } guild)
            WorldManager.Instance.Enter(guild.guildSceneId, -1, false);
        else
            ProxyGuildModule.Open();
    }
}
