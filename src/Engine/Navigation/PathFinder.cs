using System.Numerics;

namespace Engine;

/// <summary>Finds short ways over a mesh. It keeps its lists, so that a search allocates nothing.</summary>
sealed class PathFinder(NavigationMesh mesh)
{
    readonly PriorityQueue<int, float> _open = new();
    readonly Visit[] _visits = new Visit[mesh.Count];
    readonly List<(Vector3 Right, Vector3 Left, int Into)> _doors = [];
    readonly List<(Vector3 Place, int Triangle)> _bends = [];
    int _search;

    /// <summary>Fills in the corners of the way, the goal as the last one.</summary>
    public void Find(int startTriangle, Vector3 start, int goalTriangle, Vector3 goal, List<Vector3> corners)
    {
        corners.Clear();
        _bends.Clear();
        if (!mesh.IsStraight(startTriangle, start, goal) && Search(startTriangle, start, goalTriangle, goal))
            Tighten(start, goal);
        _bends.Add((goal, goalTriangle));
        Shorten(startTriangle, start, corners);
    }

    /// <summary>From triangle to triangle, the most promising first; leaves the sides that the way crosses in order.</summary>
    bool Search(int startTriangle, Vector3 start, int goalTriangle, Vector3 goal)
    {
        _search++;
        _open.Clear();
        _visits[startTriangle] = new Visit(_search, -1, 0, 0, start);
        _open.Enqueue(startTriangle, 0);
        while (_open.TryDequeue(out var triangle, out _))
        {
            if (triangle == goalTriangle)
            {
                CollectDoors(goalTriangle);
                return true;
            }
            ref var here = ref _visits[triangle];
            if (here.IsDone)
                continue;
            here.IsDone = true;
            for (var side = 0; side < 3; side++)
            {
                var neighbour = mesh.Neighbour(triangle, side);
                if (neighbour < 0)
                    continue;
                var (right, left) = mesh.Side(triangle, side);
                var entry = Plan.Crossing(here.Entry, goal, right, left);
                var length = here.Length + Plan.Distance(here.Entry, entry);
                ref var there = ref _visits[neighbour];
                if (there.Search == _search && (there.IsDone || there.Length <= length))
                    continue;
                there = new Visit(_search, triangle, side, length, entry);
                _open.Enqueue(neighbour, length + Plan.Distance(entry, goal));
            }
        }
        return false;
    }

    void CollectDoors(int triangle)
    {
        _doors.Clear();
        for (var visit = _visits[triangle]; visit.CameFrom >= 0; visit = _visits[visit.CameFrom])
        {
            var (right, left) = mesh.Side(visit.CameFrom, visit.Side);
            _doors.Add((right, left, triangle));
            triangle = visit.CameFrom;
        }
        _doors.Reverse();
    }

    /// <summary>Pulls the way through the doors tight like a string; what remains are the corners that it bends around.</summary>
    void Tighten(Vector3 start, Vector3 goal)
    {
        _doors.Add((goal, goal, -1));
        var (bend, right, left) = (start, start, start);
        int rightDoor = -1, leftDoor = -1;
        for (var i = 0; i < _doors.Count; i++)
        {
            var door = _doors[i];
            if (Plan.Turn(bend, right, door.Right) >= 0)
            {
                if (right == bend || Plan.Turn(bend, left, door.Right) < 0)
                {
                    (right, rightDoor) = (door.Right, i);
                }
                else
                {
                    BendAt(left, leftDoor);
                    continue;
                }
            }
            if (Plan.Turn(bend, left, door.Left) <= 0)
            {
                if (left == bend || Plan.Turn(bend, right, door.Left) > 0)
                    (left, leftDoor) = (door.Left, i);
                else
                    BendAt(right, rightDoor);
            }

            void BendAt(Vector3 corner, int at)
            {
                if (corner != start && corner != goal)
                    _bends.Add((corner, _doors[at].Into));
                bend = right = left = corner;
                rightDoor = leftDoor = i = at;
            }
        }
    }

    /// <summary>The triangles of the search may make bends that nothing stands in the way of: these are left out.</summary>
    void Shorten(int triangle, Vector3 from, List<Vector3> corners)
    {
        for (var i = 0; i < _bends.Count; i++)
        {
            while (i + 1 < _bends.Count && mesh.IsStraight(triangle, from, _bends[i + 1].Place))
                i++;
            (from, triangle) = _bends[i];
            corners.Add(from);
        }
    }

    /// <param name="Search">Which search this belongs to: older ones count as never visited.</param>
    /// <param name="Side">The side of the triangle before through which the way came.</param>
    /// <param name="Length">Of the way so far.</param>
    record struct Visit(int Search, int CameFrom, int Side, float Length, Vector3 Entry)
    {
        public bool IsDone;
    }
}
