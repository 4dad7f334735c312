using System.Numerics;

namespace Game.Fx;

/// <summary>Swings to and fro and leaves copies of a template behind: for trying after-images out.</summary>
public sealed class GenerateShadowMotion : Component
{
    public SceneObject? go;

    /// <summary>In seconds.</summary>
    public float generateInterval = 0.05f;

    protected override void OnStart()
    {
        CallLater(Generate, 0, generateInterval);
        var swing = Node.MoveTo(new Vector3(-18, 0, 0), 0.5f);
        (swing.Easing, swing.Repeat) = (Easing.Linear, Repeat.PingPong);
    }

    void Generate()
    {
        if (go?.Copy() is { } made)
            made.Position = Node.Position;
    }
}
