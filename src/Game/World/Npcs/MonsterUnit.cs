/*
 * Turns contact with a monster into a request for battle. Trigger stops at a boss refusal;
 * DoTrigger then turns the hero away, asks him about a nearly full bag, or goes straight to
 * AskForBattle. IsReady and IsEngaged carry the state of an attempt, and LetGo, Rest and Recover
 * bring them back when no battle comes of it.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>A monster of the map: who touches it fights it.</summary>
public sealed class MonsterUnit : TriggerNpcUnit
{
    const float WholeScale = 10000;

    /// <summary>How a monster behaves, by the row's aiId.</summary>
    const int Wanders = 1, Hunts = 2;

    const double Patience = 3;

    int _petId;

    /// <summary>Another player is fighting it.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            // Stands depends on this value, so StandOrWalk has to decide again after it is stored.
            field = value;
            StandOrWalk();
        }
    }

    protected override bool Stands => base.Stands || IsBusy;

    NpcMonster Monster => (NpcMonster)Npc;

    protected override int PetId => _petId;

    protected override string Style => _petId == 0 ? base.Style : DataCache.getDtoByCls<Pet>(_petId)?.style ?? UsualStyle;

    protected override string UsualStyle => "12";

    protected override bool IsChief => Chief.Leads(Monster, _petId);

    /// <summary>
    /// The row counts in ten-thousandths: 15000 gives 1.5, and 0 means the usual size of 1. A chief
    /// is multiplied by Chief.Size on top.
    /// </summary>
    protected override float Scale => (Monster.scale == 0 ? 1 : Monster.scale / WholeScale) * (IsChief ? Chief.Size : 1);

    /// <summary>Before a great one he would stand inside it otherwise.</summary>
    protected override float CheckDistance => MathF.Max(base.CheckDistance, Scale);

    public override void Trigger()
    {
        // Checked here too, so that a resting monster doesn't repeat the boss refusal at each
        // call.
        if (!IsReady)
            return;
        if (WorldManager.Instance.worldModel?.BossRefusal is { } reason)
        {
            Refuse(reason);
            WorldManager.Instance.GiveUpWay();
            return;
        }
        base.Trigger();
    }

    /// <summary>The hero has turned away, or has come back from the battle.</summary>
    public override void Reset()
    {
        IsEngaged = false;
        base.Reset();
    }

    protected override void OnCreated()
    {
        // A style of digits alone is the id of a Pet, whose style is then used; other text leaves
        // 0, and the base style applies. It is parsed first so that the base already finds PetId
        // and Style settled.
        _ = int.TryParse(Npc.style, NumberStyles.None, CultureInfo.InvariantCulture, out _petId);
        base.OnCreated();
    }

    protected override void AfterInit()
    {
        Node.GetOrAdd<PopoTrigger>().Config = Config;
        Node.GetOrAdd<NpcNameAndMissionMark>().SetNpcData(Npc);
        // A node that already has a walker keeps it, or two would steer the same monster.
        if (Node.Get<NpcWalkAI>() is not null)
            return;
        if (Monster.aiId == Hunts)
            Node.Add(new MonsterUnitAotuAttackAI { Monster = this });
        else if (Monster.aiId == Wanders)
            Node.Add(new RandomFindPathingAI { Radius = Monster.visualRadius == 0 ? 2 : Monster.visualRadius, RestOut = 1, RestHome = 3 });
        StandOrWalk();
    }

    protected override void DoTrigger()
    {
        if (IsBusy)
        {
            if (NpcView.EnableTrigger)
                Refuse("已有大侠在降服该妖灵，暂时围观一下吧");
            LetGo();
            return;
        }
        if (Monster.variableType == NpcVariable.VariableType_Common && PetsFear.IsFelt)
        {
            Refuse("您的妖灵还在畏惧着，请稍后再进行挑战");
            LetGo();
            return;
        }
        // Set before anything that waits for the player or the server, so that further contact
        // can't start a second attempt.
        IsReady = false;
        IsEngaged = true;
        // The question comes only when the bag is almost full, the hero isn't on auto hang-up and
        // the monster isn't a hunter.
        if (!PacketModel.Instance.IsAlmostFull() || PlayerModel.Instance.IsAutoHangUp() || Monster.aiId == Hunts)
            AskForBattle();
        else
            WindowManager.HoldWhileOpen(WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("您的背包空间快满了，有可能无法获得奖励物品。"),
                I18nMessagesManager.gettext("继续战斗"), AskForBattle,
                I18nMessagesManager.gettext("清理背包"), SecondButton.Acts(() =>
                {
                    // No battle was asked for, so the monster is ready again at once, without the
                    // rest.
                    Recover();
                    WorldManager.Instance.TellBagWanted();
                })), NpcView.Attention.Take("full bag"));
    }

    void AskForBattle()
    {
        var attention = NpcView.Attention.Take(nameof(MonsterUnit));
        var bound = UIManager.Instance.HeroBound.Take(nameof(MonsterUnit));
        Hero?.StopAndIdle();
        ServiceRequestAction.requestServer(PveService.ready(Npc.id), I18nMessagesManager.gettext("请求战斗中"),
            static battle => WorldManager.Instance.TellFight(battle), undo: LetGo, ended: () =>
            {
                attention.Dispose();
                bound.Dispose();
            });
    }

    /// <summary>There is no battle. Whom it has met on his way to somebody else goes on.</summary>
    void LetGo()
    {
        // The server may answer after the monster is gone; the hero still has to be sent on or
        // stopped.
        if (!IsDestroyed)
            Rest();
        if (!IsInWorld || !XSocket.IsOnLink || Hero is not { } hero)
            return;
        if (MissionGuidePathFinder.Instance.IsPathFinding(hero.Node.Position))
            MissionGuidePathFinder.Instance.LeadOn();
        else
            WorldManager.Instance.GiveUpWay();
    }

    /// <summary>Leaves the hero alone for a while, or one who hunts him would ask again in every frame.</summary>
    void Rest()
    {
        (IsReady, IsEngaged) = (false, false);
        Node.Get<MonsterUnitAotuAttackAI>()?.Wait();
        CallLater(Recover, Patience);
    }

    void Recover()
    {
        // A call left over from Rest would otherwise make the monster ready in the middle of a
        // later attempt.
        CancelCalls(nameof(Recover));
        (IsReady, IsEngaged) = (true, false);
    }
}
