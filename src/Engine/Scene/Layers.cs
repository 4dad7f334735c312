namespace Engine;

/// <summary>Layers have names; a mask has the bit of each layer that it holds.</summary>
public static class Layers
{
    static readonly List<string> Names = ["Default"];

    public const int Everything = -1;

    /// <summary>The number of a layer, which is given out when it is first asked for.</summary>
    public static int Of(string name)
    {
        var index = Names.IndexOf(name);
        if (index >= 0)
            return index;
        if (Names.Count == 32)
            throw new InvalidOperationException($"No room for the layer {name}: there are 32 already");
        Names.Add(name);
        return Names.Count - 1;
    }

    public static string NameOf(int layer) => layer >= 0 && layer < Names.Count ? Names[layer] : "";

    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            mask |= 1 << Of(name);
        return mask;
    }

    public static bool Holds(int mask, int layer) => (mask & (1 << layer)) != 0;
}
