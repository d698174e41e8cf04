namespace Realm.Game.Modules.Skills;

// What the server hears of fights that this client works out.
public partial class SkillMode
{
    const byte PetKind = 3;
    const byte ChangeMp = 2;

    /// <summary>Uses of skills are timed from here, by the date and time that the device shows.</summary>
    static readonly DateTime FirstMorning = new(1970, 1, 1, 8, 0, 0);

    /// <summary>Hurts by monsters, until the next report: 0 is the local player, a pet has its id, others ten times theirs.</summary>
    readonly Dictionary<ulong, PMonHurt> monsterHurts = [];

    /// <summary>Places go as hundredths in 16 bits; the receiver reads them with their sign.</summary>
    static ushort Hundredths(float value) => unchecked((ushort)(int)(value * 100));

    public void SendHeroUseSkill(ActionDisplay me, byte type, uint skillid, ActionDisplay? enemy)
    {
        var (from, to) = (me.Position, enemy?.Position ?? Vector3.Zero);
        SendHeroUseSkill(me.ID, type, skillid, Hundredths(from.X), Hundredths(from.Y), (ushort)me.GetDirect(), Hundredths(to.X), Hundredths(to.Y));
    }

    public void SendHeroUseSkill(ulong id, byte type, uint skillid, ushort x, ushort y, ushort angle, ushort targetX, ushort targetY)
    {
        bool pet = type == PetKind;
        Send(Module_13.write_13_11(pet ? 0 : id, type, pet ? id : 0, skillid, x, y, angle, targetX, targetY, (ulong)(Platform.Clocks.Device().DateTime - FirstMorning).TotalMilliseconds));
    }

    public void SendHeroSkillDamageList(List<PHurt> damage)
    {
        Send(Module_13.write_13_12(damage));
        damage.Clear();
    }

    public void SendAbsorbHp(byte type, ulong id, ulong addHp) => Send(Module_13.write_13_15(type, id, addHp));
    public void SendChangeOtherMp(ulong id, uint mp) => Send(Module_13.write_13_19(id, ChangeMp, mp));
    public void AddCrystalShield(uint skillId, uint petId, ushort x, ushort y, ulong hp) => Send(Module_13.write_13_16(skillId, x, y, hp));
    public void RemoveCrystalShield() => Send(Module_13.write_13_17());

    public void SendPullOther(uint skillId, List<PPullObject> list)
    {
        Send(Module_13.write_13_29(skillId, list));
        list.Clear();
    }

    public void CacheSyncMonHurt(BaseRoleVo vo, ulong cutHp, DamageParms param)
    {
        ulong key = vo switch { PetVo => vo.Id, MeVo => 0, _ => vo.Id * 10 };
        if (!monsterHurts.TryGetValue(key, out var record)) monsterHurts.Add(key, record = new PMonHurt { id = key });
        record.hurt += cutHp;
        record.force += param.cutForce;
        record.elementStrength += param.shield;
    }

    public void SendMonHurt()
    {
        if (monsterHurts.Count == 0) return;
        Send(Module_13.write_13_28([.. monsterHurts.Values]));
        monsterHurts.Clear();
    }

    public void ClearMonHurtCache() => monsterHurts.Clear();
}
