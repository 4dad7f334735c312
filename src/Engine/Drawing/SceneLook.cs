using System.Numerics;

namespace Engine;

public enum FogMode { Linear = 1, Exponential, ExponentialSquared }

/// <summary>The colours of light, air and water, which change with the time of day. Until someone changes them it is day.</summary>
public sealed class SceneLook
{
    public static SceneLook Current => GameLoop.Current.Get<DrawSystem>().Look;

    public bool Fog { get; set; } = true;

    public Colour FogColour { get; set; } = Colour.Parse("F0E8D6");

    public FogMode FogMode { get; set; } = FogMode.Linear;

    /// <summary>For the two exponential modes.</summary>
    public float FogDensity { get; set; } = 0.05f;

    /// <summary>For the linear mode, in metres from the camera.</summary>
    public float FogStart { get; set; } = 24;

    public float FogEnd { get; set; } = 48;

    /// <summary>What the shade is multiplied with.</summary>
    public Colour Ambient { get; set; } = Colour.White;

    /// <summary>The sun's side, in scenes without a sun of their own.</summary>
    public Colour Light { get; set; } = Colour.Parse("FFFAEE");

    public Colour Shade { get; set; } = Colour.Parse("A9A6BE");

    /// <summary>Takes the colour out of things that are still before the fog.</summary>
    public Colour Haze { get; set; } = Colour.Parse("C4D2D0");

    public Colour Ink { get; set; } = Colour.Parse("2E2B35");

    public Colour WaterShallow { get; set; } = Colour.Parse("C3D6C8");

    public Colour WaterDeep { get; set; } = Colour.Parse("7CA5A0");

    /// <summary>The direction towards the sun, for scenes without a sun of their own.</summary>
    public Vector3 Sun { get; set; } = Vector3.Normalize(new Vector3(-0.55f, 0.80f, -0.45f));

    /// <summary>How much lanterns and paper windows shine: 0 by day, 1 in the evening.</summary>
    public float Lamps { get; set; }

    /// <summary>How much snow has fallen on land that has none of its own, from 0 to 1.</summary>
    public float Snow { get; set; }

    /// <summary>How much it rains, from 0 to 1.</summary>
    public float Rain { get; set; }

    /// <summary>How bright the air around lanterns is.</summary>
    public float HaloStrength { get; set; } = 1;

    /// <summary>Colour maps that renderers with a light map index are multiplied with.</summary>
    public List<Texture> LightMaps { get; } = [];

    /// <summary>Where fog begins and where it is complete.</summary>
    internal (float Start, float End) FogRange => !Fog
        ? (1e6f, 2e6f)
        : FogMode switch
        {
            FogMode.Linear => (FogStart, FogEnd),
            // Where 10 and 95 of 100 parts are fog.
            FogMode.Exponential => (0.105f / FogDensity, 3f / FogDensity),
            _ => (0.325f / FogDensity, 1.73f / FogDensity),
        };
}
