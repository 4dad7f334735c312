namespace PracticeServer;

/// <summary>Why something was gained or lost: rows of the table of that name.</summary>
static class Trace
{
    public const int Mission = 101;

    /// <summary>What a mission pays when it is handed in; the client lists that by itself.</summary>
    public const int HandedIn = 1001;

    public const int Mail = 102;
    public const int Gathering = 103;
    public const int Sale = 104;
    public const int Start = 105;
    public const int Shop = 106;
    public const int Prize = 107;
    public const int Use = 108;
    public const int Present = 109;
    public const int Summon = 110;

    /// <inheritdoc cref="Known.TraceType.Rested"/>
    public const int Rested = Known.TraceType.Rested;

    public const int Jump = 511;
    public const int Treasure = 512;
    public const int Battle = 501;
    public const int Catch = 503;
    public const int Revival = 504;
    public const int Dungeon = 505;

    /// <inheritdoc cref="Known.TraceType.Arena"/>
    public const int Arena = Known.TraceType.Arena;

    /// <summary>What the forge takes for its work.</summary>
    public const int Forge = 601;

    public const int StarsMerged = 603;

    /// <inheritdoc cref="Known.TraceType.Moved"/>
    public const int Moved = Known.TraceType.Moved;

    public const int Melted = 606;
    public const int GemSet = 611;
    public const int GemPicked = 612;
    public const int GemsMixed = 613;
    public const int GemMade = 614;
}
