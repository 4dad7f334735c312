/*
 * Shows the battle windows for exchanging pets, ways to fight and practice over sample data. Build
 * fills the tables first, then the pet cage and the player's lineup, and only then has the window
 * opened, a tenth of a second later. The component it adds to the page's parent runs the close
 * action when it is destroyed, so the window goes with the page.
 */
using Game.Features.Battles;
using Game.Features.Pets;
using Game.Model;

namespace Game.App.Gallery;

/// <summary>A window about those who fight, with a small, a middle and a big pet on their places.</summary>
abstract class BattleLineupPage(string name, Action open, Action close) : IGalleryPage
{
    public string Name => name;

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        SampleRows.Prepare(
            new GameAi { id = 1, name = "自由发挥", petAiable = true }, new GameAi { id = 2, name = "保护同伴", petAiable = true }, new GameAi { id = 3, name = "全力进攻", petAiable = true },
            new Monster { id = 101, name = "蕈山熊", pet = SampleRows.Pets[2] }, new Monster { id = 102, name = "弦月照影鹿", pet = SampleRows.Deer });
        var pets = SampleRows.Pets.Select(static pet => PetMixRule.createPetDto(pet)).ToList();
        // The index serves as id, the grades fall from 66 by one, and aiId runs 1, 2, 3, 1 and so
        // on, so that it stays within the three GameAi rows prepared above.
        for (var i = 0; i < pets.Count; i++)
        {
            pets[i].id = i.ToString();
            pets[i].grade = 66 - i;
            pets[i].aiId = 1 + i % 3;
        }
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = pets, capability = 40 });
        // The lineup takes the same objects that the cage holds, by index, so the samples need at
        // least three pets.
        PlayerModel.Instance.ResetPlayerLineupDto(new LineupDto
        {
            first = [new() { petDto = pets[2], position = 0 }, new() { petDto = pets[0], position = 1 }],
            bench = [new() { petDto = pets[1], position = 0 }],
        });
        parent.Add<LineupCloser>().Close = close;
        parent.Get<LineupCloser>()!.CallLater(open, 0.1);
    }

    sealed class LineupCloser : Component
    {
        public Action? Close;

        protected override void OnDestroyed() => Close?.Invoke();
    }
}

sealed class BattleExchangePage() : BattleLineupPage("Exchange of pets in a battle", ProxyBattleChangeModule.Open, ProxyBattleChangeModule.Close);

sealed class BattleAiPage() : BattleLineupPage("Ways to fight", static () => ProxyBattleAIModule.Open(null), ProxyBattleAIModule.Close);

sealed class PracticeBattlePage() : BattleLineupPage("Practice battle", ProxyBattleReady.Open, ProxyBattleReady.Close);
