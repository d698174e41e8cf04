/*
 * Runs a tower whose whole progress is one number per hero, the id of the last floor cleared.
 * Cleared turns it into a count by the floor's position in Floors, and admission, conditions and
 * the ranking all rest on that count. A win stores the new floor through SetLayer, which also
 * tells the client. Apart from this, Tide decides from the clock or an order whether guardians are
 * wounded as their wave appears.
 */
namespace Realm.Practice.Features;

/// <summary>The mysterious places: each floor is cleared once, in their order. While the moon tide runs, guardians begin wounded.</summary>
sealed class MysteriousPlaces : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotNext = 40841;
    }

    const uint Activity = 514;
    const int TideHour = 20, TideSeconds = 2 * 3600, WoundPercent = 30, Ranked = 20, SoulPercent = 100;

    /// <summary>The tide that an order has put in the place of the evening's.</summary>
    (uint Start, uint End)? ordered;

    sealed class FloorRules(PracticeWorld world, MysteriousPlaces tower, SysMysteriousPlace floor) : SoloFloorRules(world)
    {
        /// <summary>
        /// Positions start at 0, so the count of cleared floors is the index of the next: after
        /// three, index 3 is the fourth. Once all are cleared there is no such floor, and every one
        /// is refused.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            floor != tower.Floors.ElementAtOrDefault(tower.Cleared(hero)) ? MysteriousPlaces.Refused.NotNext : base.Admit(hero, map);

        public override void NextWave()
        {
            // The base may bring no new wave; comparing the numbers keeps such a call from
            // wounding the same guardians again. A guardian with 1000 health loses 1000 * 30 / 100
            // = 300.
            int before = Wave;
            base.NextWave();
            if (Wave == before || tower.Tide().End == 0) return;
            foreach (var beast in Place.Beasts.Values) World.Feature<Monsters>().Wound(Place, beast, beast.Hp * WoundPercent / 100, null);
        }

        protected override void Win(Hero hero)
        {
            Goods[] prize = [.. Goods.From(floor.prize), .. World.Feature<ElementSouls>().Finds(hero, SoulPercent)];
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // Before the reward, whose window counts from the new floor.
            SetLayer(hero, floor.id);
            hero.Goods.Grant(prize);
            Bag.ShowGains(hero, prize, RewardPopUp.Tower);
            World.Feature<Activities>().Count(hero, Activity);
        }
    }

    /// <summary>
    /// Sorted once and kept. Cleared, Admit and HasPassed use positions in this list, so its order
    /// is the order of the climb.
    /// </summary>
    List<SysMysteriousPlace> Floors => field ??= [.. Rules.Rows<SysMysteriousPlace>().OrderBy(floor => floor.id)];

    protected override void Register()
    {
        When<Entered>(entered => entered.Hero.Send(Reply_8.write_8_77(entered.Hero.State<MysteriousClimb>().Layer)));
        On<Request_8_78>((hero, _) => hero.Send(Reply_8.write_8_78(Ranking())));
        On<Request_8_84>((hero, _) => SendTide(hero));
        // A number beyond the last floor sets the last one, and 0 sets layer 0.
        Order("floor NUMBER", "sets how many floors of the mysterious places are cleared",
            (hero, words) => SetLayer(hero, Floors.Take(int.Parse(words[0])).LastOrDefault()?.id ?? 0));
        Order("moontide MINUTES", "begins the moon tide of the mysterious places now; 0 minutes end it", (hero, words) =>
        {
            ordered = (World.Timestamp, World.Timestamp + ushort.Parse(words[0]) * 60u);
            SendTide(hero);
        });
    }

    /// <summary>
    /// The same id names a floor and its map, which lets HasPassed look up a map among the floors.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Rules.Row<SysMysteriousPlace>((uint)map.id) is { } floor ? new FloorRules(World, this, floor) : null;

    static void SetLayer(Hero hero, uint layer) => hero.Send(Reply_8.write_8_77(hero.State<MysteriousClimb>().Layer = layer));

    /// <summary>Wanderers have come as far as their level suggests.</summary>
    int Cleared(Hero hero) =>
        hero.IsWanderer ? Math.Min(Floors.Count, hero.Level / 3) : Floors.FindIndex(floor => floor.id == hero.State<MysteriousClimb>().Layer) + 1;

    /// <param name="condition">Ten for each group of floors, and the floor, as tables name it; 0 asks for nothing.</param>
    public bool HasPassed(Hero hero, uint condition)
    {
        if (condition == 0) return true;
        // The key of a floor has two digits for its place in the group.
        int floor = Rules.Row<SysDemonTower>(condition / 10 * 100 + condition % 10) is { } row ? Floors.FindIndex(one => one.id == row.map) : -1;
        // Condition 25 becomes key 2 * 100 + 5 = 205. If its map is at index 4, five floors must
        // be cleared. An unknown key or map gives -1 and so false.
        return floor >= 0 && floor < Cleared(hero);
    }

    /// <summary>The tide that runs now, or zeros.</summary>
    (uint Start, uint End) Tide()
    {
        uint evening = (uint)new DateTimeOffset(World.Now.Date, World.Now.Offset).AddHours(TideHour).ToUnixTimeSeconds();
        // An ordered tide hides the evening's until its end has passed. The start belongs to the
        // tide and the end does not: the evening's runs from 20:00 up to, but not including,
        // 22:00.
        var (start, end) = ordered is { } run && run.End >= World.Timestamp ? run : (evening, evening + TideSeconds);
        return start <= World.Timestamp && World.Timestamp < end ? (start, end) : default;
    }

    void SendTide(Hero hero)
    {
        // Without a tide both are 0, and so is the length sent. Otherwise that is the full length,
        // 7200 seconds for the evening's, not what remains.
        var (start, end) = Tide();
        hero.Send(Reply_8.write_8_84(end == 0 ? (byte)0 : (byte)1, 0, end - start, end));
    }

    /// <summary>
    /// Equal counts keep the order of the heroes, as the sort is stable. Without a worn icon, job 2
    /// and sex 1 give "2100". Heroes with no floor are left out, so Cleared - 1 is a valid index
    /// for a wanderer's title.
    /// </summary>
    List<PMysteriousPlaceRank> Ranking() =>
    [
        .. World.Heroes.All.Where(hero => Cleared(hero) > 0).OrderByDescending(Cleared).Take(Ranked).Select((hero, place) =>
            new PMysteriousPlaceRank
            {
                rank = (ushort)(place + 1), name = hero.Name, layer = (ushort)Cleared(hero),
                customIcon = hero.Seen().customIcon is { Length: > 0 } worn ? worn
                    : $"{hero.Character.Job * 1000 + hero.Character.Sex * 100}",
                fightPointTitle = hero.IsWanderer && Floors.ElementAtOrDefault(Cleared(hero) - 1)?.title_id is [var order, var rank]
                    ? PowerTitles.NumberOf(order, rank) : PowerTitles.TitleOf(hero),
            }),
    ];
}
