using System.Numerics;
using Game.Battle;
using Game.UI;
using Game.World;
using Phase = Game.Battle.BattleController.BattleSceneStat;

namespace Game.Features.Chat;

/// <summary>Lets texts run through a strip of the main screen, one after the other. Between them it is gone.</summary>
public sealed class UIMarqueeTextList : Component
{
    const float ClipHeight = 28;

    /// <summary>Of the screen's width, this is taken by the hero's things and the buttons beside the strip.</summary>
    const float TakenInWorld = 1500;

    /// <summary>So many wait while the main screen is hidden. Older ones are no news any more when it comes back.</summary>
    const int MostHidden = 3;

    /// <summary>From the middle of the screen's upper edge; a battle has its own things there.</summary>
    static readonly Vector2 PlaceInWorld = new(-26, -41), PlaceInBattle = new(-155, -240);

    /// <summary>The strip's end in a narrower world, from the screen's upper right corner: below the buttons, where it keeps its length.</summary>
    static readonly Vector2 EndBelowButtons = new(-239, -247);

    /// <summary>The same before the world's boss, where a record takes the place of the buttons.</summary>
    static readonly Vector2 EndBelowRecord = new(-239, -456);

    readonly Queue<(string Content, Colour Colour)> _texts = new();
    bool mPending;
    UIManager.UI_MODES _mode;
    bool _hasRecord;

    [FromFile] public Sprite mBackground;
    [FromFile] public Label mLabel;

    public float width = 516;

    /// <summary>In units a second.</summary>
    public float moveSpeed = 50;

    /// <summary>The pause after each text, in seconds.</summary>
    public float waitingTime = 1;

    static bool HasRecord => WorldManager.Instance.worldModel?.sceneDto is BossActivitySceneDto;

    /// <summary>From the strip's middle to where a text can't be seen any more.</summary>
    float Way => (width + mLabel.UnitSize.X * mLabel.TextHeight) / 2;

    /// <summary>Colour tags in the text count.</summary>
    public void AddText(string content, Colour colour)
    {
        _texts.Enqueue((content, colour));
        Node.Active = true;
        while (!Node.ActiveInHierarchy && _texts.Count > MostHidden)
            _texts.Dequeue();
    }

    public void AddWhiteText(string content) => AddText(content, Colour.White);

    protected override void OnCreated()
    {
        mLabel.MostLines = 1;
        mLabel.Text = "";
        TakeRoom();
        I18nMessagesManager.LabelsTranslated += Forget;
    }

    protected override void OnDestroyed() => I18nMessagesManager.LabelsTranslated -= Forget;

    /// <summary>News are put together in one language. In another one there will be others.</summary>
    void Forget()
    {
        _texts.Clear();
        CancelCalls();
        mPending = false;
        Node.Active = false;
    }

    void TakeRoom()
    {
        var place = PlaceInBattle;
        _mode = UIManager.Instance.UIMode;
        _hasRecord = HasRecord;
        if (_mode != UIManager.UI_MODES.BATTLE && Node.GetAbove<InterfaceRoot>() is { ActiveHeight: var height })
        {
            var screen = height * GameLoop.Current.Screen.Aspect;
            place = screen - TakenInWorld < width ? (_hasRecord ? EndBelowRecord : EndBelowButtons) + new Vector2((screen - width) / 2, 0) : PlaceInWorld;
        }
        Node.LocalPosition = new Vector3(place, Node.LocalPosition.Z);
        mBackground.Size = mBackground.Size with { X = width };
        var panel = mLabel.Node.Parent!.GetOrAdd<Panel>();
        panel.ClipSize = new Vector2(width, ClipHeight);
        panel.ClipSoftness = new Vector2(MathF.Ceiling(width / 13), 1);
    }

    protected override void OnUpdate()
    {
        if (_mode != UIManager.Instance.UIMode || _hasRecord != HasRecord)
            TakeRoom();
        // It waits while the player chooses a skill or at whom it goes, reads what a battle's place tells him or sees who has won, also in the
        // middle of its way.
        var isFree = UIManager.Instance.UIMode != UIManager.UI_MODES.BATTLE || SceneObject.FindAny<UISkillOperator>() is null
            && SceneObject.FindAny<BattleDescribeTipPanel>() is not { IsVisible: true }
            && BattleController.Current?.battleState is not (Phase.ON_SELECT_TARGET or Phase.ON_CAPTURE or Phase.GAME_OVER);
        mLabel.Node.Active = mBackground.Node.Active = isFree && !IsCallPending(nameof(GoOn));
        if (mPending || !isFree)
            return;
        if (!_texts.TryDequeue(out var next))
        {
            Node.Active = false;
            return;
        }
        mPending = true;
        (mLabel.Text, mLabel.Colour) = next;
        TakeRoom();
        var start = mLabel.Node.LocalPosition with { X = Way };
        mLabel.Node.LocalPosition = start;
        PositionTween.Begin(mLabel.Node, 2 * Way / moveSpeed, start with { X = -Way }).WhenFinished = () => CallLater(GoOn, waitingTime);
    }

    void GoOn() => mPending = false;
}
