/*
 * Drives a practice world as a client would and checks what it grants or refuses a role: names,
 * portraits, titles, medicines, levels and exchanges. A test enters players, brings about the
 * needed state with console orders or gifts, sends requests through Ask, and then reads the answer
 * lines and the hero's own state. Refusals are recognised by their code, and most are followed by
 * a count of goods that shows what was or was not taken. Received hands over the lines that came
 * since it was last called, so where it stands in a test decides what is judged.
 */
using Realm.Engine.Packages;
using Realm.Game.Login;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows and refuses of names, portraits, titles and levels; the journeys show the rest.</summary>
public sealed class RoleRuleTests : PracticeTest
{
    /// <summary>
    /// Ids of goods. At rank 11 a Pill is allowed up to some number below three and a Marrow is not
    /// allowed yet; the tests on loot and medicine rest on that difference.
    /// </summary>
    const uint RenameCard = 100046, Medal = 117001, Pill = 117011, Marrow = 117016, Canvas = 117021;

    /// <summary>
    /// Passes if any line of the answer holds the text, wherever it stands. It is a plain search,
    /// so a shortened code such as code:4116 would also pass for code:41161; give codes in full.
    /// </summary>
    static void Answers(string code, Player player, ByteStream request) =>
        Assert.Contains(player.Ask(request), line => line.Contains(code));

    /// <summary>
    /// Bert is in the world, so "bert" gives 65001: letter case does not make a name different. The
    /// other three give 65002: seven letters, a space inside, and nothing at all.
    /// </summary>
    [Theory]
    [InlineData("bert", 65001)]
    [InlineData("Mirabel", 65002)]
    [InlineData("Mi ra", 65002)]
    [InlineData("", 65002)]
    public void A_refused_name_costs_no_card(string name, int code)
    {
        var (mira, _) = (Enter("Mira"), Enter("Bert"));
        mira.Hero.Goods.Give(new Goods(RenameCard));
        Answers($"code:{code}", mira, Module_3.write_3_8(name));
        Answers($"code:{code}", mira, Module_3.write_3_7(name));
        // The card was there to be spent, so a count still at 1 shows that both requests were
        // refused before anything was paid.
        Assert.Equal(("Mira", 1u), (mira.Hero.Name, mira.Hero.Goods.Count(RenameCard)));
    }

    [Fact]
    public void The_map_hears_of_a_name_that_was_paid_for()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.GoTo(Town);
        bert.GoTo(Town);
        Answers("code:65007", mira, Module_3.write_3_7("Runa"));
        mira.Hero.Goods.Give(new Goods(RenameCard));
        mira.Ask(Module_3.write_3_7("Runa"));
        // Bert's lines were not taken earlier, so Single also proves that the first try, refused
        // for want of a card, told him nothing.
        Assert.Contains("Runa", Assert.Single(bert.Received(), line => line.StartsWith("reply 3/7 ")));
    }

    [Fact]
    public void Partner_team_and_friends_elsewhere_hear_of_a_new_name_too()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 30");
        mira.Ask(Module_50.write_50_1(21021));
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        // The 1 is the number of the team, the first one made in this new world.
        bert.Ask(Module_50.write_50_5(1, 21021));
        World.Console.Run("partner Bert");
        // They stand on different maps, so the news cannot reach Bert merely because he is near.
        mira.GoTo(Town);
        bert.GoTo(Field);
        mira.Hero.Goods.Give(new Goods(RenameCard));
        // Takes away what the team and the partnership have sent, which would still carry the old
        // name.
        bert.Received();
        mira.Ask(Module_3.write_3_7("Runa"));
        var told = bert.Received();
        foreach (string record in (string[])["50/2", "152/1", "152/12", "7/25"])
            Assert.Contains(told, line => line.StartsWith($"reply {record} ") && line.Contains("Runa") && !line.Contains("Mira"));
    }

    [Fact]
    public void Portraits_are_offered_when_earned_and_worn_only_when_unlocked()
    {
        var mira = Enter("Mira");
        // Portrait 105 has the print 14105: 11/6 unlocks by id, 11/4 wears by print. Not yet
        // earned gives 41161, not yet unlocked 41162, unlocked a second time 41163.
        Answers("code:41161", mira, Module_11.write_11_6(105));
        Answers("code:41162", mira, Module_11.write_11_4("14105"));
        World.Console.Run("achieve 2 1 100");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 11/7 ") && line.Contains("customIconId:105"));
        mira.Ask(Module_11.write_11_6(105));
        Answers("code:41163", mira, Module_11.write_11_6(105));
        mira.Ask(Module_11.write_11_4("14105"));
        Assert.Equal("14105", mira.Hero.Seen().customIcon);

        Answers("code:41161", mira, Module_11.write_11_6(112));
        World.Console.Run("jobchange 1");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 11/7 ") && line.Contains("customIconId:112"));
        Answers("code:0", mira, Module_11.write_11_6(112));

        // Two canvases pay for the fox or for the cat.
        World.Console.Run($"give {Canvas} 2");
        // The request names 101 but the line looked for names 102, so the answer has to tell of
        // the other portrait too.
        Answers("{id:102 print:14102}", mira, Module_11.write_11_6(101));
    }

    [Fact]
    public void The_ladder_takes_medals_pays_each_reward_once_and_has_an_end()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 12");
        Answers("code:65007", mira, Module_132.write_132_2());
        World.Console.Run("rank 15");
        // Read after the rank is set, so that only the two rewards lie between this count and the
        // last one.
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        foreach (var (type, title) in new (byte, uint)[] { (1, 0), (2, 15) })
        {
            // Each reward is asked for twice: first code 0, then 53203. Title 25 lies above rank
            // 15 and gets 53203 as well, so the 15,000 gold is the sum of two payments.
            Answers("code:0", mira, Module_132.write_132_3(type, title));
            Answers("code:53203", mira, Module_132.write_132_3(type, title));
        }
        Answers("code:53203", mira, Module_132.write_132_3(2, 25));
        Assert.Equal(gold + 15_000, mira.Hero.Goods.Count(Money.Gold));
        Assert.Equal((long)mira.Hero.Attributes.Power, mira.Hero.Whole().fightPointList.Sum(share => share.val));

        World.Console.Run("rank 65");
        // With 99 medals in the bag the refusal cannot come from missing medals, which would be
        // 65007 as above; 53201 stands for the end of the ladder.
        mira.Hero.Goods.Give(new Goods(Medal, 99));
        Answers("code:53201", mira, Module_132.write_132_2());
    }

    [Fact]
    public void Monsters_leave_all_that_the_role_costs_but_no_medicine_that_the_title_forbids()
    {
        var mira = Enter("Mira");
        mira.GoTo(Field);
        World.Console.Run("rank 11");
        var kind = World.Rules.Rows<SysMonsterVo>().First(monster => monster is { quality: Beast.Boss, lvl: >= 12 and < 30 });
        // This boss is handed to Loot directly and not put on the map; the field lends it a home,
        // which is why Mira must be there first.
        var boss = new Beast(1, kind, mira.Hero.Place!.Beasts.Values.First().Home);
        // Sixty rewards are judged together: one alone need not hold all three goods, and the
        // missing Marrow means more over sixty than over one.
        for (int i = 0; i < 60; i++) World.Feature<Realm.Practice.Features.Loot>().Reward(mira.Hero, boss, mira.Hero.Place);
        string left = string.Concat(mira.Received().Where(line => line.StartsWith("reply 4/60 ") || line.StartsWith("reply 8/58 ")));
        Assert.All([Medal, Pill, Canvas], goods => Assert.Contains($"{{id:{goods} count:", left));
        Assert.DoesNotContain($"{{id:{Marrow} ", left);
    }

    [Theory]
    [InlineData(new[] { Pill, Pill, Pill })]
    [InlineData(new[] { Pill, Marrow })]
    public void Medicines_beyond_the_limit_are_refused_together(uint[] doses)
    {
        var mira = Enter("Mira");
        World.Console.Run("rank 11");
        mira.Hero.Goods.Give(new Goods(Pill, 3), new Goods(Marrow));
        // Each dose is an entry of its own with val 1, so three Pills arrive as three entries of
        // the same key. They must be added up before the limit is applied.
        Answers("code:53211", mira, Module_132.write_132_11([.. doses.Select(id => new PKeyValue { key = id, val = 1 })]));
        // In the case with the Marrow, the Pill would be allowed by itself; that all three are
        // left shows the request is taken whole or not at all.
        Assert.Equal(3u, mira.Hero.Goods.Count(Pill));
    }

    [Fact]
    public void The_cap_holds_the_level_until_it_rises_and_three_exchanges_a_day_are_made_at_the_price_that_was_seen()
    {
        var mira = Enter("Mira");
        Answers("code:40361", mira, Module_3.write_3_68());
        World.Console.Run("exp 999999999");
        Assert.Equal(80, mira.Hero.Level);

        mira.Hero.Goods.Give(new Goods(Money.Gold, 200_000));
        mira.Ask(Module_13.write_13_36(1, 20_000));
        // The price rises with each exchange: 20,000, 40,000, 60,000. Offering the old price gives
        // 41362 and takes nothing. The three cost 120,000 of the 200,000, so the fourth fails with
        // 41361 for the count and not for want of gold.
        Answers("code:41362", mira, Module_13.write_13_36(1, 20_000));
        mira.Ask(Module_13.write_13_36(1, 40_000));
        mira.Ask(Module_13.write_13_36(1, 60_000));
        Answers("code:41361", mira, Module_13.write_13_36(1, 60_000));
        Assert.Equal(15u, mira.Hero.Goods.Count(Money.Medals));

        // The test gives no further experience, so the level above 80 has to come from what was
        // held back under the cap.
        for (int day = 0; day < 8; day++) World.Console.Run("day");
        mira.GoTo(Town);
        Assert.Equal(81, mira.Hero.Level);
    }

    /// <summary>Whatever the edition, they are whole, and nobody bears them in a new world.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("_000028")]
    [InlineData("200000")]
    [InlineData("_002001")]
    public void The_names_that_the_game_proposes_are_free(string? channel)
    {
        Platform.Start();
        // A fixed seed makes the 2000 names the same in every run, so a failure can be repeated.
        Platform.Random = new Random(5);
        SDKType.init(channel);
        var names = new RoleRandomNameMode();
        names.LoadRandomNameCallback(new PackageFiles(PackageFiles.FindInstall()).Open("Xml/RandomName").Load<FileData>().Text);
        for (int i = 0; i < 2000; i++)
        {
            // The first argument alternates between 1 and 2, a thousand names for each.
            string name = names.getRandomName(1 + i % 2, 0);
            Assert.Matches("^[A-Z][a-z]{1,5}$", name);
            Assert.Null(World.Heroes.Find(name));
        }
        // The channel is set by a static call and outlives this test, so it is put back for those
        // that follow.
        SDKType.init(null);
    }
}
