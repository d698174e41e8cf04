namespace Realm.Game.Modules.JobChange;

// The second change, which the whole world goes through together.
public sealed partial class ChangeJobTaskModel
{
    public const byte Purifying = 1, Waiting = 2, Expelling = 3, HandingIn = 4;

    /// <summary>What each altar brings; the free attempts of a day; the maps of the altars and of the gathering place.</summary>
    const uint Altars = 1137;
    const uint AttemptPrices = 1138;
    const int FreeRow = 2, MapRow = 3, GatheringPlace = 2;

    /// <summary>How far the second change has come; 0 until the server says so.</summary>
    public byte CurPhase { get; set; }
    /// <summary>Who opened it to the world.</summary>
    public PRoleBasic? Opener { get; private set; }
    TurnJobTwoTurnFirstPhaseInfoMsg_144_5? info1;
    TurnJobTwoTurnSecondPhaseInfoMsg_144_6? info2;

    static uint[] Maps => Misc.Row(Altars, MapRow);
    static uint[][] Prices => BaseDataMgr.instance.GetDataById<SysMiscClient>(AttemptPrices)?.num ?? [];
    static List<SysSecondJobClean> Steps => BaseDataMgr.instance.GetDataListByType<SysSecondJobClean>();

    /// <summary>Until the stages are won, nobody rises above the level of the change.</summary>
    public bool IsGradeSeal => CurPhase is Purifying or Waiting or Expelling;

    /// <summary>Whether that stops the player: whoever is below the level of the change goes on rising.</summary>
    public bool IsHeldBack => IsGradeSeal && Me.Level >= Misc.Num(Levels, Second, Opens);

    // ---- what the server says

    public void UpdateTwoTurnInfo(TurnJobTwoTurnInfoMsg_144_4 info)
    {
        (CurPhase, Opener) = (info.phase, info.opener.FirstOrDefault());
        GodHeadMode.Instance.UpdateUpStarHhhd();
        // Rewards of the purification can be had only while it lasts.
        CheckTips();
        DataUpdate(TWOTURN_PAHSE_UPDATE);
    }

    public void UpdateTwoTurnFirstPhase(TurnJobTwoTurnFirstPhaseInfoMsg_144_5 info)
    {
        info1 = info;
        CheckTips();
        DataUpdate(TWOTURN_INFO1_UPDATE);
    }

    public void UpdateTwoTurnSecondPhase(TurnJobTwoTurnSecondPhaseInfoMsg_144_6 info)
    {
        info2 = info;
        DataUpdate(TWOTURN_INFO2_UPDATE);
    }

    public void OnGetAward(ushort puri)
    {
        if (info1 != null && !info1.gotPuri.Contains(puri))
        {
            info1.gotPuri.Add(puri);
            DataUpdate(UPDATE_AWARD_STATE);
        }
        CheckTips();
    }

    // ---- the purification

    /// <returns>0 not reached, 1 to be claimed, 2 claimed.</returns>
    public int GetRewardState(ushort id) => info1 == null ? 0 : info1.gotPuri.Contains(id) ? 2 : info1.servPurification >= id ? 1 : 0;

    public bool isShowSecondTips() => CurPhase == Purifying && Steps.Exists(step => GetRewardState((ushort)step.id) == 1);

    public uint GetCurValue() => info1?.servPurification ?? 0;
    public byte GetRemainTimes() => info1?.remainTimes ?? 0;
    public byte GetBuyTimes() => info1?.canBuyTimes ?? 0;
    public uint GetRemainFreeTimes() => info1?.freeTimes ?? 0;
    public uint GetMaxFreeTimes() => Misc.Num(Altars, FreeRow);

    /// <summary>The price of the next attempt.</summary>
    public uint[]? GetCost() => info1 == null ? null : Prices.ElementAtOrDefault(Math.Max(0, Prices.Length - info1.canBuyTimes - 1));

    public int GetMaxBuyTimes() => Prices.Length;
    public uint GetMapId(int index) => Maps.ElementAtOrDefault(index);
    public uint[] GetCopyReward(int index) => Misc.Row(Altars, index);
    public uint GetMidMapId() => GetMapId(GatheringPlace);
    public bool IsInMidMap() => GetMidMapId() is not 0 and var map && MapParser.Instance.MapId == map;
    public int GetTotalValue() => Steps.LastOrDefault()?.id ?? 0;
    public int[] GetProgressValue() => [.. Steps.Select(static step => step.id)];

    /// <summary>Where along the bar each reward stands.</summary>
    public float[] GetProgressFloat() => [0.124f, 0.276f, 0.428f, 0.58f, 0.732f, 1];

    /// <summary>How long the phase lasts, or what comes next.</summary>
    public string GetFirstPhaseRemainTime()
    {
        int now = ServerTime.Instance.Timestamp;
        long left = info1 == null ? 0 : (long)info1.endTime - now, ahead = info2 == null ? 0 : (long)info2.startTime - now;
        return CurPhase switch
        {
            Purifying when info1 == null => "",
            Purifying when left >= 0 => Word("ChangeJobTaskModel_900", TimeUtil.GetRemainTime((int)left)),
            Purifying when ahead > 0 => Word("ChangeJobTaskModel_700", TimeUtil.GetRemainTime((int)ahead)),
            Purifying => Word("ChangeJobTaskModel_800"),
            Waiting when ahead >= 1 => Word("ChangeJobTaskModel_1000", TimeUtil.GetRemainTime((int)ahead)),
            _ => "",
        };
    }

    // ---- the victors

    public PRoleBasic? TeamLeader => info2?.leader.FirstOrDefault();

    /// <summary>A player's name: it is shown literally.</summary>
    public string TeamLeaderName => TeamLeader?.name ?? Word("ChangeJobTaskModel_100");

    /// <summary>Each name can be tapped.</summary>
    public string MembersName => info2 is not { member.Count: > 0 } ? Word("ChangeJobTaskModel_200")
        : string.Join(Word("ChangeJobTaskModel.And"),
            info2.member.Select(static who => $"[url=roleId#{who.key}]{UILabel.Literal(who.val)}[/url]"));
}
