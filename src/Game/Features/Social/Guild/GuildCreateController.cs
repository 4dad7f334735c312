/*
 * Shows what a guild costs, checks the name and asks the server to found it. Open draws the price
 * and is also handed to Purse, so that its colour can follow the player's silver. Typed characters
 * pass through cnValidator, and OnCreate checks the finished name again before anything is sent.
 * CreateGuildSuccess then puts the guild into the model and closes the window.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>Founds a guild.</summary>
public sealed class GuildCreateController : Component
{
    [FromFile] public TextInput nameInput;

    /// <summary>What it costs.</summary>
    [FromFile] public Label conditionLabel;

    static int Price => GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_CREATE_CONSUME_SLIVER, 0);

    public void Open()
    {
        var text = I18nMessagesManager.gettext("铜贝 x") + Price.ToString(CultureInfo.InvariantCulture);
        // Red means too little silver; having exactly the price is enough.
        conditionLabel.Text = PlayerModel.Instance.GetWealth().silver < Price ? Texts.createColorText(text, "ff3b3b") : text;
    }

    protected override void OnCreated()
    {
        nameInput.Validating += cnValidator;
        Purse.Tell(this, Open);
    }

    char cnValidator(string curText, char nextChar) => WritableText.Filter(nameInput, nextChar);

    void OnCreate()
    {
        var name = nameInput.Value;
        // Characters are tested first, then length, then silver, and the first failure ends it
        // with its own message. An empty name passes this test, as Any finds nothing, and is left
        // to the length test.
        if (name.Any(static character => !WritableText.IsChinese(character) && !char.IsAsciiLetterOrDigit(character)))
            WritableText.Refuse();
        else if (WritableText.WeightOf(name) is < WritableText.ShortestName or > WritableText.LongestName)
            TipManager.AddRedTip(I18nMessagesManager.gettext("只能是4-8个字符"));
        else if (AppUtils.CheckSilverPass(Price))
            ServiceRequestAction.requestServer(GuildService.createNewGuild(name), I18nMessagesManager.gettext("创建帮会"), CreateGuildSuccess);
    }

    void CreateGuildSuccess(GuildDto guild)
    {
        // The model takes the guild first, so the battle info is asked for once the player belongs
        // to it.
        GuildModel.Instance.Join(guild);
        TipManager.AddGreenTip(I18nMessagesManager.gettext("成功创建帮会"));
        GuildBattleModel.Instance.upDateGuildBattleInfo();
        OnClose();
    }

    void OnClose() => ProxyGuildModule.Close();
}
