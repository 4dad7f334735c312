/*
 * Checks that a TerminalWriter keeps its caller going while the terminal blocks and after it
 * throws. The stub holds its first WriteLine until GoesOn is set, takes one line, then signals
 * IsClosed and throws.
 */
namespace Engine.Tests;

public class TerminalWriterTests
{
    [Fact]
    public void A_terminal_that_is_stopped_or_closed_does_not_concern_the_game()
    {
        var terminal = new StubbornTerminal();
        using var writer = new TerminalWriter(terminal);
        // GoesOn is set only after this loop, so a writer that waited for its terminal would hang
        // here.
        for (var i = 1; i <= 2000; i++)
            writer.WriteLine($"{i}");
        terminal.GoesOn.Set();
        Assert.True(terminal.IsClosed.Wait(TimeSpan.FromMinutes(1)));
        writer.WriteLine("gone");
        Assert.Equal(["1"], terminal.Lines);
    }

    /// <summary>Takes nothing until it goes on, then one line, and then nothing ever again.</summary>
    sealed class StubbornTerminal : StringWriter
    {
        public ManualResetEventSlim GoesOn { get; } = new();

        public ManualResetEventSlim IsClosed { get; } = new();

        public List<string?> Lines { get; } = [];

        public override void WriteLine(string? line)
        {
            GoesOn.Wait();
            if (Lines.Count == 1)
            {
                IsClosed.Set();
                throw new IOException();
            }
            Lines.Add(line);
        }
    }
}
