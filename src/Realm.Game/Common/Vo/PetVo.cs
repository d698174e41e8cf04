/*
 * Keeps a pet's state in step with the server's record and shares out its skills. Assigning pPet
 * rebuilds the skills and, where an attribute list exists, copies the fight attributes. Skill
 * building needs MasterVo, so the owner must be set first; without one SetSkill leaves everything
 * as it is. SetSkill then runs the awaken skills, the cast and devour skills, and last the
 * display's refresh. Skills meant for the owner end up in the owner's petSkillList, which is
 * shared by the pets that grant to it.
 */
namespace Realm.Game.Common.Vo;

/// <summary>Places in the line-up; the first one leads.</summary>
public enum petEquiptType { wind = 1, frie, ray, electricity, ice }

public sealed class PetSkillVo(uint id, bool isOpen)
{
    public uint id = id;
    public bool isOpen = isOpen;
    /// <summary>
    /// Looked up on first read and kept once found; a missing row is looked for again on the next
    /// read.
    /// </summary>
    public SysSkillBaseVo? skillInfo => field ??= BaseDataMgr.instance.GetSysSkillBaseVo(id);
}

/// <summary>
/// A pet. Its skills go three ways: those it casts, passive ones of its own, and passive ones that it grants its owner.
/// </summary>
public sealed class PetVo : BaseRoleVo
{
    /// <summary>The place in the line-up; features know it by both names.</summary>
    public petEquiptType _petEquiptType;
    public PlayerVo? MasterVo;
    /// <summary>
    /// Monster hatred finds the owner through this display; PlayerVo.ClearController sets it to
    /// null when the owner's display is taken down.
    /// </summary>
    public IRoleDisplay? MasterDisplay;
    public ulong PlayerRoleId;
    public float critRatio = 1;
    public int critType;
    public int attackByHurt;
    public int attackByHurtPer;
    public int poisonHurt;
    public uint addMasterMpRecover;
    public byte group;
    public byte set;
    ulong curHp;

    /// <summary>A pet of the local player, as the server's record tells it.</summary>
    public static PetVo Create(PPet record)
    {
        var pet = new PetVo { PlayerRoleId = MeVo.instance.Id, Id = record.petId };
        // MasterVo is still null here, so this stores the record without building skills, and the
        // HP set below raises no data event.
        pet.pPet = record;
        // Without an hp attribute in the record, the current HP also serves as the maximum.
        pet.Hp = record.fightAttr.Find(pair => pair.key == (uint)PropertyConst.hp)?.val ?? record.hp;
        pet.CurHp = record.hp;
        pet.Name = pet.SysPet?.name;
        return pet;
    }

    /// <summary>The server's id; 0 without its record.</summary>
    public override ulong Id
    {
        // Reads come from the record, so a value given to the setter does not show here.
        get => pPet?.id ?? 0;
        set => base.Id = value;
    }

    public petEquiptType petEquiptType { get => _petEquiptType; set => _petEquiptType = value; }
    public List<PKeyValue64>? attr { get; set; }
    public List<uint> normalSkillList { get; private set; } = [];
    public List<PetSkillVo> privateSkillList { get; } = [];

    public PPet? pPet
    {
        get;
        set
        {
            // Stored before SetSkill, which reads the pet id and levels from it.
            field = value;
            SetSkill();
            if (attr == null || value == null) return;
            foreach (var pair in value.fightAttr) SetAttrById((int)pair.key, pair.val);
            fight = VoUtils.GetAttrById(attr, (uint)PropertyConst.fightPoint);
        }
    }

    /// <summary>The pet's table id.</summary>
    public uint PetId
    {
        // An id set by hand wins; 0 falls back to the record's.
        get => field != 0 ? field : pPet?.petId ?? 0;
        set;
    }

    public ulong fight
    {
        // 0 means not worked out yet; a computed value is kept until fight is set again.
        get => field != 0 ? field : field = PetLogic.GetFight(this);
        set;
    }

    public override ulong Hp { get; set; }

    public override ulong CurHp
    {
        get => curHp;
        set
        {
            if (curHp == value) return;
            // Stored before the events, so that handlers already read the new HP.
            curHp = value;
            // The local player's pet reports through MeVo; another owner's pet raises its own
            // event, and only on a known map that is not a city.
            bool mine = MasterVo != null && MasterVo.Id == MeVo.instance.Id;
            if (mine) MeVo.instance.DataUpdate(MeVo.DataMyPetHpUpdate);
            else if (MasterVo != null && MapParser.Instance.MapVo is { } map && map.type != MapTypeConst.CITY_MAP)
                DataUpdate(DATA_HP_UPDATE);
            if (Owner is not IActionDisplay display) return;
            // HP above 0 while the display is still in the death state means a revival, so the pet
            // stands up and gets its shadow back before the HP bar is refreshed.
            if (display.ActState == DeathState && value != 0)
            {
                display.PlayAction("idel", false, true);
                display.ShowFootShadow(true);
            }
            display.OnHpChange();
        }
    }

    const int DeathState = 11;

    // Records of the pet and of its levels; they follow the server's record by themselves.

    public SysPetBase? SysPet => field ??= BaseDataMgr.instance.GetSysPet(PetId);

    public SysPetStar? sysPetStar
    {
        // The kept row serves only while its level matches the record: when star goes from 3 to 4,
        // the next read fetches row 4. Without a record nothing matches, and each read looks up
        // level 0.
        get => field != null && field.level == pPet?.star ? field : field = BaseDataMgr.instance.GetDataById<SysPetStar>(PetId, pPet?.star ?? 0);
    }

    public SysPetDevour? sysPetDvour
    {
        get => field != null && field.level == pPet?.devourLevel ? field : field = BaseDataMgr.instance.GetDataById<SysPetDevour>(PetId, pPet?.devourLevel ?? 0);
    }

    public SysPetAwaken? sysPetAwaken
    {
        get => field != null && field.level == pPet?.awakeLevel ? field : field = BaseDataMgr.instance.GetDataById<SysPetAwaken>(PetId, pPet?.awakeLevel ?? 0);
    }

    public static uint long2int(ulong id) => (uint)id;

    // Skills

    /// <summary>Pets have none of these any more; windows still ask.</summary>
    public uint talentSkill => 0;
    public int resGrade => 0;

    public void SetSkill()
    {
        if (MasterVo == null) return;
        // Both steps below append to this list, so it is emptied first to avoid doubles.
        privateSkillList.Clear();
        SetPassiveSkill();
        SetNormalSkill();
        if (Owner is not IPetDisplay display) return;
        display.UpdatePassiveSkill();
        display.UpdateNormalSkill();
    }

    /// <summary>The awaken skills: its own, and those of the pets that do not take the field themselves.</summary>
    public void SetPassiveSkill()
    {
        if (MasterVo == null || MasterVo.Id != MeVo.instance.Id) return;
        SetSkill(this, this, MasterVo);
        // Goes on only when the map is known and its with_trump is false; an unknown map stops
        // here too.
        if (MapParser.Instance.MapVo is not { with_trump: false }) return;
        // The first pet leads and is skipped. Passive skills of the others are added to this pet,
        // not to the pet they come from.
        foreach (var other in PetMode.Instance.EmbattlePets.Skip(1)) SetSkill(this, other, MasterVo);
    }

    public void SetSkill(PetVo addPet, PetVo? havPet, PlayerVo master)
    {
        if (havPet?.SysPet is not { } pet) return;
        // Only the first skill of the awaken row counts; a missing row or an empty list gives
        // nothing.
        if (BaseDataMgr.instance.GetDataById<SysPetAwaken>(pet.id, havPet.pPet?.awakeLevel ?? 0) is not { skill: [var id, ..] }) return;
        if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) return;
        if (PetLogic.IsPetPassiveSkill(skill)) addPet.privateSkillList.Add(new PetSkillVo(id, true));
        else Grant(skill, master);
    }

    public void SetNormalSkill()
    {
        List<uint> list = [];
        // A fresh list replaces the old one even when there is no record, so whoever held the old
        // list keeps its former contents.
        normalSkillList = list;
        if (pPet == null || BaseDataMgr.instance.GetDataById<SysPetBase>(pPet.petId) is not { } pet) return;
        if (pet.skill.Length > 0) list.Add(pet.skill[0]);
        else ContentGap.Tell($"Pet {pet.id} has no skill");
        // Only the last skill of the devour row counts: of 7, 8 and 9 it is 9. Cast skills join
        // the list above, passive ones become the pet's own, and the rest go to the owner.
        if (BaseDataMgr.instance.GetDataById<SysPetDevour>(pPet.petId, pPet.devourLevel) is not { skill: [.., var id] }) return;
        if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) return;
        if (skill.active) list.Add(id);
        else if (PetLogic.IsPetPassiveSkill(skill))
        {
            privateSkillList.Add(new PetSkillVo(id, true));
            (Owner as IPetDisplay)?.UpdatePassiveSkill();
        }
        else if (MasterVo != null) Grant(skill, MasterVo);
    }

    /// <summary>The owner keeps the highest skill of each group.</summary>
    static void Grant(SysSkillBaseVo skill, PlayerVo master)
    {
        // Skills outside these five kinds are dropped without a message.
        if (skill.spcID is not (SkillConst.PassiveSkill_HPChangeAddBuff or SkillConst.PassiveSkill_Def or SkillConst.PassiveSkill_Attack or
            SkillConst.PassiveSkill_Skill or SkillConst.PassiveSkill_Debuff)) return;
        uint id = (uint)skill.id;
        if (master.petSkillList.Find(known => known.key == skill.skill_group) is { } granted)
        {
            // The higher id counts as the higher skill: with 203 granted, 202 changes nothing and
            // 204 replaces it.
            granted.val = Math.Max(granted.val, id);
            return;
        }
        master.petSkillList.Add(new PKeyValue { key = skill.skill_group, val = id });
        (master.Owner as IRoleDisplay)?.InitPassiveSkill();
    }
}
