/*
 * Checks how an actor moves from one action to the next and how action data files are read. The
 * playing tests stand an Actor up, ask for actions and advance time with Wait, then look at
 * CurAction or at Told, the list of callbacks the actor received. The file tests build a small
 * binary with File, feed it to ActionMgr.initActData and read the result back through GetARole.
 * The constructor resets the shared actor set-up before each case.
 */
namespace Realm.Game.Tests.Scene.Display;

public sealed class ActionTests
{
    public ActionTests() => Actor.Reset();

    /// <summary>What is asked for and when, and what is seen one after the other.</summary>
    [Theory]
    [InlineData("0 attack1", "attack1 idel")]
    [InlineData("0 attack1, 0.2 attack2", "attack1 attack2 idel")]
    [InlineData("0 attack1, 0.2 attack2, 0.5 attack3, 0.9 attack4, 1.4 attack1", "attack1 attack2 attack3 attack4 attack1 idel")]
    [InlineData("0 attack1, 0.1 skill1", "attack1 idel")]               // a skill waits for its turn, or is asked for again
    [InlineData("0 attack1, 0.2 walk", "attack1 run")]
    [InlineData("0 walk, 0.3 skill1", "run skill1 run")]
    [InlineData("0 attack1, 0.2 hit", "attack1 hit idel")]
    [InlineData("0 skill1, 0.2 hit, 0.3 die, 0.5 attack1, 0.7 idel", "skill1 hit die")]
    public void One_movement_follows_another_as_the_action_data_says(string asked, string played)
    {
        var actor = Actor.Stand();
        var requests = new Queue<(float At, string Action)>(asked.Split(", ").Select(part => (float.Parse(part.Split(' ')[0]), part.Split(' ')[1])));
        var seen = new List<string>();
        for (float time = 0; time < 3.5f; time += 0.1f)
        {
            // At most one request is served per step. The 0.01 margin absorbs the rounding error
            // of adding 0.1 repeatedly, which could otherwise delay a request by a step.
            if (requests.TryPeek(out var next) && next.At <= time + 0.01f)
            {
                requests.Dequeue();
                // Life must be gone before the action is asked for, as death is a state of the
                // record and not only a movement.
                if (next.Action == "die") actor.BaseRoleVo!.CurHp = 0;
                if (next.Action == "walk") actor.MoveByPath(Actor.Way(90), null, false);
                else actor.PlayAction(next.Action, false, true);
            }
            // An empty list counts as "idel", so the rest before the first action is not recorded,
            // and an action that lasts several steps is recorded once.
            if (actor.CurAction is { } now && seen.LastOrDefault("idel") != now) seen.Add(now);
            actor.Wait(0.1f);
        }
        Assert.Equal(played, string.Join(' ', seen));
    }

    [Fact]
    public void A_blow_shows_its_effect_strikes_once_and_comes_to_rest()
    {
        var actor = Actor.Stand();
        actor.PlayAction("attack1", false, true);
        actor.Wait(1);
        // CheckStateString is left out because it is a condition being tested, not a part of the
        // blow.
        Assert.Equal(["ShowActionEffect", "CheckDamanage", "WinCallBack"], actor.Told.Where(name => name != "CheckStateString"));
    }

    [Fact]
    public void The_dead_tell_it_once_and_lie_still()
    {
        var actor = Actor.Stand();
        actor.CurHp = 0;
        actor.Wait(2);
        Assert.Equal((1, 1), (actor.Deaths, actor.Told.Count(name => name == "DeathCallBack")));
        Assert.False(actor.PlayAction("run", true, true));
        Assert.Equal("die", actor.CurAction);
    }

    /// <summary>
    /// Both requests return false as there is no body yet, but the last one is remembered: skill1
    /// replaces run and starts after Dress.
    /// </summary>
    [Fact]
    public void An_action_asked_for_before_the_body_came_plays_then()
    {
        var actor = new Actor();
        actor.Create(new PlayerVo { Type = DisplayType.ROLE, Hp = 1, CurHp = 1, ModelID = "1", X = 5.1f, Y = 1.1f }, null, false, true);
        Assert.False(actor.PlayAction("run", false, true));
        Assert.False(actor.PlayAction("skill1", false, true));
        actor.Dress();
        actor.Wait(0.1f);
        Assert.Equal("skill1", actor.CurAction);
    }

    [Fact]
    public void Who_thaws_moves_again()
    {
        var actor = Actor.Stand();
        // The constant is a bit position, so it is shifted into a mask; a mask of 0 later lifts
        // the frost.
        actor.UpdateStateFlag(1u << GameConst.STATE_POS_FROZEN, false);
        actor.Wait(0.3f);
        Assert.False(actor.animation!.Playing);
        Assert.False(actor.PlayAction("attack1", true, true));
        actor.UpdateStateFlag(0, false);
        actor.Wait(0.1f);
        Assert.True(actor.animation.Playing);
    }

    /// <summary>
    /// The value is divided by 1000 without rounding, cut to one byte, and read back as hundredths
    /// no higher than 1. So 999 gives 0, 300,000 gives 300, which wraps to 44 and reads 0.44, and
    /// -1000 wraps to 255 and is held at 1.
    /// </summary>
    [Theory]
    [InlineData(50_000, 0.5f)]
    [InlineData(999, 0)]
    [InlineData(150_000, 1)]
    [InlineData(300_000, 0.44f)]
    [InlineData(-1000, 1)]
    public void A_moment_is_a_whole_per_cent_in_one_byte(int written, float time)
    {
        ActionMgr.initActData(File(written, function: 0));
        Assert.Equal(time, ActionMgr.GetARole("m")!.Astates["idel"].AEvents[0].time);
    }

    [Fact]
    public void A_rule_in_a_moment_becomes_a_text_and_a_broken_file_changes_nothing()
    {
        ActionMgr.initActData(File(0, function: 0, rule: true));
        var told = ActionMgr.GetARole("m")!.Astates["idel"].AEvents[0];
        // The rule replaces both the function from the table and the written text "dropped": its
        // byte 1 becomes NotEqual, followed by the number and the word.
        Assert.Equal(("CheckStateString", "NotEqual,0,run"), (told.functionName, told.stringParameter));
        byte[] whole = File(0, function: 0);
        // The name table has one entry, so index 3 is out of range. The other file ends too early.
        // Since the same event object is still found afterwards, neither failure has touched the
        // loaded data.
        Assert.Throws<WireException>(() => ActionMgr.initActData(File(0, function: 3)));
        Assert.Throws<WireException>(() => ActionMgr.initActData(whole[..^3]));
        Assert.Same(told, ActionMgr.GetARole("m")!.Astates["idel"].AEvents[0]);
    }

    /// <summary>
    /// Writes one function name, one role "m" with one state "idel", and one event in it. The
    /// ushorts of 1 are the counts in front of those entries, and the order of writes is the file
    /// format, so it must match the reader.
    /// </summary>
    static byte[] File(int time, int function, bool rule = false)
    {
        var to = new ByteStream();
        proto_util.writeUShort(to, 1);
        proto_util.writeString(to, "WinCallBack");
        proto_util.writeUShort(to, 1);
        proto_util.writeString(to, "m");
        proto_util.writeUShort(to, 1);
        proto_util.writeString(to, "idel");
        proto_util.writeUShort(to, 1);
        proto_util.writeInt(to, time);
        proto_util.writeInt(to, function);
        proto_util.writeInt(to, 5);
        proto_util.writeString(to, "dropped");
        proto_util.writeBool(to, rule);
        if (rule)
        {
            proto_util.writeUByte(to, 1);
            proto_util.writeInt(to, 0);
            proto_util.writeString(to, "run");
        }
        proto_util.writeUShort(to, 0);
        return to.ToArray();
    }
}
