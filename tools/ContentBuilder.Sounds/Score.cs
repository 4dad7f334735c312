using System.Globalization;

namespace ContentBuilder.Sounds;

/// <summary>
/// A piece in numbered notation. "tempo 72", "key 62" (the MIDI number of 1), "echo 0.3", "volume 0.5" and "loop" set it up;
/// every other line is a voice: "zither 0.6 -0.2: 1 2 3_ 5_ 6' - 0 | 5, ..." with loudness and place from left to right.
/// "_" halves a note, "." makes it half as long again, "-" holds the last one for a beat, "'" and "," change the octave,
/// "1+3+5" sounds together, "~" draws a note up from below, "0" is silence, "|" only helps the eye. Several lines of one
/// instrument follow one another. A longer piece has parts, which begin with "part NAME", and "order A B:zither,bass A"
/// says how they are played, by all or only by some.
/// </summary>
class Score
{
    /// <summary>
    /// All sounds are equally loud, so that none is a shock after another one: what goes on by the whole of it, all others by
    /// their loudest moment. Their "volume" is a share of that.
    /// </summary>
    const double LoudnessOfLoops = -21, LoudnessOfMoments = -18;

    readonly Dictionary<string, List<Voice>> _parts = [];
    readonly List<(string Part, string[] Players)> _order = [];
    List<Voice> _voices;
    float _tempo = 90, _echo, _volume = 1;
    int _key = 62;

    Score() => _voices = _parts[""] = [];

    public bool Loops { get; private set; }

    record Note(float Start, float Length, int[] Pitches, bool Slides);

    record Voice(string Instrument, float Volume, float Place, List<Note> Notes)
    {
        public float End => Notes is [.., var last] ? last.Start + last.Length : 0;
    }

    /// <exception cref="FormatException">A line can't be read.</exception>
    public static Score Parse(string text)
    {
        var score = new Score();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
            if (line != "" && !line.StartsWith('#'))
                score.Read(line);
        if (score._order.Find(turn => !score._parts.ContainsKey(turn.Part)).Part is { } missing)
            throw new FormatException($"There is no part \"{missing}\"");
        return score;
    }

    public Recording Play()
    {
        var beat = 60 / _tempo;
        var order = _order.Count > 0 ? _order : [("", [])];
        var beats = order.Sum(turn => EndOf(turn.Part));
        var length = (int)((beats * beat + (Loops ? 0 : 5)) * Recording.Rate);
        var dry = new Recording(new float[length], new float[length]);
        float start = 0;
        foreach (var (index, (part, players)) in order.Index())
        {
            foreach (var voice in _parts[part])
                if (players is [] || players.Contains(voice.Instrument))
                    Play(voice, start, new Player(index, voice.Instrument, voice.Place), dry);
            start += EndOf(part);
        }
        var sound = _echo > 0 ? Room.Add(dry, _echo, Loops) : dry;
        var loudness = Loops ? Loudness.Whole(sound) - LoudnessOfLoops : Loudness.Loudest(sound) - LoudnessOfMoments;
        sound = sound.Times(_volume * (float)Math.Pow(10, -loudness / 20)).Held();
        return Loops ? sound : sound.Trimmed();
    }

    float EndOf(string part) => _parts[part].Max(static voice => voice.End);

    void Play(Voice voice, float start, Player player, Recording dry)
    {
        var (beat, length) = (60 / _tempo, dry.Left.Length);
        // As loud on both sides together, wherever somebody sits.
        var (left, right) = (MathF.Cos((voice.Place + 1) * MathF.PI / 4), MathF.Sin((voice.Place + 1) * MathF.PI / 4));
        foreach (var note in voice.Notes)
        {
            var (force, late) = (player.ForceOf(note.Start, note.Length), player.Delay);
            foreach (var (finger, pitch) in note.Pitches.Index())
            {
                var first = (int)(((start + note.Start) * beat + late + finger * 0.02f) * Recording.Rate);
                var sound = Instruments.Play(voice.Instrument, 440 * MathF.Pow(2, (pitch - 69) / 12f), note.Length * beat, player.Luck, force, note.Slides ? 2 : 0);
                for (var i = 0; i < sound.Length; i++)
                {
                    // What rings on past the end of a loop is heard at its beginning.
                    var at = first + i;
                    if (at >= length && !Loops)
                        break;
                    at %= length;
                    dry.Left[at] += sound[i] * voice.Volume * left;
                    dry.Right[at] += sound[i] * voice.Volume * right;
                }
            }
        }
    }

    void Read(string line)
    {
        switch (line.Split(' ', 2))
        {
            case ["loop"]: Loops = true; break;
            case ["tempo", var value]: _tempo = Number(value); break;
            case ["key", var value]: _key = (int)Number(value); break;
            case ["echo", var value]: _echo = Number(value); break;
            case ["volume", var value]: _volume = Number(value); break;
            case ["part", var name]: _voices = _parts[name] = []; break;
            case ["order", var turns]: ReadOrder(turns); break;
            default: ReadVoice(line); break;
        }
    }

    void ReadOrder(string turns)
    {
        foreach (var turn in turns.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = turn.Split(':', ',');
            _order.Add((words[0], words[1..]));
        }
    }

    void ReadVoice(string line)
    {
        if (line.Split(':') is not [var head, var notes] || head.Split(' ') is not [var instrument, .. var numbers])
            throw new FormatException($"\"{line}\" is neither a setting nor a voice");
        var volume = numbers.Length > 0 ? Number(numbers[0]) : 1;
        var place = numbers.Length > 1 ? Number(numbers[1]) : 0;
        var voice = _voices.Find(known => known.Instrument == instrument && known.Volume == volume && known.Place == place);
        if (voice is null)
            _voices.Add(voice = new Voice(instrument, volume, place, []));
        foreach (var token in notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (token != "|")
                Add(voice, token);
    }

    void Add(Voice voice, string token)
    {
        if (token == "-")
        {
            if (voice.Notes.Count > 0)
                voice.Notes[^1] = voice.Notes[^1] with { Length = voice.Notes[^1].Length + 1 };
            return;
        }
        var length = MathF.Pow(0.5f, token.Count(static sign => sign == '_')) * (token.Contains('.') ? 1.5f : 1);
        int[] pitches = token[0] == '0' ? [] : Array.ConvertAll(token.Split('+'), PitchOf);
        voice.Notes.Add(new Note(voice.End, length, pitches, token.Contains('~')));
    }

    int PitchOf(string token)
    {
        ReadOnlySpan<int> steps = [0, 2, 4, 5, 7, 9, 11];
        if (token is not [>= '1' and <= '7' and var degree, ..])
            throw new FormatException($"\"{token}\" is no note");
        return _key + steps[degree - '1'] + 12 * (token.Count(static sign => sign == '\'') - token.Count(static sign => sign == ','));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
