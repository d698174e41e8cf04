namespace Realm.Game.Resources;

public delegate void LoadAssetFinish<T>(T? asset) where T : class;

/// <summary>When a loaded package was last asked for. What nobody asks for is let go at the next change of maps.</summary>
public class Asset : IPoolable
{
    const float KeptSeconds = 5;

    public string url = "", key = "";
    /// <summary>In real seconds: until then it stays in any case.</summary>
    public double t;
    /// <summary>Only its owner lets it go.</summary>
    public bool isManual;

    public void Init(string url, string key, bool isManual)
    {
        (this.url, this.key, this.isManual) = (url, key, isManual);
        UpdateTime();
    }

    public void UpdateTime() => t = Platform.Clocks.Real + KeptSeconds;
    public bool CanRemove(double t) => !isManual && this.t < t;

    public void getBefore() { }
    public void putBefore() { }

    public void Dispose()
    {
        (url, key, isManual) = ("", "", false);
        ObjectPoolMgr.put(this);
    }
}
