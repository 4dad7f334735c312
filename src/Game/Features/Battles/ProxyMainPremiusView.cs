using Game.Battle;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>The cards among which the player picks his reward after a battle.</summary>
public sealed class ProxyMainPremiusView : IPlayerState
{
    const int Depth = -5;

    static readonly Screen<MainPremiusView> Cards = new("Prefabs/Module/MainPremiusPrefab/PremiumsView", isLarge: true);

    int _windowId;
    bool _showsTip, _isOpen;

    static ProxyMainPremiusView Current => Lifetime.Get<ProxyMainPremiusView>();

    /// <summary>The dialog that offers gold, to be closed with the cards.</summary>
    public static int premiumsWindowId { get => Current._windowId; set => Current._windowId = value; }

    public static bool IsShowPremiumsTip { get => Current._showsTip; set => Current._showsTip = value; }

    /// <summary>While the cards are there, no item can be used that would change them.</summary>
    public static bool IsInPremiumState { get => Current._isOpen; set => Current._isOpen = value; }

    /// <param name="_backDestroyBattle">Called when the cards are gone; at once when there are none to show.</param>
    /// <param name="_gameVideoId">Null for the battle that is running.</param>
    public static void Open(DrawAction? _action, Action _backDestroyBattle, string? _gameVideoId)
    {
        if (_action is not null && (_gameVideoId ?? BattleManager.Instance.GetCurrentGameVideo()?.id) is { } gameId
            && Cards.OpenFull(Depth) is { } view)
            view.SetData(_action, _backDestroyBattle, gameId);
        else
            _backDestroyBattle();
    }

    public static void Close() => Cards.Close();
}
