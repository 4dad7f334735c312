namespace Game.UI;

/// <summary>Where the main screen shows what the player has, for effects that fly there.</summary>
public interface IPurse
{
    Label PointLabel { get; }

    Label GoldLabel { get; }
}
