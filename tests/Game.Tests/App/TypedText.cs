using System.Diagnostics;
using System.Numerics;

namespace Game.Tests.App;

/// <summary>Somebody clicks and types in a real window, on a French keyboard, and pastes what another client of the game has copied.</summary>
static class TypedText
{
    /// <summary>Keys by their numbers. The first one is an A in France and a Q in America.</summary>
    const string A = "24", C = "54", E = "26", V = "55", Circumflex = "34", Backspace = "22", Enter = "36";

    /// <summary>More than the window library remembers at a time.</summary>
    const int Many = 20;

    /// <summary>Fewer than that.</summary>
    const string Letters = "abcdefghijklmn";

    const string Copied = "山河";

    /// <summary>Of the window, in interface units.</summary>
    const float HalfHeight = 495;

    /// <summary>Opens a window, so it needs a process and a display of its own.</summary>
    public static void Run()
    {
        // The window that opens last gets the keys.
        using var other = Process.Start(new ProcessStartInfo("dotnet", [typeof(TypedText).Assembly.Location, "copied-text"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        other.StandardOutput.ReadLine();
        var loop = new GameLoop();
        using var window = new GameWindow(() => loop, "Typed text", 640, 360);
        var root = new SceneObject("UI") { Layer = Layers.Of("UI") };
        root.Add<InterfaceRoot>();
        new SceneObject("Camera", root).Add(new Camera { Orthographic = true, Near = -10, Far = 10, DrawsInterface = true, LayerMask = Layers.Mask("UI") });
        // Each fills its half of the window.
        var (first, second) = (AddInput("Upper", HalfHeight / 2), AddInput("Lower", -HalfHeight / 2));
        var typing = Task.Run(() =>
        {
            Click(loop, first, second);
            Turn(loop, root.Add<Hand>());
            Shift(first.Node.Add<Hand>());
            Start("setxkbmap", "fr");
            for (var i = 0; i < 10; i++)
                TypeMeanwhile(loop, first, second);
            loop.Post(() => second.IsSelected = true);
            Type(loop, second);
            loop.Post(() => first.IsSelected = true);
            Paste(first, other);
        });
        typing.ContinueWith(_ =>
        {
            other.Kill();
            window.Quit();
        });
        window.Run();
        typing.GetAwaiter().GetResult();

        TextInput AddInput(string name, float height)
        {
            var node = root.AddChild(name);
            node.LocalPosition = new Vector3(0, height, 0);
            node.Add<BoxCollider>().Size = new Vector3(HalfHeight, HalfHeight, 0);
            return (TextInput)node.Add(new TextInput { Caret = root.AddChild("Caret").Add<Sprite>() });
        }
    }

    /// <summary>The other client.</summary>
    public static void Copy()
    {
        using var window = new GameWindow(static () => new GameLoop(), "Copied text", 640, 360) { Clipboard = Copied };
        Console.WriteLine();
        window.Run();
    }

    /// <summary>He clicks the upper text while the game is busy, and is at the lower one before it has looked.</summary>
    static void Click(GameLoop loop, TextInput upper, TextInput lower)
    {
        loop.Post(static () =>
            Start("xdotool", "search", "--name", "^Typed text$", "mousemove", "--window", "%1", "320", "90", "click", "1", "mousemove", "--window", "%1", "320", "270"));
        while (!upper.IsSelected && !lower.IsSelected)
            Thread.Sleep(10);
        Check(upper.IsSelected, (upper.IsSelected ? upper : lower).Node.Name + " was clicked");
    }

    /// <summary>He turns the wheel while the game is busy, and some other program makes up a button that no mouse has.</summary>
    static void Turn(GameLoop loop, Hand hand)
    {
        loop.Post(static () => Start("xdotool", "search", "--name", "^Typed text$", "click", "--window", "%1", "0",
            "click", "5", "click", "--repeat", $"{Many}", "--delay", "0", "4"));
        while (hand.Notches != Many - 1)
            Thread.Sleep(10);
    }

    /// <summary>The window comes to lie elsewhere beneath his hand, as when it fills the screen, and he clicks without moving it.</summary>
    static void Shift(Hand hand)
    {
        Start("xdotool", "search", "--name", "^Typed text$", "windowmove", "--relative", "%1", "50", "120",
            "sleep", "0.5", "mousedown", "1", "sleep", "0.2", "mouseup", "1");
        while (hand.Clicks == 0)
            Thread.Sleep(10);
    }

    /// <summary>
    /// He selects two texts while he types. The window library tells the first letters and the system the others, but each comes once.
    /// </summary>
    static void TypeMeanwhile(GameLoop loop, TextInput first, TextInput second)
    {
        loop.Post(() => first.Value = second.Value = "");
        using var typing = Process.Start("xdotool", ["key", "--delay", "10", .. Letters.Select(static letter => letter.ToString())]);
        Thread.Sleep(50);
        loop.Post(() => first.IsSelected = true);
        Thread.Sleep(50);
        loop.Post(() => second.IsSelected = true);
        typing.WaitForExit();
        while (!second.IsSelected)
            Thread.Sleep(10);
        Start("xdotool", "key", Enter);
        while (second.IsSelected)
            Thread.Sleep(10);
        Check(Letters.EndsWith(first.Value + second.Value, StringComparison.Ordinal), $"{first.Value} and {second.Value} were written");
    }

    static void Type(GameLoop loop, TextInput input)
    {
        // Until the system tells the keys, the window library does, by their American names.
        do
        {
            Start("xdotool", "key", C, "ctrl+" + A, E);
            Thread.Sleep(100);
        }
        while (input.Value != "e");
        // All of it comes in one moment, as after a long frame.
        loop.Post(static () => Thread.Sleep(500));
        Start("xdotool", ["key", "--delay", "0", Circumflex, E, .. Enumerable.Repeat(C, Many), E, Backspace, Enter, E]);
        while (input.IsSelected)
            Thread.Sleep(10);
        Check(input.Value == "eê" + new string('c', Many), input.Value + " was written");
    }

    /// <summary>Ends only when the right text is there.</summary>
    static void Paste(TextInput input, Process other)
    {
        do
        {
            Start("xdotool", "key", "ctrl+" + A, "ctrl+" + V);
            Thread.Sleep(100);
        }
        while (input.Value != Copied);
        // It hangs. What comes next takes the place of the marked text all the same.
        Start("sh", "-c", $"kill -STOP {other.Id}");
        Start("xdotool", "key", "shift+Home", "ctrl+" + V, E);
        while (input.Value != "e")
            Thread.Sleep(10);
        Start("xdotool", "key", "ctrl+" + A, "ctrl+" + C, "ctrl+" + V, "ctrl+" + V);
        while (input.Value != "ee")
            Thread.Sleep(10);
    }

    static void Check(bool isRight, string what)
    {
        // The test ends a process of which it hears nothing.
        Console.WriteLine(what);
        if (!isRight)
            throw new InvalidOperationException(what);
    }

    static void Start(string program, params IEnumerable<string> options)
    {
        using var process = Process.Start(program, options);
        process.WaitForExit();
    }

    /// <summary>Counts what it does.</summary>
    sealed class Hand : Component
    {
        public int Clicks;
        public float Notches;

        protected override void OnUpdate() => Notches += GameLoop.Current.Input.Wheel;

        void OnClick() => Clicks++;
    }
}
