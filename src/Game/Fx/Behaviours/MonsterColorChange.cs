/*
 * Tints each material of one renderer and puts the noted colours back after a short time. OnStart
 * notes the colours in material order, changeColor overwrites them and starts the clock, and
 * OnUpdate restores them once MaxTime has passed. The outline calls share only the renderer with
 * this: they set another colour, which is neither noted nor put back here.
 */
namespace Game.Fx;

/// <summary>Lets a clip flash the colour of a model, or colour its ink line.</summary>
public sealed class MonsterColorChange : Component
{
    const string Colouring = "color", Line = "_OutlineColor";

    /// <summary>How long a flash takes, in seconds.</summary>
    const float MaxTime = 0.2f;

    readonly List<Colour> _oldColor = [];
    bool _isNeedChange;
    float _curTime;

    public Renderer? rend;

    /// <summary>
    /// A call during a flash sets the clock back to 0, so the tint lasts MaxTime from the latest
    /// call.
    /// </summary>
    public void changeColor(float col_r, float col_g, float col_b, float col_a)
    {
        (_isNeedChange, _curTime) = (true, 0);
        foreach (var material in rend?.Materials ?? [])
            material.SetColour(Colouring, new Colour(col_r, col_g, col_b, col_a));
    }

    /// <param name="time">Plays no part.</param>
    public void changeStill(float time) => Node.Get<AnimationPlayer>()?.Stop();

    public void changeNPCOutLine(float alpha) => SetLine(new Colour(1, 1, 1, alpha));

    public void changeOutLine(float alpha) => SetLine(new Colour(1, 0, 0, alpha));

    protected override void OnStart()
    {
        foreach (var material in rend?.Materials ?? [])
            _oldColor.Add(material.GetColour(Colouring));
    }

    protected override void OnUpdate()
    {
        if (!_isNeedChange)
            return;
        _curTime += Clock.Delta;
        if (_curTime < MaxTime)
            return;
        _isNeedChange = false;
        var materials = rend?.Materials ?? [];
        // Index i pairs a material with its noted colour; the second bound guards against a
        // renderer that has gained materials since OnStart.
        for (var i = 0; i < materials.Length && i < _oldColor.Count; i++)
            materials[i].SetColour(Colouring, _oldColor[i]);
    }

    void SetLine(Colour colour)
    {
        foreach (var material in rend?.Materials ?? [])
            material.SetColour(Line, colour);
    }
}
