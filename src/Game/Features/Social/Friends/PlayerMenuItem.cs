using Game.Assets;

namespace Game.Features.Social;

/// <summary>One thing that can be done with another player, in the menu that a click on him opens.</summary>
public sealed class PlayerMenuItem : Component
{
    /// <summary>The name of the item that asks for somebody's friendship.</summary>
    public const string AddFriend = "1_AddFriendButton";

    [FromFile] public Sprite BgSprite;
    [FromFile] public Label Label;

    /// <summary>Fills a menu, whose first and last items are round at their outer end.</summary>
    /// <param name="file">How an item looks there.</param>
    /// <param name="owner">Has the handlers.</param>
    public static void Fill(SceneObject menu, string file, SceneObject owner, IReadOnlyList<(string Name, string Text, string Handler)> items)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(file) is not { } template)
            return;
        foreach (var (i, (name, text, handler)) in items.Index())
        {
            var node = menu.AddChild(template);
            node.Name = name;
            node.Add(new ButtonMessage { Target = owner, Operation = handler });
            var item = node.Get<PlayerMenuItem>()!;
            item.BgSprite.SpriteName = i == 0 ? "up" : i == items.Count - 1 ? "down" : "centre";
            item.Label.Text = I18nMessagesManager.gettext(text);
        }
    }

    /// <summary>Friends are friends already.</summary>
    public static void OfferFriendship(SceneObject menu, string playerId) =>
        menu.FindChild(AddFriend)?.Active = !FriendModel.Instance.isFriend(playerId);
}
