/*
 * Drives monsters that follow a routine of their own: running at an enemy to explode, fleeing,
 * running to a point to vanish, circling, or walking along with the player. It also raises a
 * boss's shield at low HP and starts stories tied to a monster's HP. The routines do one step per
 * call and keep their progress in fields, so they rely on being called repeatedly. Timers hold
 * real time, with zero meaning not started, except _readyTime, which adds up the frame times. A
 * zero vector stands for no destination throughout.
 */
namespace Realm.Game.Scene.Control;

// Monsters that do not fight like others.
public partial class MonsterAIController
{
    const double RunInterval = 0.8;
    const int BombSearchTiles = 30;
    /// <summary>
    /// Compared with squared distances, so 25 means 5 units.
    /// </summary>
    const float FLEE_SAFE_DISTANCE = 25;
    const int FleeTiles = 3;
    const uint ShieldBuff = 400001;
    const double ShieldTime = 5;
    const float MAX_DISTANCE = 2, WAIT_INTERVAL = 0.5f, FollowDistance = 1.4f;

    // The circle of those that walk one, made by the first of them and shared by all.
    static readonly List<Vector3> listCirclePos = [];
    static bool isInited;

    // Real time
    double nextTime, bombTime, shieldEndTime;
    Vector3 _targetPoint;
    bool bRuning, bFadingOut, haveTriggerShield, _hasFadeOut;
    /// <summary>
    /// The largest value marks that no starting point on the circle has been chosen yet.
    /// </summary>
    int index = int.MaxValue;
    Vector3 _lastMasterPosition;
    float _readyTime;

    // A summoned monster runs at the nearest enemy and explodes

    void WalkAndExplode()
    {
        if (monsterVo!.callType.IsBombing) return;
        double now = Platform.Clocks.Real;
        // The fuse is lit at the first call; bombTime in the table is in milliseconds, so 3000
        // gives three seconds.
        if (bombTime == 0) bombTime = now + monsterVo.callType.bombTime / 1000.0;
        if (now >= bombTime) Monster.SelfBomb();
        else RunToAttackNearestEnmey();
    }

    void RunToAttackNearestEnmey()
    {
        // Seeks a new target at most once in 0.8 seconds.
        if (Platform.Clocks.Real <= nextTime) return;
        nextTime = Platform.Clocks.Real + RunInterval;
        if (Monster.FindNearestEnemyPosInLine(BombSearchTiles) is var point && point != Vector3.Zero) display.MoveTo(point.X, point.Y, null);
    }

    // One flees from the player

    void Flee()
    {
        if (display.ActState == ActionState.RUN || monsterVo!.IsNoMove || MyCamera.Instance?.MainCamera is not { } camera) return;
        var seen = camera.WorldToViewport(display.Position);
        // Flees only while it is in view or within a margin of 0.2 around it.
        if (seen.X is < -0.2f or > 1.2f || seen.Y is < -0.2f or > 1.2f) return;
        if (GetFleePoint() is var point && point != Vector3.Zero) display.MoveTo(point.X, point.Y, null);
    }

    /// <summary>A walkable tile three tiles away: any that is far enough from the player, else the farthest.</summary>
    Vector3 GetFleePoint()
    {
        if (AppMap.Instance.me is not { } me) return Vector3.Zero;
        int tx = TileConstant.ToTile(display.Position.X), ty = TileConstant.ToTile(display.Position.Y), safe = 0;
        Vector3 chosen = default, farthest = default;
        float farthestDistance = -1;
        for (int i = -FleeTiles; i <= FleeTiles; i++)
            for (int j = -FleeTiles; j <= FleeTiles; j++)
            {
                // Keeps only the outer ring of the 7 by 7 square, 24 tiles, and of these the
                // walkable ones.
                if (Math.Max(Math.Abs(i), Math.Abs(j)) != FleeTiles || !MapParser.Instance.isCanMoveByTile(tx + i, ty + j)) continue;
                var point = new Vector3(TileConstant.ToPiexls(tx + i), TileConstant.ToPiexls(ty + j), 0);
                float distance = Vector3.DistanceSquared(point, me.Position);
                // Each safe tile replaces the one before with a chance that leaves all equally likely.
                if (distance >= FLEE_SAFE_DISTANCE && MathUtils.Random(++safe) == 0) chosen = point;
                // Kept as the way out when no tile is safe. If none is walkable either, the result
                // stays zero and the monster does not move.
                if (distance > farthestDistance) (farthest, farthestDistance) = (point, distance);
            }
        return safe > 0 ? chosen : farthest;
    }

    // One runs to a point of the map and vanishes there

    void RunToPointLogic()
    {
        if (bFadingOut || display.ActState == ActionState.RUN) return;
        var me = display.Position;
        if (_targetPoint != Vector3.Zero && Vector3.Distance(me, _targetPoint) <= 0.2f)
        {
            // Set before the death so that later calls return at once and it happens a single
            // time.
            bFadingOut = true;
            display.DoDeath();
            return;
        }
        if (!bRuning)
        {
            // The path is sought only once. Its last node is in hundredths of a unit, hence the
            // division; without a path the target stays zero and no move is ordered.
            bRuning = true;
            var goal = MapMode.Instance.GetMonsterTargetPos();
            if (AutoRoad.intance.FindPath(me, TileConstant.ToPiexls(new Vector3(goal, 0)), 2) is [.., var last]) _targetPoint = new(last.x / 100f, last.y / 100f, 0);
            if (_targetPoint != Vector3.Zero) display.MoveTo(_targetPoint.X, _targetPoint.Y, null);
        }
        // Sets a monster running that is still idle after the order, or has come to rest on the
        // way.
        if (display.ActState == ActionState.IDLE && display.IsCanMove && !display.IsFloating && !display.IsStopped) display.Run(true);
    }

    // One walks in a circle

    void circle()
    {
        if (!isInited) initCircle();
        if (listCirclePos.Count == 0) return;
        var me = display.Position;
        if (index == int.MaxValue)
        {
            // Joins the circle at the nearest point instead of crossing it to the first.
            index = 0;
            for (int i = 1; i < listCirclePos.Count; i++)
                if (Vector3.DistanceSquared(me, listCirclePos[i]) < Vector3.DistanceSquared(me, listCirclePos[index])) index = i;
        }
        // Within 0.05 units the point counts as reached; the remainder leads from the last point
        // back to the first.
        if (Vector3.Distance(me, listCirclePos[index]) < 0.05f) index = (index + 1) % listCirclePos.Count;
        display.MoveTo(listCirclePos[index].X, listCirclePos[index].Y, null);
    }

    void initCircle()
    {
        // Set even if the text below cannot be read; the list then stays empty and circle does
        // nothing.
        isInited = true;
        // Three numbers are needed: centre x, centre y and radius, in tiles.
        if (StringUtils.GetStringToInt(monsterVo?.SysMonsterVO?.boom ?? "") is not [var x, var y, var r, ..]) return;
        var center = new Vector2(x, y) * TileConstant.TILE_SIZE;
        float radius = r * TileConstant.TILE_SIZE;
        List<Vector3> back = [];
        // Steps half a unit at a time from left to right. The lower half is inserted at the front,
        // so it runs from right to left and the joined list goes round once. A centre at x 10 with
        // radius 2 gives nine columns from 8 to 12, thus eighteen points.
        for (float at = center.X - radius; at <= center.X + radius; at += 0.5f)
        {
            // Rounding at the edge could make the difference negative, and its root not a number.
            float height = MathF.Sqrt(MathF.Max(0, radius * radius - (at - center.X) * (at - center.X)));
            listCirclePos.Add(new(at, center.Y + height, 0));
            back.Insert(0, new(at, center.Y - height, 0));
        }
        listCirclePos.AddRange(back);
    }

    // Some bosses raise a shield when they are nearly beaten

    void TriggerShield()
    {
        if (monsterVo is not { } vo || !MapParser.Instance.IsFalseWildLeaderMap && !MapParser.Instance.IsFalseDarkBoss) return;
        double now = Platform.Clocks.Real;
        // A fifth of the full HP or less: 2000 of 10000 is low.
        bool low = vo.CurHp <= vo.Hp * 0.2;
        if (low && !haveTriggerShield)
        {
            vo.Buffer.Add(new BuffData(new PBuff { id = ShieldBuff, lvl = 1, type = 22, val = 5000 }));
            shieldEndTime = now + ShieldTime;
            display.SetBuffEffect(ShieldBuff, true, true, 1);
        }
        // One shield for each fall below the mark; healing above it makes the next fall count
        // again.
        haveTriggerShield = low;
        if (shieldEndTime == 0 || now < shieldEndTime) return;
        vo.Buffer.RemoveAll(buff => buff.id == ShieldBuff);
        shieldEndTime = 0;
        display.SetBuffEffect(ShieldBuff, false, true, 1);
    }

    void TriggerHPChangeCG()
    {
        if (StoryMode.Instance.GetTriggerMonsterHPCG(Monster) is not { } story) return;
        // Otherwise it walks on through its own scene.
        display.StopMove();
        StoryControl.Instance.PlayStory(story);
        // Without this the same story would be found again at the next call.
        StoryMode.Instance.RemoveMonsterHPTrigger();
    }

    // One that a quest puts in the player's care walks along

    void DoProtectLogic(float deltaTime)
    {
        _readyTime += deltaTime;
        // The time is reset only by a move, so after half a second of waiting the checks below run
        // at each call until one succeeds.
        if (_readyTime < WAIT_INTERVAL || AppMap.Instance.me is not { } me) return;
        if (!TaskUtil.IsProtectTask())
        {
            // Once the quest is over the monster fades out, a single time.
            if (!_hasFadeOut) Monster.DoFadeOut();
            _hasFadeOut = true;
            return;
        }
        var master = me.Position;
        // Stays put while the player has not moved since the last follow or is nearer than 2
        // units.
        if (master == _lastMasterPosition || VectorUtils.Distance(display.Position.X, display.Position.Y, master.X, master.Y) < MAX_DISTANCE) return;
        // The goal lies 1.4 units to the right of a mirrored player, otherwise to the left.
        var point = master + new Vector3(me.IsMirror ? FollowDistance : -FollowDistance, 0, 0);
        if (!AutoRoad.intance.GetAstar().checkCanGo(master.X, master.Y, point.X, point.Y)) return;
        // Noted only after the way proved free, so a blocked spot is tried again even if the
        // player stands still.
        _lastMasterPosition = master;
        // Slightly slower than the player: a speed of 4 gives 3.8.
        display.MoveSpeed = me.MoveSpeed * 0.95f;
        display.MoveTo(point.X, point.Y, null);
        _readyTime = 0;
    }
}
