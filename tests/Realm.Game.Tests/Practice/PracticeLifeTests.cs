/*
 * Drives the whole game client against a practice world and checks what the player sees and what
 * the world records. A test brings the hero in with Arrive or GoTo, sets the scene through console
 * orders, then lets game time run with Seconds or Until. Afterwards it reads the client's own
 * state, such as AppMap and Me, or that of the world. Arrive has to come before Hero is used,
 * because Hero is read from the map's current player.
 */
namespace Realm.Game.Tests.Practice;

/// <summary>How the practice world treats a player, seen from the game.</summary>
public sealed class PracticeLifeTests : WorldTest
{
    const uint Field = 10002, Wood = 10003, Potion = 1001;

    static MeDisplay Hero => AppMap.Instance.me!;

    /// <summary>
    /// The level is raised before the journey, and only above 1. The new map id alone does not end
    /// the wait: the scene change must be over as well, or a test would go on while the map is
    /// still being swapped.
    /// </summary>
    void GoTo(uint map, int level = 1)
    {
        Arrive();
        if (level > 1) Server.World.Console.Run($"level {level}");
        Server.World.Console.Run($"go {map}");
        Until(() => Me.mapId == map && !MapMode.Instance.IsChangingScene, "the player stands there", 3000);
    }

    [Fact]
    public void Wanderers_rest_beside_the_people_of_the_town_and_make_way_for_the_player()
    {
        Server.World.Chance = new Random(1);
        Arrive();
        Seconds(3);
        var others = AppMap.Instance.playerList.Where(player => player != Hero).ToArray();
        Assert.InRange(others.DistinctBy(player => player.PlayerVo!.HairId).Count(), 4, others.Length);
        for (int second = 0; second < 60; second++)
        {
            Seconds(1);
            // Somebody on the way may pass close by, so only those without a next move are
            // measured, against the townspeople and the hero alike.
            foreach (var other in others.Where(other => other.nextMove == null))
                Assert.All(AppMap.Instance.NpcDisplayList.Append<BaseDisplay>(Hero), one => Assert.True(Math.Abs(one.Position.X - other.Position.X) > 1.2f, $"{other.ID} stands in {one.ID}"));
        }

        var met = others.MinBy(other => other.Position.X)!;
        met.GetTilePos(out ushort x, out ushort y);
        Hero.MoveToTile(x, y, null, false);
        Until(() => Hero.nextMove == null, "the player is there");
        Until(() => met.nextMove == null && Math.Abs(met.Position.X - Hero.Position.X) > 1.2f, "the other one has made way", 120);
    }

    [Fact]
    public void Where_the_client_fights_alone_a_potion_adds_to_what_the_player_has()
    {
        GoTo(Field);
        Server.World.Console.Run($"give {Potion}");
        Seconds(0.2);
        // With health set to 100 by hand, the 400 below means that the potion's 300 were added to
        // the client's own number.
        Me.CurHp = 100;
        Hero.UpdateAttackTime();
        AppNet.gameNet.send(Module_5.write_5_3(GoodsMode.Instance.AllDic.Values.Single(goods => goods.goodsId == Potion).id, ""));
        Seconds(2);
        Assert.Equal(400ul, Me.CurHp);
    }

    [Fact]
    public void The_meadow_leaves_a_player_alone_at_its_start_and_remembers_where_it_walks()
    {
        GoTo(Field);
        float start = Hero.Position.X;
        for (int second = 0; second < 60; second++)
        {
            Seconds(1);
            Assert.All(AppMap.Instance.monsterList, monster => Assert.True(monster.Position.X > start + 5, $"{monster.ID} comes near"));
        }
        Hero.MoveToTile(22, 9, null, false);
        Until(() => Server.World.Heroes.Playing[0].Character.X == 22, "the world knows the place");
    }

    [Fact]
    public void A_window_whose_character_enters_elsewhere_says_so_and_stays_out()
    {
        Arrive();
        var other = new PracticeClient(Server.World);
        other.Send(Module_1.write_1_1("anna", "", 0, "", "", 0, [], 0));
        other.Send(Module_1.write_1_2(Me.Id));
        Until(() => Question != null, "the window is told", frames: 60);
        // Half a minute would be time enough to come back in; the same question must still stand
        // after it.
        Seconds(30);
        Assert.Equal("Your account has signed in somewhere else.", Question);
        Assert.True(other.Wire.IsOpen);
    }

    [Fact]
    public void Wanderers_hunt_in_the_wood_and_what_they_beat_is_no_gain_to_the_player()
    {
        GoTo(Wood, level: 10);
        Server.Heard();
        Until(() => Server.Heard().Exists(said => said.StartsWith("reply 4/20")), "a wanderer beats a monster", 6000);
        Seconds(1);
        Assert.Equal(0ul, Me.exp);
    }
}
