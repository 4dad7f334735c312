using System.Text;
using System.Threading.Channels;

namespace Engine;

/// <summary>
/// Takes lines for the terminal and writes them on a thread of its own, as a terminal may take nothing for a while, or nothing
/// ever again. Neither concerns the game.
/// </summary>
public sealed class TerminalWriter : TextWriter
{
    /// <summary>While more wait, further ones are dropped.</summary>
    const int MostLines = 1000;

    /// <summary>For the last lines, which tell why the game has ended.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.2);

    readonly Channel<string> _lines = Channel.CreateBounded<string>(MostLines);

    /// <param name="terminal">The program's errors go there unless given.</param>
    public TerminalWriter(TextWriter? terminal = null)
    {
        var thread = new Thread(() => Write(terminal)) { IsBackground = true, Name = nameof(TerminalWriter) };
        thread.Start();
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            _lines.Writer.TryComplete();
            thread.Join(Patience);
        };
    }

    public override Encoding Encoding => Encoding.UTF8;

    public override void WriteLine(string? line) => _lines.Writer.TryWrite(line ?? "");

    void Write(TextWriter? terminal)
    {
        try
        {
            terminal ??= Console.Error;
            foreach (var line in _lines.Reader.ReadAllAsync().ToBlockingEnumerable())
                terminal.WriteLine(line);
        }
        catch (Exception)
        {
            // It was closed, or the disk is full on which it lies. The log's file has the rest.
        }
    }
}
