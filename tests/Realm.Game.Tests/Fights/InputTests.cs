/*
 * Drives the player by scripted keys and by the stick and watches movement, attacks and the
 * automatic fight. Hold queues a key going down or up, and the game reacts once Step or Until lets
 * it run. A key stays held until it is released, so the tests let go of it before they expect the
 * player to stop.
 */
using Realm.Engine.Devices;
using Realm.Game.Scene.Control;
using Realm.Game.Scene.Display;

namespace Realm.Game.Tests.Fights;

public sealed class InputTests : FightTest
{
    static void Hold(Key key, bool down) => Platform.Input.Scripted.Keys.Add((key, down, false));

    [Fact]
    public void Keys_and_the_stick_steer_and_letting_go_stops()
    {
        Enter(1);
        float start = Me.Position.X;
        Hold(Key.D, true);
        Step(30);
        Assert.InRange(Me.Position.X - start, 2.5f, 4.5f);
        Assert.Equal((ActionState.RUN, Directions.Right), (Me.ActState, Me.GetOperateDirect()));
        Hold(Key.D, false);
        Until(() => Me.ActState == ActionState.IDLE, 1);

        start = Me.Position.X;
        // The stick leans slightly upwards, but the larger part decides and the direction is Left.
        Me.UpdateJoystick(new(-0.4f, 0.1f));
        Step(30);
        Assert.Equal(Directions.Left, Me.GetOperateDirect());
        Assert.True(Me.Position.X < start - 2 && Me.IsMirror);
        Me.UpdateJoystick(Vector2.Zero);
        Until(() => Me.ActState == ActionState.IDLE, 1);
    }

    [Fact]
    public void The_attack_key_strikes_while_held_and_lets_the_skills_of_the_buttons_in_between()
    {
        Enter(1);
        Spawn(11005, 1.2f);
        Me.SetHalfAi(true);
        Hold(Key.J, true);
        // One held key carries the chain on to its third strike, and the attack ends the automatic
        // fight.
        Until(() => Me.ActState == ActionState.ATTACK3, 3);
        Assert.False(Me.IsHalfAI);
        // Locked buttons hold nothing.
        Hold(Key.K, true);
        Step(2);
        Assert.False(Me.HasChooseSkill());
        Hold(Key.K, false);
        Step();
        // Fills the button that was locked above. J is still held, so the skill has to get in
        // between two strikes.
        MainView.Instance.skillView.GetSkillGroup()[1] = SkillMode.Instance.GetGroupBySlot(1);
        Hold(Key.K, true);
        Until(() => Me.ActState == ActionState.SKILL2, 2);
    }

    [Fact]
    public void Steering_holds_the_automatic_fight_back_without_ending_it()
    {
        Enter(1);
        var monster = Spawn(11001, 1.2f);
        Me.SetHalfAi(true);
        Until(() => monster.CurHp < monster.MaxHp, 5);
        Hold(Key.A, true);
        Step(30);
        Assert.True(Me.IsHalfAI);
        // Read after 30 steps of steering, so that a blow already under way doesn't count.
        ulong hp = monster.CurHp;
        Step(15);
        Assert.Equal(hp, monster.CurHp);
        Hold(Key.A, false);
        // Nobody switches the automatic fight on again; it goes on by itself after the release.
        Until(() => monster.CurHp < hp, 8);
    }
}
