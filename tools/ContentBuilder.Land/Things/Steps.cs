using System.Numerics;

namespace ContentBuilder.Land.Things;

/// <summary>Stone steps up to the next terrace, from left to right; they end where its wall stands.</summary>
static class Steps
{
    const int Count = 6;
    const float HalfLength = 1.05f, Wall = 0.5f, Foot = -0.9f, HalfWidth = 0.95f;

    static readonly Vector4 Riser = Colours.Of("857F7C");

    public static readonly Way Way = new(HalfLength, HalfWidth - 0.15f, static right => Terraces.Rise * Math.Clamp((right - Foot) / (Wall - Foot - 0.1f), 0, 1));

    public static Model Build(Random dice)
    {
        const float tread = (Wall - Foot) / Count, end = Wall + 0.08f;
        var model = new Model();
        for (var i = 0; i < Count; i++)
        {
            float from = Foot + i * tread, top = Terraces.Rise * (i + 1) / Count;
            // The last one is level with the ground above and must not flicker with it.
            top += i == Count - 1 ? 0.015f : 0;
            var tone = Colours.Stone * (0.95f + 0.08f * dice.NextSingle());
            const float slab = 0.07f, lip = 0.03f;
            // Further in, its sides would flicker with those of the next step.
            var back = i == Count - 1 ? end : from + tread;
            model.Plain.Box(new Vector3(-(from + end) / 2, (top - slab) / 2 - 0.05f, 0), new Vector3(end - from, top - slab + 0.1f, 2 * HalfWidth), Riser);
            model.Plain.Box(new Vector3(-(from - lip + back) / 2, top - slab / 2, 0), new Vector3(back - from + lip, slab, 2 * HalfWidth), tone with { W = 1 });
        }
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 3; i++)
            {
                var right = Foot + 0.22f + i * 0.47f;
                var height = Terraces.Rise * (i + 1.1f) / 3 + 0.08f;
                model.Plain.Box(new Vector3(-right, height / 2 - 0.05f, side * (HalfWidth + 0.13f)), new Vector3(0.5f, height + 0.1f, 0.28f), Colours.DarkStone, 0.06f * (dice.NextSingle() - 0.5f));
            }
        return model;
    }
}
