/*
 * Declares the maze requests; quit names SceneDto as its reply, and that alone makes its Request
 * count as moving the hero.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Ways through the maze.</summary>
[Service]
public static partial class MazeService
{
    public static partial Request<GeneralResponse> deliver();
    public static partial Request<SceneDto> quit();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> delay(); // answers a MazeDelayResultDto
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> directDeliver();
}
