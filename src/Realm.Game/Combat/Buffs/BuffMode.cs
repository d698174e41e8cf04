namespace Realm.Game.Combat.Buffs;

/// <summary>Puts buffs on actors, lets them work and run out.</summary>
public sealed partial class BuffMode : BaseMode<BuffMode>
{
    public const int UPDATE_SYS_BUFF = 1;
    /// <summary>The local player's list was replaced.</summary>
    public const int UPDATE_ME_BUFF = 1000;
    /// <summary>One of the local player's buffs ran out.</summary>
    public const int REMOVE_ME_BUFF = 2000;

    public const int BUFF_ALL = 1;
    public const int BUFF_ALL_BUFF = 2;
    public const int BUFF_ALL_DEBUFF = 3;

    public const uint BUFFID_UNBEAT = 100011;
    public const uint BUFFID_CHARM = 100033;
    public const uint BUFFID_DAMAGE_SHARE = 100064;
    public const uint BUFFID_BLOOD = 410001;
    public const uint BUFFID_FIGHTER = 410002;

    /// <summary>The local player's list has arrived.</summary>
    public bool BuffInit;

    public void AddBuff(uint buffId, uint level, ActionDisplay actionDisplay, bool needSyn, BaseDisplay? attDisplay, uint skillId, BuffParm? parm) { } // TODO
    public void AddBuff(SysBuffVo buffVo, ActionDisplay actionDisplay, bool needSyn, BaseDisplay? attDisplay, uint skillId, BuffParm? parm) { } // TODO
    public BuffData MakePBuff(SysBuffVo buffVo, BuffParm? parm) => new(new PBuff()); // TODO
    public void RemoveBuff(uint buffID, ActionDisplay actionDisplay, bool needSyn, uint lvl) { } // TODO
    public void RemoveAllBuff(ActionDisplay actionDisplay, int removeType, int rate) { } // TODO
    public void AwakeAfterBeAttack(ActionDisplay actionDisplay, bool needSyn) { } // TODO
    public void BuffListChange(ActionDisplay actionDisplay, List<uint> buffList) { } // TODO
    public void BuffListChange(BaseRoleVo rolevo, List<uint> buffList) { } // TODO
    public void SetMeBuff(List<PBuff> mebuff) { } // TODO
    public void UpdateStateFlag(byte type, ulong objId, uint flag) { } // TODO
    public uint GetBuffStateFlag(int buffAttrId) => 0; // TODO
    public void CheckBuffTriggerSkill(uint buffId, uint lv, ActionDisplay? actionDisplay, bool isAdd) { } // TODO

    /// <summary>Every second frame of the game.</summary>
    public void Update() { } // TODO
}
