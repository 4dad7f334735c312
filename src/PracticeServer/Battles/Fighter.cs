namespace PracticeServer.Battles;

/// <summary>What a fighter is told to do: a skill, and whom he is to aim it at.</summary>
/// <param name="IsGathered">He has saved his strength for it, whatever it costs.</param>
record Order(Skill Skill, IReadOnlyList<string> Targets, bool IsGathered = false);

/// <summary>Somebody who fights, as he stands right now.</summary>
/// <param name="record">What clients see of him; it changes with him.</param>
/// <param name="skills">What he can use. The first is his plain attack.</param>
sealed class Fighter(SoldierDto record, BattlePropertiesDto strength, int size, List<Skill> skills)
{
    public const double Whole = 10000;

    public SoldierDto Record => record;

    public BattlePropertiesDto Strength => strength;

    public List<Skill> Skills => skills;

    public Skill PlainAttack => skills[0];

    /// <summary>How much room he takes in a row.</summary>
    public int Size => size;

    public string Id => record.id;

    /// <summary>Null while he has to decide for himself.</summary>
    public Order? Order { get; set; }

    /// <summary>How many times as much as usual his blows hurt.</summary>
    public double Courage { get; set; } = 1;

    /// <summary>He does nothing else in this round.</summary>
    public bool IsDefending { get; set; }

    public bool IsUp => !record.dead;

    public double Health => (double)record.hp / record.maxHp;

    /// <summary>The life of which poison takes its share: all that he can have, unless most of that is there for other battles too.</summary>
    public long OwnLife { get => field > 0 ? field : record.maxHp; set; }

    public double Speed => Changed(strength.actionSpeed, EffectOf(Known.Buffer.Quick) - EffectOf(Known.Buffer.Slow));

    public double Attack(bool isMagic) => isMagic ? Changed(strength.magicAttack, EffectOf(Known.Buffer.Spirited)) : Changed(strength.phyAttack, EffectOf(Known.Buffer.Strong));

    /// <summary>What guards him helps against magic, too, and what wards him comes on top.</summary>
    public double Defence(bool isMagic) => isMagic
        ? Changed(strength.magicDefense, EffectOf(Known.Buffer.Guarded) + EffectOf(Known.Buffer.Warded) - EffectOf(Known.Buffer.Broken))
        : Changed(strength.phyDefense, EffectOf(Known.Buffer.Guarded) - EffectOf(Known.Buffer.Broken));

    public bool Has(int buff) => record.buffStates.Exists(state => state.buffId == buff);

    /// <summary>Costs stand in the rows as losses.</summary>
    public bool CanPay(Skill skill) => record.mp + skill.mp >= 0;

    /// <returns>How much more he has now; less when it is below 0.</returns>
    public long ChangeHealth(long change)
    {
        var before = record.hp;
        record.hp = Math.Clamp(before + change, 0, record.maxHp);
        if (record.hp == 0)
        {
            record.dead = true;
            record.buffStates.Clear();
        }
        return record.hp - before;
    }

    /// <inheritdoc cref="ChangeHealth"/>
    public int ChangeMagic(int change)
    {
        var before = record.mp;
        record.mp = Math.Clamp(before + change, 0, record.maxMp);
        return record.mp - before;
    }

    static double Changed(int value, long effects) => value * (1 + effects / Whole);

    long EffectOf(int buff) => record.buffStates.Find(state => state.buffId == buff)?.effect ?? 0;
}
