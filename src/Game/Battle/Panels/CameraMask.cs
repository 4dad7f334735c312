/*
 * A component whose four methods each throw NotImplementedException when called; Instance can be
 * assigned only from inside the class and is null until then.
 */
namespace Game.Battle;

/// <summary>Colours the whole picture for a moment.</summary>
public sealed class CameraMask : Component
{
    public static CameraMask? Instance { get; private set; }

    public void HideAll() => throw new NotImplementedException();

    public void SetCameraMark(int markIndex, Colour maskColor) => throw new NotImplementedException();

    public void ShowWhite() => throw new NotImplementedException();

    public void HideWhite() => throw new NotImplementedException();
}
