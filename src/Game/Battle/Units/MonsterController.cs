using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>One fighter of a battle: its soldier's record, and what the player has chosen for it.</summary>
public sealed partial class MonsterController : PetController
{
    /// <summary>Skills of a category look alike.</summary>
    const int LastCategory = 10;

    BattleController _battleController = null!;

    static readonly Colour Enemy = Colour.Parse("c8402c"), Friend = Colour.Parse("3f9c82");

    public enum MonsterSide { Player, Enemy, None }

    /// <summary>It stands in the field, and not behind it.</summary>
    public bool isStriker { get; set; }

    public override MonsterSide side { get; protected set; }

    public SoldierDto monsterData { get; private set; } = null!;

    /// <summary>The skill that it is to use; null until the player has chosen one.</summary>
    public BattleTargetSelector? battleTargetSelector { get; set; }

    /// <summary>What the player can choose for his own.</summary>
    public List<Skill> skillList { get; private set; } = [];

    /// <summary>The one to whom the animation of its skill goes.</summary>
    public MonsterController? skillTarget { get => field.IsAlive() ? field : null; set; }

    /// <summary>
    /// How rare it is, told by a frame and a colour. The player's own pets have risen since they were born; of others only the
    /// species is known.
    /// </summary>
    public (string Frame, Colour Colour)? Quality =>
        side == MonsterSide.Player && PlayerModel.Instance.GetPetDto(GetSoldierID()) is { } own ? (AppUtils.GetPetQualityUIAtlasName(own), Colour.Parse(AppUtils.GetColorByPetQuality(own)))
        : monsterData.pet is { } species ? (AppUtils.GetPetQualityUIAtlasName(species), Colour.Parse(AppUtils.GetColorByPetQuality(species)))
        : null;

    protected override int Population => GetUnit();

    protected override bool IsChief => Chief.Of(BattleManager.TollgateOf(_battleController.gameVideo)) is { } chief && chief.id == GetMonsterId();

    protected override double Health => GetMaxHP() > 0 ? (double)monsterData.hp / GetMaxHP() : 1;

    protected override BattleController Battle => _battleController;

    public void InitMonster(SoldierDto data, MonsterSide side, bool isStriker, BattleController battleController)
    {
        monsterData = data;
        this.side = side;
        this.isStriker = isStriker;
        _battleController = battleController;
        Node.Name = $"{side}_{data.petId}_{data.id}";
        _buffEffects = new BuffEffects(this);
        if (side == MonsterSide.Player)
            skillList = SkillsOf(data);
        foreach (var buff in data.buffStates ?? [])
            Take(buff, tip: false);
        InitPet(data.pet?.style ?? "", data.petId, isStriker);
    }

    public string GetSoldierID() => monsterData.id;

    public int GetPetID() => monsterData.petId;

    public int GetMonsterId() => monsterData.monsterId;

    public int GetGrade() => monsterData.grade;

    /// <summary>How much room it needs: 1, 2 or 3.</summary>
    public int GetUnit() => monsterData.pet?.population ?? 1;

    public long GetHP() => monsterData.hp = Math.Clamp(monsterData.hp, 0, Math.Max(0, monsterData.maxHp));

    public long GetMaxHP() => monsterData.maxHp;

    public int GetMP() => monsterData.mp = Math.Clamp(monsterData.mp, 0, Math.Max(0, monsterData.maxMp));

    public int GetMaxMP() => monsterData.maxMp;

    /// <summary>Developers read its health and power with it.</summary>
    public string GetPetName() =>
        I18nMessagesManager.gettext(monsterData.name) + (DeveloperSwitches.DebugMode ? $" HP:{GetHP()}/{GetMaxHP()} MP:{GetMP()}/{GetMaxMP()}" : "");

    /// <summary>Nobody lives without health, whatever his record says.</summary>
    public override bool IsDead() => monsterData.dead |= monsterData.hp < 1;

    public BattleTargetSelector.TargetType GetTargetType() => battleTargetSelector?.getTargetType() ?? BattleTargetSelector.TargetType.NONE;

    /// <summary>The unit's command as the server reads it; null without one.</summary>
    public string? GetParameterForServer() => battleTargetSelector?.getSelectParam();

    public void SetSelectSkill(Skill skill) => battleTargetSelector = new BattleTargetSelector(skill);

    /// <param name="targets">One soldier or several, joined by ":"; "" for none.</param>
    public void SetSkillTarget(string targets) => battleTargetSelector?.SetTargets(GetSoldierID(), targets);

    public bool CanChoose() => !buffStateMaps.ContainsKey(Known.Buffer.Sealed) && !buffStateMaps.ContainsKey(Known.Buffer.Asleep);

    /// <summary>Shows that it can be the target.</summary>
    public void OnSelectEffect()
    {
        SetOutlineEffect(side == MonsterSide.Player ? Friend : Enemy, 0.004f);
        AddTargetPrefab();
        if (side == MonsterSide.Enemy)
            Marker?.Introduce(this);
    }

    /// <summary>Shows that it is one.</summary>
    public void OnPressedEffect()
    {
        SetOutlineEffect(Colour.White, 0.001f);
        DestroyTargetPrefab();
        CallLater(ResetorePetRenderStat, 0.5f);
    }

    public void PlayMoveNode(MoveActionNode node)
    {
        var goal = node.Center || skillTarget is not { } target ? (Vector3.Zero, Node.Forward) : (target.Node.Position, target.Node.Forward);
        if (!node.Center && skillTarget is null)
            actionEnd?.Invoke("move");
        else
            MoveTo(goal, node.Center ? 0 : node.Distance + RoomBefore(skillTarget!), node.Name, node.Time, node.Turn);
    }

    /// <summary>How much earlier it stops before a bigger one, in which it would stand otherwise.</summary>
    float RoomBefore(MonsterController other) => (GetUnit(), other.GetUnit()) switch { (1, 2) => 0.5f, (1, 3) => 1.7f, (2, 3) => 1.2f, _ => 0 };

    public void PlayMoveBackNode(MoveBackActionNode node) => GoBack(node.Time, node.Turn with { Y = 0 }, node.Name, isStep: true);

    public void PlayNormalNode(NormalActionNode node) => PlayNormalActionNode(node.Name, node.DelayTime);

    public void PlayTrailEffect(TrailEffectNode node) => AddTrailEffect(node);

    /// <summary>Great bodies stay where they are.</summary>
    public void PlayBodyShift(BodyShiftEffectNode node)
    {
        if (GetUnit() == 1)
            BodyShift(node.Distance, node.Time, node.Aspect);
    }

    public void PlayBodyHide(HideEffectNode node) => BodyHide(node.DelayTime);

    public void PlayShadowMotionNode(GhostEffectNode node)
    {
        if (SystemSetting.ShowEffect)
            PlayShadowMotion(node);
    }

    protected override void Initialize()
    {
        if (GetUnit() == 3)
            Battle.Units.UpdateBattleHero(side);
        if (IsDead())
            InitDieState();
        foreach (var buff in buffStateMaps.Values)
            _buffEffects.Show(buff);
    }

    protected override void OnDied()
    {
        RemoveAllBuff();
        Battle.Words.AddDieMonster(GetMonsterId());
        PetHealthControl.ControllerBar(this, Battle, 0, 0);
    }

    static List<Skill> SkillsOf(SoldierDto data)
    {
        var skills = new List<Skill>();
        Add(data.pet?.type == Pet.PetType_Phy ? 1 : 3);
        Add(2);
        if (DeveloperSwitches.SkillConfigMode)
            for (var category = 1; category <= LastCategory; category++)
                Add(DataCache.getArrayByClsWithoutSort<Skill>()?.Find(skill => skill.category == category && skill.type != Skill.SkillType_Passive && !skills.Contains(skill))?.id ?? 0);
        else if (PlayerModel.Instance.isPetInBattleLine(data.id))
            foreach (var series in PlayerModel.Instance.GetPetDto(data.id)?.petSkillDto?.skillSeriesDtos ?? [])
                AddSeries(series.skillSeriesId, series.skillPoint);
        else
            foreach (var id in data.skillSeriesIds ?? [])
                AddSeries(id, data.skillPoint);
        return skills;

        void AddSeries(int id, int points)
        {
            if (DataCache.getDtoByCls<SkillSeries>(id) is not { } series)
                return;
            foreach (var (skill, price) in series.skillId.Zip(series.skillPoint))
                if (points >= price)
                    Add(skill);
        }

        void Add(int id)
        {
            if (DataCache.getDtoByCls<Skill>(id) is { type: not Skill.SkillType_Passive } skill && !skills.Contains(skill))
                skills.Add(skill);
        }
    }
}
