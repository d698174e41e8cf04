/*
 * Checks the pets' places in the line-up, how their list is sent, how fallen pets return and how
 * an egg is hatched. Pets are given through the Pets feature and everything after that goes
 * through client requests, while World.Advance moves the clock in seconds. Several tests restart
 * the world and read the lines sent on signing in, to see what was saved.
 */
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

public sealed class PetRuleTests : PracticeTest
{
    const uint Fox = 1, Cat = 2, Dragon = 3, Hollow = 20004, Meadow = 10002;

    [Fact]
    public void Places_open_one_after_another_and_whoever_leads_swaps()
    {
        var mira = Enter("Mira");
        Pet Give(uint kind) => World.Feature<Pets>().Give(mira.Hero, kind);
        // The fox comes first and so takes place 1 without being asked to.
        ulong fox = Give(Fox).Id, cat = Give(Cat).Id;

        // Place 2 is still shut (42121), and place 3 cannot be opened before it (42120). Once
        // place 2 is open the cat may enter it.
        Assert.Contains("code:42121", mira.Ask(Module_21.write_21_2(cat, 2)).Single());
        Assert.Contains("code:42120", mira.Ask(Module_3.write_3_72(1, 3)).Single());
        Assert.Contains("code:0 opType:1 list:[2]", mira.Ask(Module_3.write_3_72(1, 2)).Single());
        Assert.Contains($"posList:[{{key:1 val:{fox}}} {{key:2 val:{cat}}}]", mira.Ask(Module_21.write_21_2(cat, 2))[0]);
        // Moving the cat to place 1 sends the fox to the cat's old place instead of out of the
        // line-up.
        Assert.Contains($"posList:[{{key:1 val:{cat}}} {{key:2 val:{fox}}}]", mira.Ask(Module_21.write_21_2(cat, 1))[0]);
        Assert.Contains("code:42101", mira.Ask(Module_21.write_21_2(7, 1)).Single());

        Restart();
        Assert.Contains(Enter("Mira").Welcome, line => line.StartsWith($"reply 21/1 PetList opType:0 posList:[{{key:1 val:{cat}}}"));
    }

    /// <summary>
    /// A long list is split over several replies. The first has opType 0 and holds the leader, the
    /// others have opType 1 and add to it.
    /// </summary>
    [Fact]
    public void However_many_pets_somebody_has_all_are_listed_and_the_leader_first()
    {
        const int Many = 2000;
        var mira = Enter("Mira");
        ulong last = 0;
        World.Step("a flood", () =>
        {
            for (int i = 0; i < Many; i++) last = World.Feature<Pets>().Give(mira.Hero, Fox).Id;
        });
        // The pet given last is made leader, so it can only come first in the list if the leader
        // is put there deliberately.
        mira.Ask(Module_21.write_21_2(last, 1));
        Restart();
        var lists = Enter("Mira").Welcome.FindAll(line => line.StartsWith("reply 21/1 "));
        // Each pet carries one "petId:", so a line cut at that word gives one part more than it
        // has pets.
        Assert.Equal(Many, lists.Sum(line => line.Split("petId:").Length - 1));
        Assert.Contains($"pet:[{{id:{last} ", lists[0]);
        Assert.Equal([0, .. Enumerable.Repeat(1, lists.Count - 1)], lists.Select(line => int.Parse(line.Split("opType:")[1][..1])));
    }

    [Fact]
    public void The_leader_is_seen_in_town_and_a_fallen_pet_comes_back_in_a_dungeon()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        var fox = World.Feature<Pets>().Give(mira.Hero, Fox);
        // Bert has to be in town before Mira, because what he is checked for is the news of her
        // arrival with her pet.
        bert.GoTo(Town);
        mira.GoTo(Town);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 4/4") && line.Contains($"petList:[{{id:{fox.Id}"));

        World.Console.Run("level 30");
        mira.GoTo(Hollow);
        mira.Ask(Module_4.write_4_22(fox.Id));
        // The fall alone brings nothing back; the pet returns within the 16 seconds that follow.
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 21/23"));
        World.Advance(16);
        Assert.Contains($"reply 21/23 PetRevive id:{fox.Id}", mira.Received());
    }

    [Fact]
    public void A_leader_that_falls_in_the_open_country_comes_back_too()
    {
        var mira = Enter("Mira");
        var fox = World.Feature<Pets>().Give(mira.Hero, Fox);
        mira.GoTo(Meadow);
        // The hurt is far more than a new fox can bear, so this single blow fells it.
        Assert.Contains(mira.Ask(Module_13.write_13_28([new() { id = fox.Id, hurt = 100_000 }])), line => line == $"reply 4/22 MapPetDie roleId:{fox.Id}");
        mira.Received();
        World.Advance(16);
        Assert.Contains(mira.Received(), line => line.StartsWith($"reply 4/24 MapPetActiveUpdate rid:{mira.Hero.Id} list:[{{id:{fox.Id}"));
    }

    [Fact]
    public void Signing_in_anew_brings_no_fallen_pet_back_and_another_map_does()
    {
        var mira = Enter("Mira");
        var fox = World.Feature<Pets>().Give(mira.Hero, Fox);
        string back = $"reply 21/23 PetRevive id:{fox.Id}";
        void Fall() => mira.Ask(Module_13.write_13_28([new() { id = fox.Id, hurt = 100_000 }]));
        mira.GoTo(Meadow);
        Fall();
        // Five seconds pass during the restart and eleven are advanced later. Together they make
        // the 16 of the other tests, so the wait goes on while the world is down.
        Restart(seconds: 5);
        mira = Enter("Mira");
        Assert.DoesNotContain(mira.Welcome, line => line.StartsWith("reply 21/1 ") && line.Contains("reviveTime:0"));
        // Going to the map where the pet fell does not revive it early. Going to another one, as
        // at the end, does so at once.
        Assert.DoesNotContain(back, mira.GoTo(Meadow));
        World.Advance(11);
        Assert.Contains(back, mira.Received());

        Fall();
        Assert.Contains(back, mira.GoTo(Town));
    }

    [Fact]
    public void A_hero_hatches_one_of_the_two_eggs()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 30");
        // Choosing one egg shuts out the other for good: 42130 comes while the first is hatching
        // and again after it was collected. Collecting too early answers 42131, collecting twice
        // 65000.
        Assert.Contains("code:0", mira.Ask(Module_21.write_21_17(2))[0]);
        Assert.Contains("code:42130", mira.Ask(Module_21.write_21_17(1)).Single());
        Assert.Contains("code:42131", mira.Ask(Module_21.write_21_16(2)).Single());

        World.Advance(21);
        Assert.Contains(mira.Ask(Module_21.write_21_16(2)), line => line.StartsWith("reply 21/1 PetList opType:1") && line.Contains($"petId:{Dragon}"));
        Assert.Contains("code:65000", mira.Ask(Module_21.write_21_16(2)).Single());
        Assert.Contains("code:42130", mira.Ask(Module_21.write_21_17(1)).Single());
    }
}
