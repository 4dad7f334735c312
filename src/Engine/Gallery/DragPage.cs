/*
 * Shows dragging between three slots, the first full and the others empty, with one shared cursor
 * picture. The XML attaches a ShownSlot to each slot and links it to its own picture and to the
 * cursor. All state lives in the alpha of these widgets: 1 is full, 0 is empty and 0.3 is a
 * picture being dragged. A drag dims the source and shows the cursor, the release undoes both, and
 * only then can a drop move the picture. The drop therefore relies on the release being reported
 * to the source first.
 */
namespace Engine;

/// <summary>
/// Needs no Fill, since the XML itself connects the slots through their "picture" and "cursor"
/// attributes.
/// </summary>
sealed class DragPage() : FilePage("Drag and drop")
{
    /// <summary>
    /// The attributes "picture" and "cursor" match properties of ShownSlot, and the component is
    /// given by its class name, so a rename there has to be repeated here. Every slot uses the same
    /// sprite, which is why a move can be shown by changing alphas alone.
    /// </summary>
    protected override string Xml => """
        <node name="Slots">
          <node name="Peach" at="-300,0" component="ShownSlot" touch="fit" picture="Picture" cursor="/Cursor">
            <sprite name="Frame" sprite="Common/slot" size="160,160"/>
            <sprite name="Picture" sprite="Common/wood" size="96,96"/>
          </node>
          <node name="Empty" at="0,0" component="ShownSlot" touch="fit" picture="Picture" cursor="/Cursor">
            <sprite name="Frame" sprite="Common/slot" size="160,160"/>
            <sprite name="Picture" sprite="Common/wood" size="96,96" alpha="0"/>
          </node>
          <node name="Last" at="300,0" component="ShownSlot" touch="fit" picture="Picture" cursor="/Cursor">
            <sprite name="Frame" sprite="Common/slot" size="160,160"/>
            <sprite name="Picture" sprite="Common/wood" size="96,96" alpha="0"/>
          </node>
          <sprite name="Cursor" at="0,0,-50" component="PointerFollower" sprite="Common/wood" size="96,96" alpha="0"/>
        </node>
        """;
}

/// <summary>Hands its picture to the slot on which the player lets it go.</summary>
sealed class ShownSlot : Component
{
    /// <summary>
    /// This slot's own picture, whose alpha holds the slot's state. The handlers that change it
    /// take it to be set.
    /// </summary>
    public Widget? Picture { get; set; }

    /// <summary>
    /// One widget shared by all three slots; its alpha of 1 means that a drag from a full slot is
    /// under way.
    /// </summary>
    public Widget? Cursor { get; set; }

    /// <summary>
    /// Compares exactly, which works because the handlers assign 1, 0 or 0.3 and never compute a
    /// value in between. A slot without a picture counts as not full, as null does not equal 1.
    /// </summary>
    bool IsFull => Picture?.Alpha == 1;

    /// <summary>
    /// Starts the move, and leaves the cursor hidden when the slot is empty.
    /// </summary>
    void OnDrag()
    {
        // Once dimmed to 0.3 the slot is no longer full, so further calls during the same drag
        // change nothing.
        if (IsFull)
            (Picture!.Alpha, Cursor!.Alpha) = (0.3f, 1);
    }

    /// <summary>
    /// Ends a drag wherever it was let go, by putting the picture back as if nothing had moved.
    /// </summary>
    void OnPress(bool isDown)
    {
        // The cursor's alpha tells a release after a drag from a plain click; without this test, a
        // click on an empty slot would fill it.
        if (!isDown && Cursor!.Alpha == 1)
            (Picture!.Alpha, Cursor.Alpha) = (1, 0);
    }

    /// <summary>
    /// Runs on the slot that receives, with the dragged object as its argument. An object without a
    /// ShownSlot fails the pattern and is ignored.
    /// </summary>
    void OnDrop(SceneObject dragged)
    {
        // The source must be full again, so its OnPress has to come first. From the first slot to
        // the second: the drag sets 0.3, the release 1, and the drop then sets the target to 1 and
        // the source to 0. A full target refuses, which also covers a drop on the slot itself, and
        // the picture stays where it was.
        if (!IsFull && dragged.Get<ShownSlot>() is { IsFull: true } other)
            (Picture!.Alpha, other.Picture!.Alpha) = (1, 0);
    }
}
