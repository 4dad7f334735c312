using System.Globalization;

namespace Game.Features.Activities;

/// <summary>A day of the month.</summary>
public sealed class SignDayItem : Component
{
    Action<int>? _chosen;
    int _day;

    /// <summary>All of the cell; days of the last month have none.</summary>
    [FromFile] public SceneObject Face;

    [FromFile] public Label dayLbl;
    [FromFile] public SceneObject signBoarded;

    /// <summary>The day brings gold.</summary>
    [FromFile] public SceneObject yuanbao;

    [FromFile] public SceneObject goods;

    /// <summary>The player looks at it.</summary>
    [FromFile] public SceneObject curShow;

    /// <summary>It was missed, and made up for later.</summary>
    [FromFile] public SceneObject reSignBoard;

    public void Show(int day, PlayerCheckInDto record, bool isChosen, Action<int> chosen)
    {
        (_day, _chosen) = (day, chosen);
        Face.Active = day > 0;
        var isSigned = record.checkInDays.Contains(day);
        dayLbl.Text = Texts.createColorText(day.ToString(CultureInfo.InvariantCulture), isSigned ? "f1b74c" : isChosen ? "2aff00" : "ffffff");
        reSignBoard.Active = record.fallCheckInDays.Contains(day);
        signBoarded.Active = isSigned && !reSignBoard.Active;
        curShow.Active = isChosen;
        var rewards = DataCache.getDtoByCls<ItemConfig>(DataCache.getDtoByCls<CheckInDaily>(day)?.itemConfigId ?? 0)?.itemId ?? [];
        // The last one that has a picture counts.
        var pictured = rewards.FindLast(static id => id == QVVirtualItem.VirtualItemEnum_GOLD || DataCache.getDtoByCls<GeneralItem>(id) is Props);
        yuanbao.Active = pictured == QVVirtualItem.VirtualItemEnum_GOLD;
        goods.Active = pictured != 0 && !yuanbao.Active;
    }

    void OnClick()
    {
        if (_day > 0)
            _chosen?.Invoke(_day);
    }
}

/// <summary>A reward for so many days of a month. It glows when the player can have it.</summary>
public sealed class SignBoardBoxController : Component
{
    Action<SignBoardBoxController>? _callBackSelectBox;

    [FromFile] public Label Days;
    [FromFile] public SceneObject receivedSprite;
    [FromFile] public SceneObject Glow;

    public CheckInAccumulate? Row { get; private set; }

    public void SetBoxData(CheckInAccumulate row, PlayerCheckInDto record, Action<SignBoardBoxController> callBackSelectBox)
    {
        (Row, _callBackSelectBox) = (row, callBackSelectBox);
        Days.Text = Texts.toText(I18nMessagesManager.gettext("{}天"), $"{row.id}");
        receivedSprite.Active = record.receiveAccumulateDays.Contains(row.id);
        Glow.Active = ProxySignBoardModule.IsDue(record, row);
    }

    void OnClick() => _callBackSelectBox?.Invoke(this);
}
