/*
 * Uses a story book, which may be bound to a place. usePropByPos lets IsAt compare the hero's
 * scene and position with the book's parameters, then hands on to Apply in the base class. When
 * the server has agreed, OnUsed marks the plot as finished and, for the journal's plot, closes the
 * main window and opens the journal.
 */
using System.Numerics;
using Game.Features.MainWindow;
using Game.Features.Welfare;
using Game.Story;
using Game.World;

namespace Game.Features.Items;

/// <summary>A book that tells a piece of the story, some of them only at a certain place.</summary>
sealed class HelpBookPropLogic : PropUseLogic
{
    public override void usePropByPos(PackItemDto stack, Props item)
    {
        // Without PropsParam_35, or with sceneId 0, the book is bound to no place and IsAt is not
        // asked.
        if (item.propsParam is not PropsParam_35 { sceneId: not 0 } place || IsAt(place))
            Apply(stack, item, 1);
    }

    public override void multiUseProByPos(PackItemDto stack, Props item, int count) => Apply(stack, item, count);

    protected override void OnUsed(Props item, GeneralResponse reply)
    {
        var plotId = (item.propsParam as PropsParam_35)?.plotId ?? 0;
        SceneStoryManager.Instance.AddFinishPlot(plotId);
        TipManager.AddGreenTip(I18nMessagesManager.gettext(item.applyTip));
        if (plotId != Known.Plot.Journal)
            return;
        ProxyMainModule.Close();
        ProxyJournalModule.Open();
    }

    static bool IsAt(PropsParam_35 place)
    {
        if (WorldManager.Instance.worldModel?.sceneDto?.id != place.sceneId)
        {
            if (DataCache.getDtoByCls<SceneMap>(place.sceneId) is { } scene)
                TipManager.AddGreenTip(string.Format(I18nMessagesManager.gettext("此道具需要在 {0} 才能使用"), I18nMessagesManager.gettext(scene.name)));
            return false;
        }
        if (WorldManager.Instance.GetHeroView() is not { Position: var hero })
            return false;
        // The place's y is held against the hero's Z, so height does not count. With radius 5, a
        // hero who is 3 off in X and 4 off in Z is exactly 5 away and still passes.
        if (Vector2.Distance(new Vector2(hero.X, hero.Z), new Vector2(place.x, place.y)) <= place.radius)
            return true;
        TipManager.AddGreenTip(string.Format(I18nMessagesManager.gettext("此道具需要在位置x:{0} y:{1}才能使用"), place.x, place.y));
        return false;
    }
}
