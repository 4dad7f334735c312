using System.Diagnostics;

namespace Game.Tests.App;

/// <summary>Somebody types into a real window on a French keyboard.</summary>
static class TypedText
{
    /// <summary>Keys by their numbers. The first one is an A in France and a Q in America.</summary>
    const string A = "24", C = "54", E = "26", Circumflex = "34", Backspace = "22", Enter = "36";

    /// <summary>More than the window library remembers at a time.</summary>
    const int Many = 20;

    /// <summary>Opens a window, so it needs a process and a display of its own.</summary>
    public static void Run()
    {
        var loop = new GameLoop();
        using var window = new GameWindow(() => loop, "Typed text", 640, 360);
        var root = new SceneObject("UI") { Layer = Layers.Of("UI") };
        root.Add<InterfaceRoot>();
        new SceneObject("Camera", root).Add(new Camera { Orthographic = true, Near = -10, Far = 10, DrawsInterface = true, LayerMask = Layers.Mask("UI") });
        var input = (TextInput)root.AddChild("Input").Add(new TextInput { Caret = root.AddChild("Caret").Add<Sprite>(), StartsSelected = true });
        var typing = Task.Run(() => Type(loop, input));
        typing.ContinueWith(_ => window.Quit());
        window.Run();
        typing.GetAwaiter().GetResult();
    }

    static void Type(GameLoop loop, TextInput input)
    {
        Start("setxkbmap", "fr");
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
        var wanted = "eê" + new string('c', Many);
        if (input.Value != wanted)
            throw new InvalidOperationException($"{input.Value} was written instead of {wanted}");
    }

    static void Start(string program, params IEnumerable<string> options)
    {
        using var process = Process.Start(program, options);
        process.WaitForExit();
    }
}
