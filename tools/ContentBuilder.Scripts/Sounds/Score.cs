using System.Globalization;

namespace ContentBuilder.Sounds;

/// <summary>
/// A piece in numbered notation. "tempo 72", "key 62" (the MIDI number of 1), "echo 0.3" and "loop" set it up; every
/// other line is a voice: "zither 0.6 -0.2: 1 2 3_ 5_ 6' - 0 | 5, ..." with loudness and place from left to right.
/// "_" halves a note, "." makes it half as long again, "-" holds the last one for a beat, "'" and "," change the
/// octave, "0" is silence, "|" only helps the eye. Several lines of one instrument follow one another.
/// </summary>
class Score
{
    /// <summary>What goes on for long is equally loud, so that no tune is a shock after another one. Its "volume" is a share of that.</summary>
    const float Loudness = 0.1f;

    static readonly int[] Steps = [0, 2, 4, 5, 7, 9, 11];

    readonly List<Voice> _voices = [];
    float _tempo = 90, _echo, _volume = 1;
    int _key = 62;
    bool _loops;

    record Note(float Start, float Length, int? Pitch);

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
        return score;
    }

    public (float[], float[]) Play()
    {
        var beat = 60 / _tempo;
        var length = (int)((_voices.Max(voice => voice.End) * beat + (_loops ? 0 : 1.5f)) * Wave.Rate);
        var (left, right) = (new float[length], new float[length]);
        foreach (var voice in _voices)
        {
            var random = new Random(voice.Instrument.Length);
            foreach (var note in voice.Notes.Where(note => note.Pitch is not null))
            {
                // Nobody plays like a clock.
                var start = (int)((note.Start * beat + random.NextSingle() * 0.012f) * Wave.Rate);
                var sound = Instruments.Play(voice.Instrument, 440 * MathF.Pow(2, (note.Pitch!.Value - 69) / 12f), note.Length * beat, random);
                for (var i = 0; i < sound.Length; i++)
                {
                    // What rings on past the end of a loop is heard at its beginning.
                    var at = start + i;
                    if (at >= length && !_loops)
                        break;
                    at %= length;
                    left[at] += sound[i] * voice.Volume * (1 - Math.Max(0, voice.Place));
                    right[at] += sound[i] * voice.Volume * (1 + Math.Min(0, voice.Place));
                }
            }
        }
        if (_echo > 0)
            (left, right) = (Echo.Add(left, _echo, 0, _loops), Echo.Add(right, _echo, 23, _loops));
        return _loops ? Level(left, right) : Trim(left, right);
    }

    (float[], float[]) Level(float[] left, float[] right)
    {
        var loudness = MathF.Sqrt((left.Average(static sample => sample * sample) + right.Average(static sample => sample * sample)) / 2);
        var gain = loudness > 0 ? _volume * Loudness / loudness : 1;
        return ([.. left.Select(sample => sample * gain)], [.. right.Select(sample => sample * gain)]);
    }

    static (float[], float[]) Trim(float[] left, float[] right)
    {
        var end = left.Length;
        while (end > 1 && MathF.Abs(left[end - 1]) + MathF.Abs(right[end - 1]) < 2e-3f)
            end--;
        return (left[..end], right[..end]);
    }

    void Read(string line)
    {
        switch (line.Split(' ', 2))
        {
            case ["loop"]: _loops = true; break;
            case ["tempo", var value]: _tempo = Number(value); break;
            case ["key", var value]: _key = (int)Number(value); break;
            case ["echo", var value]: _echo = Number(value); break;
            case ["volume", var value]: _volume = Number(value); break;
            default: ReadVoice(line); break;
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
        if (token[0] is < '0' or > '7')
            throw new FormatException($"\"{token}\" is no note");
        var length = MathF.Pow(0.5f, token.Count(sign => sign == '_')) * (token.Contains('.') ? 1.5f : 1);
        var octave = token.Count(sign => sign == '\'') - token.Count(sign => sign == ',');
        var degree = token[0] - '0';
        voice.Notes.Add(new Note(voice.End, length, degree == 0 ? null : _key + Steps[degree - 1] + 12 * octave));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
