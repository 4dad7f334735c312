/*
 * Builds a button for each AI offered to the pet and sends the player's pick as a request.
 * UIAIOnClick fills the row through Init, and UILeftButtonPanel.CloseLists empties it. A clicked
 * UIAIButton climbs to that panel to learn which pet is meant, so the row must stay below it in
 * the scene.
 */
using Game.Assets;

namespace Game.Battle;

/// <summary>The AIs that a pet may follow, in a row that can be dragged.</summary>
public sealed class UISelectAIPanel : Component
{
    const string AIButton = "Prefabs/SkillAndAI/AIButton";

    readonly List<SceneObject> _buttons = [];

    /// <summary>Come and go with the list.</summary>
    [FromFile] public List<SceneObject> companions;

    /// <summary>
    /// An empty aiList leaves this false, so the next click runs Init again.
    /// </summary>
    public bool IsOpen => _buttons.Count > 0;

    public void Init(List<GameAi> aiList)
    {
        DestroyAll();
        if (ResourcePoolManager.Instance.SpawnUIPrefab(AIButton) is not { } template)
            return;
        foreach (var ai in aiList)
        {
            var node = Node.AddChild(template);
            node.Get<UIAIButton>()?.Init(ai);
            _buttons.Add(node);
        }
        companions.ForEach(static piece => piece.Active = true);
        // Needs all the buttons in place, so it comes after the loop.
        Node.Get<Grid>()?.LayOut();
        Node.Get<ScrollView>()?.Reset();
    }

    public void DestroyAll()
    {
        companions.ForEach(static piece => piece.Active = false);
        _buttons.ForEach(static button => button.Destroy());
        _buttons.Clear();
    }
}

/// <summary>One AI to follow from the next round on.</summary>
public sealed class UIAIButton : Component
{
    GameAi? _ai;

    [FromFile] public Label label;

    public void Init(GameAi ai)
    {
        _ai = ai;
        label.Text = BattleManager.NameOf(ai);
    }

    void OnClick()
    {
        if (_ai is not { } ai || Node.GetAbove<UILeftButtonPanel>()?.Unit is not { } pet || BattleController.Current is not { } battle)
            return;
        // Pet 12 with AI 3 is sent as "12:3".
        BattleManager.Instance.RequestBattlePetAi(battle.gameVideo.id, $"{pet.GetSoldierID()}:{ai.id}");
        battle.Cameras.SwitchCamera("ready");
        battle.Orders.CancelChosenPet();
    }
}
