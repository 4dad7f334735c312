/*
 * Declares the forge's tabs, all under FUN_INTENSIFY: each entry joins a tab type, a caption, the
 * path of its pane and a permission constant. IntensifyDialogController takes the tabs of
 * FUN_INTENSIFY from MainTabs and opens its panes by these types and paths.
 */
using Game.Features.MainWindow;
using Game.Net;
using Game.UI;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Features.Forging;

/// <summary>The forge, where equipment gets better.</summary>
sealed class ForgingFeature : IFeature, IMainTabs
{
    /// <summary>
    /// A pane named here needs an IntensifyBaseController on its node: the dialog hands the piece
    /// over through it, and otherwise only logs an error and the pane gets none.
    /// </summary>
    public IEnumerable<MainTab> Tabs =>
    [
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Jianding, "鉴定", "TabIntensifyContent/DetermineContainer", FunctionPermissionConst.intensify_determine),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Shengxing, "升星", "TabIntensifyContent/RisingStarContainer", FunctionPermissionConst.intensify_risingStar),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Xilian, "洗炼", "TabIntensifyContent/BaptizeContainer", FunctionPermissionConst.intensify_baptize),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Xiangqian, "镶嵌", "TabIntensifyContent/EmbedContainer", FunctionPermissionConst.intensify_embed),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Hecheng, "合成", "TabIntensifyContent/BlendContainer", FunctionPermissionConst.intensify_blend),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_Fenjie, "分解", "TabIntensifyContent/DecomposeContainer", FunctionPermissionConst.intensify_decompose),
        new(FUN_INTENSIFY, Fun_Intensify_Pet_MargeStar, "融星", "TabIntensifyContent/MergeStarContainer", FunctionPermissionConst.mergeStar),
    ];
}
