using System.Numerics;
using Game.App;
using Raylib_cs;

namespace Game.Tests.App;

/// <summary>Paints the faces that stand beside the words of stories, from the figures themselves.</summary>
static class PicturedFaces
{
    /// <summary>
    /// Who speaks on the right. There the game mirrors faces, and a mirrored collar is how the dead are dressed, so these look to the left and
    /// are kept mirrored.
    /// </summary>
    public static readonly string[] OnTheRight = ["boy", "girl", "common_33"];

    const int Size = 420, Painted = 4 * Size;

    /// <summary>In degrees, from looking a little to the right to looking as much to the left.</summary>
    const float ToTheLeft = 40;

    /// <summary>In metres: heads are equally large, but for those with high hair or long things in their hands.</summary>
    const float Least = 1.25f, BelowHips = 0.06f;

    /// <summary>A little air above, and room for the speaker's name at the right, in shares of the picture.</summary>
    const float MostHeight = 0.97f, MostWidth = 0.88f;

    /// <summary>Opens a window, so it needs a process and a display of its own.</summary>
    public static void Run(string folder, IEnumerable<string> styles)
    {
        Directory.CreateDirectory(folder);
        using var window = new GameWindow(static () => new GameLoop(), "faces", 640, 360, Painting.Full);
        InterfaceStage.Build();
        var stage = Resources.Load<SceneObject>("Prefabs/Module/ModelView/ModelPrefabView")!.Copy().Get<ModelViewController>()!;
        foreach (var style in styles)
        {
            var isThere = false;
            if (style is "boy" or "girl")
                stage.ShowHero(style == "boy" ? QVPlayerDto.Gender_Male : QVPlayerDto.Gender_Female, null, () => isThere = true);
            else
                stage.ShowNpc(style, () => isThere = true);
            stage.SetPictureSize(Painted, Painted);
            while (!isThere)
                window.Step(draws: false);
            var turn = OnTheRight.Contains(style) ? ToTheLeft : 0;
            stage.TurnBy(turn);
            // Drawing is what takes its time, and only the last frame is kept.
            window.Step(draws: false);
            window.Step(draws: false);
            window.Step();
            var path = Path.Combine(folder, style.Replace('@', '_') + "_face1.png");
            Save(stage, turn != 0, path);
            Console.WriteLine(path);
            stage.TurnBy(-turn);
        }
    }

    static void Save(ModelViewController stage, bool isMirrored, string path)
    {
        var painted = stage.GetRenderTexture()!;
        var picture = Raylib.LoadImageFromTexture(new Texture2D { Id = painted.Id, Width = painted.Width, Height = painted.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        if (isMirrored)
            Raylib.ImageFlipHorizontal(ref picture);
        var hips = stage.modelRoot.FindBelow("Hips")!.Position;
        var (bottom, metre) = (Row(hips - new Vector3(0, BelowHips, 0)), Row(hips) - Row(hips + Vector3.UnitY));
        var outline = Raylib.GetImageAlphaBorder(Raylib.ImageFromImage(picture, new Rectangle(0, 0, Painted, bottom)), 0.1f);
        var side = MathF.Max(Least * metre, MathF.Max(outline.Width / MostWidth, (bottom - outline.Y) / MostHeight));
        var frame = Raylib.GenImageColor((int)side, (int)side, new Color(0, 0, 0, 0));
        Raylib.ImageDraw(ref frame, picture, outline, new Rectangle(MathF.Min((side - outline.Width) / 2, side * MostWidth - outline.Width), side - bottom + outline.Y, outline.Width, outline.Height), Color.White);
        Raylib.ImageResize(ref frame, Size, Size);
        if (!Raylib.ExportImage(frame, path))
            throw new IOException($"{path}: the face could not be written");
        Raylib.UnloadImage(frame);
        Raylib.UnloadImage(picture);

        float Row(Vector3 point) => (1 - stage.camera.ToViewport(point).Y) * Painted;
    }
}
