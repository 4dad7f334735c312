using Protocol.Stories;

namespace Game.Story;

/// <summary>Knows who carries out what happens in a story, by its type.</summary>
static class InstPlayerFactory
{
    static readonly Dictionary<string, Func<BaseInstPlayer>> Players = new()
    {
        [BlackScreenInst.TYPE] = static () => new BlackScreenInstPlayer(),
        [CameraInst.TYPE] = static () => new CameraInstPlayer(),
        [EffectInst.TYPE] = static () => new EffectInstPlayer(),
        [NpcActionInst.TYPE] = static () => new NpcActionInstPlayer(),
        [NpcAppearInst.TYPE] = static () => new NpcAppearInstPlayer(),
        [NpcDialogueInst.TYPE] = static () => new NpcDialogueInstPlayer(),
        [NpcDisappearInst.TYPE] = static () => new NpcDisappearInstPlayer(),
        [NpcMoveInst.TYPE] = static () => new NpcMoveInstPlayer(),
        [NpcTalkInst.TYPE] = static () => new NpcTalkInstPlayer(),
        [ScreenShakeInst.TYPE] = static () => new ScreenShakeInstPlayer(),
        [SoundInst.TYPE] = static () => new SoundInstPlayer(),
        [TipsInst.TYPE] = static () => new TipsInstPlayer(),
    };

    /// <returns>Null for what nobody plays.</returns>
    public static BaseInstPlayer? CreateInstPlayer(BaseStoryInst inst) => inst.type is { } type && Players.TryGetValue(type, out var make) ? make() : null;
}

/// <summary>Begins something that happens in a story, and returns at once.</summary>
abstract class BaseInstPlayer
{
    public abstract void Play(SceneStoryPlayer story, BaseStoryInst inst);
}

/// <summary>The type chooses the player, so it may be handed what isn't its own; that is passed over.</summary>
abstract class InstPlayer<T> : BaseInstPlayer where T : BaseStoryInst
{
    public sealed override void Play(SceneStoryPlayer story, BaseStoryInst inst)
    {
        if (inst is T own)
            Play(story, own);
    }

    protected abstract void Play(SceneStoryPlayer story, T inst);
}
