namespace Realm.Game.Combat.Buffs;

/// <summary>Server traffic of the buffs.</summary>
public sealed class BuffControl : BaseControl<BuffControl>
{
    public const byte UPDATE_ADD_HP = 1;
    public const byte UPDATE_REDUCE_HP = 2;

    public void RequestBuffList() { } // TODO
    public void AddBuff(byte obj_type, ulong objId, uint buffid, int lvl, uint skillId, byte actorType, ulong actorId, ulong args) { } // TODO
    public void RemoveBuff(byte obj_type, ulong objId, uint buffid) { } // TODO
    public void BuffUpdateHpMp(byte type, ulong petId, byte opt, ulong diff) { } // TODO
    public void SendPetBuff(uint petId, ulong rid, uint buffId, int buffLevel, BaseDisplay attDisplay) { } // TODO
}
