using System.Numerics;

namespace Game.Features.MainWindow;

/// <summary>The button of one function below the main window. Its check box, on the same node, says whether it is chosen.</summary>
public sealed class TabItem : Component
{
    static readonly Dictionary<string, (string Sprite, string Name)> Functions = new()
    {
        [UITabViewController.FUN_DONGFU] = ("Fun_Dongfu", "洞府"),
        [UITabViewController.FUN_PLAYER] = ("Fun_Player", "角色"),
        [UITabViewController.FUN_INTENSIFY] = ("Fun_Intensify", "强化"),
        [UITabViewController.FUN_PET] = ("Fun_Pets", "妖灵"),
        [UITabViewController.FUN_PACKET] = ("Fun_Packet", "背包"),
        [UITabViewController.FUN_SOCIAL] = ("Fun_Social", "社交"),
        [UITabViewController.FUN_GUILD] = ("Fun_Guild", "帮会"),
        [UITabViewController.FUN_SYS] = ("Fun_Settings", "设置"),
    };

    [FromFile] public Sprite MainSprite;
    [FromFile] public Label Label;

    /// <summary>The bar that scrolls when the button is dragged; none for a button outside its strip.</summary>
    public MyTabBar? ScrolledBar { get; set; }

    public string TabType { get; private set; } = "";

    public CheckBox Box => Node.Get<CheckBox>()!;

    /// <summary>Gets the key, and whether the button is chosen now.</summary>
    public event Action<string, bool>? OnTabItemSelected;

    public static string GetSpriteNameByType(string type) => Functions.GetValueOrDefault(type).Sprite ?? "";

    /// <summary>What players call a function, as the key of its translation.</summary>
    public static string GetNameByType(string type) => Functions.GetValueOrDefault(type).Name ?? "";

    public void SetData(string type)
    {
        TabType = type;
        MainSprite.SpriteName = GetSpriteNameByType(type);
        I18nMessagesManager.SetRuntimeLabelText(Label, GetNameByType(type));
    }

    void OnActivate(bool isChecked) => OnTabItemSelected?.Invoke(TabType, isChecked);

    void OnPress(bool isDown) => ScrolledBar?.Press(isDown);

    void OnDrag(Vector2 pixels) => ScrolledBar?.Drag(pixels);
}
