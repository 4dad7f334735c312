/*
 * Writes a map's camera and its looks as JSON. Write makes the whole document, Settings turns each
 * Look into one entry in the order the map lists them, and Colour splits hex colours into shares
 * from 0 to 1. The arrays are read by position, which relies on the lengths that MapFile.Read has
 * checked.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>What the game itself reads beside the scene: the camera, and fog and light for each time of day.</summary>
static class MapData
{
    /// <summary>
    /// Stands in for both distances when a look has no Sight: fog begins at 24 metres and is
    /// complete at 48.
    /// </summary>
    static readonly float[] ClearSight = [24, 48];

    public static void Write(string file, string name, MapFile map)
    {
        var data = new JsonObject
        {
            ["id"] = MapFile.IdOf(name),
            ["cameras"] = new JsonArray(new JsonObject
            {
                ["id"] = 1,
                ["lookAtPosition"] = new JsonObject { ["x"] = 0.0, ["y"] = 0.0, ["z"] = 0.0 },
                ["panAngle"] = map.Camera[0],
                ["tiltAngle"] = map.Camera[1],
                ["distance"] = map.Camera[2],
                ["init"] = true,
                ["follow"] = true,
                ["cameraTriggerList"] = new JsonArray(),
            }),
            ["storys"] = new JsonArray(),
            ["renderSettingInfos"] = new JsonArray([.. map.Looks.Select(Settings)]),
        };
        // The fixed line ending keeps the file the same on every system that builds it.
        File.WriteAllText(file, data.ToJsonString(new JsonSerializerOptions { WriteIndented = true, NewLine = "\n" }));
    }

    static JsonNode Settings(Look look) => new JsonObject
    {
        ["fog"] = true,
        ["fogColor"] = Colour(look.Fog),
        ["fogMode"] = 1,
        ["fogStartDistance"] = (look.Sight ?? ClearSight)[0],
        ["fogEndDistance"] = (look.Sight ?? ClearSight)[1],
        ["ambientLight"] = Colour(look.Shade),
        ["color"] = Colour(look.Light),
        ["intensity"] = 1,
        ["hazeColor"] = Colour(look.Haze),
        ["inkColor"] = Colour(look.Ink),
        ["shallowWaterColor"] = Colour(look.Shallow),
        ["deepWaterColor"] = Colour(look.Deep),
        ["lamps"] = look.Lamps,
        ["towardsSun"] = new JsonObject { ["x"] = look.Sun[0], ["y"] = look.Sun[1], ["z"] = look.Sun[2] },
    };

    /// <summary>
    /// Text that is no colour makes Parse throw, which ends the job. Alpha is always written as 1,
    /// even if the text has its own.
    /// </summary>
    static JsonObject Colour(string hex)
    {
        var colour = SKColor.Parse(hex);
        return new JsonObject { ["r"] = Share(colour.Red), ["g"] = Share(colour.Green), ["b"] = Share(colour.Blue), ["a"] = 1.0 };

        // Four decimals keep the file short: 128 becomes 0.502.
        static double Share(byte value) => Math.Round(value / 255.0, 4);
    }
}
