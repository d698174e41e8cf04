/*
 * Feeds single server replies to a hero who has already entered the world, and checks what
 * RoleMode, the hero's values and the figure on the map make of them. The constructor lets the
 * arrival finish and only then starts to collect the codes of dataUpdated, so a test sees just
 * those its own replies raise. Say plays lines in the form of a case file, while Server.Sends
 * passes on a ready reply.
 */
namespace Realm.Game.Tests.Modules.Roles;

/// <summary>What the server tells of the player's own role.</summary>
public sealed class RoleTests : WorldTest
{
    readonly List<int> codes = [];

    static RoleMode Role => RoleMode.Instance;

    public RoleTests()
    {
        Arrive();
        Seconds(4);
        Role.dataUpdated += (_, code) => codes.Add(code);
    }

    /// <summary>
    /// CaseFile.Play is given a path, so the lines take the way through a temporary file, which is
    /// deleted even when playing fails.
    /// </summary>
    static void Say(string replies)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, replies);
        try { CaseFile.Play(file); }
        finally { File.Delete(file); }
    }

    /// <summary>
    /// Gold starts at 100, so 150 queues a gain of 50, while 90 queues none and leaves out code
    /// 253. With isPlay 0 only the plain update 3 is raised, yet the gain is queued all the same.
    /// </summary>
    [Theory]
    [InlineData(1, 150, new[] { 3, 255, 254, 253 }, 50)]
    [InlineData(0, 150, new[] { 3 }, 50)]
    [InlineData(1, 90, new[] { 3, 255, 254 }, 0)]
    public void Money_that_rises_is_announced(int play, int gold, int[] raised, ulong gain)
    {
        (Me.gold, Me.diamond, Me.valuableGold) = (100, 1, 1);
        MainView.itemQueue.Clear();
        Say($"reply 3/5 isPlay:{play} gold:{gold} diam:2 valuableGold:2");
        Assert.Equal(raised, codes);
        Assert.Equal(gain, MainView.itemQueue.SingleOrDefault()?[1] ?? 0);
    }

    [Fact]
    public void The_figure_puts_on_what_was_changed_while_the_line_was_lost_and_else_keeps_its_body()
    {
        const uint Sunforged = 1204;
        var figure = AppMap.Instance.me!;
        var (plain, role) = (figure.body, Server.World.Heroes.Find(Me.Id)!.Whole());
        // An unchanged role must not rebuild the body; Same compares the object itself and not its
        // look.
        Server.Sends(Reply_3.write_3_1(role));
        Seconds(1);
        Assert.Same(plain, figure.body);
        role.fashion = Sunforged;
        Server.Sends(Reply_3.write_3_1(role));
        Until(() => figure.body != plain, "the hero wears the armour");
        Assert.Contains($"{Sunforged}", Me.ClothUrl);
        role.fashion = 0;
        Server.Sends(Reply_3.write_3_1(role));
        Until(() => Me.ClothUrl!.Contains(Me.ModelID!) && figure.body is { } own && own.Alive(), "the armour is off");
    }

    [Fact]
    public void Currencies_and_unlocked_places_follow_the_server()
    {
        // The update replaces only key 20. Type 0 sets the list of places and type 1 adds its
        // first entry, so 7 joins and 8 does not. A type 1 without a list adds nothing but still
        // raises 51.
        Say("""
            reply 3/73 list:[{key:18 val:5} {key:20 val:6}]
            reply 3/74 updateList:[{key:20 val:9}]
            reply 3/72 opType:0 list:[2 6]
            reply 3/72 opType:1 list:[7 8]
            reply 3/72 opType:1
            """);
        Assert.Equal((5u, 9u), (RoleMode.GoodsVirtual[18], RoleMode.GoodsVirtual[20]));
        RoleMode.GoodsVirtual.Clear();
        Assert.Equal([2, 6, 7], Role.unLockList);
        Assert.Equal([55, 55, 51, 51, 51], codes);
    }

    [Fact]
    public void The_cap_of_the_world_is_told_once_a_day_and_anew_when_it_rises()
    {
        // One point short of the full experience nothing is told. Once it is told, the login has
        // no reason to repeat it that day.
        Say($"reply 3/67 nowadaysGrade:1 nextGrade:2\nreply 3/10 exp:{Me.expFull - 1}");
        Assert.False(Role.ShowWorldLevelTips);
        Say($"reply 3/10 exp:{Me.expFull}");
        Assert.Equal((true, false), (Role.ShowWorldLevelTips, Role.IsCanShowWorldLvTipsOnLogin()));
        Say("reply 3/67 nowadaysGrade:2 nextGrade:3");
        Me.Level = 2;
        Assert.Equal((false, true), (Role.ShowWorldLevelTips, Role.IsCanShowWorldLvTipsOnLogin()));
    }

    /// <summary>
    /// The bonus counts in ten-thousandths: 1 of them on 1000 is 0.1 and becomes 1, while 2500 give
    /// exactly 250.
    /// </summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(1, 1001)]
    [InlineData(2500, 1250)]
    public void The_bonus_of_the_world_is_rounded_up(int bonus, ulong exp)
    {
        Say($"reply 3/52 worldLvl:30 addPercent:{bonus}");
        Assert.Equal(exp, Role.GetWorldExpAdd(1000));
    }

    [Fact]
    public void Vigour_is_offered_until_the_purchases_of_the_day_are_made()
    {
        // With buyTime at times, 3 of 3, the window only says that all is bought; at 1 of 3 it
        // names the price, and OK sends the purchase.
        Say("reply 3/41 diam:20 buyTime:3 times:3");
        RoleControl.Instance.OpenBuyVigourTips(RoleMode.BuyVigourFrom.DEFAULT);
        Seconds(1);
        Assert.Equal(LanguageManager.GetWord("ConfirmView.VigourComplete"), Question);
        AnswerOk();
        Seconds(1);
        Say("reply 3/41 diam:20 buyTime:1 times:3");
        RoleControl.Instance.OpenBuyVigourTips(RoleMode.BuyVigourFrom.DEFAULT);
        Seconds(1);
        Assert.Contains("20", Question);
        AnswerOk();
        Frames(2);
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 3/40"));
    }
}
