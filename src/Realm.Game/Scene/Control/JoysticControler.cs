using Realm.Engine.Devices;

namespace Realm.Game.Scene.Control;

/// <summary>Joystick, keyboard and taps of the local player.</summary>
public partial class JoysticControler(ActionDisplay owner) : BaseControler(owner)
{
    /// <summary>The player's place is told at most so often.</summary>
    const float sendInterval = 0.25f;

    /// <summary>In a field of one's own the server needs the place only for the next sign-in.</summary>
    const float AloneInterval = 2;
    const double JumpInterval = 0.12;

    Vector2 v;
    Vector2 MoveDirAngle;
    float syncTime;
    double checkJumpTime;
    ushort meTx, meTy;
    bool isMoveByDirect;

    MeDisplay Me => (MeDisplay)display;

    /// <summary>Where the joystick of the screen points; zero when it is let go.</summary>
    public void UpdateJoystick(Vector2 v) => this.v = v;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        bool needSyn = false;
        var map = MapParser.Instance;
        // Dungeons hear nothing of it, nor does the first map, whose stories say where one comes back.
        bool reports = map.NeedSyn || map.IsWildMap && !map.IsFirstMap;
        if (reports && (syncTime += deltaTime) >= (map.NeedSyn ? sendInterval : AloneInterval))
        {
            syncTime = 0;
            needSyn = map.NeedSyn;
            if (Me.CanWalk && (Me.LastTx != meTx || Me.LastTy != meTy))
            {
                (meTx, meTy) = (Me.LastTx, Me.LastTy);
                MapMode.Instance.SendRolePoint(meTx, meTy, false);
            }
        }
        bool isHeld = MapMode.HoldsEverybody;
        if (!isHeld)
        {
            if (v != Vector2.Zero) MoveByDirect(VectorUtils.GetDirectByVector2(v), needSyn);
            KeyBoardControl(Me, needSyn);
            MouseClickCheck();
        }
        if (!isHeld && (v != Vector2.Zero || MoveDirAngle != Vector2.Zero) || !isMoveByDirect) return;
        isMoveByDirect = false;
        Me.ShowTips = false;
        if (Me.CanOperate(false)) Me.StopMove();
    }

    public void MoveByDirect(int direct, bool needSyn)
    {
        if (Me.IsDoubleJump) return;
        // Whoever was clicked before does not speak when she passes.
        if (!isMoveByDirect) ClickEventHandler.RemoveClicker();
        // A refusal is told once, when the steering begins.
        if (Me.CanOperate(!isMoveByDirect)) Me.MoveByDirect(direct, needSyn);
        isMoveByDirect = true;
    }

    /// <summary>Where the player steers, one of <see cref="Directions"/>.</summary>
    public int GetOperateDirect()
    {
        if (v != Vector2.Zero) return VectorUtils.GetDirectByVector2(v);
        MoveDirAngle = ReadAxes();
        return MoveDirAngle == Vector2.Zero ? Directions.None : VectorUtils.GetDirectByVector2(MoveDirAngle);
    }

    /// <summary>Arrow keys, their twins under the left hand, and the left stick.</summary>
    static Vector2 ReadAxes()
    {
        if (ConfirmMgr.Instance.IsShown || StoryMode.HoldsPlayer) return Vector2.Zero;
        if (GuideScriptManager.Instance.HoldsPlayer && !GuideModel.Instance.TeachesSteering) return Vector2.Zero;
        var input = Platform.Input;
        var axes = input.Frame.LeftStick;
        if (input.IsHeld(Key.Left) || input.IsHeld(Key.A)) axes.X--;
        if (input.IsHeld(Key.Right) || input.IsHeld(Key.D)) axes.X++;
        if (input.IsHeld(Key.Down) || input.IsHeld(Key.S)) axes.Y--;
        if (input.IsHeld(Key.Up) || input.IsHeld(Key.W)) axes.Y++;
        return axes == Vector2.Zero ? axes : Vector2.Normalize(axes);
    }

    public void KeyBoardControl(ActionDisplay display, bool needSyn)
    {
        MoveDirAngle = Vector2.Zero;
        if (ConfirmMgr.Instance.IsShown || IsTyping() || Me.IsCatchingBlood || StoryMode.HoldsPlayer) return;
        MoveDirAngle = ReadAxes();
        if (MoveDirAngle != Vector2.Zero && v == Vector2.Zero) MoveByDirect(VectorUtils.GetDirectByVector2(MoveDirAngle), needSyn);
        if (GuideScriptManager.Instance.HoldsPlayer) return;
        var input = Platform.Input;
        // No tap is too short. A key that stays down jumps again from the ground; the second jump in the air takes a press of its own.
        if ((input.WasPressed(Key.Space) || input.IsHeld(Key.Space) && !Me.IsJumpBusy) && Platform.Clocks.Real >= checkJumpTime)
        {
            checkJumpTime = Platform.Clocks.Real + JumpInterval;
            if (Me.CanOperate(true)) Me.Jump();
        }
        if (input.WasPressed(Key.P)) SwitchQuality();
        // The first of them acts. The attack goes on while its key is held, and lets a skill in between.
        if (input.WasPressed(Key.Q)) Me.Sprint();
        else if (input.WasPressed(Key.K)) UseSlot(1);
        else if (input.WasPressed(Key.U)) UseSlot(2);
        else if (input.WasPressed(Key.I)) UseSlot(3);
        else if (input.WasPressed(Key.O)) UseSlot(4);
        else if (input.WasPressed(Key.J) || input.IsHeld(Key.J))
        {
            StopHalfAi();
            Me.AddCommonAttack();
        }
    }

    void StopHalfAi()
    {
        Me.TakeOver(strikes: true);
        if (Me.IsHalfAI) Me.SetHalfAi(false);
    }

    void UseSlot(int slot)
    {
        StopHalfAi();
        // What lies on the screen's buttons: one that is still locked holds nothing.
        Me.RequestUseSkill(MainView.Instance.skillView.GetSkillGroup()[slot], 0);
    }

    static void SwitchQuality()
    {
        bool all = QualityMgr.Q == Quality.all;
        QualityMgr.ChangeQuality(all ? Quality.none : Quality.all);
        QualityMgr.IsManual = !all;
    }

    /// <summary>The chat and the console take the keys while they are open. Return reaches them as it reaches every window.</summary>
    static bool IsTyping()
    {
        var input = Platform.Input;
        if (input.WentDown(Key.Up))
        {
            if (GMView.Instance.IsOpened) GMView.Instance.SetLastSendMsg();
            else if (ChatView.Instance.IsOpened) ChatView.Instance.SetLastSendMsg();
        }
        return GMView.Instance.IsOpened || ChatView.Instance is { IsOpened: true, PopState: false };
    }
}
