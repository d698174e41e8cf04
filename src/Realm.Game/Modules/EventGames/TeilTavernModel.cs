namespace Realm.Game.Modules.EventGames;

/// <summary>
/// The activities that the server lists by id, each with entries to buy, to claim or to work for. The tavern, the carnival and the
/// battle pass show them; <see cref="EventActPage{V}"/> is what their pages have in common.
/// </summary>
public sealed partial class TeilTavernModel : BaseMode<TeilTavernModel>
{
    /// <summary>With the id of an activity whose entries have changed; without a parameter: the red dots, the list.</summary>
    public const int UPDATE_INFO = 15, UPDATE_HHHD = 14, UPDATE_ACTDATA = 13;

    const byte Open = 1;

    ActInfoMsg_175_1? cacheMsg175;
    readonly Dictionary<ActType, List<uint>> openedActDic = Enum.GetValues<ActType>().ToDictionary(type => type, _ => new List<uint>());
    readonly Dictionary<uint, ActDetailMsg_175_2> actDic = [];
    readonly List<uint> timeGiftActTypeList = [100022, 100023, 100024, 100025, 100026, 100027, 100028];

    // ---- questions

    /// <summary>The open activities of each type, the lowest id first.</summary>
    public Dictionary<ActType, List<uint>> OpenedActDic => openedActDic;

    public bool IsOpened(ActType actType)
    {
        foreach (var listed in Listed)
            if (listed.typeId == (uint)actType && listed.status == Open) return true;
        return false;
    }

    /// <summary>Whether its end is still to come, whatever its state.</summary>
    public bool IsOpened(uint id) => Find(id) is { } listed && ServerTime.Instance.Timestamp < listed.endTime;

    /// <summary>0: not yet open, 2: over.</summary>
    public byte GetState(uint id) => actDic.TryGetValue(id, out var detail) ? detail.status : Find(id)?.status ?? 0;

    /// <summary>The seconds that are left.</summary>
    public int GetCD(uint id)
    {
        uint end = actDic.TryGetValue(id, out var detail) ? detail.endTime : Find(id)?.endTime ?? 0;
        return (int)Math.Clamp(end - (long)ServerTime.Instance.Timestamp, 0, int.MaxValue);
    }

    /// <summary>The list itself: pages may put it into their own order.</summary>
    public List<PActData>? GetActData(uint id) => actDic.GetValueOrDefault(id)?.actData;

    /// <summary>What holds for the whole activity; the first is often the goods that it pays.</summary>
    public List<uint>? GetActGoods(uint id) => actDic.GetValueOrDefault(id)?.other;

    /// <summary>The first that has a red dot, or else the first; 0 is none.</summary>
    public uint GetFristOpenedAct(ActType type)
    {
        if (cacheMsg175 == null) return 0;
        cacheMsg175.actList.StableSort((a, b) => a.id.CompareTo(b.id));
        var open = cacheMsg175.actList.FindAll(listed => listed.typeId == (uint)type && listed.status == Open);
        return (open.Find(listed => HasHHHD(listed.id)) ?? open.FirstOrDefault())?.id ?? 0;
    }

    // The main screen asks every second, also before anything was listed.
    readonly List<PActTime> nothing = [];
    List<PActTime> Listed => cacheMsg175?.actList ?? nothing;

    PActTime? Find(uint id)
    {
        foreach (var listed in Listed)
            if (listed.id == id) return listed;
        return null;
    }

    // ---- changes

    public void UpdateMsg_175_1(ActInfoMsg_175_1 msg)
    {
        cacheMsg175 = msg;
        ListHasChanged();
    }

    public void UpdateMsg_175_2(ActDetailMsg_175_2 msg)
    {
        actDic[msg.id] = msg;
        bool byPlace = timeGiftActTypeList.Contains(msg.id);
        msg.actData.StableSort((a, b) => byPlace ? a.pos.CompareTo(b.pos) : a.index.CompareTo(b.index));
        CalculateOpendAct();
        EntriesHaveChanged(msg.id);
    }

    /// <summary>Entries take the place of those with the same index.</summary>
    public void UpdateMsg_175_4(ActUpdateMsg_175_4 msg)
    {
        if (!actDic.TryGetValue(msg.id, out var detail)) return;
        detail.other = msg.other;
        foreach (var entry in msg.actData)
        {
            int known = detail.actData.FindIndex(other => other.index == entry.index);
            if (known >= 0) detail.actData.RemoveAt(known);
            detail.actData.Add(entry);
        }
        detail.actData.StableSort((a, b) => a.index.CompareTo(b.index));
        EntriesHaveChanged(msg.id);
    }

    public void UpdateMsg_175_5(ActDelMsg_175_5 msg)
    {
        if (msg.delList.Count == 0 || cacheMsg175 == null) return;
        foreach (uint id in msg.delList)
            if (Find(id) is { } listed) cacheMsg175.actList.Remove(listed);
        ListHasChanged();
    }

    /// <summary>The red dots are worked out here.</summary>
    public void UpdateMsg_175_6(ActRedPointMsg_175_6 msg) { }

    void ListHasChanged()
    {
        CalculateOpendAct();
        CalculateHHHD();
        DataUpdate(UPDATE_INFO);
    }

    void EntriesHaveChanged(uint id)
    {
        CalculateHHHD();
        CarnivalModel.Instance.OpenCanBuyTips();
        DataUpdateWithParam(UPDATE_ACTDATA, id);
    }

    public void CalculateOpendAct()
    {
        foreach (var ids in openedActDic.Values) ids.Clear();
        foreach (var listed in Listed)
            if (listed.status == Open && openedActDic.TryGetValue((ActType)listed.typeId, out var ids)) ids.Add(listed.id);
        foreach (var ids in openedActDic.Values) ids.Sort();
    }

    public void CleraActType() { }

    public override void Clear()
    {
        superGiftClicked = feuerwerkGiftClicked = false;
        foreach (var ids in openedActDic.Values) ids.Clear();
        foreach (var type in hhhdTypeDic.Keys) hhhdTypeDic[type] = false;
        cacheMsg175 = null;
        hhhdList.Clear();
        actDic.Clear();
        base.Clear();
    }
}
