using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>A unit that does something when the hero comes to it. He is sent there first when he is far.</summary>
public abstract class TriggerNpcUnit : BaseNpcUnit
{
    /// <summary>Who can't come nearer, since something stands between, is near enough from here.</summary>
    const float FarthestReach = 3;

    /// <summary>Around it, in degrees: where the hero may stand when others are in his way.</summary>
    static readonly float[] Turns = [0, 50, -50, 100, -100];

    bool _isReached;

    /// <summary>Where the hero has run into it; null once he has left it.</summary>
    Vector3? _touchedFrom;

    /// <summary>Off from when it has fired until the hero goes elsewhere.</summary>
    public bool IsReady { get; set; } = true;

    /// <summary>The hero is on his way to it.</summary>
    public bool IsAwaited
    {
        get;
        private set
        {
            field = value;
            StandOrWalk();
        }
    }

    /// <summary>The hero talks to it, or has asked for a battle with it.</summary>
    protected bool IsEngaged
    {
        get;
        set
        {
            field = value;
            StandOrWalk();
        }
    }

    /// <summary>It has a reason not to walk about.</summary>
    protected virtual bool Stands => IsAwaited || IsEngaged || _touchedFrom is not null;

    protected static HeroView? Hero => WorldManager.Instance.GetHeroView()?.Get<HeroView>();

    protected static bool IsInWorld => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    protected virtual float CheckDistance => 1;

    /// <summary>How far before it the hero stops.</summary>
    protected virtual float Room => 0;

    protected float DistanceToHero => Hero is { } hero ? Vector3.Distance(hero.Node.Position, Node.Position) : float.PositiveInfinity;

    public virtual void Reset()
    {
        IsReady = true;
        IsAwaited = false;
        _isReached = false;
    }

    /// <summary>The hero wants something of it.</summary>
    public virtual void Trigger()
    {
        if (!IsReady || Hero is not { } hero)
            return;
        if (_isReached || DistanceToHero < CheckDistance)
        {
            (IsAwaited, _isReached) = (false, false);
            MissionGuidePathFinder.Instance.CheckNpcFinded(Npc);
            DoTrigger();
        }
        else
        {
            IsAwaited = true;
            hero.WalkToPoint(PlaceFor(hero));
        }
    }

    /// <summary>Notices when the hero arrives, and fires in the frame after that.</summary>
    /// <returns>True when it has fired.</returns>
    internal bool Tick()
    {
        if (!IsReady || !IsAwaited)
            return false;
        if (_isReached)
        {
            Trigger();
            return true;
        }
        if (Hero is not { } hero || DistanceToHero >= (hero.IsStop() ? FarthestReach : CheckDistance))
            return false;
        _isReached = true;
        hero.StopAndIdle();
        return false;
    }

    /// <summary>The hero runs into it, or leaves it again.</summary>
    internal void Touch(bool isTouched)
    {
        _touchedFrom = isTouched ? Hero?.Node.Position : null;
        StandOrWalk();
    }

    protected override void OnEnabled() => StandOrWalk();

    /// <summary>While it is hidden, nobody tells that the hero leaves it.</summary>
    protected override void OnDisabled() => _touchedFrom = null;

    /// <summary>Whenever a reason to stand comes or goes, and when its walk begins.</summary>
    protected void StandOrWalk() => Node.Get<NpcWalkAI>()?.SetEnabled(!Stands);

    protected abstract void DoTrigger();

    /// <summary>Lets the hero turn to it, and not stand inside it.</summary>
    protected void Receive(HeroView hero)
    {
        hero.StopAndIdle();
        if (_touchedFrom is { X: not 0, Z: not 0 } place)
            hero.StopWalk(place);
        hero.Node.FaceTo(Node.Position);
    }

    /// <summary>From here to the hero; to the front where he stands in the same place.</summary>
    protected Vector3 WayTo(HeroView hero)
    {
        var way = (hero.Node.Position - Node.Position) with { Y = 0 };
        return way.Length() > 0.1f ? Vector3.Normalize(way) : Node.Forward;
    }

    /// <summary>Before it, beside whoever is there already.</summary>
    Vector3 PlaceFor(HeroView hero)
    {
        var way = Room * WayTo(hero);
        if (Room > 0 && WorldManager.Instance.worldView is { } view)
            foreach (var turn in Turns)
            {
                var place = Node.Position + Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
                if (!view.IsTaken(place))
                    return place;
            }
        return Node.Position + way;
    }

    protected static void Refuse(string reason) => TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
}
