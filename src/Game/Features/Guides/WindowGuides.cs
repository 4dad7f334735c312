using Game.Features.MainWindow;
using Game.Features.Welfare;
using Game.Model;
using Game.World;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>To the pets' equipment, and how all of it is put on at once.</summary>
public sealed class GuideChangeEquip : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("点击打开菜单栏", () => LeadToFunction("Pet", "点击妖灵菜单",
            () => LeadToTab(UITabViewController.Tab_Pet_Equipment, "点击妖灵装备菜单", PutOn)));
    }

    void PutOn() => Lead(Buttons.PutOnEquipment, "点击进行一键换装",
        () => Lead(Places.Equipment + "/PetTextureCellPrefab(Clone)", "点击更换其他妖灵", ChooseOther));

    void ChooseOther()
    {
        NeedReExcute = false;
        LeadToPet("点击选择其他妖灵", static pet => pet.id != PetCageModel.Instance.CurrPet?.id, Finish);
    }
}

/// <summary>To the forge. The stones for the first star may still lie in a reward that the player has yet to claim.</summary>
public sealed class GuideOpenRefine : FeatureGuide
{
    /// <summary>Seconds until the server has given what was claimed.</summary>
    const double Giving = 1;

    static bool HasToClaim => DataCache.getDtoByCls<EquipmentStar>(0) is { } first
        && PacketModel.Instance.getPropNumByID(first.propsId) < first.propsAmount && UpgradeRewardController.Instance.HasReady(first.propsId);

    protected override void DoExcute()
    {
        NeedReExcute = true;
        if (HasToClaim)
            Lead(Buttons.LevelReward, "领取奖励", () => CallLater(Excute, Giving), keep: true);
        else
            LeadToHead("【装备强化】功能已开启", Forge);
    }

    void Forge()
    {
        NeedReExcute = false;
        LeadToFunction("Intensify", "点击强化菜单栏", Finish);
    }
}

/// <summary>To the backpack.</summary>
public sealed class GuideOpenPacket : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("", () => End(Places.Functions + "/Packet(Clone)", ""));
    }
}

/// <summary>To the book about the land, which a mission wants to be read.</summary>
public sealed class GuideOpenHelpBook : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("点击打开菜单栏", OpenBackpack);
    }

    /// <summary>It begins anew as long as the book has not been read.</summary>
    protected override void Pause()
    {
        NeedReExcute = false;
        if (MissionManager.Instance.model.GetPlayerMissionDto(Known.Mission.FirstCall) is { status: PlayerMissionDto.PlayerMissionStatus_Progress })
            Excute();
        else
            Finish();
    }

    void OpenBackpack()
    {
        NeedReExcute = false;
        LeadToFunction("Packet", "点击打开物品栏",
            () => LeadToItem(Known.GeneralItem.HelpBook, "选中山河志",
                () => Lead(Buttons.UseItem, "使用山河志", Finish, force: true), force: true));
    }
}
