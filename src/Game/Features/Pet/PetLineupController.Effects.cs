/*
 * Loads one selection light per pet size and moves the fitting one onto the chosen box. Lights
 * arrive through callbacks, so TakeEffect calls ActiveSelect again for a choice made earlier.
 */
namespace Game.Features.Pets;

/// <content>The light around the chosen pet, one for each size.</content>
public sealed partial class PetLineupController
{
    const string Effects = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_game_Petface{0}Select";
    const float InFront = 5;

    /// <summary>
    /// Index is size minus one: a pet of volume 2 uses index 1, loaded from the prefab numbered 2.
    /// </summary>
    readonly SceneObject?[] _selectEffects = new SceneObject?[PetLineupModel.PetMaxVolume];

    void LoadEffects()
    {
        for (var i = 0; i < _selectEffects.Length; i++)
        {
            // A copy for the callback, which would otherwise see the loop variable's later value.
            var size = i;
            ResourcePoolManager.Instance.Spawn(
                string.Format(null, Effects, size + 1), spawned => TakeEffect(size, spawned as SceneObject), ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
        }
    }

    void TakeEffect(int size, SceneObject? effect)
    {
        // A light that arrives after the window has gone is handed straight back to the pool.
        if (IsDestroyed)
            ResourcePoolManager.Instance.Despawn(effect);
        if (IsDestroyed || effect is null)
            return;
        _selectEffects[size] = effect;
        ActiveSelect(_selected);
    }

    void ActiveSelect(Box? box)
    {
        // No box gives 0, which matches no light, so they all go out.
        var volume = box?.Element.volume ?? 0;
        for (var i = 0; i < _selectEffects.Length; i++)
            _selectEffects[i]?.Active = i + 1 == volume;
        if (box is not { } chosen || _selectEffects[volume - 1] is not { } effect || (chosen.IsFirst ? firstView : benchView)[chosen.Index] is not { } view)
            return;
        effect.SetParent(view.Node.Parent, keepWorldPlace: false);
        effect.SetLayerBelow(Node.Layer);
        effect.LocalPosition = view.Node.LocalPosition with { Z = -InFront };
    }

    void GiveEffectsBack()
    {
        foreach (var effect in _selectEffects)
            ResourcePoolManager.Instance.Despawn(effect);
    }
}
