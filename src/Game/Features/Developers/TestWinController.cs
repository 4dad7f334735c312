using System.Globalization;
using Game.Model;
using Game.Net;
using Game.Story;

namespace Game.Features.Developers;

/// <summary>The developers' console. Its commands go to the game server, which knows what they do and who may give them.</summary>
public sealed partial class TestWinController : Component
{
    const string PetExp = "#add_pet_exp", PetIntimate = "#add_pet_intimate", Battle = "#pve_battle";

    /// <summary>The words after the first say what has to stand in their place.</summary>
    static readonly string[] Templates =
    [
        "#add_pet id count", "#add_gold count", "#add_silver count", "#add_copper count", "#add_point count", "#add_item id count",
        "#add_player_exp exp", "#add_pet_exp playerPetId exp", "#accept_mission missionId", "#pve_battle npc_monsterId", "#goto_scene sceneId",
        "#scene_weather id", "#system_channel content", "#deposit orderId count", "#new_guy", "#add_guild_assets amount", "#add_guild_cont amount",
    ];

    [FromFile] public TextInput uiInput;
    [FromFile] public PopupList popupList;
    [FromFile] public TextInput storyIdInput;
    [FromFile] public TextInput battleIdInput;
    [FromFile] public Button testModeBtn;
    [FromFile] public Button skillModeBtn;

    /// <summary>Prepares the command that gives experience to the pet last on show.</summary>
    public void OpenPetUpdate() => uiInput.Value = $"{PetExp} {PetCageModel.Instance.CurrPet?.id} exp";

    /// <summary>Prepares the command that makes the pet last on show fonder of its master.</summary>
    public void OpenPetIntimate() => uiInput.Value = $"{PetIntimate} {PetCageModel.Instance.CurrPet?.id} exp";

    public void OnSelectionChange(string text) => uiInput.Value = text;

    public void OnClickSubmitBtn()
    {
        var command = uiInput.Value;
        GameDebuger.Log("GmService " + command);
        if (command.Contains(PetExp, StringComparison.Ordinal))
            Send(command, () => AddPetExp(command.Split(' ')));
        else if (command.Contains("scene_daynight", StringComparison.Ordinal))
        {
            if (command.Split(' ') is [_, var index] && Number(index) is { } time)
                PlayerModel.Instance.UpdateDayNightIndex(time);
        }
        else
            Send(command, () => TellSuccess(closes: command.Contains(Battle, StringComparison.Ordinal)));
    }

    public void OnClickBattleBtn()
    {
        if (Number(battleIdInput.Value) is { } monster)
            Send($"{Battle} {monster}", () => TellSuccess(closes: true));
    }

    public void OnClickStoryBtn()
    {
        if (Number(storyIdInput.Value) is not { } plot)
            return;
        ProxyTestModule.Close();
        if (!SceneStoryManager.Instance.ReplayStory(plot))
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有此剧情数据"));
    }

    public void onCloseBtn() => ProxyTestModule.Close();

    protected override void OnStart()
    {
        popupList.Items = [.. Templates];
        ShowModes();
    }

    protected override void OnEnabled() => ShowModes();

    static void Send(string command, Action done) => ServiceRequestAction.requestServer(GmService.execute(command), "Gm Cmd",
        _ => done(), refused: static error => TipManager.AddRedTip("Gm Cmd Error:" + error.message));

    static void TellSuccess(bool closes)
    {
        TipManager.AddGreenTip("Gm Cmd Success");
        if (closes)
            ProxyTestModule.Close();
    }

    /// <summary>The server tells of a pet's experience only when it has reached a level.</summary>
    static void AddPetExp(string[] words)
    {
        if (words is not [_, var pet, var text, ..] || Number(text) is not { } exp)
            return;
        TipManager.AddGreenTip($"PetExp:{pet} {exp}");
        PetCageModel.Instance.AddPetExp(pet, exp);
    }

    static int? Number(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
            return number;
        TipManager.AddRedTip("Gm Cmd Error:" + text);
        return null;
    }
}
