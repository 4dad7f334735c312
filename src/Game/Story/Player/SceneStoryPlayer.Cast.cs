using Game.Fx;
using Protocol.Stories;

namespace Game.Story;

/// <content>Who and what is on the scene, and the lines that are spoken there.</content>
public sealed partial class SceneStoryPlayer
{
    readonly List<StoryNPCInstance> _previewNpcList = [];
    readonly List<EffectTime> _effectTimeList = [];

    /// <summary>The first of those with this number; several may stand there under one.</summary>
    public StoryNPCInstance? GetNpc(int npcId, int extendId) => _previewNpcList.Find(npc => npc.id == npcId && npc.extendId == extendId);

    public void AddNpc(NpcAppearInst inst)
    {
        var npc = new StoryNPCInstance(inst.npcId, inst.npcExtendID);
        _previewNpcList.Add(npc);
        npc.Load(inst, () =>
        {
            if (npc.npcObj is { } model)
                model.LocalScale = new(inst.scale);
            if (npc.preloadAniamtion != "")
                npc.DoAction(npc.preloadAniamtion);
        });
    }

    public void RemoveNpc(int npcId, int extendId)
    {
        if (GetNpc(npcId, extendId) is not { } npc)
            return;
        npc.Dispose();
        _previewNpcList.Remove(npc);
    }

    /// <summary>A line for which the player has all the time he wants holds the story.</summary>
    public void PlayNpcDialogue(NpcDialogueInst inst)
    {
        if (inst.time == 0)
            StopTime();
        StoryNPCDialogue.ShowDialogue(inst, PlayTime, needClose: !CheckNextHasDialogue(), _sceneStoryInfo!.movieMode);
    }

    public bool CheckNextHasDialogue() => _sceneStoryInfo?.insts.Exists(inst => inst is NpcDialogueInst && inst.startTime == _currentTime + 1) is true;

    public void PlayTips(TipsInst inst)
    {
        StopTime();
        StoryTipWindow.ShowTip(inst, PlayTime);
    }

    /// <summary>A sheet that would end with the story stays until the screen is covered, or the scene would flash up once more.</summary>
    public void PlayBlackScreen(BlackScreenInst inst)
    {
        var rest = _sceneStoryInfo!.totalTime - inst.startTime;
        StoryBlackScreen.Show(inst, null, staysOn: rest <= LastSeconds || inst.inTime + inst.stayTime >= rest);
    }

    /// <summary>Looks after an effect until it ends by itself or with the story.</summary>
    public void AddEffect(EffectTime? effect)
    {
        if (effect is null)
            return;
        if (!_isPlaying)
        {
            effect.DestroyObject();
            return;
        }
        effect.OnEffectDestroy += () => _effectTimeList.Remove(effect);
        _effectTimeList.Add(effect);
    }

    void ClearNpcs()
    {
        foreach (var npc in _previewNpcList)
            npc.Dispose();
        _previewNpcList.Clear();
    }

    void ClearEffects()
    {
        foreach (var effect in _effectTimeList.ToList())
            if (effect.IsAlive())
                effect.DestroyObject();
        _effectTimeList.Clear();
    }
}
