using Game.Assets;
using Game.Platform;

namespace Game.Features.OperatingActivities;

/// <summary>What the publisher has to tell, on one long sheet.</summary>
public sealed class NoticesController : Component
{
    [FromFile] public Table cellGroup;

    public void Open(NoticeVOList list)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/OperatingActivities/ItemCell/NocticeCell") is not { } template)
            return;
        cellGroup.Node.DestroyChildren();
        foreach (var notice in list.list ?? [])
            cellGroup.Node.AddChild(template).Get<NocticeCell>()!.SetData(notice);
        cellGroup.IsFlagged = true;
    }

    void OnClose() => ProxyOperatingActivitiesModule.CloseNotice();
}

/// <summary>One piece of news; its ground is as high as the text.</summary>
public sealed class NocticeCell : Component
{
    [FromFile] public Label subjectLabel;
    [FromFile] public Label bodyLabel;

    public void SetData(NoticeVO notice)
    {
        I18nMessagesManager.SetPlayerRuntimeLabelText(subjectLabel, notice.subject);
        I18nMessagesManager.SetPlayerRuntimeLabelText(bodyLabel, I18nMessagesManager.gettext(notice.body).Replace("<br>", "\n"));
    }
}
