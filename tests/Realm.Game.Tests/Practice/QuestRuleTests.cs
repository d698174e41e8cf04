/*
 * Checks which quest requests the world grants, which it refuses and with what code, and what
 * survives a restart or a new day. Begin enters a hero and uses console orders to set the level
 * and the place in the story; Accept, HandIn and Kill then move a quest along. The checks read the
 * reply lines and the hero's goods. After Restart a test has to enter the player again, because
 * the earlier object belongs to the world that has ended.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows and refuses; the journeys show the rest.</summary>
public sealed class QuestRuleTests : PracticeTest
{
    const uint First = 100101, Second = 100102, Buns = 210001, Timed = 210002, Rounds = 306001, Bounty = 307001, Voucher = 100238;
    const uint Tally = 306099, Elsa = 1001, Poppy = 1004, DuskBat = 11012;

    /// <summary>
    /// The level comes before the quest, and the journey last. Players enter in Town, so only
    /// another map needs one. The quest "end" puts the story behind the hero, for tests about
    /// quests outside it.
    /// </summary>
    Player Begin(string quest, int level = 1, uint map = Town)
    {
        var mira = Enter("Mira");
        World.Console.Run($"level {level}");
        World.Console.Run($"quest {quest}");
        if (map != Town) mira.GoTo(map);
        return mira;
    }

    /// <summary>
    /// The space after the number keeps 6/20, 6/21 and 6/22 from being taken for the answer to 6/2.
    /// </summary>
    static string Accept(Player player, uint quest) =>
        player.Ask(Module_6.write_6_2(quest, 0)).First(line => line.StartsWith("reply 6/2 "));
    static string HandIn(Player player, uint quest) =>
        player.Ask(Module_6.write_6_4(quest, 0, 0)).First(line => line.StartsWith("reply 6/4 "));

    /// <summary>
    /// Reports the deaths without a fight, and the same beast may count several times since it is
    /// not removed. The player must be on a map that has such a beast, or First throws.
    /// </summary>
    void Kill(Player player, uint monster, int times)
    {
        var place = player.Hero.Place!;
        var beast = place.Beasts.Values.First(one => one.Kind.id == monster);
        for (; times > 0; times--) World.Step("a kill", () => World.Tell(new Killed(player.Hero, beast, place)));
    }

    /// <summary>
    /// The cases are a story with its opening, a story without it, and no story.
    /// </summary>
    [Theory]
    [InlineData(true, false, "nextId:100101")]
    [InlineData(true, true, "nextId:100101")]
    [InlineData(false, false, "nextId:0")]
    public void A_new_hero_begins_the_story_only_where_it_is_told(bool told, bool skipsOpening, string list)
    {
        (World.TellsStory, World.SkipsOpening) = (told, skipsOpening);
        var mira = Enter("Mira");
        // Only a hero who is told the story and does not skip the opening starts somewhere other
        // than the home map.
        Assert.Equal(!told || skipsOpening, mira.Hero.Character.Map == World.Home.Map);
        World.Console.Run("level 20");
        string answer = mira.Ask(Module_6.write_6_1())[0];
        Assert.Contains(list, answer);
        // Level 20 is high enough for the side quest, so its absence from the list comes from the
        // story being switched off and not from the level.
        Assert.Equal(told, answer.Contains(Buns.ToString()));
    }

    [Fact]
    public void The_night_of_the_lamp_waits_for_whoever_has_not_seen_it()
    {
        const uint lamp = 100130, scene = 104;
        var mira = Enter("Mira");
        mira.GoTo(Field);
        // Announces the quest as done without playing it, which is all that the night depends on
        // here.
        World.Step("the end of the story", () => World.Tell(new QuestDone(mira.Hero, World.Rules.Row<SysTask>(lamp)!)));
        World.Console.Run("away 30");
        mira = Enter("Mira");
        Assert.Contains(ToTown(2), line => line.StartsWith("reply 3/59 ") && line.Contains($"{scene}"));
        // Reports the scene as seen. The next visit is still at phase 2 but no longer offers the
        // scene, and the day order brings phase 1 back.
        mira.Ask(Module_3.write_3_59(1, scene));
        Assert.DoesNotContain(ToTown(2), line => line.StartsWith("reply 3/59 "));
        World.Console.Run("day");
        ToTown(1);

        List<string> ToTown(int phase)
        {
            // The three requests are the steps of a change of map: 4/1 asks for it, 4/2 names the
            // map and its phase, and 4/3 brings what waits there, where the scene is looked for.
            mira.Ask(Module_4.write_4_1(Town, 0, 0, 0));
            Assert.Contains($"mapId:{Town} phase:{phase}", string.Concat(mira.Ask(Module_4.write_4_2())));
            return mira.Ask(Module_4.write_4_3());
        }
    }

    [Fact]
    public void Quests_go_in_their_order_and_pay_once()
    {
        var mira = Begin("100101");
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        // A quest out of turn and an id that does not exist get the same 40601. The side quest has
        // a code of its own at level 1, and 619 answers the handing in of a quest that is not
        // held.
        Assert.Contains("code:40601", Accept(mira, Second));
        Assert.Contains("code:40602", Accept(mira, Buns));
        Assert.Contains("code:40601", Accept(mira, 77));
        Assert.Contains("code:619", HandIn(mira, First));
        Assert.Contains("code:0 taskId:100101 state:1", Accept(mira, First));
        // A quest of the story cannot be given up.
        Assert.Contains("code:40605", mira.Ask(Module_6.write_6_3(First))[0]);
        mira.GoTo(Field);
        // The quest is held, but the hero stands on the wrong map; back in Town the same request
        // succeeds and names the next quest.
        Assert.Contains("code:40604", HandIn(mira, First));
        mira.GoTo(Town);
        Assert.Contains("code:0 taskId:100101 nextId:100102", HandIn(mira, First));

        Restart();
        mira = Enter("Mira");
        // The finished quest must be remembered over the restart: it counts as not held, and the
        // gold has grown by its 50 only once.
        Assert.Contains("code:619", HandIn(mira, First));
        Assert.Equal(gold + 50, mira.Hero.Goods.Count(Money.Gold));
        Assert.Contains("list:[100101]", mira.Ask(Module_6.write_6_32())[0]);
    }

    [Fact]
    public void A_chain_of_talks_keeps_its_order_and_a_timed_quest_is_lost_and_offered_again()
    {
        var mira = Begin("end", level: 8);
        Accept(mira, Buns);
        // Handing in is refused while talks are open, and so is Poppy before Elsa. After that the
        // two are visited in their order.
        Assert.Contains("code:40603", HandIn(mira, Buns));
        Assert.Contains("code:40601", mira.Ask(Module_6.write_6_10(Buns, Poppy)).Single());
        foreach (uint npc in (uint[])[Elsa, Poppy]) Assert.Contains("code:0", mira.Ask(Module_6.write_6_10(Buns, npc))[0]);
        HandIn(mira, Buns);

        Assert.Contains("remainTime:300", Accept(mira, Timed));
        // The quest lasts 300 seconds and the loop 302, just past its end. The player gives
        // nothing up, so the 6/3 line comes from the world, and 6/6 then offers the quest again.
        for (int second = 0; second < 302; second++)
        {
            mira.Client.Send(Module_6.write_6_32());
            World.Advance(1);
        }
        var heard = mira.Received();
        Assert.Contains($"reply 6/3 TaskGiveUp code:0 taskId:{Timed}", heard);
        Assert.Contains($"reply 6/6 TaskVisible visible:[{Timed}]", heard);
    }

    [Fact]
    public void Rounds_are_skipped_for_vouchers_and_then_diamonds_and_come_again_the_next_day()
    {
        var mira = Begin("end", level: 15);
        World.Console.Run($"give {Voucher} 2");
        Accept(mira, Rounds);
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Assert.Contains(mira.Ask(Module_6.write_6_8(6, 2)), line => line.StartsWith("reply 6/8 TaskFinish code:0"));
        // Vouchers are spent first: both are gone, and 40 diamonds pay for the remaining rounds.
        Assert.Equal((0u, diamonds - 40), (mira.Hero.Goods.Count(Voucher), mira.Hero.Goods.Count(Money.Diamonds)));
        // With the day's rounds finished there is nothing left to skip or to accept until the day
        // changes.
        Assert.Contains("code:40601", mira.Ask(Module_6.write_6_8(6, 1)).Single());
        Assert.Contains("code:40601", Accept(mira, Rounds));
        World.Console.Run("day");
        Assert.Contains("code:0", Accept(mira, Rounds));
    }

    [Fact]
    public void The_tally_of_yesterdays_rounds_is_still_taken_and_then_the_new_day_begins()
    {
        var mira = Begin("end", level: 15, Wood);
        World.Console.Run($"give {Voucher} 10");
        Accept(mira, Rounds);
        mira.Ask(Module_6.write_6_8(6, 2));
        // The tally is accepted before midnight, and that is what carries the old day's count
        // over.
        Accept(mira, Tally);
        World.Console.Run("day");
        // The count still shows 11, ten rounds and the tally, although the day has changed.
        // Handing in the tally lets the new day begin: the count then comes without an accept, and
        // rounds can be taken again.
        Assert.Contains("type:6 accept:11", mira.Ask(Module_6.write_6_1()).Single(line => line.StartsWith("reply 6/9 ")));
        var answers = mira.Ask(Module_6.write_6_4(Tally, 0, 0));
        Assert.Contains("code:0", answers.Single(line => line.StartsWith("reply 6/4 ")));
        Assert.Contains("{type:6 total:10}", answers.Single(line => line.StartsWith("reply 6/9 ")));
        Assert.Contains("code:0", Accept(mira, Rounds));
    }

    [Fact]
    public void A_tally_that_was_on_offer_at_midnight_is_told_of_again_after_the_next_days_rounds()
    {
        var mira = Begin("end", level: 15, Wood);
        World.Console.Run($"give {Voucher} 20");
        // The tally is offered on the first day but never accepted. The second day's rounds must
        // announce it again, even though it was already on offer.
        TakeAllRounds();
        World.Console.Run("day");
        TakeAllRounds();

        void TakeAllRounds()
        {
            Accept(mira, Rounds);
            Assert.Contains(mira.Ask(Module_6.write_6_8(6, 2)), line => line.StartsWith("reply 6/6 ") && line.Contains($"{Tally}"));
        }
    }

    [Fact]
    public void Cards_are_turned_in_order_and_a_free_one_that_was_left_is_given_later()
    {
        var mira = Begin("end", level: 15, Wood);
        Finish();
        // Card 2 is refused before card 1, and card 1 cannot be turned twice.
        Assert.Contains("code:40606", Turn(2));
        Assert.Contains("code:0", Turn(1));
        Assert.Contains("code:40606", Turn(1));
        // With the diamonds taken away, the second card fails for want of them, which shows that
        // only the first is free.
        mira.Hero.Goods.Take(new Goods(Money.Diamonds, mira.Hero.Goods.Count(Money.Diamonds)));
        Assert.EndsWith($"code:{Inventory.Refused.NoDiamonds}", Turn(2));

        Finish();
        // Counted after the bounty is handed in, so what is added later can only be the card that
        // was not turned. It is given on entering again, and the card can then no longer be
        // turned.
        long owned = Owned(mira.Hero);
        Restart();
        mira = Enter("Mira");
        Assert.True(Owned(mira.Hero) > owned);
        Assert.Contains("code:40606", Turn(1));

        void Finish()
        {
            Accept(mira, Bounty);
            Kill(mira, DuskBat, 3);
            var heard = mira.Ask(Module_6.write_6_4(Bounty, 0, 0)).FindAll(line => line.StartsWith("reply 6/"));
            // The cards must be announced before the answer to the handing in. Ten characters are
            // enough to tell 6/20 from 6/4 with its space.
            Assert.Equal(["reply 6/20", "reply 6/4 "], heard.Take(2).Select(line => line[..10]));
        }

        string Turn(byte number) => mira.Ask(Module_6.write_6_21(1, number)).Single(line => line.StartsWith("reply 6/21"));
        // A card may give gold or items, so both go into one sum.
        static long Owned(Hero hero) => hero.Goods.Count(Money.Gold) + hero.Goods.Bag.Items.Sum(item => item.Count);
    }

    [Fact]
    public void Goods_to_bring_count_while_they_are_owned_and_are_taken_at_the_end()
    {
        const uint oil = 100124, jelly = 2003;
        var mira = Begin("100124", level: 18);
        World.Console.Run($"give {jelly} 3");
        Assert.Contains("state:1", Accept(mira, oil));
        // One of three jellies is sold, so the quest is no longer fulfilled. Two more make 4, and
        // the 1 left at the end shows that 3 were taken.
        World.Step("a sale", () => mira.Hero.Goods.Take(new Goods(jelly)));
        Assert.Contains("code:40603", HandIn(mira, oil));
        World.Console.Run($"give {jelly} 2");
        Assert.Contains("code:0", HandIn(mira, oil));
        Assert.Equal(1u, mira.Hero.Goods.Count(jelly));
    }

    [Fact]
    public void The_trials_of_a_change_of_job_are_held_at_once_and_handed_in_in_any_order()
    {
        const uint forge = 472001, shards = 472002, hunt = 472003, sky = 472004, shard = 140012, tusk = 140013;
        var mira = Begin("end", level: 55);
        string List() => mira.Ask(Module_6.write_6_1())[0];
        // The space after the id makes the match exact. The list is asked for anew on each call,
        // so it shows the present state.
        bool Has(uint quest) => List().Contains($"taskId:{quest} ");
        mira.Ask(Module_6.write_6_1());
        Assert.All([forge, shards, hunt, sky], quest => Assert.True(Has(quest)));

        World.Console.Run($"give {tusk} 30");
        // The third trial is handed in first, which shows that their order is free; a second time
        // it is no longer held.
        Assert.Contains("code:0", HandIn(mira, hunt));
        Assert.Contains("code:619", HandIn(mira, hunt));
        // With 19 shards the trial is still open, and the refusal takes none of them.
        World.Console.Run($"give {shard} 19");
        Assert.Contains("code:40603", HandIn(mira, shards));

        Restart();
        mira = Enter("Mira");
        // Only the finished trial is missing after the restart; the open ones are held again.
        Assert.Equal([true, true, false, true], ((uint[])[forge, shards, hunt, sky]).Select(Has));
        Assert.Equal((true, false), (World.Feature<Quests>().IsDone(mira.Hero, hunt), World.Feature<Quests>().IsDone(mira.Hero, forge)));
        World.Step("the rest is paid for", () => World.Feature<Quests>().Complete(mira.Hero, 72));
        // The four ids share the start 4720, so one search covers them. The 19 shards are still
        // there, because completing the trials this way takes no goods.
        Assert.DoesNotContain("taskId:4720", List());
        Assert.Equal(19u, mira.Hero.Goods.Count(shard));
    }

    [Fact]
    public void The_map_of_a_duel_is_only_for_who_has_its_quest()
    {
        // The hero is at the quest before the one with the duel. Asking for the duel and going to
        // its map directly are both refused with the same code.
        var mira = Begin("100112", level: 9, Field);
        Assert.Contains("code:40601", mira.Ask(Module_6.write_6_22(mira.Hero.Id, 100113)).Single());
        Assert.Contains("code:40601", mira.Ask(Module_4.write_4_1(20021, 0, 0, 0))[0]);
    }
}
