/*
 * Checks how records that the server sends unasked reach their listeners: in which order, how many
 * in a frame, and what happens when a listener throws, leaves or is flooded. Push hands a record
 * to the practice server, and Step lets the game pass on what has arrived. The test class is a
 * listener itself and puts what it gets into _taken, which the tests compare.
 */
using Game.App;

namespace Game.Tests.Net;

public class PushTests : SessionTest, IDtoListenerExcute
{
    readonly List<object> _taken = [];

    /// <summary>
    /// Records can only be pushed to a player who is logged in, so each test starts with a login.
    /// </summary>
    public PushTests() => LogIn();

    void IDtoListenerExcute.ExcuteDto(object dto) => _taken.Add(dto);

    void Push(object record) => Play.Server.Push(record);

    [Fact]
    public void Pushes_arrive_in_order_a_few_a_frame()
    {
        ListenerRegister.regDtoExcuter(typeof(PlayerIdDto), this);
        for (var i = 0; i < 10; i++)
            Push(new PlayerIdDto { id = i.ToString() });
        var counts = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            Step();
            counts.Add(_taken.Count);
        }
        // Ten records at four a frame: 4, 8, and then the two that are left.
        Assert.Equal([4, 8, 10], counts);
        Assert.Equal(Enumerable.Range(0, 10).Select(i => i.ToString()), _taken.Cast<PlayerIdDto>().Select(record => record.id));
    }

    [Fact]
    public void A_server_that_pushes_a_lot_is_kept_up_with()
    {
        ListenerRegister.regDtoExcuter(typeof(PlayerIdDto), this);
        for (var frame = 0; frame < 300; frame++)
        {
            for (var i = 0; i < 20; i++)
                Push(new PlayerIdDto { id = "7" });
            Step();
        }
        // 6000 records are pushed. At four a frame only 1200 would be taken, so more must be taken
        // as the queue grows, with at most 100 still waiting at the end.
        Assert.InRange(_taken.Count, 300 * 20 - 100, 300 * 20);
    }

    [Fact]
    public void A_listener_that_fails_or_leaves_costs_the_others_nothing()
    {
        var screen = new MultipleNotifyListener();
        screen.AddNotify(typeof(PlayerIdDto));
        SocketManager.addMessageProcessor(new Listener(_ => throw new InvalidOperationException("broken")));
        // This listener stops the screen while the record is being handed round. The screen is
        // then passed over, and the one entry in _taken comes from the direct registration.
        SocketManager.addMessageProcessor(new Listener(_ => screen.Stop()));
        screen.Start(this);
        ListenerRegister.regDtoExcuter(typeof(PlayerIdDto), this);
        ListenerRegister.regDtoExcuter(typeof(GeneralResponse), this);
        Push(new PlayerIdDto());
        Step();
        Assert.Single(_taken);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Who_listens_to_everything_hears_it_last()
    {
        SocketManager.AddMessageListener(static _ => throw new InvalidOperationException("broken"));
        SocketManager.AddMessageListener(Note);
        ListenerRegister.regDtoExcuter(typeof(PlayerIdDto), this);
        Push(new PlayerIdDto());
        Push(new SuccessResponse());
        Step();
        // The record itself comes first, from the listener for its type. Then follow the two names
        // that Note writes, one for each record.
        Assert.Equal([typeof(PlayerIdDto), typeof(string), typeof(string)], _taken.Select(static taken => taken.GetType()));
        SocketManager.RemoveMessageListener(Note);
        Push(new SuccessResponse());
        Step();
        // Note has been removed, so _taken stays at three. The broken listener is still there and
        // has thrown once for each of the three records.
        Assert.Equal((3, 3), (_taken.Count, TakeErrors().Count));

        void Note(object record) => _taken.Add(record.GetType().Name);
    }

    [Fact]
    public void A_flood_is_refused_before_it_fills_the_memory()
    {
        var pump = Loop.Get<XSocketMsgSyn>();
        // 100 << 20 is 104,857,600 bytes. Two blocks are accepted and the third would make 300
        // MiB. One step makes room again.
        var block = new byte[100 << 20];
        pump.Add(block);
        pump.Add(block);
        Assert.Throws<InvalidDataException>(() => pump.Add(block));
        Step();
        pump.Add(block);
    }

    [Fact]
    public void Each_listener_is_registered_by_a_feature()
    {
        // Both sides are sorted but keep duplicates, so a listener that is registered twice fails
        // here just like one that was forgotten.
        Assert.Equal(
            typeof(BaseDtoListener).Assembly.GetTypes().Where(type => !type.IsAbstract && IsPushListener(type)).Select(static type => type.Name).Order(),
            GameFeatures.All.SelectMany(static feature => feature.Listeners).Select(static listener => listener.GetType()).Where(IsPushListener).Select(static type => type.Name).Order());

        // Climbs the base types until it meets PushListener<>, or ends with null above object.
        static bool IsPushListener(Type? type) =>
            type is not null && (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(PushListener<>) || IsPushListener(type.BaseType));
    }

    sealed class Listener(Action<object> action) : BaseDtoListener
    {
        public override void process(object message) => action(message);

        protected override Type getDtoClass() => typeof(PlayerIdDto);
    }
}
