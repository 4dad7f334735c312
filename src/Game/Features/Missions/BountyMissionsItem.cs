/*
 * Shows one bounty and offers the step that its status allows: accept it, finish it for gold or
 * collect its reward. BountyMissionsInfoView fills it through SetData and calls SetStartState
 * again when the status changes. SetStartState picks the stars, texts and handler name for the
 * status, and Show puts them on the item and its button. Each button handler calls OnClick first,
 * so the board has chosen this bounty before anything is asked of MissionManager.
 */
using Game.Assets;
using Game.World;

namespace Game.Features.Missions;

/// <summary>A bounty on the board.</summary>
public sealed class BountyMissionsItem : Component
{
    const string StarPath = "Prefabs/Module/BountyMissionsPrefab/StarPrefab";

    readonly List<SceneObject> _stars = [];
    Action<BountyMissionsItem>? _callBackSelectItem;
    /// <summary>
    /// Made by the first Show and kept, so that the button has one message whose Operation changes
    /// with the status.
    /// </summary>
    ButtonMessage? _call;

    [FromFile] public Label contentLbl;

    [FromFile] public Label stateLbl;

    [FromFile] public Sprite stateSprite;

    [FromFile] public Table startTable;

    [FromFile] public Button immedFinishBtn;

    [FromFile] public Label immedFinishBtnLbl;

    [FromFile] public SceneObject selectSprite;

    public PlayerCycleRefreshMissonDto? Mission { get; private set; }

    public void SetData(PlayerCycleRefreshMissonDto mission, Action<BountyMissionsItem> callBackSelectItem)
    {
        // Stored before the return below, because the board finds items by their mission's id even
        // if its reward row is unknown.
        Mission = mission;
        _callBackSelectItem = callBackSelectItem;
        if (DataCache.getDtoByCls<CycleRefreshRewardLevel>(mission.rewardLevel) is not { } level || mission.mission is not { } row)
            return;
        contentLbl.Text = $"[{level.level switch { 1 => "ffffff", 2 => "62cc67", 3 => "00b7e8", _ => "e864b7" }}]{I18nMessagesManager.gettext(row.name)}";
        SetStartState();
    }

    public void SetStartState()
    {
        if (DataCache.getDtoByCls<CycleRefreshRewardLevel>(Mission!.rewardLevel) is not { } level)
            return;
        // Stars show only while the bounty can be accepted, so a level 3 bounty has three stars
        // until it is taken and none afterwards. A status not listed here leaves the item as it
        // was.
        switch (Mission.status)
        {
            case PlayerMissionDto.PlayerMissionStatus_Acceptable: Show(level.level, "", null, "接受任务", nameof(GetMissionBtn)); break;
            case PlayerMissionDto.PlayerMissionStatus_Progress: Show(0, "[3fe1f0]进行中", null, "立即完成", nameof(ImmedFinishMissionBtn)); break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable: Show(0, "", "submited", "领取奖励", nameof(GetRewardBtn)); break;
            case PlayerMissionDto.PlayerMissionStatus_Over: Show(0, "", "finished", "", ""); break;
        }
    }

    public void SetSelect(bool isSelected) => selectSprite.Active = isSelected;

    void Show(int stars, string state, string? seal, string action, string operation)
    {
        ShowStars(stars);
        stateLbl.Text = I18nMessagesManager.gettext(state);
        stateSprite.Node.Active = seal is not null;
        stateSprite.SpriteName = seal ?? "";
        // An empty operation means that nothing is left to do, as for a finished bounty, and hides
        // the button.
        immedFinishBtn.Node.Active = operation != "";
        immedFinishBtnLbl.Text = I18nMessagesManager.gettext(action);
        _call ??= (ButtonMessage)immedFinishBtn.Node.Add(new ButtonMessage { Target = Node });
        _call.Operation = operation;
        // A second press on "accept" isn't meant to finish it for gold.
        immedFinishBtn.Node.Means((Mission!.missionId, operation));
    }

    void ShowStars(int count)
    {
        // Makes only the stars that are still lacking. The loop also ends when the prefab can't be
        // had, since the count would otherwise never be reached.
        while (_stars.Count < count && ResourcePoolManager.Instance.SpawnUIPrefab(StarPath) is { } template)
            _stars.Add(startTable.Node.AddChild(template));
        // Spare stars are hidden, not destroyed: after five, a count of 2 leaves the last three
        // switched off.
        for (var i = 0; i < _stars.Count; i++)
            _stars[i].Active = i < count;
        startTable.IsFlagged = true;
    }

    void OnClick() => _callBackSelectItem?.Invoke(this);

    void GetMissionBtn()
    {
        OnClick();
        MissionManager.Instance.AcceptMission(Mission);
    }

    void ImmedFinishMissionBtn()
    {
        OnClick();
        // Kept in a local because the player may answer the question later, when SetData may have
        // given this item another bounty.
        var mission = Mission!;
        BountyPrice.Pay(mission.mission?.autoSubmitGold ?? 0, BountyPrice.Finishing,
            () => MissionManager.Instance.FinishMission(mission, BountyMissionsInfoView.GetExpInMissionForCycle(mission.rewardLevel)));
    }

    void GetRewardBtn()
    {
        OnClick();
        MissionManager.Instance.SubmitMission(Mission);
    }
}
