namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>
/// The vault. One player opens it for everybody; who joins earns points by the tasks of the day, and points open its boxes.
/// </summary>
public sealed class TeilTreasureModel : BaseMode<TeilTreasureModel>
{
    public const int UPDATE_INFO = 255, UPDATE_HHHD = 252, UPDATE_APPLY = 251, UPDATE_BOX = 250;

    /// <summary>The states of a box.</summary>
    public const byte Locked = 0, Ready = 1, Opened = 2;

    /// <summary>The vault's own among the server's dots.</summary>
    const ushort NetDot = 5;
    const int Entry = 626;
    const uint LimitRow = 1067, TitleRow = 1065;

    TeilTreasureInfoMsg_165_1? cacheData;
    int vipLimit;
    uint title;

    // ---- questions

    public bool IsOpened() => cacheData is { endTime: not 0 };
    public bool Joined() => IsOpened() && cacheData!.isJoin == 1;
    public int CD() => IsOpened() ? (int)Math.Clamp(cacheData!.endTime - (long)ServerTime.Instance.Timestamp, 0, int.MaxValue) : 0;
    public uint GetScore() => cacheData?.score ?? 0;

    /// <summary>Who has opened it.</summary>
    public string Opener => cacheData?.opener ?? "";

    /// <param name="id">The points that it needs.</param>
    public byte BoxState(uint id) => cacheData?.rewardedBoxes is not { } opened ? Locked
        : opened.Contains((ushort)id) ? Opened : cacheData.score >= id ? Ready : Locked;

    /// <summary>How often a task was done; its type is not 0 while points wait.</summary>
    public PKvt? GetCompleteTimesInfo(uint id) => cacheData?.list?.Find(task => task.key == id);

    public bool IsCollectable(uint id) => GetCompleteTimesInfo(id) is { type: not 0 };

    /// <summary>The VIP level from which a player may open it.</summary>
    public int VipLimit => vipLimit != 0 ? vipLimit : vipLimit = (int)Setting(LimitRow);

    /// <summary>What whoever opens it may call itself.</summary>
    public uint Title => title != 0 ? title : title = Setting(TitleRow);

    static uint Setting(uint id) => BaseDataMgr.instance.GetDataById<SysMiscClient>(id) is { num: [[var first, ..], ..] } ? (uint)first : 0;

    /// <summary>Whether the main screen offers to open it.</summary>
    public bool VIPLevelIsEnough() => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Entry) is { } row && !IsOpened()
        && MeVo.instance.vip >= row.vip && MeVo.instance.Level >= row.lvl;

    // ---- changes

    public void UpdateMsg_165_1(TeilTreasureInfoMsg_165_1 msg)
    {
        cacheData = msg;
        CalculateHHHD();
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateMsg_165_3()
    {
        if (cacheData == null) return;
        cacheData.isJoin = 1;
        DataUpdate(UPDATE_APPLY);
    }

    public void UpdateMsg_165_4(uint boxId)
    {
        if (cacheData == null) return;
        cacheData.rewardedBoxes ??= [];
        if (!cacheData.rewardedBoxes.Contains((ushort)boxId)) cacheData.rewardedBoxes.Add((ushort)boxId);
        DataUpdate(UPDATE_BOX);
        CalculateHHHD();
    }

    public void UpdateMsg_165_5(uint eventId, uint score)
    {
        if (cacheData == null) return;
        GetCompleteTimesInfo(eventId)?.type = 0;
        cacheData.score = score;
        CalculateHHHD();
        DataUpdate(UPDATE_INFO);
    }

    // ---- the red dot

    public void OnVIPLvChanged() => CalculateHHHD();

    /// <summary>The server's dots have changed.</summary>
    public void OnNetRedPointChanged(List<ushort> redPoints)
    {
        ShowTips = redPoints.Contains(NetDot);
        if (TeilTreasure_Opened_ListView.Instance.IsOpened) TeilTreasureControl.Instance.Request_165_1();
    }

    /// <summary>It may be opened or joined, points wait, or a box does.</summary>
    public void CalculateHHHD()
    {
        ShowTips = cacheData != null && (!IsOpened() && MeVo.instance.vip >= VipLimit || IsOpened() && cacheData.isJoin == 0
            || cacheData.list?.Exists(static task => task.type != 0) == true
            || BaseDataMgr.instance.GetDataListByType<SysTeilTreasureReward>().Exists(box => BoxState(box.id) == Ready));
        DataUpdate(UPDATE_HHHD);
    }

    public override void Clear()
    {
        ShowTips = false;
        base.Clear();
    }
}
