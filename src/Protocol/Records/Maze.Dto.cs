namespace com.zevazozadu.qv.modules.maze.dto;

/// <summary>The maze stays open a while longer.</summary>
[Message(638)]
public partial class MazeDelayResultDto : GeneralResponse
{
    [Field(2)] public long expireAt;
    [Field(3)] public int delayTimes;
}

/// <summary>A layer of the maze.</summary>
[Message(593)]
public partial class MazeSceneDto : SceneDto
{
    [Field(3)] public long expireAt; // when the maze closes
    [Field(5)] public int delayTimes; // how often that was put off
    [Field(6)] public int currentLayer;
    [Field(7)] public int maxLayer;
}
