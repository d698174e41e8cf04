namespace Realm.Practice.Features;

/// <summary>How heroes come by their first pet: as soon as they may have one, Pip sends them a nest with two eggs.</summary>
public sealed class PetNests : PracticeFeature
{
    const uint Function = 440, Nest = 160011;

    sealed class Letter { public bool IsSent { get; set; } }

    protected override void Register()
    {
        When<Entered>(entered => Offer(entered.Hero));
        When<LevelChanged>(changed => Offer(changed.Hero));
        After<Request_21_17>((hero, _) =>
        {
            // The chosen egg has left it, and the other one is looked after.
            ulong nests = Eggs.MayChoose(hero) ? 0 : hero.Goods.Count(Nest);
            if (nests > 0) hero.Goods.Settle([new(Nest, nests)]);
        });
    }

    void Offer(Hero hero)
    {
        if (hero.IsWanderer || hero.State<Letter>().IsSent || !hero.HasOpen(Function) || !Eggs.MayChoose(hero)) return;
        hero.State<Letter>().IsSent = true;
        Other<Mail>().Send(hero, "Two eggs", "I found this nest in Sunmeadow, and nobody came back to it.|I can only keep one of them warm.| Will you take the other?|Pip",
            new Goods(Nest));
    }
}
