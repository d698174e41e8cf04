/*
 * Checks fighting rules by calling them directly, with no map entered and no fighters on it: who
 * may attack whom, what a controller bundle answers while it is empty, how hurts are gathered into
 * one request, and how potions share a cooldown. The rules live in singletons and static fields,
 * so the constructor clears these before each test and Dispose clears them again afterwards. A
 * test that swaps or sets further static state, such as the net, puts it back itself.
 */
namespace Realm.Game.Tests.Scene.Control;

public sealed class RuleTests : IDisposable
{
    public RuleTests()
    {
        GameData.Reset();
        MapParser.Instance.MapVo = new SysMapVo();
        SkillMode.Instance.Clear();
    }

    public void Dispose()
    {
        MapParser.Instance.MapVo = null;
        // The mode is static and outlives the test; left at PEACE or ALL it would change the
        // answers in whatever runs next.
        MapParser.Instance.fightMode = FightMode.NORMAL;
        SkillMode.Instance.Clear();
    }

    /// <summary>Same means: of one camp, guild and server.</summary>
    [Theory]
    [InlineData(FightMode.NORMAL, false, true)]
    [InlineData(FightMode.CAMP, false, true)]
    [InlineData(FightMode.PEACE, false, false)]
    [InlineData(FightMode.PVE, false, false)]
    [InlineData(FightMode.ALL, true, true)]
    [InlineData(FightMode.GUILD, false, true)]
    [InlineData(FightMode.SERV, false, true)]
    [InlineData(FightMode.SERV_GUILD, false, true)]
    [InlineData(FightMode.PVP, false, false)]
    [InlineData((FightMode)99, false, false)]
    public void The_mode_of_the_map_says_who_may_be_attacked(FightMode mode, bool same, bool other)
    {
        MapParser.Instance.fightMode = mode;
        var me = MeVo.instance;
        (me.fightCamp, me.guildId, me.servId) = (1, 7, 1);
        // The first opponent shares camp 1, guild 7 and server 1 with the hero, the second differs
        // in all three. CAMP, for example, gives false and then true. The undefined mode 99 must
        // refuse both, so an unknown value means no attack.
        Assert.Equal(same, SkillMode.Instance.CheckEmenyByFightMode(me, new PlayerVo { Id = 20_000_002, fightCamp = 1, guildId = 7, servId = 1 }));
        Assert.Equal(other, SkillMode.Instance.CheckEmenyByFightMode(me, new PlayerVo { Id = 20_000_003, fightCamp = 2, guildId = 8, servId = 2 }));
    }

    [Fact]
    public void Nobody_attacks_itself_or_its_followers_and_everybody_may_strike_back()
    {
        // ALL lets even members of one camp and guild fight, so the three refusals below can only
        // come from being oneself or from the tie between owner and follower, which holds in both
        // directions.
        MapParser.Instance.fightMode = FightMode.ALL;
        var (me, mode) = (MeVo.instance, SkillMode.Instance);
        var other = new PlayerVo { Id = 20_000_002 };
        Assert.False(mode.CheckEmenyByFightMode(me, me));
        Assert.False(mode.CheckEmenyByFightMode(me, new PlayerVo { Id = 5, followOwnerId = me.Id }));
        Assert.False(mode.CheckEmenyByFightMode(new PlayerVo { Id = 5, followMasterId = other.Id }, other));

        MapParser.Instance.fightMode = FightMode.PEACE;
        Assert.False(mode.CheckEmenyByFightMode(me, other));
        // Flag 1 opens the right to strike back at this one player even in peace, and flag 2 takes
        // it away again.
        mode.OnBackKillFlag(1, other.Id);
        Assert.True(mode.CheckEmenyByFightMode(me, other));
        mode.OnBackKillFlag(2, other.Id);
        Assert.False(mode.CheckEmenyByFightMode(me, other));
    }

    [Fact]
    public void A_bundle_without_controllers_has_an_answer_for_everything()
    {
        // No controller is ever given to this bundle. The calls without a result pass by not
        // throwing; the others must return fixed neutral answers, on which callers can rely before
        // the controllers exist.
        var bundle = new PetControlerMgr();
        bundle.Update(1);
        bundle.Reset();
        bundle.CtrIsEnable(false);
        bundle.BreakAction();
        bundle.CheckDamage(1);
        bundle.HitFly(100);
        bundle.BeAttacked(new ActionVo());
        bundle.StartSkillMove("skill1");
        Assert.Equal(BaseSkillControler.NOSKILL, bundle.RequsetUseSkill(101, 0));
        Assert.Equal(BaseSkillControler.NOSKILL, bundle.RequsetUseSkillById(10001, false));
        Assert.Equal(BaseSkillControler.NOSKILL, bundle.RequsetUseSkillByIndex(0));
        // Unlike the three requests above, this one reports OK when there is no controller to ask.
        Assert.Equal(BaseSkillControler.OK, bundle.RequestUseSkill(10001));
        Assert.Equal((0u, -1, 0f, 0ul), (bundle.GetMinCDSkillID(), bundle.GetMinCDSkillIndex(), bundle.GetMinAttackSpace(), bundle.CheckReflect(9, new ActionDisplay())));
        Assert.Equal((true, true, false, false), (bundle.SkillCanMove, bundle.CanBeBreak(), bundle.IsFloating, bundle.bStiff));
        Assert.Null(bundle.GetEnemyDisplay(null, false));
        Assert.Equal((4, false), (new RoleControlerMgr().TryToUseSkill(new ActionDisplay()), new RoleControlerMgr().HasChooseSkill()));
        int left = 5;
        // With no controller the rate is 1 and the ref argument is left as it came, here 5.
        Assert.Equal((1f, 5), (new MeControlerMgr().GetCDRateByGroup(1, ref left), left));
        Assert.Equal(BaseSkillControler.CD, new MeControlerMgr().UseSkill(101));
    }

    [Fact]
    public void Hurts_by_monsters_are_added_up_for_each_who_suffers()
    {
        var sent = new SentRequests();
        var before = AppNet.gameNet;
        AppNet.gameNet = sent;
        var mode = SkillMode.Instance;
        // With nothing gathered no request goes out, not even an empty one.
        mode.SendMonHurt();
        Assert.Empty(sent.Sent);
        var pet = new PetVo { pPet = new() { id = 77 } };
        mode.CacheSyncMonHurt(pet, 100, new DamageParms());
        // The second hurt is added to the first for the same pet: 100 + 50 = 150, with the force 3
        // carried along. The hero's 9 forms an entry of its own, which is printed without an id.
        mode.CacheSyncMonHurt(pet, 50, new DamageParms { cutForce = 3 });
        mode.CacheSyncMonHurt(MeVo.instance, 9, new DamageParms());
        mode.SendMonHurt();
        // The second call must add nothing, because sending empties what was gathered; otherwise
        // the hurts would be counted twice.
        mode.SendMonHurt();
        // The real net is put back before the assertion, so a failure can't leave the recorder in
        // place.
        AppNet.gameNet = before;
        Assert.Equal(["request 13/28 damage:[{id:77 hurt:150 force:3} {hurt:9}]"], sent.Sent.Select(hex => MessageText.Print(ShapeKind.Request, Convert.FromHexString(hex))));
    }

    [Fact]
    public void Potions_of_one_kind_cool_down_together()
    {
        GameData.Add(100125, new SysItemVo { value = "[1,500,10]" });
        GameData.Add(100126, new SysItemVo { value = "[1,900,20]" });
        var mode = SkillMode.Instance;
        mode.SetUseEatCDByGoodsID(100125);
        Assert.True(mode.IsUseEatCDByGoodsID(100126));
        Assert.False(mode.IsUseEatCDByGoodsID(100130));
        // The cooldown is the third number in the row of the potion that was used: 10 for 100125,
        // not the 20 of 100126.
        Assert.Equal(10, mode.GetUseEatCDByGoodsID(100125));
        // After 301 frames the cooldown of 10 is over for the second potion too, though it was
        // never used itself.
        for (int i = 0; i < 301; i++) Platform.Frame();
        Assert.False(mode.IsUseEatCDByGoodsID(100126));
    }
}
