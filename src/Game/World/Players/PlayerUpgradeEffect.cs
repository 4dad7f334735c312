using System.Numerics;
using Game.Assets;
using Game.Fx;

namespace Game.World;

/// <summary>Celebrates on the hero that he has reached a level.</summary>
public sealed class PlayerUpgradeEffect : Component
{
    const string EffectPrefabPath = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_LevelUp_001";

    SceneObject? _effect;
    bool _isLoading;

    /// <summary>Set when he has; several levels at once are one feast.</summary>
    public static bool NeedEffect { get => Lifetime.Get<Feast>().IsDue; set => Lifetime.Get<Feast>().IsDue = value; }

    protected override void OnUpdate()
    {
        // A talk has the picture to itself; a feast that is due waits for its end.
        if (NPCDialogue.IsNpcDialogueMode)
        {
            if (_effect.IsAlive())
                _effect.Active = false;
            return;
        }
        if (!NeedEffect || _isLoading)
            return;
        NeedEffect = false;
        AudioManager.Instance.PlayTune("sound_character/sound_levelup_01");
        if (_effect.IsAlive())
        {
            // What is shown again plays from the start.
            _effect.Active = false;
            _effect.Active = true;
            return;
        }
        _isLoading = true;
        ResourceLoader.LoadAsync(EffectPrefabPath, asset =>
        {
            _isLoading = false;
            if (asset?.assetSceneObject is not { } template || IsDestroyed)
                return;
            _effect = Node.AddChild(template);
            _effect.LocalPosition = Vector3.Zero;
            _effect.GetOrAdd<EffectTime>();
        });
    }

    sealed class Feast : IPlayerState
    {
        public bool IsDue;
    }
}
