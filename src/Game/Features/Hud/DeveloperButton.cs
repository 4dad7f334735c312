using Game.Features.Developers;

namespace Game.Features.Hud;

/// <summary>Opens the developers' console. Players never see it.</summary>
public sealed class DeveloperButton : Component
{
    public void OnTestBtn() => ProxyTestModule.Open();

    protected override void OnCreated()
    {
        if (!ProxyTestModule.IsForHere)
            Node.Active = false;
    }
}
