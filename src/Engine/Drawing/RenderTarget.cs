namespace Engine;

/// <summary>A picture that a camera draws to and a widget or material shows.</summary>
public sealed class RenderTarget(int width, int height)
{
    public int Width => width;

    public int Height => height;
}
