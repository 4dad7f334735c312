using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The activity points of the day: the boxes that they open, and what brings more of them.</summary>
public sealed class ActiveController : Component
{
    /// <summary>Where the boxes stand on the bar, whatever they cost.</summary>
    static readonly float[] Marks = [0.32f, 0.54f, 0.765f, 1];

    CellList<ActiveItem> _items = null!;

    /// <summary>A box is being opened.</summary>
    bool _isLocked;

    [FromFile] public Sprite Fill;

    /// <summary>The player's points.</summary>
    [FromFile] public Label Points;

    [FromFile] public List<ActiveBox> Boxes;
    [FromFile] public Grid Events;
    [FromFile] public ShowItemTipController Tip;

    /// <summary>Takes the next touch, wherever it is, and the tip with it.</summary>
    [FromFile] public SceneObject TipVeil;

    static ActiveManager Model => ActiveManager.instance;

    protected override void OnCreated()
    {
        _items = new(Events, "Prefabs/Module/MainView/TabView/TabDailyContent/ActiveUI/ActiveItem");
        Model.onActiveInfoSuccessNotify += Refresh;
        Model.onActiveEventChangedNotify += OnActiveEventChanged;
        Model.TellBoxes(wait: false);
        CloseTip();
        Refresh();
        if (Model.mPlayerActiveDto is null)
            Model.RequestActiveInfo();
    }

    protected override void OnDestroyed()
    {
        Model.onActiveInfoSuccessNotify -= Refresh;
        Model.onActiveEventChangedNotify -= OnActiveEventChanged;
    }

    void OnActiveEventChanged(ActiveEventNotify notify) => Refresh();

    void Refresh()
    {
        for (var i = 0; i < Boxes.Count; i++)
            Boxes[i].Show(DataCache.getDtoByCls<ActiveProcess>(i + 1), OnBox);
        Fill.FillAmount = BoxBar.Reach(Model.Point, Boxes.Select(static box => box.point), Marks);
        Points.Text = $"{Math.Min(Model.Point, Boxes[^1].point)}";
        var grade = PlayerModel.Instance.GetPlayerGrade();
        _items.Fill(
            (DataCache.getArrayByCls<ActiveEvent>() ?? []).OrderBy(static row => row.orderNo)
                .Where(row => grade >= row.minGrade && (grade < row.maxGrade || Model.GetActiveEventNotify(row.id) is { count: > 0 } or { finish: true })),
            static (item, row) => item.Show(row, Model.GetActiveEventNotify(row.id)));
    }

    void OnBox(ActiveBox box)
    {
        if (_isLocked)
            return;
        // Without a line to the server the answer comes at once.
        _isLocked = true;
        if (Model.ReceiveActiveProcess(box.Id, WhenAnswered))
            return;
        _isLocked = false;
        ShowTip(box);
    }

    void WhenAnswered()
    {
        _isLocked = false;
        if (!IsDestroyed)
            Refresh();
    }

    void ShowTip(ActiveBox box)
    {
        if (DataCache.getDtoByCls<ItemConfig>(DataCache.getDtoByCls<ActiveProcess>(box.Id)?.itemConfigId ?? 0) is not { } content)
            return;
        Tip.SetData(content);
        Tip.contentLbl.Text = I18nMessagesManager.gettext("[f8c430]物品奖励:\n[-]") + Tip.contentLbl.Text;
        Tip.StandBeside(box.Node);
        TipVeil.Active = true;
    }

    void CloseTip()
    {
        Tip.SetSelect(false);
        TipVeil.Active = false;
    }
}

/// <summary>A box on the bar of activity points. It glows while it can be opened.</summary>
public sealed class ActiveBox : Component
{
    static readonly Colour Closed = Colour.Parse("a6a6a6");

    Action<ActiveBox>? _chosen;

    [FromFile] public Sprite Picture;
    [FromFile] public SceneObject Received;
    [FromFile] public SceneObject Glow;
    [FromFile] public Label Cost;

    public int Id { get; private set; }

    /// <summary>How many points open it.</summary>
    public int point { get; private set; }

    public void Show(ActiveProcess? row, Action<ActiveBox> chosen)
    {
        if (row is null)
            return;
        Id = row.id;
        point = row.needPoint;
        _chosen = chosen;
        Cost.Text = $"{point}";
        Received.Active = ActiveManager.instance.ActiveProcessIsAlreadyReceived(Id);
        Glow.Active = !Received.Active && ActiveManager.instance.Point >= point;
        Picture.Colour = Glow.Active ? Colour.White : Closed;
    }

    void OnClick() => _chosen?.Invoke(this);
}
