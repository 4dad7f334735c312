using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Battle;

/// <content>Which AI each of the player's pets follows.</content>
public sealed partial class BattleManager
{
    readonly Dictionary<string, int> _petAis = [];
    readonly AiRequest _battleAi = new(), _teamAi = new();

    /// <summary>What players call an AI. States and feats have the same names, and mean something else.</summary>
    public static string NameOf(GameAi ai) => I18nMessagesManager.gettext(ai.name, "tactics");

    /// <summary>Takes over what the pets of this battle follow, which may have changed before the player came back to it.</summary>
    public void SetupBattleLineupData(IEnumerable<SoldierDto> lineupFirst, IEnumerable<SoldierDto> lineupBench)
    {
        ClearBattleLineupData();
        foreach (var pet in lineupFirst.Concat(lineupBench))
            _petAis[pet.id] = pet.gameAiId;
    }

    public void ClearBattleLineupData() => _petAis.Clear();

    /// <returns>-1 for a pet that is not in this battle.</returns>
    public int GetPetAiByPetId(string petId)
    {
        if (_petAis.TryGetValue(petId, out var ai))
            return ai;
        Log.Error("petId is not exist! , petId is " + petId);
        return -1;
    }

    /// <summary>What the player's window has begun with: the same again is no change.</summary>
    public void SetAIOriginalStringForBattle(string text) => _battleAi.Original = text;

    /// <inheritdoc cref="SetAIOriginalStringForBattle"/>
    public void SetAIOriginalStringForPetTeam(string text) => _teamAi.Original = text;

    /// <summary>Lets pets follow another AI from the next round on.</summary>
    /// <param name="requestString">As in "pet:ai,pet:ai".</param>
    public void RequestBattlePetAi(string gameVideoId, string requestString)
    {
        if (!_battleAi.Begin(requestString))
            return;
        var changes = ParseAis(requestString);
        if (changes.Count == 0)
        {
            _battleAi.Forget();
            return;
        }
        var isRefused = false;
        foreach (var (pet, ai) in changes)
            ServiceRequestAction.requestServer(CommandService.ai(gameVideoId, NextGameRound, pet, ai), done: _ =>
            {
                if (_petAis.ContainsKey(pet))
                    _petAis[pet] = ai;
            }, ended: _battleAi.Forget, refused: error =>
            {
                if (!isRefused)
                    Layer.Get<BattleNetworkHandler>()?.TakeRefusal(error);
                isRefused = true;
            });
    }

    /// <summary>The same outside of battles, for all battles to come.</summary>
    /// <inheritdoc cref="RequestBattlePetAi"/>
    public void RequestTeamPetAi(string requestString)
    {
        if (!_teamAi.Begin(requestString))
            return;
        ServiceRequestAction.requestServer(PetService.ai(requestString), done: _ =>
        {
            foreach (var (pet, ai) in ParseAis(requestString))
                PetCageModel.Instance.GetPetDto(pet)?.aiId = ai;
        }, ended: _teamAi.Forget, refused: TipManager.ShowError);
    }

    /// <summary>An entry that can't be read is left out.</summary>
    static List<(string Pet, int Ai)> ParseAis(string text)
    {
        var ais = new List<(string, int)>();
        foreach (var entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(':') is [var pet, var number] && int.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var ai))
                ais.Add((pet, ai));
            else
                Log.Warning("No AI of a pet: " + entry);
        return ais;
    }

    /// <summary>What a window has begun with, and what it has asked for since.</summary>
    sealed class AiRequest
    {
        string? _pending;

        public string? Original { get; set; }

        /// <returns>False when nothing has changed, or the same is under way.</returns>
        public bool Begin(string text)
        {
            if (text == Original || text == _pending)
                return false;
            _pending = text;
            return true;
        }

        public void Forget() => (Original, _pending) = (null, null);
    }
}
