using Game.Assets;
using Game.Model;

namespace Game.Features.Guides;

/// <summary>Something waits for the player: an icon at the edge of the screen says so, and opens it.</summary>
public abstract class BaseGuideIconTipAction : BaseGuideAction
{
    /// <summary>An icon comes from so far to the right, beyond the edge: to the left of its place it would cover the next mission's button.</summary>
    const float Slide = 200;
    const float SlideDelay = 1.5f, SlideTime = 0.7f;

    SceneObject? _icon;

    /// <summary>Among the icons; null without one.</summary>
    internal int? Place { get; private set; }

    /// <summary>The icon's picture.</summary>
    private protected Sprite? Picture => _icon?.FindChild("IconSprite")?.Get<Sprite>();

    /// <summary>Nothing waits any more.</summary>
    public virtual void DestroyIt()
    {
        RemoveIcon();
        Finish();
    }

    protected override void OnDestroyed() => RemoveIcon();

    /// <summary>Puts the icon into the stack.</summary>
    /// <param name="functionName">The operation of this action that a click calls. All actions hear of it, so it has a name of its own.</param>
    /// <param name="needTween">It comes in from the edge of the screen after a while.</param>
    private protected SceneObject? AddGuideTip(string file, string functionName, bool needTween = true)
    {
        if (GuideManager.Instance.IconStack is not { } stack || ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Guide/" + file) is not { } template)
            return null;
        Place = GuideManager.Instance.PlaceOf(this);
        _icon = stack.AddChild(template);
        _icon.Add(new ButtonMessage { Target = Node, Operation = functionName });
        var place = GuideManager.PositionOf(Place.Value);
        _icon.LocalPosition = place;
        if (needTween)
        {
            var slide = PositionTween.Begin(_icon, SlideTime, place);
            _icon.LocalPosition = slide.From = place with { X = place.X + Slide };
            (slide.Delay, slide.Easing) = (SlideDelay, Easing.SineOut);
        }
        return _icon;
    }

    /// <summary>Several rewards may wait at once, so each has a picture and says where it comes from.</summary>
    private protected void AddReward(string picture, string source, string functionName)
    {
        if (AddGuideTip("GuideReward", functionName) is not { } icon)
            return;
        Picture?.Picture = AtlasSprite.Load(picture);
        I18nMessagesManager.SetRuntimeLabelText(icon.FindChild("Label")?.Get<Label>(), source);
    }

    /// <summary>The player has clicked the icon: it goes, and what it stands for opens, unless the hero hunts by himself.</summary>
    /// <param name="stays">The screen that opens ends the action.</param>
    private protected void Open(Action open, bool stays = false)
    {
        if (PlayerModel.Instance.CheckAutoHangUp())
            return;
        if (stays)
            RemoveIcon();
        else
            DestroyIt();
        open();
    }

    /// <summary>Others have made room.</summary>
    internal void MoveTo(int place)
    {
        if (Place == place || !_icon.IsAlive())
            return;
        Place = place;
        _icon.Get<PositionTween>()?.Enabled = false;
        _icon.LocalPosition = GuideManager.PositionOf(place);
    }

    private protected void RemoveIcon()
    {
        if (_icon.IsAlive())
            _icon.Destroy();
        Place = null;
    }
}
