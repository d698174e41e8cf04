using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Entry;

// The phases of a dungeon: how the player comes into one and leaves it for the next.
public partial class MapControl
{
    /// <summary>Seconds after which a way in or out is given up: the player must not wait for it forever.</summary>
    const float LongestWay = 15;

    public bool TweenFinished;
    CoroutineTask? phaseTask;
    TweenValue? phaseJump;

    public void comeInPhaseFunc()
    {
        if (MeVo.instance.monWave != 0)
        {
            StartStage();
            return;
        }
        StartPhaseTask(AutoComeInPhase());
    }

    void StartPhaseTask(IEnumerator way)
    {
        EndPhaseTask();
        phaseTask = CoroutineManager.StartCoroutine(way);
    }

    /// <summary>Nothing of the last phase may steer the player, or keep the player from steering, on a new scene.</summary>
    void EndPhaseTask()
    {
        if (phaseTask == null) return;
        phaseTask.Stop();
        phaseTask = null;
        if (phaseJump.Alive()) phaseJump.Enabled = false;
        doUICamera(true);
    }

    public IEnumerator AutoComeInPhase()
    {
        MapMode.DisableInput = true;
        if (MapParser.Instance.bronPointVo is { } born && AppMap.Instance.me is not null)
            yield return Go(MapParser.Instance.comeInPhaseType, born, false);
        bool over = MapMode.CanGoToNextPhase;
        doUICamera(true);
        ResetDataBeforeChangeScene();
        // A phase that was cleared before the player came back to it ends while the player still walks in.
        if (over) EndStageStoryEnd();
    }

    public IEnumerator AutoMoveToNextPhase()
    {
        int way = MapParser.Instance.goOutPhaseType;
        if (way == 1)
        {
            // The player leaves through a point, and has to walk there.
            MapMode.DisableInput = false;
            CreateMapPoint(MapParser.Instance.MapId);
            yield break;
        }
        doUICamera(false);
        MapMode.StartAutoMove = MapMode.DisableInput = true;
        if (way is 2 or 3 && MapParser.Instance.endPointVo is { } end) yield return Go(way, end, true);
        MapMode.StartAutoMove = MapMode.DisableInput = false;
        doUICamera(true);
        MapMode.Instance.changePhase(MapMode.NEXT_MAP_PHASE);
    }

    /// <summary>Takes the player to a point: 2 walks, 3 jumps, anything else does not move.</summary>
    IEnumerator Go(int way, MapElementVo point, bool isOut)
    {
        double until = Platform.Clocks.Game + LongestWay;
        var target = new Vector3(point.x, point.z, 0);
        bool arrived = true;
        if (way == 3)
        {
            ctrlChangePhaseByJump(target, isOut);
            while (!TweenFinished && Platform.Clocks.Game < until) yield return null;
        }
        else if (way == 2 && AppMap.Instance.me is { } me)
        {
            MapMode.StartAutoMove = true;
            arrived = !AutoRoad.intance.MoveDislayToTarget(me, target, 0, _ => arrived = true, true);
            while (!arrived && Platform.Clocks.Game < until) yield return null;
        }
    }

    /// <summary>Lets the player fly to a point, or leap away beyond it.</summary>
    public void ctrlChangePhaseByJump(Vector3 endPoint, bool isJump)
    {
        TweenFinished = false;
        if (AppMap.Instance.me is not { transform: { } body } me || !body.Alive())
        {
            TweenFinished = true;
            return;
        }
        var from = me.Position;
        var to = endPoint with { Z = 0 };
        float seconds = Vector3.Distance(from, to) * 0.3f;
        if (isJump) to.Y += 3.5f;
        if (seconds < 0.01f)
        {
            me.SetPos(to.X, to.Y);
            TweenFinished = true;
            return;
        }
        phaseJump = TweenValue.Begin(body, seconds, 0, 1, part =>
        {
            var at = Vector3.Lerp(from, to, part);
            me.SetPos(at.X, at.Y);
            if (part >= 1) TweenFinished = true;
        });
        phaseJump.method = isJump ? Ease.CircOut : Ease.CircIn;
    }

    /// <summary>Switches all touches of the interface on or off.</summary>
    public void doUICamera(bool value)
    {
        if (Camera.Of(Layers.UI) is { } camera) camera.EventMask = value ? -1 : 0;
        else GameUtils.PrintWarning("there is no camera for the interface");
    }
}
