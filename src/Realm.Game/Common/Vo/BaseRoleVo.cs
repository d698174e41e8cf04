namespace Realm.Game.Common.Vo;

/// <summary>Tells that something of an actor changed; the code says what.</summary>
public delegate void MeMonsterDataUpateHandler(int code);

/// <summary>Whoever can fight on a map: players, monsters, pets, guards and carts.</summary>
public partial class BaseRoleVo : DisplayVo
{
    public const int DATA_HP_UPDATE = 1;

    /// <summary>The force bar has to be drawn anew.</summary>
    public bool forceUpdated;
    /// <summary>The element shield bar has to be drawn anew.</summary>
    public bool elementStrenUpdate;
    public uint mapId;
    /// <summary>HP just before the hit that is being worked out.</summary>
    public ulong lastHp;
    public ulong guildId;
    public uint servId;
    /// <summary>Factor of the damage that it deals.</summary>
    public float damage_per = 1;
    public uint HurtDownResist;
    public float MoveRatio = 1;
    public uint stiffOpp = 6000;
    public ulong CharmTargetID;
    public int CharmTargetType;
    public uint chargeNum;

    // Buffs that change how hits are worked out; the end times are those of the buff.
    public double BuffSpreadEndTime;
    public uint BuffSpreadId;
    public uint BuffSpreadLvl;
    public int BuffSpreadPercent;
    public double BuffReflectEndTime;
    public int BuffReflectHurtValue;
    public bool BuffReflectHurtPercent;
    public double BuffAbsorbEndTime;
    public int BuffAbsorbValue;
    public uint buffAbsortId;
    public double BuffSuckBloodEndTime;
    public float BuffSuckBloodRate;
    public int BuffSuckBloodBuffLevel = 1;
    public double BuffDamageShareEndTime;
    public BaseRoleVo? BuffDamageShareRole;
    public float BuffDamageShareRate;
    public double buffHurtMonEndTime;
    public float buffHurtMon;
    public uint buffHurtMonId;

    /// <summary>Buffs with which a monster enters the map, put on when its AI starts.</summary>
    public List<uint>? InitBuffList;
    /// <summary>Scale that a buff gives the model.</summary>
    public float modeScale = 1;
    public List<uint> equipSkillList = [];
    public List<uint> mountSkillList = [];
    public List<PKeyList> cultivateSkill = [];
    /// <summary>Passive skills that pets grant, by skill group.</summary>
    public List<PKeyValue> petSkillList = [];
    public List<uint> guarderSkillList = [];
    public List<uint> m_ElfNSkillList = [];

    public event MeMonsterDataUpateHandler? DataUpdatedHandler;

    public new virtual int Level { get; set; }
    public AttType AttType { get; set; }
    public ulong FightPoint { get; set; }
    public uint HurtResist { get; set; }
    public float OtherScale { get; set; }
    public Vector3 PointPos { get; private set; }
    public uint RatioFireWall { get; set; }
    public uint RatioThunder { get; set; }
    public uint RatioIceFrost { get; set; }
    public uint HurtReFireWall { get; set; }
    public uint HurtReThunder { get; set; }
    public uint HurtReIceFrost { get; set; }
    public List<uint> refineSkills { get; set; } = [];

    public Vector3 GetPointPos() => PointPos;
    public bool isDie => CurHp == 0;
    public uint ServerId => servId % 100000;

    /// <summary>Active skills in ascending order; the list given is kept and sorted.</summary>
    public List<uint> skills
    {
        get;
        set
        {
            field = value;
            value.Sort();
        }
    } = [];

    public SysSkillBaseVo? skillNormalVO => skills.Count == 0 ? null : BaseDataMgr.instance.GetSysSkillBaseVo(skills[0]);

    /// <summary>Splits the server's list into active and equipment skills.</summary>
    public void SetSkillList(List<uint> list)
    {
        List<uint> active = [], equip = [];
        foreach (uint entry in list)
            if (BaseDataMgr.instance.GetSysSkillBaseVo(PlayerConst.GetSkillId(entry)) is { } skill)
                (skill.type == SkillConst.SkillType_Equipt ? equip : active).Add(entry);
        skills = active;
        equipSkillList = equip;
    }

    public void DataUpdate(int code) => DataUpdatedHandler?.Invoke(code);
}
