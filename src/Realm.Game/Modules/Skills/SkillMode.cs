namespace Realm.Game.Modules.Skills;

/// <summary>The fighting side of the local player's skills, and who may attack whom.</summary>
public partial class SkillMode : BaseMode<SkillMode>
{
    // Plain events
    public const int SkillList = 1;
    public const int PetSkillPointUpdate = 2;
    // Events with a parameter
    public const int SkillPos = 3;
    public const int FirstSkill = 4;
    public const int PetSkillUpGrade = 5;
    public const int RefineSkillUpGrade = 6;        // (old id, new id)
    public const int UpdateRefinePoint = 7;         // points
    public const int UpdateSkillLevel = 8;
    public const int UpdateSeqKill = 9;             // SeqKillData
    public const int UpdateRoleSkill = 10;
    public const int UPDATE_BEHURT = 272;           // id of the attacker
    public const int UPDATE_TEAM_BEHURT = 273;      // id of a player

    public bool dataInit { get; private set; }
    public SeqKillData? SeqKill { get; private set; }
    public List<ulong> BackKillFlags { get; } = [];

    public bool CheckEmenyByFightMode(PlayerVo? atk, PlayerVo? beAtk) => false; // TODO
    public bool CheckIsSameGuildOrTeam(PlayerVo atk, PlayerVo beAtk) => false; // TODO

    public void SendHeroUseSkill(ActionDisplay me, byte type, uint skillid, ActionDisplay? enemy) { } // TODO
    public void SendHeroSkillDamageList(List<PHurt> damage) { } // TODO
    public void SendAbsorbHp(byte type, ulong id, ulong addHp) { } // TODO
    public void SendChangeOtherMp(ulong id, uint mp) { } // TODO
    public void AddCrystalShield(uint skillId, uint petId, ushort x, ushort y, ulong hp) { } // TODO
    public void RemoveCrystalShield() { } // TODO
    public void SendPullOther(uint skillId, List<PPullObject> list) { } // TODO
    public void CacheSyncMonHurt(BaseRoleVo vo, ulong cutHp, DamageParms param) { } // TODO
    public void SendMonHurt() { } // TODO
    public void ClearMonHurtCache() { } // TODO
    public void GetRecoverInfo() { } // TODO
    public PRecoverDrug? GetRecoverInfo(byte type) => null; // TODO
    public void UseRecoverItem(uint id, bool isAuto) { } // TODO
    public void DeleteRecoverItem(byte type) { } // TODO

    public void OnSeqKill(SkillSeqKillMsg_13_30 msg) { } // TODO
    public void setSkillIds(List<uint> skillsId, uint leftPoint) { } // TODO
    public void setSkillPoint(uint piont) { } // TODO
    public uint GetPetSkillPoint() => 0; // TODO
    public void UpdateSkillList() { } // TODO
    public List<SysSkillBaseVo?> CurrentSkills() => []; // TODO
    public List<SysSkillBaseVo?> GetPlayerCurrentSkills() => []; // TODO
    public string GetSkillName(byte job, byte pos) => ""; // TODO
    public SysSkillBaseVo? GetSkillByGroup(uint skillGroup) => null; // TODO
    public bool IsSkillLearned(uint skillId) => false; // TODO
    public uint GetNomalSkillFightPoint() => 0; // TODO
    public uint GetRefineSkillFightPoint() => 0;
    public string SelectItemList { get; set; } = ""; // TODO

    /// <summary>Skills can be learned or raised again: the red point is worked out anew.</summary>
    public void ChangeCheckState() { } // TODO

    // Potions of one kind share a cooldown.
    public void SetUseEatCDByGoodsID(uint goodsID) { } // TODO
    public bool IsUseEatCDByGoodsID(uint goodsID) => false; // TODO
    public float GetUseEatCDByGoodsID(uint goodsID) => 0; // TODO
    public float GetUseEatCDRateByGoodsID(uint goodsID) => 0; // TODO
}
