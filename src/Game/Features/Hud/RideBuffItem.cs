/*
 * On a click, shows how much speed and which attributes the ridden pet adds, and offers to get off
 * it.
 */
using System.Globalization;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Hud;

/// <summary>The hero rides a pet.</summary>
public sealed class RideBuffItem : Component
{
    void OnClick()
    {
        var riding = PetRidingModel.Instance;
        // Dividing by 100.0 keeps the fraction, and the invariant culture its point: 1250 gives
        // 12.5. Without a pet the speed is 0.
        var speed = ((riding.GetCurPetInfo()?.rideSpeed ?? 0) / 100.0).ToString(CultureInfo.InvariantCulture);
        WindowManager.openConfirmWindowScrollView(
            "",
            I18nMessagesManager.gettext("骑乘状态：附加移动速度+{0}%\n骑乘属性:{1}").Replace("{0}", speed).Replace("{1}", riding.CurRidingPetBuffTips),
            I18nMessagesManager.gettext("下坐骑"), PetRiding.SetRideOffPetDateToService, I18nMessagesManager.gettext("关闭"));
    }
}
