/*
 * Keeps two kinds of bonus apart: what a map sells lives in the hero's FromMap state, what is
 * bought for a fight in the purchases that RegisterFights serves. Buy and End change the map's
 * bonus and then have the hero remeasured, while AddAttributes adds both kinds to the sum. A check
 * each second and the entering of a different map lead to End.
 */
namespace Realm.Practice.Features;

/// <summary>Stronger blows for money: on maps that sell them, until the time is over or the map is left, and for a whole fight.</summary>
public sealed partial class Inspiration : PracticeFeature
{
    static class Refused
    {
        public const ushort AtTheMost = 40431;
    }

    /// <summary>What the map itself sells; its `embrave` is [gold, hundredths of a percent, seconds, most times]. A broken line does not end it.</summary>
    sealed class FromMap
    {
        public uint Map { get; set; }
        public int Times { get; set; }
        public int Rate { get; set; }
        public uint Ends { get; set; }
    }

    const uint Longest = 3600;

    protected override void Register()
    {
        On<Request_4_30>((hero, wish) => hero.Send(Reply_4.write_4_30(wish.id, (ushort)hero.State<FromMap>().Rate, SecondsLeft(hero))));
        On<Request_4_31>((hero, wish) =>
        {
            ushort code = Buy(hero, wish.id);
            hero.Send(Reply_4.write_4_31(code, wish.id, (ushort)hero.State<FromMap>().Rate, SecondsLeft(hero)));
        });
        RegisterFights();
        When<MapEntered>(entered =>
        {
            // Entering the same map again keeps the bonus.
            if (entered.Hero.State<FromMap>() is { Times: > 0 } bought && bought.Map != entered.Place.Map) End(entered.Hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.State<FromMap>().Times > 0 && SecondsLeft(hero) == 0) End(hero);
        });
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (!hero.IsWanderer && hero.State<FromMap>().Rate is > 0 and var rate)
        {
            sum.AddPassing(Attr.AttackMin, rate: rate);
            sum.AddPassing(Attr.AttackMax, rate: rate);
        }
        AddSteps(hero, sum);
    }

    ushort SecondsLeft(Hero hero) => (ushort)World.SecondsTo(hero.State<FromMap>().Ends, Longest);

    ushort Buy(Hero hero, uint map)
    {
        // The hero must stand on the map it names, and a row with fewer than four numbers sells
        // nothing.
        if (hero.Place?.Map != map
            || ItemUse.Numbers(hero.Place.Row.embrave).ToArray() is not [var price, var rate, var seconds, var most, ..])
            return ResultCodes.NotOffered;
        var bought = hero.State<FromMap>();
        // The limit is checked first, so a refusal there costs no gold.
        ushort code = bought.Times >= most ? Refused.AtTheMost : hero.Goods.Take(new Goods(Money.Gold, price));
        // Rates add up but time starts anew: at 500 for 600 seconds, a second purchase gives 1000,
        // ending 600 seconds from now.
        if (code != ResultCodes.Done) return code;
        (bought.Map, bought.Times, bought.Rate, bought.Ends) = (map, bought.Times + 1, bought.Rate + (int)rate, World.Timestamp + seconds);
        hero.Remeasure();
        return code;
    }

    static void End(Hero hero)
    {
        // Map may stay as it is, since Times of 0 already means no bonus.
        var bought = hero.State<FromMap>();
        (bought.Times, bought.Rate, bought.Ends) = (0, 0, 0);
        hero.Remeasure();
    }
}
