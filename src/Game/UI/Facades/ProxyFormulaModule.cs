/*
 * Opens the window on the fourth module layer at the large scale and hands the pet to its
 * controller, if there is one.
 */
namespace Game.UI;

/// <summary>Shows which pets make another one.</summary>
public static class ProxyFormulaModule
{
    const string NAME = "Prefabs/Module/FormulaPrefab/FormulaContainer";

    public static void Open(PetDto petDto) => Screens.Open(NAME, LayerManager.Layer_FourModule, Screens.Large)?.GetBelow<IFormulaController>()?.Open(petDto);

    public static void Close() => Screens.Close(NAME);
}

interface IFormulaController
{
    void Open(PetDto petDto);
}
