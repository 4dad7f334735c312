using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Maps;

/// <summary>
/// The hunt for a treasure, on the main screen: in which scene it lies, and once the hero is there, whether he gets warmer. There he digs.
/// </summary>
public sealed partial class TreasureController : Component
{
    const int None = -1;

    static readonly Colour _fromColor = Colour.White, _toColor = new(1, 0.92156863f, 0.015686275f);

    long _map = None;
    Treasure? _treasure;

    [FromFile] public Label _treasureSceneName;
    [FromFile] public Sprite _treasureSprite;
    [FromFile] public TreasureGuide _treasureGuide;

    /// <summary>Drives the pulse of the picture.</summary>
    [FromFile] public FactorTween _customAnimation;

    /// <summary>Which way the treasure lies on the screen, in degrees, and whether he still has to go there. Every frame in its scene.</summary>
    public event Action<float, bool>? onTreasureAngleUpdate;

    public event Action<string>? onTreasureDistanceDescriptionNotify;

    public static TreasureController? Instance
    {
        get => Lifetime.Get<Holder>().Controller is { } live && live.IsAlive() ? live : null;
        private set => Lifetime.Get<Holder>().Controller = value;
    }

    static SceneObject? Hero => WorldManager.Instance.GetHeroView();

    static TreasureManager Maps => TreasureManager.Instance;

    string MapId => _map.ToString(CultureInfo.InvariantCulture);

    /// <param name="itemUniqueId">Of the map in the bag.</param>
    /// <returns>False when it leads nowhere.</returns>
    public bool SetTreasure(long itemUniqueId, int treasureId)
    {
        if (DataCache.getDtoByCls<Treasure>(treasureId) is not { } treasure)
        {
            Log.Warning($"No treasure {treasureId}");
            TipManager.AddRedTip(I18nMessagesManager.gettext("藏宝图无效"));
            return false;
        }
        var isNew = _map == None;
        (_map, _treasure) = (itemUniqueId, treasure);
        Maps.AddUsedTreasure(MapId, treasureId);
        Maps.SetTreasureToUsing(MapId);
        NameScene();
        if (isNew)
        {
            Node.Active = true;
            RefreshTable();
        }
        return true;
    }

    /// <summary>Digs where the hero stands, or shows him where to go.</summary>
    public void OnDigUpTreasureButtonClicked()
    {
        if (_treasure is not { } treasure)
            return;
        if (!SameScene())
        {
            TellPlace(treasure);
            return;
        }
        if (Hero is not { Position: var hero })
            return;
        if (DistanceTo(hero) > treasure.radius)
            _treasureGuide.Show();
        else
            Ask(TreasureService.digTreasure(MapId, (int)hero.X, (int)hero.Z), I18nMessagesManager.gettext("挖宝中..."));
    }

    /// <summary>A stone of the heavenly eye finds the treasure from anywhere.</summary>
    public void OnTTYButtonClicked()
    {
        if (_treasure is not { } treasure)
            return;
        var stone = GameRules.GetStaticConfigValue(QVStaticConfigs.TREASURE_SHORTCUT_PROP, 0);
        if (PacketModel.Instance.getPropNumByID(stone) < 1)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需要天眼石"));
        else if (treasure.scene is { sceneType: SceneMap.SceneType_Duplication or SceneMap.SceneType_Maze })
            TipManager.AddRedTip(I18nMessagesManager.gettext("当前场景不能使用天眼石"));
        else
        {
            if (Hero is { Position: var hero })
                WorldManager.Instance.VerifyWalk(hero.X, hero.Z, WorldView.CurrentCameraId);
            Ask(TreasureService.shortCut(MapId), "short cutting!");
        }
    }

    /// <summary>The hunt is over.</summary>
    public void Reset()
    {
        if (_map == None)
            return;
        Log.Info("Reset");
        Maps.ClearUsingTreasure();
        (_map, _treasure) = (None, null);
        Node.Active = false;
        _treasureGuide.Hide();
    }

    /// <summary>The pieces of the screen around this one close up.</summary>
    public void RefreshTable() => Node.GetAbove<Table>()?.IsFlagged = true;

    /// <summary>Tells what has come of digging.</summary>
    public static void HandleTreasureEvent(int type)
    {
        if (type is Treasure.Event_Chest or Treasure.Event_Find3 or Treasure.Event_Find4)
            return;
        var text = I18nMessagesManager.gettext(type == Treasure.Event_Guards ? "出现宝藏守卫" : "宝藏被别人挖走了");
        Log.Info(text);
        if (type == Treasure.Event_Guards)
            TipManager.AddGreenTip(text);
        else
            TipManager.AddRedTip(text);
    }

    internal static void TellPlace(Treasure treasure) =>
        TipManager.AddGreenTip(I18nMessagesManager.gettext("宝藏在") + TreasureTipGroup.GetTreasureDescription(treasure));

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Log.Error("There must be only one instance");
            return;
        }
        Instance = this;
        _customAnimation.WhenChanged = factor => _treasureSprite.Colour = Colour.Mix(_fromColor, _toColor, Math.Clamp(factor, 0, 1));
        (_customAnimation.Easing, _customAnimation.Repeat) = (Easing.Linear, Repeat.PingPong);
        PacketModel.Instance.OnPacketItemUpDate += OnPacketItemUpDate;
        CancelAnimation();
        Node.Active = false;
    }

    protected override void OnDestroyed()
    {
        PacketModel.Instance.OnPacketItemUpDate -= OnPacketItemUpDate;
        // The next main screen may have its own already.
        if (Lifetime.Get<Holder>().Controller == this)
            Instance = null;
    }

    void NameScene() => _treasureSceneName.Text = I18nMessagesManager.gettext(_treasure?.scene?.name) ?? "";

    /// <summary>The map may have been sold.</summary>
    void OnPacketItemUpDate()
    {
        if (_map == None || PacketModel.Instance.getData()?.Exists(stack => stack.uniqueId == MapId) is true)
            return;
        Maps.RemoveUsedTreasure(MapId);
        Reset();
    }

    void Ask(Request<TreasureResultDto> request, string loadingTip)
    {
        var map = _map;
        ServiceRequestAction.requestServer(request, loadingTip, reply =>
        {
            HandleTreasureEvent(reply.type);
            if (reply.type != Treasure.Event_Guards)
                Maps.RemoveUsedTreasure(map.ToString(CultureInfo.InvariantCulture));
            // The bag may have told of it before, and another hunt may have begun.
            if (_map == map)
                Reset();
        });
    }

    sealed class Holder
    {
        public TreasureController? Controller;
    }
}
