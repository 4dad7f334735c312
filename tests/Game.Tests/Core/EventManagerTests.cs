/*
 * Follows an event from dispatchEvent to a listener, which is registered as a scene object
 * together with the name of the method to call. The constructor makes the manager before anything
 * else, so it is the one that EventManager.instance returns.
 */
namespace Game.Tests.Core;

public class EventManagerTests : GameTest
{
    const string Rain = "rain";

    readonly EventManager _events;
    readonly EventHearer _listener;

    public EventManagerTests()
    {
        _events = new SceneObject("events").Add<EventManager>();
        _listener = new SceneObject("listener").Add<EventHearer>();
    }

    [Fact]
    public void Who_listens_twice_hears_an_event_once()
    {
        // False means that nobody was listening.
        Assert.False(_events.dispatchEvent(new CustomEvent(Rain)));
        // The numbers only make the same call happen twice; the second is refused and logged.
        Assert.Equal([true, false], new[] { 1, 2 }.Select(_ => _events.addEventListener(Rain, _listener.Node, nameof(EventHearer.Hear))));
        Assert.Contains("Event Manager: Listener: listener is already in list for event: rain", Lines);
        Assert.True(_events.dispatchEvent(new CustomEvent(Rain) { arguments = { ["drops"] = 3 } }));
        Assert.Equal([3], _listener.Heard);
        _events.removeAllEventListeners(_listener.Node);
        _events.dispatchEvent(new CustomEvent(Rain));
        // Removing the last listener leaves the event itself known, and the second dispatch adds
        // nothing to Heard.
        Assert.Equal((1, true, false), (_listener.Heard.Count, _events.checkForEvent(Rain), _events.checkForListener(Rain, _listener.Node)));
    }

    [Fact]
    public void Who_is_switched_off_counts_and_hears_nothing()
    {
        _events.addEventListener(Rain, _listener.Node, nameof(EventHearer.Hear));
        // A switched-off node stays registered, so the log counts it though Hear isn't called.
        _listener.Node.Active = false;
        _events.dispatchEvent(new CustomEvent(Rain));
        Assert.Contains("Event Manager: Event rain dispatched to 1 listener.", Lines);
        Assert.Empty(_listener.Heard);
    }

    [Fact]
    public void The_first_one_serves_all_scenes()
    {
        // The second manager is no longer alive right after being added, so the first keeps its
        // listeners.
        var second = new SceneObject("second").Add<EventManager>();
        Assert.Equal((false, true), (second.IsAlive(), _events.Node.SurvivesSceneLoads));
        Assert.Same(_events, EventManager.instance);
    }

    sealed class EventHearer : Component
    {
        public List<object?> Heard { get; } = [];

        public void Hear(CustomEvent what) => Heard.Add(what.arguments["drops"]);
    }
}
