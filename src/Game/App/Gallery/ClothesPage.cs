/*
 * Shows eight heroes in two rows, the female ones above and the male ones below, each column in
 * one set of looks. Xml lays out the frames and pictures, and Fill then finds each picture by its
 * name, "Hero" and the index, so both must count alike.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>The heroes in what they can put on.</summary>
sealed class ClothesPage() : FilePage("Clothes of the heroes")
{
    const int PerRow = 4;

    /// <summary>The looks of body, face and hair; "" for their own.</summary>
    static readonly string[][] Looks = [["", "", ""], ["002", "002", "002"], ["003", "", ""], ["003", "002", "002"]];

    protected override string Xml => $"""
        <node name="Clothes">
          {string.Concat(Enumerable.Range(0, 2 * PerRow).Select(static i => $"""
            <sprite name="Paper{i}" at="{-600 + 400 * (i % PerRow)},{250 - 430 * (i / PerRow)}" sprite="Common/cell" size="370,410"/>
            <texture name="Hero{i}" at="{-600 + 400 * (i % PerRow)},{250 - 430 * (i / PerRow)}" component="ModelPicture" size="350,380"/>
            """))}
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        for (var i = 0; i < 2 * PerRow; i++)
            page.FindBelow("Hero" + i)!.Get<ModelPicture>()!.ShowHero(
                i < PerRow ? QVPlayerDto.Gender_Female : QVPlayerDto.Gender_Male,
                new PlayerDressDto { dress = [.. Looks[i % PerRow].Select(Wear)] });
    }

    /// <summary>
    /// The index within a row of Looks becomes the part, counted from 1: body 1, face 2, hair 3.
    /// The largest possible time keeps the piece from expiring.
    /// </summary>
    static DressDto Wear(string look, int part) =>
        new() { part = part + 1, expireAt = long.MaxValue, dressProp = new DressProp { dress = new Dress { texture = look } } };
}
