using System.Numerics;
using Game.Assets;

namespace Game.App;

/// <summary>
/// The stage on which the boy and the girl stand back to back. It turns by half when it is dragged, and brings the other one
/// to the front.
/// </summary>
public sealed class RoleStage : Component
{
    const float DegreesPerSecond = 180, LeastDrag = 0.5f;

    /// <summary>For so many the hero in front walks, then he runs.</summary>
    const float Strides = 4;

    const float CameraDistance = 6.8f;

    /// <summary>Where the chosen hero stands among the pets.</summary>
    const float Aside = 1.15f, Behind = 1.7f;

    /// <summary>Both heroes can be seen, left of the middle, and who is in front looks back.</summary>
    static readonly Vector3 CameraAngles = new(8, 40, 0), CameraTarget = new(0.82f, 0.85f, -0.69f);

    SceneObject? _world, _table;
    AnimationPlayer? _boy, _girl;
    float _left;
    bool _turnsRight, _isHeld;

    /// <summary>Another hero has come to the front.</summary>
    public event Action? Turned;

    /// <summary>Of the hero in front.</summary>
    public int Gender { get; private set; } = Random.Shared.Next(2);

    public Camera? Camera { get; private set; }

    /// <summary>The player may turn it.</summary>
    public bool CanTurn { get; set; } = true;

    AnimationPlayer? Front => Gender == QVPlayerDto.Gender_Male ? _boy : _girl;

    /// <summary>Begins with this one in front.</summary>
    public void BeginWith(int gender)
    {
        Gender = gender;
        Rest();
    }

    /// <summary>Brings the other hero to the front.</summary>
    public void Turn(bool right)
    {
        if (_left > 0 || !CanTurn)
            return;
        Gender = 1 - Gender;
        (_turnsRight, _left) = (right, 180);
    }

    /// <summary>Leaves the stage to others: who was chosen bows behind them. Or brings both heroes back to their places.</summary>
    public void StepBack(bool isChosen)
    {
        if (_left > 0)
            EndTurn();
        var (front, other) = Gender == QVPlayerDto.Gender_Male ? (_boy, _girl) : (_girl, _boy);
        if (front is null || other is null)
            return;
        other.Node.Active = !isChosen;
        if (isChosen)
        {
            Place(front.Node, Aside, Behind);
            front.CrossFade("sure");
        }
        else
        {
            PlaceHeroes();
            Rest();
        }
    }

    /// <summary>Adds somebody who looks at the viewer.</summary>
    /// <param name="right">Metres from the middle of the picture.</param>
    /// <param name="back">Metres behind the front of the stage.</param>
    public AnimationPlayer? Invite(string model, float right, float back)
    {
        if (Camera is null || Figure.Add(_world!, model, "idle", "win") is not { } guest)
            return null;
        Place(guest.Node, right, back);
        guest.SetWrap("win", Wrap.Once);
        guest.Play("idle");
        return guest;
    }

    protected override void OnCreated()
    {
        _world = new SceneObject(nameof(RoleStage));
        Camera = (Camera)_world.AddChild("Camera").Add(new Camera
        {
            IsCloseUp = true,
            FieldOfView = 32,
            Near = 1,
            Far = 160,
            LayerMask = ~Layers.Mask(InterfaceStage.LayerName),
            // It is day there, whatever the last player has seen.
            Look = new SceneLook(),
        });
        Camera.Node.LocalAngles = CameraAngles;
        Camera.Node.LocalPosition = CameraTarget - Camera.Node.Forward * CameraDistance;
        if (ResourceLoader.Load<SceneObject>("Scenes/BattleScene_11") is { } land)
            land.Copy(_world);
        _table = _world.AddChild("Table");
        _boy = AddHero("Hero/Boy/Skeleton/boy_bip_01");
        _girl = AddHero("Hero/Girl/Skeleton/girl_bip_01");
        PlaceHeroes();
        Rest();
    }

    protected override void OnUpdate()
    {
        if (_left > 0)
        {
            var step = Math.Min(_left, DegreesPerSecond * Clock.Delta);
            _left -= step;
            _table!.LocalAngles += new Vector3(0, _turnsRight ? -step : step, 0);
            if (_left > 0)
                return;
            EndTurn();
        }
        if (Front is { Current: "walk" or "run", Progress: >= Strides })
            ChangeGait();
    }

    protected override void OnDestroyed() => _world?.Destroy();

    void OnDrag(Vector2 pixels)
    {
        if (_isHeld || Math.Abs(pixels.X) < LeastDrag)
            return;
        _isHeld = true;
        Turn(pixels.X > 0);
    }

    void OnPress(bool isDown) => _isHeld = false;

    /// <summary>Lets somebody look at the viewer.</summary>
    static void Place(SceneObject node, float right, float back)
    {
        var turn = SceneObject.FromAngles(new Vector3(0, CameraAngles.Y, 0));
        node.Position = CameraTarget with { Y = 0 } + Vector3.Transform(new Vector3(right, 0, back), turn);
        node.Angles = new Vector3(0, CameraAngles.Y + 180, 0);
    }

    /// <summary>Back to back.</summary>
    void PlaceHeroes()
    {
        if (_boy is not null)
            (_boy.Node.LocalPosition, _boy.Node.LocalAngles) = (new Vector3(-0.05f, 0, -1.1f), new Vector3(0, 200, 0));
        if (_girl is not null)
            (_girl.Node.LocalPosition, _girl.Node.LocalAngles) = (new Vector3(-0.03f, 0, 1.07f), new Vector3(0, 20, 0));
    }

    AnimationPlayer? AddHero(string model)
    {
        var hero = Figure.Add(_table!, model, "idle", "walk", "run", "sure");
        hero?.Play("idle");
        return hero;
    }

    /// <summary>The one in front has the viewer's eyes, the other one waits.</summary>
    void Rest()
    {
        _table!.LocalAngles = new Vector3(0, Gender == QVPlayerDto.Gender_Male ? 10 : 190, 0);
        var back = Gender == QVPlayerDto.Gender_Male ? _girl : _boy;
        back?.CrossFade("idle");
        ChangeGait();
    }

    void EndTurn()
    {
        _left = 0;
        Rest();
        Turned?.Invoke();
    }

    void ChangeGait() => Front?.CrossFade(Front.Current == "walk" ? "run" : "walk");
}
