/*
 * Sets the translated text first and then fits the background to the label's measured bounds, so
 * text of 100 by 30 gets a background of 140 by 50.
 */
using System.Numerics;

namespace Game.World;

/// <summary>A bubble as large as what is said in it.</summary>
public sealed class PopoObject : Component
{
    const float Room = 20;

    [FromFile] public Label _paopaoLabel;
    [FromFile] public Sprite _paopaoBackgroundTrans;

    public void Say(string text)
    {
        _paopaoLabel.Text = I18nMessagesManager.gettext(text);
        var bounds = _paopaoLabel.Node.BoundsOfWidgets(Node);
        _paopaoBackgroundTrans.Size = new Vector2(bounds.Size.X + 2 * Room, bounds.Size.Y + Room);
        // Centres it on the text but keeps its depth.
        _paopaoBackgroundTrans.Node.LocalPosition = bounds.Centre with { Z = _paopaoBackgroundTrans.Node.LocalPosition.Z };
    }
}
