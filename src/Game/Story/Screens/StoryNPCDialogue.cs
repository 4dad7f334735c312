using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.Model;
using Game.UI;
using Protocol.Stories;

namespace Game.Story;

/// <summary>The box in which somebody in a story speaks, with his face beside the words.</summary>
public sealed class StoryNPCDialogue : Component
{
    static readonly Screen<StoryNPCDialogue> Box = new("Prefabs/NpcUI/StoryNpcDialogue");

    const string Faces = "ArtResources/Images/DialogueFace/", FirstFace = "face1";
    const float LetterTime = 0.08f, ArrowHeight = -230, FaceDistance = 400;
    const int Left = 0, Right = 1, Faceless = 2;

    /// <summary>Above the lower bar of a film, in shares of the screen.</summary>
    static readonly Vector2 FilmOffset = new(0, 0.1f);

    Distext? _distext;
    Action? _dialogueFinishFunc;
    string _face = "";
    bool _needClose = true;

    [FromFile] public Anchor bottomAnchor;
    [FromFile] public Anchor leftAnchor;
    [FromFile] public Anchor npcFaceAnchor;
    [FromFile] public Anchor ArrowAnchor;
    [FromFile] public Label npcNameLabel;
    [FromFile] public Label contentLabel;
    [FromFile] public TextureWidget npcFaceTexture;
    [FromFile] public Sprite endTipArbowSprite;

    public static StoryNPCDialogue? CurrentNpcDialogue => Box.Found;

    /// <summary>The line is still being written.</summary>
    public bool IsTyping => _distext?.IsPlaying() is true;

    SpriteFlickerEx Arrow => endTipArbowSprite.Node.GetOrAdd<SpriteFlickerEx>();

    /// <param name="onFinish">Called when the line has been closed.</param>
    /// <param name="needClose">The box goes with it; else the next line comes at once.</param>
    /// <param name="movieMode">Between the bars of a film the box stands higher.</param>
    public static void ShowDialogue(NpcDialogueInst inst, Action onFinish, bool needClose, bool movieMode)
    {
        if (Box.Open(LayerManager.Layer_Dialogue) is { } box)
            box.Show(inst, onFinish, needClose, movieMode);
        else
            onFinish();
    }

    /// <summary>Nobody is called back: the story has ended.</summary>
    public static void DestroyIt() => Box.Close();

    /// <summary>The first tap shows the whole line, the next one closes it. A line that closes by itself takes none.</summary>
    public void OnCloseClick()
    {
        if (!IsCallPending(nameof(Close)))
            Close();
    }

    /// <returns>"" for a narrator and for somebody unknown.</returns>
    public static string GetNpcFace(int npcId, string faceIndex)
    {
        var who = npcId switch
        {
            0 => "",
            NpcStoryInst.PLAYER_ID => PlayerModel.Instance.dto is { gender: not QVPlayerDto.Gender_Male } ? "girl" : "boy",
            _ => DataCache.getDtoByCls<Npc>(npcId)?.style.Replace('@', '_') ?? "",
        };
        return who == "" ? "" : ResourceLoader.IsAssetExist($"{Faces}{who}_{faceIndex}") ? $"{who}_{faceIndex}" : $"{who}_{FirstFace}";
    }

    public static string GetNpcName(int npcId) => npcId switch
    {
        0 => "",
        NpcStoryInst.PLAYER_ID => PlayerModel.Instance.dto?.nickname ?? "",
        _ => I18nMessagesManager.gettext(DataCache.getDtoByCls<Npc>(npcId)?.name) ?? "",
    };

    void Show(NpcDialogueInst inst, Action onFinish, bool needClose, bool movieMode)
    {
        _distext ??= new Distext(contentLabel, LetterTime, ShowArrow);
        CancelCalls();
        _needClose = needClose;
        HideArrow();
        bottomAnchor.ShareOffset = leftAnchor.ShareOffset = npcFaceAnchor.ShareOffset = ArrowAnchor.ShareOffset = movieMode ? FilmOffset : default;
        var side = ResourceLoader.IsAssetExist(Faces + GetNpcFace(inst.npcId, FirstFace)) ? inst.avatarPos : Faceless;
        LayOut(side);
        if (side is Left or Right)
            SetNpcFace(GetNpcFace(inst.npcId, "face" + inst.expression));
        I18nMessagesManager.SetPlayerRuntimeLabelText(npcNameLabel, GetNpcName(inst.npcId));
        _dialogueFinishFunc = onFinish;
        I18nMessagesManager.SetPlayerRuntimeLabelText(contentLabel, PlayerModel.HandlerTalkMsg(inst.msg));
        _distext.Play(contentLabel.Text);
        TellTurn();
        if (inst.time <= 0)
            return;
        _distext.GotoEnd();
        HideArrow();
        CallLater(Close, inst.time);
    }

    /// <summary>A face on the left moves the words aside; one on the right is mirrored, so that it looks at them.</summary>
    void LayOut(int side)
    {
        npcFaceAnchor.Node.Active = side is Left or Right;
        npcFaceAnchor.Offset = new Vector2(side == Right ? FaceDistance : -FaceDistance, 0);
        npcFaceTexture.Node.LocalAngles = new Vector3(0, side == Right ? 180 : 0, 0);
        var (start, width) = side switch
        {
            Left => (200, 580),
            Right => (56, 554),
            _ => (30, 740),
        };
        foreach (var label in (ReadOnlySpan<Label>)[npcNameLabel, contentLabel])
            label.Node.LocalPosition = label.Node.LocalPosition with { X = start };
        contentLabel.LineWidth = width;
        endTipArbowSprite.Node.LocalPosition = new Vector3(side == Right ? 200 : 380, ArrowHeight, 0);
    }

    void SetNpcFace(string faceName)
    {
        if (faceName == _face)
            return;
        _face = faceName;
        npcFaceTexture.Texture = ResourceLoader.Load<Texture>(Faces + faceName);
    }

    void Close()
    {
        CancelCalls();
        if (_distext!.IsPlaying())
        {
            _distext.GotoEnd();
            return;
        }
        HideArrow();
        if (_needClose)
            Box.Hide();
        var finish = _dialogueFinishFunc;
        _dialogueFinishFunc = null;
        finish?.Invoke();
    }

    /// <summary>A click shows the whole line, or turns to the next one.</summary>
    void TellTurn() => Node.Means(IsTyping, Meanings.PageTurn);

    void ShowArrow()
    {
        TellTurn();
        endTipArbowSprite.Node.Active = true;
        Arrow.Play(int.MaxValue);
    }

    void HideArrow()
    {
        Arrow.Stop();
        endTipArbowSprite.Node.Active = false;
    }
}
