using Game.App;
using Game.Tests.Model;

namespace Game.Tests.Features;

/// <summary>Screens about items, over a world without a HUD, with tables and a backpack of the test's own.</summary>
public abstract class ItemScreenTest : ModelTest
{
    protected ItemScreenTest()
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        Layer = InterfaceStage.Build();
        GameFeatures.Start();
        FloatingTips.Setup();
    }

    protected SceneObject Layer { get; }

    /// <summary>The one of that kind that can be seen.</summary>
    protected T Shown<T>() where T : Component => Layer.GetAllBelow<T>(withInactive: false)[^1];

    protected static void Fill(int capacity, int most, params List<PackItemDto> stacks) =>
        PacketModel.Instance.setDto(new BackpackDto { capability = capacity, maxCapability = most, dtos = stacks });

    protected static PackItemDto Stack(int slot, int itemId, int count = 1) => new() { index = slot, itemId = itemId, count = count, uniqueId = "" };

    /// <summary>Clicks what the player sees there.</summary>
    protected void Click(Component thing) => Click(thing.Node);

    /// <inheritdoc cref="Click(Component)"/>
    protected void Click(SceneObject node)
    {
        Step();
        Loop.Click(node);
        Step();
    }
}
