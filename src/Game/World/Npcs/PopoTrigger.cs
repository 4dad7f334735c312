/*
 * Watches the hero's distance each frame and starts a cycle when he comes near: Speak shows the
 * bubble, Pause hides it, and each plans the other by CallLater. FallSilent ends the cycle and
 * destroys the bubble when he leaves or the component is disabled.
 */
using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.World;

/// <summary>Lets somebody say something, now and again, while the hero stands beside him.</summary>
public sealed class PopoTrigger : Component
{
    const string Bubble = "Prefabs/NpcUI/Popo";
    const float HearingDistance = 2;

    SceneObject? _bubble;
    bool _isNear;

    public NpcConfigInfo? Config { get; set; }

    /// <summary>Not while something else is being said, or covers the world.</summary>
    public static bool CanShowPopo => !UIManager.UILOCK && !WorldStage.Current.Cover.IsHeld && !NPCDialogue.IsNpcDialogueMode
        && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    protected override void OnUpdate()
    {
        if (Config is not { popoMsg.Length: > 0, popoStayTime: > 0 } || WorldManager.Instance.GetHeroView() is not { } hero)
            return;
        var isNear = Vector3.DistanceSquared(hero.Position, Node.Position) <= HearingDistance * HearingDistance;
        // Leaving is noticed at any time, but an arrival only counts once a bubble may show; until
        // then _isNear stays false and each frame tries again.
        if (isNear != _isNear && (!isNear || CanShowPopo))
        {
            _isNear = isNear;
            if (isNear)
                Speak();
            else
                FallSilent();
        }
        // A bubble hidden here comes back at the next Speak that finds the view free, not as soon
        // as it is.
        if (_bubble.IsAlive() && !CanShowPopo)
            _bubble.Active = false;
    }

    protected override void OnDisabled() => FallSilent();

    void Speak()
    {
        if (!_bubble.IsAlive() && LayerManager.getUILayer() is { } layer && LayerManager.getWorldCamera() is { } world
            && LayerManager.getUICamera() is { } overlay && ResourcePoolManager.Instance.SpawnUIPrefab(Bubble) is { } template)
        {
            _bubble = layer.AddChild(template);
            _bubble.Get<PopoObject>()?.Say(Config!.popoMsg!);
            // Behind all screens and the main one.
            _bubble.LocalPosition = new Vector3(0, 0, 1);
            _bubble.GetOrAdd<Follower>().Follow(Node.FindBelow("Mount_HUD") ?? Node, world, overlay);
        }
        if (_bubble.IsAlive())
            _bubble.Active = CanShowPopo;
        // Planned even when no bubble could be shown, so the cycle goes on and tries again.
        CallLater(Pause, Config!.popoStayTime);
    }

    void Pause()
    {
        if (_bubble.IsAlive())
            _bubble.Active = false;
        CallLater(Speak, Config!.popoDelay);
    }

    void FallSilent()
    {
        // Without this a planned Speak would bring up a new bubble after the hero has gone.
        CancelCalls();
        _isNear = false;
        if (_bubble.IsAlive())
            _bubble.Destroy();
        _bubble = null;
    }
}
