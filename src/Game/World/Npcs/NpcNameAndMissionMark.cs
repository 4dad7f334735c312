/*
 * Builds what floats over an NPC and keeps it in step with the player's missions. SetNpcData must
 * come first: it stores the NPC, picks a name prefab by his kind and calls Refresh, which asks
 * MarkName for a sprite and shows either a mission mark or a speech bubble. Both hang below the
 * name, so without a name Refresh does nothing; only a gate gets a bubble straight on its own
 * node. Changes in the mission model and new player data run Refresh again.
 */
using System.Numerics;
using Game.Assets;
using Game.Model;

namespace Game.World;

/// <summary>What floats over somebody's head: his name and whether he has a mission, or that one can talk to him.</summary>
public sealed class NpcNameAndMissionMark : Component
{
    const string Folder = "Prefabs/NpcUI/", Yellow = "[fffc9c]";
    /// <summary>
    /// Mark and bubble are placed in the name's scaled units: a MarkHeight of 40 at a Scale of
    /// 0.015 puts them 0.6 above the name.
    /// </summary>
    const float Scale = 0.015f, MarkHeight = 40, BarWidth = 196;

    /// <summary>A monster's behaviour is told by the colour of its name.</summary>
    static readonly string[] MonsterColours = ["[e9973f]", "[6dcc93]", "[da3232]"];

    /// <summary>
    /// Kept from creation, so that OnDestroyed unsubscribes from the same objects that OnCreated
    /// subscribed to.
    /// </summary>
    readonly PlayerModel _player = PlayerModel.Instance;
    readonly MissionManager _missions = MissionManager.Instance;
    Npc? _npc;

    /// <summary>The last mission that he gave or took back belonged to a chain.</summary>
    bool _isOfChain;

    /// <summary>
    /// Reads as null once the object is destroyed, so callers need only a null check, and a mark
    /// that went down with its name is built anew.
    /// </summary>
    SceneObject? Name { get => field.IsAlive() ? field : null; set; }

    public SceneObject? Mark { get => field.IsAlive() ? field : null; private set; }

    SceneObject? Bubble { get => field.IsAlive() ? field : null; set; }

    public void SetNpcData(Npc npc)
    {
        (_npc, _isOfChain) = (npc, false);
        // With all that stands below it.
        Name?.Destroy();
        // A gate's bubble hangs on the node and not on the name, so it has to be destroyed by
        // itself.
        Bubble?.Destroy();
        Mark = Bubble = null;
        // Only the first function id counts. A general NPC without any falls through to the plain
        // yellow name below, while one whose function has no data gets no name, and so no mark or
        // bubble either. A monster's aiId of 1 gives the second colour; one outside the array
        // gives no colour prefix.
        Name = npc switch
        {
            NpcGeneral { npcFunctionId: [var first, ..] } => DataCache.getDtoByCls<NpcFunction>(first)?.type switch
            {
                // He only belongs to the picture.
                null => null,
                NpcFunction.NpcFunctionType_Shop => Show("NpcNameAndMark", "NpcNamePanel/NpcNameLabel", Yellow),
                _ => Show("NpcNameLabel", "NpcNameLabel2", Yellow),
            },
            NpcMonster monster => Show("NpcNameLabel", "NpcNameLabel2", MonsterColours.ElementAtOrDefault(monster.aiId) ?? ""),
            NpcGeneral or NpcCycleMission or NpcCollection => Show("NpcNameLabel", "NpcNameLabel2", Yellow),
            NpcResourceCollect => Show("NpcBar", "BarView/BarLabel", ""),
            _ => null,
        };
        // Gates match no arm above and have no name, so Refresh would return before it reached
        // their bubble.
        if (npc is NpcGate)
            ShowBubble(Node);
        Refresh(null);
    }

    public void Show(bool isShown)
    {
        foreach (var part in (ReadOnlySpan<SceneObject?>)[Name, Mark, Bubble])
            part?.Active = isShown;
    }

    public void SetResourceBar(int remainResources, int max)
    {
        // Only the NpcBar prefab is expected to have a BarView, so the call does nothing for
        // others; a max of zero or less is turned away before the division.
        if (Name?.FindChild("BarView") is not { } view || max <= 0)
            return;
        view.FindChild("BarLabel")!.Get<Label>()!.Text = $"{remainResources}/{max}";
        var bar = view.FindChild("BarSprite")!.Get<Sprite>()!;
        bar.Node.Active = remainResources > 0;
        // With 3 of 4 left the bar is 196 * 0.75 = 147 wide; the clamp keeps a count above max
        // from stretching it past 196.
        bar.Size = bar.Size with { X = BarWidth * Math.Clamp((float)remainResources / max, 0, 1) };
    }

    protected override void OnCreated()
    {
        _missions.model.Changed += Refresh;
        _player.OnPlayerDtoInit += OnPlayerDtoInit;
    }

    protected override void OnDestroyed()
    {
        _missions.model.Changed -= Refresh;
        _player.OnPlayerDtoInit -= OnPlayerDtoInit;
    }

    /// <summary>Who has grown may be offered what he was too small for.</summary>
    void OnPlayerDtoInit(QVPlayerDto player) => Refresh(null);

    SceneObject? Show(string file, string label, string colour)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + file) is not { } template)
            return null;
        var name = Node.AddChild(template);
        name.Name = "NpcNameAndMark";
        Float(name, Scale, 0.25f);
        if (name.FindChild(label)?.Get<Label>() is { } text)
        {
            text.Text = colour + I18nMessagesManager.gettext(_npc!.name);
            I18nMessagesManager.RegisterLabelForLanguageSwitch(text, colour + _npc.name);
        }
        // A name built during a dialogue starts hidden, and whatever is added below it stays
        // unseen with it.
        name.Active = !NPCDialogue.IsNpcDialogueMode;
        return name;
    }

    /// <summary>Lets something stand over his head.</summary>
    void Float(SceneObject part, float scale, float height)
    {
        part.LocalScale = new Vector3(scale, scale, 0);
        part.SetLayerBelow(Layers.Of("CustomOverlay"));
        // Without a mount point, a name over a node at height 0 gets its home at 1.8 + 0.25 =
        // 2.05.
        part.Add<FloatingName>().Home = HeadOf(Node) + new Vector3(0, height, 0);
    }

    /// <summary>Where the model has its mount point for names, else as high as people are.</summary>
    internal static Vector3 HeadOf(SceneObject node) => node.FindBelow("Mount_HUD")?.Position ?? node.Position + new Vector3(0, 1.8f, 0);

    void Refresh(PlayerMissionDto? changed)
    {
        // Null for changed means that no single mission caused the call: the sprite is chosen
        // again, but _isOfChain stays as it was.
        if (Name is not { } name)
            return;
        // What others give and take doesn't change which of his missions he shows, nor does one of his that somebody else has taken back.
        if (changed?.mission is { } mission
            && (mission.submitNpcId == _npc!.id || mission.acceptNpcId == _npc.id && _missions.model.GetPlayerMissionDto(changed.missionId) is not null))
            _isOfChain = mission.type == Mission.MissionType_Cycle;
        var sprite = MarkName();
        if (sprite is null)
            Mark?.Destroy();
        else if ((Mark ??= Add(name, "MissionMark", new Vector3(1.5f, 1.5f, 0)))?.FindChild("missionMark")?.Get<Sprite>() is { } picture)
            picture.SpriteName = sprite;
        // Mark and bubble exclude each other, and a collection NPC has no bubble even without a
        // mark.
        if (sprite is not null || _npc is NpcCollection)
            Bubble?.Destroy();
        else
            ShowBubble(name);
    }

    /// <param name="parent">The name; himself where there is none.</param>
    void ShowBubble(SceneObject parent)
    {
        // An existing bubble is kept; if the prefab can't be spawned, Bubble stays null and the
        // next call tries again.
        if (Bubble is not null || (Bubble = Add(parent, "NpcDialogueBubble", Vector3.One)) is not { } bubble)
            return;
        // Under a name the bubble inherits its place and scale. On the bare node it needs its own,
        // which replaces the scale that Add has set.
        if (parent == Node)
            Float(bubble, 0.02f, 1);
        bubble.Tag = "NpcDialogueBubble";
        if (bubble.FindChild("type")?.Get<Sprite>() is { } type)
            type.SpriteName = _npc!.type == Npc.NpcType_Monster ? "npcType1" : "npcType2";
    }

    static SceneObject? Add(SceneObject name, string file, Vector3 scale)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + file) is not { } template)
            return null;
        var part = name.AddChild(template);
        part.Name = file;
        part.LocalPosition = new Vector3(0, MarkHeight, 0);
        part.LocalScale = scale;
        return part;
    }

    /// <summary>
    /// Gives the sprite's name, or null for no mark. The order of MissionsOf matters: the first
    /// mission is shown, but the last one after a cycle mission, unless a trunk mission is among
    /// them.
    /// </summary>
    string? MarkName()
    {
        var mine = _missions.model.MissionsOf(_npc!);
        if (mine.Count == 0)
            return _missions.HasCycleFor(_npc!) ? "BlueAccept" : null;
        var shown = _isOfChain && !mine.Exists(static record => record.mission!.type == Mission.MissionType_Trunk) ? mine[^1] : mine[0];
        // The switch binds tighter than the plus, so it gives only the ending: a one-time mission
        // ready to be handed in becomes "YellowSubmit", a repeatable one under way "BlueProgress".
        return (shown.mission!.repeatType == Mission.MissionRepeatType_Once ? "Yellow" : "Blue") + shown.status switch
        {
            PlayerMissionDto.PlayerMissionStatus_Acceptable => "Accept",
            PlayerMissionDto.PlayerMissionStatus_Submitable => "Submit",
            _ => "Progress",
        };
    }
}
