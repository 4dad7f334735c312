namespace PracticeServer;

/// <summary>The answer is no. The text is shown to the player.</summary>
/// <param name="code">Some codes tell the client more than the text.</param>
public sealed class Refusal(string message, int code = 1) : Exception(message)
{
    public int Code => code;
}
