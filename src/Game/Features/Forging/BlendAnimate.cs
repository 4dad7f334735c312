/*
 * Plays two phases on one node: a slider that fills while a mix is under way, then a win or lose
 * picture that rises and fades. Show switches the node on for either phase, and StopAllAnimation
 * hides it when the phase has run out.
 */
using System.Numerics;

namespace Game.Features.Forging;

/// <summary>The fire that melts gems, and what has come of it.</summary>
public sealed class BlendAnimate : Component
{
    /// <summary>
    /// The fade ends 0.2 seconds before the rise, so the node is hidden at the end of the rise,
    /// when the picture is already transparent.
    /// </summary>
    const float RiseSeconds = 2, FadeSeconds = 1.8f;

    static readonly Vector3 Risen = new(0, 200, 0);

    FactorTween? _progress;

    [FromFile] public Slider _blendSlider;
    [FromFile] public Sprite _blendResultSprite;
    [FromFile] public SceneObject _progressObject;

    /// <summary>In seconds.</summary>
    public float _blendProgressDuration = 1.5f;

    public void PlayBlendProgressAnimation()
    {
        Show(isUnderWay: true);
        _progress = FactorTween.Begin(Node, _blendProgressDuration, factor => _blendSlider.Value = factor);
        _progress.WhenFinished = StopAllAnimation;
    }

    public void PlayBlendResultAnimation(bool successed)
    {
        // Left running, the progress tween would finish during the result and hide it through
        // StopAllAnimation.
        _progress?.Enabled = false;
        Show(isUnderWay: false);
        var picture = _blendResultSprite.Node;
        // The last run left the picture raised and transparent, so place and opacity are set back
        // before the tweens start.
        _blendResultSprite.SpriteName = successed ? "win" : "lose";
        (picture.LocalPosition, _blendResultSprite.Alpha) = (Vector3.Zero, 1);
        AlphaTween.Begin(picture, FadeSeconds, 0).Easing = Easing.CubicIn;
        var rise = PositionTween.Begin(picture, RiseSeconds, Risen);
        rise.Easing = Easing.CubicIn;
        rise.WhenFinished = StopAllAnimation;
    }

    public void StopAllAnimation() => Node.Active = false;

    void Show(bool isUnderWay)
    {
        Node.Active = true;
        _progressObject.Active = isUnderWay;
        _blendResultSprite.Node.Active = !isUnderWay;
        _blendSlider.Value = 0;
    }
}
