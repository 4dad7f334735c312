namespace Engine;

/// <summary>A template file that can't be used. The message has one line for each mistake, with file, line and node.</summary>
public sealed class TemplateException(IReadOnlyList<string> mistakes) : Exception(string.Join('\n', mistakes))
{
    public IReadOnlyList<string> Mistakes => mistakes;
}
