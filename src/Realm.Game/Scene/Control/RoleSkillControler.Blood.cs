/*
 * Runs the scene in which a player draws the blood out of a beaten monster, as a coroutine.
 * CatchBlood starts StartCatchBlood, which walks to the monster, plays ShowBlood if it got there,
 * and then clears up and goes on with the task or the chapter. StopCatchBlood can cancel only the
 * walk: once Role.IsCatchingBlood is set, both public methods return at once. bloodTask holds the
 * running coroutine, and catchBloodEffect the flying effect once it has been created.
 */
using System.Collections;

namespace Realm.Game.Scene.Control;

// Catching the blood of a beaten monster: the player walks up to it and draws it in.
public partial class RoleSkillControler
{
    const float CatchDistance = 5, BloodHeight = 4, BloodStep = 1, EffectLife = 4.6f;
    /// <summary>Real seconds: between two tries to get there, until the monster is given up, and until the effect is.</summary>
    const double WalkAgain = 1, WalkLimit = 20, EffectLimit = 5;
    const uint FirstBloodMonster = 100501;
    const int FirstBloodGuide = 1005;

    CoroutineTask? bloodTask;
    SceneObject? catchBloodEffect;

    RoleDisplay Role => (RoleDisplay)display;

    public void CatchBlood(MonsterDisplay mon)
    {
        if (Role.IsCatchingBlood) return;
        // Ends an earlier walk first, so that two coroutines never steer the player at once.
        StopCatchBlood();
        catchBloodEffect = null;
        bloodTask = CoroutineManager.StartCoroutine(StartCatchBlood(mon));
    }

    public void StopCatchBlood()
    {
        if (Role.IsCatchingBlood || bloodTask == null) return;
        CoroutineManager.StopCoroutine(bloodTask);
        bloodTask = null;
        catchBloodEffect = null;
        // A stopped coroutine does not reach its own ShowView, so the view it has hidden is
        // brought back here.
        MainView.Instance.ShowView();
    }

    IEnumerator StartCatchBlood(MonsterDisplay mon)
    {
        var place = mon.Position;
        Role.IsCatchingBlood = false;
        MainView.Instance.HideView();
        // With walk at 0 the first attempt to move comes as soon as the player can move.
        double givenUp = Platform.Clocks.Real + WalkLimit, walk = 0;
        // Also ends when either object is gone or after 20 real seconds; IsCatchingBlood then
        // stays false.
        while (display.HasObject && mon.HasObject && Platform.Clocks.Real < givenUp)
        {
            if (display.IsCanMove && !display.IsJumping)
            {
                var me = display.Position;
                if (VectorUtils.Distance(me.X, me.Y, place.X, place.Y) <= CatchDistance)
                {
                    Role.IsCatchingBlood = true;
                    break;
                }
                // The order to move is renewed once a second, not in each frame, in case the last
                // one did not lead there.
                if (Platform.Clocks.Real >= walk)
                {
                    walk = Platform.Clocks.Real + WalkAgain;
                    display.MoveTo(place.X, place.Y, null);
                }
            }
            yield return null;
        }

        // After a failed walk only this part is left out. All that follows still runs, so the
        // monster is removed and the game goes on.
        if (Role.IsCatchingBlood)
        {
            display.StopMove();
            // Keeps the automatic fight from acting during the scene. Below, only a robot in a
            // blood task gets it back.
            Role.SetHalfAi(false);
            display.ChangeDirect(place.X < display.Position.X ? Directions.Left : Directions.Right);
            display.PlayAction(ActionState.NAME_CATCH, true, true);
            yield return new WaitSeconds(0.3f);
            yield return ShowBlood(mon);
        }
        catchBloodEffect = null;
        bloodTask = null;
        MainView.Instance.ShowView();
        yield return null;

        MonsterMgr.Instance.RemoveBloodMonster(mon);
        Role.IsCatchingBlood = false;
        if (MapParser.Instance.IsBloonTask)
        {
            if (Role.IsRobot) Role.SetHalfAi(true);
            BloodTaskBattleControl.Instance.Send_8_68();
        }
        else
        {
            ChapterOpenView.Instance.OpenView();
            yield return new WaitSeconds(2.1f);
            if (mon.MonsterVo?.monsterId == FirstBloodMonster) GuideScriptManager.StoryTriggerGuide(FirstBloodGuide);
            CopyClearManager.Instance.ExecuteDelayClearCopy();
        }
        Role.isReadyCatchBlood = false;
    }

    IEnumerator ShowBlood(MonsterDisplay mon)
    {
        if (!display.HasObject || !mon.HasObject) yield break;
        var hand = display.GetLeftHandPos();
        // A zero vector counts as no hand position; a point one unit above the player's position
        // replaces it.
        if (hand == Vector3.Zero) hand = display.Position + Vector3.UnitY;
        var start = VectorUtils.TranslatePos(hand, display.Layer);
        var end = VectorUtils.TranslatePos(mon.Position + new Vector3(0, BloodHeight, 0), display.Layer);
        Show(EffectId.CATCH_BLOOD_1, VectorUtils.TranslatePos(display.Position, display.Layer), null);
        double limit = Platform.Clocks.Real + EffectLimit;
        // The effect arrives through BloodArrived, perhaps some frames later, so the loop below
        // waits for it.
        Show(EffectId.CATCH_BLOOD_2, start, BloodArrived);
        while (!catchBloodEffect.Alive())
        {
            // Gives up after five seconds. This leaves only ShowBlood; StartCatchBlood continues
            // with its clearing up.
            if (Platform.Clocks.Real > limit) yield break;
            yield return null;
        }
        var way = end - start;
        float left = way.Length();
        // Without this, the division by the length below would be by zero.
        if (left == 0) yield break;
        catchBloodEffect.Position = start;
        catchBloodEffect.Forward = way;
        // Flies one unit a frame, and the last step covers just the rest: a way of 2.5 takes steps
        // of 1, 1 and 0.5 and ends exactly on the goal.
        for (way /= left; left > 0 && catchBloodEffect.Alive(); left -= BloodStep)
        {
            catchBloodEffect.Position += way * MathF.Min(left, BloodStep);
            yield return null;
        }
        Show(EffectId.CATCH_BLOOD_3, end, null);
        yield return new WaitSeconds(5);

        static void Show(string id, Vector3 at, EffectCreateCallback? made) =>
            EffectMgr.Instance.CreateMainEffect(id, at, true, null, true, EffectLife, 0, made, false, true, Realm.Game.Resources.Priority.sceneEff);
    }

    void BloodArrived(SceneObject? effect) => catchBloodEffect = effect;
}
