namespace Realm.Practice.Features;

/// <summary>Whoever lets players be its foes in the open country meets one: a wanderer takes it up, as long as it stands by that.</summary>
sealed class Rivals : PracticeFeature
{
    const int SecondsToCome = 5;

    static readonly Duty duty = new() { Seeks = Quarry.Players, Rest = 15 };

    protected override void Register() => Every(1, () =>
    {
        // Only where there is a choice.
        foreach (var place in Other<Maps>().Lively.Where(place => place is { IsSynchronised: true, Rules.IsDungeon: false, Row.choice_pk.Length: > 1 }))
        {
            bool isWanted = place.Heroes.Exists(hero => Other<Fights>().ModeOf(hero) == Fights.PlayersToo);
            var rival = place.Wanderers.Find(one => Other<Fighters>().DutyOf(one) == duty);
            if (isWanted && rival == null && World.Chance.Next(SecondsToCome) == 0) Other<Fighters>().Call(place, 1, duty);
            else if (!isWanted && rival != null) Other<Fighters>().Dismiss(rival);
        }
    });
}
