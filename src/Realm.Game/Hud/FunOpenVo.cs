namespace Realm.Game.Hud;

/// <summary>A button of the main screen, with those of its functions that are still closed.</summary>
public sealed class FunOpenVo(SceneObject go, List<uint> funIds)
{
    bool isOpend;

    public SceneObject Target => go;
    public bool HasFunIds => funIds.Count > 0;
    /// <summary>Its function has opened during play, and its icon has yet to land.</summary>
    public bool IsNewOpend { get; set; }

    public bool IsOpend
    {
        get
        {
            for (int i = 0; i < funIds.Count && !isOpend; i++)
                if (IsOpenFunId(funIds[i])) isOpend = IsNewOpend = true;
            return isOpend;
        }
        set => isOpend = value;
    }

    public void AddFunId(uint id) => funIds.Add(id);

    public static bool IsOpenFunId(uint id) => BaseDataMgr.instance.GetDataById<SysFunctionTrailerVo>(id) is { } function
        && OpenLevelLimitManager.CheckOpenStateByCondition(function.lvl, function.condition, false);

    /// <summary>Takes all functions that have opened off the list.</summary>
    /// <returns>The first of them; 0 = none.</returns>
    public uint CheckOpenFunIdAndDelete()
    {
        uint first = funIds.Find(IsOpenFunId);
        if (first == 0) return 0;
        if (!isOpend) isOpend = IsNewOpend = true;
        funIds.RemoveAll(IsOpenFunId);
        return first;
    }

    /// <returns>The function that has opened since the last look; 0 = none.</returns>
    public uint Reset()
    {
        uint opened = CheckOpenFunIdAndDelete();
        IsNewOpend = false;
        return opened;
    }
}
