/*
 * Checks the local player and other players: what they report on a change, how they follow, how
 * copies are made and how server records become players. The constructor resets the game data
 * before it takes MeVo.instance, then subscribes to DataUpdated and collects the codes. Some tests
 * watch the order of these codes, because windows act on them as they arrive. Views and map calls
 * are replaced through Pretence, so a test sees the request without the window.
 */
namespace Realm.Game.Tests.Common;

public sealed class PlayerTests
{
    readonly MeVo me;
    readonly List<int> codes = [];

    public PlayerTests()
    {
        GameData.Reset();
        me = MeVo.instance;
        me.DataUpdated += (_, code) => codes.Add(code);
    }

    /// <summary>
    /// A loss of 100 from 1000 is exactly a tenth and adds code 3 in front; 99 is not enough. A
    /// gain reports like a small loss, and an unchanged value reports nothing.
    /// </summary>
    [Theory]
    [InlineData(900, new[] { 3, 2, 1 })]
    [InlineData(901, new[] { 2, 1 })]
    [InlineData(1100, new[] { 2, 1 })]
    [InlineData(1000, new int[0])]
    public void A_loss_of_a_tenth_is_a_heavy_hit(ulong hp, int[] told)
    {
        me.Hp = me.CurHp = 1000;
        // Setting up the health reports codes too, and they must not count.
        codes.Clear();
        me.CurHp = hp;
        Assert.Equal(told, codes);
    }

    [Fact]
    public void Mana_never_passes_its_maximum_and_is_told_all_the_same()
    {
        me.Mp = 50;
        me.CurMp = 50;
        // The value is cut to 50 and so does not change, yet it is reported. Health stays silent
        // in that case.
        me.CurMp = 80;
        Assert.Equal(50u, me.CurMp);
        Assert.Equal([1, 1], codes);
    }

    [Fact]
    public void A_new_vip_level_opens_its_functions_before_the_windows_hear_of_it()
    {
        GameData.Add(Function.Auction, new SysGuideLimitVo { vip = 3 });
        // Open states are kept once worked out, so they are cleared for the new record to count.
        OpenLevelLimitManager.ClearDicData();
        bool Open() => OpenLevelLimitManager.CheckOpenState(Function.Auction);
        Assert.False(Open());
        var order = new List<string>();
        // Open() is asked inside the handler: the function has to be open already when code 249
        // arrives, and the windows hear 101 only after that. The second assignment of 3 reports
        // nothing.
        CMessageModel.Instance.dataUpdated += (_, code) => order.Add($"functions {code} {Open()}");
        me.DataUpdated += (_, code) => order.Add("window " + code);
        me.vip = 3;
        me.vip = 3;
        // Cleared before the assertion, so the kept states go even if it fails.
        OpenLevelLimitManager.ClearDicData();
        Assert.Equal(["functions 249 True", "window 101"], order);
    }

    [Fact]
    public void Leaving_the_team_leader_stops_the_walk()
    {
        using var pretence = new Pretence();
        var said = pretence.Replace(typeof(MessageManager), nameof(MessageManager.Show));
        var tips = pretence.Replace<MainBottomView>(nameof(MainBottomView.ShowTeamFollowTips));
        var halfAi = pretence.Replace<MeDisplay>(nameof(MeDisplay.SetHalfAi));
        var display = GameData.ShowMe();
        // A target other than zero makes it visible that leaving clears it.
        display.FollowTarget = Vector3.One;
        Assert.False(me.CheckTeamFollowState(true));
        me.TeamFollowState = true;
        Assert.True(me.CheckTeamFollowState(true));
        // Ending the follow switches off the tips and the half AI, one call each with false.
        me.TeamFollowState = false;
        Assert.Equal(LanguageManager.GetWord("MeVo_100"), Assert.Single(said)[0]);
        Assert.Equal([false, false], [Assert.Single(tips)[1], Assert.Single(halfAi)[1]]);
        Assert.Equal(Vector3.Zero, display.FollowTarget);
    }

    [Fact]
    public void A_copy_for_a_window_looks_like_the_player_until_the_player_changes()
    {
        (me.job, me.sex, me.HeadId, me.OrgWeaponId) = (2, 2, 5, 77);
        me.WeaponId = 12;
        Assert.Equal(12u, me.Clone(false).WeaponId);
        // While fishing, the copy holds OrgWeaponId, 77, and not the 12 in hand, and SkinEquals
        // still takes the two as alike. A new hat is enough to break that.
        me.IsFishingRod = true;
        var copy = me.Clone(false);
        Assert.True(me.SkinEquals(copy));
        Assert.Equal(77u, copy.WeaponId);
        me.HatId = 3;
        Assert.False(me.SkinEquals(copy));
        // Clone(true) leaves out the head but keeps the sex.
        Assert.Equal((0u, 2), (me.Clone(true).HeadId, me.Clone(true).sex));
        Assert.Contains("100004", me.BustUrl);
    }

    /// <summary>
    /// Kind 11 is the sum of both kinds of diamonds, 5 + 7 = 12, while kind 3 stays 0 although
    /// arena coins are there.
    /// </summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(10, 7)]
    [InlineData(11, 12)]
    [InlineData(3, 0)]
    public void Money_by_its_kind(int type, uint amount)
    {
        (me.diamond, me.bindingDiamond, me.arenaCoin) = (5, 7, 9);
        Assert.Equal(amount, me.GetMoneyByType(type));
    }

    [Fact]
    public void Nobody_follows_the_local_player_twice()
    {
        using var pretence = new Pretence();
        var partners = pretence.Replace<MapMode>(nameof(MapMode.AddFllowLovePlayer));
        var player = new PlayerVo { Id = 20_000_002 };
        player.FollowLove = new PMapLove { id = 5 };
        // The same partner again is not passed on to MapMode, which is why a single call is
        // recorded.
        player.FollowLove = new PMapLove { id = 5 };
        // Following the local player is turned into no partner at all.
        player.FollowLove = new PMapLove { id = me.Id };
        Assert.Null(player.FollowLove);
        Assert.Equal(5ul, ((PMapLove)Assert.Single(partners)[2]!).id);
        Assert.False(player.IsRobot);
        Assert.True(new PlayerVo { Id = 9_999_999 }.IsRobot);
    }

    [Fact]
    public void A_player_is_made_from_the_servers_record()
    {
        var player = new PlayerVo(new PRoleAttr { id = 30_000_000, job = 3, sex = 2, name = "Mira", weapon = 4, hat = 6, adornList = [new PKeyValue { key = 1, val = 8 }] });
        Assert.Equal((30_000_000ul, 3, 2, "Mira", 4u, 6u), (player.Id, player.job, player.sex, player.Name, player.WeaponId, player.HatId));
        Assert.Equal(0u, player.soulId);
        player.ChangeSoulId(9);
        Assert.Equal(9u, player.soulId);
    }

    [Fact]
    public void A_robot_is_a_player_copy_with_its_pets_and_skills()
    {
        GameData.Add(10001, new SysSkillBaseVo { id = 10001 });
        GameData.Add(500, new SysSkillBaseVo { id = 500, type = 6 });
        GameData.Add(11, new SysRoleBaseInfoVo { JobId = 11, Model = "1001", weapon = 42 });
        GameData.Add(3, new SysPetBase { id = 3, name = "Fawn" });
        var robot = new PRobot
        {
            userid = 123_456_789_012, name = "Copy", job = 1, sex = 1, lvl = 60, x = 10, y = 5, fightpoint = 9000, camp = 2,
            attr = [new PKeyValue64 { key = 1, val = 700 }, new PKeyValue64 { key = 2002, val = 650 }],
            skills = [10001, 500], petList = [new PPet { id = 77, petId = 3, hp = 40 }], fightSpirit = [new PWorkFightSpirit { lvl = 4 }],
        };
        var player = VoUtils.ToPlayerVo(robot)!;
        Assert.Equal((60, 9000ul, 2, 700ul, 650ul), (player.Level, player.FightPoint, player.fightCamp, player.Hp, player.CurHp));
        // Positions arrive as five times the map units: 10 and 5 become 2 and 1.
        Assert.Equal((2f, 1f, 102345u), (player.X, player.Y, player.servId));
        // Skills come in ascending order and keep 500, although SetSkillList would move its type
        // to the equipment skills.
        Assert.Equal([500u, 10001u], player.skills);
        // The name comes from pet record 3, as the server's pet carries none; id and health are
        // its own.
        Assert.Equal(("Fawn", 77ul, 40ul), (player.PetList[0].Name, player.PetList[0].Id, player.PetList[0].CurHp));
        Assert.True(player.isMachine && player.isHaveFightSpirit);

        var monster = new MonsterVo { isRobot = true, Hp = 5 };
        // The monster takes the robot's name and, through record 11 for job 1 and sex 1, its model
        // and weapon. Its own health of 5 stays, though the robot's list says 700.
        VoUtils.SetMonsterRobot(monster, robot);
        Assert.Equal(("Copy", 5ul, "Model/Role/1001/Model/1001.assetbundle", 42u), (monster.Name, monster.Hp, monster.ClothUrl, monster.WeaponId));
    }
}
