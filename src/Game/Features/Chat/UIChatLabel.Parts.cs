/*
 * Layout turns the label's record into child nodes: channel name and speaker first, then the parts
 * in order. The Print methods share the cursor _x, _y and the width counted so far, so the order
 * of calls is the order on screen. Each returns false to end the line there, and callers pass that
 * on through && or an early return. Clickable pieces carry a UIChatButtonMessage that names a
 * handler on this label.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Chat;

/// <content>What each part of a line looks like, and what it does when it is clicked.</content>
public sealed partial class UIChatLabel
{
    /// <summary>
    /// Resets only the cursor; the old children and the counted width are cleared by Cleanup, which
    /// Rebuild calls just before.
    /// </summary>
    void Layout()
    {
        (_x, _y) = (0, 0);
        if (chatRecord is not { } record)
            return;
        var colour = this.colour;
        if (record.ChannelTalk is { } talk)
        {
            // With an unknown channel nothing of the line is written, not even its parts.
            if (ChannelOf(talk.channelType) is not { } channel)
            {
                Log.Warning($"No chat channel {talk.channelType}");
                return;
            }
            colour = record.UseSpecifiedColor ? record.SpecifiedColor : channel.Colour;
            if (!Print(I18nMessagesManager.gettext(channel.Name), colour) || !PrintSpeaker(talk, colour))
                return;
        }
        // The first part that returns false ends the line, so a shorter one after it isn't tried.
        foreach (var part in record.AllData ?? [])
            if (!PrintPart(part, colour))
                return;
    }

    /// <summary>In which the lines of a channel are written.</summary>
    internal static Colour ColourOf(int channelType) => ChannelOf(channelType)?.Colour ?? Colour.White;

    static (string Name, Colour Colour)? ChannelOf(int channelType) => channelType switch
    {
        ChannelTalk.ChannelType_WorldChannel => ("【世界】", WorldColor),
        ChannelTalk.ChannelType_SystemChannel => ("【系统】", SystemColor),
        ChannelTalk.ChannelType_GuildChannel => ("【帮会】", GuildColor),
        ChannelTalk.ChannelType_PrivalChannel => ("【私聊】", PrivalColor),
        _ => null,
    };

    bool PrintSpeaker(ChannelTalk talk, Colour colour)
    {
        if (talk.channelType == ChannelTalk.ChannelType_SystemChannel)
            return true;
        // In a private talk the other side is named. If player 7 gets a line from 9, the listener
        // is 7 himself and the sayer's name is written; if 7 writes to 9, the listener's name
        // stands between the two words below.
        if (talk.channelType != ChannelTalk.ChannelType_PrivalChannel || talk.listenerId == PlayerModel.Instance.GetPlayerId())
            return string.IsNullOrEmpty(talk.sayerName)
                || (PrintBadge(talk.sayerGm, talk.sayerGuide, talk.sayerVipId)
                    && PrintName(talk.sayerName, talk.sayerId)
                    && Print(I18nMessagesManager.gettext("："), colour));
        return string.IsNullOrEmpty(talk.listenerName)
            || (Print(I18nMessagesManager.gettext("你对"), colour)
                && PrintBadge(talk.listenerGm, talk.listenerGuide, talk.listenerVipId)
                && PrintName(talk.listenerName, talk.listenerId)
                && Print(I18nMessagesManager.gettext("说："), colour));
    }

    /// <summary>
    /// The id put into the link is what Names looks for and what a click hands to OfferPlayer.
    /// </summary>
    bool PrintName(string? name, string id) =>
        PrintLink(name, NameColor, nameof(OnNameTypeClicked), () => new() { name = name ?? "", id = id });

    /// <summary>
    /// True means that the line may go on, also when the part has drawn nothing.
    /// </summary>
    bool PrintPart(ChatData part, Colour colour)
    {
        switch (part)
        {
            // Words, when set and not returning null, wins over Content.
            case ChatGeneralData text: return Print(text.Words?.Invoke() ?? text.Content, text.useColor ? text.color : colour);
            case ChatEmojiData emoji: return PrintEmoji(emoji.SpriteName);
            case ChatPlayerData player: return PrintName(player.playerName, player.Id);
            case ChatLinkData link: return PrintLink(link.content, link.color, nameof(OnLinkTypeClicked), part);
            // Without its equipment this part ends the line, while a ChatShowEquipmentData without
            // equipment falls through to the default and is skipped.
            case ChatSystemEquipmentData { equipmentDto: var dto }:
                if (dto is null)
                    return false;
                // The payload is the dto and not the part, because OnEquipmentTypeClicked asks
                // Tell for an EquipmentDto; a payload of another type would make the click do
                // nothing.
                return PrintLink(I18nMessagesManager.gettext(dto.equipment?.name), PackItemUtils.GetColorByItemQuality(dto.equipment?.quality ?? 0), nameof(OnEquipmentTypeClicked), dto);
            case ChatSystemPetData { petId: var id }:
                if (DataCache.getDtoByCls<Pet>(id) is not { } kind)
                {
                    Log.Warning($"A chat line names pet {id}, which has no row");
                    return false;
                }
                return Print(I18nMessagesManager.gettext(kind.name), Colour.Parse(AppUtils.GetColorByPetQuality(kind)));
            case ChatShowPetData shown: return PrintPet(shown);
            case ChatShowPropData { propId: var id }:
                // An id without a row, or with one that isn't a QVItem, is skipped and the line
                // goes on.
                return DataCache.getDtoByCls<GeneralItem>(id) is not QVItem item
                    || PrintLink($"[{I18nMessagesManager.gettext(item.name)}]", PackItemUtils.GetColorByItemQuality(item.quality), nameof(OnShowPropTypeClicked), part);
            case ChatShowEquipmentData { equipmentDto: { equipment: { } worn } dto }:
                // A starId of 3 adds "  +3" after the name; 0 or missing extra data adds nothing.
                var stars = dto.equipmentExtraDto is { starId: > 0 and var star } ? $"  +{star}" : "";
                return PrintLink($"[{I18nMessagesManager.gettext(worn.name)}{stars}]", PackItemUtils.GetColorByItemQuality(worn.quality), nameof(OnShowEquipmentTypeClicked), part);
            case ChatSystemCultivationData { cultivationId: var id }:
                return DataCache.getDtoByCls<Cultivation>(id) is not { } realm
                    || Print($"[{I18nMessagesManager.gettext(realm.name)} ]", Colour.Parse(AppUtils.GetColorByCultivation(id)));
            case ChatShowShopData { shopId: var id }:
                return DataCache.getDtoByCls<com.zevazozadu.qv.modules.player.data.Shop>(id) is not { } shop || Print($"[{I18nMessagesManager.gettext(shop.name)}]", new Colour(0, 1, 0));
            default: return true;
        }
    }

    /// <summary>The level stands in white among the pet's own colour.</summary>
    bool PrintPet(ChatShowPetData shown)
    {
        if (DataCache.getDtoByCls<Pet>(shown.petId) is not { } kind)
            return true;
        // A ghost's colour comes from its row alone; for others a temporary PetDto carries the pet
        // and cultivation ids of the line into the lookup.
        var colour = Colour.Parse(kind.variety == Pet.VarietyType_Ghost
            ? AppUtils.GetColorByPetQuality(kind)
            : AppUtils.GetColorByPetQuality(new PetDto { petId = shown.petId, cultivationId = shown.cultivationId }));
        // Three links with the same payload, so a click on the bracket, name or level shows the
        // same pet.
        return PrintLink($"[{I18nMessagesManager.gettext(kind.name)} ", colour, nameof(OnShowPetTypeClicked), shown)
            && PrintLink($"Lv {shown.petGrade}", Colour.White, nameof(OnShowPetTypeClicked), shown)
            && PrintLink("]", colour, nameof(OnShowPetTypeClicked), shown);
    }

    bool PrintLink(string? text, Colour colour, string handler, object payload) =>
        PrintLink(text, colour, handler, () => new() { extraObject = payload });

    /// <summary>Writes a text that can be clicked in each of its rows, and dragged with its list.</summary>
    bool PrintLink(string? text, Colour colour, string handler, Func<UIChatButtonMessage> makeLink)
    {
        // Print makes a label for each row that the text touches, and each needs a link of its
        // own, hence a factory and not one finished link.
        List<Label> pieces = [];
        // The result is held back until the loop is through, so that the pieces of a text that was
        // cut short can still be clicked.
        var isDone = Print(text, colour, pieces);
        foreach (var piece in pieces)
        {
            var link = makeLink();
            (link.Target, link.Operation) = (Node, handler);
            piece.Node.Add(link);
            piece.Node.Add<Button>();
            piece.Node.Add<DragScroll>();
            piece.Node.FitBox();
        }
        return isDone;
    }
}
