namespace PracticeServer;

/// <summary>Names and words of people whom the server plays. Players read them as they are; every other text has a translation.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
sealed class SpokenAttribute : Attribute;
