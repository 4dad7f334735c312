/*
 * Checks when functions of the game are open to the player and which message is shown when they
 * are not. The constructor fills the tables with functions that are closed outright or ask for a
 * level and a story, and the tests then change the player's grade and plots and call
 * FunctionPermissionConst.
 */
using Game.Tests.Model;

namespace Game.Tests.UI;

public class FunctionPermissionTests : ModelTest
{
    public FunctionPermissionTests()
    {
        // Function 11 asks for plot 8, which has no row here, so its message falls back to a
        // placeholder for the story's name.
        Rows(
            new FunctionOpen { id = 13, name = "合成", close = true },
            new FunctionOpen { id = 9, name = "日常", close = true },
            new FunctionOpen { id = 14, name = "炼化", close = true },
            new FunctionOpen { id = 17, name = "锻造", grade = 31, plotId = 7 },
            new FunctionOpen { id = 1, name = "妖灵", grade = 30, plotId = 7 },
            new FunctionOpen { id = 11, name = "塔", plotId = 8 },
            new Plot { id = 7, name = "初见" });
    }

    [Fact]
    public void A_closed_function_says_the_first_thing_that_is_missing()
    {
        Assert.False(FunctionPermissionConst.petMix() || FunctionPermissionConst.refine() || FunctionPermissionConst.dailyTask());
        // The level is named before the missing story, and the name passed in takes the place of
        // the one in the table.
        Assert.False(FunctionPermissionConst.intensify(true, "炼器"));
        // Called without a tip, so it is refused without adding a line to Told.
        Assert.False(FunctionPermissionConst.pet());
        Assert.False(FunctionPermissionConst.checkFunctionPermission(1, isTip: true));
        Assert.False(FunctionPermissionConst.tower(true));
        Assert.True(FunctionPermissionConst.mall());
        Assert.Equal(
        [
            "red: 『合成』功能暂未开放", "red: 『炼化』功能暂未开放", "red: 『炼器』要31级才能开启", "red: 『妖灵』要完成初见剧情才能开启",
            "red: 『塔』要完成[策划就是坑之无剧情数据]剧情才能开启",
        ], Told);
    }

    [Fact]
    public void Levels_and_stories_open_functions()
    {
        Me.playerPlots.Add(7);
        Assert.Equal((true, false), (FunctionPermissionConst.pet(), FunctionPermissionConst.intensify(false)));
        Me.grade = 31;
        Assert.True(FunctionPermissionConst.intensify(false));
        Assert.Equal((31, 1000), (FunctionPermissionConst.GetFunctionPremissionOpenGrade(17), FunctionPermissionConst.GetChallengeFunctionOpenGrade()));
        // The test mode lifts the conditions of level and story, but a function marked as closed
        // stays closed.
        FunctionPermissionConst.TEST_MODE = true;
        Assert.Equal((true, false), (FunctionPermissionConst.tower(false), FunctionPermissionConst.petMix()));
    }
}
