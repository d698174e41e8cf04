namespace Realm.Game.Common.Vo;

/// <summary>
/// The local player. There is always exactly one, <see cref="instance"/>; logout replaces it, so whoever subscribed to the
/// old one subscribes again.
/// </summary>
public sealed class MeVo : PlayerVo
{
    // Codes of DataUpdated; 0 means that everything may have changed.
    public const int DataHpMpUpdate = 1;
    public const int DataHpUpdate = 2;
    public const int DataHurtOverPercent10Update = 3;
    public const int DataMyPetHpUpdate = 4;
    public const int DataMyPetSummon = 5;
    public const int DataLoveStatusUpdata = 11;
    public const int DATA_NAME_CHANGE = 12;
    public const int MONSTER_WARNING_SKILL_START = 13;
    public const int MONSTER_WARNING_SKILL_END = 14;
    public const int UpdateMpBottleInfo = 15;
    public const int DataVIPLevelUpdate = 101;
    // Code of DataUpdatedWithParam.
    public const int MonsterDataHpUpdateWithParam = 1;

    public static MeVo instance { get; private set; } = new();

    readonly HandlerList<DataUpateHandler> handlList = new();
    readonly HandlerList<DataUpateHandlerWithParam> handlListWithParam = new();

    public uint lastLoginTime;
    public uint preMapId;
    public byte monWave;
    public uint repu;
    public uint regTime;
    public uint serverId;
    public uint qqZoneId = 1;
    public string? accountName;
    public uint diamond;
    public uint bindingDiamond;
    public uint gold;
    public uint expedition;
    public uint magicCrystal;
    public uint arenaCoin;
    public uint justice;
    public uint valuableGold;
    public uint livenessCoin;
    public uint ctdCoin;
    public uint medal;
    public uint refinePoint;
    public uint consumeDiam;
    /// <summary>The elf robbed last; the same one cannot be robbed again within five seconds.</summary>
    public ulong RobElfId;
    public double RobElfTime;
    public bool showWelcome;
    // The head picture of its own, as the server last judged it; for scripts.
    public uint icon_state;
    public bool MyHeadIconPass;
    public bool isShowSq;
    public List<uint> BuffList = [];

    public byte EquipSet { get; set; }
    public List<byte> EquipSetList { get; set; } = [];
    public bool IsMarryCruise { get; set; }

    public static void ClearInstance() => instance = new MeVo();

    public event DataUpateHandler DataUpdated
    {
        add => handlList.Add(value);
        remove => handlList.Remove(value);
    }

    public event DataUpateHandlerWithParam DataUpdatedWithParam
    {
        add => handlListWithParam.Add(value);
        remove => handlListWithParam.Remove(value);
    }

    /// <summary>The player's own event; what every actor has is reached through <see cref="BaseRoleVo"/>.</summary>
    public new void DataUpdate(int code)
    {
        foreach (var handler in handlList.All) handler(this, code);
    }

    public void DataUpdateWithParam(int code, object? param)
    {
        foreach (var handler in handlListWithParam.All) handler(this, code, param);
    }

    public uint MpBottle
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            DataUpdate(UpdateMpBottleInfo);
        }
    }

    public override ulong CurHp
    {
        get => base.CurHp;
        set
        {
            base.CurHp = value;
            RoleControl.Instance.OnHeroHpDangerous();
        }
    }

    public override uint CurMp
    {
        get => base.CurMp;
        set
        {
            if (value == CurMp) return;
            base.CurMp = Math.Min(value, Mp);
            DataUpdate(DataHpMpUpdate);
        }
    }

    public override FightMode FightMode
    {
        get => base.FightMode;
        set
        {
            base.FightMode = value;
            MapParser.Instance.UpdateFightMode();
            RoleMode.Instance.OnChangeFightMode();
        }
    }

    public override byte vip
    {
        get => base.vip;
        set
        {
            byte before = vip;
            base.vip = value;
            if (before == value) return;
            MallMode.Instance.IsOpenVIP = false;
            TeilTreasureModel.Instance.OnVIPLvChanged();
            ExperienceMode.Instance.OnHeroVipLvUp();
            // What a higher VIP level has just opened must not stay closed until the next level.
            OpenLevelLimitManager.ClearCloseDic();
            CMessageModel.Instance.OnHeroLevelChanged();
            GuildMode.Instance.OnFuncWillChange();
            DataUpdate(DataVIPLevelUpdate);
        }
    }

    // Following the team's leader

    public bool TeamFollowState
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value || AppMap.Instance.me is not { } me) return;
            me.FollowTarget = Vector3.Zero;
            MainBottomView.Instance.ShowTeamFollowTips(false);
            me.SetHalfAi(false);
        }
    }

    /// <summary>Whether the player follows; walks that the player asks for say so and stay put.</summary>
    public bool CheckTeamFollowState(bool showMessage)
    {
        if (showMessage && TeamFollowState) MessageManager.Show(Word("MeVo_100"));
        return TeamFollowState;
    }

    public void StopTeamFollowState()
    {
        if (CheckTeamFollowState(false) && MapParser.Instance.IsTeamMap) TeamControl.Instance.ExitFollow();
    }

    // Money

    public string DiamondStr => StringUtils.formatCurrency(diamond);
    public string BindingDiamondStr => StringUtils.formatCurrency(bindingDiamond);
    /// <summary>Formats the gold.</summary>
    public string DiamStr => StringUtils.formatCurrency(gold);
    public string Expedition => StringUtils.formatCurrency(expedition);

    public uint GetMoneyByType(int type) => (StoreShopConst.MoneyType)type switch
    {
        StoreShopConst.MoneyType.Diamond => diamond,
        StoreShopConst.MoneyType.Gold => gold,
        StoreShopConst.MoneyType.Diam_Bind => bindingDiamond,
        StoreShopConst.MoneyType.Diam_Bind_First => (uint)Math.Min(uint.MaxValue, (ulong)bindingDiamond + diamond),
        _ => 0,
    };

    // Looks

    public string BustUrl => UrlUtils.roleBustUrl((job, sex) switch
    {
        (2, 1) => "100003",
        (2, _) => "100004",
        (3, 1) => "100005",
        (3, _) => "100006",
        (_, 1) => "100001",
        _ => "100002",
    });

    uint OwnWeapon => IsFishingRod ? OrgWeaponId : WeaponId;

    /// <summary>A copy for a window's model; the plain one has only job and sex.</summary>
    public PlayerVo Clone(bool clearOldFash)
    {
        var copy = new PlayerVo { job = job, sex = sex };
        if (clearOldFash) return copy;
        copy.WeaponId = OwnWeapon;
        copy.WeaponStar = WeaponStar;
        copy.fashionId = fashionId;
        copy.WingId = WingId;
        copy.HeadId = HeadId;
        copy.HairId = HairId;
        copy.HatId = HatId;
        copy.GlassesId = GlassesId;
        copy.FacepieceId = FacepieceId;
        return copy;
    }

    /// <summary>Whether a copy still looks like the player.</summary>
    public bool SkinEquals(PlayerVo vo) =>
        vo.job == job && vo.sex == sex && vo.WeaponId == OwnWeapon && vo.WeaponStar == WeaponStar && vo.fashionId == fashionId &&
        vo.WingId == WingId && vo.HeadId == HeadId && vo.HairId == HairId && vo.HatId == HatId &&
        vo.GlassesId == GlassesId && vo.FacepieceId == FacepieceId;
}
