/*
 * Opens a prefab as a screen for what is to be told and hands it the place where it is to appear.
 * AddEffect turns the flags of a hit into one word through the table, whose order settles which
 * flag wins, while PlayFloatText shows a ready-made text. Both get their screens from Show, and
 * when that finds none, no text is seen.
 */
using Game.Assets;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <summary>The words and numbers that rise over a unit that was hit.</summary>
static class BattleStatusEffectManager
{
    const string Words = "Prefabs/BattleFontPrefab/", Numbers = "Prefabs/FloatingText/FloatingText";

    /// <summary>
    /// Each word is also the end of a prefab's path, and AddEffect compares with "baoji", so a word
    /// can't be changed here alone.
    /// </summary>
    static readonly (MonsterController.ShowMessageEffect Flag, string Word)[] Told =
    [
        (MonsterController.ShowMessageEffect.ABSORB, "xixue"),
        (MonsterController.ShowMessageEffect.BLOCK, "gedang"),
        (MonsterController.ShowMessageEffect.CRITICAL, "baoji"),
        (MonsterController.ShowMessageEffect.DODGE, "shanduo"),
        (MonsterController.ShowMessageEffect.PARRAY, "zhaojia"),
        (MonsterController.ShowMessageEffect.REBOUND, "fanzhen"),
        (MonsterController.ShowMessageEffect.SQUELCH, "fanji"),
        (MonsterController.ShowMessageEffect.ABSORB_DAMAGE, "xishoushanghai"),
    ];

    /// <summary>One word for a hit, or a flash for a heavy one.</summary>
    /// <param name="change">Of the unit's health.</param>
    public static void AddEffect(MonsterController unit, MonsterController.ShowMessageEffect flags, long change)
    {
        // ABSORB together with CRITICAL gives "xixue" and no flash, as ABSORB stands first.
        // Without a match the word is null and nothing is shown.
        var word = Array.Find(Told, told => flags.HasFlag(told.Flag)).Word;
        if (word == "baoji" && change < 0)
        {
            AudioManager.Instance.PlaySound("sound_effect/souond_baoji");
            CameraMask.Instance?.ShowWhite();
        }
        else if (word is not null)
            Show<UIBattleStatusEffect>(Words + word)?.Show(unit.FloatPoint);
    }

    public static void PlayFloatText(string msg, SceneObject target, FloatingText.Kind kind, float size)
    {
        // While the chat is open the text is dropped, not kept for later; AddEffect doesn't look
        // at this.
        if (!UIManager.Instance.IsChatOpen)
            Show<FloatingText>(Numbers)?.Show(msg, target, kind, size);
    }

    static T? Show<T>(string path) where T : class => LayerManager.AddScreen(path, 0)?.GetBelow<T>();
}
