/*
 * Claims the rewards for playing, returning, spending and inviting, and checks that a second claim
 * is refused. EnterGrown brings in a hero of a chosen level, Answers sends a request and looks for
 * the code in its own reply, and Twice expects payment first and refusal after. Console commands
 * open events, change the day or pretend an absence, so the order of these commands and the
 * sign-ins decides which rewards are due. Several tests sign in again or restart to show that
 * progress is kept.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The rewards for playing and coming back: each is paid once, whatever the player, its line or its clock does.</summary>
public sealed class RewardRuleTests : PracticeTest
{
    const uint Chest = 1022, Pearls = Money.Pearls, Bound = Money.BoundDiamonds;

    Player EnterGrown(string name = "Mira", int level = 12)
    {
        var player = Enter(name);
        World.Console.Run($"level {level}");
        return player;
    }

    /// <summary>
    /// The first two bytes of a request are its module and message number, and the reply carries
    /// the same pair. Other messages that arrive with it are thereby passed over.
    /// </summary>
    static void Answers(Player player, ByteStream request, ushort code) =>
        Assert.Contains(player.Ask(request), line => line.StartsWith($"reply {request.AsSpan()[0]}/{request.AsSpan()[1]} ") && line.Contains($"code:{code}"));

    /// <summary>
    /// The same request is sent both times, so nothing but the first payment can explain the
    /// different answer.
    /// </summary>
    void Twice(Player player, ByteStream request)
    {
        Answers(player, request, ResultCodes.Done);
        Answers(player, request, RechargeRewards.Refused.ClaimedAlready);
    }

    [Fact]
    public void Gifts_for_levels_power_and_minutes_are_paid_once()
    {
        var mira = EnterGrown();
        // Level 12 opens gift 3 but not gift 4, and 0 is no gift that could be due.
        Answers(mira, Module_29.write_29_8(0), RechargeRewards.Refused.NotYet);
        Answers(mira, Module_29.write_29_8(4), RechargeRewards.Refused.NotYet);
        Twice(mira, Module_29.write_29_8(3));
        Answers(mira, Module_29.write_29_42(12), RechargeRewards.Refused.NotYet);
        // 257 is 256 + 1 and would turn into 1 if it were cut to a byte; it must be refused as the
        // number it is.
        Answers(mira, Module_29.write_29_42(257), RechargeRewards.Refused.NotYet);

        Answers(mira, Module_29.write_29_6(1), RechargeRewards.Refused.NotYet);
        World.Advance(200);
        // Minutes count over a new sign-in.
        mira.Client.Wire.Close();
        World.Advance(500);
        mira = Enter("Mira");
        // The 200 seconds before the line closed count and the 500 away do not, so 100 remain of
        // 300. The 101 that follow bring the gift.
        Assert.Contains("remainTime:100 type:0", mira.Ask(Module_29.write_29_5()).Single());
        World.Advance(101);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/5 ") && line.Contains("type:1"));
        Twice(mira, Module_29.write_29_6(1));
        Restart();
        mira = Enter("Mira");
        Answers(mira, Module_29.write_29_6(1), RechargeRewards.Refused.ClaimedAlready);
        World.Console.Run("day");
        // A new day starts the minutes again, with nothing taken.
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/5 ") && line.Contains("type:0 list:[]"));
    }

    [Fact]
    public void Who_was_away_for_a_week_is_welcomed_on_each_day_and_once_more_for_recharging()
    {
        EnterGrown();
        // A week has 168 hours: 100 are too few for the welcome, and 170 are enough.
        World.Console.Run("away 100");
        Assert.DoesNotContain(Enter("Mira").Welcome, line => line.StartsWith("reply 29/59 "));
        World.Console.Run("away 170");
        var mira = Enter("Mira");
        Assert.Contains(mira.Welcome, line => line.StartsWith("reply 29/59 ") && line.Contains("leaveLvl:12"));
        // The second number is the day and the third the kind of gift. Day 2 must wait for the day
        // to change, and kind 2 for a payment.
        Answers(mira, Module_29.write_29_60(10001, 2, 1), RechargeRewards.Refused.NotYet);
        Twice(mira, Module_29.write_29_60(10001, 1, 1));
        Answers(mira, Module_29.write_29_60(10001, 1, 2), RechargeRewards.Refused.NotYet);
        World.Step("a payment", () => World.Tell(new Paid(mira.Hero, World.Feature<Payments>().Products.First(product => product.Diamonds > 0), "1")));
        Twice(mira, Module_29.write_29_60(10001, 1, 2));
        World.Console.Run("day");
        Answers(mira, Module_29.write_29_60(10001, 2, 1), ResultCodes.Done);
    }

    [Fact]
    public void What_comes_back_for_pearls_is_counted_by_what_was_spent()
    {
        var mira = EnterGrown();
        World.Console.Run("event returns 2");
        // Getting and spending happen in one step, yet the 1000 received must not hide the 250
        // spent, which earn a return of 40.
        World.Step("shopping", () =>
        {
            mira.Hero.Goods.Give(new Goods(Pearls, 1000));
            mira.Hero.Goods.Take(new Goods(Pearls, 250));
        });
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/58 ") && line.Contains("rewardNum:40"));
        uint before = mira.Hero.Goods.Count(Bound);
        Answers(mira, Module_29.write_29_57(1, 1), ResultCodes.Done);
        // Nothing is left to return after the first claim, so the refusal is "not yet" and not
        // "claimed already": more spending can open it again.
        Answers(mira, Module_29.write_29_57(1, 1), RechargeRewards.Refused.NotYet);
        Assert.Equal(before + 40, mira.Hero.Goods.Count(Bound));
        // This spending earns a new return that stays unclaimed, so there is something to send
        // when the event closes.
        World.Step("more", () => mira.Hero.Goods.Take(new Goods(Pearls, 50)));
        // The event ends with one return unclaimed of each kind that was earned.
        World.Console.Run("event returns 0");
        Assert.Contains(mira.Received(), line => line.Contains("Washed ashore"));
    }

    [Fact]
    public void An_event_of_days_counts_the_days_on_which_a_hero_came()
    {
        var mira = EnterGrown();
        World.Console.Run("event visits 5");
        Answers(mira, Module_29.write_29_44(1001, 2), RechargeRewards.Refused.NotYet);
        Twice(mira, Module_29.write_29_44(1001, 1));
        World.Console.Run("day");
        // She is there on the first day and the second, misses the third and returns on the
        // fourth. That makes three visits; if days were counted by the calendar, goal 4 below
        // would be open.
        World.Console.Run("away 48");
        mira = Enter("Mira");
        // Three days of five.
        Answers(mira, Module_29.write_29_44(1001, 4), RechargeRewards.Refused.NotYet);
        Answers(mira, Module_29.write_29_44(1001, 3), ResultCodes.Done);
        Answers(mira, Module_29.write_29_44(1002, 1), ResultCodes.Done);
        Assert.Contains("restTime:28800", mira.Ask(Module_29.write_29_44(1002, 1))[0]);
    }

    [Fact]
    public void Friends_enter_each_others_codes()
    {
        var (mira, bert) = (EnterGrown(), EnterGrown("Bert", 21));
        string CodeOf(Player player) => Invitations.CodeOf(player.Hero);
        Answers(mira, Module_89.write_89_4("NOBODY"), Invitations.Refused.Unknown);
        Answers(mira, Module_89.write_89_4(CodeOf(mira)), Invitations.Refused.Own);
        // A blank in front and small letters are forgiven.
        Answers(mira, Module_89.write_89_4($" {CodeOf(bert).ToLowerInvariant()}"), ResultCodes.Done);
        // A hero may enter one code, and the refusal holds for the same code too.
        Answers(mira, Module_89.write_89_4(CodeOf(bert)), Invitations.Refused.EnteredBefore);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 89/2 ") && line.Contains("targetId:2 n:1 sum:1 state:1"));
        Twice(bert, Module_89.write_89_3(2));
        // Entering a code moves the target of the code's owner. Mira's own target moves when the
        // world tells that she has befriended Petra, who is a wanderer and not a player.
        Assert.DoesNotContain(mira.Received(), line => line.Contains("targetId:2 n:1"));
        World.Step("a wanderer", () => World.Tell(new Befriended(mira.Hero, World.Heroes.Find("Petra")!)));
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 89/2 ") && line.Contains("targetId:2 n:1 sum:1 state:1"));
        Answers(bert, Module_89.write_89_4(CodeOf(mira)), ResultCodes.Done);
        Answers(bert, Module_89.write_89_3(1), RechargeRewards.Refused.NotYet);
        // Each has entered one code for 2 chests; Bert has also claimed target 2, which makes 4.
        Assert.Equal((2u, 4u), (mira.Hero.Goods.Count(Chest), bert.Hero.Goods.Count(Chest)));
        // Wanderers have codes as well, and two heroes with the same one could not be told apart.
        Assert.Distinct(World.Heroes.All.Select(Invitations.CodeOf));
    }

    [Fact]
    public void A_bound_account_and_invited_friends_are_thanked_once()
    {
        var mira = EnterGrown();
        Answers(mira, Module_29.write_29_46(1000006), ResultCodes.Done);
        Answers(mira, Module_29.write_29_46(1000006), RechargeRewards.Refused.ClaimedAlready);
        Answers(mira, Module_29.write_29_50(2), RechargeRewards.Refused.NotYet);
        Answers(mira, Module_29.write_29_48(["Anselm", "Beatrix"]), ResultCodes.Done);
        // Beatrix was invited before, so she is refused and the count stays at two: enough for
        // goal 2, too few for goal 5.
        Answers(mira, Module_29.write_29_48(["Beatrix"]), 2940);
        Twice(mira, Module_29.write_29_50(2));
        Answers(mira, Module_29.write_29_50(5), RechargeRewards.Refused.NotYet);
    }
}
