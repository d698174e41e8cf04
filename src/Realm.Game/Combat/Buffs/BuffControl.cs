/*
 * Carries buff messages between the server and the fight. The request methods pack their arguments
 * and send them, while the handlers registered in NetListener read an answer and pass it to
 * BuffMode, which changes the actors. BuffMode calls back here to report buffs put on or taken
 * off, and BuffEffect to report HP gained or lost.
 */
namespace Realm.Game.Combat.Buffs;

/// <summary>Server traffic of the buffs.</summary>
public sealed class BuffControl : BaseControl<BuffControl>
{
    public const byte UPDATE_ADD_HP = 1;
    public const byte UPDATE_REDUCE_HP = 2;

    const byte ByMonster = 1, ByPlayer = 2, ByPet = 3;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_3_2, ReceiveMeBuffInfo);
        AppNet.main.addCMD(CMD.CMD_35_5, BuffUpdateState);
        AppNet.main.addCMD(CMD.CMD_13_14, AddBuffForPet);
        // Harmless if it has run before, since InitConfig writes the same bits under the same
        // keys.
        BuffMode.Instance.InitConfig();
    }

    // ---- requests

    public void RequestBuffList() => Send(Module_3.write_3_2());

    public void AddBuff(byte obj_type, ulong objId, uint buffid, int lvl, uint skillId, byte actorType, ulong actorId, ulong args) =>
        Send(Module_35.write_35_2(obj_type, objId, buffid, (ushort)lvl, skillId, actorType, actorId, args));

    public void RemoveBuff(byte obj_type, ulong objId, uint buffid) => Send(Module_35.write_35_4(obj_type, objId, buffid));

    /// <summary>HP that a buff gave or took; type 2 is the player, 3 the player's pet.</summary>
    public void BuffUpdateHpMp(byte type, ulong petId, byte opt, ulong diff) => Send(Module_35.write_35_7(type, petId, opt, diff));

    public void SendPetBuff(uint petId, ulong rid, uint buffId, int buffLevel, BaseDisplay attDisplay)
    {
        // Whatever is neither pet nor monster goes out as a player. A pet with ID 77 sends 3, 77,
        // 77; a monster with ID 77 sends 1, 77, 0.
        byte kind = attDisplay.Type switch { DisplayType.PET => ByPet, DisplayType.MONSTER => ByMonster, _ => ByPlayer };
        Send(Module_13.write_13_14(rid, buffId, (ushort)buffLevel, kind, attDisplay.ID, kind == ByPet ? attDisplay.ID : 0));
    }

    // ---- answers

    void ReceiveMeBuffInfo(INetData data)
    {
        var msg = data.Read<RoleListMsg_3_2>();
        BuffMode.Instance.SetMeBuff(msg.list);
        // SetMeBuff has by now turned the val of timed records in this same list from seconds into
        // thousandths, so the order of the two calls decides which unit arrives here.
        if (MapParser.Instance.IsDarkBoss) DarkBossBattleModel.Instance.UpdateBelongerBuff(msg.list);
    }

    void BuffUpdateState(INetData data)
    {
        var reply = data.Read<BuffUpdateStateMsg_35_5>();
        BuffMode.Instance.UpdateStateFlag(reply.type, reply.objectId, reply.state);
    }

    void AddBuffForPet(INetData data)
    {
        var reply = data.Read<SkillPetBuffMsg_13_14>();
        var map = AppMap.Instance;
        if (map.GetPetByPlayID(reply.actorId) is not { } pet) return;
        string id = reply.actorId.ToString();
        BaseDisplay? by = reply.actorType switch
        {
            ByMonster => map.GetMonster(id),
            ByPlayer => map.GetPlayer(id),
            ByPet => map.GetPet(id),
            _ => null,
        };
        // An unknown actorType leaves the source null and the buff is still put on. The stars
        // lengthen it in MakePBuff.
        BuffMode.Instance.AddBuff(reply.buffId, reply.level, pet, false, by, 0, new BuffParm { petEvolution = reply.petStar });
    }
}
