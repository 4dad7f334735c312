namespace Game.Features.Shop;

/// <summary>An activity that the publisher offers, with its texts and the pane that shows it.</summary>
public sealed class ActivityLogicTypeVO
{
    public int id;
    public int activityTypeId;
    public string name = "";

    /// <summary>The caption of its tab.</summary>
    public string lable = "";

    public string subject = "";
    public string summary = "";
    public string prefabPath = "";
}

/// <summary>All activities, in the order of their tabs.</summary>
public sealed class ActivityLogicTypeVOList
{
    public List<ActivityLogicTypeVO>? list;
}
