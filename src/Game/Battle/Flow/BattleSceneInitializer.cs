using Game.UI;

namespace Game.Battle;

/// <summary>Puts up the battle's interface, and starts all that is on the stage in its order.</summary>
public sealed class BattleSceneInitializer : Component
{
    const float Size = 2.2f, StartDelay = 0.01f, FadeDelay = 0.1f, FadeTime = 0.5f;

    [FromFile] public BattleController battleController;

    public void Initialize(GameVideo gameVideo, bool demo)
    {
        var screen = ModuleManager.Instance.OpenModule(BattleManager.Interface, 1);
        if (screen is not null)
        {
            screen.LocalScale = new(Size, Size, 1);
            // The commands lie on the battle's own screen, and what they do on the stage.
            foreach (var button in screen.GetAllBelow<ButtonMessage>())
                button.Target ??= battleController.Node;
        }
        battleController.Panels.TakeInterface(screen);
        CallLater(StartGame, StartDelay);
    }

    void StartGame()
    {
        BattleManager.Instance.Layer.Get<BattleNetworkHandler>()?.StartNetworkHandling(battleController);
        battleController.Panels.FreshMonsterStateUI();
        CallLater(static () => ScreenFadeInOut.FadeIn(null, FadeTime), FadeDelay);
    }
}
