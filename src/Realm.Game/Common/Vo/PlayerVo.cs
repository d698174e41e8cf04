namespace Realm.Game.Common.Vo;

/// <summary>Whom a player may attack.</summary>
public enum FightMode { NORMAL, PEACE, ALL, GUILD, CAMP, REDNAME, CAMP_GROUP, SERV, SERV_GUILD, PVE, PVP, DarkBoss }

public enum LoveState : byte { SingleDog, Love, Married }

/// <summary>A pending jump of a player whose display does not stand yet.</summary>
public sealed class JumpVO
{
    public float x, y, vx, vy;
    public byte type;
}

/// <summary>
/// A player on a map, a robot or arena copy of one, or a model in a window. The local player is <see cref="MeVo"/>.
/// </summary>
public class PlayerVo : BaseRoleVo
{
    public const int MSG_Change_Guard = 50001;
    public const int MSG_Visible_GUARD = 50002;
    public const int MSG_Change_ELFN = 50003;
    public const int MSG_Change_Dancer = 500004;
    public const int MSG_Change_Spellbook = 500005;

    // Ids below are robots'.
    const ulong FirstPlayerId = 10_000_000;
    const uint SoulKind = 1;

    public uint DiamNeedForVigour;
    public uint TodayBuyTime;
    public uint TodayTotalBuyTime;
    public string customFace = "";
    public ulong exp;
    public ulong expFull;
    /// <summary>One number, whichever name a message or a formula knows it by.</summary>
    public ulong fightPoint { get => FightPoint; set => FightPoint = value; }
    public byte hasCombine;
    public byte nation;
    public byte sex = 1;
    /// <summary>The name is drawn in the beautified colour.</summary>
    public bool nameColorChange;
    public byte campGroup;
    public float expRate;
    public uint HeadId;
    public uint HairId;
    public uint HatId;
    public uint GlassesId;
    public uint FacepieceId;
    public JumpVO? jumpPath;
    public uint fightTitle;
    public ulong deed;
    public byte nobility;
    public uint guarder;
    /// <summary>Own avatar picture of a player met on the map.</summary>
    public string? customIcon;
    /// <summary>Own avatar picture of the local player and of robot copies.</summary>
    public string? custom_icon;
    public List<PKeyValue>? adornList = [];
    public uint charm;
    public bool CanRandomMove = true;
    /// <summary>Holds a fishing rod in place of the weapon.</summary>
    public bool IsFishingRod;
    public ushort vigour;
    public ushort vigourFull;
    public int rank;
    public int challengeCount;
    /// <summary>The player whom this copy follows; 0 for a player of its own.</summary>
    public ulong followMasterId;
    public ulong followOwnerId;
    public ulong MasterId;
    /// <summary>Driven by the client: a robot or an arena opponent.</summary>
    public bool isMachine;
    public string guildName = "";
    public string guildIcon = "";
    public byte guildPosition;
    public byte FameTitleId;
    public ulong shieldType;
    public GuardVo? guardVO;
    public readonly Dictionary<uint, PetVo> battleTrumpDic = [];
    public int currTrumpGroup;
    public readonly List<List<PetVo>> groupTrumpList = [[], []];
    public ulong loveId;
    public bool loveOnline;
    public uint loveFaithLvl;
    public uint loveTime;
    public uint teamId;
    /// <summary>Called once the display stands.</summary>
    public Action<IRoleDisplay>? CreateCallBack;

    public PlayerVo() { }

    public PlayerVo(PRoleImage role) : this(role.id, role.job, role.sex, role.name, role.fashion, role.weapon, role.head, role.wing) { }

    public PlayerVo(PRoleAttr role) : this(role.id, role.job, role.sex, role.name, role.fashion, role.weapon, role.head, role.wing)
    {
        HatId = role.hat;
        HairId = role.hair;
        GlassesId = role.glasses;
        FacepieceId = role.mouth;
    }

    PlayerVo(ulong id, byte job, byte sex, string name, uint fashion, uint weapon, uint head, uint wing)
    {
        Id = id;
        // Job and sex come first: the weapon's address is made of them.
        this.job = job;
        this.sex = sex;
        Name = name;
        fashionId = fashion;
        WeaponId = weapon;
        HeadId = head;
        WingId = wing;
    }

    public byte ChangeJobLevel { get; set; }
    public PWorkFightSpirit? FightSpirit { get; set; }
    /// <summary>The fight spirit that the display still has to make.</summary>
    public PWorkFightSpirit? NeedCreateFightSpirit { get; set; }
    public bool isHaveFightSpirit { get; set; }
    public byte AchieveLvl { get; set; }
    public uint Collect { get; set; }
    public ushort stageLevel { get; set; }
    /// <summary>A partner who walks behind another player.</summary>
    public bool IsFollowLove { get; set; }
    public uint medalID { get; set; }
    public uint SeqAttack { get; set; }
    public PetVo? ActiveTrump { get; set; }
    public int AllPetNum { get; set; }
    public List<PKeyValue>? RoleFightPointList { get; set; }
    public string loveName { get; set; } = "";
    public uint Score { get; set; }
    public virtual byte fightCamp { get; set; }
    public virtual FightMode FightMode { get; set; } = FightMode.PVE;
    public virtual byte vip { get; set; }

    protected bool IsMe => Id == MeVo.instance.Id;
    public bool IsRobot => Id < FirstPlayerId;
    public bool IsFollow() => followMasterId != 0;
    public bool IsMarry => loveState == LoveState.Married && loveId != 0;
    public bool IsLover => loveState == LoveState.Love && loveId != 0;
    public bool IsSingleDog => loveState == LoveState.SingleDog;
    public bool HasLegendPet() => false;

    /// <summary>The local player's team is the one that the server last told, not the field.</summary>
    public uint TeamId => IsMe ? TeamMode.Instance.MyTeamInfo?.teamId ?? 0 : teamId;

    public SysRoleBaseInfoVo? SysRoleBaseInfo
    {
        get => field ??= BaseDataMgr.instance.GetSysRoleBaseInfo((uint)(job * 10 + sex));
        set;
    }

    public override ulong CurHp
    {
        get => base.CurHp;
        set
        {
            ulong current = CurHp;
            if (value == current) return;
            bool me = IsMe;
            if (me && value < current && (float)(current - value) / Hp > 0.1) MeVo.instance.DataUpdate(MeVo.DataHurtOverPercent10Update);
            base.CurHp = value;
            DataUpdate(DATA_HP_UPDATE);
            if (me)
            {
                MeVo.instance.DataUpdate(MeVo.DataHpUpdate);
                MeVo.instance.DataUpdate(MeVo.DataHpMpUpdate);
            }
            (Owner as IRoleDisplay)?.OnHpChange();
        }
    }

    public override uint WeaponId
    {
        get => base.WeaponId;
        set
        {
            if (!IsFishingRod)
            {
                base.WeaponId = value;
                return;
            }
            _weaponId = value;
            weaponUrl = $"Model/Weapon/{value}.assetbundle";
        }
    }

    public uint soulId => adornList?.Find(adorn => adorn.key == SoulKind)?.val ?? 0;

    public void ChangeSoulId(uint id)
    {
        adornList ??= [];
        if (adornList.Find(adorn => adorn.key == SoulKind) is { } soul) soul.val = id;
        else adornList.Add(new PKeyValue { key = SoulKind, val = id });
    }

    public void ChangeDeedId(ulong id) => deed = id;
    public void ChangeGuarderId(uint id) => guarder = id;

    // Pets

    public List<PetVo> PetList { get; private set; } = [];
    /// <summary>The pets as they were when the list was last set.</summary>
    public List<PetVo> SoloMapPetList = [];
    public bool HasLingBao => PetList.Count > 0;
    public PetVo? GetLingBaoVO(uint id) => PetList.Find(pet => pet.pPet?.petId == id);
    public void ClearLingBaoList() => PetList.Clear();

    /// <summary>The pets let go of a display that is taken down.</summary>
    public void ClearController()
    {
        foreach (var pet in PetList) pet.MasterDisplay = null;
    }

    /// <summary>Adds the pets of a robot copy; nothing empties the list.</summary>
    public void SetPetList(List<PPet>? list)
    {
        if (list == null) PetList.Clear();
        else foreach (var pet in list) PetList.Add(PetVo.Create(pet));
        SoloMapPetList = [.. PetList];
        (Owner as IRoleDisplay)?.ResetPet(true);
    }

    public void SetPetList(List<PetVo>? list, bool needInitSkill)
    {
        if (list != null) PetList = list;
        else PetList.Clear();
        if (this is MeVo && (MapParser.Instance.MapVo is { with_trump: true } || MapParser.Instance.isChallengeBoss))
        {
            PetList = [.. PetMode.Instance.EmbattlePets.OfType<PetVo>().Where(pet => pet.pPet is { reviveTime: 0 })];
            SoloMapPetList = [.. PetList];
        }
        if (Owner is IRoleDisplay { HasObject: true } display) display.ResetPet(needInitSkill);
    }

    // Titles

    public List<uint> titleList
    {
        get => GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK ? [] : field;
        set
        {
            field = value;
            UpdateTitleInfo();
        }
    } = [];

    public void UpdateTitleInfo() => (Owner as IRoleDisplay)?.SetTitleId(titleList);

    public void SetTitleActive(bool active)
    {
        if (active) UpdateTitleInfo();
    }

    // Marriage

    public LoveState loveState
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsMe) MeVo.instance.DataUpdate(MeVo.DataLoveStatusUpdata);
        }
    }

    /// <summary>The partner who walks behind this player on the map. The local player is never anyone's follower.</summary>
    public PMapLove? FollowLove
    {
        get;
        set
        {
            if (value != null && value.id != field?.id)
            {
                if (value.id == MeVo.instance.Id) value = null;
                else MapMode.Instance.AddFllowLovePlayer(this, value);
            }
            if (value == null && field != null && PlayerMgr.Instance.getPlayer(field.id) is { IsFollowLove: true })
                PlayerMgr.Instance.removePlayer(field.id, false, true);
            field = value;
        }
    }

    /// <summary>After a change of maps.</summary>
    public void ReCreateFollowLove()
    {
        if (FollowLove != null) MapMode.Instance.AddFllowLovePlayer(this, FollowLove);
    }
}
