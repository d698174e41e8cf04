/*
 * Takes the item named in the row of the hero's present MagicLevel, then raises the level or
 * experience kept in Pets.Of(hero). Every feed is answered through Send, refused or not, and
 * entering sends the same reply.
 */
namespace Realm.Practice.Features;

/// <summary>The skill that all pets of a hero share: a book teaches it, and treats raise it.</summary>
sealed class KindredSpirits : PracticeFeature
{
    const uint Function = 412;

    protected override void Register()
    {
        On<Request_21_21>((hero, _) => Feed(hero));
        When<Entered>(entered => Send(entered.Hero, ResultCodes.Done));
    }

    static void Send(Hero hero, ushort code) =>
        hero.Send(Reply_21.write_21_21(code, 0, Pets.Of(hero).MagicLevel, Pets.Of(hero).MagicExp));

    SysPetMagicSkill? Row(Hero hero, uint ahead = 0) => Rules.Row<SysPetMagicSkill>(Pets.Of(hero).MagicLevel + ahead);

    void Feed(Hero hero)
    {
        ushort code = !hero.HasOpen(Function) ? Pets.Refused.NotOpen : Row(hero, ahead: 1) == null ? Pets.Refused.AtTop : hero.Goods.Take(new Goods(Row(hero)!.item));
        if (code != ResultCodes.Done)
        {
            Send(hero, code);
            return;
        }
        var own = Pets.Of(hero);
        ushort before = own.MagicLevel;
        // At level 0 the item buys level 1 itself and adds no experience.
        if (before == 0) own.MagicLevel = 1;
        else own.MagicExp += uint.Parse(Rules.Row<SysItemVo>(Row(hero)!.item)!.value);
        // Each level spends its own cost: 25 stored against next rows of 10 and 12 gives two
        // levels and leaves 3.
        while (own.MagicLevel > 0 && Row(hero, ahead: 1) is { } next && own.MagicExp >= next.exp)
        {
            own.MagicExp -= next.exp;
            own.MagicLevel++;
        }
        if (Row(hero, ahead: 1) == null) own.MagicExp = 0;
        Send(hero, code);
        if (own.MagicLevel != before) Other<Pets>().AllChanged(hero);
    }
}
