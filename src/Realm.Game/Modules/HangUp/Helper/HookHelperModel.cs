namespace Realm.Game.Modules.HangUp.Helper;

/// <summary>Until when the assistant is hired, and for which activities it is switched on.</summary>
public sealed class HookHelperModel : BaseMode<HookHelperModel>
{
    public const int UPDATE_INFO = 255;             // all of it, or the switches
    public const int UPDATE_OPENSTATE = 254;        // whether and how long it works
    public const uint openPriceId = 4883;
    /// <summary>Kinds of entries: one makes several attempts at once, the other has a price and a reward.</summary>
    public const int Counted = 1, Priced = 2;

    const byte On = 1;

    public HelperInfoMsg_171_1? cacheData { get; private set; }

    // ---- questions

    public static List<SysHelper> All => BaseDataMgr.instance.GetDataListByType<SysHelper>();

    /// <summary>Its last second still counts.</summary>
    public bool IsOpen() => cacheData is { state: On, lastTime: not 0 } && SecondsLeft >= 0;
    public int CD() => IsOpen() ? (int)Math.Min(SecondsLeft, int.MaxValue) : 0;

    long SecondsLeft => (long)cacheData!.lastTime - ServerTime.Instance.Timestamp;

    /// <summary>Whether it works at an entry, or at the entry that serves a panel.</summary>
    public bool IsOpen(uint type, bool isPanelId) => IsOpen() && (isPanelId ? (uint?)Serving(type)?.id : type) is { } key
        && cacheData!.list.Find(entry => entry.key == key)?.val == On;

    public bool IsScreenFunc(uint id) => BaseDataMgr.instance.GetDataById<SysHelper>(id) is null or { screen: 1 };
    public bool FuncIsOpen() => OpenLevelLimitManager.CheckOpenState(Function.Assistant);

    /// <summary>How many attempts it makes at once; more when the server is older.</summary>
    public int GetCurTimes(uint pId) =>
        Serving(pId) is { type: Counted } entry && LoginMode.Instance.serverOpenedDay > entry.time ? entry.num2 : GetMinTimes(pId);

    public int GetMinTimes(uint pId) => Serving(pId) is { type: Counted } entry ? entry.num1 : 1;

    static SysHelper? Serving(uint panel) => All.Find(entry => entry.act_id == panel);

    // ---- changes

    public override void Clear()
    {
        cacheData = null;
        base.Clear();
    }

    public void UpdateMsg_171_1(HelperInfoMsg_171_1 msg)
    {
        cacheData = msg;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateMsg_171_2(HelperOpenMsg_171_2 msg)
    {
        if (cacheData == null) return;
        MessageManager.Show(IsOpen() ? Word("HookHelperModel_100") : Word("HookHelperModel_200"));
        UpdateMsg_171_3(msg.lastTime);
    }

    public void UpdateMsg_171_3(ulong lastTime)
    {
        cacheData?.lastTime = lastTime;
        UpdateMsg_171_6(On);
    }

    public void UpdateMsg_171_6(byte state)
    {
        if (cacheData == null) return;
        cacheData.state = state;
        DataUpdate(UPDATE_OPENSTATE);
    }

    public void UpdateMsg_171_8(List<PKeyValue> list)
    {
        if (cacheData == null) return;
        foreach (var changed in list)
            if (cacheData.list.Find(entry => entry.key == changed.key) is { } known) known.val = changed.val;
            else cacheData.list.Add(changed);
        DataUpdate(UPDATE_INFO);
    }
}
