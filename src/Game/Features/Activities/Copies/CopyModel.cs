using System.Numerics;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The dungeon in which the hero is: who is left to be fought in this layer, and whether a gate leads on.</summary>
public sealed class CopyModel : IPlayerState
{
    SceneDto? _layer;
    Npc? _gate;

    public static CopyModel Instance => Lifetime.Get<CopyModel>();

    /// <summary>The words about this layer are new.</summary>
    public event Action? Changed;

    /// <summary>The hero has come into a layer.</summary>
    public event Action? LayerEntered;

    /// <summary>The hero stands about in a layer, and the player may not know how to find who is left there.</summary>
    public event Action? HeroIdled;

    /// <summary>As the player entered; null when he came back here with a login.</summary>
    public PlayerCopyDto? MyCopyDto { get; private set; }

    /// <summary>Of the Copy.CopyDifficultyType_.</summary>
    public int MyChoseCopyType { get; private set; }

    public bool isCopyPassed { get => HudNews.Current.IsCopyPassed; private set => HudNews.Current.IsCopyPassed = value; }

    /// <summary>What the player reads about this layer.</summary>
    public string Remaining { get; private set; } = "";

    /// <summary>Somebody is left in this layer.</summary>
    public static bool HasMonsters => People.Any();

    /// <summary>The hero is in a layer in which there is still something to do.</summary>
    public bool HasNext => _layer is not null && !isCopyPassed;

    static IEnumerable<Npc> People => WorldManager.Instance.GetNpcView()?.GetNpcs().Values.Select(static unit => unit.GetNpc()) ?? [];

    /// <summary>Through the dungeon into which the player was let last.</summary>
    CopyDifficulty? Way => DataCache.getDtoByCls<Copy>(MyCopyDto?.copyId ?? 0) is { } copy ? new(copy, MyChoseCopyType) : null;

    /// <summary>It leads through this layer. Else the answer that let him in here was lost.</summary>
    bool IsOnWay => Way?.Layers.Contains(_layer?.id ?? 0) == true;

    /// <summary>The server has let the player in.</summary>
    public void Enter(PlayerCopyDto dto, int type)
    {
        MyCopyDto = dto;
        MyChoseCopyType = type;
        isCopyPassed = false;
        ProxyCopyModule.Wish = null;
        DailyCopyUIInfoModel.Instance.AskAnew();
    }

    /// <summary>The hero has come into a layer, or guards there have fallen while the link was lost.</summary>
    public void SetPetCount(SceneDto sceneDto)
    {
        var isNew = _layer?.id != sceneDto.id;
        (_layer, _gate) = (sceneDto, null);
        if (!IsOnWay)
            AskWhichWay(sceneDto.id);
        UpdatePetCount();
        if (isNew)
            LayerEntered?.Invoke();
    }

    /// <summary>Somebody is gone from this layer.</summary>
    public void UpdatePetCount()
    {
        if (Way is not { Layers: [_, ..] } way)
            return;
        ShowGates(way);
        Tell(isCopyPassed ? Passed : TextOf(way));
    }

    public void UpdateCopyIsPass()
    {
        isCopyPassed = true;
        Tell(Passed);
    }

    /// <summary>The hero begins to hunt by himself, or ends.</summary>
    internal void FollowHunt(bool isOn)
    {
        if (isOn && WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: SceneMap.SceneType_Duplication })
            FindDoubleNpcWhenIsAutoHangUp();
    }

    public void FindDoubleNpcWhenIsAutoHangUp()
    {
        if (PlayerModel.Instance.IsAutoHangUp())
            LeadOn();
    }

    internal void TellIdle() => HeroIdled?.Invoke();

    /// <summary>Sends the hero to the nearest monster or, without any, to the gate.</summary>
    public void LeadOn()
    {
        if (WorldManager.Instance.GetHeroView() is not { Position: var hero })
            return;
        if (Way is { } way)
            ShowGates(way);
        if ((People.OfType<NpcMonster>().MinBy(monster => Vector3.DistanceSquared(hero, new(monster.x, monster.y, monster.z))) ?? _gate) is { } next)
            MissionGuidePathFinder.Instance.FindNpc(next, true);
    }

    /// <summary>The hero is no longer in a dungeon. Some servers count a visit at its end.</summary>
    public void Forget()
    {
        DailyCopyUIInfoModel.Instance.AskAnew();
        (MyCopyDto, _layer, _gate) = (null, null, null);
        Remaining = "";
        isCopyPassed = false;
        PlayerModel.Instance.SetAutoHangUpActive(false);
    }

    void AskWhichWay(int layer)
    {
        if (DataCache.getArrayByCls<Copy>()?.Find(copy => copy.easy.Contains(layer) || copy.hard.Contains(layer) || copy.hell.Contains(layer)) is { } copy)
            ServiceRequestAction.requestReadOnly(CopyService.openCopy(copy.id), done: visit =>
            {
                if (IsOnWay || _layer is null || visit.keepCopyId != copy.id)
                    return;
                Enter(visit, visit.challengeType);
                UpdatePetCount();
            });
    }

    static string Passed => $"[f8c460]{I18nMessagesManager.gettext("已通关")}[-]";

    static bool IsFree(in CopyDifficulty way)
    {
        var guards = way.Guards;
        return !People.Any(npc => guards.Contains(npc.id));
    }

    string TextOf(in CopyDifficulty way)
    {
        var (layers, monsters) = (way.Layers, People.OfType<NpcMonster>().Count());
        var isLast = layers.Count == 1 || layers.IndexOf(_layer?.id ?? 0) + 1 == layers.Count;
        if (isLast ? IsFree(way) : monsters < 1)
            return isLast ? Passed : $"[f8c460]{I18nMessagesManager.gettext("可通往下一层")}[-]";
        return I18nMessagesManager.gettext("剩余怪物:") + monsters;
    }

    void ShowGates(in CopyDifficulty way)
    {
        var isFree = IsFree(way);
        foreach (var id in way.Gates)
            if (WorldManager.Instance.GetNpcView()?.GetNpcUnit(id) is { } gate)
            {
                gate.SetActiveUnit(isFree);
                _gate = gate.GetNpc();
            }
    }

    void Tell(string text)
    {
        Remaining = text;
        Changed?.Invoke();
    }

    /// <summary>Its prizes are drawn: a dungeon that is a single battle ends with that.</summary>
    public void Rest()
    {
        if (Way is not { Layers: [] })
            return;
        ServiceRequestAction.requestServer(CopyService.pauseCopy(), I18nMessagesManager.gettext("离开副本"), _ => Forget());
    }
}
