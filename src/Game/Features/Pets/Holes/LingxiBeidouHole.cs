using System.Globalization;
using Game.Assets;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A growth hole on the screen: what it is called, and how long it still gathers spirit.</summary>
public abstract class LingxiBeidouHole : Component
{
    /// <summary>A breath of light every three seconds.</summary>
    const float EmissionRate = 0.33f;

    ParticleSystem? mCachedParticleSystem;
    long mCdTime;

    /// <summary>Says whether the hole is full.</summary>
    [FromFile] public Label statusLabel;

    [FromFile] public SceneObject msgbox;
    [FromFile] public Label holeNameLabel;

    /// <summary>Where the light of a full hole comes from.</summary>
    [FromFile] public SceneObject particleParent;

    public int HoleID { get; set; }

    public Action<int>? onOpenedHoleClicked { get; set; }

    /// <summary>Takes no clicks while the player waits for an answer.</summary>
    public bool IsColliderDisable { set => Node.Get<BoxCollider>()?.Enabled = !value; }

    public bool isCoolDowning => Manager.IsCoolDownExist(HoleID);

    protected static LingxiBeidouManager Manager => LingxiBeidouManager.Instance;

    /// <summary>The hole has begun to gather spirit.</summary>
    public void StartToCharge()
    {
        RegisterCoolDownHandler();
        if (isCoolDowning)
            mCachedParticleSystem?.Stop();
    }

    protected override void OnStart()
    {
        if (LingxiBeidouManager.RowOf(HoleID) is { } row)
            (holeNameLabel.Text, mCdTime) = (I18nMessagesManager.gettext(row.desc), row.cdTime * 1000L);
        else
            Log.Error($"curHole == null , hole id = {HoleID}");
        RefreshStatus();
        RegisterCoolDownHandler();
    }

    protected override void OnDestroyed() => Manager.UnregisterCoolDownCallBack(HoleID, OnUpdate, OnFinished);

    /// <summary>Shows the hole as it is now.</summary>
    public abstract void RefreshStatus();

    protected abstract void OnHoldButtonClicked();

    protected virtual void OnUpdate(long remainTime)
    {
        var time = TimeSpan.FromMilliseconds(remainTime);
        statusLabel.Text = AppUtils.Term("灵气补充中:")
            + string.Create(CultureInfo.InvariantCulture, $"\n{time.Hours:D2} : {time.Minutes:D2} : {time.Seconds:D2}");
    }

    protected virtual void OnFinished() => statusLabel.Text = I18nMessagesManager.gettext("灵气充沛");

    /// <summary>How far the hole has gathered, from 0 to 1.</summary>
    protected float ShareOf(long remainTime) => mCdTime > 0 ? 1 - (float)remainTime / mCdTime : 1;

    protected ParticleSystem? GetOrCreateParticleSystem(string path)
    {
        if (mCachedParticleSystem is null && ResourcePoolManager.Instance.SpawnUIPrefab(path) is { } template)
        {
            mCachedParticleSystem = particleParent.AddChild(template).GetBelow<ParticleSystem>();
            mCachedParticleSystem?.Rate = EmissionRate;
        }
        return mCachedParticleSystem;
    }

    void RegisterCoolDownHandler() => Manager.RegisterCoolDownCallBack(HoleID, OnUpdate, OnFinished);
}
