namespace com.zevazozadu.qv.modules;

/// <summary>Rows that code treats in a way of its own, here or at the server. A class for each table, named like its records.</summary>
public static class Known
{
    public static class Buffer
    {
        /// <summary>Stays on a fighter whose other afflictions drive each other out.</summary>
        public const int Poison = 1;

        /// <summary>Who has it attacks friends as well.</summary>
        public const int Confused = 3;

        /// <summary>Drives out all afflictions, as does <see cref="Invincible"/>.</summary>
        public const int GoldenBody = 7;

        public const int Invincible = 8;

        /// <summary>Who has it can't be given a command.</summary>
        public const int Sealed = 23;

        /// <inheritdoc cref="Sealed"/>
        public const int Asleep = 26;

        public const int Slow = 31;
        public const int Quick = 32;
        public const int Strong = 33;
        public const int Spirited = 34;
        public const int Guarded = 35;
        public const int Warded = 36;
        public const int Broken = 37;

        /// <summary>A monster gathers strength, and will strike this fighter.</summary>
        public const int Threatened = 39;

        /// <summary>Raises the most health that a fighter can have.</summary>
        public const int Sturdy = 113;

        /// <inheritdoc cref="Sturdy"/>
        public const int Vital = 157;

        /// <summary>Raises the most magic power that a fighter can have.</summary>
        public const int Brimming = 533;

        /// <summary>The player escorts goods, and walks slowly.</summary>
        public const int Escort = 1001;

        /// <summary>Wild pets keep away from the player.</summary>
        public const int Incense = 1002;

        /// <summary>The player walks faster.</summary>
        public const int Haste = 1009;
    }

    /// <summary>The dungeons, whose doorkeepers the rules name.</summary>
    public static class Copy
    {
        public const int PeachDell = 1010;
        public const int Springs = 1020;
        public const int DeerTerrace = 1023;
        public const int WingCliff = 1028;
        public const int RelicCave = 1035;
        public const int MoonLake = 1045;
        public const int FlawlessLand = 1055;
    }

    /// <summary>Those that both ends know, or that have no check of their own in the client.</summary>
    public static class FunctionOpen
    {
        public const int Arena = 10;

        /// <summary>Heroes who hunt by themselves. Before that nobody hunts them, either.</summary>
        public const int Hunting = 37;

        public const int GodAltar = 39;
        public const int Cornucopia = 47;
        public const int OfflineExp = 55;
        public const int GradeReward = 66;
        public const int Fairyland = 69;
    }

    public static class GeneralItem
    {
        /// <summary>Calls a common pet.</summary>
        public const int Charm = 21064;

        /// <summary>Calls a rare pet.</summary>
        public const int RareCharm = 21065;

        /// <summary>Shows the way on in a maze.</summary>
        public const int SeeingStone = 24036;

        /// <summary>Gives a pet other qualities, unless the rules name another one for it.</summary>
        public const int Renewal = 24101;

        /// <summary>Takes the hero to another place. The tutorial lets the player use it.</summary>
        public const int TravelPearl = 25001;

        /// <summary>Tells about all pets. The tutorial lets the player open it.</summary>
        public const int HelpBook = 25002;
    }

    /// <summary>What the help buttons of the screens show.</summary>
    public static class HelpDesc
    {
        public const int Mixing = 1;
        public const int Arena = 2;
        public const int Tower = 3;
        public const int Holes = 4;
        public const int Calling = 5;
        public const int Identifying = 6;
        public const int RisingStar = 7;
        public const int Baptizing = 8;
        public const int Embedding = 9;
        public const int Blending = 10;
        public const int PetProperties = 11;
        public const int PetEquipment = 12;
        public const int PetSkills = 13;
        public const int PetTricks = 14;
        public const int Lineup = 15;
        public const int Guild = 16;
        public const int GuildMembers = 17;
        public const int GuildTree = 18;
        public const int MergingStars = 19;
        public const int Cornucopia = 20;
        public const int Mounts = 21;
        public const int Altar = 22;
        public const int CrossServer = 23;
        public const int Bounties = 24;
    }

    /// <summary>The tutorial has something to show when the player takes them.</summary>
    public static class Mission
    {
        public const int Arena = 1010129;

        /// <summary>Once the player has it, he is shown where pets are called.</summary>
        public const int FirstCall = 1010604;

        /// <summary>Its battle shows how a pet is caught.</summary>
        public const int LostLamb = 1010605;

        /// <summary>The tutorial points at the button that hands it in, and shows the way at once.</summary>
        public const int LostPage = 1011304;

        public const int Clothes = 1011320;
        public const int Downloads = 1011322;

        /// <inheritdoc cref="LostPage"/>
        public const int ComingRain = 1011405;

        public const int HandBook = 1011422;
        public const int MoreMissions = 1011426;
        public const int Riding = 1011701;
        public const int TravelPearl = 1021322;
        public const int Tower = 1021608;
    }

    public static class Npc
    {
        /// <summary>Has the missions of the guild.</summary>
        public const int GuildSteward = 21102017;
    }

    public static class PetMount
    {
        /// <summary>Its head hides its rider, as does that of <see cref="PlumLamb"/> and <see cref="CrescentDeer"/>.</summary>
        public const int MushroomBear = 1003;

        public const int PlumLamb = 1006;
        public const int CrescentDeer = 1010;
    }

    public static class Plot
    {
        /// <summary>A new player sees it first of all.</summary>
        public const int Opening = 1601013;

        /// <summary>Follows on a new player's first battle, and ends the opening.</summary>
        public const int OpeningEnd = 1601014;

        /// <summary>After it a new player is left to himself.</summary>
        public const int Village = 1601015;

        /// <summary>Whoever reads it in a book finds himself in his journal.</summary>
        public const int Journal = 1101063;

        /// <summary>Beginners who have just heard it are spared the news.</summary>
        public const int SignBoard = 1101121;
    }

    public static class QVProperty
    {
        public const int Health = 6;
        public const int Attack = 12;
        public const int Defence = 14;
        public const int MagicAttack = 16;
        public const int MagicDefence = 18;
        public const int Critical = 30;
        public const int Treatment = 38;
        public const int Speed = 45;
    }

    public static class SceneMap
    {
        /// <summary>Where a new player arrives.</summary>
        public const int First = 1340;

        /// <summary>The tutorial lets the player jump there from the map.</summary>
        public const int FirstJump = 1210;
    }

    public static class Shop
    {
        public const int Guild = 100011;

        public const int CrossServer = 110240;

        public const int Arena = 160940;
    }

    public static class Skill
    {
        /// <summary>Everybody can do it, as <see cref="Defend"/> and <see cref="Push"/>.</summary>
        public const int Attack = 1;

        public const int Defend = 2;

        /// <summary>The attack of those who fight with magic.</summary>
        public const int Push = 3;
    }

    public static class Talent
    {
        public const int Health = 1;
        public const int Attack = 2;
        public const int Magic = 4;
    }

    public static class Tollgate
    {
        /// <summary>The tutorial shows there how a pet is caught, as long as <see cref="Mission.LostLamb"/> asks for it.</summary>
        public const int FirstCatch = 31340003;
    }

    public static class TraceType
    {
        /// <summary>Between the bag and a pet; the client says nothing about it.</summary>
        public const int Moved = 605;

        /// <summary>Stamina and pact power that have come back by themselves, of which the client says nothing either.</summary>
        public const int Rested = 111;

        /// <summary>Duels are decided before the player has seen how they end, so the client doesn't tell of the cloud lots that they bring.</summary>
        public const int Arena = 4101;
    }

    /// <summary>They work during a battle; the others only make their owner stronger.</summary>
    public static class Trick
    {
        public const int Protect = 5;
        public const int StrikeBack = 6;
    }
}
