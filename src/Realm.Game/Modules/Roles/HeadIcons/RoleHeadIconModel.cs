namespace Realm.Game.Modules.Roles.HeadIcons;

/// <summary>The portraits that there are for the player, and which of them are unlocked.</summary>
public sealed class RoleHeadIconModel : BaseMode<RoleHeadIconModel>
{
    public const int UPDATE_HEADICON_INFOLIST = 0;
    public const int ACTIVATION_REFUSED = 1;
    public const int UPDATE_HEADICON_HHHD = 10;     // the red dot was worked out anew

    /// <summary>States of an entry. An offered one has met its condition, as the server sees it.</summary>
    public const byte Locked = 0, Activated = 1, Offered = 2;
    /// <summary>Kinds of conditions.</summary>
    public const uint Free = 0, ByJobChange = 1, ByGoods = 2, ByAchievement = 3, ByTitle = 4;
    const byte Withdrawn = 1;

    public SettingHeadInfoMsg_11_5? headIconInfo;

    public List<PHeadActivation>? GetHeadIconInfo() => headIconInfo?.activation;
    public PHeadActivation? GetHeadIconInfo(uint id) => GetHeadIconInfo()?.Find(entry => entry.id == id);

    public static SysHeadVo? RowOf(PHeadActivation entry) => BaseDataMgr.instance.GetDataById<SysHeadVo>(entry.id);
    public static bool IsListed(PHeadActivation entry) => entry.isClose != Withdrawn && RowOf(entry) != null;

    /// <summary>Whether it can be activated now. Of achievements only the server knows.</summary>
    public bool SethhhdState(PHeadActivation info) => info.isActivation != Activated && RowOf(info) switch
    {
        { type: Free or ByJobChange, need: [var stage, ..] } => MeVo.instance.ChangeJobLevel >= stage,
        { type: ByGoods, need: [var goods, var count, ..] } => GoodsMode.Instance.getGoodsCountInBag(goods) >= count,
        { type: ByTitle, need: [var order, var rank, ..] } =>
            RoleTitleMode.Step(MeVo.instance.fightTitle)?.title >= RoleTitleMode.Step(order, rank)?.title,
        _ => false,
    };

    public void UpdateHeadIconInfoList(SettingHeadInfoMsg_11_5 msg)
    {
        headIconInfo = msg;
        Changed();
    }

    public void UpdateFireOKHeadIcon(uint iconId)
    {
        if (headIconInfo == null) return;
        GetHeadIconInfo(iconId)?.isActivation = Activated;
        Changed();
        MessageManager.Show(Word("RoleHeadIconModel_100"));
    }

    public void UpdateCanFireHeadIcon(uint iconId)
    {
        if (headIconInfo == null) return;
        // A late offer does not lock a head again.
        if (GetHeadIconInfo(iconId) is { isActivation: Locked } entry) entry.isActivation = Offered;
        Changed();
    }

    public void CheackHhhd()
    {
        ShowTips = GetHeadIconInfo()?.Exists(entry => IsListed(entry) && SethhhdState(entry)) == true;
        DataUpdate(UPDATE_HEADICON_HHHD);
    }

    void Changed()
    {
        CheackHhhd();
        DataUpdate(UPDATE_HEADICON_INFOLIST);
    }
}
