using System.Globalization;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The player has a new friend.</summary>
sealed class FriendAddListener() : PushAction<FriendRelationDto>(static record => FriendModel.Instance.addFriend(record));

/// <summary>A friendship of the player has ended.</summary>
sealed class FriendRemoveNotifyListener() : PushAction<FriendRemoveNotify>(static record => FriendModel.Instance.removeFriend(record.friendId));

/// <summary>Somebody has given the player flowers.</summary>
sealed class DonateFlowerNotifyListener() : PushAction<DonateFlowerNotify>(static record => TipManager.AddNews(Texts.toText(
    I18nMessagesManager.gettext("{}送给你{}朵花，你们的友谊天长地久"), record.nickname, record.amount.ToString(CultureInfo.InvariantCulture))));

/// <summary>A letter has come.</summary>
sealed class MailNotifyListener : PushListener<MailNotify>
{
    protected override void process(MailNotify record)
    {
        // Who is new has no place yet where he could read them.
        TipManager.AddNews(FunctionPermissionConst.social() ? I18nMessagesManager.gettext("您有新邮件，请注意查收。") : Texts.toText(
            I18nMessagesManager.gettext("您有新邮件，{}级后可以查收。"), $"{FunctionPermissionConst.GetFunctionPremissionOpenGrade(FunctionPermissionConst.Fun_Social)}"));
        MailModel.Instance.TellNewMail(record.type);
    }
}
