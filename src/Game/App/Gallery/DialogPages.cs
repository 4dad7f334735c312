/*
 * Opens dialogs with sample texts and closes them with their page. Each page gives DialogPage a
 * function that opens its dialog and returns the window's handle. Build stores that handle in a
 * component on the page's parent, which closes the window by it when destroyed. No page passes a
 * callback that does anything, so an answer changes nothing in the game.
 */
using Game.Features.Items;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>A dialog as the game opens it, with the longest texts that it gets; it goes when the page is turned.</summary>
abstract class DialogPage(string name, Func<int> open) : IGalleryPage
{
    public string Name => "Dialog, " + name;

    /// <summary>
    /// The function must return the handle of the very window it opened, since closing goes by that
    /// number alone. The closer is added before the function runs, as C# evaluates the target of an
    /// assignment first.
    /// </summary>
    public void Build(SceneObject parent) => parent.Add<Closer>().Dialog = open();

    sealed class Closer : Component
    {
        public int Dialog;

        protected override void OnDestroyed() => WindowManager.CloseViewByWindowHandleID(Dialog);
    }
}

sealed class QuestionPage() : DialogPage("question", static () => WindowManager.openConfirmWindowUserDefault(
    "系统提示", "离开帮会将放弃当前帮会任务，损失20%贡献值，24小时后才可再次加入帮会。是否确定离开？", btnOKLabel: null, callBack: null));

sealed class UntitledQuestionPage() : DialogPage("question without a title", static () => WindowManager.openConfirmWindowUserDefault(
    "您的手机内存剩余低于150MB，运行游戏可能会出现闪退情况，建议先清理内存", "清理内存", null, "继续游戏"));

sealed class ThreeAnswersPage() : DialogPage("question with three answers", static () => WindowManager.openConfirmWindowUserDefault(
    "延维塔", "选择放弃副本本次的挑战进度将会消失，选择暂离副本系统将为你保存本次的挑战进度", "暂离副本", null, "放弃副本", isThreeBtnCount: true));

/// <summary>
/// The same notice seven times over makes the text long enough to try the scroll view, with colour
/// marks and line breaks in it.
/// </summary>
sealed class LongQuestionPage() : DialogPage("long question", static () => WindowManager.openConfirmWindowScrollView(
    "更新公告", string.Concat(Enumerable.Repeat("[fed36a]新的旅程[-]\n山海之间，妖灵与人同行。契印一成，生死相随。昆仑山开放第三十层，击败守护者可得星图残卷。\n\n", 7)), "立即更新"));

sealed class CheckBoxQuestionPage() : DialogPage("question with a check box", static () => WindowManager.openConfirmCheckBoxWindowUserDefault(
    "系统提示", "进入帮战将放弃本次迷宫，是否确定？\n迷宫卷轴 [ff4b4b]不会退还[-]，还剩 [fed36a]2[-] 次", null, null, null, default, "今日不再提示", null));

sealed class TwoCheckBoxesPage() : DialogPage("two check boxes", static () => WindowManager.OpenConfirmWithTwoCheckBoxWindowUserDefault(
    "扫荡提示", "1. 请保障背包有足够空间\n2. 扫荡每60秒完成一层\n3. 扫荡中关闭延维塔界面\n不影响扫荡",
    "开始扫荡", null, "自动使用元宝购买挑战次数", null, "背包满时自动出售白色装备", null));

sealed class MessagePage() : DialogPage("message", static () => WindowManager.showMessageBox("网络中断或使用了加速软件, 请重新进入游戏"));

/// <summary>
/// Waits 60 seconds for an answer; accepting calls a function that does nothing.
/// </summary>
sealed class CountdownPage() : DialogPage("countdown", static () => WindowManager.openTimerWindowUserDefault(
    60, "云中谁寄锦书来邀请你切磋，是否接受？", "对方没有应答", "接受", static _ => { }, "拒绝"));

sealed class TwoPricesPage() : DialogPage("two prices", static () => WindowManager.openGoldWindow(
    "花费元宝，使宠物的物理、法术伤害提升10%，最多可叠加10次，活动结束后消除", "鼓舞十次", 1234567, null, "鼓舞一次", 123456, null));

sealed class PricePage() : DialogPage("price", static () => WindowManager.openSingleGoldWindow(
    "您是第一次骑乘该妖灵，需要花费元宝，骑乘1次以后可永久免费骑乘。", "骑乘", 1234567, null, "取消"));

sealed class HelpPage() : DialogPage("help", static () => WindowManager.showHelpBox(
    string.Concat(Enumerable.Range(1, 9).Select(static i => $"{i}、每日可以免费占卜三次，之后每次需要花费元宝，元宝不足时可以使用召灵符代替。\n"))));

/// <summary>
/// The rows have to be in the cache before the window is asked for, as it is given only ids and no
/// items.
/// </summary>
sealed class ItemChoicePage() : DialogPage("choice of items", static () =>
{
    /// <summary>
    /// The table is filed under the full name of GeneralItem although its rows are Props, so the
    /// key has to stay that of the base table. The names, qualities and descriptions differ in
    /// length and value to try the layout.
    /// </summary>
    DataCache.setup(new()
    {
        [typeof(GeneralItem).FullName!] = new()
        {
            items =
            [
                new Props { id = 1, name = "玉露葫芦", icon = "6003", quality = 2, description = "饮一口，妖灵恢复200点生命。" },
                new Props { id = 2, name = "召灵符", icon = "6004", quality = 3, description = "在《图鉴》中选一只拥有过的妖灵，点燃几张便能召来。体型越大，用得越多。" },
                new Props { id = 3, name = "云纹玉佩", icon = "6005", quality = 5, description = "上古仙人随身之物，佩之可御百邪。据说月圆之夜，玉中云纹会随潮汐缓缓流动，持有者可在梦中得见昆仑。" },
                new Props { id = 4, name = "蟠桃", icon = "6010", quality = 6, description = "三千年一熟。" },
            ],
        },
    });
    /// <summary>
    /// Both lists have six entries and belong together by position. Ids 1 and 2 come twice with
    /// different numbers beside them, and every id is among the four rows above.
    /// </summary>
    return WindowUseTips.showUseTip(new Props(), 1, 1, "3,1,2,4,1,2", "1,20,5,1,99,3");
});
