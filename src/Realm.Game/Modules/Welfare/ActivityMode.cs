namespace Realm.Game.Modules.Welfare;

public class ActivityMode : BaseMode<ActivityMode>
{
    public void checkZhanliTips() { }
    public void CheckAndSendInviteUsers() { }
    public void ApplyOnlineGiftInfo() => AppNet.gameNet.send(Module_29.write_29_5());
    public void QueryTestMode() => AppNet.gameNet.send(Module_29.write_29_20());
    public void ApplyLevelGiftInfo() => AppNet.gameNet.send(Module_29.write_29_7());
    public void ApplyZhanliGiftInfo() => AppNet.gameNet.send(Module_29.write_29_41());
    public void ApplyGetGongGao(byte type) => AppNet.gameNet.send(Module_29.write_29_40(type));
    public void GetHundredInfo() => AppNet.gameNet.send(Module_29.write_29_72());

    /// <summary>It exists and is not open now.</summary>
    public bool IsShut(int actId) => false;
}
