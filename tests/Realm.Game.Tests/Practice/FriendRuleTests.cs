/*
 * Plays the friend list between several clients: applications, answers, blocks, gifts of vigour,
 * grudges and deletion. Tests send requests of module 7, and of module 10 for a block, and compare
 * the codes in the replies with the names in Friends.Refused. Befriend is the short way to a
 * finished friendship where only what follows matters. What the other side hears without asking is
 * read from Received, and after a restart both players must be entered again.
 */
using Realm.Practice.World;
using Circle = Realm.Practice.Features.Friends;

namespace Realm.Game.Tests.Practice;

public sealed class FriendRuleTests : PracticeTest
{
    const byte Collect = 1, Give = 2;

    /// <summary>
    /// The blank before "code:" keeps out fields whose names merely end in "code".
    /// </summary>
    static void Answers(ushort code, List<string> replies) => Assert.Contains(replies, line => line.Contains($" code:{code}"));

    static void Befriend(Player one, Player other)
    {
        one.Ask(Module_7.write_7_2(other.Hero.Id));
        // Id 0 accepts all applications that wait, not only the one just made, so call this when
        // nobody else's is meant to stay open.
        other.Ask(Module_7.write_7_4(0, 1));
    }

    [Fact]
    public void An_application_waits_through_a_restart_and_nobody_is_a_friend_unasked()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        Answers(Circle.Refused.Oneself, mira.Ask(Module_7.write_7_10("Mira")));
        Answers(Circle.Refused.NoSuchPlayer, mira.Ask(Module_7.write_7_2(5)));
        Answers(Circle.Refused.NotAsked, mira.Ask(Module_7.write_7_4(bert.Hero.Id, 1)));
        // The name is found whatever its case. The request by id right after it meets the same
        // application and is refused as a second one.
        Answers(0, mira.Ask(Module_7.write_7_10("bert")));
        Answers(Circle.Refused.AlreadyAsked, mira.Ask(Module_7.write_7_2(bert.Hero.Id)));
        Restart();
        (mira, bert) = (Enter("Mira"), Enter("Bert"));
        Assert.Contains("Mira", bert.Ask(Module_7.write_7_20())[0]);
        bert.Ask(Module_7.write_7_4(mira.Hero.Id, 1));
        Answers(Circle.Refused.AlreadyFriends, mira.Ask(Module_7.write_7_2(bert.Hero.Id)));
        // Ending a friendship works on both lists: Bert is told with 7/8 though he asked nothing,
        // and can no longer give Mira anything.
        mira.Ask(Module_7.write_7_6(bert.Hero.Id));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 7/8 "));
        Answers(Circle.Refused.NoFriend, bert.Ask(Module_7.write_7_24(mira.Hero.Id, Give)));
    }

    [Fact]
    public void A_block_drops_the_application_and_keeps_new_ones_away()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        bert.Ask(Module_7.write_7_2(mira.Hero.Id));
        mira.Ask(Module_10.write_10_36(bert.Hero.Id, "Bert"));
        // The application came before the block, so this refusal shows that the block removed it.
        // The two sides are then told different things: the blocked one is not wanted, the one who
        // blocks hears of the block.
        Answers(Circle.Refused.NotAsked, mira.Ask(Module_7.write_7_4(bert.Hero.Id, 1)));
        Answers(Circle.Refused.NotWanted, bert.Ask(Module_7.write_7_2(mira.Hero.Id)));
        Answers(Circle.Refused.Blocked, mira.Ask(Module_7.write_7_2(bert.Hero.Id)));

        // Nor does one become the friend of somebody whom one has blocked since.
        var finn = Enter("Finn");
        mira.Ask(Module_7.write_7_2(finn.Hero.Id));
        mira.Ask(Module_10.write_10_36(finn.Hero.Id, "Finn"));
        Answers(Circle.Refused.NotAsked, finn.Ask(Module_7.write_7_4(mira.Hero.Id, 1)));
    }

    [Fact]
    public void Applications_and_friends_have_their_limits()
    {
        var mira = Enter("Mira");
        // One player more than the list holds, so that the last one is left over for the refusals.
        // The first MostApplicants fill the queue of applications and are accepted at once; those
        // up to the last are befriended singly, which makes exactly MostFriends.
        var others = Enumerable.Range(0, Circle.MostFriends + 1).Select(i => Enter($"Friend{i}")).ToList();
        foreach (var other in others[..Circle.MostApplicants]) other.Ask(Module_7.write_7_2(mira.Hero.Id));
        Answers(Circle.Refused.NotWanted, others[^1].Ask(Module_7.write_7_2(mira.Hero.Id)));
        mira.Ask(Module_7.write_7_4(0, 1));
        foreach (var other in others[Circle.MostApplicants..^1]) Befriend(other, mira);
        // A full list refuses from both directions, and the code tells the asker whose list it is.
        Answers(Circle.Refused.OtherListIsFull, others[^1].Ask(Module_7.write_7_2(mira.Hero.Id)));
        Answers(Circle.Refused.ListIsFull, mira.Ask(Module_7.write_7_2(others[^1].Hero.Id)));
    }

    [Fact]
    public void Vigour_is_given_once_a_day_and_collected_up_to_a_limit()
    {
        var mira = Enter("Mira");
        uint before = mira.Hero.Whole().vigour;
        // Runs once more than GiftsADay, so that one gift is left waiting when the day's limit is
        // reached.
        for (int i = 0; i <= Circle.GiftsADay; i++)
        {
            var friend = Enter($"Friend{i}");
            Befriend(friend, mira);
            Answers(0, friend.Ask(Module_7.write_7_24(mira.Hero.Id, Give)));
            Answers(Circle.Refused.AlreadyGiven, friend.Ask(Module_7.write_7_24(mira.Hero.Id, Give)));
        }
        // Id 0 collects from all friends in one go, but stops at the limit. The next request is
        // refused for the limit and not for want of gifts, as one still waits.
        mira.Ask(Module_7.write_7_24(0, Collect));
        Answers(Circle.Refused.EnoughForToday, mira.Ask(Module_7.write_7_24(0, Collect)));
        Assert.Equal(before + Circle.GiftsADay * Circle.GiftOfVigour, mira.Hero.Whole().vigour);
        // A new day lifts the limit, and the gift left over can be collected. Only then does the
        // answer change to nothing waiting.
        World.Console.Run("day");
        Answers(0, mira.Ask(Module_7.write_7_24(0, Collect)));
        Answers(Circle.Refused.NothingWaits, mira.Ask(Module_7.write_7_24(0, Collect)));
    }

    [Fact]
    public void Each_kill_adds_to_a_grudge_and_a_deleted_character_is_nobodys_friend_or_enemy()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        Befriend(mira, bert);
        // Died names the fallen first and the victor second, so Bert strikes Mira down twice and
        // her list counts hate:2.
        for (int kill = 0; kill < 2; kill++) World.Step("A duel", () => World.Tell(new Died(mira.Hero, bert.Hero)));
        Assert.Contains("hate:2", mira.Ask(Module_7.write_7_22())[0]);
        // Bert has to be out of the world before his character is deleted, so his connection is
        // closed and one second passes. The deletion then comes from a fresh client that has
        // signed in to his account but plays nobody.
        bert.Client.Wire.Close();
        World.Advance(1);
        var account = new PracticeClient(World);
        account.Send(Module_1.write_1_1("Bert", "", 0, "", "", 0, [], 0));
        account.Send(Module_1.write_1_10(bert.Hero.Id));
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 7/8 "));
        Assert.DoesNotContain("Bert", mira.Ask(Module_7.write_7_22())[0]);
    }

    [Fact]
    public void A_hero_of_the_story_gets_letters_and_an_application_as_it_grows()
    {
        var mira = Enter("Mira");
        // Has to be set before the levels are gained, since the letters and the application come
        // with the growth.
        World.TellsStory = true;
        World.Console.Run("level 20");
        // Two of neighbours, an invitation, and the nest for its first pet.
        Assert.Contains("totalCount:4", mira.Ask(Module_12.write_12_1())[0]);
        Assert.Contains("Corvin", mira.Ask(Module_7.write_7_20())[0]);
    }
}
