using System.Globalization;

namespace ContentBuilder.Sounds;

/// <summary>
/// A piece in numbered notation. "tempo 72", "key 62" (the MIDI number of 1), "echo 0.3", "volume 0.5" and "loop" set it up;
/// every other line is a voice: "zither 0.6 -0.2: 1 2 3_ 5_ 6' - 0 | 5, ..." with loudness and place from left to right.
/// "_" halves a note, "." makes it half as long again, "-" holds the last one for a beat, "'" and "," change the octave,
/// "1+3+5" sounds together, "~" draws a note up from below, "0" is silence, "|" only helps the eye. Several lines of one
/// instrument follow one another. Flute, fiddle and "throat", an animal's voice, play the notes up to a rest or a "~" as one line.
/// A longer piece has parts, which begin with "part NAME", and "order A B!:zither,bass A" says how they are played, by all or
/// only by some; at a "!" the piece may begin when it is wanted at once. "takes 3" plays it three times, each a little otherwise.
/// </summary>
class Score
{
    /// <summary>
    /// All sounds are equally loud, so that none is a shock after another one: what goes on by the whole of it, all others by
    /// their loudest moment. Their "volume" is a share of that.
    /// </summary>
    const double LoudnessOfLoops = -19, LoudnessOfMoments = -16;

    /// <summary>Beats on one breath or bow, and beats after which people take a piece without a tune for one that has ended.</summary>
    const float LongestPhrase = 8, LongestPause = 7;

    readonly Dictionary<string, List<Voice>> _parts = [];
    readonly List<Turn> _order = [];
    List<Voice> _voices;
    float _tempo = 90, _echo, _volume = 1;
    int _key = 62;

    Score() => _voices = _parts[""] = [];

    public bool Loops { get; private set; }

    /// <summary>How often it is played, each time a little otherwise.</summary>
    public int Takes { get; private set; } = 1;

    /// <summary>Seconds at which the piece may begin.</summary>
    public IEnumerable<float> Entries
    {
        get
        {
            float start = 0;
            foreach (var turn in _order)
            {
                if (turn.IsEntry)
                    yield return start * 60 / _tempo;
                start += EndOf(turn.Part);
            }
        }
    }

    /// <summary>Of all notes whose pitch is heard as one.</summary>
    public IEnumerable<int> Pitches =>
        from voice in _parts.Values.SelectMany(static voices => voices)
        where voice.Instrument is "zither" or "lute" or "bass" or "flute" or "fiddle" or "pipes" or "bell" or "gong"
        from note in voice.Notes
        from pitch in note.Pitches
        select pitch;

    record Turn(string Part, string[] Players, bool IsEntry)
    {
        public bool Has(string instrument) => Players is [] || Players.Contains(instrument);
    }

    record Note(float Start, float Length, int[] Pitches, bool Slides);

    record Voice(string Instrument, float Volume, float Place, List<Note> Notes)
    {
        public float End => Notes is [.., var last] ? last.Start + last.Length : 0;
    }

    /// <exception cref="InvalidDataException">A line can't be read, or nobody would want to hear it.</exception>
    public static Score Read(string file)
    {
        var score = new Score();
        SourceFile.Lines(file, score.Take, score.Check);
        return score;
    }

    /// <exception cref="FormatException">A line can't be read, or nobody would want to hear it.</exception>
    public static Score Parse(string text)
    {
        var score = new Score();
        foreach (var line in text.Split('\n'))
            score.Take(line);
        score.Check();
        return score;
    }

    void Check()
    {
        if (_order.Find(turn => !_parts.ContainsKey(turn.Part)) is { } missing)
            throw new FormatException($"There is no part \"{missing.Part}\"");
        ExpectTunes();
    }

    /// <param name="take">From 0; no take is like another one.</param>
    public Recording Play(int take = 0)
    {
        var beat = 60 / _tempo;
        var order = _order.Count > 0 ? _order : [new Turn("", [], false)];
        var beats = order.Sum(turn => EndOf(turn.Part));
        var length = (int)((beats * beat + (Loops ? 0 : 5)) * Recording.Rate);
        var dry = new Recording(new float[length], new float[length]);
        float start = 0;
        foreach (var (index, turn) in order.Index())
        {
            foreach (var voice in _parts[turn.Part])
                if (turn.Has(voice.Instrument))
                    Play(voice, start, new Player(index, take, voice.Instrument, voice.Place), dry);
            start += EndOf(turn.Part);
        }
        var sound = _echo > 0 ? Room.Add(dry, _echo, Loops) : dry;
        var loudness = Loops ? Loudness.Whole(sound) - LoudnessOfLoops : Loudness.Loudest(sound) - LoudnessOfMoments;
        sound = sound.Times(_volume * (float)Math.Pow(10, -loudness / 20)).Held();
        return Loops ? sound : sound.Trimmed();
    }

    /// <exception cref="FormatException">A turn leaves the tune out.</exception>
    void ExpectTunes()
    {
        float start = 0, end = 0;
        foreach (var turn in _order)
        {
            var notes = from voice in _parts[turn.Part]
                        where voice.Instrument is "flute" or "fiddle" or "zither" or "lute" && turn.Has(voice.Instrument)
                        from note in voice.Notes
                        where note.Pitches.Length > 0
                        orderby note.Start
                        select note;
            foreach (var note in notes.Append(new Note(EndOf(turn.Part), 0, [], false)))
            {
                if (start + note.Start - end > LongestPause)
                    throw new FormatException($"In \"{turn.Part}\" nobody plays a tune for {start + note.Start - end} beats");
                end = Math.Max(end, start + note.Start + note.Length);
            }
            start += EndOf(turn.Part);
        }
    }

    float EndOf(string part) => _parts[part].Max(static voice => voice.End);

    void Play(Voice voice, float start, Player player, Recording dry)
    {
        var beat = 60 / _tempo;
        for (var at = 0; at < voice.Notes.Count;)
        {
            var phrase = PhraseAt(voice, at);
            at += phrase.Count;
            var (first, last) = (phrase[0], phrase[^1]);
            if (first.Pitches is [])
                continue;
            var (slide, seconds) = (first.Slides ? 2 : 0, (last.Start + last.Length - first.Start) * beat);
            Tone[] tones = [.. phrase.Select(note => new Tone((note.Start - first.Start) * beat, HeardAt(note.Pitches[0]), player.ForceOf(note.Start, note.Length)))];
            var place = (start + first.Start) * beat + player.Delay;
            if (Singing.Can(voice.Instrument))
                Mix(Singing.Phrase(voice.Instrument, tones, seconds, slide, player.Luck), place, voice, dry);
            else
                foreach (var (finger, pitch) in first.Pitches.Index())
                    Mix(Instruments.Play(voice.Instrument, HeardAt(pitch), seconds, player.Luck, tones[0].Force, slide), place + finger * 0.02f, voice, dry);
        }

        float HeardAt(int pitch) => 440 * MathF.Pow(2, (pitch - 69 + player.OffNote) / 12);
    }

    /// <summary>The notes that are played as one.</summary>
    static List<Note> PhraseAt(Voice voice, int first)
    {
        var (notes, end) = (voice.Notes, first + 1);
        if (Singing.Can(voice.Instrument) && notes[first].Pitches.Length > 0)
            while (end < notes.Count && notes[end] is { Pitches.Length: > 0, Slides: false } next && next.Start - notes[first].Start < LongestPhrase)
                end++;
        return notes[first..end];
    }

    void Mix(float[] sound, float seconds, Voice voice, Recording dry)
    {
        var (first, length) = ((int)(seconds * Recording.Rate), dry.Left.Length);
        // As loud on both sides together, wherever somebody sits.
        var (left, right) = (MathF.Cos((voice.Place + 1) * MathF.PI / 4) * voice.Volume, MathF.Sin((voice.Place + 1) * MathF.PI / 4) * voice.Volume);
        for (int i = 0, at = first % length; i < sound.Length; i++, at++)
        {
            if (at == length)
            {
                if (!Loops)
                    break;
                // What rings on past the end of a loop is heard at its beginning.
                at = 0;
            }
            dry.Left[at] += sound[i] * left;
            dry.Right[at] += sound[i] * right;
        }
    }

    void Take(string text)
    {
        var line = text.Trim();
        if (line == "" || line.StartsWith('#'))
            return;
        switch (line.Split(' ', 2))
        {
            case ["loop"]: Loops = true; break;
            case ["tempo", var value]: _tempo = Number(value); break;
            case ["key", var value]: _key = (int)Number(value); break;
            case ["echo", var value]: _echo = Number(value); break;
            case ["volume", var value]: _volume = Number(value); break;
            case ["takes", var value]: Takes = (int)Number(value); break;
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
            _order.Add(new Turn(words[0].TrimEnd('!'), words[1..], words[0].EndsWith('!')));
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
        if (pitches.Length > 1 && Singing.Can(voice.Instrument))
            throw new FormatException($"\"{token}\": {voice.Instrument} plays one note at a time");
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
