/*
 * Decides whether one player may attack another. CheckEmenyByFightMode first rules out missing
 * players, the player himself and pairs of owner and follower, then looks at strike-back rights
 * and the team for the local player's side, and then at the map's fight mode. The modes PVP and
 * DarkBoss also ask CheckIsSameGuildOrTeam.
 */
namespace Realm.Game.Modules.Skills;

// Who may attack whom.
public partial class SkillMode
{
    public bool CheckEmenyByFightMode(PlayerVo? atk, PlayerVo? beAtk)
    {
        if (atk == null || beAtk == null || atk == beAtk || beAtk.followOwnerId != 0 && beAtk.followOwnerId == atk.Id) return false;
        if (atk.followOwnerId != 0 && atk.followOwnerId == beAtk.Id || atk.followMasterId != 0 && atk.followMasterId == beAtk.Id) return false;
        var map = MapParser.Instance;
        bool mySide = atk == MeVo.instance || atk.followMasterId != 0 && atk.followMasterId == MeVo.instance.Id;
        if (mySide)
        {
            // This comes before the team check, so a player who may be struck back stays open to
            // attack even on a team map.
            if (BackKillFlags.Contains(beAtk.Id)) return true;
            if (map.MapVo is { team_num_min: not 0 } && TeamMode.Instance.CheckTeamMember(beAtk.Id)) return false;
        }
        if (map.fightMode == FightMode.GUILD && atk.Id == beAtk.Id) return false;
        // Guild 0 means no guild, so in GUILD mode two players without one are enemies. SERV_GUILD
        // compares the bare ids instead: there 0 equals 0, and the same two are enemies only if
        // their servers differ.
        bool otherGuild = atk.guildId == 0 || beAtk.guildId == 0 || atk.guildId != beAtk.guildId;
        bool enemies = map.fightMode switch
        {
            FightMode.NORMAL or FightMode.CAMP => atk.fightCamp != beAtk.fightCamp,
            FightMode.ALL => true,
            FightMode.GUILD => otherGuild,
            FightMode.SERV => atk.servId != beAtk.servId,
            FightMode.SERV_GUILD => atk.servId != beAtk.servId || atk.guildId != beAtk.guildId,
            FightMode.PVP => !map.IsDarkBoss && (map.IsZazeDoorBoss && ZazeDoorBossMode.Instance.IsOcuppier(beAtk.Id)
                || beAtk.FightMode is FightMode.PVP or FightMode.DarkBoss) && !CheckIsSameGuildOrTeam(atk, beAtk),
            FightMode.DarkBoss => !map.IsDarkBoss && beAtk.FightMode == FightMode.PVP && !CheckIsSameGuildOrTeam(atk, beAtk),
            _ => false,
        };
        // Where several servers fight for a boss they have a rule of their own.
        return enemies || mySide && WorldServerModel.Instance.CanAttack(beAtk, false);
    }

    public bool CheckIsSameGuildOrTeam(PlayerVo atk, PlayerVo beAtk)
    {
        if (atk.guildId == 0 || beAtk.guildId == 0) return false;
        var target = AppMap.Instance.me?.AttackRoleDis;
        if (target != null && beAtk.TeamId == MeVo.instance.TeamId) return false;
        return atk.guildId == beAtk.guildId && (target == null || beAtk.Id != target.ID);
    }
}
