using Game.Assets;

namespace Game.Battle;

/// <summary>The icons of a fighter's states, in a row. They are used again and again.</summary>
public sealed class BuffIcons : Component
{
    const string buffCellPrefab = "Prefabs/Module/PlayerBuffPrefab/BattleBuffItem";

    readonly List<BattleBuffItem> _items = [];

    /// <summary>Shows those that have an icon, in their order.</summary>
    public void Show(IEnumerable<RoundBuffState> states)
    {
        var count = 0;
        foreach (var state in states)
        {
            if (string.IsNullOrEmpty(state.buff?.icon))
                continue;
            if (count == _items.Count && !Add())
                return;
            _items[count++].SetData(state);
        }
        for (var i = count; i < _items.Count; i++)
            _items[i].Hide();
        Node.Get<ChildLayout>()?.LayOut();
    }

    bool Add()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(buffCellPrefab) is not { } template || Node.AddChild(template).Get<BattleBuffItem>() is not { } item)
            return false;
        _items.Add(item);
        return true;
    }
}
