using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>The gift for who has waited for the rest of the game. Only the client knows whether it is there, so it is given once, and no more.</summary>
sealed class DownloadGift : PracticeFeature
{
    const int List = 1000048;

    sealed class Gift
    {
        public bool Taken { get; set; }
    }

    protected override void Register()
    {
        On<Request_29_62>((hero, wish) => Send(hero, wish.id == List ? Take(hero) : Refused.NotYet));
        When<Entered>(entered => Send(entered.Hero, ResultCodes.Done));
    }

    static void Send(Hero hero, ushort code) => hero.Send(Reply_29.write_29_62(code, hero.State<Gift>().Taken));

    ushort Take(Hero hero)
    {
        if (hero.State<Gift>().Taken || Rules.Rows<SysGiftVo>().FirstOrDefault(gift => gift.id == List) is not { } gift) return Refused.ClaimedAlready;
        ushort code = Bag.Pay(hero, Goods.From(gift.goods[0]));
        if (code == ResultCodes.Done) hero.State<Gift>().Taken = true;
        return code;
    }
}
