using Game.UI;

namespace Game.Features.Pets;

/// <summary>Shows the pets that the player has just got, or can catch now, one after the other.</summary>
public static class ProxyPetGetModule
{
    static readonly Screen<PetGetController> Won = new("Prefabs/Module/PetGet/PetGetPrefab");
    static readonly Screen<PetCatchController> ToCatch = new("Prefabs/Module/PetGet/PetGetPrefab2");

    static Queue<Action> Next => Lifetime.Get<Line>().Next;

    /// <param name="OnEffectComplet">Called when it has been shown; at once when there is nothing to show it with.</param>
    public static void OpenAndStart(Pet pet, Action? OnEffectComplet) => Present(PetMixRule.createPetDto(pet), OnEffectComplet);

    /// <summary>For a pet that is the player's already, and may not be like others of its kind.</summary>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void Present(PetDto pet, Action? OnEffectComplet) => Show(Won, OnEffectComplet, view => view.OpenAndStart(pet, OnEffectComplet));

    /// <summary>For a pet that has come through the gate.</summary>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenLiangYiMen(Pet pet, Action? OnEffectComplet) => Show(Won, OnEffectComplet, view => view.OpenLiangYiMen(pet, OnEffectComplet));

    /// <summary>For a pet that can be caught now.</summary>
    /// <param name="gameId">Of the battle.</param>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenPetCatch(string gameId, Pet pet, Action? OnEffectComplet) =>
        Show(ToCatch, OnEffectComplet, view => view.OpenAndStart(gameId, pet, OnEffectComplet));

    /// <summary>Ends all of them, also those that nobody has seen yet. Their callers hear nothing: what they wait for is over.</summary>
    public static void Close()
    {
        Next.Clear();
        CloseShown();
    }

    /// <summary>The player has seen one.</summary>
    internal static void GoOn(Action? OnEffectComplet)
    {
        CloseShown();
        Guard.Run(nameof(ProxyPetGetModule), OnEffectComplet);
        ShowNext();
    }

    static void Show<T>(Screen<T> screen, Action? finished, Action<T> start) where T : PetReveal
    {
        Next.Enqueue(() =>
        {
            if (screen.Open(LayerManager.Layer_PetGet) is { } view)
                start(view);
            else
                finished?.Invoke();
        });
        ShowNext();
    }

    static void ShowNext()
    {
        while (Won.Found is null && ToCatch.Found is null && Next.TryDequeue(out var show))
            show();
    }

    static void CloseShown()
    {
        Won.Close();
        ToCatch.Close();
    }

    sealed class Line : IPlayerState
    {
        public readonly Queue<Action> Next = [];
    }
}
