/*
 * Fills the picture frames of one sheet with live models. The sheet gives each frame a
 * ModelPicture component and a numbered name; Fill finds the frames by these names and tells each
 * which pet or hero to show.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Pets and heroes within the interface: on a sheet, on paper and small.</summary>
sealed class ModelPicturePage() : FilePage("Pets and heroes on a screen")
{
    /// <summary>
    /// The place in this list is the number in the frame's name: index 2 puts pet 1006 into Pet2. A
    /// longer list needs more frames in the sheet, or the lookup in Fill fails on null.
    /// </summary>
    static readonly int[] Pets = [1001, 1004, 1006, 1007];

    protected override string Xml => """
        <node name="Portraits">
          <use name="Sheet" at="-470,40" template="Prefabs/ui/Tip" size="560,720"/>
          <texture name="Pet0" at="-470,180" component="ModelPicture" size="500,380"/>
          <texture name="Pet1" at="-590,-170" component="ModelPicture" size="220,220"/>
          <texture name="Pet2" at="-350,-170" component="ModelPicture" size="220,220"/>
          <sprite name="Paper" at="140,40" sprite="Common/cell" size="560,720"/>
          <texture name="Pet3" at="140,40" component="ModelPicture" size="520,680"/>
          <use name="Sheet2" at="650,40" template="Prefabs/ui/Tip" size="400,720"/>
          <texture name="Hero0" at="650,210" component="ModelPicture" size="360,340"/>
          <texture name="Hero1" at="650,-140" component="ModelPicture" size="360,340"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        for (var i = 0; i < Pets.Length; i++)
            page.FindBelow("Pet" + i)!.Get<ModelPicture>()!.ShowPet(new Pet { id = Pets[i], style = Pets[i].ToString(System.Globalization.CultureInfo.InvariantCulture) });
        // The heroes are told apart by gender alone; nothing is passed for the second argument.
        page.FindBelow("Hero0")!.Get<ModelPicture>()!.ShowHero(QVPlayerDto.Gender_Male, null);
        page.FindBelow("Hero1")!.Get<ModelPicture>()!.ShowHero(QVPlayerDto.Gender_Female, null);
    }
}
