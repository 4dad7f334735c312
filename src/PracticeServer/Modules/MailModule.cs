namespace PracticeServer.Modules;

/// <summary>The mail box.</summary>
sealed class MailModule : Module
{
    [Kept] int _lastId;

    public DataList mine(Player player) => new DataList { items = [.. Box(player)] };

    public void send(Player player, string toName, string subject, string body) => Deliver(Server.Named(toName), new()
    {
        type = MailDto.MailType_Player,
        fromId = player.Id,
        fromName = player.Record.nickname,
        subject = subject,
        body = body,
    });

    /// <param name="mailIdSet">Ids joined by ",".</param>
    public void remove(Player player, string mailIdSet)
    {
        var mails = Find(player, mailIdSet.Split(','));
        if (mails.Any(mail => mail.attachment.Count > 0))
            throw new Refusal("请先领取附件");
        Box(player).RemoveAll(mails.Contains);
    }

    /// <param name="mailIdSet">Ids joined by ",".</param>
    public void mark(Player player, string mailIdSet) =>
        Find(player, mailIdSet.Split(',')).ForEach(mail => mail.readStatus = MailDto.MailReadStatus_Read);

    public void extract(Player player, string mailId)
    {
        var mail = Find(player, mailId);
        Server.Module<BackpackModule>().Give(player, [.. mail.attachment.Select(item => new ItemDto { itemId = item.itemId, itemCount = item.count })], Trace.Mail);
        mail.attachment = [];
    }

    /// <summary>Answers to his letters go to his new name.</summary>
    public void Rename(Player player)
    {
        foreach (var letter in Server.Players.SelectMany(Box).Where(letter => letter.fromId == player.Id))
            letter.fromName = player.Record.nickname;
    }

    public void Deliver(Player player, MailDto mail)
    {
        mail.id = (++_lastId).ToString(CultureInfo.InvariantCulture);
        mail.createTime = Server.Time.GetUtcNow().ToUnixTimeMilliseconds();
        mail.attachment ??= [];
        Box(player).Add(mail);
        if (Server.Module<SceneModule>().IsInWorld(player))
            Server.Push(new MailNotify { type = mail.type }, player);
        else
            NewsOf(player).Missed = mail.type;
    }

    /// <summary>Nobody else would tell him why something of his has begun anew.</summary>
    public void TellLoss(Player player)
    {
        Deliver(player, FromPostHouse("有些东西没能保住", "世界的存档里，有一部分属于你的记录损坏了，只好从头开始。原来的那份没有删掉，还在文件 world.db 里。"));
        player.HasLostThings = false;
    }

    /// <summary>What the post house itself has to tell.</summary>
    internal static MailDto FromPostHouse(string subject, string body, params (int Item, int Count)[] things) => From("山河驿站", subject, body, things);

    /// <summary>A letter of somebody who is no player.</summary>
    internal static MailDto From(string name, string subject, string body, (int Item, int Count)[] things) => new()
    {
        type = MailDto.MailType_System,
        fromName = name,
        subject = subject,
        body = body,
        attachment = [.. things.Select(static thing => new MailAttachmentDto { itemId = thing.Item, count = thing.Count })],
    };

    /// <summary>Somebody has come into the world: he hears of letters that came while he was away, or made his hero.</summary>
    public void Arrived(Player player)
    {
        if (NewsOf(player).Missed is { } type)
            Server.Push(new MailNotify { type = type }, player);
        NewsOf(player).Missed = null;
    }

    /// <summary>He logs in: what he has left unread is news again.</summary>
    public void Remind(Player player) =>
        NewsOf(player).Missed ??= Box(player).FindLast(static mail => mail.readStatus == MailDto.MailReadStatus_Unread)?.type;

    /// <summary>Old letters go, unless something is still in them.</summary>
    protected internal override void NewDay(Player player, DateOnly last)
    {
        var oldest = Server.Time.GetUtcNow().AddDays(-Tables.Setting(QVStaticConfigs.MAIL_DAY_LIMIT)).ToUnixTimeMilliseconds();
        Box(player).RemoveAll(mail => mail.createTime < oldest && mail.attachment.Count == 0);
    }

    protected internal override void Restored(Player player) =>
        Box(player).ForEach(mail => mail.attachment.RemoveAll(item => !Server.Module<BackpackModule>().Exists(item.itemId)));

    public MailDto Find(Player player, string mailId) => Find(player, [mailId])[0];

    static List<MailDto> Find(Player player, string[] ids) =>
        [.. ids.Select(id => Box(player).Find(mail => mail.id == id) ?? throw new Refusal("找不到这封邮件"))];

    public static List<MailDto> Box(Player player) => NewsOf(player).Letters;

    static News NewsOf(Player player) => player.Part(() => new News());

    sealed class News
    {
        public readonly List<MailDto> Letters = [];

        /// <summary>The kind of the latest letter that he has not heard of.</summary>
        public int? Missed;
    }
}
