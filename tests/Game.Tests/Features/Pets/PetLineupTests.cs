/*
 * Checks how the player's line-up changes, both by direct requests to PetLineupManager and by
 * clicks in the line-up pane. A line-up travels as text: the first line, a comma, then the bench,
 * with colons between the three places of a line. Record reads the first line as the client knows
 * it, so it shows whether an answer was taken over or refused. The pane sends a move when it is
 * made, and once more on closing if it was refused.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetLineupTests : PetScreenTest
{
    static PetLineupManager Manager => PetLineupManager.Instance;

    /// <summary>
    /// Position and name are joined without a space, in the stored order and not sorted.
    /// </summary>
    static string Record => string.Join(' ', PlayerModel.Instance.getLineupDto()!.first.Select(static entry => $"{entry.position}{entry.petDto!.name}"));

    [Fact]
    public void The_record_follows_what_the_server_accepts()
    {
        var (fox, lamb, moth) = (Named("墨尾狸").id, Named("梅角羊").id, Named("绒灯蛾").id);
        var heard = 0;
        // Counts the announced successes. Two accepted requests below raise it by one, since the
        // one without callback stays silent.
        Manager.onPetLineupUpdateSuccessed += () => heard++;
        // Two moves before the first answer: each answer brings its own line-up.
        Assert.True(Manager.RequestLineupUpdateWithoutCallback($"{fox}::,::", false));
        Assert.True(Manager.RequestLineupUpdate($"{fox}:{moth}:,{lamb}::", false));
        // The same line-up is already on its way, so it is turned down and not sent a third time.
        Assert.False(Manager.RequestLineupUpdate($"{fox}:{moth}:,{lamb}::", false));
        Step();
        Assert.Equal((2, 1, "0墨尾狸 1绒灯蛾"), (Asked.Count, heard, Record));

        // An empty first line leaves the client but is refused by the server, so neither Record
        // nor the counter moves.
        Assert.True(Manager.RequestLineupUpdate("::,::", false));
        Step();
        Assert.Equal((1, "0墨尾狸 1绒灯蛾"), (heard, Record));
        Assert.True(Reads("至少要有一只妖灵首发"));
        // Refused, so it may be tried again.
        Assert.True(Manager.RequestLineupUpdate("::,::", false));
    }

    [Fact]
    public void Two_clicks_trade_places_and_an_empty_box_takes_a_pet()
    {
        Open<PetLineupController>("PetLineUpInfo/PetLineUpInfoPanel");
        Tap("changePetButton");
        Assert.True(Reads("请选择宠物"));
        // The first line begins as 墨尾狸 and 梅角羊. The trade for 丹羽鹤 also moves 梅角羊 out and brings
        // 绒灯蛾 in.
        TapCell("墨尾狸");
        TapCell("丹羽鹤");
        Assert.Equal("0绒灯蛾 1丹羽鹤", Record);
        TapCell("绒灯蛾");
        Tap("cancelPetButton");
        Assert.Equal("1丹羽鹤", Record);
        // The last one stays.
        TapCell("丹羽鹤");
        Tap("cancelPetButton");
        Assert.True(Reads("首发不能是空"));

        Loop.Click(Layer.GetAllBelow<PetLineupCell>().First(static cell => cell.Node.ActiveInHierarchy && cell.petDto is null).Node);
        Step();
        // A pet that already stands in the line is not offered for the empty box.
        Assert.DoesNotContain(Layer.GetAllBelow<PetTextureCell>(), static cell => cell.getData()?.name == "丹羽鹤");
        TapPet("负松龟");
        Assert.Equal("0负松龟", Record);
        Assert.Empty(Layer.GetAllBelow<PetChosePanel>());
    }

    [Fact]
    public void A_refused_line_up_is_sent_once_more_when_the_pane_closes()
    {
        var pane = Open<PetLineupController>("PetLineUpInfo/PetLineUpInfoPanel");
        // The error answers the first sending. Destroying the pane sends the line-up again, which
        // makes two requests.
        Server.Script("/pet/lineupUpdate", Answers.Error("稍后再试"));
        TapCell("墨尾狸");
        TapCell("丹羽鹤");
        Assert.Equal("0墨尾狸 1梅角羊", Record);
        pane.Node.Destroy();
        Step();
        Assert.Equal((2, "0绒灯蛾 1丹羽鹤"), (Asked.Count, Record));
    }

    [Fact]
    public void Whoever_only_looks_on_leaves_a_new_pet_its_place()
    {
        var (pane, turtle) = (Open<PetLineupController>("PetLineUpInfo/PetLineUpInfoPanel"), Named("负松龟"));
        // The server puts the pet into the line-up while the pane is open. Closing an untouched
        // pane must send nothing, or the older line-up would replace this one.
        Server.Push(new PetAddNotify { pets = [], lineupPets = [new() { id = turtle.id, position = 2, first = true }] }, Server.Player(Collector.Account));
        Step();
        Assert.Contains(Layer.GetAllBelow<PetLineupCell>(), cell => cell.petDto == turtle);
        pane.Node.Destroy();
        Step();
        Assert.Empty(Asked);
        Assert.True(PlayerModel.Instance.isPetInBattleLineFirst(turtle.id));
    }

    /// <summary>
    /// Single fails unless exactly one visible cell holds the name, so the pet must be in the
    /// line-up already.
    /// </summary>
    void TapCell(string name)
    {
        Loop.Click(Layer.GetAllBelow<PetLineupCell>().Single(cell => cell.Node.ActiveInHierarchy && cell.petDto?.name == name).Node);
        Step();
    }
}
