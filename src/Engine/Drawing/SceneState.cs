using System.Numerics;

namespace Engine;

/// <summary>Gathers what the shaders know of the scene.</summary>
static class SceneState
{
    /// <summary>How far from the camera is what the player looks at, in metres.</summary>
    const float UsualDistance = 14;

    /// <summary>From depth between 0 and 1 to between -1 and 1, as the device wants it.</summary>
    public static readonly Matrix4x4 ToDevice = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    /// <summary>The same upside down: the first row of our pictures is the top one.</summary>
    static readonly Matrix4x4 ToPicture = Matrix4x4.CreateScale(1, -1, 1) * ToDevice;

    static readonly Vector4 Brightness = new(0.3f, 0.59f, 0.11f, 0);

    public static void Write(ref SceneUniforms state, Camera camera)
    {
        var look = camera.Look ?? SceneLook.Current;
        var clock = GameLoop.Current.Clock;
        state.ViewProjection = camera.DrawnView * camera.Projection * ToPicture;
        state.Eye = new Vector4(camera.Node.Position, (float)(clock.Now % 3600));
        state.ViewDirection = new Vector4(camera.Node.Forward, 0);
        state.SunView = default;
        state.Focus = camera.Focus is { } focus ? new Vector4(focus, Vector3.Distance(focus, camera.Node.Position)) : default;
        WriteLights(ref state, look, camera.Look is null ? Light.Active : [], camera.Focus ?? camera.Node.Position + camera.Node.Forward * UsualDistance);
        state.Shade = (look.Shade * look.Ambient) with { A = look.Lamps };
        state.Fog = look.FogColour;
        state.Haze = look.Haze;
        state.Ink = look.Ink;
        (state.WaterShallow, state.WaterDeep) = (look.WaterShallow, look.WaterDeep);
        // Under clouds the sun is nearly as grey as the shade, its shadows are faint, and one sees less far.
        var clouds = Math.Max(look.Snow, look.Rain);
        state.Light = Vector4.Lerp(state.Light, state.Shade, 0.25f * clouds);
        state.Air = new Vector4(look.Snow, look.Rain, Math.Max(LeastSun(state.Light, state.Shade), 0.67f * clouds), 0);
        var (start, end) = look.FogRange;
        (start, end) = (start * (1 - 0.25f * clouds), end * (1 - 0.15f * clouds));
        state.Distances = new Vector4(start * 0.625f, end * 0.75f, start, end);
    }

    /// <summary>Shadows of the moon would be black holes: they are never darker than so much of what is lit.</summary>
    static float LeastSun(Vector4 light, Vector4 shade)
    {
        const float darkest = 0.55f;
        var (lit, dark) = (Vector4.Dot(light, Brightness), Vector4.Dot(shade, Brightness));
        return lit > dark ? Math.Clamp((darkest * lit - dark) / (lit - dark), 0, 1) : 0;
    }

    static void WriteLights(ref SceneUniforms state, SceneLook look, ReadOnlySpan<Light> lights, Vector3 focus)
    {
        state.Sun = new Vector4(look.Sun, 1);
        state.Light = look.Light;
        var lamps = 0;
        foreach (var light in lights)
            if (light.IsSun)
            {
                state.Sun = new Vector4(-light.Node.Forward, 1);
                state.Light = light.Shine;
            }
            else if (light.Shine != Vector4.Zero)
            {
                PutNearest(ref state, light, ref lamps, focus);
            }
        state.Picture.W = lamps;
    }

    /// <summary>When there are more lamps than the shaders take, those next to what is looked at win.</summary>
    static void PutNearest(ref SceneUniforms state, Light light, ref int lamps, Vector3 focus)
    {
        var position = light.Node.Position;
        var place = lamps;
        if (lamps < SceneUniforms.MostLamps)
        {
            lamps++;
        }
        else
        {
            place = 0;
            for (var i = 1; i < lamps; i++)
                if (DistanceOf(state.LampPlaces[i]) > DistanceOf(state.LampPlaces[place]))
                    place = i;
            if (DistanceOf(new Vector4(position, 0)) > DistanceOf(state.LampPlaces[place]))
                return;
        }
        state.LampPlaces[place] = new Vector4(position, light.Range);
        state.LampColours[place] = light.Shine;

        float DistanceOf(Vector4 lamp) => Vector3.DistanceSquared(lamp.AsVector3(), focus);
    }
}
