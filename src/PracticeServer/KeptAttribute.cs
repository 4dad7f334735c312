namespace PracticeServer;

/// <summary>A module's field that outlives the server. The database knows it by its name, as it does the parts of players.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class KeptAttribute : Attribute;

/// <summary>Belongs to the moment: a part of a player, or a field of one, that is gone with the server's end.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
sealed class PassingAttribute : Attribute;
