namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The seven-day event: a reward for each of the first seven days on which the player comes.</summary>
public sealed class SevenDayActivityMode : BaseMode<SevenDayActivityMode>
{
    public const int UPDATE_INFO = 1, UPDATE_GETREWARD = 2;     // the first is told by scripts only
    public const uint actId = 100011;
    internal const int Days = 7;
    /// <summary>So many seconds it waits for what the player does at midnight.</summary>
    const int LongestWait = 300;

    /// <summary>The event as the server tells of it: a day that waits has the value 0, one that was claimed 1.</summary>
    public PSevenDayLoginInfo info = new();
    public bool SevenDayActivityIsOpen, CanGetReward;

    static bool Waits(PKeyValue day) => day.val == 0;

    /// <summary>The first day that waits; 0 is none.</summary>
    public uint DayToClaim => info.loginInfo.Find(Waits)?.key ?? 0;

    public bool IsClaimed(int day) => info.loginInfo.Exists(login => login.key == day && !Waits(login));

    public void UpdateInfo(GiftSevenDayLoginInfoMsg_29_143 msg)
    {
        info = msg.info.Find(static one => one.actId == actId) ?? new();
        info.loginInfo.StableSort(static (a, b) => a.key.CompareTo(b.key));
        UpdateSevenDayLoginInfoState();
    }

    public void UpdateGetReward(GiftGetSevenDayLoginRewardMsg_29_144 msg)
    {
        if (info.actId == msg.actId)
            foreach (var day in msg.loginInfo) info.loginInfo.Find(login => login.key == day.key)?.val = day.val;
        UpdateSevenDayLoginInfoState();
        DataUpdate(UPDATE_GETREWARD);
    }

    static void ShowWaiting()
    {
        if (Instance.CanGetReward) SevenDayActivityView.Instance.OpenView();
    }

    /// <summary>It shows its window when a day waits, and closes it when none does.</summary>
    void UpdateSevenDayLoginInfoState()
    {
        CanGetReward = info.loginInfo.Exists(Waits);
        SevenDayActivityIsOpen = info.actId == actId && info.loginInfo.FindAll(static day => !Waits(day)).Count < Days;
        // At sign-in it takes its turn among all that wants to open then.
        if (SevenDayActivityView.Instance.IsOpened && !CanGetReward) SevenDayActivityView.Instance.CloseView();
        else if (MapMode.Instance.IsFirstInToScene) return;
        else if (SevenDayActivityView.Instance.IsOpened) ShowWaiting();
        else if (CanGetReward) Unasked.InTurn(Kind.Window, ShowWaiting, LongestWait);
    }
}
