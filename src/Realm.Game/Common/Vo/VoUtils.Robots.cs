/*
 * Carries the data of a PRobot over to things in the scene. ToPlayerVo builds a new PlayerVo from
 * it, while SetMonsterRobot overwrites looks, attributes and skills of a monster that exists
 * already. SetRobotAttr works apart from both, on a bare list of attributes.
 */
namespace Realm.Game.Common.Vo;

// Copies of players that the server makes up.
public static partial class VoUtils
{
    const float TileSize = 0.2f;

    public static PlayerVo? ToPlayerVo(PRobot? robot)
    {
        if (robot == null) return null;
        // The server stands above the last seven digits of the id. Its own last four digits stay
        // and the rest moves up one place: userid 200,120,000,345 gives server 20012, then 12 + 2
        // * 100,000 = 200012.
        ulong server = robot.userid / 10_000_000;
        var player = new PlayerVo
        {
            fightCamp = robot.camp,
            MasterId = robot.ownerId,
            teamId = robot.teamId,
            isMachine = true,
            Id = robot.userid,
            Name = robot.name == "" ? RoleRandomNameMode.Instance.getRandomName(robot.sex, robot.userid) : robot.name,
            servId = (uint)(server % 10_000 + server / 10_000 * 100_000),
            job = robot.job,
            Level = robot.lvl,
            vip = robot.vip,
            sex = robot.sex,
            FightPoint = robot.fightpoint,
        };
        // After job and sex, from which the weapon's address comes.
        player.WeaponId = robot.weapon;
        player.HeadId = robot.head;
        player.fashionId = robot.fashion;
        player.WingId = robot.wing;
        player.SetPetList(robot.petList);
        player.AllPetNum = robot.petList.Count;
        player.X = robot.x * TileSize;
        player.Y = robot.y * TileSize;
        player.setAttrByPBase(robot.attr, true);
        player.SetSkillList(robot.skills);
        player.refineSkills = robot.skillRefine;
        player.cultivateSkill = robot.cultivateSkill;
        player.Refine = robot.suitRefine;
        // The active list holds the equipment skills too.
        player.skills = robot.skills;
        player.custom_icon = robot.customIcon;
        if (robot.fightSpirit is [var spirit, ..])
        {
            player.NeedCreateFightSpirit = spirit;
            player.isHaveFightSpirit = true;
        }
        return player;
    }

    /// <summary>Weakens a copy for the king's war.</summary>
    public static void SetRobotAttr(List<PKeyValue64> list)
    {
        // Changes the pairs in place and cuts off the fraction, so 500 becomes 454; a second call
        // weakens the list again.
        foreach (var pair in list) pair.val = (ulong)(pair.val / 1.1f);
    }

    /// <summary>Dresses a monster as a copy of a player.</summary>
    public static void SetMonsterRobot(MonsterVo monster, PRobot robot)
    {
        monster.Name = robot.name;
        monster.job = robot.job;
        var look = BaseDataMgr.instance.GetSysRoleBaseInfo(robot.job);
        // Without a row for the job the monster keeps its model and clothes, and only the other
        // values change.
        if (look != null)
        {
            monster.ModelID = look.Model;
            monster.ClothUrl = $"Model/Role/{look.Model}/Model/{look.Model}.assetbundle";
        }
        monster.FightPoint = robot.fightpoint;
        // A copy without a weapon takes the one its job starts from in the table, or 0 if the job
        // has no row; ToPlayerVo passes the 0 on as it is.
        monster.WeaponId = robot.weapon != 0 ? robot.weapon : (uint)(look?.weapon ?? 0);
        monster.fashionId = robot.fashion;
        monster.WingId = robot.wing;
        monster.setAttrByPBase(robot.attr, false);
        monster.SetSkillList(robot.skills);
        monster.refineSkills = robot.skillRefine;
        monster.Refine = robot.suitRefine;
    }
}
