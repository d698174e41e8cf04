namespace Realm.Game.Combat.Hits;

/// <summary>
/// Resolves the hits of skills on this client: whom they reach, what they do, what is shown and what the server hears. One
/// instance for the whole run; its lists serve one check at a time.
/// </summary>
public sealed partial class DamageCheck
{
    public static readonly DamageCheck Instance = new();

    /// <summary>Hands the first target of each check to the server instead of working out its damage.</summary>
    public static bool CheckDamageByServer;
    /// <summary>True until the first check of the local player on a map has ended.</summary>
    public static bool isFirstMeAttack = true;

    /// <summary>The local player fights another player, whose head the main screen shows.</summary>
    public bool ShowOtherHead { get; set; }

    public readonly List<PHurt> damageList = [];
    public readonly List<PPullObject> pullList = [];

    // Areas

    public bool IsSkillCovered(Damage damage, ActionDisplay self, ActionDisplay enemy, bool dontCheckDir = false, bool isTrump = false, bool isUseSkillBefore = false) => false; // TODO
    public bool IsSkillCovered(uint skillId, ActionDisplay display, ActionDisplay enemy, bool dontCheckDir = false) => false; // TODO
    public bool IsInCircularSector(ActionDisplay self, float angle, float r, ActionDisplay enemy) => false; // TODO
    public bool IsInAhead(float range, ActionDisplay self, ActionDisplay other) => false; // TODO
    public void LookAt(SceneObject source, ActionDisplay enemy) { }

    // Hits

    public bool CheckMeInjured2D(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, int index, bool needSyn) => false; // TODO
    public bool CheckPlayerInjured2D(ActionDisplay meDisplay, Damage damage, PlayerVo playerVo, List<ActionDisplay> enemyDisplays, int index, bool needSyn) => false; // TODO
    public bool CheckPetInjured2D(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, int index, bool needSyn) => false; // TODO
    public bool CheckMonsterInjured2D(ActionDisplay meDisplay, Damage damage, MonsterVo monsterVo, List<ActionDisplay> enemyDisplays, bool isBullet, bool needSyn) => false; // TODO
    public bool CheckBuffSkill(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, bool needSyn) => false; // TODO
    public void CheckHitFly(Damage damage, ActionDisplay enemy) { } // TODO
    public bool IsMaxNum(SysSkillBaseVo? skillVo, int num) => skillVo != null && skillVo.target_num <= num;
    public ActionVo GetSkillActionVo(Damage damage, ActionDisplay meDisplay, ActionDisplay enemyDisplay, bool needSyn, float moveRatio) => new(); // TODO

    // What hits do

    public bool CheckShieldAbsorb(ulong hurt, BaseRoleVo enemyVo, Vector3 position) => false; // TODO
    public void OtherReduceHp(BaseRoleVo roleVo, ActionDisplay? actionDisplay, ActionDisplay? attackDisplay, ulong cutHp, ulong previousHp, SysSkillBaseVo? skillVo, bool needSyn, bool needCut, bool isServer) { } // TODO
    public void OtherDead(BaseRoleVo roleVo, ActionDisplay? actionDisplay, ulong previousHp, ActionVo? attackVo, bool killer) { } // TODO

    // Records and numbers

    public PHurt GetSkillPDamage(BaseRoleVo enemyVo, ActionDisplay attDisplay, ulong cutHp, byte type, uint skillId, DamageParms? param) => new(); // TODO
    public void SetPHutrList(bool isCrit, PHurt pdamage, DamageParms parms) { } // TODO
    public void AddHubView(ActionDisplay enemyDisplay, BaseRoleVo enemyVo, ulong cutHp, bool isDodge, bool isCrit, bool isParry, int type, bool isMe, DamageParms? parms) { } // TODO
    public byte GetSynType(int type, PlayerVo? vo) => 0; // TODO
    public int GetDisplayType(byte synType) => synType == 2 ? DisplayType.MONSTER : DisplayType.ROLE;
    public uint GetDamageType(bool isDodge, bool isCrit) => isDodge ? GameConst.DAMAGE_TYPE_MISS : isCrit ? GameConst.DAMAGE_TYPE_CRIT : GameConst.DAMAGE_TYPE_NORMAL;
}
