using Raylib_cs;

namespace Engine;

/// <summary>A picture that cameras draw to and a widget or material shows.</summary>
public sealed class RenderTarget(int width, int height)
{
    uint _framebuffer;

    ~RenderTarget() => Graphics.FreeFramebuffer(_framebuffer);

    public int Width => width;

    public int Height => height;

    public Texture Texture { get; } = new("target", width, height);

    /// <summary>Gives the memory back now; the picture stays empty from then on.</summary>
    public void Free()
    {
        Graphics.FreeFramebuffer(_framebuffer);
        _framebuffer = 0;
        Texture.Free();
    }

    /// <summary>The device's number for it, made when first asked for; 0 when freed.</summary>
    internal uint Framebuffer
    {
        get
        {
            if (_framebuffer != 0 || Texture.IsFreed)
                return _framebuffer;
            _framebuffer = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(_framebuffer, Texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.FramebufferAttach(_framebuffer, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth,
                FramebufferAttachTextureType.Renderbuffer, 0);
            return _framebuffer;
        }
    }
}
