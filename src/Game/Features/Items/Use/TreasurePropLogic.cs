/*
 * Uses a treasure map if none is being followed and the current scene permits it. Both checks show
 * their own tip through Refuse, and the first to fail keeps the second from running, so the player
 * sees one reason at a time.
 */
using Game.Model;
using Game.World;

namespace Game.Features.Items;

/// <summary>A treasure map; only one can be followed at a time.</summary>
sealed class TreasurePropLogic : PropUseLogic
{
    public override void multiUseProByPos(PackItemDto stack, Props item, int count)
    {
        if (IsFree(stack) && IsAllowedHere(item))
            Apply(stack, item, count);
    }

    protected override void OnUsed(Props item, GeneralResponse reply) => TipManager.AddGreenTip(I18nMessagesManager.gettext(item.applyTip));

    /// <summary>
    /// A null or empty id means that no map is in use; otherwise the tip tells this same map from
    /// another one.
    /// </summary>
    static bool IsFree(PackItemDto stack) => TreasureManager.Instance.GetCurrentUsingTreasureItemUniqueId() is not { Length: > 0 } used
        || Refuse(I18nMessagesManager.gettext(used == stack.uniqueId ? "当前正在使用该藏宝图" : "当前正在使用另外一张藏宝图"));

    /// <summary>
    /// Passes without a tip when the item has no PropsParam_31 or no scene is known.
    /// </summary>
    static bool IsAllowedHere(Props item) =>
        item.propsParam is not PropsParam_31 rules
        || WorldManager.Instance.worldModel?.sceneDto?.sceneMap is not { } scene
        || !rules.disableSceneType.Contains(scene.sceneType)
        || Refuse(Texts.toText(I18nMessagesManager.gettext("当前场景不能使用{}"), I18nMessagesManager.gettext(item.name)));
}
