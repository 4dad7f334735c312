namespace Game.Features.Activities;

/// <summary>The screen of an activity from which battles start.</summary>
interface IActivityScreen
{
    SceneObject Node { get; }

    /// <summary>Leaves the activity and goes back to the hub.</summary>
    void CloseAndReturnDofuView();
}
