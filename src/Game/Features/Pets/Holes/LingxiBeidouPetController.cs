/*
 * Lets the player pick a tool for one pet in one hole, previews the gain and gives a single answer
 * to whoever opened the window. The proxy's Open stores the hole, the pet and the callback, which
 * must be there before OnStart fills the header. A ticked tool, another pet or news from the purse
 * leads to RefreshStatusAfterUse, which computes mNewExp and mIntimate and writes the labels.
 * Confirming hands those same two values on through Answer; closing hands on nothing.
 */
using System.Numerics;
using Game.Assets;
using Game.Features.Recharge;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Sends a pet to a growth hole. The player chooses what helps it there, and sees beforehand what that brings.</summary>
public sealed class LingxiBeidouPetController : Component
{
    const string ToolTemplate = "Prefabs/Module/LingxiBeidouPrefab/PetGrowthToolItem";
    const string Mark = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_UI_IconEffects_004";
    /// <summary>
    /// TopLevel and Held are compared with what GetPetToLevelByExpPoint returns: the first shows a
    /// full slider, the second the tip about lost experience.
    /// </summary>
    const int ToolCount = 5, TopLevel = -1, Held = -2;

    /// <summary>The name stands on a brush stroke here.</summary>
    const float NameWidth = 264;

    /// <summary>In front of the thing that it marks.</summary>
    static readonly Vector3 MarkPlace = new(0, 0, -5), MarkScale = new(0.6f, 0.6f, 1);

    readonly List<PetGrowthToolItem> _tools = [];
    PetTextureCell? mPetTextureCell;
    string _petId = "";
    SceneObject? mPetface1SelectEffect;
    int mCurrentPetToolId;
    long mNewExp;
    int mIntimate;

    [FromFile] public SceneObject petHeaderParent;
    [FromFile] public Label petExpUpLabel;
    [FromFile] public Label fromLevelLabel;
    [FromFile] public Label toLevelLabel;
    [FromFile] public Slider petLevelSlider;
    [FromFile] public Label petLevelPercentLabel;

    /// <summary>What the chosen thing brings, and its price.</summary>
    [FromFile] public Label petResultLabel;

    [FromFile] public Grid petToolGrid;

    /// <summary>The pet may not get further ahead of its master, or has come to the end of its stage.</summary>
    [FromFile] public Label petBeyondPlayerTipLabel;

    [FromFile] public Button ConfirmButton;

    public int HoleId { get; private set; }

    /// <summary>
    /// Looked up by id on each read and possibly null, so the header and the preview test it before
    /// they draw.
    /// </summary>
    PetDto? mPetDto => PetCageModel.Instance.GetPetDto(_petId);

    /// <summary>Answered once: with the pet, the hole, the thing, and what the pet gains, or with nothing.</summary>
    public Action<PetDto?, int, int, long, int>? onLingxiBeidouPetToolUsed { get; private set; }

    /// <summary>The pets below the last level. Those that have to reach the next stage, or to wait for their master, come last.</summary>
    public static List<PetDto> GrowingPets()
    {
        // False sorts before true, so pets with room lead, and the stable OrderBy keeps the list's
        // order within both groups.
        var pets = PetCageModel.Instance.getPets();
        PetExperience.BreakThePetsWhichMaxLevel(pets);
        return [.. pets.OrderBy(static pet => PetExperience.GetPetRoom(pet) == 0)];
    }

    public void Open(int holeId, PetDto petDto, Action<PetDto?, int, int, long, int> onUsed)
    {
        HoleId = holeId;
        _petId = petDto.id;
        onLingxiBeidouPetToolUsed = onUsed;
    }

    protected override void OnCreated()
    {
        mPetTextureCell = PetTextureCell.Make(petHeaderParent);
        mPetTextureCell?.petName.LineWidth = NameWidth;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(ToolTemplate) is { } template)
            for (var id = 1; id <= ToolCount; id++)
                if (DataCache.getDtoByCls<PetGrowthTool>(id) is { } tool)
                    AddTool(petToolGrid.Node.AddChild(template), tool);
        petToolGrid.IsFlagged = true;
        ResourcePoolManager.Instance.Spawn(Mark, spawned => TakeMark(spawned as SceneObject), ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    protected override void OnStart()
    {
        InitPetHeader();
        Purse.Tell(this, () => RefreshStatusAfterUse(mCurrentPetToolId));
    }

    protected override void OnDestroyed() => ResourcePoolManager.Instance.Despawn(mPetface1SelectEffect);

    void AddTool(SceneObject node, PetGrowthTool tool)
    {
        // The template has to carry a PetGrowthToolItem and a CheckBox; without either, this
        // method throws.
        var item = node.Get<PetGrowthToolItem>()!;
        item.SetData(tool);
        _tools.Add(item);
        // The first one reports itself when the window starts, and so brings the first preview.
        var box = node.Get<CheckBox>()!;
        (box.Group, box.StartsTicked) = (petToolGrid.Node, tool.id == 1);
        // A box that is cleared reports false, and only the one newly ticked may set the current
        // tool.
        box.Changed += isTicked =>
        {
            if (isTicked)
                OnPetToolChanged(tool.id);
        };
    }

    void InitPetHeader()
    {
        if (mPetDto is not { } pet)
            return;
        mPetTextureCell?.setDataIgnoreIntimate(pet, _ => OnPetClick(), I18nMessagesManager.gettext(pet.name));
        mPetTextureCell?.SetSelect(false);
    }

    void OnPetToolChanged(int id)
    {
        mCurrentPetToolId = id;
        PlaceMark();
        RefreshStatusAfterUse(id);
    }

    void TakeMark(SceneObject? mark)
    {
        // The spawn can end after the window is gone. OnDestroyed has run by then, so the mark has
        // to be given back here.
        if (IsDestroyed)
            ResourcePoolManager.Instance.Despawn(mark);
        else
        {
            mPetface1SelectEffect = mark;
            PlaceMark();
        }
    }

    void PlaceMark()
    {
        // The mark and the first choice can come in either order. Both callers end here, and
        // whichever comes second finds the two together and places the mark.
        if (mPetface1SelectEffect is not { } mark || _tools.Find(item => item.mPetGrowthTool!.id == mCurrentPetToolId) is not { } tool)
            return;
        // The parent comes first, because the place and scale set below are relative to it.
        mark.SetParent(tool.Node, keepWorldPlace: false);
        mark.SetLayerBelow(Node.Layer);
        (mark.LocalPosition, mark.LocalScale) = (MarkPlace, MarkScale);
    }

    void RefreshStatusAfterUse(int toolId)
    {
        if (mPetDto is not { } pet)
            return;
        if (DataCache.getDtoByCls<PetGrowthTool>(toolId) is not { } tool)
        {
            Log.Error($"tool is null , id is {toolId}");
            return;
        }
        if (LingxiBeidouManager.RowOf(HoleId) is not { } hole)
        {
            Log.Error($"hole is null , id is {HoleId}");
            return;
        }
        // ExpOf has logged the missing level itself. As an example, a cdTime of 700 with a period
        // of 300 makes 3 periods; at 150 experience each, exp is 450.
        if (PetGrowth.ExpOf(pet, hole, tool) is not { } exp)
            return;
        (mNewExp, mIntimate) = (exp, PetExperience.ChangeIntimacy(pet.intimate, PetGrowth.IntimacyOf(hole, tool)) - pet.intimate);
        // The label and the button go by gained, the slider by points out of need. The answer
        // carries the full exp instead, and the manager works out the level from it again.
        var limit = PetExperience.GetPetToLevelByExpPoint(pet, exp, out var grade, out _, out var gained, out var points, out var need);
        // A need of 0 would divide by zero, so it counts as full. The cast keeps the fraction: 300
        // of 1200 gives 0.25.
        petLevelSlider.Value = limit == TopLevel || need == 0 ? 1 : Math.Clamp((float)points / need, 0, 1);
        petLevelPercentLabel.Text = limit == TopLevel ? I18nMessagesManager.gettext("满级") : $"{Texts.Number(points)}/{Texts.Number(need)}";
        petBeyondPlayerTipLabel.Node.Active = limit == Held;
        petBeyondPlayerTipLabel.Text = PetExperience.IsStageInTheWay(pet)
            ? I18nMessagesManager.gettext("这是它这一阶的最高等级，要先进阶；多余的经验会散去")
            : Texts.toText(I18nMessagesManager.gettext("妖灵不能超过人物{}级，多余的经验会散去"), Texts.Number(PetExperience.Lead));
        (fromLevelLabel.Text, toLevelLabel.Text) = ("Lv " + Texts.Number(pet.grade), "Lv " + Texts.Number(grade));
        petExpUpLabel.Text = I18nMessagesManager.gettext("妖灵经验增加 ") + Texts.Number(gained);
        // Only experience counts here: a tool that would bring nothing but intimacy cannot be
        // confirmed.
        ConfirmButton.IsUsable = gained != 0;
        petResultLabel.Text = Describe(tool);
    }

    /// <summary>
    /// Reads mIntimate and mNewExp, so it must run after the preview has set them. Gains and prices
    /// of zero get no line. Tool ids start at 1 and the quality index at 0, hence the subtraction.
    /// </summary>
    string Describe(PetGrowthTool tool)
    {
        var wealth = PlayerModel.Instance.GetWealth();
        return Texts.createColorText(I18nMessagesManager.gettext(tool.desc), PackItemUtils.GetColorByItemQualityToString(AppUtils.GetPetGrowQualityByIndex(tool.id - 1)))
            + (mIntimate > 0 ? I18nMessagesManager.gettext("\n获得亲密度 ") + Texts.Number(mIntimate) : "")
            + (mNewExp > 0 ? I18nMessagesManager.gettext("\n获得经验值 ") + Texts.Number(mNewExp) : "")
            + Price("\n需要元宝 ", tool.consumeGold, wealth.gold)
            + Price("\n需要铜贝 ", tool.consumeSilver, wealth.silver);
    }

    /// <summary>
    /// Holding exactly the price is enough: 50 of 50 stays white, 49 of 50 turns red.
    /// </summary>
    static string Price(string caption, int price, int held) =>
        price > 0 ? I18nMessagesManager.gettext(caption) + Texts.createColorText(Texts.Number(price), held < price ? "FF0000" : "FFFFFF") : "";

    void OnPetClick() => ProxyChosePet.Open(GrowingPets(), (pet, _) =>
    {
        // The choice may come back after this window is gone, or bring no pet or the same one;
        // then nothing changes.
        if (IsDestroyed || pet is null || pet.id == _petId)
            return;
        _petId = pet.id;
        InitPetHeader();
        RefreshStatusAfterUse(mCurrentPetToolId);
    }, true);

    /// <summary>
    /// Gold, silver and VIP standing are checked in turn. A check that fails leaves the window open
    /// and the callback unspent, so the player can choose again.
    /// </summary>
    void OnConfirmButtonClicked()
    {
        if (DataCache.getDtoByCls<PetGrowthTool>(mCurrentPetToolId) is not { } tool
            || !GoldCheck.Covers(tool.consumeGold, I18nMessagesManager.gettext("您的元宝不足，是否充值"), static () => ProxyPayModule.Open(LayerManager.Layer_SubModule)))
            return;
        if (!AppUtils.CheckSilverPass(tool.consumeSilver))
            return;
        if (tool.vip && !PlayerModel.Instance.isVip())
            TipManager.AddRedTip(I18nMessagesManager.gettext("您不是VIP"));
        else
            Answer(mPetDto, HoleId, mCurrentPetToolId, mNewExp, mIntimate);
    }

    void OnCloseButtonClicked() => Answer(null, 0, 0, 0, 0);

    void Answer(PetDto? pet, int holeId, int toolId, long exp, int intimacy)
    {
        // The callback is cleared before it runs, so a second click, or a call back into this
        // window from the callback, cannot answer twice.
        var used = onLingxiBeidouPetToolUsed;
        onLingxiBeidouPetToolUsed = null;
        used?.Invoke(pet, holeId, toolId, exp, intimacy);
        ProxyLingxiBeidouPetModule.Close();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Holes);
}

/// <summary>The window in which a pet goes to a growth hole.</summary>
public static class ProxyLingxiBeidouPetModule
{
    const int Depth = -18;

    static readonly Screen<LingxiBeidouPetController> Window = new("Prefabs/Module/LingxiBeidouPrefab/LingxiBeidouPetContainer");

    /// <summary>
    /// When the window yields no controller, nothing is stored and onUsed is never called.
    /// </summary>
    public static void Open(int holeId, PetDto petDto, Action<PetDto?, int, int, long, int> onUsed) =>
        Window.Open(Depth, givesRoom: true)?.Open(holeId, petDto, onUsed);

    public static void Close() => Window.Close();
}
