using System.Numerics;

namespace Engine;

/// <summary>
/// Walks its node over the navigation mesh, and keeps it there when code moves it. Agents go through each other.
/// </summary>
public sealed class NavigationAgent : Component
{
    /// <summary>How near to the mesh the node must come to stand on it.</summary>
    const float Reach = 1;

    /// <summary>How far code may move the node off the mesh before the agent lets it go.</summary>
    const float Hold = 5;

    readonly List<Vector3> _corners = [];
    NavigationMesh? _mesh;
    Vector3 _place;
    Vector3 _nodePlace;
    int _triangle = -1;
    int _next;
    float _pace;

    /// <summary>Metres a second.</summary>
    public float Speed { get; set; } = 3.5f;

    /// <summary>Metres a second that it gains in a second.</summary>
    public float Acceleration { get; set; } = 1000;

    /// <summary>Degrees that it turns in a second.</summary>
    public float AngularSpeed { get; set; } = 1000;

    /// <summary>Stands still but keeps its path.</summary>
    public bool IsStopped { get; set; }

    /// <summary>False while the agent is not active.</summary>
    public bool IsOnMesh
    {
        get
        {
            if (!IsActive)
                return false;
            Follow();
            return _triangle >= 0;
        }
    }

    public bool HasPath => _next < _corners.Count;

    /// <summary>Along the path; exactly 0 without one, hence also on arrival.</summary>
    public float RemainingDistance
    {
        get
        {
            var distance = 0f;
            var from = _place;
            for (var i = _next; i < _corners.Count; i++)
            {
                distance += Plan.Distance(from, _corners[i]);
                from = _corners[i];
            }
            return distance;
        }
    }

    /// <summary>
    /// Finds the path at once. A goal that can't be reached stands for the nearest point that can.
    /// </summary>
    /// <returns>False when the agent is off the mesh or not active, or the goal is no place.</returns>
    public bool SetDestination(Vector3 goal)
    {
        if (!IsOnMesh || !float.IsFinite(goal.X + goal.Y + goal.Z))
            return false;
        var triangle = _mesh!.Reachable(_triangle, goal, out goal);
        _next = 0;
        _mesh.Paths.Find(_triangle, _place, triangle, goal, _corners);
        if (RemainingDistance == 0)
            ClearPath();
        return true;
    }

    public void ClearPath()
    {
        _corners.Clear();
        _next = 0;
    }

    protected internal override void OnEnabled()
    {
        GameLoop.Current.Get<AgentSystem>().Add(this);
        Follow();
    }

    protected internal override void OnDisabled() => Forget();

    protected internal override void OnCopied() => Forget();

    internal void Advance(float seconds)
    {
        Follow();
        if (_triangle < 0)
            return;
        _pace = HasPath && !IsStopped ? MathF.Min(Speed, _pace + Acceleration * seconds) : 0;
        var from = _place;
        var left = _pace * seconds;
        while (left > 0 && HasPath)
        {
            var corner = _corners[_next];
            var distance = Plan.Distance(_place, corner);
            if (distance <= left)
                _next++;
            else
                corner = Vector3.Lerp(_place, corner, left / distance);
            left -= distance;
            _triangle = _mesh!.Slide(_triangle, _place, corner, out _);
            _place = corner with { Y = _mesh.HeightAt(_triangle, corner) };
        }
        if (!HasPath)
            ClearPath();
        Face(_place - from, seconds);
        PutNode();
    }

    /// <summary>Finds its place on the mesh again when code has moved the node, or when there is another mesh.</summary>
    void Follow()
    {
        var mesh = Navigation.Mesh;
        var position = Node.Position;
        if (mesh == _mesh && position == _nodePlace)
            return;
        var isShortWay = mesh == _mesh && _triangle >= 0 && Vector3.DistanceSquared(position, _place) < 1;
        if (isShortWay)
            _triangle = mesh!.Slide(_triangle, _place, position, out _place);
        else
            _triangle = mesh?.Place(position, mesh == _mesh && _triangle >= 0 ? Hold : Reach, out _place) ?? -1;
        (_mesh, _nodePlace) = (mesh, position);
        if (_triangle < 0)
            ClearPath();
        else if (HasPath)
            SetDestination(_corners[^1]);
    }

    void PutNode()
    {
        if (Node.Position == _place)
            return;
        Node.Position = _place;
        _nodePlace = Node.Position;
    }

    void Face(Vector3 way, float seconds)
    {
        if (way.X == 0 && way.Z == 0)
            return;
        var now = Node.Forward;
        var turn = MathF.Atan2(way.X, way.Z) - MathF.Atan2(now.X, now.Z);
        turn = MathF.IEEERemainder(turn, MathF.Tau);
        var most = AngularSpeed * seconds * MathF.PI / 180;
        Node.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(now.X, now.Z) + Math.Clamp(turn, -most, most), 0, 0);
    }

    void Forget()
    {
        ClearPath();
        _mesh = null;
        _triangle = -1;
        _pace = 0;
    }
}

/// <summary>Moves all agents, in game time.</summary>
sealed class AgentSystem : ComponentSystem<NavigationAgent>
{
    public override FramePhase Phase => FramePhase.Agents;

    protected override void Step(NavigationAgent agent) => agent.Advance(GameLoop.Current.Clock.Delta);
}
