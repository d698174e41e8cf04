/*
 * Plays the client against a practice server and checks what the player meets: people in the town,
 * monsters, finds and death. Each test first arrives, and those that need monsters go on to the
 * field. They then act on the client or let the server send a reply, and run frames through Until
 * until the client shows the outcome.
 */
namespace Realm.Game.Tests.Practice;

/// <summary>Whom the player meets in the practice world.</summary>
public sealed class MeetingTests : WorldTest
{
    const uint Field = 10002;

    static MeDisplay Hero => AppMap.Instance.me!;

    void GoToTheField()
    {
        Arrive();
        MapMode.Instance.changeScene(Field, needCheckDie: false);
        Until(() => Me.mapId == Field && !MapMode.Instance.IsChangingScene && AppMap.Instance.monsterList.Count > 3, "monsters live in the field", 3000);
    }

    [Fact]
    public void The_town_has_its_people_and_others_who_walk_about()
    {
        Arrive();
        Until(() => AppMap.Instance.NpcDisplayList.Count(npc => npc.body.Alive()) >= 8, "the people of the town stand there");
        // Some only stand and talk.
        Until(() => AppMap.Instance.playerList.Exists(player => player is not MeDisplay && player.body.Alive() && player.CurAction == "run"), "another player walks", 3600);
    }

    [Fact]
    public void The_server_hears_where_the_player_walks()
    {
        Arrive();
        // The answer is dropped on purpose: what was heard during arrival must not mix with the
        // requests of the walk.
        Server.Heard();
        float from = Hero.Position.X;
        for (int frame = 0; frame < 20; frame++)
        {
            Hero.MoveByDirect(Directions.Left, needSyn: false);
            Frames();
        }
        Hero.StopMove();
        Frames(2);
        // Walking left lowers X, so the difference is positive; the range rules out both standing
        // still and a leap.
        Assert.InRange(from - Hero.Position.X, 1, 4);
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 4/18"));
    }

    [Fact]
    public void A_monster_that_dies_on_the_server_falls_leaves_a_find_and_is_gone()
    {
        GoToTheField();
        var monster = AppMap.Instance.monsterList.First(monster => monster.body.Alive());
        uint id = (uint)monster.ID;
        var at = monster.Position;
        Server.Sends(Reply_4.write_4_20(id, Me.Id));
        Server.Sends(Reply_4.write_4_60([new PMapDrop { id = 10_000_001, fromX = (ushort)(at.X * 5), fromY = (ushort)(at.Y * 5), x = (ushort)(at.X * 5 + 4), y = (ushort)(at.Y * 5), isFirst = true, item = [new PGoodsSimple { id = 100001, count = 1 }] }]));
        var find = AppMap.Instance.dropList.Find(drop => drop.ID == 10_000_001)!;
        Until(() => find.body != null, "the find flies out");
        Until(() => AppMap.Instance.GetMonster(id.ToString()) == null, "the monster is gone");
        Until(() => !find.cannotPick, "the find has landed");
        // Positions on the wire are five to a unit, so the 4 added to x is 0.8: from 10 the find
        // starts at 50 and lands at 54, which is 10.8. Cutting to whole numbers loses up to 0.2,
        // which the tolerance of 0.3 covers.
        Assert.Equal(at.X + 0.8f, find.Position.X, 0.3f);
    }

    [Fact]
    public void A_player_that_falls_reports_it_once_and_the_window_offers_the_way_back()
    {
        GoToTheField();
        Server.Heard();
        Me.CurHp = 0;
        Hero.DoDeath();
        // The second call is deliberate: it must not send another 4/13, which the Single below
        // checks.
        Hero.DoDeath();
        Until(() => ReviveView.Instance.IsOpened, "the way back is offered", 600);
        Assert.Single(Server.Heard(), message => message.StartsWith("request 4/13 ", StringComparison.Ordinal));
        Until(() => Hero.IsDie == false && Me.CurHp > 0 && !ReviveView.Instance.IsOpened, "the player stands again", 3000);
        Assert.True(Hero.body.Alive());
    }
}
