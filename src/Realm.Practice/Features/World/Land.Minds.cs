using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// What monsters and the other "players" do by themselves.
sealed partial class Land
{
    const int PlayerType = 100;
    const int Sight = 26, Leash = 70;

    static readonly (string Name, byte Job, byte Sex, ushort Level)[] company =
    [
        ("Brindle", 1, 1, 9), ("Maren", 2, 2, 12), ("Tobin", 3, 1, 7), ("Ysolde", 3, 2, 15), ("Corvin", 2, 1, 11), ("Petra", 1, 2, 18),
    ];

    /// <summary>Lets some company into a place: more in town, a few in the fields.</summary>
    void Invite(Place place)
    {
        int first = (int)(place.Map % 3) * 2;
        for (int i = 0; i < (place.Row.type == 1 ? company.Length : 2); i++)
        {
            var (name, job, sex, level) = company[(first + i) % company.Length];
            uint weapon = 101_000_101u + job * 100_000u;
            var (x, y) = place.Plan.Arrival();
            place.Wanderers.Add(new(500_000 + (ulong)(first + i) % (ulong)company.Length + place.Map % 100 * 100ul, name, job, sex, level, weapon, Hair(first + i))
            {
                X = Ground(place, x + 8 + i * 7, y, out ushort row), Y = row, NextStep = time + 1 + i,
            });
        }
    }

    /// <summary>One of the hair styles of the tables; 0 is the usual one of job and sex.</summary>
    uint Hair(int turn)
    {
        const int HairPiece = 4;
        var styles = Rules.Rows<SysWardrobe>().Where(piece => piece.type == HairPiece).ToArray();
        return styles.Length == 0 ? 0 : (uint)styles[turn * 7 % styles.Length].id;
    }

    // The walkable tile that is nearest to a wish, row by row.
    static ushort Ground(Place place, int x, int y, out ushort row)
    {
        x = Math.Clamp(x, 1, Math.Max(1, place.Plan.Columns - 2));
        for (int off = 0; off < place.Plan.Rows; off++)
            foreach (int near in (ReadOnlySpan<int>)[y + off, y - off])
                if (place.Plan.CanStand(x, near))
                {
                    row = (ushort)near;
                    return (ushort)x;
                }
        row = (ushort)Math.Max(0, y);
        return (ushort)x;
    }

    void Wander(Place place)
    {
        foreach (var one in place.Wanderers)
        {
            if (time < one.NextStep) continue;
            one.NextStep = time + 2.5 + world.Chance.NextDouble() * 5;
            var near = place.Beasts.Values.Where(beast => Math.Abs(beast.X - one.X) < 30).MinBy(beast => Math.Abs(beast.X - one.X));
            if (near != null && Math.Abs(near.X - one.X) <= (one.Job == 1 ? 7 : 22) && Math.Abs(near.Y - one.Y) < 3)
            {
                Cast(place, one, near);
                continue;
            }
            int goal = near != null ? near.X - Math.Sign(near.X - one.X) * (one.Job == 1 ? 5 : 15) : one.X + world.Chance.Next(-22, 23);
            Walk(place, one, Ground(place, goal, near?.Y ?? one.Y + world.Chance.Next(-3, 4), out ushort row), row);
        }
    }

    static void Walk(Place place, Wanderer one, ushort x, ushort y)
    {
        // Column by column over open ground; a wall ends the walk.
        var path = new List<PPath>();
        int steps = Math.Max(Math.Abs(x - one.X), Math.Abs(y - one.Y));
        var (fromX, fromY) = (one.X, one.Y);
        for (int step = 1; step <= steps; step++)
        {
            int column = fromX + (x - fromX) * step / steps, line = fromY + (y - fromY) * step / steps;
            if (!place.Plan.CanStand(column, line)) break;
            (one.X, one.Y) = ((ushort)column, (ushort)line);
            if (step % 5 == 0 || step == steps) path.Add(new() { x = (ushort)(column * 20 + 10), y = (ushort)(line * 20 + 10) });
        }
        if (path.Count > 0) place.Send(Reply_4.write_4_18(one.Id, path, PlayerType));
    }

    void Cast(Place place, Wanderer one, Beast target)
    {
        var basic = Rules.Rows<SysSkillBaseVo>().FirstOrDefault(skill => skill.job == one.Job && skill.is_normal_attack);
        if (basic == null) return;
        one.NextStep = time + 1.2;
        place.Send(Reply_13.write_13_11(one.Id, KindPlayer, 0, (uint)basic.id, (ushort)(one.X * 20 + 10), (ushort)(one.Y * 20 + 10),
            target.X < one.X ? (ushort)4 : (ushort)2, (ushort)(target.X * 20 + 10), (ushort)(target.Y * 20 + 10)));
        if (place.IsSynchronised) Wound(place, target, (ulong)(40 + world.Chance.Next(40)), null);
    }

    /// <summary>Monsters of a synchronised place look for somebody, run after them, bite, and go home when it is too far.</summary>
    void Hunt(Place place)
    {
        if (!place.IsSynchronised) return;
        foreach (var beast in place.Beasts.Values)
        {
            if (beast.Prey is { Dead: true } || Math.Abs(beast.X - beast.Home.X) > Leash) beast.Prey = null;
            beast.Prey ??= place.Heroes.Find(hero => !hero.Dead && Math.Abs(hero.Character.X - beast.X) < Sight && Math.Abs(hero.Character.Y - beast.Y) < 8
                && Math.Abs(hero.Character.X - beast.Home.X) < Leash);
            if (time < beast.NextStep) continue;
            if (beast.Prey == null)
            {
                beast.NextStep = time + 3 + world.Chance.NextDouble() * 4;
                Step(place, beast, beast.Home.X + world.Chance.Next(-6, 7), beast.Home.Y);
                continue;
            }
            beast.NextStep = time + 0.5;
            var prey = beast.Prey.Character;
            uint skill = uint.TryParse(beast.Kind.skill_ids.Trim('[', ']').Split(',')[0], out uint first) ? first : 0;
            int reach = (int)(Rules.Row<SysSkillBaseVo>(skill)?.mon_spacing ?? 4);
            if (Math.Abs(prey.X - beast.X) > reach - 1 || Math.Abs(prey.Y - beast.Y) > 1)
                Step(place, beast, prey.X - Math.Sign(prey.X - beast.X) * (reach - 2), prey.Y, 4);
            else if (time >= beast.NextAttack && skill != 0)
            {
                beast.NextAttack = time + 1.8;
                place.Send(Reply_13.write_13_9(beast.Id, skill, beast.X, beast.Y, prey.X, prey.Y));
            }
        }
    }

    static void Step(Place place, Beast beast, int x, int y, int most = 6)
    {
        int column = beast.X + Math.Clamp(x - beast.X, -most, most), line = beast.Y + Math.Clamp(y - beast.Y, -most, most);
        if (!place.Plan.CanStand(column, line) || (column, line) == (beast.X, beast.Y)) return;
        (beast.X, beast.Y) = ((ushort)column, (ushort)line);
        place.Send(Reply_4.write_4_9(beast.Id, beast.X, beast.Y, (ushort)(beast.Kind.speed.Length > 0 ? beast.Kind.speed[0] : 1300)));
    }
}
