using Realm.Practice;

namespace Realm.Game.Tests.Net;

/// <summary>Whatever the line or the server does: no crash, no frozen world, no lost character.</summary>
public sealed class BadLineTests : WorldTest
{
    const uint Field = 10002;

    RoughLink line = null!;

    void Use(double delay = 0, int piece = 0) =>
        NetFactory.OpenLink = (_, _) => line = new RoughLink(new MemoryLink(Server.World)) { Delay = delay, Piece = piece };

    static bool Stands(uint map) => Me.mapId == map && AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene;

    void GoToTheField()
    {
        Arrive();
        MapMode.Instance.changeScene(Field, needCheckDie: false);
        Until(() => Stands(Field) && AppMap.Instance.monsterList.Count > 3, "monsters live in the field", 3000);
    }

    static void Beat()
    {
        var player = AppMap.Instance.me!;
        MonsterDisplay? prey = null;
        Until(() =>
        {
            if (prey is { CurHp: 0 }) return true;
            // The weakest of those that are there; one may leave with its map.
            if (prey is not { HasObject: true }) prey = AppMap.Instance.monsterList.Where(monster => monster is { HasObject: true, CurHp: > 0 }).MinBy(monster => monster.MaxHp);
            if (prey == null) return false;
            Me.CurHp = Me.Hp;               // others join in
            player.SetPos(prey.Position.X - 1, prey.Position.Y);
            player.LookAtDisplay(prey);
            player.RequsetUseSkillByIndex(0);
            return false;
        }, "a monster is beaten", 3000);
    }

    [Theory]
    [InlineData(2.5, 0)]
    [InlineData(0, 700)]
    public void Late_and_broken_words_lead_into_the_world_and_through_a_fight(double delay, int piece)
    {
        Use(delay, piece);
        GoToTheField();
        ulong exp = Me.exp;
        Beat();
        Until(() => Me.exp > exp, "the experience comes", 1200);
        Assert.Single(Server.World.Sessions);
    }

    [Theory]
    [InlineData(new byte[] { 0xFF, 0xFF, 4, 2, 9, 9 })]             // a frame that never ends
    [InlineData(new byte[] { 0, 1, 4 })]                            // half a code
    [InlineData(new byte[] { 0, 6, 4, 4, 0xFF, 0xFF, 0xFF, 0xFF })] // more players than bytes
    [InlineData(new byte[] { 0, 3, 250, 250, 7 })]                  // what no version knows
    public void Nonsense_on_the_line_costs_a_connection_at_most(byte[] nonsense)
    {
        Use();
        GoToTheField();
        var (id, name, exp) = (Me.Id, Me.Name, Me.exp);
        Expected.Add("4/4");
        line.Disturb(nonsense);
        Frames();
        // Whoever was cut off at once is nobody to the world until it is back.
        Until(() => Server.World.Console.Run("exp 7") == "Done for Anna.", "the world knows the player");
        Until(() => Me.exp != exp && Stands(Field) && AppNet.main.connected, "the player hears the world again", 3000);
        Assert.Equal((id, name), (Me.Id, Me.Name));
        Assert.Single(Server.World.Sessions);
    }

    [Fact]
    public void A_server_that_is_struck_down_in_a_fight_finds_the_character_again()
    {
        var first = RunningGame.Replace();
        GoToTheField();
        Beat();
        Until(() => Me.exp > 0, "the experience comes", 300);
        Seconds(6);                                 // it saves every five
        var before = (Me.Id, Me.Name, Me.Level, Me.exp);
        // Nobody says goodbye: what the last moments changed is not written.
        var then = first.World.Store.Copy();
        NetFactory.OpenLink = (_, _) => throw new IOException("refused");
        foreach (var session in first.World.Sessions.ToArray()) session.Close();
        Until(() => Question != null, "the player is told", 900);

        var second = RunningGame.Replace(then);
        AnswerOk();
        Until(() => second.Heard().Exists(said => said.StartsWith("reply 4/7")), "the field is filled anew", 900);
        Until(() => Stands(Field) && AppMap.Instance.monsterList.Count > 3, "the player is back in the field", 900);
        Assert.Equal(before, (Me.Id, Me.Name, Me.Level, Me.exp));
        Beat();
        Until(() => Me.exp != before.exp, "and fights on", 300);
    }

    [Fact]
    public void What_is_said_of_unknown_things_or_at_the_wrong_time_harms_nobody()
    {
        GoToTheField();
        int said = 0;
        for (uint code = 1 << 8; code < 1 << 16; code++)
        {
            // Every answer there is, with nothing in it; but being sent away is meant.
            if (code == CMD.CMD_1_4 || DefaultAnswers.To(code) is not { } body) continue;
            AppNet.main.receiveNetMsg(new NetData(body.ToArray()));
            if (++said % 9 == 0) Frames();
        }
        Until(() => AppNet.main.GetDataPackNum() == 0, "all of it is heard");
        Assert.True(said > 1000);
    }
}
