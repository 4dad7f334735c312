using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Somebody to talk to. He turns to the hero and moves his hands while the dialogue is open.</summary>
public sealed class GeneralUnit : TriggerNpcUnit
{
    /// <summary>What he does in turn as long as he talks.</summary>
    static readonly string[] Talk = ["chat", "idle", "idle", "idle"];

    Quaternion _turn;
    int _step = -1;

    /// <summary>An arm's length.</summary>
    protected override float Room => 0.9f;

    protected override void AfterInit()
    {
        NpcWalkAI.AddTo(Node, Config);
        StandOrWalk();
        Node.GetOrAdd<PopoTrigger>().Config = Config;
        Node.GetOrAdd<NpcNameAndMissionMark>().SetNpcData(Npc);
    }

    protected override void DoTrigger()
    {
        if (!IsInWorld || NPCDialogue.IsNpcDialogueMode || Hero is not { } hero)
            return;
        WorldManager.Instance.GiveUpWay();
        Receive(hero);
        if (DistanceToHero < Room / 2 && Navigation.Nearest(Node.Position + Room * WayTo(hero), Room, out var place))
            hero.StopWalk(place);
        hero.Node.FaceTo(Node.Position);
        _turn = Node.Rotation;
        // The player has sent the hero here for this talk.
        InterfaceInput.Current.Answer();
        IsEngaged = NPCDialogue.ShowDialogue(Npc, hero.Node, OnDialogueFinish);
        if (IsEngaged && !Lies)
        {
            FaceToPlayer(hero);
            _step = 0;
        }
    }

    protected override void OnUpdate()
    {
        if (_step < 0 || Animation is null || _step > 0 && Animation.IsPlaying)
            return;
        AppUtils.PlayAnimation(Animation, Talk[_step++ % Talk.Length], crossFade: true, model: Wrap.Once);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // He is gone, and so is whom the hero talks to.
        NPCDialogue.CloseDialogue(Npc);
    }

    /// <summary>Who looks on stands beside the hero.</summary>
    void FaceToPlayer(HeroView hero) =>
        Node.FaceTo(Vector3.Lerp(hero.Node.Position, LayerManager.getWorldCamera()?.Node.Position ?? hero.Node.Position, 0.7f));

    void OnDialogueFinish()
    {
        if (IsDestroyed)
            return;
        _step = -1;
        Node.Rotation = _turn;
        Settle();
        IsEngaged = false;
    }
}
