namespace Realm.Practice.Features;

/// <summary>Who has beaten another player is told so; and the console puts up statues.</summary>
sealed class Fame : PracticeFeature
{
    const byte ByOwnHand = 1, OfTheChampion = 1;

    protected override void Register()
    {
        When<Died>(died =>
        {
            if (died.Killer is { } killer && killer != died.Hero) killer.Send(Reply_4.write_4_66(died.Hero.Name, ByOwnHand));
        });
        Order("statue", "shows heroes a statue of themselves", (hero, _) =>
        {
            var seen = hero.Seen();
            hero.Send(Reply_4.write_4_35([new()
            {
                type = OfTheChampion, id = seen.id, name = seen.name, sex = seen.sex, level = seen.level, job = seen.job,
                weapon = seen.weapon, fashion = seen.fashion, wing = seen.wing, fightPoint = seen.fightPoint,
            }]));
        });
    }
}
