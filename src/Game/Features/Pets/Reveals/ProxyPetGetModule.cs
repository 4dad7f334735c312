using Game.UI;

namespace Game.Features.Pets;

/// <summary>Shows a pet that the player has just got.</summary>
public static class ProxyPetGetModule
{
    static readonly Screen<PetGetController> Won = new("Prefabs/Module/PetGet/PetGetPrefab");
    static readonly Screen<PetCatchController> ToCatch = new("Prefabs/Module/PetGet/PetGetPrefab2");

    /// <param name="OnEffectComplet">Called when it has been shown; at once when there is nothing to show it with.</param>
    public static void OpenAndStart(Pet pet, Action? OnEffectComplet) => Start(Won, OnEffectComplet, view => view.OpenAndStart(pet, OnEffectComplet));

    /// <summary>For a pet that has come through the gate.</summary>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenLiangYiMen(Pet pet, Action? OnEffectComplet) => Start(Won, OnEffectComplet, view => view.OpenLiangYiMen(pet, OnEffectComplet));

    /// <summary>For a pet that can be caught now.</summary>
    /// <param name="gameId">Of the battle.</param>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenPetCatch(string gameId, Pet pet, Action? OnEffectComplet) =>
        Start(ToCatch, OnEffectComplet, view => view.OpenAndStart(gameId, pet, OnEffectComplet));

    public static void Close()
    {
        Won.Close();
        ToCatch.Close();
    }

    static void Start<T>(Screen<T> screen, Action? finished, Action<T> start) where T : PetReveal
    {
        if (screen.Open(LayerManager.Layer_PetGet) is { } view)
        {
            start(view);
            return;
        }
        Close();
        finished?.Invoke();
    }
}
