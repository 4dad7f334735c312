using System.Globalization;

namespace Game.Battle;

/// <content>What a hit makes of it.</content>
public sealed partial class MonsterController
{
    const float SecondDelay = 0.5f, CriticalSize = 3;

    SceneObject? _floatPoint;

    /// <summary>Where numbers and words rise from the unit.</summary>
    internal SceneObject FloatPoint
    {
        get
        {
            if (_floatPoint.IsAlive())
                return _floatPoint;
            if (Mount("Mount_Hit") is not { } hit)
                return Node;
            _floatPoint = Node.AddChild("floatTextGO");
            _floatPoint.Position = hit.Position;
            return _floatPoint;
        }
    }

    /// <summary>Shows the change that has been booked on the unit: the number, and the word that says how it came.</summary>
    public void PlayInjure()
    {
        var flags = showMessageEffect;
        var (hp, mp) = (modifyHP, modifyMP);
        // What was warded off is told first, and then what got through all the same.
        if ((flags & (ShowMessageEffect.BLOCK | ShowMessageEffect.PARRAY | ShowMessageEffect.DODGE)) != 0)
        {
            BattleStatusEffectManager.AddEffect(this, flags, hp);
            Change(hp, mp);
            CallLater(() => Tell(hp, mp, flags), SecondDelay);
            return;
        }
        Change(hp, mp);
        // Whoever strikes back does so after the blow, and what that blow has given its user is told first.
        if (flags.HasFlag(ShowMessageEffect.SQUELCH))
            CallLater(Show, SecondDelay);
        else
            Show();

        void Show()
        {
            Tell(hp, mp, flags);
            BattleStatusEffectManager.AddEffect(this, flags, hp);
        }
    }

    /// <summary>The record and its bars change here, at once, whatever is told later.</summary>
    void Change(long hp, int mp)
    {
        PetHealthControl.ControllerBar(this, Battle, hp, mp);
        Battle.Panels.UpdateEnemyPetStatus(this);
    }

    void Tell(long hp, int mp, ShowMessageEffect flags)
    {
        var isCritical = flags.HasFlag(ShowMessageEffect.CRITICAL);
        if (hp != 0)
            BattleStatusEffectManager.PlayFloatText(TextOf(hp), FloatPoint, isCritical ? FloatingText.Kind.Critical : hp > 0 ? FloatingText.Kind.Healing : FloatingText.Kind.Damage,
                isCritical ? CriticalSize : 1);
        if (mp != 0)
            BattleStatusEffectManager.PlayFloatText(TextOf(mp), FloatPoint, mp > 0 ? FloatingText.Kind.MagicGain : FloatingText.Kind.MagicLoss, isCritical ? CriticalSize : 1);
    }

    /// <summary>Only what comes back has a sign.</summary>
    internal static string TextOf(long change) => change > 0 ? "+" + change : change.ToString(CultureInfo.InvariantCulture).TrimStart('-');
}
