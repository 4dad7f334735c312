using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Whether there is a graphics device, and the place where its memory comes back: meshes and textures that nobody
/// holds any more are collected on any thread, but only the game's thread may talk to the device.
/// </summary>
static class Graphics
{
    static readonly ConcurrentQueue<(Action<uint> Free, uint Id)> Left = new();

    /// <summary>True while a window is open; without one nothing is uploaded or drawn.</summary>
    public static bool IsReady { get; private set; }

    public static void Open() => IsReady = true;

    public static void Close()
    {
        FreeLeft();
        IsReady = false;
    }

    public static void FreeTexture(uint id) => FreeLater(Rlgl.UnloadTexture, id);

    public static void FreeBuffer(uint id) => FreeLater(Rlgl.UnloadVertexBuffer, id);

    public static void FreeVertexArray(uint id) => FreeLater(Rlgl.UnloadVertexArray, id);

    public static void FreeFramebuffer(uint id) => FreeLater(Rlgl.UnloadFramebuffer, id);

    /// <summary>Once a frame, on the game's thread.</summary>
    public static void FreeLeft()
    {
        while (Left.TryDequeue(out var left))
            if (IsReady)
                left.Free(left.Id);
    }

    static void FreeLater(Action<uint> free, uint id)
    {
        if (id != 0)
            Left.Enqueue((free, id));
    }
}
