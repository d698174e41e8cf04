namespace Realm.Game.Modules.HangUp.Online;

/// <summary>The time that the hero may still train in a camp, and the boost on it, as the server last told them.</summary>
public sealed class HangUpMode : BaseMode<HangUpMode>
{
    public const int UPDATE_INFO = 1, UPDATE_ROLECOUNT = 21, UPDATE_HANGUPONLINE = 33;
    public const int UPDATE_EXP = 22;               // with the message

    const uint GuideSetting = 1072, MostPointsSetting = 1091, IdleSetting = 1128;
    const int CampType = 6, CampSubtype = 20;

    // ---- data

    public uint liveness, lastMap;
    /// <summary>Seconds of training that are left.</summary>
    public uint time;
    /// <summary>When the boost ends, and its percent.</summary>
    public uint effTime, expRate;
    /// <summary>How many train on the map that was last asked about.</summary>
    public uint mapId, num;
    /// <summary>What a minute of this stay brings; null before the server has counted one.</summary>
    public DungeonHookMinuteExpMsg_8_94? rate { get; private set; }
    /// <summary>Defence from which the monsters of this camp do no harm.</summary>
    public uint curdefend;
    public DungeonOnlineHookMonMsg_8_95 hangUpOnlineInfo = new();

    // ---- questions

    /// <summary>Seconds of idling after which players are offered to fight on, and from which level; 0 = never.</summary>
    public static uint AutoHangUpTime => Misc.Num(IdleSetting);
    public static uint AutoHangUpLvl => Misc.Num(IdleSetting, column: 1);

    public uint GuideTaskId => Misc.Num(GuideSetting);
    public uint RealGuideMapId => Misc.Num(GuideSetting, column: 1);
    public uint TempGuideMapId => Misc.Num(GuideSetting, column: 2);
    /// <summary>Milliseconds.</summary>
    public uint GuideTime => Misc.Num(GuideSetting, column: 3);
    public uint MaxActivePoint => Misc.Num(MostPointsSetting);
    public uint ExpRate => SecondsUntil(effTime) > 0 ? expRate : 0;

    static string FirstKey => "HangUpFirst_" + MeVo.instance.Id;

    public bool HasShowFirst() => Platform.Preferences.Has(FirstKey);
    public static int SecondsUntil(uint serverTime) => Math.Max(0, (int)(serverTime - (long)ServerTime.Instance.Timestamp));
    public static bool IsCamp(uint map) => BaseDataMgr.instance.GetMapVo(map) is { type: CampType, subtype: CampSubtype };

    // ---- changes

    public void SaveShowFirst() => Platform.Preferences.Set(FirstKey, 1);

    public void UpdateInfo(DungeonHookMsg_8_80 msg)
    {
        (expRate, liveness, time, effTime, lastMap) = (msg.effValue, msg.liveness, msg.time, msg.effTime, msg.lastMap);
        if (msg.incEffSeconds != 0)
            MessageManager.Show(Word("HangUpMode_100", TimeUtil.GetTimeStr2((int)msg.incEffSeconds),
                TimeUtil.GetTimeStr2(SecondsUntil(effTime))));
        DataUpdate(UPDATE_INFO);
    }

    /// <summary>It comes while the hero leaves, and is shown when there is time for it: the way may lead from the camp into a fight.</summary>
    public void UpdateResult(DungeonHookResultMsg_8_81 msg)
    {
        rate = null;
        if (IsCamp(msg.mapId)) HangUpControl.Instance.Sen_8_80();
        MapMode.Instance.changeMapFunc += () =>
        {
            // In the next camp the hero fights on by itself.
            if (MapParser.Instance.IsHangUp) Show();
            else Unasked.InTurn(Kind.Window, Show);
        };

        void Show() => HangUpResultView.Instance.OpenView(msg);
    }

    public void UpdateHangUpRoleCount(DungeonHookRoleMsg_8_82 msg)
    {
        (mapId, num) = (msg.mapId, msg.num);
        DataUpdate(UPDATE_ROLECOUNT);
    }

    public void UpdateHangUpExp(DungeonHookMinuteExpMsg_8_94 msg)
    {
        rate = msg;
        DataUpdateWithParam(UPDATE_EXP, msg);
    }

    public void UpdateHangUpOnline(DungeonOnlineHookMonMsg_8_95 msg)
    {
        hangUpOnlineInfo = msg;
        DataUpdate(UPDATE_HANGUPONLINE);
    }
}
