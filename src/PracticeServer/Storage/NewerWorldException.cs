namespace PracticeServer.Storage;

/// <summary>The world was kept by a newer version of the game.</summary>
public sealed class NewerWorldException(string message) : Exception(message);
