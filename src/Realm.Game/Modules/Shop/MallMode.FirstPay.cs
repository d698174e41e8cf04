namespace Realm.Game.Modules.Shop;

// The first payment and its gifts, and the rewards for recharges.
public sealed partial class MallMode
{
    public enum FirstPayStatus { CANNOT = 1, CANGET, HASGET }

    [Unbuilt] public FirstPayStatus firstPayStatus = FirstPayStatus.HASGET;
    [Unbuilt] public bool ClickFirstPay, CanShowFirstPayTips, ShowEffect, ShowGetAwardTips;
    /// <summary>The first payment as the server counts it, and the gift that follows it.</summary>
    [Unbuilt] public int isGetFirstPay;
    [Unbuilt] public SysVipGiftVo? nextipGiftVo;
    [Unbuilt] readonly List<PPayActivityInfo> payReturnRewardData = [];

    [Unbuilt] public bool GetCanFristPayTipsShow() => false;
    [Unbuilt] public int GetFristPayTipsCD() => 0;

    [Unbuilt] public void UpdateFirstPayMsg(PayFirstPayInfoMsg_45_35 msg) { }
    [Unbuilt] public void updateFirstPayInfo(byte type, byte rewardId) { }
    /// <summary>The VIP level has come anew.</summary>
    [Unbuilt] public void VipUp() { }
    [Unbuilt] public void FirstPayRewardSucc() => DataUpdate(UPDATE_FIRST_PAY_REWARD);
    [Unbuilt] public void UpdateInitalInfo(GiftInitalChargeMsg_29_76 msg) { }
    [Unbuilt] public void UpdateInitalReward(byte id, byte day) { }
    [Unbuilt] public void UpdateMsg_29_14(GiftPayActivityInfoMsg_29_14 msg) { }
    [Unbuilt] public void UpdateMsg_29_15(GiftUpdatePayActivityInfoMsg_29_15 msg) { }
    [Unbuilt] public void UpdateMsg_29_16(uint id, byte index) { }
}
