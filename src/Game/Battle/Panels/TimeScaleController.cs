using System.Globalization;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>The button that makes battles run faster, step by step, as far as the player's level lets him.</summary>
public sealed class TimeScaleController : Component, IToggles
{
    [FromFile] public Sprite btnSprite;

    static List<GameUIUp> Rows => DataCache.getArrayByClsWithoutSort<GameUIUp>() ?? [];

    /// <summary>The step after the last one is the first.</summary>
    public static GameUIUp? GetGameUIUpByID(int id) => Rows.Find(row => row.id == id) ?? Rows.Find(static row => row.id == 1);

    /// <summary>The first row for a speed that none has.</summary>
    public static GameUIUp? GetGameUIUpByActualMulti(float actualMulti) => Rows.Find(row => row.actualMulti == actualMulti) ?? Rows.FirstOrDefault();

    public void SetLbl()
    {
        if (GetGameUIUpByActualMulti(SystemSetting.TimeScale) is { } row)
            btnSprite.SpriteName = "GameUIUpx" + row.showMulti.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnCreated()
    {
        Node.Active = FunctionPermissionConst.gameUIUp() && !BattleManager.Instance.isWatchMode() && Rows.Count > 0;
        SetLbl();
    }

    void OnClick()
    {
        if (GetGameUIUpByActualMulti(SystemSetting.TimeScale) is not { } current || GetGameUIUpByID(current.id + 1) is not { } next)
            return;
        if (PlayerModel.Instance.GetPlayerGrade() < next.grade)
        {
            TipManager.AddRedTip(Texts.toText(I18nMessagesManager.gettext("{}级开启{}倍加速"),
                next.grade.ToString(CultureInfo.InvariantCulture), next.showMulti.ToString(CultureInfo.InvariantCulture)));
            next = GetGameUIUpByID(1)!;
        }
        SystemSetting.TimeScale = next.actualMulti;
        SetLbl();
    }
}
