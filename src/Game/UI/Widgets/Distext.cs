namespace Game.UI;

/// <summary>Types a text onto a label, character by character.</summary>
public sealed class Distext
{
    /// <summary>As many letters of an alphabet as say what one Chinese character does.</summary>
    const int Letters = 3;

    readonly Label _label;
    readonly RepeatTimer _timer;
    readonly Action? _finished;
    string _content = "";
    int _position;

    /// <param name="breakTime">Seconds for each Chinese character.</param>
    /// <param name="finishDelegate">Called whenever the whole text stands.</param>
    public Distext(Label label, float breakTime, Action? finishDelegate = null)
    {
        (_label, _finished) = (label, finishDelegate);
        _label.Text = "";
        _timer = label.Node.Add<RepeatTimer>();
        _timer.Setup2Time(breakTime, Type);
    }

    public void Play(string? content)
    {
        _timer.Stop();
        _content = content ?? "";
        _position = 0;
        _label.Text = "";
        if (_content.Length == 0)
            Finish();
        else
            _timer.Play();
    }

    public bool IsPlaying() => _timer.isPlaying;

    public void GotoEnd()
    {
        _label.Text = _content;
        Finish();
    }

    public void Destroy()
    {
        _timer.Reset();
        if (_timer.IsAlive())
            _timer.Node.Destroy(_timer);
    }

    void Type()
    {
        _position = Math.Min(_content.Length, _position + (char.IsAscii(_content[_position]) ? Letters : 1));
        _label.Text = _content[.._position];
        if (_position == _content.Length)
            Finish();
    }

    void Finish()
    {
        _timer.Stop();
        _finished?.Invoke();
    }
}
