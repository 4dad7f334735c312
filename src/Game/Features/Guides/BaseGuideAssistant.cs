using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>One tip of the little helper. It waits for the main screen before it shows itself.</summary>
public sealed class BaseGuideAssistant : Component
{
    /// <summary>The bubble stands on the window's upper edge and hides none of its words.</summary>
    const float AboveWindow = 82, WindowDepth = 5;

    /// <summary>In seconds before the player's eyes. Who hasn't followed by then doesn't want to, and it takes much of the picture.</summary>
    const float Stay = 60;

    [FromFile] public SceneObject UIFrame;
    [FromFile] public Label Title;
    [FromFile] public Label Tips;
    [FromFile] public Label Content;
    [FromFile] public SceneObject Close;

    LittleHelper _info = null!;
    IDisposable? _corner;
    bool _isShown;
    float _stood;

    public int Grade => _info.grade;

    /// <summary>It tells of what is still to come.</summary>
    public bool IsOutlook => _info.type == LittleHelper.LittleHelperType_ComingSoon;

    /// <summary>The tip goes only when the player follows it, which he can't to what is still to come.</summary>
    bool IsForced => _info.force && !IsOutlook;

    public void Init(LittleHelper row)
    {
        _info = row;
        I18nMessagesManager.SetPlayerRuntimeLabelText(Title, row.subject);
        I18nMessagesManager.SetPlayerRuntimeLabelText(Tips, row.tip);
        I18nMessagesManager.SetPlayerRuntimeLabelText(Content, row.description);
        Title.Colour = row.type switch
        {
            LittleHelper.LittleHelperType_Function => Colour.Parse("8dc396"),
            LittleHelper.LittleHelperType_Illustrations => Colour.Parse("f0cd44"),
            LittleHelper.LittleHelperType_Play => Colour.Parse("ff4b4b"),
            LittleHelper.LittleHelperType_ComingSoon => Colour.Parse("4cadff"),
            _ => Title.Colour,
        };
        UIFrame.Active = false;
        Close.Active = !IsForced;
    }

    protected override void OnEnabled()
    {
        if (_isShown)
            Stand();
    }

    protected override void OnDisabled() => _corner?.Dispose();

    protected override void OnLateUpdate()
    {
        if (_isShown)
        {
            if ((_stood += Clock.RealDelta) >= Stay)
                Leave(needGuide: false);
            return;
        }
        // It takes the pointer from no guide that has the whole screen, and the way to the next mission comes first.
        if (UIManager.Instance.GetMainUIObj() is not { ActiveInHierarchy: true } || IsForced && PointToGameObject.Instance?.IsForceMode() is true
            || GuideManager.Instance.IsLeadingToMission)
            return;
        UIFrame.Active = _isShown = true;
        GuideAssistantManager.Instance.AddHelperShowTime(_info);
        Stand();
        if (!IsForced)
            return;
        PointToGameObject.Instance?.PointTo(Node, guideTip: "点击小助手引导", offsetY: AboveWindow, keepGuide: true, dir: GuideTipDirection.LeftTop, offsetZ: WindowDepth);
        // He should stay and read.
        if (WorldManager.Instance.GetHeroView() is { } hero && MissionGuidePathFinder.Instance.IsPathFinding(hero.Position))
            MissionGuidePathFinder.Instance.ClearNpcPath();
    }

    void Stand() => _corner = UIManager.Instance.HelperCorner.Take(Node.Name);

    void OnClose()
    {
        if (!IsForced)
            Leave(needGuide: false);
    }

    void OnClickText()
    {
        if (!IsOutlook)
            Leave(needGuide: true);
    }

    void Leave(bool needGuide)
    {
        Node.Destroy();
        GuideAssistantManager.Instance.ProcessAssistantMessage(_info, needGuide);
    }
}
