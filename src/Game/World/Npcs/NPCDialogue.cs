using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>A talk with somebody: what he says, the missions that he has, and what can be asked of him.</summary>
public sealed partial class NPCDialogue : Component
{
    static readonly Screen<NPCDialogue> Talk = new("Prefabs/NpcUI/NpcDialogue");

    const string FUN_CELL_NAME = "Prefabs/NpcUI/FunctionCell", MISSION_CELL_NAME = "Prefabs/NpcUI/MissionCell";
    const float FunctionPitch = 80, FirstFunction = 120, MissionPitch = 83;

    [FromFile] public SceneObject functionCellAnchor;
    [FromFile] public SceneObject missionCellAnchor;
    [FromFile] public Label npcNameLabel;
    [FromFile] public Label contentLabel;

    Npc _npc = null!;
    Action? _onFinish;
    TalkView? _view;
    bool _isClosed;

    /// <summary>The player is talking to somebody.</summary>
    public static bool IsNpcDialogueMode => Talk.Found is not null;

    static MissionManager Missions => MissionManager.Instance;

    /// <summary>Begins a talk, or opens the one screen that somebody is there for.</summary>
    /// <param name="finishDelegate">Called once, when the talk is over.</param>
    /// <returns>False when there is no talk.</returns>
    public static bool ShowDialogue(Npc npc, SceneObject heroPlayer, Action? finishDelegate)
    {
        if (IsNpcDialogueMode || OpensScreen(npc) || Talk.Open() is not { } dialogue)
            return false;
        ShowSurroundings(false);
        dialogue.Begin(npc, heroPlayer, finishDelegate);
        return true;
    }

    public static void CloseDialogue() => Talk.Found?.OnCloseClick();

    /// <summary>Ends the talk if it is with this one.</summary>
    public static void CloseDialogue(Npc npc)
    {
        if (Talk.Found is { } dialogue && dialogue._npc == npc)
            dialogue.OnCloseClick();
    }

    /// <summary>Some are there for a dungeon or the guild's tree, and have nothing to say.</summary>
    static bool OpensScreen(Npc npc)
    {
        foreach (var id in (npc as NpcGeneral)?.npcFunctionId ?? [])
            if (DataCache.getDtoByCls<NpcFunction>(id) is { } function && NpcFunctions.Current.IsInsteadOfTalk(function))
            {
                NpcFunctions.Current.Run(function.type, function.param);
                return true;
            }
        return false;
    }

    /// <summary>Whatever would stand between the two.</summary>
    static void ShowSurroundings(bool isShown)
    {
        WorldView.ShowOtherPlayer = isShown;
        WorldManager.Instance.worldView?.CheckPlayerShowOrHide();
        PetFollowers.Instance.CheckShowOrHideAllFollowPet();
        foreach (var unit in WorldManager.Instance.GetNpcView()?.GetNpcs().Values ?? [])
            if (unit.IsAlive())
                unit.Node.Get<NpcNameAndMissionMark>()?.Show(isShown);
        WorldManager.Instance.worldView?.ShowNames(isShown);
        if (isShown)
        {
            PetRiding.ShowRidingPet();
            return;
        }
        PetRiding.HideRidingPet();
        MissionGuidePathFinder.Instance.HideAllGuildMark();
    }

    void Begin(Npc npc, SceneObject hero, Action? onFinish)
    {
        (_npc, _onFinish) = (npc, onFinish);
        npcNameLabel.Text = I18nMessagesManager.gettext(npc.name);
        Missions.model.Changed += OnMissionUpdate;
        Missions.model.callMissionError += OnMissionError;
        ShowCells();
        if (LayerManager.getWorldCamera() is { } camera && WorldManager.Instance.GetNpcView()?.GetNpcUnit(npc.id) is { } partner)
            _view = new TalkView(camera, hero, partner);
        // The server counts whom the player has talked to, and has to hear of it also when the link breaks right now.
        ServiceRequestAction.requestReadOnly(SceneService.talk(npc.id), done: talk =>
        {
            if (_npc is not NpcCycleMission || _talk is not null)
                return;
            // He has come for them.
            InterfaceInput.Current.Answer();
            // What a mission of a chain asks for stands in the player's own record.
            ShowMissions([.. talk.acceptables, .. talk.acceptedmissions.Select(taken => Missions.model.GetPlayerMissionDto(taken.missionId) ?? taken)]);
        }, refused: static _ => { }, owner: this);
    }

    void OnCloseClick()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        Missions.model.Changed -= OnMissionUpdate;
        Missions.model.callMissionError -= OnMissionError;
        Talk.Close();
        _view?.End();
        ShowSurroundings(true);
        _onFinish?.Invoke();
    }

    /// <summary>The screen may also be taken away by others, such as a logout.</summary>
    protected override void OnDestroyed()
    {
        if (_npc is not null)
            OnCloseClick();
    }

    void ShowCells()
    {
        Say(_npc.description);
        // He waits for what comes next.
        if (_isAsking)
            InterfaceInput.Current.Answer();
        (_talk, _isAsking) = (null, false);
        functionCellAnchor.DestroyChildren();
        functionCellAnchor.Active = true;
        if (_npc is not NpcGeneral person)
            return;
        ShowMissions(Missions.RecordsOf(_npc).Where(static record => record.mission?.type != Mission.MissionType_Cycle_Daily_Refresh));
        ShowThanks();
        var functions = FunctionsOf(person).ToList();
        for (var i = 0; i < functions.Count; i++)
        {
            var cell = AddCell(functionCellAnchor, FUN_CELL_NAME, -FunctionPitch * i - FirstFunction, nameof(OnFunctionClick), functions[i]);
            if (cell?.GetBelow<Label>() is { } label)
                label.Text = I18nMessagesManager.gettext(NameOf(functions[i]));
        }
        // All of them stand on what is below, be it missions or the plate.
        var below = missionCellAnchor.LocalPosition.Y + MissionPitch * missionCellAnchor.ChildCount;
        functionCellAnchor.LocalPosition = functionCellAnchor.LocalPosition with { Y = below + FirstFunction + FunctionPitch * (functions.Count - 1) };
    }

    void Say(string text) => contentLabel.Text = PlayerModel.HandlerTalkMsg(text);

    /// <returns>The new cell, whose button calls an operation of this screen with the record.</returns>
    SceneObject? AddCell(SceneObject parent, string file, float height, string operation, object record)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(file) is not { } template)
            return null;
        var cell = parent.AddChild(template);
        cell.LocalPosition = new Vector3(0, height, 0);
        cell.GetBelow<Button>()!.Node.Add(new ButtonMessage { Target = Node, Operation = operation, Argument = record });
        return cell;
    }
}
