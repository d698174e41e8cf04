/*
 * Answers level changes, where the world tells its story: each threshold that is crossed brings a
 * chronicle note with a letter, or a friend request.
 */
namespace Realm.Practice.Features;

/// <summary>What a hero who plays the story hears from the town as it grows: letters, and wanderers who ask to be friends.</summary>
sealed class Neighbours : PracticeFeature
{
    const ushort WelcomeLevel = 5, FriendshipLevel = 9, SeasonedLevel = 20;
    /// <summary>
    /// The rules must know both ids: Mail.Send throws for unknown goods, and by then the bulletin
    /// is already posted.
    /// </summary>
    const uint HealthPotion = 1002, ManaPotion = 1004;

    protected override void Register() => When<LevelChanged>(grown =>
    {
        var hero = grown.Hero;
        if (!World.TellsStory) return;
        if (Reached(WelcomeLevel)) Welcome(hero);
        // A player of that name, or nobody, means no request, and later rises from level 9 or
        // above do not try again.
        if (Reached(FriendshipLevel) && World.Heroes.Find("Corvin") is { IsWanderer: true } corvin) Other<Friends>().Apply(corvin, hero);
        if (Reached(SeasonedLevel)) Congratulate(hero);

        // Only the crossing counts: a leap from 4 to 20 passes all three levels, a step from 5 to
        // 6 none.
        bool Reached(ushort level) => grown.Before < level && hero.Level >= level;
    });

    void Welcome(Hero hero)
    {
        Other<Bulletins>().Post(hero, Bulletins.Chronicle,
            "Your name was entered in the rolls of Sunhaven.|A letter waits in your mailbox.");
        Other<Mail>().Send(hero, "Welcome!",
            $"Dear {Mail.Name(hero)},|Word of your deeds has reached the town hall. "
            + "Please accept this purse, and something for the bruises."
            + "|The roads are kinder in company. People who are near you are listed under Nearby, above this letter."
            + "|The Council of Sunhaven", new Goods(Money.Gold, 500), new Goods(HealthPotion, 3));
    }

    void Congratulate(Hero hero)
    {
        // Names the threshold, not the level reached: a leap from 18 to 22 still reads 20.
        Other<Bulletins>().Post(hero, Bulletins.Chronicle,
            $"You have reached level {SeasonedLevel}, and the inn has named a stew after you.");
        Other<Mail>().Send(hero, "Well done",
            $"Dear {Mail.Name(hero)},|Few who come down our road last as long as you have. The council has voted you a small reward."
            + "|More may be waiting among [url=openview#226][u][00aeee]your achievements[-][/u][/url].|The Council of Sunhaven",
            new Goods(Money.Diamonds, 20), new Goods(HealthPotion, 5), new Goods(ManaPotion, 5));
    }
}
