using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.World;

/// <summary>Lets it rain, snow or be misty before the camera, as the server says. Snow stays on the land, and rain wets it.</summary>
public sealed class WeatherController : Component
{
    const int Rain = 2, Snow = 3;
    const string Folder = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_";

    /// <summary>By the weather's id, which begins at 1; places are the camera's.</summary>
    static readonly (string Tip, string? Effect, Vector3 Place, Quaternion Turn)[] Kinds =
    [
        ("天晴了", null, default, default),
        ("下雨啦", "Rain", new(-0.46f, 5.192183f, 1.244861f), new(0.2961545f, -0.5787377f, 0.6764186f, 0.3461402f)),
        ("天上飘起了雪花", "Snow", new(0, 3.3f, 5), new(0.5788763f, -0.04290723f, -0.2338809f, 0.779975f)),
        ("起雾了", "Fog", new(0, 0, 5), Quaternion.Identity),
    ];

    /// <summary>The land changes in so many steps, seconds apart: a slow device paints all of it anew for each.</summary>
    const int StepsOfLand = 2;

    SceneObject? _effect;
    ParticleSystem? _mist;
    int _weatherId, _round;
    double _nextStep;
    bool _ignores, _isFirst = true;

    public static WeatherController? Instance => LayerManager.getWorldLayer()?.Get<WeatherController>();

    /// <summary>Clears the sky for a view or a story without weather, and brings the weather back after it.</summary>
    public void IgnoreWeather(bool ignore)
    {
        if (ignore == _ignores)
            return;
        _ignores = ignore;
        Show(ignore ? 1 : _weatherId);
        ChangeLand(1);
    }

    /// <summary>The weather of the scene; the player is told when it changes.</summary>
    public void Take(int weatherId)
    {
        if (weatherId == _weatherId || weatherId < 1 || weatherId > Kinds.Length)
            return;
        // What the sky is like at the start is no news, whether it is to be seen or not.
        var isNews = !_isFirst;
        (_weatherId, _isFirst) = (weatherId, false);
        if (_ignores)
            return;
        Show(weatherId);
        if (isNews && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD)
            TipManager.AddColorTip(I18nMessagesManager.gettext(Kinds[weatherId - 1].Tip), "a2fff5");
    }

    protected override void OnCreated() => WorldManager.Instance.OnSceneChanged += OnSceneChanged;

    protected override void OnUpdate()
    {
        // As pale as at noon, it would shine at night.
        if (_mist.IsAlive())
            _mist.Tint = SceneLook.Current.FogColour;
        if (Clock.Now < _nextStep)
            return;
        _nextStep = Clock.Now + 3;
        ChangeLand(1f / StepsOfLand);
    }

    protected override void OnDestroyed()
    {
        WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
        Clear();
        (SceneLook.Current.Snow, SceneLook.Current.Rain) = (0, 0);
    }

    void OnSceneChanged(SceneDto scene)
    {
        Take(scene.weatherId);
        ChangeLand(1);
    }

    /// <param name="most">How far it comes towards the weather of now, from 0 to 1.</param>
    void ChangeLand(float most)
    {
        var (look, weather) = (SceneLook.Current, _ignores ? 1 : _weatherId);
        look.Rain += Math.Clamp((weather == Rain ? 1 : 0) - look.Rain, -most, most);
        look.Snow += Math.Clamp((weather == Snow ? 1 : 0) - look.Snow, -most, most);
    }

    void Show(int weatherId)
    {
        Clear();
        if (weatherId < 1 || Kinds[weatherId - 1] is not { Effect: { } name, Place: var place, Turn: var turn })
            return;
        var round = _round;
        ResourceLoader.LoadAsync(Folder + name, asset =>
        {
            if (round != _round || IsDestroyed || asset?.assetSceneObject is not { } template || LayerManager.getWorldCamera() is not { } camera)
                return;
            AudioManager.Instance.PlayEffectSound("eff_game_" + name);
            _effect = camera.Node.AddChild(template);
            (_effect.LocalPosition, _effect.LocalRotation) = (place, turn);
            _mist = _effect.FindBelow("banks")?.Get<ParticleSystem>();
        });
    }

    /// <summary>An effect that is still loading does not come any more.</summary>
    void Clear()
    {
        _round++;
        if (_effect.IsAlive())
            _effect.Destroy();
        _effect = null;
    }
}
