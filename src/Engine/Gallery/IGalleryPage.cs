namespace Engine;

/// <summary>
/// Shows one widget in all its states: with long texts, empty, disabled. The gallery finds every class that implements
/// this and has a constructor without parameters; tests step the very same pages.
/// </summary>
public interface IGalleryPage
{
    string Name { get; }

    /// <summary>The page needs the room in which the gallery writes its name.</summary>
    bool FillsScreen => false;

    /// <summary>Before its picture is taken: time for the first report of every box, for a clip to reach a pose and for particles to fly.</summary>
    int FramesUnseen => 22;

    /// <summary>Puts the widgets around the parent's place, in a room of 1500 × 800 interface units.</summary>
    void Build(SceneObject parent);
}
