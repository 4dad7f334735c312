namespace Game.UI;

/// <summary>The treasure bowl, a tab of the newcomers' window.</summary>
public static class ProxyJuBaoPotModule
{
    const string NAME = "Prefabs/Module/JuBaoPot/JuBaoPotPrefab";

    public static void Open()
    {
        PlayerModel.Instance.UpdateCornucopia(static () => Screens.Find<JuBaoPotController>(NAME)?.UpdateRebateBtnState());
        Screens.Open(NAME);
    }

    public static void Close() => Screens.Close(NAME);
}
