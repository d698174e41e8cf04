namespace Realm.Game.Modules.Pets;

/// <summary>Rules of pets on the map.</summary>
public static class PetLogic
{
    const uint WalkingSpeed = 4000;

    /// <summary>The record of a pet that the map tells of; a known one is brought up to date and keeps its skills.</summary>
    public static PetVo CreatePetVo(PMapPet pet, PlayerVo master, PetVo? petVo)
    {
        var vo = petVo ?? new PetVo();
        var record = vo.pPet ?? new PPet();
        record.id = pet.id;
        record.petId = pet.petId;
        record.fightAttr = pet.attr;
        record.level = pet.level;
        record.awakeLevel = pet.awakeLevel;
        record.devourLevel = pet.devourLevel;
        record.star = pet.star;
        record.name = pet.name;
        vo.MasterVo = master;
        if (petVo?.pPet == null)
        {
            foreach (uint skill in pet.skills) record.skills.Add(new PKvt { key = skill });
            vo.pPet = record;
        }
        vo.Name = pet.name;
        SetAttributes(vo);
        vo.Hp = pet.hpFull;
        record.hp = pet.hp;
        vo.CurHp = pet.hp;
        return vo;
    }

    public static void InitPetAttr(PetVo vo)
    {
        vo.AttType = AttType.phy;
        SetAttributes(vo);
    }

    static void SetAttributes(PetVo vo)
    {
        if (vo.pPet == null) return;
        foreach (var pair in vo.pPet.fightAttr) vo.SetAttrById((int)pair.key, pair.val);
        vo.SetAttrById((int)PropertyConst.speed, WalkingSpeed);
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

    /// <summary>Only the server knows the power of a pet.</summary>
    public static ulong GetFight(PetVo vo) => 0;

    public static void RemoveInvalidPet(List<PetDisplay> list) => list.RemoveAll(pet => !pet.CheckInvalid());
}
