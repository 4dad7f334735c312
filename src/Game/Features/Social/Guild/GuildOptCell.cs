/*
 * Shows one thing that can be done with a member in the options panel and marks it when clicked.
 * The number in _type decides all: the caption, whether it is allowed, and which rank's places are
 * counted. setOpt has to run first, since the member comes from the panel and the rights from
 * GuildModel.
 */
using System.Globalization;

namespace Game.Features.Social;

/// <summary>One thing that can be done with a member: a new rank, by the rank's number, or one of the two below.</summary>
public sealed class GuildOptCell : Component
{
    /// <summary>
    /// They share one range of numbers with the ranks, so a rank numbered 1 or 6 would be taken for
    /// one of these.
    /// </summary>
    public const int Transfer = 1, Expel = 6;

    GuildOptPanel _parents = null!;
    int _type;

    [FromFile] public Label optlbl;
    [FromFile] public SceneObject selectBg;

    static GuildModel Model => GuildModel.Instance;

    /// <summary>Shows what it is, in grey when the player may not do it.</summary>
    public void setOpt(int type, GuildOptPanel parents)
    {
        (_type, _parents) = (type, parents);
        // Needs the type and the panel stored above. Without permission the collider is switched
        // off too, not only the colour changed.
        var isAllowed = IsAllowed();
        Node.Get<BoxCollider>()?.Enabled = isAllowed;
        optlbl.Text = isAllowed ? Caption() : Texts.createColorText(Caption(), "a8b2ba");
    }

    public int getType() => _type;

    public bool isSelect() => selectBg.Active;

    public void setSelect(bool b) => selectBg.Active = b;

    static GuildPosition? RowOf(int position) => DataCache.getDtoByCls<GuildPosition>(position);

    static string NameOf(int position) => RowOf(position) is { } row ? I18nMessagesManager.gettext(row.name) : "";

    /// <summary>
    /// A smaller number is the higher rank: for a member at 3, a cell for 4 reads as a step down
    /// and one for 2 as a step up. The brackets hold the places taken and the limit.
    /// </summary>
    string Caption() => _type switch
    {
        Transfer => Texts.toText(I18nMessagesManager.gettext("转让{}"), NameOf(GuildPosition.GuildPositionEnum_Boss)),
        GuildPosition.GuildPositionEnum_Masses => I18nMessagesManager.gettext("转为帮众"),
        Expel => I18nMessagesManager.gettext("请离帮会"),
        _ => Texts.toText(
            I18nMessagesManager.gettext(_parents.getPlayer().position < _type ? "下降为{} ({}/{})" : "提升为{} ({}/{})"),
            NameOf(_type),
            Model.getPositionPlayerCount(_type).ToString(CultureInfo.InvariantCulture),
            (RowOf(_type)?.playersLimit ?? 0).ToString(CultureInfo.InvariantCulture)),
    };

    bool IsAllowed()
    {
        var target = _parents.getPlayer().position;
        var own = Model.getSelf()?.playerPosition;
        // The player must stand above the member, not level with him. The leader alone makes
        // elders, and only by raising somebody; the step down to the ordinary members needs no
        // free place.
        var isHigher = own is { isAppointPosition: 1 } && own.id < target;
        return _type switch
        {
            Transfer => Model.isBoss() && target == GuildPosition.GuildPositionEnum_Elder,
            GuildPosition.GuildPositionEnum_Elder => Model.isBoss() && target > _type && HasRoom(),
            GuildPosition.GuildPositionEnum_Masses => isHigher && target != _type,
            Expel => own is { isExpel: 1 },
            _ => isHigher && target != _type && HasRoom(),
        };
    }

    /// <summary>
    /// With a limit of 5, four holders leave room and five do not. For an unknown rank the limit is
    /// null, the comparison is false and there is no room.
    /// </summary>
    bool HasRoom() => Model.getPositionPlayerCount(_type) < RowOf(_type)?.playersLimit;

    void OnClick()
    {
        // The panel is told first, so the mark set afterwards stands whatever the panel does with
        // the marks.
        _parents.handleGuildOptClick();
        setSelect(true);
    }
}
