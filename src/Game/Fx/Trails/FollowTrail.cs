using System.Globalization;
using System.Numerics;
using Game.Assets;

namespace Game.Fx;

/// <summary>Hangs the effects of a species on its model while that is shown, such as the mist around a spirit's feet.</summary>
public sealed class FollowTrail : Component
{
    const string Folder = "ArtResources/Prefabs/Effect/Common/Eff_trail/";

    [FromFile] public SceneObject? mountingPoint;
    [FromFile] public string? effectName;

    readonly List<SceneObject> _spawned = [];
    List<string> _effects = [];
    int _round;

    /// <param name="newEffects">Each the name of a node of the model, the effect and its size, such as Mount_Shadow:mist:1.5.</param>
    public void SetEffectsAndRefresh(List<string> newEffects)
    {
        _effects = newEffects;
        if (IsActive)
            Refresh();
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => Clear();

    void Refresh()
    {
        Clear();
        foreach (var effect in _effects)
            if (effect.Split(':') is [var place, var name, var size] && float.TryParse(size, CultureInfo.InvariantCulture, out var scale))
                Spawn(name, Node.FindBelow(place), scale);
            else if (effect.Length > 0)
                Log.Warning("AddTrail Format Error trail=" + effect);
        if (_effects.Count == 0 && !string.IsNullOrEmpty(effectName))
            Spawn(effectName, mountingPoint, 1);
    }

    void Spawn(string name, SceneObject? place, float scale)
    {
        if (place is null)
            return;
        var round = _round;
        ResourcePoolManager.Instance.Spawn(Folder + name, asset =>
        {
            if (asset is not SceneObject effect)
                return;
            if (round != _round || !place.IsAlive())
            {
                ResourcePoolManager.Instance.Despawn(effect);
                return;
            }
            Utility.ResetPetMountRotation(Node, place);
            effect.SetParent(place, keepWorldPlace: false);
            effect.SetLayerBelow(place.Layer);
            effect.LocalPosition = Vector3.Zero;
            effect.LocalRotation = Quaternion.Identity;
            effect.LocalScale = new Vector3(scale);
            _spawned.Add(effect);
        }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
    }

    /// <summary>Effects that are still loading go back, too, when they come.</summary>
    void Clear()
    {
        _round++;
        foreach (var effect in _spawned)
            ResourcePoolManager.Instance.Despawn(effect);
        _spawned.Clear();
    }
}
