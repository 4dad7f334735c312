/*
 * Names the clips that story characters play, and derives from a name alone how its clip goes on.
 * WrapOf looks in Loops first, then at the clips that hold their last pose, and lets any other
 * name end, unknown ones too. AnimationManager.Play acts on the answer: only after a clip that
 * ends does it schedule the return to idle.
 */
namespace Game.Story;

/// <summary>The clips of people in stories, and whether each repeats, ends or stays in its last pose.</summary>
public static class AnimationType
{
    public const string ANIM_IDLE = "idle", ANIM_RUN = "run", ANIM_PANT = "pant", ANIM_WALK = "walk", ANIM_STAND = "stand", ANIM_IDLE_01 = "idle_01";
    public const string ANIM_ATTACKMOVE_01 = "attackmove_01", ANIM_ATTACKMOVEBACK_01 = "attackmoveback_01";
    /// <summary>
    /// "keepSit" and "KeepSit" differ only in case, which the set tells apart, so both have to be
    /// listed.
    /// </summary>
    public const string ANIM_KEEPCROUCH = "keepCrouch", ANIM_FIREKEEP = "fireKeep", ANIM_KEEPSIT = "keepSit", ANIM_KEEPSIT_2 = "KeepSit", SIT = "sit";
    public const string ANIM_ZUOZI = "zuozi", ANIM_YUN = "yun", ANIM_ZUIJIU = "zuijiu", ANIM_DISABLE = "disable", ANIM_DISABLE01 = "disable01";
    public const string ANIM_DODGE_B = "dodge_b", ANIM_ASSIT_B = "assit_b", ANIM_LIFTHEAD_B = "lifthead_b", ANIM_CALMDOWN_B = "calmdown_b";
    public const string ANIM_LOSE_B = "lose_b", ANIM_HUIJIANXIANGQIAN_B = "huijianxiangqian_b", ANIM_RODSTANDBY_B = "rodstandby_b";
    public const string ANIM_UPSET_B = "upset_b", ANIM_GNASH_B = "gnash_b", ANIM_TAIL_B = "tail_b", ANIM_CIRCLE_B = "circle", ANIM_KNEEL_B = "kneel_b";
    public const string DIE2 = "die2", SCENESTANDBY = "SceneStandby", SAD_B = "sad_b", SEND_B = "send_b";
    public const string IMMOR_b = "immor_b", WEAK_b = "weak_b", THINK_b = "think_b", LOWDOWN_b = "lowdown_b";

    /// <summary>
    /// From here to "receive" the clips are in no list and so end. Asked for 3 times, "hit" is
    /// looped by AnimationManager for three lengths before idle follows.
    /// </summary>
    public const string ANIM_HIT = "hit", ANIM_DODGE = "dodge", ANIM_WIN = "win", ANIM_TALK = "talk", ANIM_DENY = "deny", ANIM_SURE = "sure";
    public const string ANIM_ATTACKMOVEREADY_01 = "attackmoveready_01", ANIM_ATTACK_01 = "attack_01", ANIM_ATTACKRETURN_01 = "attackreturn_01";
    public const string ANIM_SKILL_01 = "skill_01", ANIM_THINK = "think", ANIM_PROBE = "probe", ANIM_SENE = "send", ANIM_RECEIVE = "receive";

    /// <summary>
    /// No idle is scheduled after these: he keeps the last pose until another clip is asked for.
    /// </summary>
    public const string ANIM_DIE = "die", ANIM_FAIND = "faind", SUICIDE = "suicide";

    /// <summary>
    /// A new clip that should repeat must be added here too, or he falls back to idle after one
    /// round.
    /// </summary>
    static readonly HashSet<string> Loops =
    [
        ANIM_IDLE, ANIM_RUN, ANIM_PANT, ANIM_WALK, ANIM_STAND, ANIM_IDLE_01, ANIM_ATTACKMOVE_01, ANIM_ATTACKMOVEBACK_01, ANIM_KEEPCROUCH,
        ANIM_FIREKEEP, ANIM_KEEPSIT, ANIM_KEEPSIT_2, SIT, ANIM_ZUOZI, ANIM_YUN, ANIM_ZUIJIU, ANIM_DISABLE, ANIM_DISABLE01, ANIM_DODGE_B,
        ANIM_ASSIT_B, ANIM_LIFTHEAD_B, ANIM_CALMDOWN_B, ANIM_LOSE_B, ANIM_HUIJIANXIANGQIAN_B, ANIM_RODSTANDBY_B, ANIM_UPSET_B, ANIM_GNASH_B,
        ANIM_TAIL_B, ANIM_CIRCLE_B, ANIM_KNEEL_B, DIE2, SCENESTANDBY, SAD_B, SEND_B, IMMOR_b, WEAK_b, THINK_b, LOWDOWN_b,
    ];

    /// <summary>All others play once.</summary>
    public static Wrap WrapOf(string clip) => Loops.Contains(clip) ? Wrap.Loop : clip is ANIM_DIE or ANIM_FAIND or SUICIDE ? Wrap.Clamp : Wrap.Once;
}
