/*
 * Shows one NPC's name and mission mark, and on a click closes the map window and has the path
 * finder seek him. setData stores the NPC first, since the mark's cycle check and the click both
 * read it; ChangeMissionMark can then renew the mark alone. The mark's sprite depends on the
 * mission's status and on how it repeats.
 */
using Game.World;

namespace Game.Features.Maps;

/// <summary>Somebody in the scene, with the mark of what he wants of the player. A click sends the hero to him.</summary>
public sealed class NPCButtonCell : Component
{
    [FromFile] public Label npcNameLabel;
    [FromFile] public Sprite missionSprite;

    public Npc npc { get; private set; } = null!;

    public void setData(Npc npc)
    {
        this.npc = npc;
        var name = I18nMessagesManager.gettext(npc.name);
        // The first pattern matches an NpcGeneral whose npcFunctionId is null or empty; one that
        // has a function keeps the plain name.
        npcNameLabel.Text = npc switch
        {
            NpcGeneral { npcFunctionId: not [_, ..] } => Texts.createColorText(name, "5bcb93"),
            NpcDoubleTeleport => Texts.createColorText(name, "ffff00"),
            _ => name,
        };
        ChangeMissionMark(MissionManager.Instance.model.GetNpcState(npc));
    }

    public void ChangeMissionMark(PlayerMissionDto? dto)
    {
        missionSprite.Node.Active = dto is not null;
        switch (dto?.status)
        {
            case PlayerMissionDto.PlayerMissionStatus_Acceptable: ChangeMarkType(dto, "YellowAccept", "BlueAccept"); break;
            case PlayerMissionDto.PlayerMissionStatus_Progress: ChangeMarkType(dto, "YellowProgress", "BlueProgress"); break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable: ChangeMarkType(dto, "YellowSubmit", "BlueSubmit"); break;
            // Reached without a dto, when the mark has just been hidden above; if HasCycleFor
            // accepts the NPC, it is shown again.
            case null when MissionManager.Instance.HasCycleFor(npc):
                (missionSprite.Node.Active, missionSprite.SpriteName) = (true, "BlueAccept");
                break;
        }
    }

    /// <summary>Missions that come only once have a colour of their own.</summary>
    public void ChangeMarkType(PlayerMissionDto dto, string yello, string blue) => missionSprite.SpriteName = dto.mission?.repeatType switch
    {
        Mission.MissionRepeatType_Once => yello,
        Mission.MissionRepeatType_Daily or Mission.MissionRepeatType_Cycle or Mission.MissionRepeatType_Cycle_Daily_Refresh => blue,
        _ => missionSprite.SpriteName,
    };

    public void OnClick()
    {
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("世界地图")} {I18nMessagesManager.gettext("点击当前场景的任意NPC名字进行追踪")}");
        ProxyMapAndScenesModule.Close();
        MissionGuidePathFinder.Instance.FindNpc(npc, true);
    }
}
