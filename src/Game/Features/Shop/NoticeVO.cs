namespace Game.Features.Shop;

/// <summary>News from the publisher; "&lt;br&gt;" ends a line of its body.</summary>
public sealed class NoticeVO
{
    public int id;
    public string subject = "";
    public string body = "";
}

/// <summary>The news as they are shown, one below the other.</summary>
public sealed class NoticeVOList
{
    public List<NoticeVO>? list;
}
