namespace Game.Features.Activities;

/// <summary>A floor on the bar of the tower, which shines once the player has been there.</summary>
public sealed class TowerMark : Component
{
    static readonly Colour Reached = Colour.Parse("ffff83");

    [FromFile] public SceneObject Lit;
    [FromFile] public SceneObject Dark;
    [FromFile] public Label Label;

    public void SetReached(bool isReached)
    {
        (Lit.Active, Dark.Active) = (isReached, !isReached);
        Label.Colour = isReached ? Reached : Colour.White;
    }
}
