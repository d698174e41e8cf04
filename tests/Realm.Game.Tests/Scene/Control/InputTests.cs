/*
 * Checks how keys, the stick and clicks on the ground move the hero, and how they share control
 * with the automatic fight. A test enters a scene through the FightTest base, queues key changes
 * with Hold or Tap and then advances frames with Step or Until, in which the input takes effect.
 * Distances, action states and health are compared before and after those frames.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Scene.Control;

public sealed class InputTests : FightTest
{
    /// <summary>
    /// Queues a change, not a moment's press: the key stays down until a second call with false.
    /// </summary>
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
        // The stick keeps its last value until it is set to zero. This one points mostly left and
        // slightly off the axis, and must still count as plain left.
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
        // Switched on first, so that the check below shows the attack key taking the fight over
        // from it.
        Me.SetHalfAi(true);
        Hold(Key.J, true);
        Until(() => Me.ActState == ActionState.ATTACK3, 3);
        Assert.False(Me.IsHalfAI);
        // Locked buttons hold nothing.
        Hold(Key.K, true);
        Step(2);
        Assert.False(Me.HasChooseSkill());
        Hold(Key.K, false);
        Step();
        // Fills the button that was empty before. The same key now has to get its skill in
        // although the attack key is still held.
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
        // Read after 30 frames of steering, so a stroke already under way has had time to land and
        // cannot spoil the comparison 15 frames later.
        ulong hp = monster.CurHp;
        Step(15);
        Assert.Equal(hp, monster.CurHp);
        Hold(Key.A, false);
        Until(() => monster.CurHp < hp, 8);
    }

    static void Tap(Key key)
    {
        // Both changes are queued with no frame between them, the shortest press there can be.
        Hold(key, true);
        Hold(key, false);
    }

    [Fact]
    public void No_tap_of_a_key_is_too_short_and_a_long_one_is_still_one_jump()
    {
        Enter(1);
        float once = Height(() => Tap(Key.Space));
        Assert.True(once > 1);
        for (int wait = 1; wait < 4; wait++)
        {
            Step(wait);
            Assert.Equal(once, Height(() => Tap(Key.Space)), 0.01f);
        }
        Assert.Equal(once, Height(() => Hold(Key.Space, true), () => Hold(Key.Space, false)), 0.01f);
        // The second tap comes at frame 10, in the air, and must add height; letting go of a held
        // key at that frame, as above, must not.
        Assert.True(Height(() => Tap(Key.Space), () => Tap(Key.Space)) > once + 0.5f);
        Tap(Key.J);
        Until(() => Me.ActState == ActionState.ATTACK1, 0.2f);

        // Follows the hero for 70 frames and returns her highest point above the ground; later
        // runs at frame 10.
        float Height(Action first, Action? later = null)
        {
            float highest = 0;
            first();
            for (int frame = 0; frame < 70; frame++, Step())
            {
                if (frame == 10) later?.Invoke();
                highest = MathF.Max(highest, Me.Position.Y - Place.Y);
            }
            return highest;
        }
    }

    /// <summary>
    /// Clicks 10 frames apart count as a double click and end the automatic fight; 20 frames apart
    /// they are two single ones.
    /// </summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(20, true)]
    public void Two_quick_taps_on_the_ground_end_the_automatic_fight(int framesBetween, bool goesOn)
    {
        Enter(1);
        Me.SetHalfAi(true);
        var joystick = ((MeControlerMgr)Me.ControlerMgr!).joystick!;
        joystick.DoClickGroundMove();
        Step(framesBetween);
        joystick.DoClickGroundMove();
        Assert.Equal(goesOn, Me.IsHalfAI);
    }

    [Fact]
    public void A_skill_that_waited_when_the_player_died_is_not_used_on_rising()
    {
        Enter(1);
        Me.AddCommonAttack();
        Until(() => Me.ActState == ActionState.ATTACK1);
        uint group = SkillMode.Instance.GetGroupBySlot(1);
        // The request comes in the middle of a stroke, so the skill is left waiting when she dies.
        Assert.Equal(BaseSkillControler.BUSY, Me.RequestUseSkill(group, 0));
        MeVo.instance.CurHp = 0;
        Me.Death();
        Step(10);
        MeVo.instance.CurHp = 100;
        Me.Relive();
        Step(10);
        // Had the waiting skill been used after rising, its cooldown would be running now.
        Assert.True(Skills.IsCdReady(group));
    }
}
