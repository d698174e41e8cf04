namespace Realm.Practice.Features;

/// <summary>Who has beaten another player is told so; and the console puts up statues.</summary>
sealed class Fame : PracticeFeature
{
    const byte ByOwnHand = 1, OfTheChampion = 1;
    const int Event = 6;

    protected override void Register()
    {
        When<Died>(died =>
        {
            var (fallen, killer) = died;
            if (killer == null || killer == fallen) return;
            // Where many fight, clients show the victim's face to the killer; elsewhere a banner does that.
            bool isEvent = killer.Place?.Row.type == Event;
            if (!isEvent) killer.Send(Reply_4.write_4_66(fallen.Name, ByOwnHand));
            var news = Reply_4.write_4_39(killer.Id, killer.Name, fallen.Id, fallen.Name, fallen.Character.Sex, fallen.Character.Job, JobChanges.Of(fallen));
            // The fallen read it where they choose how to rise.
            foreach (var hero in killer.Place?.Heroes ?? [])
                if (hero != fallen && (isEvent || hero != killer)) hero.Send(news);
        });
        Order("statue", "shows heroes a statue of themselves", (hero, _) => hero.Send(Reply_4.write_4_35([StatueOf(hero)])));
    }

    public static PMonument StatueOf(Hero hero)
    {
        var seen = hero.Seen();
        return new()
        {
            type = OfTheChampion, id = seen.id, name = seen.name, sex = seen.sex, level = seen.level, job = seen.job,
            weapon = seen.weapon, fashion = seen.fashion, wing = seen.wing, fightPoint = seen.fightPoint,
        };
    }
}
