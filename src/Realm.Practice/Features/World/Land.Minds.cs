using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// What monsters do by themselves.
sealed partial class Land
{
    const int Sight = 26, Leash = 70;

    /// <summary>Monsters of a synchronised place look for somebody, run after them, bite, and go home when it is too far.</summary>
    void Hunt(Place place)
    {
        if (!place.IsSynchronised) return;
        foreach (var beast in place.Beasts.Values)
        {
            if (beast.Prey != null && !IsFair(beast.Prey) || Math.Abs(beast.X - beast.Home.X) > Leash) beast.Prey = null;
            beast.Prey ??= place.Heroes.Find(hero => IsFair(hero) && Math.Abs(hero.Character.X - beast.X) < Sight && Math.Abs(hero.Character.Y - beast.Y) < 8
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
            var skill = NextSkill(beast);
            // A large monster reaches as much farther.
            int reach = (skill?.mon_spacing ?? 4) * Math.Max(100, (int)beast.Kind.model_radio) / 100;
            // Beside its prey, not in it; a pack spreads to both sides and over the rows.
            bool left = beast.X < prey.X;
            int before = place.Beasts.Values.Count(other => other.Prey == beast.Prey && other.Id < beast.Id && other.X < prey.X == left);
            bool crosses = before > place.Beasts.Values.Count(other => other.Prey == beast.Prey && other.X < prey.X != left);
            int apart = Math.Abs(prey.X - beast.X), beside = prey.X + (left != crosses ? 1 - reach : reach - 1), row = prey.Y + (int)(beast.Id % 3) - 1;
            bool ready = time >= beast.NextAttack && skill != null;
            if (apart > reach - 1 || Math.Abs(prey.Y - beast.Y) > 1 || !ready && (crosses || apart < Math.Min(reach - 2, Room)))
                Step(place, beast, beside, place.Plan.CanStand(beside, row) ? row : prey.Y, 4);
            else if (ready) Use(place, beast, skill!, prey.X, prey.Y);
        }

        bool IsFair(Hero hero) => !hero.Dead && !place.Plan.IsSafe(hero.Character.X, hero.Character.Y);
    }

    /// <summary>The last of its skills that has cooled down; else the first, its plain blow.</summary>
    SysSkillBaseVo? NextSkill(Beast beast)
    {
        SysSkillBaseVo? chosen = null;
        foreach (string entry in beast.Kind.skill_ids.Trim('[', ']').Split(','))
            if (uint.TryParse(entry, out uint id) && (chosen == null || time >= beast.ReadyAt.GetValueOrDefault(id))) chosen = Rules.Row<SysSkillBaseVo>(id) ?? chosen;
        return chosen;
    }

    /// <summary>It stands still until the blow is over, however long it warns of it.</summary>
    void Use(Place place, Beast beast, SysSkillBaseVo skill, ushort x, ushort y)
    {
        double warning = skill.warn_prolong_time / 1000.0;
        beast.NextStep = time + warning + 1;
        beast.NextAttack = time + warning + 2;
        beast.ReadyAt[(uint)skill.id] = time + skill.cd / 1000.0;
        place.Send(Reply_13.write_13_9(beast.Id, (uint)skill.id, beast.X, beast.Y, x, y));
    }

    static void Step(Place place, Beast beast, int x, int y, int most = 6)
    {
        int column = beast.X + Math.Clamp(x - beast.X, -most, most), line = beast.Y + Math.Clamp(y - beast.Y, -most, most);
        if (!place.Plan.CanStand(column, line) || (column, line) == (beast.X, beast.Y)) return;
        (beast.X, beast.Y) = ((ushort)column, (ushort)line);
        place.Send(Reply_4.write_4_9(beast.Id, beast.X, beast.Y, (ushort)(beast.Kind.speed.Length > 0 ? beast.Kind.speed[0] : 1300)));
    }
}
