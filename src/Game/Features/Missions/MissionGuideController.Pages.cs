/*
 * Handles taps on the mission list and fits the ground behind it to its contents. A tap on a title
 * goes through ShowPage, which sets _showsAccepted and has UpdateMissionList refill the rows,
 * ending in LayOut. Sliding sets _isOpen first, and tweenFinish reads it to choose which button
 * appears.
 */
using Game.Model;
using Game.World;

namespace Game.Features.Missions;

/// <content>What can be tapped, and how much room the list takes.</content>
public sealed partial class MissionGuideController
{
    const float Margin = 12, HintHeight = 44;

    /// <summary>
    /// Taken from the ground's height in OnStart before the first LayOut, since LayOut overwrites
    /// that height.
    /// </summary>
    float _mostHeight;

    /// <summary>For the captions of a page that is open, and one that is not.</summary>
    public Colour OpenCaption { get; set; } = Colour.White;

    /// <inheritdoc cref="OpenCaption"/>
    public Colour IdleCaption { get; set; } = Colour.White;

    void LayOut()
    {
        // The table is arranged before it is measured. With the hint showing, the ground gets 44 +
        // 2 * 12 = 68, or _mostHeight if that is less.
        missionTable.LayOut();
        Hint.Active = _showsAccepted && _cells.Count == 0;
        var height = Hint.Active ? HintHeight : missionTable.Node.BoundsOfWidgets(missionTable.Node).Size.Y;
        ground.Node.Active = height > 0;
        ground.Size = ground.Size with { Y = Math.Min(height + 2 * Margin, _mostHeight) };
    }

    void OnClickMissionCell(PlayerMissionDto mission)
    {
        if (PlayerModel.Instance.CheckAutoHangUp())
            return;
        Guide.Lead(mission);
        Guide.UpdateMissioGuide(mission);
    }

    void OnClickMissionNpcCell(Npc npc) => Guide.FindNpc(npc, true);

    void OnShowAccepted() => ShowPage(true);

    void OnShowAcceptable() => ShowPage(false);

    /// <summary>The open page leads on to the window with all missions.</summary>
    void ShowPage(bool isAccepted)
    {
        if (_showsAccepted == isAccepted)
        {
            openMissionPanel();
            return;
        }
        // Set before UpdateMissionList, which reads it to choose the records and how each row is
        // filled.
        _showsAccepted = isAccepted;
        missionTitle_all.SpriteName = isAccepted ? SpriteName_AcceptedOn : SpriteName_AcceptedOff;
        missionTitle_avalb.SpriteName = isAccepted ? SpriteName_AcceptableOff : SpriteName_AcceptableOn;
        Paint(missionTitle_all, isAccepted);
        Paint(missionTitle_avalb, !isAccepted);
        missionTable.Node.GetAbove<ScrollView>()?.Reset();
        UpdateMissionList(null);
    }

    void Paint(Sprite title, bool isOpen)
    {
        if (title.Node.Parent!.GetBelow<Label>() is { } caption)
            caption.Colour = isOpen ? OpenCaption : IdleCaption;
    }

    void openMissionPanel() => MissionManager.Instance.TellListWanted();

    void OnClickOpen() => Slide(true);

    void OnClickHide() => Slide(false);

    void Slide(bool isOpen)
    {
        _isOpen = isOpen;
        // Neither button can be tapped during the slide; tweenFinish brings one back.
        btnOpen.Active = btnHide.Active = false;
        showHideTween.Play(!isOpen);
    }

    void tweenFinish() => (btnOpen.Active, btnHide.Active) = (!_isOpen, _isOpen);
}
