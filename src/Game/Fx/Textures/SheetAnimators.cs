using System.Numerics;

namespace Game.Fx;

/// <summary>Shows the pictures of a sheet one after another by moving the texture.</summary>
public sealed class uvAnimation : Component
{
    /// <summary>The sheet's columns and lines; without them the whole texture is shown.</summary>
    public int column, line;

    /// <summary>How long each picture stays, in seconds.</summary>
    public float framePerSecond = 0.5f;

    /// <summary>Seconds before the first one.</summary>
    public float delayTime;

    /// <summary>How often the sheet is gone through.</summary>
    public int loopTime = 1;

    protected override void OnStart()
    {
        if (column > 0 && line > 0 && Node.Get<Renderer>()?.Material is { } material)
            StartRoutine(Play(material));
    }

    IEnumerator<Wait?> Play(Material material)
    {
        yield return Wait.Seconds(delayTime);
        for (var shown = 0; shown < loopTime * column * line; shown++)
        {
            material.SetOffsetUp("_MainTex", new Vector2((float)(shown % column) / column, (float)(shown / column % line) / line));
            yield return Wait.Seconds(framePerSecond);
        }
    }
}

/// <summary>Shows the pictures of a sheet at a rate, and may let the texture run over the surface as well.</summary>
public sealed class UVAnimator2 : Component
{
    /// <summary>The sheet's columns and lines; the first picture is on top.</summary>
    public int _uNum = 1, _vNum = 1;

    /// <summary>Pictures a second; at 0 the one of <see cref="_Index"/> stays.</summary>
    public float _FPS;

    /// <summary>How often the texture passes in a second.</summary>
    public float _uSpeed, _vSpeed;

    /// <summary>Otherwise it ends with the last picture.</summary>
    public bool _Loop = true;

    public int _Index;

    Material? _material;
    Vector2 _offset;
    float _time;
    bool _isOver;

    protected override void OnStart()
    {
        _material = Node.Get<Renderer>()?.Material;
        Show();
    }

    protected override void OnUpdate()
    {
        if (_FPS == 0 || _isOver)
            return;
        _time += Clock.Delta;
        _offset += new Vector2(_uSpeed, _vSpeed) * Clock.Delta;
        var (frame, total) = ((int)(_time * _FPS), Math.Max(1, _uNum * _vNum));
        _isOver = !_Loop && frame >= total;
        _Index = _isOver ? total - 1 : frame % total;
        Show();
    }

    void Show()
    {
        var (columns, lines) = (Math.Max(1, _uNum), Math.Max(1, _vNum));
        var cell = new Vector2((float)(_Index % columns) / columns, (float)(lines - 1 - _Index / columns) / lines);
        _material?.SetPlace("_TexMatrix", cell + _offset, new Vector2(1f / columns, 1f / lines));
    }
}

/// <summary>Shows the pictures of a sheet in step with the game's clock, so that all that show it look alike.</summary>
public sealed class UVOffsetScript : Component
{
    /// <summary>Pictures a second.</summary>
    public float scrollSpeed = 1;

    public string texturePropertyName = "_tex2";
    public int materialIndex;

    /// <summary>The first picture is on top.</summary>
    public int cols = 3, rows = 3;

    /// <summary>Otherwise it ends with the last picture.</summary>
    public bool loop = true;

    public bool stop;

    protected override void OnUpdate()
    {
        if (stop || cols < 1 || rows < 1 || Node.Get<Renderer>() is not { } renderer || materialIndex >= renderer.Materials.Length)
            return;
        var shown = (int)((long)(Clock.Now * scrollSpeed) % (cols * rows));
        renderer.Materials[materialIndex].SetOffset(texturePropertyName, new Vector2((float)(shown % cols) / cols, (float)(shown / cols) / rows));
        stop = !loop && shown == cols * rows - 1;
    }
}
