/*
 * Stands for one scene on a region's map and offers the jump to it. SetData stores what a later
 * click needs, then swaps the cell against its fog and blinks it if the player is there. OnClick
 * checks the conditions and asks for confirmation; once that is given, Jump checks place and
 * silver and sends the request.
 */
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Maps;

/// <summary>A scene on the map of its region. Fog covers it until the player has been there; then he can jump to it.</summary>
public sealed class SceneButtonCell : MapCell
{
    [FromFile] public SceneObject Flag;

    public int SceneId { get; set; }

    /// <summary>Lies over it on the map.</summary>
    public SceneObject? Fog { get; set; }

    public AreaMapSceneDto? dto { get; private set; }

    public AreaMapDto? areaMapDtoDto { get; private set; }

    /// <summary>The player has learned to jump.</summary>
    public bool isFnOpen { get; private set; }

    public void SetData(AreaMapSceneDto? dto, bool isHere, bool isFnOpen, AreaMapDto areaMapDtoDto)
    {
        this.dto = dto;
        this.isFnOpen = isFnOpen;
        this.areaMapDtoDto = areaMapDtoDto;
        // Without a dto the cell is hidden and the rest skipped, so flag, fog and blinking stay as
        // they were.
        Node.Active = dto is not null;
        if (dto is null)
            return;
        SetExplored(dto.explored);
        SetIsHere(isHere);
    }

    public void SetExplored(bool b)
    {
        if (Picture is null)
            return;
        Node.Active = b;
        Fog?.Active = !b;
    }

    public void SetIsHere(bool b)
    {
        isHere = b;
        Flag.Active = b;
        if (b)
            Play();
        else
            Stop();
    }

    public void OnClick()
    {
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("世界地图")} {I18nMessagesManager.gettext("使用点击世界地图上的场景名称使用土遁术")}");
        if (!isFnOpen)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("当前还没学会遁地术"));
        else if (dto is not { explored: true })
            TipManager.AddGreenTip(I18nMessagesManager.gettext("该场景未探索"));
        else if (MissionGuidePathFinder.Instance.InEscortMark)
            TipManager.AddRedTip(I18nMessagesManager.gettext("您现在正在运镖，无法使用遁术"));
        else if (DataCache.getDtoByCls<SceneMap>(SceneId) is { } scene)
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext(scene.provinceMap?.name ?? "", "place"), I18nMessagesManager.gettext(scene.description ?? ""),
                I18nMessagesManager.gettext("遁地"), Jump, I18nMessagesManager.gettext("取消"));
    }

    protected override void OnCreated()
    {
        // Name and sprite are derived from SceneId here, so it has to be set before this runs.
        Node.Name = SceneId == Known.SceneMap.FirstJump ? "SceneButton_Guide" : "SceneButton";
        Picture?.SpriteName = $"{SceneId}";
    }

    void Jump()
    {
        if (isHere)
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("您已经在该场景中"));
            return;
        }
        var free = WorldMapPanelController.FreeJumps;
        // With 3 free jumps and transimitTimes at 2, 3 - 2 = 1 and silver is not checked; at 3, 0
        // < 1 and CheckSilverPass decides. When free is below 1 the check is skipped.
        // areaMapDtoDto is set by now, because OnClick lets only an explored dto through and
        // SetData stores both together.
        if (free >= 1 && free - areaMapDtoDto!.transimitTimes < 1 && !AppUtils.CheckSilverPass(WorldMapPanelController.FeeOfJump))
            return;
        ProxyMapAndScenesModule.Close();
        ServiceRequestAction.requestServer(SceneService.transmit(SceneId), I18nMessagesManager.gettext("遁地中"));
    }
}
