/*
 * Sends a hit to the server under a running number, keeps its ActionVo in actionDic under that
 * number, and applies the results when the reply brings the number back. GetTypeByVo and
 * GetDisplay share the same kind codes, so a fighter sent as a kind and an id can be found again
 * as a display.
 */
namespace Realm.Game.Modules.Skills;

// Hits that the server works out instead of this client; off unless a script sets it so.
public partial class SkillControl
{
    const byte Me = 1, Pet = 2, Monster = 3, Player = 4;

    /// <summary>Hits that wait for their result, by number.</summary>
    public readonly Dictionary<uint, ActionVo> actionDic = [];
    uint oid;

    public static byte GetTypeByVo(DisplayVo vo) => vo switch { MeVo => Me, PetVo => Pet, MonsterVo => Monster, PlayerVo => Player, _ => 0 };

    static ActionDisplay? GetDisplay(byte kind, ulong id) => kind switch
    {
        Me => AppMap.Instance.me,
        Pet => AppMap.Instance.GetPet(id.ToString()),
        Monster => AppMap.Instance.GetMonster(id.ToString()),
        Player => AppMap.Instance.GetPlayer(id.ToString()),
        _ => null,
    };

    public void ComputeDamageByServer(BaseRoleVo att, BaseRoleVo def, uint skillId, ActionVo attackVo)
    {
        Send(Module_13.write_13_39(oid, att.Id, GetTypeByVo(att), skillId, [new PFightTarget { id = def.Id, type = GetTypeByVo(def) }]));
        actionDic[oid] = attackVo;
        oid++;
    }

    void Fun_13_39(INetData data)
    {
        var msg = data.Read<SkillFightMsg_13_39>();
        // The entry is taken out before the code is checked, so a refused hit does not stay
        // behind. For an unknown number attack is null: HP and death are still applied, but
        // BeAttacked is skipped.
        actionDic.Remove(msg.oid, out var attack);
        if (msg.code != 0) return;
        foreach (var result in msg.result) ProcessFightResult(result, attack);
    }

    static void ProcessFightResult(PFightResult result, ActionVo? attack)
    {
        const ushort critical = 1, dodged = 2;
        if (GetDisplay(result.type, result.id) is not { BaseRoleVo: { } vo } display) return;
        display.CurHp = result.hp;
        if (result.hp == 0) display.DoDeath();
        if (attack != null) display.BeAttacked(attack);
        if (result.isShow == 1)
            DamageCheck.Instance.AddHubView(display, vo, result.reduceHp, result.effect == dodged, result.effect == critical, false, HeadInfoItemType.HP, false, null);
    }
}
