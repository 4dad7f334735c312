/*
 * Shows a pet that walks in a circle beside a sheet with two tools. The first swaps the material
 * of a named part of a named model, through PetMaterialChangeTest on the sheet's root. The second,
 * ReadWorldPos, sits on the pet and writes its place and turn to a label of the sheet in each
 * frame. Fill joins the two sides, since it alone has both the sheet and the world at hand.
 */
using System.Numerics;
using Game.Fx;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Another material on a part of a model, and where it stands meanwhile.</summary>
sealed class MaterialTestPage() : ModelTestPage("Tests, materials and places", new Vector3(1.6f, 0.8f, 0), tilt: 17, distance: 7)
{
    /// <summary>
    /// The click value names a method of the component on the root node, and the inputs bear the
    /// names of its fields, so a rename has to be made in both places.
    /// </summary>
    protected override string Xml => """
        <node name="MaterialTest" component="PetMaterialChangeTest">
          <use name="Sheet" at="450,0" template="Prefabs/ui/Tip" size="580,800"/>
          <label name="NameCaption" at="196,344" pivot="Left" width="508" style="small" text="输入场景中模型对象的名称"/>
          <use name="mNameOfGameObject" at="450,284" template="Prefabs/ui/Input" size="508,72" value="pet_1001"/>
          <label name="PartCaption" at="196,196" pivot="Left" width="508" lines="2" style="small" text="输入模型部位名称(不写则以模型本身的名字来查找)"/>
          <use name="mPartOfName" at="450,120" template="Prefabs/ui/Input" size="508,72"/>
          <use name="Change" at="450,26" template="Prefabs/ui/Button" text="Change!" click="OnChange"/>
          <label name="Where" at="450,-48" style="small" colour="62cc67" text="-- 测试材质在Resources目录下 --"/>
          <sprite name="Well" at="450,-228" sprite="Common/well" size="532,296"/>
          <label name="Names" at="212,-228" pivot="Left" style="small" colour="549686" spacing="0.8" text="WorldPos\nWorldRotation\nLocalPos\nLocalRotation"/>
          <label name="Place" at="688,-228" pivot="Right" style="small" colour="fef9ad" spacing="0.8"/>
        </node>
        """;

    protected override void Fill(SceneObject page, SceneObject world)
    {
        var way = world.AddChild("Way");
        way.LocalPosition = new Vector3(-0.4f, 0, 0);
        // The parent turns and the pet stands 1 away from its axis, so the world values on the
        // sheet change while the local ones set below are left alone.
        way.Add(new Rotate { axis = Vector3.UnitY, rate = 40 });
        // The copy bears the name that is preset in the sheet's first input, so that the button
        // finds it without typing. If the model does not load, the label for the places stays
        // blank.
        if (Resources.Load<SceneObject>("ArtResources/Prefabs/Model/Character/Pet/pet_1001")?.Copy(way, "pet_1001") is not { } pet)
            return;
        pet.LocalPosition = new Vector3(1, 0, 0);
        pet.LocalAngles = new Vector3(0, 180, 0);
        AppUtils.PlayAnimation(AppUtils.AnimationOf(pet), "walk");
        pet.Add(new ReadWorldPos { Shown = page.FindChild("Place")!.Get<Label>() });
    }
}

/// <summary>Gives a part of any model on show the material for tests.</summary>
sealed class PetMaterialChangeTest : Component
{
    const string mMaterialName = "TestPetMaterial";

    [FromFile] public TextInput mNameOfGameObject;
    [FromFile] public TextInput mPartOfName;

    /// <summary>
    /// The model is looked up by name at each press, not kept, so it may be any that stands in the
    /// scene by then.
    /// </summary>
    void OnChange() => AppUtils.ChangeMaterial(SceneObject.Find(mNameOfGameObject.Value), mPartOfName.Value, mMaterialName);
}

/// <summary>Reads in every frame where its node is and how it is turned, in the world and below its parent.</summary>
sealed class ReadWorldPos : Component
{
    public Vector3 WorldPos { get; private set; }

    public Vector3 WorldRotation { get; private set; }

    public Vector3 LocalPos { get; private set; }

    public Vector3 LocalRotation { get; private set; }

    public Label? Shown { get; init; }

    protected override void OnUpdate()
    {
        (WorldPos, WorldRotation, LocalPos, LocalRotation) = (Node.Position, Node.Angles, Node.LocalPosition, Node.LocalAngles);
        // Four lines, in the same order as the captions in the sheet's Names label; a place of (1,
        // 0, 0) reads "1.00  0.00  0.00". Without a label the text is not even built, but the four
        // properties are still set.
        Shown?.Text = string.Join('\n', new[] { WorldPos, WorldRotation, LocalPos, LocalRotation }.Select(static value => $"{value.X:0.00}  {value.Y:0.00}  {value.Z:0.00}"));
    }
}
