namespace Realm.Game.Modules.Bloodline;

/// <summary>The player's bloodline as the server last told it: its level and experience, the souls, and the ways to more experience.</summary>
public sealed partial class BloodMode : BaseMode<BloodMode>
{
    public const int INFO = 1, UPLEVEL = 2, EXP = 3, SOULINFO = 4, SOULUSE = 5, BLOOD_EXPINFO = 9, BLOOD_EXCHANGE = 10;

    /// <summary>The goods that stand for blood experience.</summary>
    public const uint BloodExperience = GoodsConst.BLOOD_ID;
    /// <summary>The exchange of the hero's own experience, among the ways to blood experience.</summary>
    const uint OwnExperience = 0;
    const int Awakening = 1, Advancing = 2;

    public bool showBloodsTip;
    public ulong exp;
    public SysBlood? curBlood;
    /// <summary>None at the highest level.</summary>
    public SysBlood? nextBlood;
    /// <summary>What is shown once the soul of the present level is claimed: the next stage, before its first step.</summary>
    public SysBlood? tempBlood;
    /// <summary>None before the server's first answer.</summary>
    public List<uint>? posseseedSoulList;
    public uint soulId;
    /// <summary>The ways to blood experience: goods, or 0 for the hero's own experience, and how often each can be used today.</summary>
    public List<PKeyValue>? expExchangeList;
    /// <summary>A soul is being claimed, and not only put on.</summary>
    public bool sendingSpecialUse;

    public List<SysBlood> BloodList => field ??= BaseDataMgr.instance.GetDataListByType<SysBlood>();
    public List<SysBloodSoul> BloodSoulList => field ??= BaseDataMgr.instance.GetDataListByType<SysBloodSoul>();
    public List<SysBloodSoul> BloodSoulList1 => field ??= BloodSoulList.FindAll(static soul => soul.type == Awakening);
    public List<SysBloodSoul> BloodSoulList2 => field ??= BloodSoulList.FindAll(static soul => soul.type == Advancing);

    public override void InitMode() => RoleSkillModel.Instance.AddListenerWithParam(OnSkillsChanged);

    // ---- questions

    public uint CurLevel => curBlood?.level ?? 0;
    public bool isExpEnough => exp >= nextBlood?.b_exp;
    public bool isLevelEnough => MeVo.instance.Level >= nextBlood?.r_level;
    public bool isbloodMax => nextBlood == null;
    public bool doIHaveSoul => posseseedSoulList is { Count: > 0 };
    public bool isTempState => GrantsSoul && HaveBlood(curBlood!.soul);
    public bool amIGoingToGetNewSoul => GrantsSoul && !HaveBlood(curBlood!.soul);

    /// <summary>The last level grants none: nothing would lead on to it.</summary>
    bool GrantsSoul => nextBlood != null && curBlood is { soul: not 0 };

    /// <summary>The level as windows show it.</summary>
    public SysBlood? ShownBlood => isTempState ? tempBlood : curBlood;

    public bool HaveBlood(uint bloodId) => posseseedSoulList?.Contains(bloodId) == true;
    public SysBlood? GetBloodVoByLvl(int lvl) => BloodList.Find(row => row.level == lvl);

    public SysBloodSoul? GetSelectedBloodByType(int type, int index) =>
        (type switch { Awakening => BloodSoulList1, Advancing => BloodSoulList2, _ => null })?.ElementAtOrDefault(index);

    /// <summary>The stage that follows on a soul, 0 for a soul that no level grants.</summary>
    public uint GetUnlockLevel(uint id) => GranterOf(id)?.l_level + 1u ?? 0;
    public string GetUnlockName(uint id) => GranterOf(id) is { } row ? GetBloodVoByLvl((int)row.level + 1)?.name ?? "" : "";

    SysBlood? GranterOf(uint soul) => soul == 0 ? null : BloodList.Find(row => row.soul == soul);

    public PKeyValue? GetBloodExpInfo(uint key) => expExchangeList?.Find(way => way.key == key);

    // ---- changes

    public void UpdateInfo(BloodInfoMsg_137_1 msg)
    {
        SetLevel(msg.level, msg.exp);
        CheckBloodTip();
        CheckTalentTip();
        CanUpdateTalentSkill(AnyTalent);
        DataUpdate(INFO);
    }

    public void UpdateUpLevel(BloodUpLevelMsg_137_2 msg)
    {
        SetLevel(msg.level, msg.exp);
        CheckTalentTip();
        CheckBloodTip();
        DataUpdate(UPLEVEL);
        BloodBossModel.Instance.BloodLvUp();
    }

    void SetLevel(ushort level, ulong experience)
    {
        (curBlood, nextBlood, exp) = (GetBloodVoByLvl(level), GetBloodVoByLvl(level + 1), experience);
        ShowNextStage();
    }

    void ShowNextStage()
    {
        if (isTempState) tempBlood = new() { l_level = nextBlood!.l_level, name = nextBlood.name, icon = nextBlood.icon, attribute = curBlood!.attribute };
    }

    public void UpdateExp(BloodExpMsg_137_3 msg)
    {
        if (msg.value > exp) MainView.itemQueue.Enqueue([BloodExperience, msg.value.Less(exp)]);
        exp = msg.value;
        CheckBloodTip();
        DataUpdate(EXP);
    }

    public void UpdateSoulInfo(BloodSoulInfoMsg_137_4 msg)
    {
        posseseedSoulList = msg.soulList;
        ShowNextStage();
        DataUpdate(SOULINFO);
    }

    public void UpdateSoulUse(BloodSoulUseMsg_137_5 msg)
    {
        soulId = msg.id;
        MeVo.instance.ChangeSoulId(msg.id);
        ShowNextStage();
        DataUpdate(SOULUSE);
    }

    public void UpdateExpExchangeInfo(List<PKeyValue> list)
    {
        expExchangeList ??= [];
        foreach (var way in list)
        {
            int known = expExchangeList.FindIndex(old => old.key == way.key);
            if (known >= 0) expExchangeList[known] = way;
            else expExchangeList.Add(way);
        }
        expExchangeList = [.. expExchangeList.OrderBy(static way => way.key)];
        DataUpdate(BLOOD_EXPINFO);
    }

    public void UpdateExchangeInfo(uint remain)
    {
        if (GetBloodExpInfo(OwnExperience) is not { } own) return;
        own.val = remain;
        DataUpdate(BLOOD_EXCHANGE);
    }

    // ---- red dots

    public void CheckBloodTip() => showBloodsTip = nextBlood != null && isExpEnough && isLevelEnough;
    public bool CanUpgradeBlood() => OpenLevelLimitManager.CheckOpenState(Function.Bloodline) && showBloodsTip;

    public override bool ShowTips
    {
        get => CanUpgradeBlood() || showTalentSkillTip || CanUpgradeTalent(AnyTalent);
        set => base.ShowTips = value;
    }
}
