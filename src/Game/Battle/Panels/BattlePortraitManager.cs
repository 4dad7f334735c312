/*
 * Keeps a portrait button beside each living health bar and passes calls on to the buttons by
 * soldier id or unit. FreshPortraits builds the whole set anew through AddPortrait, so frames and
 * focus shown before are lost and have to be asked for again; UpdatePortraitState only redraws a
 * button that exists.
 */
using System.Numerics;
using Game.Assets;

namespace Game.Battle;

/// <summary>The portraits of the player's own fighters.</summary>
public sealed class BattlePortraitManager
{
    const string Portrait = "Prefabs/BaseUI/BattlePortraitButton";

    /// <summary>From the middle of a health bar to the left.</summary>
    const float BesideBar = 86;

    readonly List<BattlePortraitButton> portraitButtonList = [];

    /// <summary>Puts a portrait beside every health bar.</summary>
    public void FreshPortraits(Dictionary<MonsterController, SceneObject> healthBars)
    {
        ClearPortraits();
        foreach (var (unit, bar) in healthBars)
            if (bar.IsAlive() && bar.Parent is { } parent)
                AddPortrait(parent, bar.LocalPosition - new Vector3(BesideBar, 0, 0), unit);
    }

    public void ClearPortraits()
    {
        // Buttons hang below the bars' parents and may already have gone with them.
        foreach (var button in portraitButtonList)
            if (button.IsAlive())
                button.DestroyMe();
        portraitButtonList.Clear();
    }

    /// <summary>Frames those who may still get a command.</summary>
    public void ShowAllGuide(bool isShown) => portraitButtonList.ForEach(button => button.ShowGuide(isShown));

    public void ShowGuide(string soldierId, bool isShown)
    {
        foreach (var button in portraitButtonList)
            if (button.SoldierId == soldierId)
                button.ShowGuide(isShown);
    }

    /// <summary>
    /// Also takes the focus from the other buttons; an id that nobody bears clears it everywhere.
    /// </summary>
    public void ShowFocus(string soldierId) => portraitButtonList.ForEach(button => button.ShowFocus(button.SoldierId == soldierId));

    public void HideFocus() => portraitButtonList.ForEach(static button => button.ShowFocus(false));

    public void UpdatePortraitState(MonsterController unit)
    {
        foreach (var button in portraitButtonList)
            if (button.monsterController == unit)
                button.UpdateState();
    }

    void AddPortrait(SceneObject parent, Vector3 place, MonsterController unit)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Portrait) is not { } template)
            return;
        var node = parent.AddChild(template);
        // The tutorial points to it by this name.
        node.Name = "BattlePortraitButton-" + unit.GetPetID();
        // Measured as the bar's own position is, since both hang below the same parent: a bar at X
        // 100 puts the portrait at 14.
        node.LocalPosition = place;
        if (node.Get<BattlePortraitButton>() is not { } button)
            return;
        // The unit is set before the button joins the list, because searches there read SoldierId,
        // which needs it.
        button.SetData(unit);
        portraitButtonList.Add(button);
    }
}
