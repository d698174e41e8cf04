namespace Realm.Game.Modules.Pets;

/// <summary>What a pet's aptitude pills raise.</summary>
public enum petApt { att = 1, hp, def }

/// <summary>Rules of pets, and the records that windows and the map make of them.</summary>
public static class PetLogic
{
    const ulong WalkingSpeed = 4000;

    /// <summary>What pets are good at, as sprites.</summary>
    static readonly string[] type = ["lab_baofa", "lab_chixu", "lab_roudun", "lab_kongzhi"];
    static readonly string[] Qualities = ["pinzhi_b", "pinzhi_p", "pinzhi_o", "pinzhi_r"];

    public static SysPetOther? OtherVo => BaseDataMgr.instance.GetDataById<SysPetOther>(1);

    // ---- records

    /// <summary>A pet of the player.</summary>
    public static PetVo CreatePetVo(PPet pPet) => PetVo.Create(pPet);

    /// <summary>A pet of which only the kind is known.</summary>
    public static PetVo CreatePetVo(uint trumpId) => CreatePetVo(new PPet { petId = trumpId });

    /// <summary>A pet that the map tells of; a known record is brought up to date and keeps its skills.</summary>
    public static PetVo CreatePetVo(PMapPet pet, PlayerVo master, PetVo? petVo)
    {
        var vo = petVo ?? new PetVo();
        var record = vo.pPet ?? new PPet();
        (record.id, record.petId, record.name, record.level) = (pet.id, pet.petId, pet.name, pet.level);
        (record.star, record.devourLevel, record.awakeLevel, record.fightAttr) = (pet.star, pet.devourLevel, pet.awakeLevel, pet.attr);
        vo.MasterVo = master;
        if (vo.pPet == null)
        {
            foreach (uint skill in pet.skills) record.skills.Add(new PKvt { key = skill });
            vo.pPet = record;
        }
        vo.Name = pet.name;
        vo.Hp = pet.hpFull;
        vo.CurHp = record.hp = pet.hp;
        foreach (int id in vo.AllAtts.Keys)
            if (!VoUtils.IsNotReset(id)) vo.AllAtts[id] = 0;
        foreach (var pair in pet.attr)
        {
            if (pair.key == (uint)PropertyConst.att_min)
            {
                vo.SetAttrById(PropertyConst.att_p_min, pair.val);
                vo.SetAttrById(PropertyConst.att_p_max, pair.val);
            }
            if (pair.key == (uint)PropertyConst.def) vo.SetAttrById(PropertyConst.def_max, pair.val);
            vo.SetAttrById((PropertyConst)pair.key, pair.val);
            vo.SetAttrById(PropertyConst.speed, WalkingSpeed);
        }
        return vo;
    }

    /// <summary>Its attributes for the fight, and no older ones.</summary>
    public static void InitPetAttr(PetVo vo)
    {
        vo.AttType = AttType.phy;
        vo.AllAtts.Clear();
        foreach (var pair in vo.pPet?.fightAttr ?? []) vo.SetAttrById((int)pair.key, pair.val);
        vo.SetAttrById(PropertyConst.speed, WalkingSpeed);
    }

    /// <summary>What the old record holds about the scene, for the one that takes its place.</summary>
    public static void CopyCreatePropPet(PetVo src, PetVo tar)
    {
        tar.Type = src.Type;
        tar.ModelID = src.ModelID;
        tar.ClothUrl = src.ClothUrl;
        tar.job = src.job;
        if (src.Owner is { } display) (tar.X, tar.Y) = (display.Position.X, display.Position.Y);
        tar.MasterDisplay = src.MasterDisplay;
        tar.MasterVo = src.MasterVo;
    }

    public static void RemoveInvalidPet(List<PetDisplay>? list) => list?.RemoveAll(pet => !pet.CheckInvalid());

    // ---- order

    /// <summary>2 for the leader, 1 for the others in the line-up, 0 for the rest.</summary>
    public static int GetEmbattlePos(ulong petId)
    {
        foreach (var pet in PetMode.Instance.EmbattlePets)
            if (pet.Id == petId) return pet.petEquiptType == petEquiptType.wind ? 2 : 1;
        return 0;
    }

    /// <summary>The line-up first, then the stronger ones.</summary>
    public static int SortPetList(PetVo vo1, PetVo vo2) => Compare(vo1, vo2, weakFirst: false);

    /// <summary>The line-up first, then the weaker ones.</summary>
    public static int BackSortPetList(PetVo vo1, PetVo vo2) => Compare(vo1, vo2, weakFirst: true);

    static int Compare(PetVo vo1, PetVo vo2, bool weakFirst)
    {
        if (vo1 == vo2) return 0;
        if (vo1.pPet == null) return 1;
        if (vo2.pPet == null) return -1;
        if (GetEmbattlePos(vo2.Id).CompareTo(GetEmbattlePos(vo1.Id)) is var place and not 0) return place;
        int order = vo2.pPet.fightPoint.CompareTo(vo1.pPet.fightPoint);
        if (order == 0) order = (vo2.SysPet?.id ?? 0).CompareTo(vo1.SysPet?.id ?? 0);
        return weakFirst ? -order : order;
    }

    /// <summary>One number for the same order. It runs over for strong pets; scripts count on it.</summary>
    public static int GetNum(PetVo vo)
    {
        long num = vo.pPet == null ? 0 : unchecked((long)(vo.pPet.fightPoint * 10000) + (vo.SysPet?.id ?? 0) / 100);
        return unchecked((int)(num + GetEmbattlePos(vo.Id) switch { 2 => 1_000_000_000, 1 => 10_000_000, _ => 0 }));
    }

    // ---- names

    /// <summary>The sprite and the name of a quality from 1 to 4.</summary>
    public static string[] GetColorAndType(uint type) => [Qualities[type.Less(1)], Word($"PetLogic_{900 + 100 * type}")];

    public static string GetTipsType(int t) => type[t - 1];

    public static string GetAttrName(petApt atp, int type) => (atp, type) switch
    {
        (petApt.hp, 0) => Word("PetLogic_100"), (petApt.hp, _) => Word("PetLogic_200"),
        (petApt.att, 0) => Word("PetLogic_300"), (petApt.att, _) => Word("PetLogic_400"),
        (petApt.def, 0) => Word("PetLogic_500"), (petApt.def, _) => Word("PetLogic_600"),
        _ => "",
    };

    public static string GetAptitudeName(petApt atp) => atp switch
    {
        petApt.hp => Word("PetLogic_700"), petApt.att => Word("PetLogic_800"), petApt.def => Word("PetLogic_900"), _ => "",
    };

    // ---- questions

    /// <summary>What so many aptitude pills of a kind train.</summary>
    public static uint GetTrainAttrByType(PKeyValue pk)
    {
        uint item = pk.key switch { 1 => 160003u, 2 => 160001, 3 => 160002, _ => 0 };
        _ = uint.TryParse(item == 0 ? null : BaseDataMgr.instance.getGoodsVo(item)?.value, out uint worth);
        if (worth == 0) MyDebug.LogError("不存在的资质丹");
        return worth * pk.val;
    }

    public static bool IsPetPassiveSkill(SysSkillBaseVo skill) => skill.spcID is SkillConst.PassiveSkill_PetDef or SkillConst.PassiveSkill_PetAttack
        or SkillConst.PassiveSkill_PetHPChangeAddBuff or SkillConst.PassiveSkill_PetSkill or SkillConst.PassiveSkill_PetDebuff;

    /// <summary>Only the server knows the attributes and the power of a pet.</summary>
    public static List<PKeyValue> GetAttr(PetVo vo) => [];
    public static ulong GetFight(PetVo vo) => 0;
}
