/*
 * Plays the evening on which a guild fights its beasts in the arena, from waking to reward. Come
 * enters a grown player who joins the guild unless told otherwise, and Enter gives the code with
 * which the arena answers. Boss and Strike reach the beast through the heroes who are inside, so
 * somebody has to be there first. The hour is set by a console command, by the clock or by letting
 * time pass, and a fight must survive an empty arena and a restart.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class GuildBossRuleTests : PracticeTest
{
    const uint Arena = 38101, BoundDiamonds = 900002;

    Player Come(string name, bool joins = true) => Come(name, level: 32, joins);

    static int Enter(Player player) => Code(Answer(player, Module_4.write_4_1(Arena, 0, 0, 0), "4/1"));

    /// <summary>
    /// Finds the arena through a hero who stands in it. It throws when nobody is inside or when
    /// there is not exactly one beast.
    /// </summary>
    Beast Boss => World.Heroes.Playing.Select(hero => hero.Place).First(place => place?.Map == Arena)!.Beasts.Values.Single();

    void Strike(Player player, ulong hurt) => World.Step("test", () => World.Feature<Monsters>().Wound(player.Hero.Place!, Boss, hurt, player.Hero));

    [Fact]
    public void Three_beasts_come_in_the_evening_and_let_in_only_members_while_they_are_awake()
    {
        Come("Mira");
        World.Console.Run("away 9.7");
        var (mira, stranger) = (Come("Mira"), Come("Stranger", joins: false));
        Assert.Contains("state:0 bossId:16101 bossHp:100", Answer(mira, Module_161.write_161_1(), "161/1"));
        Assert.Equal(56101, Enter(mira));
        // The first beast wakes within these four minutes; fifteen minutes later it is the turn of
        // the second.
        for (int second = 0; second < 240; second++) World.Advance(1);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 161/1 ") && line.Contains("state:1 bossId:16101"));
        Assert.Equal(56103, Enter(stranger));
        mira.GoTo(Arena);
        Assert.Equal(16101, Boss.Kind.id);
        for (int second = 0; second < 900; second++) World.Advance(1);
        Assert.Contains("state:1 bossId:16102", Answer(mira, Module_161.write_161_1(), "161/1"));
        mira.GoTo(Arena);
        // Leaving the guild also takes her out of the arena at once.
        mira.Ask(Module_31.write_31_4());
        Assert.NotEqual(Arena, mira.Hero.Character.Map);
    }

    [Fact]
    public void No_blow_is_forgotten_and_the_spoils_are_paid_once_to_all_who_fought()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        World.Console.Run("activity 144 12");
        mira.GoTo(Arena);
        ulong full = Boss.HpFull;
        Strike(mira, full / 2);
        // She falls, is led out, and the place is empty for a moment.
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        mira.GoTo(Town);
        // Half its health is gone, and this is remembered although nobody is in the arena any
        // more.
        Assert.Contains("bossHp:50", Answer(mira, Module_161.write_161_1(), "161/1"));
        bert.GoTo(Arena);
        Assert.Equal(full, Boss.HpFull);
        // The upper bound allows for the halving of an odd number: of 101, 50 are struck off and
        // 51 remain. The lower one leaves room for blows that the company may have struck
        // meanwhile.
        Assert.InRange(Boss.Hp, full / 3, full / 2 + 1);
        Assert.True(bert.Hero.Place!.Wanderers.Count > 3, "company has come again");
        (ulong merit, ulong gold) = (mira.Hero.Goods.Count(900013), mira.Hero.Goods.Count(900003));
        bert.Received();
        Strike(bert, full);
        World.Advance(1);
        string result = bert.Received().Single(line => line.StartsWith("reply 161/5 "));
        Assert.Matches(@"rank:1 .*familyRewards:\[.*key:7013.*personalRewards:\[.*key:900003", result);
        // Mira is in town when the beast falls and is paid all the same for her earlier blow.
        Assert.True(mira.Hero.Goods.Count(900013) > merit && mira.Hero.Goods.Count(900003) > gold);
        Assert.Contains("goodsId:7013", Answer(mira, Module_162.write_162_1(10), "162/1"));
        Assert.Equal(56102, Enter(mira));
        merit = mira.Hero.Goods.Count(900013);
        // The spoils were paid when the beast fell, so the end of the activity must not pay them
        // again.
        World.Console.Run("activity 144 0");
        Assert.Equal(merit, mira.Hero.Goods.Count(900013));
    }

    [Fact]
    public void No_restart_wakes_a_beast_whose_hour_is_over()
    {
        var mira = Come("Mira");
        World.Console.Run("clock 21:50");
        World.Advance(1);
        mira.GoTo(Arena);
        Strike(mira, Boss.HpFull);
        World.Advance(1);
        World.Console.Run("clock 21:57:30");
        // Started three times within the same evening, the world has to keep the slain beast
        // asleep each time.
        for (int start = 0; start < 3; start++)
        {
            Restart();
            mira = Come("Mira");
            World.Advance(2);
            Assert.Contains("state:0 bossId:16102", Answer(mira, Module_161.write_161_1(), "161/1"));
        }
    }

    [Fact]
    public void A_cheer_strengthens_the_whole_guild_and_is_paid_only_in_the_fight()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        World.Console.Run("activity 144 12");
        foreach (var player in (Player[])[mira, bert]) player.Hero.Goods.Give(new Goods(BoundDiamonds, 100));
        ulong before = mira.Hero.Goods.Count(BoundDiamonds);
        // Still in town, so the cheer is refused and costs nothing.
        Assert.Equal(56101, Code(Answer(mira, Module_161.write_161_4(), "161/4")));
        mira.GoTo(Arena);
        bert.GoTo(Arena);
        bert.Received();
        for (int cheer = 0; cheer < 5; cheer++) Assert.Equal(0, Code(Answer(mira, Module_161.write_161_4(), "161/4")));
        // Five cheers at 10 diamonds each make 50. The sixth is refused and takes none.
        Assert.Equal((56104, before - 50), (Code(Answer(mira, Module_161.write_161_4(), "161/4")), mira.Hero.Goods.Count(BoundDiamonds)));
        // The strength is shared but the number of cheers is not: Bert sees the sum of Mira's
        // five, 5 × 500 = 2500, and still has five of his own.
        Assert.Contains(bert.Received(), line => line.Contains("sumInspire:2500 remainInspire:5"));
    }
}
