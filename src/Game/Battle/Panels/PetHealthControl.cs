using System.Numerics;
using Game.Assets;

namespace Game.Battle;

/// <summary>The health bars of the player's own fighters, and the one way in which anybody's health changes before the player's eyes.</summary>
public static class PetHealthControl
{
    const string Bar = "Prefabs/HealthBar/Blood";

    /// <summary>The bars share this width, whatever their number.</summary>
    const float Width = 660, Height = 53, Depth = -0.6f;

    /// <summary>Builds them anew for those who stand in the field.</summary>
    public static void InitHealthBar(BattleController battle)
    {
        if (SceneObject.Find("Anchor-Blood") is not { } anchor || ResourcePoolManager.Instance.SpawnUIPrefab(Bar) is not { } template)
            return;
        battle.Panels.petHealth.Clear();
        // The portraits beside them have something to give back.
        battle.Panels.Portraits.ClearPortraits();
        DestroyAllChildren(anchor);
        var units = battle.Units.GetMonsterList(true, MonsterController.MonsterSide.Player, true);
        for (var i = 0; i < units.Count; i++)
        {
            var bar = anchor.AddChild(template);
            bar.LocalPosition = new Vector3(-Width / 2 + Width / units.Count * (i + 0.5f), Height, Depth);
            battle.Panels.petHealth[units[i]] = bar;
            SetBarValue(bar, units[i]);
        }
    }

    /// <summary>Changes somebody's health and power, and shows it. Without a change it only sets right what doesn't fit.</summary>
    public static void ControllerBar(MonsterController unit, BattleController battleController, long modifyHP, int modifyMP)
    {
        var soldier = unit.monsterData;
        soldier.hp = Math.Clamp(soldier.hp + modifyHP, 0, Math.Max(0, unit.GetMaxHP()));
        soldier.mp = (int)Math.Clamp((long)soldier.mp + modifyMP, 0, Math.Max(0, unit.GetMaxMP()));
        if (soldier.hp == 0 && !soldier.dead)
        {
            GameDebuger.Log(I18nMessagesManager.gettext("当血量为0时,但不是死亡状态"));
            soldier.dead = true;
        }
        else if (soldier.dead && soldier.hp != 0)
        {
            GameDebuger.Log(I18nMessagesManager.gettext("当状态为死亡时,血量设置为0"));
            soldier.hp = 0;
        }
        if (!battleController.Panels.petHealth.TryGetValue(unit, out var bar))
            return;
        SetBarValue(bar, unit);
        battleController.Panels.Portraits.UpdatePortraitState(unit);
    }

    public static void SetBarValue(SceneObject bar, MonsterController unit)
    {
        if (bar.IsAlive())
            bar.Get<PetBloodCell>()?.SetBarValue(unit);
    }

    public static void DestroyAllChildren(SceneObject parent) => parent.DestroyChildren();
}
