namespace Realm.Game.Resources.Update;

public enum UPDATE_PROGRESS_TYPE { DOWNLOADING = 1, UNZIPING, COMPLETE }

/// <summary>Fetches all data of an install that came without them. Every install of ours is whole, so nothing is ever due.</summary>
public sealed class UpdateDataManager : Component
{
    /// <summary>Names the preference with the version whose data are in place.</summary>
    public const string DataVersion = "SplitDataVersion";

    static UpdateDataManager? instance;

    public string UpdatePkgUrl = "update.zip", LocalApkVersion = "";
    public int UpdatePkgSize;
    public UPDATE_PROGRESS_TYPE UpdateProgress = UPDATE_PROGRESS_TYPE.COMPLETE;

    public static UpdateDataManager? Instance => instance.Alive() ? instance : null;

    protected override void Started() => instance = this;

    public void SetPkgConfig2(DataVO data)
    {
        if (data.url.Length > 0) (UpdatePkgUrl, UpdatePkgSize) = (data.url, data.size);
    }

    /// <summary>Whether a package is due and on its way.</summary>
    public bool CheckUpdate() => CheckUpdating();
    public bool CheckUpdating() => UpdateProgress != UPDATE_PROGRESS_TYPE.COMPLETE;
}
