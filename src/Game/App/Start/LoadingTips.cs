/*
 * Reads translated tips from an XML asset and shows them on one label in an endless routine,
 * fading each in and out. StartLoadingTips may be called again: it replaces the list and the
 * running routine.
 */
using Game.Assets;

namespace Game.App;

/// <summary>Shows one tip after the other while the player has to wait.</summary>
public sealed class LoadingTips : Component
{
    const float FadeSeconds = 0.5f;

    string[] _tipsList = [];
    int _tipsIndex;

    [FromFile] public Label label;

    /// <summary>How long a tip stays, in seconds.</summary>
    public float repeatTime { get; set; } = 3;

    public void StartLoadingTips()
    {
        if (ResourceLoader.Load<TextAsset>("Setting/LoadingTipsData") is not { } file)
            return;
        _tipsList = [.. PlainXml.Parse(file.Text).Root!.Elements().Select(static tip => I18nMessagesManager.gettext(tip.Value))];
        // Two routines at once would fight over the label's text and alpha.
        StopRoutines();
        // An empty list would make Play divide by zero.
        if (_tipsList.Length > 0)
            StartRoutine(Play());
    }

    /// <summary>
    /// With four tips and index 1, the step is 1 to 3, giving 2, 3 or 0; a single tip repeats.
    /// </summary>
    IEnumerator<Wait?> Play()
    {
        while (true)
        {
            // Any but the last one.
            _tipsIndex = (_tipsIndex + 1 + Random.Shared.Next(Math.Max(1, _tipsList.Length - 1))) % _tipsList.Length;
            label.Text = _tipsList[_tipsIndex];
            label.Alpha = 0;
            AlphaTween.Begin(label.Node, FadeSeconds, 1);
            // The wait includes the fade in, so by default a tip stands fully visible for 3 of its
            // 4 seconds.
            yield return Wait.RealSeconds(FadeSeconds + repeatTime);
            AlphaTween.Begin(label.Node, FadeSeconds, 0);
            yield return Wait.RealSeconds(FadeSeconds);
        }
    }
}
