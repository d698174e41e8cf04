/*
 * A death caused by another hero reaches Note, which updates the victim's list and sends it anew.
 * Stored entries hold just ids, counts and times; names, levels and looks are read from the other
 * hero whenever the list is sent.
 */
namespace Realm.Practice.Features;

/// <summary>Who has killed a hero, how often, and when last.</summary>
public sealed class Enemies : PracticeFeature
{
    const int MostEnemies = 50;

    sealed record Enemy(ulong Id, uint Kills, uint LastKill);

    sealed class Grudges
    {
        /// <summary>The latest first.</summary>
        public List<Enemy> Enemies { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_7_22>((hero, _) => SendList(hero));
        On<Request_7_23>((hero, request) => hero.Send(Reply_7.write_7_23(Forgive(hero, request.roleId), request.roleId)));
        When<Died>(died =>
        {
            if (died.Killer is { } killer && killer != died.Hero) Note(died.Hero, killer);
        });
        // The words are joined again because a name may contain spaces.
        Order("enemy NAME", "notes a defeat by somebody", (hero, words) =>
            Note(hero, World.Heroes.Find(string.Join(' ', words)) ?? throw new ArgumentException("Nobody has this name.")));
    }

    void Note(Hero hero, Hero killer)
    {
        if (hero.IsWanderer) return;
        var grudges = hero.State<Grudges>();
        uint kills = grudges.Enemies.Find(enemy => enemy.Id == killer.Id)?.Kills ?? 0;
        // The killer's old entry is left out before the cut, so nobody is listed twice and at most
        // 50 remain. A killer with 2 kills moves to the front with 3.
        grudges.Enemies =
            [new(killer.Id, kills + 1, World.Timestamp), .. grudges.Enemies.Where(enemy => enemy.Id != killer.Id).Take(MostEnemies - 1)];
        Other<Bulletins>().Post(hero, Bulletins.Chronicle, $"You were defeated by {Mail.Name(killer)}.");
        SendList(hero);
    }

    /// <summary>
    /// The count goes with the entry, so a later defeat by the same hero starts again at 1.
    /// </summary>
    static ushort Forgive(Hero hero, ulong id) =>
        hero.State<Grudges>().Enemies.RemoveAll(enemy => enemy.Id == id) > 0 ? ResultCodes.Done : Friends.Refused.NoSuchPlayer;

    void SendList(Hero hero) =>
        hero.Send(Reply_7.write_7_22(false, [.. hero.State<Grudges>().Enemies.Select(Record).OfType<PRelationEnemy>()]));

    PRelationEnemy? Record(Enemy enemy)
    {
        // Somebody who is not found is left out of the list that is sent, while the stored entry
        // remains.
        if (World.Heroes.Find(enemy.Id) is not { } other) return null;
        var seen = Friends.Near(other);
        return new()
        {
            roleId = other.Id, name = seen.name, job = seen.job, lvl = seen.lvl, guildName = seen.guildName, hate = enemy.Kills,
            killTime = enemy.LastKill, isOnline = other.IsOnline ? (byte)1 : (byte)0, customIcon = seen.customIcon,
            fightpoint = (uint)Math.Min(seen.fightpoint, uint.MaxValue),
        };
    }
}
