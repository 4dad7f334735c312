/*
 * Blinks a map picture between white and grey through a repeating call that Play starts and Stop
 * cancels, and lets a region's cell mark itself as current and report clicks.
 */
namespace Game.Features.Maps;

/// <summary>A place on a large map, as a picture that can blink.</summary>
public abstract class MapCell : Component
{
    const double Period = 0.5;

    static readonly Colour Grey = new(143 / 255f, 143 / 255f, 143 / 255f);

    public bool isHere { get; protected set; }

    public bool flicker { get; private set; }

    protected Sprite? Picture => Node.GetBelow<Sprite>();

    public void Play()
    {
        // Cancels the earlier series; otherwise a second Play would leave two running, each
        // flipping flicker.
        Stop();
        // The first Blink flips this to false, so the blinking begins with grey.
        flicker = true;
        CallLater(Blink, 0, Period);
    }

    public void Stop() => CancelCalls(nameof(Blink));

    protected void Paint(bool isBright) => Picture?.Colour = isBright ? Colour.White : Grey;

    void Blink()
    {
        flicker = !flicker;
        Paint(flicker);
    }
}

/// <summary>A region on the map of the world.</summary>
public sealed class WorldButtonCell : MapCell
{
    public int AreaId { get; set; }

    public Action<int>? UpdateAreaMap { get; set; }

    public void SetData(bool isHere, Action<int> updateAreaMap)
    {
        UpdateAreaMap = updateAreaMap;
        SetIsHere(isHere);
    }

    /// <summary>
    /// Needs AreaId set beforehand: 1700 gives the sprite 1700h when b is true, else 1700.
    /// </summary>
    public void SetIsHere(bool b)
    {
        isHere = b;
        Picture?.SpriteName = b ? $"{AreaId}h" : $"{AreaId}";
    }

    public void OnClick() => UpdateAreaMap?.Invoke(AreaId);
}
