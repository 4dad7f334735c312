using System.Numerics;

namespace Game.Battle;

/// <summary>A number that rises over a unit. Its file has a look for each kind.</summary>
public sealed class FloatingText : RisingWidget
{
    const float From = 30, To = 90, Time = 1, PopTime = 0.15f, Faint = 0.7f;

    [FromFile] public Label Healing, MagicGain, Damage, MagicLoss, Critical;

    public enum Kind { Healing, MagicGain, Damage, MagicLoss, Critical }

    /// <param name="size">Above 1 it comes that much larger, and shrinks at once.</param>
    public void Show(string text, SceneObject target, Kind kind, float size)
    {
        ReadOnlySpan<Label> labels = [Healing, MagicGain, Damage, MagicLoss, Critical];
        for (var i = 0; i < labels.Length; i++)
            labels[i].Node.Active = i == (int)kind;
        labels[(int)kind].Text = text;
        AlphaTween.Begin(labels[(int)kind].Node, Time, Faint);
        Rise(target, From, To, Time);
        if (size <= 1)
            return;
        Body.LocalScale = new Vector3(size, size, 1);
        ScaleTween.Begin(Body, PopTime, Vector3.One);
    }
}
