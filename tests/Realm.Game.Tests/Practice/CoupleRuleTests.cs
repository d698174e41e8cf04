/*
 * Plays the rules of courtship, weddings, rings, parting and the love box through the requests a
 * client would send, and reads the outcome from the lines that come back. Two brings in a pair and
 * puts them in one team, and Betrothed adds a proposal and its yes; other tests start from one
 * player whose partner is set by a console order. Ask gives the lines that follow a request, while
 * Received gives what has reached a player meanwhile, so some tests read it once beforehand to
 * leave earlier lines behind. After Restart a player has to enter again before being asked
 * anything.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class CoupleRuleTests : PracticeTest
{
    const uint Diamonds = 900001, BoundDiamonds = 900002, Clover = 400195, Meadow = 41000;
    /// <summary>
    /// The same number means different things by where it goes: Proposal and Parting are the kind
    /// in 152/7, Chapel goes second into 152/3, and Inside and Today choose the gift in 152/39.
    /// </summary>
    const byte Proposal = 1, Parting = 2, Chapel = 1, Inside = 1, Today = 2;
    const ushort HalfPastTwelve = 6;

    (Player Mira, Player Bert) Two()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        // Bert gets another sex and shares a team with Mira. Finn in the first test has neither
        // and is refused with 55201, so a test that needs a proposal to go through should start
        // here.
        bert.Hero.Character.Sex = 2;
        // The order names no player and comes after both have entered; for Finn, who enters later,
        // it is run again.
        World.Console.Run("level 45");
        var teams = World.Feature<Teams>();
        teams.Add(teams.Found(mira.Hero, 0), bert.Hero);
        return (mira, bert);
    }

    (Player Mira, Player Bert) Betrothed()
    {
        var (mira, bert) = Two();
        mira.Ask(Module_152.write_152_5(bert.Hero.Id));
        // The answer names who asked, not who answers, and must follow the proposal: without an
        // open question it gets 55204.
        bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true));
        return (mira, bert);
    }

    /// <summary>
    /// Looks for the words anywhere in the joined lines, so a number at their end also fits a
    /// longer one: "days:1" would match days:10, which the space in "days:1 " prevents.
    /// </summary>
    static void Has(string words, IEnumerable<string> lines) => Assert.Contains(words, string.Join('\n', lines));

    [Fact]
    public void Only_who_was_asked_can_say_yes_and_both_are_told_after_every_sign_in()
    {
        var (mira, bert) = Two();
        var finn = Enter("Finn");
        World.Console.Run("level 45");
        Has("code:55201", mira.Ask(Module_152.write_152_5(finn.Hero.Id)));
        Has("152/5 MarryUpPropose code:0", mira.Ask(Module_152.write_152_5(bert.Hero.Id)));
        Has("code:55204", finn.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true)));
        // The proposal is still open, but an answer of the kind Parting does not fit it. After the
        // yes even the right kind gets 55204, because the answer has used the question up.
        Has("code:55204", bert.Ask(Module_152.write_152_7(Parting, mira.Hero.Id, true)));
        Has("loveState:1", bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true)));
        Has("code:55204", bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true)));
        Has("152/9", mira.Received());
        Has("code:40714", mira.Ask(Module_7.write_7_6(bert.Hero.Id)));

        Restart();
        // The bond must outlast the restart and be told unasked, so the lines of the welcome are
        // searched and not the answer to a request.
        Has("loveName:\"Bert\"", Enter("Mira").Welcome.FindAll(line => line.StartsWith("reply 152/12")));
    }

    [Theory]
    [InlineData("there", "nobody said yes")]
    [InlineData("away", "nobody said yes")]
    [InlineData("cancelled", "book is free again")]
    public void A_wedding_that_nobody_begins_is_paid_back(string who, string why)
    {
        var (mira, _) = Betrothed();
        // Exactly the price is given, so the count of 0 after the booking shows that all 520 were
        // taken.
        mira.Hero.Goods.Give(new Goods(BoundDiamonds, 520));
        Has("code:0", mira.Ask(Module_152.write_152_3(HalfPastTwelve, Chapel)));
        Has("code:55232", mira.Ask(Module_152.write_152_3(HalfPastTwelve, Chapel)));
        Assert.Equal(0u, mira.Hero.Goods.Count(BoundDiamonds));
        if (who == "cancelled") Has("code:0", mira.Ask(Module_152.write_152_11()));
        if (who == "away")
        {
            // A whole day, 86400 seconds, goes by across the restart, so the hour of the wedding
            // is missed and has to be noticed afterwards.
            Restart(seconds: 24 * 3600);
            mira = Enter("Mira");
        }
        World.Advance(46 * 60);
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 152/22"));
        // The number of the letter is not known here, so 1 to 9 are all opened and the reason is
        // looked for in everything that comes back.
        Has(why, Enumerable.Range(1, 9).SelectMany(letter => mira.Ask(Module_12.write_12_2((uint)letter))));
    }

    [Fact]
    public void Both_must_be_there_and_are_married_once()
    {
        var (mira, bert) = Betrothed();
        World.Console.Run("wedding now");
        mira.GoTo(Meadow);
        // Mira stands in the meadow alone and gets 55236; the same request succeeds from Bert once
        // both are there.
        Has("code:55236", mira.Ask(Module_152.write_152_21()));
        bert.GoTo(Meadow);
        Has("152/23 MarryUpBarrage code:0", mira.Ask(Module_152.write_152_23("Is there cake?")));
        // No time has passed since the first remark, so the second is refused with 41003.
        Has("code:41003", mira.Ask(Module_152.write_152_23("Is there cake?")));
        World.Advance(4);
        Has("152/20", bert.Received());
        Has("152/22", bert.Ask(Module_152.write_152_21()));
        // Bert's request has married them both, so Mira's own comes too late and gets 55243
        // instead of a second wedding.
        Has("code:55243", mira.Ask(Module_152.write_152_21()));
        Has("days:1 ", mira.Ask(Module_152.write_152_1()));
    }

    [Fact]
    public void What_one_feeds_the_ring_makes_both_stronger_and_lasts()
    {
        var (mira, bert) = Betrothed();
        // Taken before the feeding, because the gain is expected on Bert although Mira is the one
        // who feeds the ring.
        ulong before = bert.Hero.Attributes.Power;
        Has("code:55208", mira.Ask(Module_152.write_152_27(Diamonds)));
        mira.Hero.Goods.Give(new Goods(Clover, 10));
        // One clover brings one point: nine leave breakThrough at 0, the tenth makes exp:10 and
        // sets it to 1, and then 152/28 can raise the ring to level 2.
        for (int i = 0; i < 9; i++) Has("breakThrough:0", mira.Ask(Module_152.write_152_27(Clover)));
        Has("exp:10 breakThrough:1", mira.Ask(Module_152.write_152_27(Clover)));
        Has("level:2", mira.Ask(Module_152.write_152_28()));
        Assert.True(bert.Hero.Attributes.Power > before);
        Restart();
        Has("level:2", Enter("Bert").Ask(Module_152.write_152_1()));
    }

    [Fact]
    public void Who_asks_to_part_pays_and_a_wanderer_wants_to_be_asked_twice()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 45");
        World.Console.Run("partner Clementine");
        mira.Hero.Goods.Give(new Goods(Diamonds, 1000));
        ulong owned = mira.Hero.Goods.Count(Diamonds);
        // The first request changes nothing and costs nothing; the second ends the bond and takes
        // 520. The two seconds leave the wanderer time to answer each.
        for (int asked = 1; asked <= 2; asked++)
        {
            mira.Ask(Module_152.write_152_6(false));
            World.Advance(2);
            mira.Received();
            Assert.Equal(asked == 1 ? owned : owned - 520, mira.Hero.Goods.Count(Diamonds));
        }
        Assert.Null(World.Feature<Couples>().Of(mira.Hero));
    }

    [Fact]
    public void Nobody_is_turned_down_who_has_parted_already_or_cannot_pay()
    {
        var (mira, bert) = Betrothed();
        // Her purse is emptied first, so that the 520 given next are all she has and taking them
        // away leaves her unable to pay.
        mira.Hero.Goods.Take(new Goods(Diamonds, mira.Hero.Goods.Count(Diamonds)));
        foreach (var one in (Player[])[mira, bert]) one.Hero.Goods.Give(new Goods(Diamonds, 520));
        mira.Ask(Module_152.write_152_6(false));
        // The price falls due with the yes, not with the question: Mira could pay when she asked,
        // but no longer when Bert agrees. Both then get a refusal, and no parting is announced.
        mira.Hero.Goods.Take(new Goods(Diamonds, 520));
        mira.Received();
        Has("code:55204", bert.Ask(Module_152.write_152_7(Parting, mira.Hero.Id, true)));
        var news = mira.Received();
        Assert.Contains(news, line => line.StartsWith("reply 152/6 ") && !line.Contains("code:0"));
        Assert.DoesNotContain(news, line => line.StartsWith("reply 152/9 "));

        mira.Hero.Goods.Give(new Goods(Diamonds, 520));
        mira.Ask(Module_152.write_152_6(false));
        // Now both questions are open at once. Bert's yes to Mira's parts them; her yes to his
        // still gets code:0, but there is no bond left to end, so Bert hears no 152/9.
        bert.Ask(Module_152.write_152_6(false));
        bert.Ask(Module_152.write_152_7(Parting, mira.Hero.Id, true));
        Has("isAgree:true", mira.Received().FindAll(line => line.StartsWith("reply 152/9 ")));
        bert.Received();
        Has("code:0", mira.Ask(Module_152.write_152_7(Parting, bert.Hero.Id, true)));
        Assert.DoesNotContain(bert.Received(), line => line.StartsWith("reply 152/9 "));
        Assert.Null(World.Feature<Couples>().Of(mira.Hero));
    }

    [Fact]
    public void A_no_is_told_and_who_is_left_while_away_finds_a_letter_and_what_was_in_the_box()
    {
        var (mira, bert) = Two();
        mira.Ask(Module_152.write_152_5(bert.Hero.Id));
        bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, false));
        // The no reaches Mira as another reply to her own 152/5, with 55220, and leaves her free
        // to ask again.
        Has("152/5 MarryUpPropose code:55220", mira.Received());

        mira.Ask(Module_152.write_152_5(bert.Hero.Id));
        bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true));
        bert.Client.Wire.Close();
        // Engaged people cannot ask the matchmaker.
        mira.Ask(Module_7.write_7_6(bert.Hero.Id));
        World.Advance(1);
        Has("152/6 MarryUpDivorce code:6120", mira.Received());

        World.Console.Run("marriage 3");
        bert = Enter("Bert");
        foreach (var one in (Player[])[mira, bert]) one.Hero.Goods.Give(new Goods(Diamonds, 2000));
        Has("code:0", bert.Ask(Module_152.write_152_37()));
        bert.Client.Wire.Close();
        // With true the parting waits for no answer, so it goes through while Bert is away. He
        // finds the news in a letter, and another one for the love box he had bought; Mira, who
        // did it herself, gets none from the matchmaker.
        Has("code:0", mira.Ask(Module_152.write_152_6(true)));
        bert = Enter("Bert");
        var letters = bert.Ask(Module_12.write_12_1());
        Has("From the matchmaker", letters);
        Has("Your love box", letters);
        Assert.DoesNotContain("From the matchmaker", string.Join('\n', mira.Ask(Module_12.write_12_1())));

        // One who is gone for good cannot tell it.
        World.Console.Run("partner Bert");
        bert.Client.Wire.Close();
        World.Advance(1);
        mira.Received();
        // This client signs in to the account without entering the world, and gives up Bert's hero
        // from there. The news has to reach Mira from the matchmaker.
        var account = new PracticeClient(World);
        account.Send(Module_1.write_1_1("Bert", "", 0, "", "", 0, [], 0));
        account.Send(Module_1.write_1_10(bert.Hero.Id));
        Has("From the matchmaker", mira.Received());
    }

    [Fact]
    public void Nobody_waits_for_an_answer_from_somebody_who_has_gone_and_a_yes_reaches_who_went_first()
    {
        var (mira, bert) = Two();
        mira.Ask(Module_152.write_152_5(bert.Hero.Id));
        bert.Client.Wire.Close();
        // One second lets the world notice the closed connection. The open question is then
        // dropped, and Mira gets 6120 under the request she made: 152/5 here, 152/6 at the end.
        World.Advance(1);
        Has("152/5 MarryUpPropose code:6120", mira.Received());

        bert = Enter("Bert");
        mira.Ask(Module_152.write_152_5(bert.Hero.Id));
        // This time the one who asked leaves, and the question stays open: Bert can still say yes,
        // and Mira finds the news in a letter.
        mira.Client.Wire.Close();
        Has("code:0", bert.Ask(Module_152.write_152_7(Proposal, mira.Hero.Id, true)));
        mira = Enter("Mira");
        Has("From the matchmaker", mira.Ask(Module_12.write_12_1()));

        mira.Hero.Goods.Give(new Goods(Diamonds, 520));
        mira.Ask(Module_152.write_152_6(false));
        bert.Client.Wire.Close();
        World.Advance(1);
        Has("152/6 MarryUpDivorce code:6120", mira.Received());
    }

    [Fact]
    public void A_love_box_gives_once_and_then_once_a_day()
    {
        var mira = Enter("Mira");
        foreach (string order in (string[])["level 45", "partner Clementine", "marriage 3"]) World.Console.Run(order);
        // The box has not been bought yet, so there is nothing to take from it; 152/37 buys it
        // below.
        Has("code:55215", mira.Ask(Module_152.write_152_39(Today)));
        mira.Hero.Goods.Give(new Goods(Diamonds, 1000));
        Has("code:0", mira.Ask(Module_152.write_152_37()));
        // Either gift can be taken once, and a second try gets 55216. The new day afterwards opens
        // Today again.
        foreach (byte gift in (byte[])[Inside, Today])
        {
            Has("code:0", mira.Ask(Module_152.write_152_39(gift)));
            Has("code:55216", mira.Ask(Module_152.write_152_39(gift)));
        }
        World.Console.Run("day");
        Has("code:0", mira.Ask(Module_152.write_152_39(Today)));
    }
}
