namespace Engine;

/// <summary>
/// The root of an effect's file. What is below plays when it is shown, and from the start each time: systems of
/// particles, strokes and trails do so by themselves, tweens by this.
/// </summary>
[InFile("effect")]
public sealed class Effect : Component
{
    protected internal override void OnEnabled()
    {
        foreach (var tween in Node.GetAllBelow<Tween>())
        {
            // A move that code has begun is its own business.
            if (tween is Motion)
                continue;
            tween.Restart();
            tween.Enabled = true;
        }
    }
}
