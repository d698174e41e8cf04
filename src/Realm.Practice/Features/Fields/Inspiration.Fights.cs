namespace Realm.Practice.Features;

// What is bought for one fight, named by its type and boss. SysInspire has the steps of each type, for each kind of money. They last as
// long as the fight does, through a defeat, a new sign-in and a restart.
public sealed partial class Inspiration
{
    /// <param name="Money">The small number of its kind.</param>
    sealed record Purchase(ulong Hero, ushort Type, uint Boss, int Money, int Step);

    sealed class Book
    {
        public List<Purchase> Purchases { get; set; } = [];
    }

    readonly Dictionary<ushort, Func<Hero, uint, bool>> offers = [];

    List<Purchase> Purchases => World.State<Book>().Purchases;

    /// <summary>Also sells for bosses whom the hero does not stand before. Where it does, <see cref="MapRules.FightOf"/> is enough.</summary>
    public void Offer(ushort type, Func<Hero, uint, bool> isThere) => offers.Add(type, isThere);

    /// <summary>How often a hero has been inspired for a fight, for each kind of money that it can be paid in.</summary>
    public List<PKeyValue> Bought(Hero hero, ushort type, uint boss = 0) =>
    [
        .. Rules.Rows<SysInspire>().Where(row => row.type == type).Select(row => row.money_type).Distinct()
            .Select(money => new PKeyValue { key = (uint)money, val = (uint)StepOf(hero, type, boss, money) }),
    ];

    /// <summary>The next step, for its price. Fights with a message of their own for it call this, too.</summary>
    public ushort Buy(Hero hero, ushort type, uint boss, int money)
    {
        if (hero.Place?.Rules.FightOf(hero) != (type, boss) && offers.GetValueOrDefault(type)?.Invoke(hero, boss) != true)
            return ResultCodes.NotOffered;
        if (RowOf(type, money, StepOf(hero, type, boss, money) + 1) is not { } next) return Refused.AtTheMost;
        ushort code = hero.Goods.Take(new Goods(Money.OfType((uint)money), (ulong)next.cost));
        if (code != ResultCodes.Done) return code;
        Purchases.RemoveAll(old => (old.Hero, old.Type, old.Boss, old.Money) == (hero.Id, type, boss, money));
        Purchases.Add(new(hero.Id, type, boss, money, next.num));
        hero.Remeasure();
        return code;
    }

    /// <summary>The fight is over, for all or for one hero.</summary>
    public void End(ushort type, uint boss = 0, Hero? hero = null)
    {
        var over = Purchases.FindAll(one => (one.Type, one.Boss) == (type, boss) && (hero == null || one.Hero == hero.Id));
        Purchases.RemoveAll(over.Contains);
        foreach (var one in over) World.Heroes.Find(one.Hero)?.Remeasure();
    }

    void RegisterFights()
    {
        On<Request_178_1>((hero, wish) =>
        {
            ushort code = Buy(hero, wish.type, wish.other, wish.moneyType);
            hero.Send(Reply_178.write_178_1(code, wish.type, wish.moneyType, (byte)StepOf(hero, wish.type, wish.other, wish.moneyType)));
        });
        On<Request_178_2>((hero, ask) => Tell(hero, ask.type, hero.Place?.Rules.FightOf(hero) is { } fight && fight.Type == ask.type ? fight.Boss : 0));
        When<MapEntered>(entered =>
        {
            var hero = entered.Hero;
            // Clients forget it on the way.
            if (entered.Place.Rules.FightOf(hero) is { } fight) Tell(hero, fight.Type, fight.Boss);
            if (Purchases.Exists(one => one.Hero == hero.Id)) hero.Remeasure();
        });
    }

    void Tell(Hero hero, ushort type, uint boss) => hero.Send(Reply_178.write_178_2(type, Bought(hero, type, boss)));

    int StepOf(Hero hero, ushort type, uint boss, int money) =>
        Purchases.Find(one => (one.Hero, one.Type, one.Boss, one.Money) == (hero.Id, type, boss, money))?.Step ?? 0;

    SysInspire? RowOf(ushort type, int money, int step) =>
        Rules.Rows<SysInspire>().FirstOrDefault(row => (row.type, row.money_type, row.num) == (type, money, step));

    /// <summary>It counts only before its own boss.</summary>
    void AddSteps(Hero hero, Attributes sum)
    {
        if (hero.Place?.Rules.FightOf(hero) is not var (type, boss)) return;
        foreach (var one in Purchases.Where(one => (one.Hero, one.Type, one.Boss) == (hero.Id, type, boss)))
            foreach (var row in Rules.Row<SysBuffVo>((uint)(RowOf(type, one.Money, one.Step)!.buff_id * 100 + one.Step))?.valueArray ?? [])
                if (row is [var id, _, var value, ..]) sum.AddPassing((uint)id, rate: value);
    }
}
