/*
 * Drives the connector through joining, exchanging messages, closing and failing, against the
 * sessions of a GatewayLink. Calls such as join only start something; the steps after them bring
 * the answers, and the events then stand in the link's log in order. The common rule is that a
 * connection ends with one close event, however it ended, and that a new join works afterwards.
 */
using Protocol.Gateway;

namespace Game.Tests.Net;

public class HaConnectorTests
{
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void After_the_handshake_services_are_listed_and_messages_pass_both_ways(bool cipher, bool slow)
    {
        using var link = new GatewayLink { UsesCipher = cipher, IsSlow = slow };
        // Before the handshake a message is refused with false instead of being kept for later.
        Assert.False(link.Connector.sendMessage(7, 0, [1]));
        link.Connector.join();
        link.Step(2);
        link.Connector.queryServices("type");
        link.Step(2);
        Assert.True(link.Connector.sendMessage(7, 0, new byte[30]));
        // The large message must arrive whole and before the small one, also when the link
        // delivers byte by byte.
        link.Session.Send(new byte[100_000]);
        link.Session.Send(new byte[2]);
        link.Step();
        Assert.Equal(["join", "services 7", "message 100000", "message 2"], link.Log);
        Assert.Equal([30], link.Blocks);
        Assert.Equal(("127.0.0.1", 4321), (link.Connector.Configuration.LocalIp, link.Connector.Configuration.LocalPort));
    }

    [Fact]
    public void Every_end_of_a_connection_is_told_once_and_the_next_one_starts_clean()
    {
        using var link = new GatewayLink();
        link.Connector.join();
        link.Step(2);
        link.Session.Cut();
        link.Step(3);
        // The gateway cut the link, yet the client hears the same close as when it ends the
        // connection itself.
        Assert.Equal(["join", "close"], link.Log);
        Assert.Equal(HaStage.DISCONNECT, link.Connector.Stage);

        link.Connector.join();
        link.Step(2);
        link.Connector.close();
        // A second close on a connection already closing must not raise a second event.
        link.Connector.close();
        link.Step(3);
        Assert.Equal(["join", "close", "join", "close"], link.Log);

        link.Connector.join();
        link.Step(2);
        link.Connector.leave();
        link.Step(3);
        // The first four entries belong to the two earlier connections. Leaving of one's own
        // accord is told as close, not as leave.
        Assert.Equal(["join", "close"], link.Log[4..]);
    }

    [Fact]
    public void A_new_connection_hears_nothing_of_the_one_it_replaces()
    {
        using var link = new GatewayLink();
        link.Connector.join();
        link.Step(2);
        // The farewell is still under way when the next join replaces the connection, so it must
        // not reach the log; neither does a close for the old one.
        link.Session.SendLeave("late");
        link.Connector.join();
        link.Step(3);
        Assert.Equal(["join", "join"], link.Log);
        Assert.Equal(HaStage.LOGINED, link.Connector.Stage);
    }

    /// <summary>
    /// With false the connection itself never comes about; with true it does, but the handshake
    /// gets no reply. Both must run into the time limit.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gateway_that_never_answers_is_left_after_the_time_out(bool accepts)
    {
        using var link = new GatewayLink { Answers = accepts, IsSilent = accepts };
        link.Connector.join();
        // The limit lies between 120 and 180 steps: nothing is told at the first mark, and one
        // close by the second.
        link.Step(4 * 30);
        Assert.Empty(link.Log);
        link.Step(2 * 30);
        Assert.Equal(["close"], link.Log);
    }

    /// <summary>
    /// Among these are a body that is not compressed data, a compressed one that lacks its last 6
    /// bytes, and a reply to the join that holds the number 0xffffff with nothing behind it. Each
    /// has to end in a close, not in an exception out of the loop.
    /// </summary>
    public static TheoryData<byte[]> BadPackets => new()
    {
        { [0, 0, 0, 15, 0, 0, 0, 0, 0, 0, 0, 0, 0, 80, 0, 0] },
        { new DirectMessageInstruction(1, 0, [1, 2, 3]).toBytes(7) },
        { new DirectMessageInstruction(1, 0, Zlib.Compress(new byte[1000])[..^6]).toBytes(7) },
        { new PacketWriter(InstructionDefine.JOIN_RES, 0, 0).putUnsignedInt32(0xffffff).ToBytes() },
    };

    [Theory]
    [MemberData(nameof(BadPackets))]
    public void What_can_t_be_read_ends_the_connection(byte[] packet)
    {
        using var link = new GatewayLink();
        link.Connector.join();
        link.Step(2);
        link.Session.Write(packet);
        link.Step(2);
        Assert.Equal(["join", "close"], link.Log);
    }

    [Fact]
    public void Random_packets_do_no_more_than_end_the_connection()
    {
        // The fixed seed gives the same packets in each run, so a failure can be repeated.
        var random = new Random(1);
        int[] types = [2, 16, 33, 35, 39, 52, 80, 82, 113, 500];
        for (var i = 0; i < 1000; i++)
        {
            using var link = new GatewayLink { UsesCipher = false };
            link.Connector.join();
            link.Step(2);
            // Known and unknown types get up to seven fields of random kinds, which seldom fit
            // what the type expects.
            var packet = new PacketWriter(types[random.Next(types.Length)], 1, 2);
            for (var field = random.Next(8); field > 0; field--)
                _ = random.Next(3) switch
                {
                    0 => packet.putUnsignedInt32((uint)random.Next(4)),
                    1 => packet.putUnsignedInt16(random.Next(70000)),
                    _ => packet.putString(new string('7', random.Next(9))),
                };
            link.Session.Write(packet.ToBytes());
            link.Step(2);
            // Whether the packet ended the connection or not is left open; what counts is that a
            // new join reaches LOGINED each time.
            link.Connector.join();
            link.Step(3);
            Assert.Equal(HaStage.LOGINED, link.Connector.Stage);
        }
    }

    [Fact]
    public void An_unknown_packet_is_skipped()
    {
        using var link = new GatewayLink();
        link.Connector.join();
        link.Step(2);
        link.Session.Send([1]);
        // Type 999 is unknown but well formed. The message after it shows that the reader finds
        // the start of the next packet and keeps the connection.
        link.Session.Write(new PacketWriter(999, 0, 0).ToBytes());
        link.Session.Send([1, 2]);
        link.Step();
        Assert.Equal(["join", "message 1", "message 2"], link.Log);
    }
}
