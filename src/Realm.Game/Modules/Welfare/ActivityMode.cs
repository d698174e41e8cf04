namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class ActivityMode : BaseMode<ActivityMode>
{
    public void checkZhanliTips() { }
    public void CheckAndSendInviteUsers() { }
    public void ApplyOnlineGiftInfo() => Send(Module_29.write_29_5());
    public void QueryTestMode() => Send(Module_29.write_29_20());
    public void ApplyLevelGiftInfo() => Send(Module_29.write_29_7());
    public void ApplyZhanliGiftInfo() => Send(Module_29.write_29_41());
    public void ApplyGetGongGao(byte type) => Send(Module_29.write_29_40(type));
    public void GetHundredInfo() => Send(Module_29.write_29_72());

    public const int UPDATE_HUNDRED = 23, RANK_OPENED = 201, RANK_CLOSED = 202;
    /// <summary>There are no hundred draws, or they are over.</summary>
    public bool isGetHundred = true;
    public bool IsOpenActivity, ShowOnlineGiftTips, ShowRankActiviyTip, LevelTips, ZhanliTips, ReturnTips;
    /// <summary>The days whose reward was taken, and how many days there were.</summary>
    public List<byte> Status = [];
    public byte Day;
    public bool CheckRankOpenState() => false;
    public bool CanGetLoginReward() => false;
    public bool CheckLoginTips() => false;
    public void checkLevelTips() { }
    public void ApplyQQInviteInfo() => Fetch(Module_29.write_29_39());

    /// <summary>An attempt was bought.</summary>
    public const int UPDATE_TICKESTS_BUYSUCC = 255;
    public void Update_TickBuySucc() => DataUpdate(UPDATE_TICKESTS_BUYSUCC);
    /// <summary>The server has closed other functions.</summary>
    public const int CLOSE_FUN_CHANGED = 204;
}
