/*
 * Passes chat lines and shown possessions on to the current scene, the world, the guild or one
 * listener. Both talk and channelShow let TalkOf check the channel and make the record, then
 * TakeBreath refuse whoever is too fast or repeats himself, then Tell deliver. What TakeBreath
 * remembers is one Voice for each player, shared by both; checks that fail before it leave that
 * memory untouched.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace PracticeServer.Modules;

/// <summary>Carries what players say and show to those who can hear it, as long as they don't overdo it.</summary>
sealed class ChatModule : Module
{
    /// <summary>
    /// LongestMessage is measured on the message as sent, markup included, not on the words that
    /// Read finds in it.
    /// </summary>
    const int LongestMessage = 2000, MostRepeats = 3;

    /// <summary>
    /// Silence serves twice: as the length of a mute, and as the time within which an equal message
    /// still counts as a repeat.
    /// </summary>
    static readonly TimeSpan Breath = TimeSpan.FromSeconds(0.9), Silence = TimeSpan.FromMinutes(1);

    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    [Passing]
    sealed class Voice
    {
        public DateTimeOffset Spoke, MutedUntil;
        /// <summary>
        /// ToId holds the listenerId of the talk, empty outside the private channel, so the same
        /// words to another listener or channel are no repeat.
        /// </summary>
        public (int Channel, string ToId, string Message) Last;
        public int Repeats;
    }

    /// <summary>Hears everything that players say, with the plain words of it.</summary>
    internal event Action<Player, ChannelTalk, string>? Said;

    public void talk(Player player, int channelType, string toId, string message)
    {
        var words = Read(message);
        if (string.IsNullOrWhiteSpace(words))
            throw new Refusal("消息不能为空");
        if (message.Length > LongestMessage)
            throw new Refusal("这句话太长了");
        var talk = TalkOf(player, channelType, toId);
        TakeBreath(player, talk, message);
        talk.message = message;
        Tell(player, talk, talk);
        // Raised after delivery, so a handler can't hold the message back. channelShow doesn't
        // raise it.
        Said?.Invoke(player, talk, words);
    }

    /// <param name="showId">Of a kind of item, or of this very pet or piece of equipment.</param>
    public void channelShow(Player player, int channelType, int showType, string showId, string toId)
    {
        var talk = TalkOf(player, channelType, toId);
        var shown = Shown(player, talk, showType, showId);
        // Comes after Shown, so an item that the player doesn't have uses up no breath. The id
        // takes the place of the message, so showing one thing over and over counts as repeating.
        TakeBreath(player, talk, showId);
        Tell(player, talk, shown);
    }

    /// <summary>A text as clients write it, with an emoji behind it if one is named.</summary>
    public static string Words(string text, string? emoji = null)
    {
        var parts = emoji is null ? "" : $$""",{"type":2,"spriteName":{{Quoted(emoji)}}}""";
        // Quoted brings its own quotation marks. Words("hi", "smile") gives
        // {"content":[{"type":1,"text":"hi"},{"type":2,"spriteName":"smile"}]}, which Read turns
        // into "hi*".
        return $$"""{"content":[{"type":1,"text":{{Quoted(text)}}}{{parts}}]}""";

        static string Quoted(string text) => JsonSerializer.Serialize(text, Plain);
    }

    ChannelTalk TalkOf(Player player, int channelType, string toId)
    {
        if (channelType == ChannelTalk.ChannelType_GuildChannel && string.IsNullOrEmpty(player.Record.guildId))
            throw new Refusal("加入帮会才能发言");
        // toId matters only in the private channel; elsewhere the listener stays null and his
        // fields become empty or 0.
        var listener = channelType == ChannelTalk.ChannelType_PrivalChannel ? Server.WithId(toId) : null;
        if (listener is not null && !Server.Module<SceneModule>().IsInWorld(listener))
            throw new Refusal("该玩家当前不在线", ErrorResponse.ListenerIsAway);
        return new()
        {
            sayerId = player.Id,
            sayerName = player.Record.nickname,
            sayerVipId = player.Record.vip!.vipId,
            listenerId = listener?.Id ?? "",
            listenerName = listener?.Record.nickname ?? "",
            listenerVipId = listener?.Record.vip!.vipId ?? 0,
            message = "",
            channelType = channelType,
        };
    }

    object Shown(Player player, ChannelTalk talk, int showType, string showId)
    {
        switch (showType)
        {
            case ChannelShowProp.ChannelShowType_Pet:
                var pet = Server.Module<PetModule>().Find(player, showId);
                return new ChannelShowPet { ct = talk, petId = pet.petId, playerPetId = pet.id, petGrade = pet.grade, cultivationId = pet.cultivationId };
            case ChannelShowProp.ChannelShowType_Equipment:
                return new ChannelShowEquipment { channelTalk = talk, equipmentDto = Server.Module<BackpackModule>().Piece(player, showId) };
            default:
                // Any showType but the two above lands here. NumberStyles.None takes digits alone,
                // so "-5" is refused like an item he has none of.
                if (!int.TryParse(showId, NumberStyles.None, CultureInfo.InvariantCulture, out var item) || Server.Module<BackpackModule>().Count(player, item) == 0)
                    throw new Refusal("找不到这件物品");
                return new ChannelShowProp { ct = talk, propId = item };
        }
    }

    void Tell(Player player, ChannelTalk talk, object record)
    {
        switch (talk.channelType)
        {
            case ChannelTalk.ChannelType_CurrentChannel:
                Server.Module<SceneModule>().Tell(player, record);
                break;
            case ChannelTalk.ChannelType_WorldChannel:
                Server.Push(record);
                break;
            case ChannelTalk.ChannelType_GuildChannel:
                // The speaker hears himself too, as his own guild matches. TalkOf has refused
                // players without a guild, who would otherwise match others without one.
                Server.Push(record, Server.Players.Where(other => other.Record.guildId == player.Record.guildId));
                break;
            case ChannelTalk.ChannelType_PrivalChannel:
                Server.Push(record, player);
                if (talk.listenerId != player.Id)
                    Server.Push(record, Server.WithId(talk.listenerId));
                break;
            default:
                throw new Refusal("这个频道里没有别人");
        }
    }

    /// <summary>Who says the same again and again has to be quiet for a while.</summary>
    void TakeBreath(Player player, ChannelTalk talk, string message)
    {
        var (voice, now) = (player.Part(() => new Voice()), Server.Time.GetUtcNow());
        var silence = Server.TimeTo(voice.MutedUntil, Silence);
        if (silence > TimeSpan.Zero)
            throw new Refusal($"您已被禁言，{GameServer.Seconds(silence)}秒后才能说话");
        if (Server.TimeTo(voice.Spoke + Breath, Breath) > TimeSpan.Zero)
            throw new Refusal("说得太快了，歇一歇吧");
        var said = (talk.channelType, talk.listenerId, message);
        // For equal messages, each within a minute of the one before, Repeats goes 1, 2, 3 and
        // they go out; the fourth makes it 4, above MostRepeats, and brings the mute. Other words
        // or a longer gap start again at 1.
        voice.Repeats = said == voice.Last && Server.TimeTo(voice.Spoke + Silence, Silence) > TimeSpan.Zero ? voice.Repeats + 1 : 1;
        (voice.Spoke, voice.Last) = (now, said);
        if (voice.Repeats <= MostRepeats)
            return;
        (voice.Repeats, voice.MutedUntil) = (0, now + Silence);
        throw new Refusal("别刷屏了，安静一分钟吧");
    }

    /// <summary>The words of a message, with a mark for each picture; a text of another kind as it is.</summary>
    static string Read(string message)
    {
        try
        {
            using var json = JsonDocument.Parse(message);
            // Concat reads the parts while json is still open. Valid JSON of another shape, such
            // as "123", throws InvalidOperationException here and is returned as it is.
            return string.Concat(json.RootElement.GetProperty("content").EnumerateArray().Select(static part =>
                part.TryGetProperty("text", out var text) ? text.GetString() : "*"));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            return message;
        }
    }
}
