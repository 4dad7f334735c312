/*
 * Shows the great monsters of the world in rows with a countdown, and the details of the chosen
 * one beside them. OnCreated asks the server once, and the sorted answer goes to Show, which fills
 * the rows and chooses one. List and rows share the same SceneBossDto objects: when a countdown
 * ends, the row writes the return into its dto and reports it, and OnReturned redraws the details
 * if that monster is the chosen one. IsSoonBack is the common rule by which rows, killer's name
 * and picture stop showing a defeat.
 */
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The great monsters of the world: who is up, where, and when the others come back.</summary>
public sealed class TabBossListController : BaseTabContentView
{
    /// <summary>How many of the things that a monster may leave are shown.</summary>
    const int MostDrops = 6;

    CellList<BossListItem> _rows = null!;
    /// <summary>
    /// Matched by id when a list is shown, but by reference in OnReturned, since a row reports the
    /// very object that it was given.
    /// </summary>
    SceneBossDto? _chosen;

    [FromFile] public Grid bossItemTable;
    [FromFile] public RewardStrip Rewards;
    [FromFile] public Label bossNameLbl;
    [FromFile] public Label killerName;
    [FromFile] public BossPetTextureCellPrefab petTexture;

    protected override void OnCreated()
    {
        _rows = new(bossItemTable, "Prefabs/Module/MainView/TabView/TabDailyContent/BossListUI/BossListItem");
        // Hidden until Choose finds an Npc to show.
        petTexture.Node.Active = false;
        // Those alive come first, because false sorts before true. The others go by whole seconds
        // left, and a higher grade wins a tie: 61200 ms and 61900 ms both count as 61 seconds.
        ServiceRequestAction.requestReadOnly(SceneService.sceneBossInfo(), I18nMessagesManager.gettext("获取场景中的boss信息"), list =>
            Show([.. list.items.OfType<SceneBossDto>().OrderBy(static boss => boss.status != SceneBossDto.SceneBossStatusEnum_Alive)
                .ThenBy(static boss => boss.refreshTimeRemain / 1000).ThenByDescending(static boss => BossListItem.GradeOf(boss))]),
            refused: TipManager.ShowError, owner: this);
    }

    void Show(List<SceneBossDto> bosses)
    {
        _rows.Fill(bosses, (row, boss) => row.SetSceneBossDto(boss, Choose, OnReturned));
        // Keeps the earlier choice if its id is still listed, else takes the first; an empty list
        // chooses nobody.
        if ((bosses.Find(boss => boss.sceneBossId == _chosen?.sceneBossId) ?? bosses.FirstOrDefault()) is { } shown)
            Choose(shown);
    }

    void Choose(SceneBossDto boss)
    {
        _chosen = boss;
        foreach (var row in _rows.Shown)
            row.SetSelect(row.Boss == boss);
        if (DataCache.getDtoByCls<Npc>(boss.sceneBossId) is not { } npc)
            return;
        bossNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(npc.name), "f1b74c");
        killerName.Text = boss.killedByName == "" || IsSoonBack(boss) ? "" : $"{I18nMessagesManager.gettext("击杀者： [f1b74c]")}{boss.killedByName}[-]";
        petTexture.Node.Active = true;
        petTexture.SetBossPetTextrueCell(boss);
        // Only the first id of the group's fallItemId is looked up. Somebody who is no NpcMonster,
        // a missing group or an empty list leaves the strip empty.
        var drops = npc is NpcMonster { fallGroupId: var group } ? DataCache.getDtoByCls<FallGroup>(group)?.fallItemId : null;
        Rewards.Show(drops is [var list, ..] && DataCache.getDtoByCls<FallItem>(list) is { } items ? items.itemId.Take(MostDrops).Select(static id => (id, 0)) : []);
    }

    /// <summary>Half of the time is over; by then nobody asks any more who won.</summary>
    internal static bool IsSoonBack(SceneBossDto boss) => boss.status > SceneBossDto.SceneBossStatusEnum_Alive && boss.refreshTimeRemain * 2 < boss.bossRefreshTime;

    void OnReturned(SceneBossDto boss)
    {
        if (boss == _chosen)
            Choose(boss);
    }
}

/// <summary>One of the great monsters, with the time until it comes back.</summary>
public sealed class BossListItem : Component
{
    Action<SceneBossDto> _chosen = null!, _returned = null!;

    [FromFile] public Label _bossNameLbl;
    [FromFile] public Label _scenNameLbl;
    [FromFile] public Label _gradeLbl;
    [FromFile] public Label _refreshTimeLbl;
    [FromFile] public Sprite _stateSprite;
    [FromFile] public SceneObject Chosen;

    public SceneBossDto? Boss { get; private set; }

    /// <summary>
    /// The countdowns of all rows lie in one shared manager, so the id of the monster keeps their
    /// keys apart.
    /// </summary>
    string Countdown => "boss:" + Boss?.sceneBossId;

    bool IsUp => Boss!.status == SceneBossDto.SceneBossStatusEnum_Alive;

    /// <summary>
    /// Gives 0 where there is no NpcMonster or no tollgate, which puts such an entry last among
    /// equals in the list.
    /// </summary>
    public static int GradeOf(SceneBossDto boss) => (DataCache.getDtoByCls<Npc>(boss.sceneBossId) as NpcMonster)?.tollgate?.grade ?? 0;

    public void SetSceneBossDto(SceneBossDto dto, Action<SceneBossDto> chosen, Action<SceneBossDto> returned)
    {
        Boss = dto;
        _chosen = chosen;
        _returned = returned;
        Refresh();
        // Ends a countdown that may still run under this monster's key, before one starts with the
        // time just received. Boss has to be set by now, as the key is made from it.
        CoolDownManager.Instance.CancelCoolDown(Countdown);
        _refreshTimeLbl.Text = "";
        // At the end the server is not asked again: the dto itself is marked as alive with nothing
        // left. That must happen before Refresh and the report, since both the row and the details
        // read the dto.
        CoolDownManager.Instance.SetupCoolDown(Countdown, dto.refreshTimeRemain, ShowTime, () =>
        {
            (dto.status, dto.refreshTimeRemain) = (SceneBossDto.SceneBossStatusEnum_Alive, 0);
            _refreshTimeLbl.Text = "";
            Refresh();
            _returned(dto);
        });
    }

    public void SetSelect(bool b) => Chosen.Active = b;

    /// <summary>
    /// Otherwise the countdown could still write to the labels of a row that is gone.
    /// </summary>
    protected override void OnDestroyed() => CoolDownManager.Instance.CancelCoolDown(Countdown);

    void Refresh()
    {
        _stateSprite.SpriteName = Boss!.status switch
        {
            SceneBossDto.SceneBossStatusEnum_Alive => "unKill",
            SceneBossDto.SceneBossStatusEnum_Killed => "killed",
            SceneBossDto.SceneBossStatusEnum_Ranaway => "runned",
            _ => "",
        };
        // The badge goes once less than half of the time is left. Of 3600000 ms, 1800000 left
        // still shows it, and 1700000 left hides it, since 3400000 is below the whole. One who is
        // alive keeps his badge, as IsSoonBack is false for him.
        _stateSprite.Node.Active = Boss.refreshTimeRemain == 0 || !TabBossListController.IsSoonBack(Boss);
        if (DataCache.getDtoByCls<Npc>(Boss.sceneBossId) is not NpcMonster boss)
            return;
        var colour = IsUp ? "fed36a" : "b9ad92";
        _bossNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(boss.name), colour);
        // The region from brushBoss goes before the name of the scene.
        _scenNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(boss.brushBoss?.region ?? DataCache.getDtoByCls<SceneMap>(boss.sceneId)?.name ?? ""), colour);
        // Red tells that the player's grade is below the monster's; otherwise the label takes the
        // colour of the row.
        _gradeLbl.Text = Texts.createColorText($"{GradeOf(Boss)}", PlayerModel.Instance.GetPlayerGrade() < GradeOf(Boss) ? "ff4d4d" : colour);
    }

    /// <summary>
    /// The time left comes in milliseconds: 3725000 reads 01:02:05.
    /// </summary>
    void ShowTime(long left) => _refreshTimeLbl.Text = $"{TimeSpan.FromMilliseconds(left):hh\\:mm\\:ss}";

    void OnClick() => _chosen(Boss!);
}

/// <summary>The picture of a great monster.</summary>
public sealed class BossPetTextureCellPrefab : Component
{
    [FromFile] public TextureWidget petFaceIcon;
    [FromFile] public Sprite typeSprite;

    /// <summary>Its tier, in a ring of its quality.</summary>
    [FromFile] public Sprite levelSprte;

    [FromFile] public Sprite qualitySprite;

    /// <summary>It is gone for now.</summary>
    [FromFile] public Sprite killedSprite;

    public void SetBossPetTextrueCell(SceneBossDto dto)
    {
        var npc = DataCache.getDtoByCls<Npc>(dto.sceneBossId);
        // The look is borrowed from a Pet whose id stands as text in the npc's style. A missing
        // npc, a style that is no number or an unknown pet ends here and leaves the sprites
        // untouched.
        if (!int.TryParse(npc?.style, out var style) || DataCache.getDtoByCls<Pet>(style) is not { } pet)
            return;
        PetFigureLoader.LoadToUITexture(petFaceIcon, pet.id, npc is NpcMonster boss && Chief.Leads(boss, pet.id));
        typeSprite.SpriteName = pet.type == Pet.PetType_Magic ? "PetMagic" : "PetPhy";
        levelSprte.SpriteName = $"{pet.level}";
        qualitySprite.SpriteName = AppUtils.GetPetQualityUIAtlasName(pet);
        // The same rule as for the killer's name: the mark shows only while the monster is away
        // and not soon back.
        killedSprite.Node.Active = dto.status > SceneBossDto.SceneBossStatusEnum_Alive && !TabBossListController.IsSoonBack(dto);
        // One who is alive gets "runned" here too, but the line above has hidden the sprite for
        // him.
        killedSprite.SpriteName = dto.status == SceneBossDto.SceneBossStatusEnum_Killed ? "killed" : "runned";
    }
}
