namespace Game.App;

/// <summary>What the player has chosen to see.</summary>
public sealed class SystemSetting
{
    bool _showsFollowPets = true;

    static SystemSetting Current => Lifetime.Get<SystemSetting>();

    /// <summary>Pets walk beside their masters.</summary>
    public static bool ShowFollowPet { get => Current._showsFollowPets; set => Current._showsFollowPets = value; }
}
