/*
 * Holds a colour as four floats and converts it to and from hex text. Parse relies on TryParse,
 * which reads the digits into one uint for FromBits to split; ToString goes the other way through
 * Byte. Mixing and tinting run on Vector4 by way of the implicit conversions, so alpha is treated
 * like the other parts.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with its parts from 0 to 1, and alpha not multiplied in. Files write it as "RRGGBB" or "RRGGBBAA".</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);

    /// <summary>
    /// Runs before the first use of a static member, after White and Black are set; from then on
    /// Values has Parse for this type.
    /// </summary>
    static Colour() => Values.Register(Parse);

    /// <exception cref="FormatException">The text is no such colour.</exception>
    public static Colour Parse(string hex) => TryParse(hex, out var colour) ? colour : throw new FormatException($"\"{hex}\" is no colour");

    /// <summary>
    /// Takes one leading # or none. On failure the colour is White, so a caller that ignores the
    /// result still gets something visible.
    /// </summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Colour colour)
    {
        colour = White;
        if (hex is ['#', .. var rest])
            hex = rest;
        // The length is checked first because the number parser would also take shorter text such
        // as "FFF". It refuses signs, spaces and "0x".
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits get an opaque alpha: FF8000 is shifted to FF800000 and becomes FF8000FF.
        colour = FromBits(hex.Length == 6 ? bits << 8 | 0xff : bits);
        return true;
    }

    /// <param name="bits">0xRRGGBBAA.</param>
    public static Colour FromBits(uint bits) =>
        new((bits >> 24) / 255f, (bits >> 16 & 0xff) / 255f, (bits >> 8 & 0xff) / 255f, (bits & 0xff) / 255f);

    /// <summary>
    /// The share isn't clamped: 0 gives from, 1 gives to, and values outside go past them.
    /// </summary>
    public static Colour Mix(Colour from, Colour to, float share) => (Vector4)from + ((Vector4)to - (Vector4)from) * share;

    public static implicit operator Vector4(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);

    public static implicit operator Colour(Vector4 colour) => new(colour.X, colour.Y, colour.Z, colour.W);

    /// <summary>Tints one colour with another.</summary>
    public static Colour operator *(Colour a, Colour b) => (Vector4)a * (Vector4)b;

    public override string ToString() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    /// <summary>
    /// Parts outside 0 to 1 are clamped, and adding 0.5 before the cut rounds to the nearest: 0.5
    /// gives 127.5 + 0.5 = 128, written 80.
    /// </summary>
    static int Byte(float part) => (int)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
