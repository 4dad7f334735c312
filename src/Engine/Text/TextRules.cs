namespace Engine;

/// <summary>How a text is laid out; lengths are in ems.</summary>
readonly record struct TextRules()
{
    public bool ReadsTags { get; init; } = true;

    /// <summary>Where lines wrap; 0 for nowhere.</summary>
    public float Width { get; init; }

    /// <summary>0 for any number.</summary>
    public int MostLines { get; init; }

    /// <summary>Between two lines.</summary>
    public float Spacing { get; init; } = 0.35f;

    /// <summary>Makes the text smaller until it fits into its width and lines.</summary>
    public bool Shrinks { get; init; }

    /// <summary>Makes wrapped lines about equally long.</summary>
    public bool IsEven { get; init; }

    /// <summary>0 to align lines left, 1 to align them right.</summary>
    public float Align { get; init; }

    /// <summary>The text's height in the units in which tags tell theirs.</summary>
    public float Height { get; init; } = 1;
}
