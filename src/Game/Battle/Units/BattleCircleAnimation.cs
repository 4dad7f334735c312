/*
 * Shows and hides the ring, and swings its scale between Least and Most from the moment it
 * appears.
 */
using System.Numerics;
using Game.Assets;

namespace Game.Battle;

/// <summary>The ring on the ground around a unit at which somebody aims. It breathes.</summary>
public sealed class BattleCircleAnimation : Component
{
    const float Least = 0.126f, Most = 0.147f;

    [FromFile] public Renderer Ring;

    public void Show(bool isOwn)
    {
        // A ring already seen breathes on undisturbed; its picture can change only after Hide.
        if (Node.Active)
            return;
        Ring.Material?.SetTexture("_MainTex", ResourceLoader.Load<Texture>("Textures/BattleTextures/Circle" + (isOwn ? 2 : 1)));
        Node.Active = true;
        Ring.Node.LocalScale = new Vector3(Least);
        var breath = Ring.Node.ScaleTo(new Vector3(Most), 1);
        (breath.Repeat, breath.Easing) = (Repeat.PingPong, Easing.Linear);
    }

    public void Hide() => Node.Active = false;
}
