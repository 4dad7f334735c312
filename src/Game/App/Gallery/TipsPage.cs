/*
 * Shows one notice after another through the game's own tip calls, so that their looks can be
 * compared. Build only adds a Speaker, which sets the floating tips up when it starts and speaks
 * once, a moment later.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Short notices of every kind, together.</summary>
sealed class TipsPage : IGalleryPage
{
    public string Name => "Tips and banners";

    public void Build(SceneObject parent) => parent.Add<Speaker>();

    sealed class Speaker : Component
    {
        protected override void OnStart()
        {
            FloatingTips.Setup();
            // Tips go by real time, of which loading has just taken some.
            CallLater(Speak, 0.2);
        }

        static void Speak()
        {
            TipManager.AddWhiteTip("正在尝试重新连接");
            TipManager.AddColorTip("昆仑山下起了小雨", "a2fff5");
            TipManager.AddYellowTip("今日已使用一键结束功能3次，剩余次数不足，提升vip等级可获得更多次数");
            TipManager.AddRedTip("元宝不足，请先充值");
            ProxyQuestionModule.MissionCompletesTips("山雨欲来");
            ProxyQuestionModule.MissionAcceptTips("寻回失落在西山昆仑的星图残卷");
            ProxyQuestionModule.ShowRedTips("体力 -10");
            // The colour stands within the text here, whereas AddColorTip takes it as an argument.
            TipManager.AddGreenTip("获得 [4cadff][云纹玉佩][-]x1");
        }
    }
}
