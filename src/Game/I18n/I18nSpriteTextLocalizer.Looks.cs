namespace Game.I18n;

/// <content>How the text of each picture gives way to its caption. Only the scanner needs it, and this client makes none.</content>
public static partial class I18nSpriteTextLocalizer
{
    const string Every = "*";

    static readonly (string Atlas, string Sprites, Definition Look)[] Looks =
    [
        ("BattleUI", "tab_damage tab_huifu tab_fuzhu", new() { MaxLines = 2 }),
        ("LoadingUIAtlas", Every, Replaced("button_en")),
        ("LoginUIAtlas", "return_button startButton reselect_sever_button", Replaced("common_state")),
        ("LoginUIAtlas", "zbg", new() { Mode = DisplayMode.RemoveRedPixels }),
        ("MainUIAtlas", "missionAvlbTitleOff missionAvlbTitleOn missionTitleOff missionTitleOn", Replaced("missionBtn")),
        ("GuildBattleUIAtlas", "AttackBtn QuitBtn", Replaced("buttonR")),
        ("GuildBattleUIAtlas", "CollectionBtn GuardBtn ProtectionBtn", Replaced("buttonG")),
        ("MainUIAtlas", "ActivityTipsBtn GuildBattle GuildRank OnLineReward autoHangUpStart awardBtn daily giftBtn journal newbie newguyBtn payBtn "
            + "PetDrawBtn TreasureBtn wealfare mall vipBtn ActivityBossBtn assistant mazeNextScene mapkuozhan", Cropped(0.28f)),
        ("MainUIAtlas", "autoHangUpStop", Cropped(0.3f)),
        ("MainUIAtlas", "escrotBtn", Cropped(0.25f)),
        ("BtnFunItemAtlas", Every, Cropped(0.28f)),
        ("CommonUIAtlas", "genghuan zhanshu", Cropped(0.28f)),
        ("CopyUIAtlas", "autoHangUpStart", Cropped(0.28f)),
        ("CopyUIAtlas", "leaveBtn", Cropped(0.34f)),
        ("GuildUIAtlas", "treebtn", Cropped(0.28f)),
    ];

    /// <summary>What becomes of a picture with text in it.</summary>
    public enum DisplayMode { HideSprite, ReplaceSprite, CropBottom, RemoveRedPixels }

    public sealed record Definition
    {
        /// <summary>The caption in English; empty for a picture that needs none.</summary>
        public string Text { get; init; } = "";

        public DisplayMode Mode { get; init; }

        /// <summary>A picture of the same atlas without text.</summary>
        public string Replacement { get; init; } = "";

        /// <summary>The share of the picture's height in which the text stands.</summary>
        public float BottomCrop { get; init; }

        /// <summary>From the picture's middle to the caption's, as a share of its height.</summary>
        public float LabelYOffset { get; init; }

        /// <summary>0 for as many lines as the caption's length asks for.</summary>
        public int MaxLines { get; init; }
    }

    /// <summary>Lets red writing vanish from a picture with four bytes a pixel; everything else stays. Not even the scanner calls it.</summary>
    public static void RemoveRedPixels(Span<byte> pixels)
    {
        for (var i = 0; i + 3 < pixels.Length; i += 4)
            if (pixels[i + 3] > 20 && pixels[i] > 110 && pixels[i + 1] * 1.35f < pixels[i] && pixels[i + 2] * 1.25f < pixels[i])
                pixels[i + 3] = 0;
    }

    static Definition FindLook(string atlas, string sprite) =>
        Array.Find(Looks, look => look.Atlas == atlas && (look.Sprites == Every || look.Sprites.Split(' ').Contains(sprite))).Look ?? new();

    static Definition Replaced(string replacement) => new() { Mode = DisplayMode.ReplaceSprite, Replacement = replacement };

    static Definition Cropped(float bottom) => new() { Mode = DisplayMode.CropBottom, BottomCrop = bottom, LabelYOffset = -0.34f };
}
