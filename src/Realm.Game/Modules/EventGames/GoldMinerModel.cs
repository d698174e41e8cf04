namespace Realm.Game.Modules.EventGames;

/// <summary>The player's gold mine: the miner that is hired, its dig, and what waits to be collected.</summary>
public sealed class GoldMinerModel : BaseMode<GoldMinerModel>
{
    public enum MinerState : byte { Notthing, Doing, Finish }

    public const int UpdateMyMinerInfo = 1, StartMinerInfo = 2, UpdateHireMinersInfo = 3, MyMinerFinishInfo = 4, UpdateMyHelpInfo = 5,
        UpdateHelpListInfo = 6, UpdateRewardTimes = 7, UpdateMySelfRemainTime = 8, UPDATE_UP_LVL = 9;

    public const byte MaxQuality = 4;
    const int DigsRight = 27, UsualDigs = 3;

    // ---- data

    public MinerInfoMsg_151_1 MyMinerInfo = new();
    public byte MyMinersQuality;
    /// <summary>How near the next better miner is.</summary>
    public uint MinerWish;
    /// <summary>When the dig ends, by the server's time; 0 while there is none.</summary>
    public int MyRemainTime;
    /// <summary>The digs of members of the guild.</summary>
    public List<PMinerInfo> HelpersInfo = [];
    /// <summary>How often one can still be rewarded for help today.</summary>
    public uint HelpRewardTimes;
    /// <summary>The digs that are left today.</summary>
    public uint MinerSum;
    /// <summary>1 when the guild was called for help with this dig.</summary>
    public uint IsAid;
    /// <summary>What waits to be collected.</summary>
    public List<PKeyValue> RewardList = [];

    // ---- questions

    public uint MaxMinerSum => BaseDataMgr.instance.GetItem<SysVipDroitVo>(static right => right.type == DigsRight && right.vip == MeVo.instance.vip) is { } right
        && uint.TryParse(right.value, out uint digs) ? digs : UsualDigs;

    public bool IsFirstMiner => MinerSum == MaxMinerSum;
    public bool IsMaxQuality => MyMinersQuality == MaxQuality;
    public override bool ShowTips => RewardList.Count > 0;

    public string GetEmployBtnTip() => Word(IsFirstMiner ? "GoldMinerModel_100" : "GoldMinerModel_200");

    public byte GetMyMinerState() => (byte)(ServerTime.Instance.Timestamp < MyRemainTime ? MinerState.Doing
        : RewardList.Count == 0 ? MinerState.Notthing : MinerState.Finish);

    /// <summary>How the cart stands, and what it does when it is touched.</summary>
    public string GetBoxIdelState(MinerState state) => $"idel_0{Place(state)}";
    public string GetBoxPlayState(MinerState state) => $"attack{Place(state)}";

    static int Place(MinerState state) => state is >= MinerState.Notthing and <= MinerState.Finish ? (int)state + 1 : 4;

    public uint GetRewardCoin() => RewardList is [var first, ..] ? first.val : 0;
    public uint GetIndexByQuanlity(uint quanlity) => quanlity;

    // ---- changes

    public void UpdateInfo(MinerInfoMsg_151_1 msg)
    {
        MyMinerInfo = msg;
        (IsAid, MinerSum, MyMinersQuality, MyRemainTime) = (msg.isAid, msg.count, Math.Min(msg.minerQuality, MaxQuality), (int)msg.remainTime);
        (HelpRewardTimes, HelpersInfo, RewardList) = (msg.sum, msg.minerInfo, msg.rewardList);
        DataUpdate(UpdateMyMinerInfo);
    }

    public void UpdateStart(MinerDigOreMsg_151_2 msg)
    {
        (IsAid, MyRemainTime, MinerSum) = (msg.isAid, (int)msg.remainTime, MinerSum.Less(1));
        DataUpdate(StartMinerInfo);
    }

    public void UpdateHired(MinerUpMinersMsg_151_3 msg)
    {
        (MyMinersQuality, MinerWish) = (Math.Min(msg.minerQuality, MaxQuality), msg.minerWish);
        MyMinerInfo.minerWish = msg.minerWish;
        DataUpdate(UpdateHireMinersInfo);
        if (msg.isSucc == 1) DataUpdate(UPDATE_UP_LVL);
    }

    public void UpdateReward(List<PKeyValue> rewards)
    {
        (MyRemainTime, RewardList) = (0, rewards);
        DataUpdate(MyMinerFinishInfo);
    }

    /// <summary>The guild has heard the player's call.</summary>
    public void UpdateAid()
    {
        IsAid = 1;
        DataUpdate(UpdateMyHelpInfo);
    }

    /// <summary>A dig has begun, or has become shorter.</summary>
    public void UpdateDig(PMinerInfo dig)
    {
        if (dig.roleId == MeVo.instance.Id)
        {
            MyRemainTime = (int)dig.remainTime;
            DataUpdate(UpdateMySelfRemainTime);
            return;
        }
        int known = HelpersInfo.FindIndex(other => other.roleId == dig.roleId);
        if (known >= 0) HelpersInfo[known] = dig;
        else HelpersInfo.Add(dig);
        TellHelpers();
    }

    /// <summary>The player has helped.</summary>
    public void UpdateHelped()
    {
        TellHelpers();
        ErrorCodeManager.ShowError(Word("GoldMinerControl_200"));
        HelpRewardTimes = HelpRewardTimes.Less(1);
        DataUpdate(UpdateRewardTimes);
    }

    public void TellHelpers() => DataUpdate(UpdateHelpListInfo);
}
