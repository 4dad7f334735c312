namespace PracticeServer;

/// <summary>The answer is no. The text is shown to the player.</summary>
public sealed class Refusal(string message) : Exception(message);
