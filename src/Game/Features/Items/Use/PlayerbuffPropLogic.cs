using Game.Model;
using Game.UI;

namespace Game.Features.Items;

/// <summary>Gives the hero a buff, which takes the place of an equal one that he has.</summary>
sealed class PlayerbuffPropLogic : PropUseLogic
{
    public override void multiUseProByPos(PackItemDto stack, Props item, int count)
    {
        var buffId = item.propsParam switch
        {
            PropsParam_22 buff => buff.buffId,
            PropsParam_33 buff => buff.buffId,
            _ => 0,
        };
        if (buffId != 0 && PlayerModel.Instance.GetBuffs().Exists(buff => buff.buffId == buffId))
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("当前已拥有一个相同的状态,使用该道具后会替换原有的状态"), callBack: () => Apply(stack, item, count));
        else
            Apply(stack, item, count);
    }
}
