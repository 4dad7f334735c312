/*
 * Carries out the instructions that concern actors. InstPlayerFactory makes a player for each
 * instruction, and InstPlayer hands it on when the type fits. Coming, going and dialogue are left
 * to SceneStoryPlayer, while the rest first look up their actor through ActorInstPlayer.
 */
using Game.Model;
using Protocol.Stories;

namespace Game.Story;

sealed class NpcAppearInstPlayer : InstPlayer<NpcAppearInst>
{
    /// <summary>
    /// The actor is listed before his model has loaded, so later instructions find him at once.
    /// </summary>
    protected override void Play(SceneStoryPlayer story, NpcAppearInst inst) => story.AddNpc(inst);
}

sealed class NpcDisappearInstPlayer : InstPlayer<NpcDisappearInst>
{
    protected override void Play(SceneStoryPlayer story, NpcDisappearInst inst) => story.RemoveNpc(inst.npcId, inst.npcExtendID);
}

sealed class NpcDialogueInstPlayer : InstPlayer<NpcDialogueInst>
{
    protected override void Play(SceneStoryPlayer story, NpcDialogueInst inst) => story.PlayNpcDialogue(inst);
}

/// <summary>What only those can do who are on the scene.</summary>
abstract class ActorInstPlayer<T> : InstPlayer<T> where T : NpcStoryInst
{
    protected sealed override void Play(SceneStoryPlayer story, T inst)
    {
        // Number and extend id must both match. A missing actor is reported and the story goes on.
        if (story.GetNpc(inst.npcId, inst.npcExtendID) is { } actor)
            Play(actor, inst);
        else
            Report($"Command : {typeof(T).Name} , Time : {inst.startTime} ---- Can not get Npc : {inst.npcId}");
    }

    protected abstract void Play(StoryNPCInstance actor, T inst);

    protected virtual void Report(string text) => Log.Error(text);
}

sealed class NpcActionInstPlayer : ActorInstPlayer<NpcActionInst>
{
    protected override void Play(StoryNPCInstance actor, NpcActionInst inst)
    {
        // His model is still loading: the callback in AddNpc plays this when it has come. A second
        // action before then replaces the first.
        if (actor.npcObj is null)
            actor.preloadAniamtion = inst.action ?? "";
        else
            actor.DoAction(inst.action);
    }

    /// <summary>A gesture that nobody makes is hardly missed.</summary>
    protected override void Report(string text) => Log.Info(text);
}

sealed class NpcMoveInstPlayer : ActorInstPlayer<NpcMoveInst>
{
    /// <summary>
    /// Unlike an action, a move isn't kept for later: without a model it is lost.
    /// </summary>
    protected override void Play(StoryNPCInstance actor, NpcMoveInst inst) => actor.NpcMoveTo(inst);
}

sealed class NpcTalkInstPlayer : ActorInstPlayer<NpcTalkInst>
{
    protected override void Play(StoryNPCInstance actor, NpcTalkInst inst) => actor.Talk(PlayerModel.HandlerTalkMsg(inst.msg));
}
