namespace Game.Model;

/// <summary>Rows that the code treats in a way of their own. A class for each table, named like its records.</summary>
public static class Known
{
    public static class Buffer
    {
        /// <summary>Stays on a fighter whose other afflictions drive each other out.</summary>
        public const int Poison = 1;

        /// <summary>Drives out all afflictions, as does <see cref="Invincible"/>.</summary>
        public const int GoldenBody = 7;

        public const int Invincible = 8;

        /// <summary>Who has it can't be given a command.</summary>
        public const int Sealed = 23;

        /// <inheritdoc cref="Sealed"/>
        public const int Asleep = 26;

        /// <summary>Raises the most health that a fighter can have.</summary>
        public const int Sturdy = 113;

        /// <inheritdoc cref="Sturdy"/>
        public const int Vital = 157;

        /// <summary>Raises the most magic power that a fighter can have.</summary>
        public const int Brimming = 533;

        /// <summary>The player escorts goods, and walks slowly.</summary>
        public const int Escort = 1001;

        /// <summary>The player walks faster.</summary>
        public const int Haste = 1009;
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

    public static class Mission
    {
        /// <summary>Once the player has it, he is shown where pets are called.</summary>
        public const int FirstCall = 1010604;

        /// <summary>The tutorial points at the button that hands it in, and shows the way at once.</summary>
        public const int LostPage = 1011304;

        /// <inheritdoc cref="LostPage"/>
        public const int ComingRain = 1011405;
    }

    public static class Npc
    {
        /// <summary>Has the missions of the guild.</summary>
        public const int GuildSteward = 21102017;
    }

    public static class Plot
    {
        /// <summary>A new player sees it first of all.</summary>
        public const int Opening = 1601013;

        /// <summary>Follows on a new player's first battle, and ends the opening.</summary>
        public const int OpeningEnd = 1601014;

        /// <summary>After it a new player is left to himself.</summary>
        public const int Village = 1601015;

        /// <summary>Beginners who have just heard it are spared the news.</summary>
        public const int SignBoard = 1101121;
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

    public static class Tollgate
    {
        /// <summary>The tutorial shows there how a pet is caught.</summary>
        public const int FirstCatch = 31340003;
    }
}
