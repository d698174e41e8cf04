/*
 * Lets a hero duel a copy of any other hero, wherever that one is. The request checks both, saves
 * the foe in Bout and hands over to Duels; the ring's outcome comes back through RingOfContest to
 * Announce, which finds the foe in Bout again.
 */
namespace Realm.Practice.Features;

/// <summary>Anybody may challenge anybody to a duel, also who is away. It pays nothing but a line in the chat.</summary>
sealed class Contests : PracticeFeature
{
    internal static class Refused
    {
        public const ushort Oneself = 57201, IsBusy = 57202, Nobody = 57203;
    }

    const uint Ring = 33, Victory = 30;
    const byte Won = 0, Beaten = 1;

    sealed class Bout
    {
        public ulong Foe { get; set; }
    }

    sealed class RingOfContest(PracticeWorld world, Contests contests) : RingRules(world)
    {
        protected override bool ReportsTimeUp => true;
        protected override double Farewell => 30;
        protected override void Decided(Hero hero, bool won) => contests.Announce(hero, won);
        protected override void Show(Hero hero, bool won) => hero.Send(Reply_172.write_172_2(ResultCodes.Done, won ? Won : Beaten));
    }

    protected override void Register()
    {
        On<Request_172_1>((hero, wish) =>
        {
            var foe = World.Heroes.Find(wish.id);
            // The first reason that applies is told. A hero who is in no place at all counts as
            // busy, just like one in a dungeon.
            ushort code = foe == null ? Refused.Nobody : foe == hero ? Refused.Oneself : hero.Place is not { Rules.IsDungeon: false } ? Refused.IsBusy : ResultCodes.Done;
            if (code != ResultCodes.Done)
            {
                hero.Send(Reply_172.write_172_1(code, new()));
                return;
            }
            // Saved before the duel begins, since Announce has no other way to know the foe.
            hero.State<Bout>().Foe = foe!.Id;
            Other<Duels>().Begin(hero, Ring, Copies.Of(foe), copy => Reply_172.write_172_1(code, copy));
        });
        On<Request_172_2>((hero, report) => (hero.Place?.Rules as RingOfContest)?.Report(hero, report.result == Won));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Ring ? new RingOfContest(World, this) : null;

    /// <summary>By the link others try their luck with the winner, and so may the loser.</summary>
    void Announce(Hero hero, bool won)
    {
        // The foe may be gone by the end of the duel; then nothing is announced.
        if (World.Heroes.Find(hero.State<Bout>().Foe) is not { } foe) return;
        // If no new call can begin, only the hero hears of it and no rumor goes out.
        if (Calls.Begin(hero, CallKind.Contest) != ResultCodes.Done)
        {
            Broadcasts.Tell(hero, "Everybody is still talking about your last contest. This one stays between the two of you.");
            return;
        }
        // The result is the challenger's, so a lost duel names the foe as winner.
        var (winner, loser) = won ? (hero, foe) : (foe, hero);
        Other<Broadcasts>().Rumor(Victory, Broadcasts.Role(winner), Broadcasts.Role(loser), [$"{winner.Id}"]);
    }
}
