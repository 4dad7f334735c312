using System.Numerics;

namespace Game.Assets;

/// <summary>Shows the large faces of pets. A face lives as long as something shows it.</summary>
public static class PetFaceIcon1Loader
{
    const string Folder = "ArtResources/Images/PetFace1/";
    const string LineupFolder = "ArtResources/Images/PetLineupFace/";

    /// <summary>The sizes for small, medium and big pets.</summary>
    static readonly Vector2 Small = new(240, 240), Medium = new(563, 281), Big = new(772, 240);

    /// <param name="petId">0 shows that there is no pet.</param>
    /// <param name="isChief">It leads others of its species.</param>
    public static void LoadToUITexture(TextureWidget uiTexture, int petId, bool isChief = false)
    {
        var path = Folder + (petId == 0 ? "face_nothing" : $"face1_{PetFace.KeyOf(petId)}");
        PetFace.Show(uiTexture, Small, isChief ? ModelPaths.ForChief(path) : path, Folder + "face1_1001");
    }

    /// <summary>The face for a line-up, which is wider for medium (2) and big (3) pets.</summary>
    public static void LoadPopulationToUITexture(TextureWidget uiTexture, int petId, int population)
    {
        if (population == 2)
            PetFace.Show(uiTexture, Medium, $"{LineupFolder}face3_{petId}", LineupFolder + "face3_1002");
        else if (population == 3)
            PetFace.Show(uiTexture, Big, $"{LineupFolder}face4_{petId}", LineupFolder + "face4_1003");
        else
            LoadToUITexture(uiTexture, petId);
    }
}

/// <summary>Shows the small faces of pets, as battle rows have them.</summary>
public static class PetFaceIcon2Loader
{
    const string Folder = "ArtResources/Images/PetFace2/";

    static readonly Vector2 Size = new(60, 60);

    /// <param name="population">Chooses the face that stands for a missing one: 1 for small pets to 3 for big ones.</param>
    public static void LoadToUITexture(TextureWidget uiTexture, int petId, int population = 1) =>
        PetFace.Show(uiTexture, Size, $"{Folder}face2_{PetFace.KeyOf(petId)}", $"{Folder}face2_{1000 + Math.Clamp(population, 1, 3)}");
}

/// <summary>Shows pets from head to foot. The widget keeps its size, which is to be square.</summary>
public static class PetFigureLoader
{
    const string Figure = "ArtResources/Images/PetFigure/figure_";

    /// <param name="isChief">It leads others of its species.</param>
    public static void LoadToUITexture(TextureWidget uiTexture, int petId, bool isChief = false)
    {
        var path = Figure + PetFace.KeyOf(petId);
        uiTexture.Texture = ResourceLoader.Load<Texture>(isChief ? ModelPaths.ForChief(path) : path) ?? ResourceLoader.Load<Texture>(Figure + "1001");
    }
}

static class PetFace
{
    /// <summary>Pets come in two series that share their faces.</summary>
    public static int KeyOf(int petId) => petId > 10000 ? petId - 10000 : petId;

    public static void Show(TextureWidget widget, Vector2 size, string path, string standIn)
    {
        widget.Texture = ResourceLoader.Load<Texture>(path) ?? ResourceLoader.Load<Texture>(standIn);
        widget.Size = size;
    }
}
