namespace Game.App;

/// <summary>How far a download is, in words. It never goes back, and guesses the time that is left from the last seconds.</summary>
sealed class DownloadProgress
{
    const double SampleSeconds = 5;

    /// <summary>The bar creeps as far by itself while the first package is on its way.</summary>
    const float FirstPercent = 10, Creep = 0.1f;

    long _total, _done, _sampled;
    double _nextSample;
    long _speed;
    float _crept;

    /// <summary>From 0 to 1.</summary>
    public float Share => _total == 0 ? 0 : Math.Max((float)_done / _total, _crept / 100);

    public string Text
    {
        get
        {
            if (_total == 0)
                return "";
            var done = Math.Max(_done, _total * (int)_crept / 100);
            var amount = $"{done}/{_total}KB ({done * 100 / _total}%)  ";
            if (_speed == 0)
                return amount + I18nMessagesManager.gettext("正在计算时间");
            var seconds = Math.Max(1, (_total - _done) / _speed);
            return amount + I18nMessagesManager.gettext("预计{0}" + (seconds > 60 ? "分钟" : "秒")).Replace("{0}", (seconds > 60 ? seconds / 60 : seconds).ToString());
        }
    }

    /// <param name="total">In KB, like all amounts here.</param>
    public void Begin(long total, double now)
    {
        _total = total;
        _done = 0;
        _sampled = 0;
        _speed = 0;
        _crept = 0;
        _nextSample = now + SampleSeconds;
    }

    public void Report(int done) => _done = Math.Clamp(done, _done, _total);

    /// <summary>To be called in each frame.</summary>
    public void Step(double now)
    {
        _crept = Math.Min(FirstPercent, _crept + Creep);
        if (_total == 0 || now < _nextSample)
            return;
        _speed = (long)((_done - _sampled) / SampleSeconds);
        (_sampled, _nextSample) = (_done, now + SampleSeconds);
    }
}
