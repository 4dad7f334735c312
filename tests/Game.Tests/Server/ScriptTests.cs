/*
 * Plays a client against the practice server to check how it answers when told to misbehave, when
 * it fails by itself, and when a link is cut, taken over or resumed. Callers send requests through
 * the inherited helpers, while scripts and player state are set directly on the server. A request
 * without an expected answer needs steps of play before its outcome can be checked.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class ScriptTests : ServerTest
{
    [Fact]
    public void Answers_are_scripted_for_the_next_requests_only()
    {
        var anna = Enter("安娜");
        // The script covers two requests, so both get the refusal and the third reaches the real
        // service again. Without a count it covers one, as the silence below shows.
        Server.Script("/friend/enter", Answers.Error("忙"), times: 2);
        Assert.Equal("忙", anna.Refused(FriendService.enter()));
        Assert.Equal("忙", anna.Refused(FriendService.enter()));
        anna.Ask<PlayerFriendDto>(FriendService.enter());

        Server.Script("/friend/enter", Answers.Silence);
        var unanswered = anna.Send(FriendService.enter());
        Play.Step(10);
        Assert.False(anna.IsAnswered(unanswered));
        anna.Ask<PlayerFriendDto>(FriendService.enter());

        Server.Script("/player/newLogin", Answers.Reply(() => new LoginQueuePlayerDto { waitCd = 30, waitCount = 12 }));
        Assert.Equal(12, Connect().Ask<LoginQueuePlayerDto>(PlayerService.newLogin("波波", "")).waitCount);
    }

    /// <summary>A record without its message number, as somebody forgets it.</summary>
    sealed class Unsent : PlayerFriendDto;

    [Fact]
    public void A_fault_of_the_server_is_reported_and_the_link_holds()
    {
        var (anna, player) = (Enter("安娜"), Server.Player("安娜"));
        List<Exception> faults = [];
        Server.Faulted = faults.Add;
        // The fault arises from the record the player now holds, so the caller gets a general
        // refusal while the exception goes to the handler set above.
        player.Part<PlayerFriendDto>(static () => new Unsent { friendRelations = [] });
        Assert.Equal("服务器内部错误", anna.Refused(FriendService.enter()));
        Assert.Single(faults);

        // What follows from each request fails from now on.
        anna.Ask<PlayerMissionDto>(MissionService.accept(anna.Ask<PlayerMissionList>(MissionService.enter()).acceptables[0].missionId));
        // Missing completions make the later work throw, yet the unfollow request is still
        // answered. The count rises from 1 to 2, and the push afterwards shows that the link is
        // still usable.
        Server.Module<MissionModule>().enter(player).acceptedmissions[0].completions = null;
        anna.Do(PetService.unFollow());
        Assert.Equal(2, faults.Count);
        anna.Pushes.Clear();
        Server.Push(new TextNotify { content = "你好" });
        Play.Step();
        Assert.Equal("你好", anna.Heard<TextNotify>().content);
    }

    [Fact]
    public void The_link_can_break_at_any_byte()
    {
        var anna = Enter("安娜");
        Server.Script("/friend/enter", Answers.HalfAPacket);
        anna.Send(FriendService.enter());
        Play.Step(10);
        // Half a packet leaves the link open; only the cut closes it and takes the client from the
        // player.
        Assert.False(anna.IsClosed);
        Server.Script("/friend/enter", Answers.CutLink);
        anna.Send(FriendService.enter());
        Play.Step(3);
        Assert.True(anna.IsClosed);
        Assert.Null(Server.Player("安娜").Client);
    }

    [Fact]
    public void Who_logs_in_elsewhere_puts_the_first_one_out_and_a_lost_connection_is_taken_up_again()
    {
        var first = Enter("安娜");
        Server.LogInElsewhere(Server.Player("安娜"));
        Play.Step(2);
        first.Heard<DuplicateLoginNotify>();
        Assert.NotNull(first.Left);
        Assert.Equal("请先登录", first.Refused(FriendService.enter()));

        // The account was put out above, so coming back gives the scene at once, without a new
        // login.
        Assert.Equal(1340, Connect().Ask<SceneDto>(PlayerService.relogin("安娜", "")).id);
        Assert.NotNull(Server.Player("安娜").Client);
    }

    /// <summary>The server has begun anew with an empty world, and the player's client knows him from the old one.</summary>
    [Theory]
    [InlineData("安娜")]
    [InlineData("百灵")]
    public void Nobody_comes_back_to_a_world_where_he_has_never_been(string name)
    {
        // Some accounts are in each new world.
        Server.Player(name);
        Assert.Equal("用户无效", Connect().Refused(PlayerService.relogin(name, "")));
        Assert.Null(Server.Player(name).Client);
        Enter(name);
        Connect().Ask<SceneDto>(PlayerService.relogin(name, ""));
    }
}
