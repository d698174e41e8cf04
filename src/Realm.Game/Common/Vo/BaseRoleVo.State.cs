namespace Realm.Game.Common.Vo;

// The state word that the server and the buffs set, one bit a state.
public partial class BaseRoleVo
{
    public uint StateFlag { get; set; }

    bool Has(int bit) => (StateFlag & 1u << bit) != 0;

    /// <summary>A story that has taken the player's input may still move the player.</summary>
    public bool IsNoMove => Has(GameConst.STATE_POS_NO_MOVE) && !(Id == MeVo.instance.Id && MapMode.DisableInput);
    public bool isNoUseSkill => Has(GameConst.STATE_POS_NO_USE_SKILL);
    public bool isSleep => Has(GameConst.STATE_POS_SLEEP);
    public bool isHide => Has(GameConst.STATE_POS_HIDE);
    public bool isNoBeAttack => Has(GameConst.STATE_POS_NOTBEATTACK);
    public bool IsCharm => Has(GameConst.STATE_POS_AUTO_ATT_TARGET);
    public bool IsImmunity => Has(GameConst.STATE_POS_IMMUNITY);
    public bool IsCollecting => Has(GameConst.STATE_POS_COLLECTION);
    public bool IsMeditation => Has(GameConst.STATE_POS_MEDITATION);
    public bool isNormalAttack => Has(GameConst.STATE_POS_NORMALATTACK);
    public bool isNousepotion => Has(GameConst.STATE_POS_NOUSEPOTION);
    public bool isNouseHp => Has(GameConst.STATE_POS_NOUSEHP);
    public bool isNouseMp => Has(GameConst.STATE_POS_NOUSEMP);
    public bool isPetCanAttack => Has(GameConst.STATE_POS_PETCANATTACK);
    /// <summary>Patrols, unless the bit is set.</summary>
    public bool IsCruise => !Has(GameConst.STATE_POS_CRUISE);
    public bool IsFrozen => Has(GameConst.STATE_POS_FROZEN);
    public bool IsHookLeft => Has(GameConst.STATE_POS_HOOK_LEFT);
    public bool IsHookRight => Has(GameConst.STATE_POS_HOOK_RIGHT);
    public bool IsHook => IsHookLeft || IsHookRight;
    public bool IsStarSkill => Has(GameConst.STATE_STAR);

    /// <summary>Stunned, as the monster AI sees it.</summary>
    public bool IsVertigo { get; set; }

    /// <summary>Reads true as well while the state word says that it cannot be attacked; writing leaves that word alone.</summary>
    public bool IsUnbeatable
    {
        get => field || isNoBeAttack;
        set;
    }

    public void SetUnbeatFlag() => StateFlag |= 1u << GameConst.STATE_POS_NOTBEATTACK;
}
