namespace Game.Features.Guides;

/// <summary>Lets the light around the bubble come and go, with another picture each time when there are several.</summary>
public sealed class GuideTipBGMovie : Component
{
    /// <summary>Frames from dark to bright.</summary>
    const int ChangeTime = 40;

    readonly string[] _spriteNames = ["guide_tip_bg1"];
    Sprite _sprite = null!;
    int _currentTime, _index;
    bool _fadesOut;

    protected override void OnCreated() => _sprite = Node.Get<Sprite>()!;

    protected override void OnUpdate()
    {
        var share = (float)_currentTime / ChangeTime;
        _sprite.Alpha = _fadesOut ? 1 - share : share;
        if (++_currentTime < ChangeTime)
            return;
        _currentTime = 0;
        if (_fadesOut)
            _sprite.SpriteName = _spriteNames[_index = (_index + 1) % _spriteNames.Length];
        _fadesOut = !_fadesOut;
    }
}
