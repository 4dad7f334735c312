/*
 * Holds what the last hit did to a unit, and shows the words over its head and the effects of a
 * catch. An action books its flags and its health and magic changes here; PlayInjure reads them to
 * move the bars and raise the numbers, and ClearMessageEffect wipes them through
 * BattleUnits.ResetPetMessageState. The text widget is made on first use, kept while it lives, and
 * dropped with the model or the unit.
 */
using System.Globalization;
using Game.Assets;
using Game.Fx;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <content>What rises over its head, and how it is caught.</content>
public sealed partial class MonsterController
{
    const string CatchEffects = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_PetCatch_0", DefenceEffect = "ArtResources/Prefabs/Effect/Skill/skill_1001";
    const float ThrowTime = 3, OutcomeDelay = 2, OutcomeTime = 2;
    const long Whole = 10000;

    HudText? _texts;

    /// <summary>
    /// Each value is a bit of its own, so one hit can be both CRITICAL and BLOCK.
    /// </summary>
    [Flags]
    public enum ShowMessageEffect
    {
        None = 0,
        ABSORB = 1,
        DODGE = 2,
        PARRAY = 4,
        REBOUND = 8,
        SQUELCH = 32,
        CRITICAL = 64,
        PROTECT_STATE = 128,
        BLOCK = 256,
        ABSORB_DAMAGE = 512,
    }

    /// <summary>How the last hit came, and what it changes.</summary>
    public ShowMessageEffect showMessageEffect { get; set; }

    /// <summary>
    /// Above zero is healing and below zero damage; at zero no number rises.
    /// </summary>
    public long modifyHP { get; set; }

    public int modifyMP { get; set; }

    /// <summary>All changes of this action so far.</summary>
    public long totalModifyHP { get; set; }

    public void AddMessageEffect(ShowMessageEffect effect) => showMessageEffect |= effect;

    /// <summary>The action is over.</summary>
    public void ClearMessageEffect()
    {
        modifyHP = 0;
        modifyMP = 0;
        totalModifyHP = 0;
        showMessageEffect = ShowMessageEffect.None;
    }

    /// <param name="stayDuration">Seconds before it rises and fades.</param>
    public void AddHUDText(string text, Colour color, float stayDuration)
    {
        // While the chat is open the text is dropped, not kept for later.
        if (Texts is { } texts && !UIManager.Instance.IsChatOpen)
            texts.Add(text, color, stayDuration);
    }

    public void CleanHudText()
    {
        // Asks the field and not Texts, which would create a widget only to empty it.
        if (_texts.IsAlive())
            _texts.Clear();
    }

    /// <summary>The flash around somebody who defends himself.</summary>
    public void PlayInjureSpecialEffect(int skillID)
    {
        if (AppUtils.IsDefendSkill(skillID))
            SpawnEffect(DefenceEffect, Mount("Mount_Hit"), arrived: effect =>
                effect.GetOrAdd<ParticleScaler>().SetscaleMultiple(GetUnit() switch { 2 => 3, 3 => 7, _ => 1 }));
    }

    /// <summary>The seal falls on it, and holds or breaks.</summary>
    public void ShowCatchEffect(bool catchSuccess)
    {
        var ground = Mount("Mount_Shadow") ?? Node;
        SpawnEffect(CatchEffects + 1, ground, 0, effect => Time(effect, 0, ThrowTime));
        // Both effects are requested together; the outcome is set to begin at 2 seconds, within
        // the 3 of the throw.
        SpawnEffect(CatchEffects + (catchSuccess ? 3 : 2), ground, 0, effect => Time(effect, OutcomeDelay, OutcomeTime));

        static void Time(SceneObject effect, float delay, float time)
        {
            effect.Active = false;
            var life = effect.GetOrAdd<EffectTime>();
            life.delayTime = delay;
            life.time = time;
            life.loopCount = 1;
            life.Reset();
            life.Play();
        }
    }

    /// <summary>Says how likely it is to be caught. The weaker it is the better, and the more of its kind one has the worse.</summary>
    public string GetCatchStatusTip()
    {
        if (DataCache.getDtoByCls<Monster>(GetMonsterId()) is not { } monster)
            return "";
        var habit = GameRules.GetStaticConfigValue(QVStaticConfigs.CATCH_PET_FACTOR_1, 0);
        var weakness = GameRules.GetStaticConfigValue(QVStaticConfigs.CATCH_PET_FACTOR_2, 0);
        var most = GameRules.GetStaticConfigValue(QVStaticConfigs.CATCH_PET_FACTOR_3, 0);
        // With most 10, habit 20000 and 3 pets owned, 3 * 20000 / 10000 takes away 6 and leaves 4;
        // a catchRate of 5000 then gives 2000. It can't fall below 0.
        var left = Math.Max(0, most - PetCageModel.Instance.GetPetCount(monster.petId) * (long)habit / Whole);
        var rate = most == 0 ? 0 : monster.catchRate * left / most;
        // At 100 of 400 health and weakness 5000, a rate of 2000 gains 2000 * 300 * 5000 / (10000
        // * 400) = 750. The check keeps a maximum of 0 from being a divisor.
        if (GetMaxHP() > 0)
            rate += rate * (GetMaxHP() - GetHP()) * weakness / (Whole * GetMaxHP());
        // Added last, so neither pets owned nor lost health scales it.
        rate += PlayerModel.Instance.GetVip()?.vip?.catchPetRate ?? 0;
        GameDebuger.Log($"{I18nMessagesManager.gettext("捕捉成功率:")}{monster.name} = {rate.ToString(CultureInfo.InvariantCulture)}");
        // Find takes the first match in table order, so a row with a low threshold hides higher
        // ones behind it.
        return DataCache.getArrayByClsWithoutSort<CatchPetTip>()?.Find(tip => tip.minSuccessRate <= rate) is { } tip ? I18nMessagesManager.gettext(tip.description) : "";
    }

    HudText? Texts
    {
        get
        {
            if (_texts.IsAlive())
                return _texts;
            // On failure nothing is stored, so the next call tries again.
            if (HudTextRoot.Current is not { } root || Battle.Cameras.GetCurrentCamera() is not { } camera || LayerManager.getUICamera() is not { } overlay
                || ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/HUDText/HUDText") is not { } template)
                return null;
            var node = root.Node.AddChild(template);
            node.Add<Follower>().Follow(GetMountHUD() ?? Node, camera, overlay);
            return _texts = node.Get<HudText>();
        }
    }

    protected override void OnDestroyed() => DropTexts();

    /// <summary>They follow the head of the model, which somebody else may have next.</summary>
    void DropTexts()
    {
        // The widget hangs under the HUD root and not under the unit, so it would not go with the
        // unit's node.
        if (_texts.IsAlive())
            _texts.Node.Destroy();
    }
}
