/*
 * Checks how Art gathers what ArtList classes declare: it is given types, and the tests look at
 * the jobs and atlas sprites that result, or at the faults it throws together.
 */
using Realm.Content.Building;
using Realm.Content.Recipes;

namespace Realm.Content.Tests;

public sealed class ArtTests
{
    sealed class Caves : ArtList
    {
        protected override void List()
        {
            Monster(1, () => null!);
            Sprite("common", "crystal", 8, 8, _ => { });
        }
    }

    sealed class Towers : ArtList
    {
        protected override void List()
        {
            Monster(2, () => null!);
            Monster(1, () => null!);
            Sprite("common", "crystal", 8, 8, _ => { });
            Sprite("commn", "tower", 8, 8, _ => { });
        }
    }

    [Fact]
    public void Lists_are_found_by_themselves_and_a_number_that_two_of_them_give_stops_the_build()
    {
        // string is no ArtList and is passed over.
        var art = new Art("", [typeof(Caves), typeof(string)]);
        Assert.Equal("Model/Monster/1/Model/1", Assert.Single(art.Jobs).Address);
        Assert.Single(art.On("MonsterHeadAtlas"));

        // Monster 2 clashes with nothing, so three faults come, in the order of the calls in
        // Towers. The numbers in brackets tell where Caves makes its calls in this source; moving
        // them changes the messages.
        var faults = Assert.Throws<AggregateException>(() => new Art("", [typeof(Caves), typeof(Towers)])).InnerExceptions.Cast<ContentException>();
        Assert.Collection(faults,
            fault => Assert.Equal("Model/Monster/1/Model/1 is made already, by ArtTests.cs(12)", fault.Message),
            fault => Assert.Equal("crystal of the atlas common is made already, by ArtTests.cs(13)", fault.Message),
            fault => Assert.Contains("no atlas commn", fault.Message));
        Assert.All(faults, fault => Assert.EndsWith("ArtTests.cs", fault.File));
    }
}
