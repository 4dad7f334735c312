namespace Game.UI;

/// <summary>Shows banners in the middle of the screen.</summary>
public static class ProxyQuestionModule
{
    const string MissionTipsName = "Prefabs/Module/Question/MissionTips";

    /// <param name="isSkill">The text says itself what has happened.</param>
    public static void MissionAcceptTips(string tips, bool isSkill = false) => MissionTips(tips, 0, isSkill);

    /// <inheritdoc cref="MissionAcceptTips"/>
    public static void MissionCompletesTips(string tips, bool isSkill = false) => MissionTips(tips, 3, isSkill);

    /// <param name="type">3 for a completed mission, 0 for an accepted one.</param>
    /// <inheritdoc cref="MissionAcceptTips"/>
    public static void MissionTips(string tips, int type, bool isSkill)
    {
        if (OpenTips() is not { } banner)
            return;
        banner.SetTips(tips, type, isSkill);
        Lifetime.Get<Banners>().PlaceMission(banner);
    }

    /// <summary>For what the player has got.</summary>
    public static void ShowGreenTips(string tips)
    {
        Notices.Current.Tell(tips);
        if (OpenTips() is not { } banner)
            return;
        banner.SetGreenBgTips(tips);
        Lifetime.Get<Banners>().Place(banner);
    }

    /// <summary>For what he has lost.</summary>
    public static void ShowRedTips(string tips)
    {
        if (OpenTips() is not { } banner)
            return;
        banner.SetRedBgTips(tips);
        Lifetime.Get<Banners>().Place(banner);
    }

    static MissonTips? OpenTips() => LayerManager.AddScreen(MissionTipsName, LayerManager.Layer_MissonTips)?.Get<MissonTips>();

    /// <summary>Decides where banners stand and which older ones make room.</summary>
    sealed class Banners
    {
        const int MostStacked = 5;
        const float Pitch = 70, MissionPitch = 30;

        /// <summary>The oldest first.</summary>
        readonly List<MissonTips> _stack = [];
        MissonTips? _first, _second;

        /// <summary>Two at most: a third one takes the place of the first.</summary>
        public void PlaceMission(MissonTips banner)
        {
            if (_first.IsAlive() && !_second.IsAlive())
            {
                _second = banner;
                MoveTo(banner, -MissionPitch);
                return;
            }
            if (_first.IsAlive())
                _first.Node.Active = false;
            _first = banner;
        }

        /// <summary>The newest stands lowest; one too many stays where it is until its time is over.</summary>
        public void Place(MissonTips banner)
        {
            _stack.Add(banner);
            _stack.RemoveAll(static old => old.IsDestroyed);
            if (_stack.Count > MostStacked)
                _stack.RemoveAt(0);
            for (var i = 0; i < _stack.Count; i++)
                MoveTo(_stack[i], (_stack.Count - 1 - i) * Pitch);
        }

        static void MoveTo(MissonTips banner, float y) => banner.Node.LocalPosition = banner.Node.LocalPosition with { Y = y };
    }
}
