using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;

namespace Game.World;

/// <summary>Walks a pet after its master, and lets it stroll around him when he stands for long.</summary>
public sealed class PetFollowInfo : Component
{
    /// <summary>Nearer than this the pet stands.</summary>
    const float Near = 1.2f;

    const float StrollRadius = 2;

    /// <summary>How far from its master a small pet has room at his side. A large one needs half its length besides his shoulder.</summary>
    const float Arm = 0.9f, Shoulder = 0.6f;

    /// <summary>How exactly it stands before its master when it hides him: 1 is on a line with the camera.</summary>
    const float Before = 0.6f;

    const double StrollPeriod = 30;

    /// <summary>Where its master has no room beside him it stands in him, and soon takes a few steps.</summary>
    const double FirstStroll = 1.5;

    NavigationAgent? _agent;
    AnimationPlayer? _animation;
    SceneObject? _model;
    Vector3 _ownerPlace;
    bool _stands = true;
    bool _strolls;
    float _arm = Arm;

    public required SceneObject Owner { get; init; }

    public required Pet Pet { get; init; }

    /// <summary>The pet can be seen, or never will be.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Puts the pet at its master's side, where it stays for a while.</summary>
    public void MoveBeside()
    {
        if (!Owner.IsAlive())
        {
            Stand();
            return;
        }
        var place = Beside(Owner.Position);
        Stand(place == Owner.Position ? FirstStroll : StrollPeriod);
        Node.Position = place;
        // A large one stands farther away than where it would follow him.
        _strolls = true;
    }

    /// <summary>Gives the model back and goes.</summary>
    public void Leave()
    {
        ResourcePoolManager.Instance.Despawn(_model);
        Node.Destroy();
    }

    protected override void OnCreated() => ResourcePoolManager.Instance.Spawn(ModelPaths.GetCharacterPrefabPath(Pet.style), asset =>
    {
        if (asset is SceneObject model)
            Shape(model);
        TakeModel(asset as SceneObject);
    }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);

    protected override void OnUpdate()
    {
        if (_agent is null)
            return;
        if (Owner.IsAlive())
            KeepNear();
        else if (!_stands)
            Stand();
        var clip = _agent is { IsActive: true, HasPath: true } || Pet.keepRun == 1 ? "run" : "idle";
        if (_animation is not null && _animation.Current != clip)
            _animation.CrossFade(clip);
    }

    /// <summary>At its master's side where there is room, and where neither hides the other from the player.</summary>
    /// <param name="from">It doesn't walk through him to get there.</param>
    Vector3 Beside(Vector3 from)
    {
        var side = _arm * (LayerManager.getWorldCamera() is { Node: var camera } ? Vector3.Normalize(camera.Right with { Y = 0 }) : Owner.Right);
        if (Vector3.Dot(from - Owner.Position, side) < 0)
            side = -side;
        Vector3? crowded = null;
        foreach (var way in (ReadOnlySpan<Vector3>)[side, -side])
        {
            if (!Navigation.Nearest(Owner.Position + way, Arm / 2, out var place))
                continue;
            if (!IsTaken(place))
                return place;
            crowded ??= place;
        }
        return crowded ?? Owner.Position;
    }

    /// <summary>It would hide somebody there, perhaps the very one to whom its master talks.</summary>
    bool IsTaken(Vector3 place) => WorldManager.Instance.GetNpcView()?.GetNpcs().Values.Any(unit =>
        unit.IsAlive() && unit.Node.Active && Vector3.Distance(unit.Node.Position, place) < _arm) is true;

    /// <summary>It stands in its master, or between him and the player.</summary>
    bool IsInTheWay()
    {
        var way = (Node.Position - Owner.Position) with { Y = 0 };
        if (way.Length() < _arm)
            return true;
        if (LayerManager.getWorldCamera() is not { Node: var camera })
            return false;
        var view = (camera.Position - Owner.Position) with { Y = 0 };
        return Vector3.Dot(way, view) > Before * way.Length() * view.Length();
    }

    /// <summary>Gives the model the size and look that the pet has beside its master.</summary>
    void Shape(SceneObject model)
    {
        AppUtils.SetPetLook(model, Pet.id, scale_: true, displayEff: false, battlePet: true);
        var size = Pet.followScale == 0 ? 1 : Pet.followScale / 10000f;
        model.LocalScale *= size;
        Utility.SetPetShadow(model, Pet.population switch { 1 => 0.5f * size, 2 => 2 * size, 3 => 5 * size, _ => 0.5f });
        if (AppUtils.AnimationOf(model) is { } animation)
            foreach (var action in (ReadOnlySpan<string>)["run", "idle"])
                AppUtils.PlayAnimation(animation, action);
    }

    void TakeModel(SceneObject? model)
    {
        IsReady = true;
        if (IsDestroyed)
            ResourcePoolManager.Instance.Despawn(model);
        if (IsDestroyed || model is null)
            return;
        _model = model;
        model.SetParent(Node, keepWorldPlace: false);
        if (Pet.population > 1 && model.GetBelow<SkinnedMeshRenderer>() is { LocalBounds.Size: var size })
        {
            var reach = MathF.Max(size.X, size.Z) / 2 * model.LocalScale.X;
            _arm = Shoulder + reach;
            // It would darken the ground far around, and the master with it.
            if (model.GetBelow<BlobShadow>() is { } shadow)
                shadow.Girth = MathF.Min(shadow.Girth, reach);
        }
        _animation = model.GetBelow<AnimationPlayer>();
        if (_animation is not null)
            (_animation.AnimatesOffScreen, _animation.Wrap) = (true, Wrap.Loop);
        if (Pet.effects is [_, ..])
            model.GetOrAdd<FollowTrail>().SetEffectsAndRefresh(Pet.effects);
        if (Owner.IsAlive() && Owner.Get<PlayerView>()?.GetSimpleQVPlayerDto() is { } master)
            PetFollowNameAndMark.Add(Node, Pet, master.id, Owner.Get<PlayerNameAndTitle>() is { HasSword: true });
        _agent = Node.Add<NavigationAgent>();
        MoveBeside();
    }

    void KeepNear()
    {
        _strolls &= Owner.Position == _ownerPlace;
        if (_strolls)
            return;
        var isNear = Vector3.Distance(Node.Position, Owner.Position) < Near;
        if (isNear && !_stands)
            Stand();
        else if (!isNear && _stands)
            Follow();
        else if (isNear && IsInTheWay() && Owner.Get<PlayerView>()?.IsStop() is true)
            StepAside();
    }

    void StepAside()
    {
        (_ownerPlace, _strolls) = (Owner.Position, true);
        WalkTo(Beside(Node.Position));
    }

    void Follow()
    {
        _stands = false;
        if (Owner.Get<PlayerView>() is { } owner)
            _agent!.Speed = owner.Speed;
        CancelCalls();
        WalkToOwner();
        CallLater(WalkToOwner, 1, 1);
    }

    void WalkToOwner()
    {
        if (Owner.IsAlive())
            WalkTo(Owner.Position);
    }

    void Stand(double stays = StrollPeriod)
    {
        _stands = true;
        _strolls = false;
        CancelCalls();
        if (Owner.IsAlive())
            _ownerPlace = Owner.Position;
        if (_agent is null)
            return;
        CallLater(Stroll, stays, StrollPeriod);
        _agent.ClearPath();
        _agent.Enabled = false;
    }

    void Stroll()
    {
        if (!Owner.IsAlive())
            return;
        _strolls = true;
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.PI);
        WalkTo(Owner.Position + new Vector3(cos, 0, sin) * StrollRadius);
    }

    void WalkTo(Vector3 place)
    {
        _agent!.Enabled = true;
        _agent.SetDestination(place);
    }
}
