using System.Numerics;

namespace Game.Features.Guides;

/// <summary>Where the bubble stands, seen from what it is about.</summary>
public enum GuideTipDirection { Auto = -1, LeftTop, LeftBottom, RightTop, RightBottom }

/// <summary>The pointer's bubble: an arrow, a slip of paper as wide as the words, and the words.</summary>
public sealed class GuideTipCtrlScript : Component
{
    const float ArrowWay = 15, BorderWay = 34.5f, TextWay = 50, TextInset = 20;

    (string Text, GuideTipDirection Dir, int Height) _shown = ("", GuideTipDirection.Auto, 0);
    GuideTipDirection _side;
    float _width;
    Vector3 _laidOutAt;
    string _language = "";

    [FromFile] public Label tipLabel;
    [FromFile] public Sprite borderSprite;
    [FromFile] public Sprite arbowSprite;

    /// <param name="height">Of the slip, which grows with the words if need be.</param>
    public void UpdateTip(string tip, GuideTipDirection dir, int height)
    {
        (_shown, _language) = ((tip, dir, height), I18nMessagesManager.CurrentLanguage);
        I18nMessagesManager.SetPlayerRuntimeLabelText(tipLabel, tip);
        // The label's room is measured at its parent, which holds nothing else.
        var words = tipLabel.Node.Parent!.BoundsOfWidgets().Size;
        _width = 2 * (int)(words.X / 2) + 2 * TextInset;
        borderSprite.Size = new Vector2(_width, Math.Max(height, words.Y + 2 * (TextWay - BorderWay)));
        var place = Node.LocalPosition;
        _side = dir != GuideTipDirection.Auto ? dir
            : (place.X <= 0 ? GuideTipDirection.RightTop : GuideTipDirection.LeftTop) + (place.Y > 0 ? 1 : 0);
        LayOut();
    }

    /// <summary>
    /// What it is about may move, as a fighter does when the camera turns to him. Another language has other words, also when
    /// the player has chosen it in a window that hid the bubble.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (_width > 0 && _language != I18nMessagesManager.CurrentLanguage)
            UpdateTip(_shown.Text, _shown.Dir, _shown.Height);
        else if (_width > 0 && Node.LocalPosition != _laidOutAt)
            LayOut();
    }

    /// <summary>A bubble that would leave the screen on one side stands on the other.</summary>
    bool OnScreen(bool isLeft)
    {
        if (Node.InterfaceCamera() is not { } camera)
            return isLeft;
        var edge = Node.FromScreen(new Vector2(isLeft ? camera.PixelRect.X : camera.PixelRect.X + camera.PixelRect.Width, 0)).X;
        return _width > MathF.Abs(edge) ? !isLeft : isLeft;
    }

    void LayOut()
    {
        _laidOutAt = Node.LocalPosition;
        var isLeft = OnScreen(_side is GuideTipDirection.LeftTop or GuideTipDirection.LeftBottom);
        var isTop = _side is GuideTipDirection.LeftTop or GuideTipDirection.RightTop;
        var up = isTop ? 1 : -1;
        arbowSprite.Node.LocalPosition = new Vector3(0, up * ArrowWay, -1);
        arbowSprite.Node.LocalAngles = new Vector3(0, isLeft == isTop ? 0 : 180, isTop ? 180 : 0);
        borderSprite.Pivot = (isLeft, isTop) switch
        {
            (true, true) => Pivot.BottomRight,
            (true, false) => Pivot.TopRight,
            (false, true) => Pivot.BottomLeft,
            (false, false) => Pivot.TopLeft,
        };
        borderSprite.Node.LocalPosition = new Vector3(0, up * BorderWay, 0);
        // Lines begin at the same place, on whichever side the bubble stands.
        tipLabel.Pivot = isTop ? Pivot.BottomLeft : Pivot.TopLeft;
        tipLabel.Node.LocalPosition = new Vector3(isLeft ? TextInset - _width : TextInset, up * TextWay, -1);
    }
}
