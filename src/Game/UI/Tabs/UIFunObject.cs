using System.Numerics;

namespace Game.UI;

/// <summary>The button of one function in a <see cref="BtnScrollBarController"/>.</summary>
public sealed class UIFunObject : Component
{
    const float Smaller = 0.8f;

    static readonly Colour Dark = Colour.FromBits(0x454545ff);

    string _type = "";

    [FromFile] public Label label;
    [FromFile] public Sprite bg;

    /// <summary>The picture, which is named like the function.</summary>
    [FromFile] public Sprite name;

    /// <summary>Holds all that grows when the button is chosen.</summary>
    [FromFile] public SceneObject go;

    public void Init(string type)
    {
        label.Text = "";
        name.SpriteName = _type = type;
    }

    /// <summary>The function's key.</summary>
    public string getType() => _type;

    public void setSelect(bool b)
    {
        go.LocalScale = new Vector3(b ? 1 : Smaller);
        bg.Colour = name.Colour = b ? Colour.White : Dark;
    }
}
