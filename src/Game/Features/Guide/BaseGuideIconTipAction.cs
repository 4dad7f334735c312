namespace Game.Features.Guides;

/// <summary>Something waits for the player: an icon in the row of the tutorial says so, and opens it.</summary>
public abstract class BaseGuideIconTipAction : BaseGuideAction
{
    const float SlideDelay = 1.5f, SlideTime = 0.7f;

    SceneObject? _icon;

    /// <summary>The icon's picture.</summary>
    private protected Sprite? Picture => _icon?.FindChild("IconSprite")?.Get<Sprite>();

    /// <summary>Nothing waits any more.</summary>
    public virtual void DestroyIt()
    {
        RemoveIcon();
        Finish();
    }

    protected override void OnDestroyed() => RemoveIcon();

    /// <summary>Puts the icon at the end of the row.</summary>
    /// <param name="functionName">The operation of this action that a click calls. All actions hear of it, so it has a name of its own.</param>
    /// <param name="needTween">It shows itself farther to the right first.</param>
    private protected SceneObject? AddGuideTip(string file, string functionName, bool needTween = true)
    {
        if (GuideManager.Instance.IconRow is not { } row || ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Guide/" + file) is not { } template)
            return null;
        _icon = row.AddChild(template);
        _icon.Add(new ButtonMessage { Target = Node, Operation = functionName });
        var place = GuideManager.PlaceOf(row.ChildCount - 1);
        _icon.LocalPosition = place;
        if (needTween)
        {
            var slide = PositionTween.Begin(_icon, SlideTime, place);
            _icon.LocalPosition = slide.From = place with { X = MathF.Abs(row.LocalPosition.X) };
            (slide.Delay, slide.Easing) = (SlideDelay, Easing.SineOut);
        }
        return _icon;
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

    private protected void RemoveIcon()
    {
        if (!_icon.IsAlive())
            return;
        _icon.Destroy();
        GuideManager.Instance.UpdateGuideIconPosition();
    }
}
