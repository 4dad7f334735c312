using System.Numerics;
using Game.Assets;

namespace Game.Battle;

/// <summary>The arrow from a pet to the one at whom it aims. It grows, and then stays until it is taken away; both its ends follow them.</summary>
public sealed class BattleDrawLine : Component
{
    const int Points = 20, TailPoints = 2, HeadPoints = 3;
    const float GrowTime = 2, BodyWidth = 0.2f, TailWidth = 0.24f, HeadWidth = 0.42f, Height = 0.07f;
    const string Pictures = "Textures/BattleTextures/Arrow";

    readonly Vector3[] _points = new Vector3[Points];
    PetController? _source, _target;
    Vector3 _from, _bend, _to;
    float _time;

    [FromFile] public BattleArrow Body, Head, Tail;

    /// <summary>To an enemy, or to one's own side.</summary>
    public enum ArrowType { ARROW1, ARROW2 }

    public void SetArrowType(ArrowType type)
    {
        foreach (var (part, name) in ((BattleArrow, string)[])[(Body, "Body"), (Head, "Head"), (Tail, "Tail")])
            part.Band.Material?.SetTexture("_MainTex", ResourceLoader.Load<Texture>($"{Pictures}{name}{(int)type + 1}"));
    }

    /// <param name="bend">How far its middle lies aside.</param>
    public void DrawPosition(PetController source, PetController target, Vector3 bend) => (_source, _target, _bend) = (source, target, bend);

    public void StartDrawing()
    {
        (_time, Node.Active) = (0, true);
        FindEnds();
        Draw();
    }

    public void StopDrawing() => Node.Active = false;

    protected override void OnLateUpdate()
    {
        if (!FindEnds() && _time >= GrowTime)
            return;
        _time = Math.Min(GrowTime, _time + Clock.Delta);
        Draw();
    }

    /// <returns>False if both stand where they stood.</returns>
    bool FindEnds()
    {
        if (!_source.IsAlive() || !_target.IsAlive())
            return false;
        var up = new Vector3(0, Height, 0);
        var before = (_from, _to);
        (_from, _to) = (_source.Standing + up, _target.Standing + up);
        return before != (_from, _to);
    }

    void Draw()
    {
        var grown = _time / GrowTime;
        var middle = (_from + _to) / 2 + _bend;
        for (var i = 0; i < Points; i++)
        {
            var along = i * grown / Points;
            _points[i] = Vector3.Lerp(Vector3.Lerp(_from, middle, along), Vector3.Lerp(middle, _to, along), along);
        }
        Tail.Draw(_points.AsSpan(0, TailPoints), TailWidth);
        Body.Draw(_points.AsSpan(TailPoints - 1, Points - TailPoints - HeadPoints + 2), BodyWidth);
        Head.Draw(_points.AsSpan(Points - HeadPoints), HeadWidth);
    }
}
