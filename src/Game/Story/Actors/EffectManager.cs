using System.Numerics;
using Game.Assets;
using Game.Fx;

namespace Game.Story;

/// <summary>Puts effects into a story by their names.</summary>
public sealed class EffectManager
{
    const string Folder = "ArtResources/Prefabs/Effect/";
    const float UsualTime = 5;

    SceneObject? _effectLayer;

    public static EffectManager Instance => Lifetime.Get<EffectManager>();

    /// <param name="effectLayer">The parent of effects at a place of the world; until there is one, none appear.</param>
    public void Setup(SceneObject? effectLayer) => _effectLayer = effectLayer;

    /// <param name="effectCallBack">Gets the effect when it stands.</param>
    /// <param name="isAutoDestroy">It ends by itself; else it stays until somebody ends it.</param>
    public void AddEffectAsync(string effectName, EffectOption? option, Action<EffectTime>? effectCallBack, bool isAutoDestroy)
    {
        if (_effectLayer is null || option is null)
            return;
        ResourcePoolManager.Instance.Spawn(PathOf(option.effectType, effectName), asset =>
        {
            if (asset is not SceneObject effect)
                return;
            if (!Place(effect, option))
            {
                ResourcePoolManager.Instance.Despawn(effect);
                return;
            }
            effectCallBack?.Invoke(SetTime(effect, option, isAutoDestroy));
            AudioManager.Instance.PlayEffectSound(effectName);
        }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    static string PathOf(EffectOption.EffectType type, string name) => type switch
    {
        EffectOption.EffectType.SCENE_EFFECT => Folder + "Scene/" + name,
        EffectOption.EffectType.BATTLE_EFFECT => Folder + "Skill/" + name,
        EffectOption.EffectType.BATTLE_DUMMY_EFFECT => Folder + "Common/" + name,
        _ => "",
    };

    /// <returns>False when the one who should carry it is gone.</returns>
    bool Place(SceneObject effect, EffectOption option)
    {
        effect.LocalScale = new Vector3(option.scale);
        switch (option.effectTarget)
        {
            case EffectOption.EffectTarget.SKELETON when !option.parent.IsAlive():
                Log.Warning($"Nobody is there to carry {effect.Name}");
                return false;
            case EffectOption.EffectTarget.SKELETON:
                effect.SetParent(option.parent);
                effect.Position = option.offsetVec;
                break;
            case EffectOption.EffectTarget.SPECIFIC_POSITION:
                if (_effectLayer.IsAlive())
                    effect.SetParent(_effectLayer);
                effect.Position = option.position;
                break;
        }
        effect.Angles = option.rotationVec;
        return true;
    }

    /// <summary>Its time begins now, also when it comes from a pool where it has played before.</summary>
    static EffectTime SetTime(SceneObject effect, EffectOption option, bool isAutoDestroy)
    {
        var own = effect.Get<EffectTime>();
        var life = new EffectTime
        {
            delayTime = own?.delayTime ?? 0,
            time = isAutoDestroy && option.delayTime > 0 ? option.delayTime : own?.time ?? UsualTime,
            loopCount = !isAutoDestroy ? 0 : option.isLoop ? option.loopTime : own?.loopCount ?? 1,
        };
        if (own is not null)
            effect.DestroyNow(own);
        else
            life.OnEffectDestroy += () => effect.Destroy(life);
        return (EffectTime)effect.Add(life);
    }
}
