/*
 * Puts the player into a small guild with known figures, for the tests of the model and of its
 * screens. Join loads the rows, scripts the guild's record and lets the model fetch it, so it has
 * to run before Guild is read or a tab is opened with Open. Derived classes add rows of their own
 * through MoreRows.
 */
namespace Game.Tests.Features;

/// <summary>A player in a guild with four others, one of each rank. He is an elder unless the test says otherwise.</summary>
public abstract class GuildTest : ItemScreenTest
{
    protected static GuildModel Model => GuildModel.Instance;

    /// <summary>
    /// Null until Join has run. From then on it is the object the model holds, so a change made
    /// here is seen by the model.
    /// </summary>
    protected GuildDto Guild { get; private set; } = null!;

    /// <summary>
    /// Ranks 4 and 5 have no rights at all. Rank 3 has one place, which Join fills, so nobody else
    /// can be appointed to it.
    /// </summary>
    private protected static readonly object[] Ranks =
    [
        new GuildPosition { id = 1, name = "帮主", isUpGrade = 1, isUpNotice = 1, isApproval = 1, isAppointPosition = 1, isExpel = 1, isTransferBoss = 1, isHolyTreeUpGrade = 1, ally = 1, playersLimit = 1 },
        new GuildPosition { id = 2, name = "长老", isApproval = 1, isAppointPosition = 1, isExpel = 1, ally = 1, playersLimit = 2 },
        new GuildPosition { id = 3, name = "堂主", isAppointPosition = 1, playersLimit = 1 },
        new GuildPosition { id = 4, name = "香主", playersLimit = 8 },
        new GuildPosition { id = 5, name = "帮众", playersLimit = 99 },
    ];

    /// <param name="rank">The player's own.</param>
    protected void Join(int rank = GuildPosition.GuildPositionEnum_Elder)
    {
        Rows([.. Ranks, new SceneMap { id = 1343, sceneType = SceneMap.SceneType_Guild }, new StaticConfig { id = QVStaticConfigs.MAX_ALLIANCES, value = "2" }, .. MoreRows]);
        // The factors 7, 3 and 2 modulo 5 give each member a different value in an order unlike
        // that of the ranks.
        Guild = new GuildDto
        {
            guildId = "1",
            guildName = "青溪会",
            grade = 2,
            capacity = 30,
            assets = 100,
            notice = "",
            bossId = rank == 1 ? MyId : "p1",
            guildSceneId = 1343,
            players = [.. Enumerable.Range(1, 5).Select(position => new GuildPlayerDto
            {
                playerId = position == rank ? MyId : "p" + position,
                nickName = "谢" + position,
                position = position,
                grade = position * 7 % 5,
                weekContribution = position * 3 % 5,
                lastLoginTime = position * 2 % 5,
            })],
            approvalPlayers = [],
            alliances = [],
            approvalAlliances = [],
        };
        (Me.guildId, Me.guildName) = ("1", "");
        Answer("/guild/getGuildById", Guild);
        Model.upDateGuildInfo(null);
        Step();
        // Takes the model's record instead of the one scripted above.
        Guild = Model.getMyGuildInfo()!;
        // Drops the requests of joining, so a test counts only its own.
        _ = Asked;
    }

    protected virtual object[] MoreRows => [];

    protected T Open<T>(string file) where T : BaseTabContentView
    {
        // The file has to be a prefab that carries a T. InitView comes before the Step that lets
        // the pane load and draw.
        var pane = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/MainView/TabView/TabGuildContent/" + file)!).Get<T>()!;
        pane.InitView("");
        Step();
        return pane;
    }
}
