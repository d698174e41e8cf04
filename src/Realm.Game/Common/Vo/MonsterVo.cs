namespace Realm.Game.Common.Vo;

public enum MonsterCallType { none, selfUnit, selfBomb, selfBomb2 }

/// <summary>How a summoned monster came and how it goes.</summary>
public struct CallMonster
{
    public MonsterCallType type;
    public uint bornSkill;
    public uint bombSkill;
    public bool IsBombing;
    /// <summary>Milliseconds until it explodes.</summary>
    public int bombTime;
    /// <summary>Summoned by this client, not by the server.</summary>
    public bool isClient;
}

/// <summary>Whom a monster is angry with, and how much.</summary>
public sealed class Hatred
{
    public int type;
    public ulong id;
    public ulong value;
}

/// <summary>A monster, or an actor that is built like one: story characters, escorted people, robot copies of players.</summary>
public sealed class MonsterVo : BaseRoleVo
{
    public const int MONSTER_DATA_HP_UPDATE = 1;

    // The record that story and escort characters share.
    const uint CharacterMonster = 900000;
    const int BossQuality = 3;
    const ulong FirstHatredPerLevel = 500;

    SysMonsterVo? _monsterVo;

    public uint monsterId;
    public int[] buff_resist = [];
    public bool isStoryNpc;
    public bool isProtectTaskNpc;
    /// <summary>The monster AI leaves it idle.</summary>
    public bool NoAi;
    public List<PKeyValue64> baseAttr = [];
    /// <summary>Who owns it, as the server says.</summary>
    public string? target;
    public CallMonster callType;
    public PRobot? robot;
    public string miner = "";
    public int minerLvl = 1;
    /// <summary>Its model, where one kind of monster has several; 0 for the one of its record.</summary>
    public uint figure;
    public bool isRobot;

    /// <summary>The one it fights comes first.</summary>
    public List<Hatred> HatredValues { get; } = [];

    public SysMonsterVo? SysMonsterVO
    {
        get
        {
            if (_monsterVo != null) return _monsterVo;
            _monsterVo = BaseDataMgr.instance.getSysMonsterVo(isStoryNpc || isProtectTaskNpc ? CharacterMonster : monsterId);
            isStoryNpc = false;
            if (_monsterVo != null) buff_resist = StringUtils.GetStringToInt(_monsterVo.buff_resist);
            return _monsterVo;
        }
    }

    public int Icon => SysMonsterVO?.icon ?? 0;
    public int lvl => SysMonsterVO?.lvl ?? 0;
    bool IsBoss => SysMonsterVO?.quality == BossQuality;

    /// <summary>HP that this client worked out; on some maps only the server changes a boss's.</summary>
    public override ulong CurHp
    {
        get => base.CurHp;
        set
        {
            if ((MapParser.Instance.IsHeroExpedition || MapParser.Instance.IsMySteriousPlacesMap) && IsBoss) return;
            ServerSetMonsterHp(value);
        }
    }

    public void ServerSetMonsterHp(ulong value)
    {
        if (value == CurHp) return;
        base.CurHp = value;
        (Owner as IActionDisplay)?.OnHpChange();
    }

    public void SetCallMonster(MonsterCallType type, uint bornSkill, uint bombSkill, int bombTime, bool isClient)
    {
        callType.type = type;
        callType.bornSkill = bornSkill;
        callType.bombSkill = bombSkill;
        callType.bombTime = bombTime < 1 ? 5000 : bombTime;
        callType.isClient = isClient;
    }

    public bool isMyGuildMonster(BaseRoleVo vo) => guildId != 0 && guildId == vo.guildId && servId == vo.servId;

    /// <summary>A boss that this client moves.</summary>
    public bool isHaveHatred => IsBoss && !MapParser.Instance.NeedSyn;

    /// <summary>A later attacker takes the top with a fifth more hatred than the one there, or at once.</summary>
    public void AddHatred(IDisplay? attackDisplay, ulong value, bool attNow)
    {
        var attacker = attackDisplay?.GetVo();
        // What a pet does is put down to its owner.
        if (attacker is PetVo { Type: DisplayType.PET } pet) attacker = pet.MasterDisplay?.GetVo();
        if (attacker == null) return;

        int at = HatredValues.FindIndex(entry => entry.type == attacker.Type && entry.id == attacker.Id);
        if (at == 0) return;
        if (at < 0)
        {
            at = HatredValues.Count;
            HatredValues.Add(new Hatred { type = attacker.Type, id = attacker.Id, value = (ulong)Level * FirstHatredPerLevel });
        }
        var hatred = HatredValues[at];
        hatred.value += value;
        if (at == 0 || !attNow && hatred.value <= HatredValues[0].value * 1.2) return;
        HatredValues.RemoveAt(at);
        HatredValues.Insert(0, hatred);
    }

    public static uint long2int(ulong id) => (uint)id;

    /// <summary>Fits the attributes to the monster's level.</summary>
    public void setAttrByMonsterAdapt(SysMonsterAdaptRuleVo adapt)
    {
        AttMin = Adapt(AttMin, Math.Max(adapt.att_p_min, adapt.att_m_min));
        AttMax = Adapt(AttMax, Math.Max(adapt.att_p_max, adapt.att_m_max));
        DefP = Adapt(DefP, adapt.def_p);
        DefM = Adapt(DefM, adapt.def_m);
        HurtP = Adapt(HurtP, adapt.hurt_p);
        HurtM = Adapt(HurtM, adapt.hurt_m);
        HurtFinal = Adapt(HurtFinal, adapt.hurt_final);
        DefFireWall = Adapt(DefFireWall, adapt.def_fire_wall);
        DefThunder = Adapt(DefThunder, adapt.def_thunder);
        DefIceFrost = Adapt(DefIceFrost, adapt.def_ice_frost);

        static uint Adapt(uint value, int rate) => (uint)Math.Clamp((long)value * rate / 10000, 0, uint.MaxValue);
    }

    /// <summary>Rates of a map; 10000 leaves an attribute as it is.</summary>
    public void SetAdaptRatioList(List<PKeyValue> list)
    {
        foreach (var rate in list) AddAttrById((PropertyConst)rate.key, (int)rate.val - 10000, 0);
    }
}
