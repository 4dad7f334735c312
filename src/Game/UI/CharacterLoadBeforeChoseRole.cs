namespace Game.UI;

/// <summary>Tells what came before in lines that rise over a black sheet, and then goes on. Only the gallery shows it.</summary>
public sealed class CharacterLoadBeforeChoseRole : Component
{
    const string _timeName = "CharacterLoadBeforeChoseRole";
    const float FadeTime = 1.5f, Pause = 1;

    Action? _callBack;
    int _moveSpeed = 1;
    long _moveTime = 20000;
    bool _isOver;

    [FromFile] public Label _lblContent;
    [FromFile] public Label _clickLbl;

    /// <summary>Tells a story in rising lines on a black sheet of its own.</summary>
    /// <param name="callBack">Called at the end, or at once when there is no such screen.</param>
    /// <param name="fadeSpeed">How far the lines rise in a frame.</param>
    /// <param name="finishDelayTime">Seconds until all is told.</param>
    public static void FadeWithCharacterLoad(Action? callBack, string tip, float fadeSpeed, float finishDelayTime)
    {
        const string path = "Prefabs/CharacterLoadBeforeChoseRole/CharacterLoadBeforeChoseRole";
        if (LayerManager.AddScreen(path, LayerManager.Layer_FadeInOut)?.Get<CharacterLoadBeforeChoseRole>() is { } screen)
            screen.SetData(tip, callBack, (int)fadeSpeed, finishDelayTime);
        else
            callBack?.Invoke();
    }

    /// <param name="callBack">Called once, when all is told or the player has had enough.</param>
    /// <param name="moveSpeed">How far the lines rise in a frame.</param>
    /// <param name="moveTime">Seconds until all is told.</param>
    public void SetData(string tip, Action? callBack, int moveSpeed, float moveTime)
    {
        _clickLbl.Text = I18nMessagesManager.gettext("跳过");
        _lblContent.Text = tip;
        _callBack = callBack;
        _moveSpeed = Math.Max(1, moveSpeed);
        _moveTime = (long)(moveTime * 1000);
        AlphaTween.Begin(Node, FadeTime, 1);
        StartRoutine(Later(Start));
    }

    public void OnPass()
    {
        CoolDownManager.Instance.CancelCoolDown(_timeName);
        End();
    }

    /// <summary>Lets the lines rise at twice the speed, or as before.</summary>
    public void OnClickBgBoxCollider()
    {
        if (_isOver)
            return;
        var isFast = _moveSpeed == 1;
        (_moveSpeed, _moveTime) = isFast ? (2, _moveTime / 2) : (_moveSpeed / 2, _moveTime * 2);
        _clickLbl.Text = I18nMessagesManager.gettext(isFast ? "双击正常播放" : "双击快速播放");
        CoolDownManager.Instance.ResetCoolDownTime(_timeName, _moveTime);
    }

    protected override void OnDestroyed() => CoolDownManager.Instance.CancelCoolDown(_timeName);

    /// <summary>In real time, since the game may be held.</summary>
    static IEnumerator<Wait?> Later(Action step)
    {
        yield return Wait.RealSeconds(Pause);
        step();
    }

    void Start()
    {
        if (!_isOver && !CoolDownManager.Instance.SetupCoolDown(_timeName, _moveTime, Rise, End))
            End();
    }

    void Rise(long left)
    {
        _moveTime = left;
        _lblContent.Node.LocalPosition += new System.Numerics.Vector3(0, _moveSpeed, 0);
    }

    void End()
    {
        if (_isOver)
            return;
        _isOver = true;
        _clickLbl.Text = "";
        Guard.Run(_timeName, _callBack);
        StartRoutine(Later(Node.Destroy));
    }
}
