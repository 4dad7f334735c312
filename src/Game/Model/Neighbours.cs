namespace Game.Model;

/// <summary>What the player's models ask of other areas, each of which hooks in when it starts.</summary>
public sealed class Neighbours
{
    public static Neighbours Current => Lifetime.Get<Neighbours>();

    // Tutorial.

    /// <summary>The backpack has hardly any room, or has room again.</summary>
    public Action<bool>? PacketFull;

    public Action<PackItemDto>? NewPackItem;

    /// <summary>A gain has brought equipment that a pet might wear.</summary>
    public Action<PackItemDto>? NewEquipment;

    public Action? PetCardUsed;

    /// <summary>A pet that has just grown can learn a skill.</summary>
    public Action? PetCanLearnSkill;

    /// <summary>Something is unread, or nothing is any more; gets the letter's type too, which tells where it lies.</summary>
    public Action<bool, int>? NewMail;

    /// <summary>Another guild waits for an answer to its alliance, or has got one.</summary>
    public Action<bool>? AllianceAsked;

    // Interface.

    /// <summary>True when the player guides his hero again, false when the hero goes by himself.</summary>
    public Action<bool>? HeroGuided;

    /// <summary>The VIP screen by itself.</summary>
    public Action? OpenVip;

    /// <summary>The VIP page of the main window.</summary>
    public Action? OpenVipPage;

    public Action? CloseMainWindow;
    public Action? OpenJournal;

    /// <summary>Shows a species that the player has just got.</summary>
    public Action<Pet>? ShowNewPet;

    /// <summary>A buff of the hero has begun, changed or ended; his record is up to date.</summary>
    public Action<PlayerBuffNotify>? BuffChanged;

    /// <summary>The rewards after a battle are on screen.</summary>
    public Func<bool>? ShowsRewards;

    /// <summary>The treasure map that is in use, by its own id; "" for none.</summary>
    public Func<string>? TreasureMapInUse;

    /// <summary>The guilds' ranking has entries.</summary>
    public Action? GuildBattleRanked;

    /// <summary>
    /// Marks the functions that a level has opened. Asked just before the player's record holds the level, and again after.
    /// </summary>
    public Action<int>? MarkOpenedFunctions;

    /// <summary>A pet of the line-up has reached a level and may have something to learn.</summary>
    public Action? LineupPetGrew;

    // World.

    /// <summary>Brings a pet's model in the size and look that it has beside its master; null when there is none.</summary>
    public Action<Pet, Action<SceneObject?>>? SpawnPet;

    // Story.

    public Action<int>? FinishPlot;

    // Friends, battles and copies.

    /// <summary>Another player, by his id, has a new name, which the friends' list shows too.</summary>
    public Action<string, string>? FriendRenamed;

    /// <summary>During a hunt battles are fought without the player's commands.</summary>
    public Action<bool>? FightByItself;

    /// <summary>A hunt has begun in a copy: the hero looks for the next monster there.</summary>
    public Action? HuntInCopy;
}
