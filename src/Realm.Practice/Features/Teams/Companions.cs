namespace Realm.Practice.Features;

/// <summary>
/// Members without a client: robots, and the wanderers of a team. In a dungeon one player's client makes them walk and fight, and the
/// world passes that on to the others.
/// </summary>
sealed class Companions : PracticeFeature
{
    const ulong FirstRobot = 500_000_000;
    const int Jobs = 3;
    const ulong TenPercent = 1000;

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        Claim<Request_4_18>((hero, walk) => Drives(hero, walk.id),
            (hero, walk) => hero.Place!.Send(Reply_4.write_4_18(walk.id, walk.paths, walk.type), except: hero));
        Claim<Request_13_11>((hero, use) => use.type == ActorKind.Player && Drives(hero, use.id), (hero, use) => hero.Place!.Send(
            Reply_13.write_13_11(use.id, use.type, 0, use.skillId, use.x, use.y, use.angle, use.targetX, use.targetY), except: hero));
    }

    bool Drives(Hero hero, ulong id) => id != hero.Id && hero.Place?.Rules is TeamRules && Teams.Of(hero) is { } team
        && Driver(team) == hero && (team.Robots.Contains(id) || team.Members.Contains(id) && World.Heroes.Find(id)!.IsWanderer);

    /// <summary>The first player who is in the dungeon, or else the first who plays.</summary>
    public Hero? Driver(Team team) => Teams.Members(team).Where(member => member.Session != null)
        .OrderByDescending(member => Other<TeamRuns>().IsInside(team, member)).FirstOrDefault();

    /// <summary>Gives each free place to a robot, of a job that the team still lacks where there is one.</summary>
    public void Fill(Team team)
    {
        List<int> jobs = [.. Teams.Members(team).Select(member => (int)member.Character.Job), .. team.Robots.Select(JobOf)];
        for (ulong serial = 0; !team.IsFull; serial++)
        {
            int job = Enumerable.Range(1, Jobs).MinBy(one => jobs.Count(taken => taken == one));
            ulong id = FirstRobot + serial * Jobs + (ulong)job - 1;
            if (team.Robots.Contains(id)) continue;
            team.Robots.Add(id);
            jobs.Add(job);
        }
    }

    static int JobOf(ulong robot) => (int)((robot - FirstRobot) % Jobs) + 1;

    public List<PRobot> Records(Team team)
    {
        if (Driver(team) is not { } driver) return [];
        return
        [
            .. Teams.Members(team).Where(member => member.IsWanderer).Select(wanderer => Prepare(Copies.Of(wanderer), team, driver)),
            .. team.Robots.Select(id => Prepare(Robot(id, driver), team, driver)),
        ];
    }

    PRobot Robot(ulong id, Hero driver)
    {
        var robot = Copies.Stranger(World, id, JobOf(id));
        (robot.sex, robot.lvl, robot.fightpoint) = ((byte)(1 + id % 2), driver.Level, driver.Attributes.Power);
        return robot;
    }

    static ulong StrongestAt(ulong level) => 40 + 9 * level;

    /// <summary>What a companion brings to a blow whose client this hero's is; null for anybody else.</summary>
    public Attributes? StrengthOf(Hero hero, ulong id)
    {
        if (!Drives(hero, id)) return null;
        var strength = new Attributes();
        strength.Add(Attr.AttackMax, StrongestAt(hero.Level));
        return strength;
    }

    /// <summary>As strong as the player whom it helps is meant to be at its level, and hard to kill: it cannot dodge.</summary>
    static PRobot Prepare(PRobot copy, Team team, Hero driver)
    {
        ulong level = driver.Level, hp = 1500 + 200 * level;
        Dictionary<uint, ulong> own = new()
        {
            [Attr.Hp] = hp, [Attr.HpNow] = hp,
            [Attr.AttackMin] = 30 + 7 * level, [Attr.AttackMax] = StrongestAt(level), [Attr.Defence] = 16 + 3 * level,
        };
        foreach (var pair in copy.attr) pair.val = own.GetValueOrDefault(pair.key, pair.val);
        // It does not run off red ground.
        copy.attr.Add(new() { key = Attr.MostHurt, val = TenPercent });
        (copy.ownerId, copy.teamId, copy.petList) = (driver.Id, team.Id, []);
        return copy;
    }
}
