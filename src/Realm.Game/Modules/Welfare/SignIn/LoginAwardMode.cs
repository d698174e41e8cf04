namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The calendar of the days on which the player has signed in, gift codes, and the gift for a whole download.</summary>
public sealed class LoginAwardMode : BaseMode<LoginAwardMode>
{
    public const int UPDATE_CODE_SUCCESS = 3, UPDATE_SIGN = 6, UPDATE_GETSIGNREAWARD = 7, UPDATE_SPLIT_REWARD = 8;

    /// <summary>What 29/4 asks for: to sign today, to make up for a missed day, or the chest for a number of days.</summary>
    internal const byte ForToday = 0, ForMissed = 1, ForDays = 2;

    /// <summary>None before the server has told.</summary>
    public GiftSignInfoMsg_29_3? signInfo { get; private set; }
    /// <summary>What the last gift code has brought.</summary>
    public List<PGoodsSimple> MediaGiftGoodsList { get; private set; } = [];
    /// <summary>The gift for a whole download was taken, and what the server said last when it was asked for: nothing shows that.</summary>
    public bool SplitStatus;
    public ushort SplitCode;

    // ---- questions

    public int GetSignDays() => signInfo?.signInList.Count ?? 0;
    public bool IsSigned(int day) => signInfo?.signInList.Contains((ushort)day) ?? true;
    public bool IsGetDayAward(uint day) => signInfo?.rewardedExtraSign.Contains((ushort)day) ?? false;
    public int SignStatus => signInfo?.status ?? 0;
    /// <summary>Today's place in the calendar, from 1 on.</summary>
    public ushort SignDay => signInfo?.signDate ?? 0;

    /// <summary>Today can still be signed, or a missed day made up for.</summary>
    public override bool ShowTips => signInfo is { } info && (info.status == (byte)LoginAwardConst.SignState.CanSign
        || info.signInList.Count < info.signDate && info.retroactive < info.maxRetroactive);

    // ---- requests

    public void ApplySignInfo() => Send(Module_29.write_29_3());
    public void ApplyGetSignAward(ushort signDate) => Ask(Module_29.write_29_4(signDate == SignDay ? ForToday : ForMissed, signDate));
    public void ApplyActivationCode(ushort type, string cardCode) => Ask(Module_29.write_29_2(type, cardCode), waits: true);
    public void ApplyDownloadGift(uint id) => Ask(Module_29.write_29_62(id));
    public void ApplyDayInfo() => Send(Module_29.write_29_0());

    // ---- changes

    public void UpdateSignInfo(GiftSignInfoMsg_29_3 msg)
    {
        signInfo = msg;
        DataUpdate(UPDATE_SIGN);
        if (GameConst.IsHW_a() && GetSignDays() is 2 or 3) Main.MySDKManager?.extFunc(GetSignDays() == 2 ? "TwoDay" : "ThreeDay", "");
    }

    /// <summary>The calendar itself comes with the next 29/3.</summary>
    public void UpdateGetReward(GiftGetSignRewardMsg_29_4 msg)
    {
        if (!Accepted(msg.code)) return;
        if (!LoginAwardView.Instance.IsOpened) MessageManager.Show(Word("LoginAwardMode_100"));
        DataUpdate(UPDATE_GETSIGNREAWARD);
    }

    public void UpdateActivationCode(GiftGetMsg_29_2 msg)
    {
        if (!Accepted(msg.code)) return;
        MediaGiftGoodsList = msg.goods;
        DataUpdate(UPDATE_CODE_SUCCESS);
    }

    public void UpdateSplitDownloadReward(GiftSpiltDownloadRewardMsg_29_62 msg)
    {
        (SplitCode, SplitStatus) = (msg.code, msg.rewardState);
        DataUpdate(UPDATE_SPLIT_REWARD);
    }

    // ---- after signing in

    /// <summary>On the first map of a login: an activity that has opened, and the level cards that the hero can use, the best first.</summary>
    public void OpenActivityOpenHint()
    {
        if (!MainView.Instance.IsArrival) return;
        if (ExperienceMode.Instance.ActivityDic.Values.FirstOrDefault() is { } opened) ActivityOpenHintView.Instance.OpenTheView(opened);
        GoodsMode.Instance.OfferLevelCards(onArrival: true);
    }
}
