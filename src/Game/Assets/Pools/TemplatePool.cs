using System.Numerics;

namespace Game.Assets;

/// <summary>What a spawn pool allows each template.</summary>
/// <param name="Limit">Objects that may be out at once.</param>
/// <param name="TakesOldest">At the limit the oldest object comes back; without it the spawn gives none.</param>
/// <param name="KeepsIdle">Seconds for which a template without objects out is kept.</param>
/// <param name="KeepsUnused">The same, counted from the last time that any object came or went.</param>
sealed record PoolRules(
    int Limit = int.MaxValue, bool TakesOldest = false, double KeepsIdle = double.PositiveInfinity, double KeepsUnused = double.PositiveInfinity)
{
    /// <summary>While there are more objects than this, those who have waited longest are destroyed, a few at a time.</summary>
    public int CullAbove { get; init; } = int.MaxValue;

    /// <summary>Seconds before each time.</summary>
    public double CullDelay { get; init; } = 60;

    public int CullMaxPerPass { get; init; } = 5;

    /// <summary>How many objects wait from the start. No pool of this client makes any before they are needed.</summary>
    public int PreloadAmount { get; init; }

    /// <summary>Over how many frames they are made; 0 for at once.</summary>
    public int PreloadFrames { get; init; }

    /// <summary>Seconds before the first of these frames.</summary>
    public double PreloadDelay { get; init; }
}

/// <summary>The objects made of one template: some are out, the others wait to be handed out again.</summary>
/// <param name="waitingRoom">Is switched off, so that nobody sees who waits there, even if a former user switches him on.</param>
sealed class TemplatePool(object template, PoolRules rules, SceneObject waitingRoom)
{
    readonly List<PoolMember> _out = [];
    readonly Queue<PoolMember> _waiting = new();
    double _lastUse = GameLoop.Current.Clock.Now;
    double _idleSince = double.PositiveInfinity;
    double _nextCull = double.PositiveInfinity;
    long _turns;

    /// <summary>The loaded asset itself.</summary>
    public object Template => template;

    public int OutCount => _out.Count;

    /// <summary>With those who wait.</summary>
    public int Count => _out.Count + _waiting.Count;

    /// <summary>Nobody has needed the template for so long that it can go.</summary>
    public bool IsOver(double now)
    {
        if (now - _idleSince >= rules.KeepsIdle && _out.Count > 0)
            _idleSince = double.PositiveInfinity;
        return _out.Count == 0 && (now - _idleSince >= rules.KeepsIdle || now - _lastUse > rules.KeepsUnused);
    }

    /// <summary>An object at the origin, or the asset itself when it is none to be copied; null at the limit.</summary>
    public object? Spawn()
    {
        _lastUse = GameLoop.Current.Clock.Now;
        if (template is not SceneObject model)
            return template;
        if (_out.Count >= rules.Limit)
            MakeRoom();
        while (_waiting.TryDequeue(out var member))
        {
            if (member.IsAlive())
                return HandOut(member, model);
        }
        if (_out.Count >= rules.Limit)
            return null;
        return HandOut(Make(model, null), model);
    }

    /// <summary>Lets objects wait until there are so many, or as many as may be out.</summary>
    public void Preload(int count)
    {
        while (template is SceneObject model && Count < Math.Min(count, rules.Limit))
            _waiting.Enqueue(Make(model, waitingRoom));
    }

    /// <summary>To be called from time to time.</summary>
    public void Cull(double now)
    {
        if (now < _nextCull)
            return;
        for (var i = 0; i < rules.CullMaxPerPass && Count > rules.CullAbove && _waiting.TryDequeue(out var oldest); i++)
            oldest.Node.Destroy();
        PlanCull(now);
    }

    public void Despawn(PoolMember member)
    {
        if (member.Place < 0)
        {
            Log.Error($"{member.Node.Path} has been handed back already");
            return;
        }
        _lastUse = GameLoop.Current.Clock.Now;
        Remove(member);
        _waiting.Enqueue(member);
        member.Restore();
        member.Node.Active = false;
        member.Node.SetParent(waitingRoom, keepWorldPlace: false);
        if (double.IsPositiveInfinity(_nextCull))
            PlanCull(_lastUse);
    }

    /// <summary>An object has been destroyed by others.</summary>
    public void Forget(PoolMember member)
    {
        if (member.Place >= 0)
            Remove(member);
    }

    /// <summary>Destroys all objects, also those that are out.</summary>
    public void DestroyAll()
    {
        while (_out is [.., var last])
        {
            Remove(last);
            last.Node.Destroy();
        }
        while (_waiting.TryDequeue(out var member))
            member.Node.Destroy();
    }

    void PlanCull(double now) => _nextCull = Count > rules.CullAbove ? now + rules.CullDelay : double.PositiveInfinity;

    PoolMember Make(SceneObject model, SceneObject? parent)
    {
        var copy = model.Copy(parent);
        copy.Name += $"{Count + 1:000}";
        var member = copy.Add<PoolMember>();
        member.Pool = this;
        member.Remember(model);
        return member;
    }

    SceneObject HandOut(PoolMember member, SceneObject model)
    {
        member.Place = _out.Count;
        member.Turn = ++_turns;
        _out.Add(member);
        var node = member.Node;
        node.StopMotions();
        node.LocalPosition = Vector3.Zero;
        node.LocalRotation = Quaternion.Identity;
        node.LocalScale = model.LocalScale;
        if (node.Parent == waitingRoom)
            node.SetParent(waitingRoom.Parent, keepWorldPlace: false);
        node.Active = true;
        return node;
    }

    void Remove(PoolMember member)
    {
        var last = _out[^1];
        (_out[member.Place], last.Place) = (last, member.Place);
        _out.RemoveAt(_out.Count - 1);
        member.Place = -1;
        if (_out.Count == 0 && double.IsPositiveInfinity(_idleSince))
            _idleSince = GameLoop.Current.Clock.Now;
    }

    void MakeRoom()
    {
        // Objects destroyed in this frame are told at its end.
        for (var i = _out.Count - 1; i >= 0; i--)
            if (!_out[i].IsAlive())
                Remove(_out[i]);
        if (rules.TakesOldest && _out.Count >= rules.Limit)
            Despawn(_out.MinBy(static member => member.Turn)!);
    }
}
