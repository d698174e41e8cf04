namespace Realm.Practice.Features;

/// <summary>Which recharges a hero has made, and the VIP experience that they bring. The store itself is <see cref="Payments"/>.</summary>
sealed class Recharges : PracticeFeature
{
    sealed class Book
    {
        /// <summary>Each price once, in hundredths.</summary>
        public SortedSet<uint> Prices { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_45_3>((hero, _) => SendPrices(hero));
        When<Paid>(payment =>
        {
            // A gift pack of the same price is no recharge.
            if (payment.IsRecharge) payment.Hero.State<Book>().Prices.Add(payment.Product.Price);
            SendPrices(payment.Hero);
            Other<Vip>().Learn(payment.Hero, payment.Product.Diamonds * Vip.ExperienceADiamond);
        });
    }

    static void SendPrices(Hero hero) => hero.Send(Reply_45.write_45_3([.. hero.State<Book>().Prices]));
}
