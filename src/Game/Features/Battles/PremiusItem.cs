/*
 * Takes one reward card through three stages: SetMainPremium lays it open, Begin sends it to a
 * common centre where Cover hides its content and sends it back, and OnClick asks the server for a
 * prize which TurnOver reveals. The private flags tell these stages apart and, once set, stay set
 * for the life of the card. IsDrawing belongs to the view, so one card's draw blocks picks on the
 * others. Effects arrive by callback through Spawn and go back to their pool through TakeBack.
 */
using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>One of the cards of <see cref="MainPremiusView"/>: open, then covered and mixed with the others, then picked.</summary>
public sealed class PremiusItem : Component
{
    const string effectAddress = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_UI_IconEffects_013",
        Highlight = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_game_Petface4Select",
        unknowObjAddress = "Prefabs/Module/MainPremiusPrefab/PremiumsFBX/UnKnow";

    const int Plain = 1, Precious = 3;
    /// <summary>
    /// MixTime is the length of one way, to the centre or back; a hurried way takes 1 / 5 = 0.2.
    /// </summary>
    const float MixTime = 1, Hurried = 5, TurnTime = 0.3f;

    /// <summary>Where the cards gather to be mixed.</summary>
    static readonly Vector3 centerVector3 = new(-59, -73, 0);

    /// <summary>
    /// Stays null on a card that never got a prize; Begin then leaves the card where it is.
    /// </summary>
    MainPremiusView? mainPremiusView;
    SceneObject? unKnowObj, unKnowEffect, effectObj;
    /// <summary>
    /// Taken in Begin before the card moves, because Cover needs it for the way back.
    /// </summary>
    Vector3 originalVector3;
    bool isClickBegin, anaimationFinish, needToChangeMoveSpeed;

    [FromFile] public SceneObject contentObj;
    [FromFile] public Label goodName;
    [FromFile] public Label countLbl;
    [FromFile] public Sprite good;
    [FromFile] public Sprite goodQuality;

    /// <param name="dto">Null when fewer prizes are there than cards.</param>
    public void SetMainPremium(MainPremiusView view, ItemDto? dto)
    {
        Node.Active = dto is not null;
        if (dto is null)
            return;
        mainPremiusView = view;
        SetContent(dto, true);
        contentObj.Active = true;
        // The cover is made once and kept when the card is filled again. Without a prefab
        // unKnowObj stays null, which the later steps allow for.
        if (unKnowObj is not null || ResourcePoolManager.Instance.SpawnUIPrefab(unknowObjAddress) is not { } template)
            return;
        unKnowObj = Node.AddChild(template);
        unKnowObj.LocalPosition = new Vector3(0, 0, -1);
        unKnowObj.LocalScale = new Vector3(240, 240, 100);
        unKnowObj.Active = false;
    }

    /// <summary>Covers the card in the middle of all others and brings it back.</summary>
    public void Begin()
    {
        if (mainPremiusView is null || isClickBegin)
            return;
        // From here on the isWanted check in SetContent refuses a highlight that is still loading,
        // so taking back the present one is enough.
        isClickBegin = true;
        TakeBack(ref effectObj);
        originalVector3 = Node.LocalPosition;
        Move(centerVector3, MixTime).WhenFinished = Cover;
    }

    public void HurryUp()
    {
        // A second call would divide again and bring the running move from 0.2 down to 0.04.
        if (needToChangeMoveSpeed)
            return;
        needToChangeMoveSpeed = true;
        // This reaches just the move now on the node. On the way to the centre the flag also makes
        // Cover start the way back at the shorter time.
        if (Node.Get<PositionTween>() is { } move)
            move.Duration /= Hurried;
    }

    public void OnClick()
    {
        // The order of the checks matters: mixing begun, card covered and no draw running, room in
        // the pack, then the kind of draw. IsShowPremiumsTip comes before the count, so with it
        // set even a count of 1 goes through AskForBuff; without it 1 draws directly, 2 and 3 ask,
        // and other counts give the locked tip.
        if (!isClickBegin)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需先点击开始抽奖"));
        else if (!anaimationFinish || mainPremiusView is not { IsDrawing: false } view)
            return;
        else if (!view.HasRoom)
        {
            ProxyMainModule.OpenPackSackWithHideBottomTabBar();
            TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满"));
        }
        else if (ProxyMainPremiusView.IsShowPremiumsTip || view.hadExtractCount is 2 or 3)
            AskForBuff(view);
        else if (view.hadExtractCount == 1)
            Draw(view, DrawService.receiveAd(view.gameVideoId));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("已经锁定"));
    }

    protected override void OnDestroyed()
    {
        // Effects that have not arrived yet are caught by the IsDestroyed check in Spawn.
        TakeBack(ref unKnowEffect);
        TakeBack(ref effectObj);
    }

    /// <param name="showEffectObj">Lets what is precious shine.</param>
    void SetContent(ItemDto dto, bool showEffectObj)
    {
        goodName.Text = I18nMessagesManager.gettext(dto.item?.name) ?? "";
        countLbl.Text = dto.itemCount > 1 ? dto.itemCount.ToString(CultureInfo.InvariantCulture) : "";
        good.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(dto.item?.icon);
        TakeBack(ref effectObj);
        // Gold and silver have none; what lay here before may have been precious.
        var quality = (dto.item as QVItem)?.quality ?? Plain;
        goodQuality.SpriteName = AppUtils.GetIconQualityName(quality);
        goodName.Colour = PackItemUtils.GetColorByItemQuality(quality);
        // Quality 3 does not shine, 4 does. Testing effectObj on arrival keeps a single highlight
        // when the card was filled twice while the first was loading.
        if (showEffectObj && quality > Precious)
            Spawn(Highlight, () => !isClickBegin && effectObj is null, effect =>
            {
                effectObj = effect;
                (effect.LocalPosition, effect.LocalScale) = (Vector3.Zero, new Vector3(0.5f));
            });
    }

    void Cover()
    {
        contentObj.Active = false;
        unKnowObj?.Active = true;
        Spawn(effectAddress, () => true, effect =>
        {
            unKnowEffect = effect;
            (effect.LocalPosition, effect.LocalScale) = (new Vector3(0, 0, -1), new Vector3(103, 103, 1));
        });
        Move(originalVector3, needToChangeMoveSpeed ? MixTime / Hurried : MixTime);
        // Set as the way back starts, so the card can be picked while it is still moving.
        anaimationFinish = true;
    }

    PositionTween Move(Vector3 goal, float time)
    {
        var move = PositionTween.Begin(Node, time, goal);
        move.Easing = Easing.SineInOut;
        return move;
    }

    /// <summary>Further draws are for those who watch an advertisement, or needn't.</summary>
    void AskForBuff(MainPremiusView view)
    {
        // Set before the question is put, so no other card can be picked meanwhile; the second
        // callback lifts it again.
        view.IsDrawing = true;
        RewardAdManager.GoOnWithBlessing(
            isWatched => Draw(view, isWatched ? DrawService.receiveAd(view.gameVideoId) : DrawService.receiveBuff(view.gameVideoId)), () => view.IsDrawing = false);
    }

    void Draw(MainPremiusView view, Request<DataList> request)
    {
        view.IsDrawing = true;
        // Tells the ended callback whether TurnOver has taken over. If so, IsDrawing stays true
        // until the card has turned; after a refusal, or when the card is gone, it is cleared at
        // once. This relies on ended running after the answer.
        var isShown = false;
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext("抽奖中"), drawn =>
        {
            isShown = !IsDestroyed;
            if (isShown)
                TurnOver(view, drawn);
        }, ended: () => view.IsDrawing = isShown, refused: TipManager.ShowError);
    }

    void TurnOver(MainPremiusView view, DataList drawn)
    {
        TakeBack(ref unKnowEffect);
        if (unKnowObj is not null)
            RotationTween.Begin(unKnowObj, TurnTime, new Vector3(0, 180, 0));
        // Waits as long as the rotation lasts, so the cover gives way to the content when the turn
        // is done.
        CallLater(() =>
        {
            unKnowObj?.Active = false;
            contentObj.Active = true;
            AudioManager.Instance.PlaySound(Tunes.Reward);
            List<ItemDto> prizes = [.. drawn.items.OfType<ItemDto>()];
            // Each prize overwrites the one before, so the card ends up showing the last, while
            // CountDraw gets the whole list.
            foreach (var item in prizes)
                SetContent(item, false);
            view.IsDrawing = false;
            view.CountDraw(prizes);
        }, TurnTime);
    }

    /// <param name="isWanted">Asked when the effect has come.</param>
    void Spawn(string path, Func<bool> isWanted, Action<SceneObject> place) => ResourcePoolManager.Instance.Spawn(path, spawned =>
    {
        if (spawned is not SceneObject effect)
            return;
        // The card may have been destroyed or moved on while the effect was loading. No field
        // would then hold the effect, so it goes straight back to the pool.
        if (IsDestroyed || !isWanted())
        {
            ResourcePoolManager.Instance.Despawn(effect);
            return;
        }
        effect.SetParent(Node, keepWorldPlace: false);
        effect.SetLayerBelow(Node.Layer);
        place(effect);
    }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);

    static void TakeBack(ref SceneObject? effect)
    {
        ResourcePoolManager.Instance.Despawn(effect);
        // Keeps a later call from handing back the same object twice, and shows SetContent that
        // the place is free.
        effect = null;
    }
}
