/*
 * Remembers one monster id and lets the player, or on a blood task the team members found on the
 * map, catch that monster's blood. ShowBloodMonster stores the id before anything else, because
 * both catching methods find the display through it. RemoveBloodMonster sets it back to 0, which
 * means that no monster is asked for.
 */
namespace Realm.Game.Scene.Entry;

// The monster whose blood a quest asks for.
public sealed partial class MonsterMgr
{
    HashSet<string>? bloodMonster;
    uint curBloodMonster;

    public void InitBloodMonster() => bloodMonster ??= [];
    /// <summary>
    /// Entries read map_monster, so monster 7 on map 12 is 12_7, and map id 0 stands for the
    /// current map.
    /// </summary>
    public bool IsBloodMonster(uint monsterId, uint mapId) =>
        bloodMonster?.Contains($"{(mapId == 0 ? MapParser.Instance.MapId : mapId)}_{monsterId}") ?? false;

    public void ShowBloodMonster(uint monsterId)
    {
        curBloodMonster = monsterId;
        if (MapParser.Instance.IsBloonTask) TeamCatchBlood();
        else MapSteps.After(0.1f, CatchBloodMonster);
    }

    MonsterDisplay? FindBloodMonster() => curBloodMonster == 0 ? null : AppMap.Instance.FindMonster(curBloodMonster);

    public void CatchBloodMonster()
    {
        if (FindBloodMonster() is { } monster) AppMap.Instance.me?.CatchBlood(monster);
    }

    /// <summary>All of the player's team who are here take part.</summary>
    public void TeamCatchBlood()
    {
        if (FindBloodMonster() is not { } monster) return;
        // Without team data the loop is empty, and not even the player catches.
        foreach (var member in TeamMode.Instance.MyTeamInfo?.list ?? [])
        {
            if (member.id == MeVo.instance.Id)
            {
                if (BloodTaskMode.Instance.TeamTaksTimes < 1) MessageManager.Show(Word("MonsterMgr_100"));
                else MainView.Instance.learnBloonTime = 5;
            }
            AppMap.Instance.GetRoleDisplay(member.id)?.CatchBlood(monster);
        }
    }

    public void RemoveBloodMonster(MonsterDisplay mon)
    {
        curBloodMonster = 0;
        RemoveMonster(mon.ID.ToString());
    }
}
