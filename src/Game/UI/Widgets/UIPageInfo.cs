namespace Game.UI;

/// <summary>Says which page of a list its node is.</summary>
public sealed class UIPageInfo : Component
{
    public int page;
}
