using Game.Goods;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The dungeons that the player knows, in one difficulty at a time.</summary>
public sealed class TabCopyInfoController : BaseTabContentView
{
    /// <summary>How many of the things that may lie in a dungeon are shown.</summary>
    const int MostRewards = 6;

    CellList<CopyItem> _rows = null!;
    PlayerCopyListDto? _list;
    int _type = Copy.CopyDifficultyType_Easy, _chosen;

    /// <summary>How hard the unfinished dungeon is; the list only tells which one it is.</summary>
    int _keptType;

    [FromFile] public Grid itemTable;
    [FromFile] public ScrollView List;

    /// <summary>Of the chosen dungeon.</summary>
    [FromFile] public TextureWidget Painting;

    /// <summary>What is told about the chosen dungeon.</summary>
    [FromFile] public Label destribeLbl;

    [FromFile] public RewardStrip Rewards;

    /// <summary>Tells why nobody can go to a dungeon from here.</summary>
    [FromFile] public SceneObject Hindrance;

    protected override void OnCreated()
    {
        _rows = new(itemTable, "Prefabs/Module/MainView/TabView/TabDailyContent/CopyUI/CopyItem");
        DailyCopyUIInfoModel.Instance.Loaded += Take;
    }

    protected override void OnDestroyed() => DailyCopyUIInfoModel.Instance.Loaded -= Take;

    public override void InitView(string tabType) => DailyCopyUIInfoModel.Instance.SendRequestToService(null, showTip: true);

    void Take(PlayerCopyListDto list)
    {
        _list = list;
        Hindrance.Active = WorldManager.Instance.InFirstScene();
        Show();
        if (list.keepCopyId > 0)
            ServiceRequestAction.requestReadOnly(CopyService.openCopy(list.keepCopyId), done: copy =>
            {
                _keptType = copy.challengeType;
                Show();
            }, owner: this);
    }

    void OnClickPTTabBtn() => Show(Copy.CopyDifficultyType_Easy);

    void OnClickKNTabBtn() => Show(Copy.CopyDifficultyType_Hard);

    void OnClickDYTabBtn() => Show(Copy.CopyDifficultyType_Hell);

    void Show(int type)
    {
        (_type, _chosen) = (type, 0);
        Show();
        List.Reset();
    }

    void Show()
    {
        if (_list is null)
            return;
        _rows.Fill(_list.copys.Where(static dto => DataCache.getDtoByCls<Copy>(dto.copyId) is not null),
            (row, dto) => row.SetData(dto, Choose, _type == _keptType ? _list.keepCopyId : 0, _type));
        if ((_rows.Shown.FirstOrDefault(row => row.Way.Copy.id == _chosen) ?? _rows.Shown.FirstOrDefault()) is { } shown)
            Choose(shown);
    }

    void Choose(CopyItem chosen)
    {
        _chosen = chosen.Way.Copy.id;
        foreach (var row in _rows.Shown)
            row.SetChosedSpriteActive(row == chosen);
        Painting.Texture = chosen.Way.Painting;
        destribeLbl.Text = I18nMessagesManager.gettext(chosen.Way.Copy.description);
        Rewards.Show(chosen.Way.Showcase.Take(MostRewards).Select(static id => (id, 1)));
    }
}
