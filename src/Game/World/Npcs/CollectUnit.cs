/*
 * Lets the hero gather something on the map. DoTrigger hands Gather to a progress bar, and Gather
 * asks the server, whose reply is either a battle or a gathering to announce. Apart from that, a
 * change of the missions runs Refresh, which switches the collider and the glow. Both paths go by
 * IsOpen, so what can be touched and what is accepted follow one rule.
 */
using System.Numerics;
using Game.Assets;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>Something to gather. Some of it shows itself only to those who need it for a mission.</summary>
public sealed class CollectUnit : TriggerNpcUnit
{
    const string Glow = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_GatherNPC";

    readonly MissionModel _missions = MissionManager.Instance.model;
    SceneObject? _glow;

    /// <summary>The server has yet to say what the hero has gathered here.</summary>
    bool _isAsked;

    /// <summary>
    /// A hard cast: the unit works only with an NpcCollection row and throws on another kind.
    /// </summary>
    NpcCollection Thing => (NpcCollection)Npc;

    bool IsOpen => !Thing.missionLimit || IsNeeded();

    protected override string UsualStyle => "collect_01";

    protected override Vector3 Size => new(1.2f, 1.2f, 1.2f);

    protected override void OnCreated()
    {
        base.OnCreated();
        _missions.Changed += OnMissionUpdate;
    }

    protected override void OnDestroyed()
    {
        // The mission model belongs to a singleton, so a subscription left behind would keep this
        // unit referenced and refresh it after its end.
        _missions.Changed -= OnMissionUpdate;
        base.OnDestroyed();
    }

    protected override void AfterInit()
    {
        Node.GetOrAdd<PopoTrigger>().Config = Config;
        Node.GetOrAdd<NpcNameAndMissionMark>().SetNpcData(Npc);
        if (!_glow.IsAlive() && ResourceLoader.IsAssetExist(Glow))
            ResourcePoolManager.Instance.Spawn(Glow, asset =>
            {
                _glow = asset as SceneObject;
                Utility.AddPoolChild(Node, _glow);
                Refresh();
            }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
        // The glow may arrive later, so the collider is set now; the callback refreshes again once
        // there is a glow to switch.
        Refresh();
    }

    protected override void DoTrigger()
    {
        WorldManager.Instance.GiveUpWay();
        if (Hero is not { } hero)
            return;
        Receive(hero);
        // While an answer is pending, a second touch must not open the bar and send another
        // request.
        if (_isAsked)
            return;
        if (IsOpen)
            ProxyInitProgressBar.Open(Thing.waitTime, I18nMessagesManager.gettext(Thing.collectContent), Gather);
        else
            Refuse("暂不能采集");
    }

    void Gather()
    {
        _isAsked = true;
        ServiceRequestAction.requestServer(SceneService.collect(Npc.id), done: reply =>
        {
            if (reply is GameVideo battle)
                WorldManager.Instance.TellFight(battle);
            else
            {
                AudioManager.Instance.PlaySound(Tunes.Reward);
                WorldManager.Instance.TellGathered(Npc.id);
            }
        }, ended: () => _isAsked = false);
        ProxyInitProgressBar.Close();
    }

    void OnMissionUpdate(PlayerMissionDto? mission) => Refresh();

    void Refresh()
    {
        if (Node.Get<BoxCollider>() is { } touch)
            touch.Enabled = IsOpen;
        if (_glow.IsAlive())
            _glow.Active = IsOpen;
    }

    /// <summary>A mission wants just what grows here.</summary>
    bool IsNeeded()
    {
        if (Thing.logicParam is not NpcCollectionParam_1 mine)
            return false;
        // Items are compared, not places: with itemId 5 here, a mission in progress that names
        // another place with itemId 5 opens this one too. A record without mission or conditions
        // counts as an empty list.
        foreach (var record in _missions.GetPlayerMissionDic().Values)
            if (record.status == PlayerMissionDto.PlayerMissionStatus_Progress)
                foreach (var condition in record.mission?.submitConditions?.submitConditionArray ?? [])
                    if (PlaceOf(condition)?.logicParam is NpcCollectionParam_1 wanted && wanted.itemId == mine.itemId)
                        return true;
        return false;

        static NpcCollection? PlaceOf(object condition) => condition switch
        {
            SubmitCondition_24 ofChain => ofChain.npcCollection,
            SubmitCondition_27 usual => usual.npcCollection as NpcCollection,
            _ => null,
        };
    }
}
