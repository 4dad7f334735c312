/*
 * Fills the formula window as soon as the screen hands it over, and does nothing more when it gets
 * null.
 */
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Shows which pets make another one.</summary>
public static class ProxyFormulaModule
{
    static readonly Screen<FormulaController> Window = new("Prefabs/Module/FormulaPrefab/FormulaContainer", isLarge: true);

    public static void Open(PetDto petDto) => Window.Open(LayerManager.Layer_FourModule, givesRoom: true)?.Open(petDto);

    public static void Close() => Window.Close();
}
