/*
 * Puts Mira and Bert in the same wood and checks what one client's request makes the other see.
 * BertSees carries that pattern: it clears what Bert has, sends as Mira and returns what reached
 * him. Requests that name another hero or an unknown mode are expected to show him nothing.
 * Boasters makes each hero's description so long that a crowd has to be spread over several
 * replies.
 */
using Realm.Practice;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Two clients on one world.</summary>
public sealed class TogetherTests : PracticeTest
{
    /// <summary>Gives heroes so much to say about themselves that few fit into one frame.</summary>
    sealed class Boasters : PracticeFeature
    {
        protected override void Register() { }
        protected override void Describe(Hero hero, PMapRole record) => record.guildName = new string('x', 30_000);
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Boasters()];

    readonly Player mira, bert;

    public TogetherTests()
    {
        (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 10");
        mira.GoTo(Wood);
        Assert.Contains(bert.GoTo(Wood), line => line.StartsWith("reply 4/4 ") && line.Contains("\"Mira\""));
    }

    /// <summary>
    /// Uses Send and not Ask, so Mira's own replies stay unread and a test can still fetch them
    /// with Received.
    /// </summary>
    List<string> BertSees(ByteStream request)
    {
        bert.Received();
        mira.Client.Send(request);
        return bert.Received();
    }

    [Fact]
    public void A_newcomer_meets_a_whole_crowd_and_the_monsters()
    {
        string[] names = ["Cora", "Dan", "Eva"];
        foreach (string name in names)
        {
            var one = Enter(name);
            World.Console.Run("level 10");
            one.GoTo(Wood);
        }
        // Bert goes away and comes back so that he meets the whole crowd at once. Each name may
        // stand in any of the 4/4 replies, since the long descriptions do not fit together.
        bert.GoTo(Town);
        var seen = bert.GoTo(Wood);
        Assert.All([.. names, "Mira"], name => Assert.Contains(seen, line => line.StartsWith("reply 4/4 ") && line.Contains($"\"{name}\"")));
        Assert.Contains(seen, line => line.StartsWith("reply 4/7 "));
    }

    static ByteStream Walk(Player who) =>
        Module_4.write_4_18([new() { x = 300, y = 190 }, new() { x = 1210, y = 190 }], 100, who.Hero.Id);
    static ByteStream Skill(ulong id, byte kind, ulong pet = 0) => Module_13.write_13_11(id, kind, pet, 10001, 1200, 190, 2, 0, 0, 0);

    /// <summary>
    /// Mira takes the arrival spot first; Bert, arriving second, is put Place.Room further along X
    /// at the same height.
    /// </summary>
    [Fact]
    public void Who_comes_to_a_spot_that_is_taken_stands_beside_it()
    {
        mira.GoTo(Town);
        bert.GoTo(Town);
        Assert.Equal((mira.Hero.Character.X + Place.Room, (int)mira.Hero.Character.Y), (bert.Hero.Character.X, (int)bert.Hero.Character.Y));
    }

    /// <summary>
    /// The second walk goes out through Mira's client with Bert's id and is dropped: he sees
    /// nothing and keeps his starting place. Path points are finer than character coordinates, as a
    /// path ending at 1210 leaves Mira at 60.
    /// </summary>
    [Fact]
    public void Each_walks_its_own_hero_and_the_other_sees_it()
    {
        Assert.StartsWith($"reply 4/18 MapSyncPath id:{mira.Hero.Id} ", Assert.Single(BertSees(Walk(mira))));
        Assert.Empty(BertSees(Walk(bert)));
        Assert.Equal((60, 13 + Place.Room), (mira.Hero.Character.X, bert.Hero.Character.X));
        Assert.Contains($"reply 4/5 MapRoleLeave roles:[{mira.Hero.Id}]", BertSees(Module_1.write_1_1("Mira", "", 0, "", "", 0, [], 0)));
    }

    [Fact]
    public void Both_fight_one_monster_and_its_blows_are_not_shown_as_a_heros()
    {
        var beast = mira.Hero.Place!.Beasts.Values.First();
        // The monster's id under the kind of a player is not passed on. Mira's own id is, and her
        // pet's blow is shown under her id although the request carries 0.
        Assert.Empty(BertSees(Skill(beast.Id, ActorKind.Player)));
        Assert.Contains($"id:{mira.Hero.Id} type:2 ", Assert.Single(BertSees(Skill(mira.Hero.Id, ActorKind.Player))));
        Assert.Contains($"id:{mira.Hero.Id} type:3 petId:8 ", Assert.Single(BertSees(Skill(0, ActorKind.Pet, pet: 8))));

        // Just over half of full life, so two blows kill: with 100 life each takes 51. Mira's blow
        // only updates the monster; Bert's finishes it, and he alone gains experience.
        var half = Module_13.write_13_12([new PHurt { id = beast.Id, type = ActorKind.Monster, hurt = beast.HpFull / 2 + 1 }]);
        Assert.StartsWith($"reply 4/11 MapMonUpdate id:{beast.Id}", Assert.Single(BertSees(half)));
        bert.Client.Send(half);
        Assert.Contains($"reply 4/20 MapMultiBattleMonDead id:{beast.Id} killer:{bert.Hero.Id}", mira.Received());
        Assert.Equal((false, true), (mira.Hero.Character.Exp > 0, bert.Hero.Character.Exp > 0));

        // The drop is laid down by hand under id 7. Whoever picks first gets it, and the same
        // request from Bert then finds nothing and gets 65000.
        mira.Hero.Place.Drops[7] = new(new(Money.Gold, 5));
        var pick = Module_4.write_4_62(7);
        Assert.Contains($"code:0 roleId:{mira.Hero.Id}", Assert.Single(BertSees(pick)));
        Assert.Contains("code:65000", Assert.Single(bert.Ask(pick)));
    }

    /// <summary>
    /// The first connection gets only the rejection and is closed a little later, not at once. Bert
    /// sees Mira leave, and the second window can play on as the same hero.
    /// </summary>
    [Fact]
    public void A_second_window_takes_the_character_over_and_the_first_is_told()
    {
        mira.Received();
        var second = Enter("Mira");
        Assert.Equal(["reply 1/4 LoginReject code:1"], mira.Received());
        World.Advance(3);
        Assert.False(mira.Client.Wire.IsOpen);
        Assert.Contains($"reply 4/5 MapRoleLeave roles:[{mira.Hero.Id}]", bert.Received());
        Assert.Contains(second.GoTo(Wood), line => line.Contains("\"Bert\""));
    }

    /// <summary>
    /// Mode 235 is answered with 65000 and the mode still in force, 9, and Bert hears nothing. Mode
    /// 10 exists, so he is shown the change.
    /// </summary>
    [Fact]
    public void A_fight_mode_that_does_not_exist_is_refused_and_not_shown()
    {
        Assert.Empty(BertSees(Module_3.write_3_53(235)));
        Assert.EndsWith("code:65000 pkMode:9", mira.Received()[^1]);
        Assert.Contains("key:34 value:[10]", Assert.Single(BertSees(Module_3.write_3_53(10))));
    }
}
