namespace Game.UI;

/// <summary>Shows a pet that the player has just got.</summary>
public static class ProxyPetGetModule
{
    const string NAME = "Prefabs/Module/PetGet/PetGetPrefab";
    const string NAME2 = "Prefabs/Module/PetGet/PetGetPrefab2";

    /// <param name="OnEffectComplet">Called when it has been shown; at once when there is nothing to show it with.</param>
    public static void OpenAndStart(Pet pet, Action? OnEffectComplet)
    {
        UIManager.Instance.HideGuideAssistant();
        Start(Screens.Open(NAME, LayerManager.Layer_PetGet)?.GetBelow<IPetGetController>(), OnEffectComplet, view => view.OpenAndStart(pet, OnEffectComplet));
    }

    /// <summary>For a pet that has come through the gate.</summary>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenLiangYiMen(Pet pet, Action? OnEffectComplet) =>
        Start(Screens.Open(NAME, LayerManager.Layer_PetGet)?.GetBelow<IPetGetController>(), OnEffectComplet, view => view.OpenLiangYiMen(pet, OnEffectComplet));

    /// <summary>For a pet that can be caught now.</summary>
    /// <param name="gameId">Of the battle.</param>
    /// <inheritdoc cref="OpenAndStart"/>
    public static void OpenPetCatch(string gameId, Pet pet, Action? OnEffectComplet)
    {
        UIManager.Instance.HideGuideAssistant();
        Start(Screens.Open(NAME2, LayerManager.Layer_PetGet)?.GetBelow<IPetCatchController>(), OnEffectComplet, view => view.OpenAndStart(gameId, pet, OnEffectComplet));
    }

    public static void Close()
    {
        UIManager.Instance.ShowGuidAssistant();
        Screens.Close(NAME);
        Screens.Close(NAME2);
    }

    static void Start<T>(T? view, Action? finished, Action<T> start) where T : class
    {
        if (view is not null)
        {
            start(view);
            return;
        }
        Close();
        finished?.Invoke();
    }
}

interface IPetGetController
{
    void OpenAndStart(Pet pet, Action? OnEffectComplet);

    void OpenLiangYiMen(Pet pet, Action? OnEffectComplet);
}

interface IPetCatchController
{
    void OpenAndStart(string gameId, Pet pet, Action? OnEffectComplet);
}
