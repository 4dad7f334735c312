/*
 * Checks for one tab after another that news from the server reaches an open page without
 * disturbing what the player has selected or typed. PageOf supplies four delegates for a tab:
 * choose, read the choice, change the server's records, read the news. The test applies steps 0 to
 * 5 before the page opens, step 6 during a lost link and step 7 before a day passes, and compares
 * the readings each time. A new case therefore needs news that differs between steps 5, 6 and 7,
 * and a choice that none of them touches.
 */
using PracticeServer.Modules;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Tests.Links;

/// <summary>A page is made once. What the server tells later, after a lost link or with a new day, only fills it.</summary>
public class OpenPageTests : LostLinkTest
{
    PracticeServer.Player Lark => Play.Server.Player("百灵");

    [Theory]
    [InlineData(FUN_PLAYER, Tab_Player_Info)]
    [InlineData(FUN_PLAYER, Tab_Player_Talent)]
    [InlineData(FUN_PACKET, Tab_Packet_All)]
    [InlineData(FUN_SOCIAL, Tab_Mail_Friend)]
    [InlineData(FUN_SOCIAL, Tab_Mail_Search)]
    [InlineData(FUN_SOCIAL, Tab_Mail_All)]
    [InlineData(FUN_GUILD, Tab_Guild_Info)]
    [InlineData(FUN_GUILD, Tab_Guild_Member)]
    [InlineData(FUN_GUILD, Tab_Guild_Approval)]
    [InlineData(FUN_GUILD, Tab_Guild_Diplomacy)]
    public void News_is_shown_and_what_he_has_chosen_or_written_stays(string function, string tab)
    {
        Enter("百灵");
        var page = PageOf(tab);
        // Fills the records beforehand, so that lists have entries to choose from and the
        // applicants can be paged.
        for (var i = 0; i < 6; i++)
            page.Happen(i);
        // Happen sends nothing to the client, so a new logon comes between these changes and the
        // opening of the page.
        Return();
        ProxyMainModule.Open(true)!.OpenSubTab(function, tab);
        Play.Step(20);
        page.Choose();
        Play.Step(20);
        // Read after choosing, since a click may itself change what the page shows.
        var (choice, news) = (page.Choice(), page.News());

        Return(() => page.Happen(6));
        Assert.Equal(choice, page.Choice());
        Assert.NotEqual(news, page.News());

        // Must be read anew. Compared with the older reading, the last check would pass even if
        // step 7 never reached the page.
        news = page.News();
        page.Happen(7);
        Loop.Step(1f / GameLoop.FramesPerSecond, (float)TimeSpan.FromDays(1).TotalSeconds);
        Play.Step(100);
        Assert.Equal(choice, page.Choice());
        Assert.NotEqual(news, page.News());
    }

    Page PageOf(string tab)
    {
        var server = Play.Server;
        var guilds = server.Module<GuildModule>();
        // Runs for every tab, so the player founds a guild if he has none, even where the page has
        // nothing to do with guilds.
        var guild = (guilds.GuildOf(Lark) ?? guilds.Found(Lark, "云海盟")).Record;
        switch (tab)
        {
            case Tab_Player_Info:
                // Even steps ride 1006 and odd ones 1003, so step 6 changes the mount as well as
                // the charm, and step 7 changes both back or on. Single fails unless exactly one
                // mount is listed.
                return new(() => Press(On<PlayerInfoContent>().ClothItem), () => On<PlayerInfoContent>().playerView.Node.Active,
                    i => (Lark.Record.charm, Lark.Record.mountDto!.ridingPetId) = (i, i % 2 == 0 ? 1006 : 1003),
                    () => On<PlayerInfoContent>().CharmLabel.Text + SceneObject.FindAll<PetMountItem>().Single().PetId);
            case Tab_Player_Talent:
                // The grade goes round in threes: step 5 gives 102, step 6 gives 100 and step 7
                // gives 101, so neighbouring steps always differ.
                return new(() => Press(SceneObject.FindAll<TalentItem>()[^1].Node), () => On<UITalentController>()._talentName.Text,
                    i => server.Module<TalentModule>().enter(Lark).talents[0].gradeId = 100 + i % 3, () => On<UITalentController>()._talentLabel.Text);
            case Tab_Packet_All:
                // Presses the item with the highest index. Empty cells count as -1 and lose to any
                // real item. The choice is all visible text of the item's description.
                return new(() => Press(SceneObject.FindAll<ItemCell>().MaxBy(static cell => cell.dto?.index ?? -1)!.Node),
                    () => string.Join('\n', On<PacketNavigatorContent>().itemInfoLabel.Node.GetAllBelow<Label>(withInactive: false).Select(static label => label.Text)),
                    i => server.Module<BackpackModule>().getBackpack(Lark).capability = 100 + i, () => On<PacketNavigatorContent>().capabilityLabel.Text);
            case Tab_Mail_Friend:
                // The choice joins the half-written message with the name of the one selected
                // friend, so losing either would show. Each step adds another friend, and the news
                // is their number.
                return new(() =>
                    {
                        Press(SceneObject.FindAny<FriendCell>()!.Node.FindChild("Row")!);
                        Press(On<FriendInfoWinController>().Node.FindChild("infoPanel/Write")!);
                        On<FriendInfoWinController>().sendInput.Value = "好久不见，";
                    }, () => On<FriendInfoWinController>().sendInput.Value + SceneObject.FindAll<FriendCell>().Single(static cell => cell.selecteSprite.Active).nameLabel.Text,
                    i => server.Module<FriendModule>().Befriend(Lark, server.Player("友" + i)), () => SceneObject.FindAll<FriendCell>().Count);
            case Tab_Mail_Search:
                // The name is only typed and no search is started. Each step settles another
                // player, which must lengthen the list.
                return new(() => On<FriendSearchContentPane>().playerNameLabel.Value = "林", () => On<FriendSearchContentPane>().playerNameLabel.Value,
                    i => server.Module<SceneModule>().Settle(server.Player("客" + i)), () => SceneObject.FindAll<FriendCell>().Count);
            case Tab_Mail_All:
                // The creation time falls by one with each step, so a later mail is dated before
                // the ones already added and does not push in as the newest. The choice covers the
                // typed reply, the open reply pane and the mail being read.
                return new(() =>
                    {
                        Press(On<MailContentPane>().replyBtn.Node);
                        On<MailContentPane>().sendInput.Value = "谢谢，";
                    }, () => On<MailContentPane>().sendInput.Value + On<MailContentPane>().replyPane.Active + On<MailContentPane>().mailLabel.Text,
                    i => MailModule.Box(Lark).Add(new() { id = "x" + i, type = MailDto.MailType_Player, fromName = "林", subject = "", body = "信" + i, createTime = long.MaxValue - i, attachment = [] }),
                    () => SceneObject.FindAll<MailCell>().Count);
            case Tab_Guild_Info:
                return new(() =>
                    {
                        Press(On<GuildInfoContent>().updateNoticeBtn.Node);
                        On<GuildInfoContent>().newNoticeInput.Value = "今晚";
                    }, () => On<GuildInfoContent>().newNoticeInput.Value + On<GuildInfoContent>().modifyNoticePanel.Active,
                    i => guild.assets = 1000 + i, () => On<GuildInfoContent>().assetslbl.Text);
            case Tab_Guild_Member:
                // The chosen sorting has no text of its own, so it is recognised by the position
                // of its marker.
                return new(() => On<GuildMemberContent>().Node.Send("OnSortLv"), () => On<GuildMemberContent>().selectEffect.LocalPosition,
                    i => guild.players[0].weekContribution = 100 + i, () => SceneObject.FindAny<GuildMemberCell>()!.weekContributionlbl.Text);
            case Tab_Guild_Approval:
                // Turns to the next page and recognises it by the name in a cell there. The six
                // earlier applicants have to be enough for a second page, and that page must still
                // have room for two more.
                return new(() => On<GuildApprovalContent>().Node.Send("OnNextBtn"), () => SceneObject.FindAny<GuildMemberApprovalCell>()!.namelbl.Text,
                    i => guild.approvalPlayers.Add(new() { playerId = "x" + i, nickName = "客" + i }), () => SceneObject.FindAll<GuildMemberApprovalCell>().Count);
            // Meant for the diplomacy tab, but any tab without a case of its own lands here too.
            // Both lists grow with each step, and the news counts them separately.
            default:
                return new(() => Press(On<GuildDiplomacyContent>().approvalAlliancesButton.Node), () => On<GuildDiplomacyContent>().approvalAlliancesPanel.Node.Active,
                    i =>
                    {
                        guild.alliances.Add(new() { guildId = "a" + i, guildName = "盟" + i });
                        guild.approvalAlliances.Add(new() { guildId = "b" + i, guildName = "会" + i });
                    }, () => $"{SceneObject.FindAll<AllyGuildCell>().Count} {SceneObject.FindAll<GuildApprovalAllianceCell>().Count}");
        }
    }

    void Press(SceneObject node)
    {
        // The frames after the click let the page react before the next press looks for nodes that
        // this one opens.
        Loop.Click(node);
        Play.Step(20);
    }

    /// <summary>
    /// A missing component is not reported here but fails with a null reference at the first use of
    /// its members.
    /// </summary>
    static T On<T>() where T : Component => SceneObject.FindAny<T>()!;

    /// <param name="Happen">Changes the server's records without a word to the client.</param>
    sealed record Page(Action Choose, Func<object> Choice, Action<int> Happen, Func<object> News);
}
