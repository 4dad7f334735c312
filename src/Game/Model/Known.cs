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
    }

    public static class Tollgate
    {
        /// <summary>The tutorial shows there how a pet is caught.</summary>
        public const int FirstCatch = 31340003;
    }
}
