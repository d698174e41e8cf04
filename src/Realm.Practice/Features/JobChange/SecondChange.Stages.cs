namespace Realm.Practice.Features;

// The gathering place, and the four stages that teams enter from there.
partial class SecondChange
{
    const uint GatheringPlace = 25007, FirstStage = 25008, LastStage = 25011, Town = 10001;
    const int OfStages = 46;
    const uint MagicSeconds = 2 * 3600;
    const double SecondsToGo = 5;

    void RegisterStages()
    {
        On<Request_8_101>((hero, _) => SendStages(hero));
        On<Request_8_102>((hero, _) => SendMagic(hero));
        // It is no dungeon, or the stages would not lead back to it; but its exit asks like one.
        Claim<Request_8_4>((hero, _) => hero.Character.Map == GatheringPlace, (hero, _) => Other<Maps>().Travel(hero, Town));
    }

    void SendStages(Hero hero)
    {
        if (!HasChanged(hero)) return;
        hero.Send(Reply_8.write_8_101([.. Now.Victories.Keys],
            [.. Now.Victories.Select(won => new PKeyString { key = won.Key, val = World.Heroes.Find(won.Value.Leader)?.Name ?? "" })]));
        SendMagic(hero);
    }

    void SendMagic(Hero hero)
    {
        if (!HasChanged(hero) || Phase != Expelling) return;
        List<PMagicPower> magic = [];
        for (uint stage = FirstStage; stage <= LastStage; stage++)
            magic.Add(new() { mapId = stage, stage = (byte)(stage - FirstStage + 1), totalSeconds = MagicSeconds, endTime = Now.MagicUntil });
        hero.Send(Reply_8.write_8_102(magic));
    }

    /// <summary>The first victory of a stage is kept. That of the last stage, with a player in the team, ends the seal.</summary>
    void Won(uint stage, List<Hero> team, Hero leader)
    {
        if (Phase != Expelling) return;
        Now.Victories.TryAdd(stage, new(leader.Id, [.. team.Select(member => member.Id)]));
        foreach (var hero in World.Heroes.Playing)
        {
            SendStages(hero);
            SendVictors(hero);
        }
        if (stage != LastStage || team.TrueForAll(member => member.IsWanderer)) return;
        Enter(HandingIn);
        List<Hero> there = [.. World.Heroes.Playing.Where(hero => hero.Character.Map == GatheringPlace)];
        foreach (var hero in there) hero.Send(Reply_8.write_8_103(leader.Name));
        SendHome(there);
    }

    void SendHome(List<Hero> heroes) => World.After(SecondsToGo, () =>
    {
        foreach (var hero in heroes)
            if (hero.Character.Map == GatheringPlace) Other<Maps>().Travel(hero, Town);
    });

    /// <summary>Open while the stages are. Whoever comes out of one later is sent on to town.</summary>
    sealed class GatheringRules(PracticeWorld world, SecondChange change) : MapRules(world)
    {
        public override ushort Admit(Hero hero, SysMapVo map) =>
            change.Phase is Expelling or HandingIn && HasChanged(hero) ? base.Admit(hero, map) : SecondChange.Refused.NotNow;

        public override void Arrived(Hero hero)
        {
            if (change.Phase != Expelling) change.SendHome([hero]);
        }
    }

    sealed class StageRules(PracticeWorld world, SecondChange change) : TeamRules(world)
    {
        const ulong Stronger = 2;
        const double Minutes = 4;

        /// <summary>Nobody has won this stage before this team; a second victory is a plain one for it, too.</summary>
        bool? isFirst;

        public override ushort MayEnter(Hero hero, SysMapVo map) =>
            base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code
            : change.Phase != Expelling ? SecondChange.Refused.NotNow : !HasChanged(hero) ? TeamRefusal.Unwelcome
            : map.id == LastStage && change.Now.Victories.Keys.Count(stage => stage != LastStage) < LastStage - FirstStage ? SecondChange.Refused.StagesAhead
            : ResultCodes.Done;

        /// <summary>Until its magic is spent, a boss stands longer.</summary>
        protected override void Prepare(Beast beast)
        {
            if (beast.Kind.quality == Beast.Boss && World.IsAhead(change.Now.MagicUntil, MagicSeconds)) beast.Hp = beast.HpFull *= Stronger;
        }

        protected override void Win(Hero hero)
        {
            var row = World.Rules.Rows<SysSecondJobRewardShow>().FirstOrDefault(row => row.map == Place.Map);
            isFirst ??= !change.Now.Victories.ContainsKey(Place.Map);
            // The last stage pays both with the same goods.
            Goods[] gains =
            [
                .. Goods.Joined([
                    .. (row?.kill_reward ?? []).Take(1).Select(goods => new Goods((uint)goods, 3)),
                    .. (isFirst == true ? row?.first_blood_reward ?? [] : []).Take(1).Select(goods => new Goods((uint)goods, 2)),
                ]),
                .. Wages.For(hero.Level, Minutes),
            ];
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(gains);
            Bag.ShowGains(hero, gains, RewardPopUp.Victory);
            var teams = World.Feature<Teams>();
            if (teams.Of(hero) is { } team) change.Won(Place.Map, teams.Members(team), teams.LeaderOf(team));
        }
    }
}
