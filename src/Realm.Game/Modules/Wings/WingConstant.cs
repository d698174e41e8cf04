namespace Realm.Game.Modules.Wings;

/// <summary>What a gift of wings may depend on. Scripts read these.</summary>
public static class WingConstant
{
    public const int SendWingCondition_LV = 1, SendWingCondition_DAY = 2, SendWingCondition_VipLv = 3, SendWingCondition_WingLv = 4;
}

/// <summary>The place for scripts that present a new grade.</summary>
public sealed class WingAdvancetipsMode(WingInfoMsg_51_1 info)
{
    public SysWingGrowVo? GetDataVo() => WingMode.Instance.wingDic.Find(row => row.level == info.grade);
    public List<uint[]> Rewards() => [[]];
    public void LoadMode(Action<BaseDisplay> modelLoadCallBack) { }
    public void SetModel(BaseDisplay RoleModel) { }
    public void GetReward() { }
}
