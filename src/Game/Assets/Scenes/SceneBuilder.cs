/*
 * Turns the layout of a scene into copies of models below the scene's nodes, in steps spread over
 * frames. For a world scene the caller first runs KeepFor, which trims the shared dictionary of
 * kept models, then enumerates Place once for the colliders and once for the visible objects.
 * Place opens bundles only for models that are not kept, and it is an iterator, so nothing happens
 * until it is enumerated.
 */
using System.Numerics;

namespace Game.Assets;

/// <summary>
/// Places the objects of a scene that comes as a bundle. Assets that the next world scene has too are kept for it.
/// </summary>
sealed class SceneBuilder(BundleNeeds needs)
{
    /// <summary>
    /// How many things one group takes, and so the most bundles of its own that Place holds open at
    /// once: 7 things go as 3, 3 and 1.
    /// </summary>
    const int AtOnce = 3;

    /// <summary>
    /// By objectName, while bundles are opened by objectPathName.
    /// </summary>
    readonly Dictionary<string, SceneObject> _kept = [];

    /// <summary>Lets go of what the next scene does not have.</summary>
    public void KeepFor(SceneObjectsInfoSet layout)
    {
        var names = layout.sceneNodeDic.Values.SelectMany(node => node.sceneObjectDataDic.Values)
            .Select(thing => thing.objectName).ToHashSet();
        // A Dictionary in modern .NET allows Remove during enumeration; adding here would throw.
        foreach (var name in _kept.Keys)
            if (!names.Contains(name))
                _kept.Remove(name);
    }

    /// <param name="root">The nodes of the layout are looked up below it.</param>
    /// <param name="keeps">Keeps the assets for the next scene.</param>
    public IEnumerable<Wait?> Place(
        SceneObject root, SceneObjectsInfoSet layout, Func<SceneNode, Dictionary<string, SceneObjectData>> partOf, bool keeps)
    {
        var things = new List<(SceneObject Node, SceneObjectData Data)>();
        // Empty nodes are passed over before the lookup, so one that the scene lacks gives no
        // warning.
        foreach (var (path, node) in layout.sceneNodeDic)
            if (partOf(node).Count == 0)
                continue;
            else if (root.FindChild(path) is { } parent)
                things.AddRange(partOf(node).Values.Select(data => (parent, data)));
            else
                Log.Warning("场景子节点未找到: " + path);
        foreach (var wait in needs.OpenNeeds(things.Where(thing => !_kept.ContainsKey(thing.Data.objectName)).Select(thing => thing.Data.objectPathName)))
            yield return wait;

        foreach (var group in things.Chunk(AtOnce))
        {
            // Keeps the order of the group, so that index i means the same thing in both; null
            // marks a model that was already kept.
            var bundles = Array.ConvertAll(group, thing =>
                _kept.ContainsKey(thing.Data.objectName) ? null : needs.Open(thing.Data.objectPathName));
            // A group with nothing to open goes on without giving up a frame.
            if (bundles.Any(static bundle => bundle is not null))
                yield return Wait.Until(() => Array.TrueForAll(bundles, static bundle => bundle is null or { IsDone: true }));
            for (var i = 0; i < group.Length; i++)
            {
                var (node, data) = group[i];
                // Looks among the kept ones again, as an earlier thing of this group may have
                // added the same name.
                var model = _kept.GetValueOrDefault(data.objectName) ?? bundles[i]?.Bundle?.MainAsset as SceneObject;
                // Comes after the asset is read and before the failure check, so a bundle without
                // a usable model is closed too.
                bundles[i]?.Close();
                if (model is null)
                {
                    Log.Error("资源主Prefab精确匹配失败: " + data.objectPathName);
                    continue;
                }
                if (keeps)
                    _kept.TryAdd(data.objectName, model);
                // The node can vanish during the waits; the model is still kept.
                if (!node.IsDestroyed)
                    Guard.Run("加载场景对象异常: " + data.objectPathName, () =>
                    {
                        foreach (var place in data.objectTransFormDataList)
                            Place(model.Copy(node), place);
                    });
            }
        }
    }

    static void Place(SceneObject thing, SceneObjectTransFormData place)
    {
        place.ApplyTo(thing);
        place.lightmapInfo?.ApplyTo(thing);
        // Direct children only. One without settings is reset, while one whose transformInfo is
        // null stays as the model has it.
        foreach (var child in thing.Children)
            if (!place.subObjects.TryGetValue(child.Name, out var settings))
            {
                child.LocalPosition = Vector3.Zero;
                child.LocalRotation = Quaternion.Identity;
                child.LocalScale = Vector3.One;
            }
            else
            {
                settings.transformInfo?.ApplyTo(child);
                settings.lightMapInfo?.ApplyTo(child);
            }
    }
}
