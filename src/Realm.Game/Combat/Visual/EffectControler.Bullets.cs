/*
 * Gives bullets their flight and their hits, within the start, frame and end that the rest of the
 * class runs. StartBullet prepares the kind once its holder stands in place. Then, frame by frame,
 * StepBullet aims it and lets Check look for hits, and Move carries it on and ends it at its
 * limit. A check may end the bullet, which shows in effect no longer being vo, so code after one
 * must look before it goes on. Clear calls ResetBullet, which makes the copy whole again for its
 * next request.
 */
namespace Realm.Game.Combat.Visual;

// How the kinds of bullets start, fly, hit and end.
public sealed partial class EffectControler
{
    const float AnyDistance = 100;
    /// <summary>
    /// BackAtOwner is compared with a squared distance, so 0.1 means about 0.32 units.
    /// </summary>
    const float ReturnTime = 5, BackAtOwner = 0.1f;
    const float NarrowestWidth = 3;
    const float SteeringPace = 100;

    /// <summary>
    /// _curTravelx is signed, the place to one side of the path, while _curTravelDistance only
    /// grows. SetVo zeroes all of these but _speedx, which Clear zeroes.
    /// </summary>
    [OwnState] float _curTravelDistance, _curTravelx, _speedx, rotateAngle;

    /// <summary>
    /// The window opens at nextCheckTime and closes check_time milliseconds after checkTime; a
    /// check_time below 1 leaves it open. With a Check_delay of 0.2 and a check_time of 500 it
    /// lasts from 0.2 to 0.7 seconds after the start. Without an action there is no window.
    /// </summary>
    public bool IsInCheckTime(double curTime) =>
        curTime >= nextCheckTime && effect?.damage?.actionVo is { } action && (action.check_time < 1 || curTime - checkTime < action.check_time / 1000.0);

    public bool IsCheckObject() => effect?.SkillController?.GetDisplay().IsCheckObject() ?? true;

    /// <summary>
    /// A missing or short list counts as 0, which callers take as "no parts" or "no limit".
    /// </summary>
    static int Special(Effect vo, int index) => vo.damage?.actionVo?.SpecialData is { } data && index < data.Length ? data[index] : 0;

    void StartBullet(Effect vo)
    {
        // The child turns by the opposite angles, to counter the holder's turn while the holder
        // still flies along its own axis.
        if (vo.NeedRotationZero) Owner.Child(0)?.LocalAngles = -Owner.LocalAngles;
        var owner = vo.SkillController;
        switch (vo.BulletType)
        {
            // This overrides the position StartUse has just set, so it has to run after it. With
            // no covered enemy the bullet goes ahead of its owner: a mon_spacing of 2500 gives 2.5
            // units.
            case BulletType.Auto when owner != null:
                var display = owner.GetDisplay();
                if (owner.FindNearestCoveredEnemy(vo.damage, 0, true) is { } covered) Owner.Position = covered.Position;
                else if (display.transform is { } body && vo.damage?.skillVo is { } skill) Owner.Position = display.Position + body.Forward * skill.mon_spacing * 0.001f;
                break;
            case BulletType.SinPath:
                // It swings aside at twice its forward speed, and chance picks the side it begins
                // with.
                _speedx = vo.Speed * (MathUtils.Random(2) == 0 ? 2 : -2);
                break;
            case BulletType.Trace when owner != null:
                // When no enemy is found, a target that came with the request stays.
                if (owner.FindNearestEnemy(AnyDistance, vo.damage?.skillVo)?.transform is { } target) vo.TraceTarget = target;
                break;
            case BulletType.Link:
                // The component belongs to this one request: Check hands the hits to it, and Clear
                // removes it.
                var link = Owner.GetOrAdd<LinkSkill>();
                link.effect = vo;
                link.maxNum = vo.damage?.skillVo?.target_num ?? 0;
                break;
        }
    }

    /// <summary>Answers whether the bullet still flies.</summary>
    bool StepBullet(Effect vo, Damage damage, float frame)
    {
        // Turning the holder is enough to steer it, since Move goes along its own Z axis. A ray is
        // left out because it turns its owner's body instead.
        if (vo.TraceTarget.Alive() && vo.BulletType != BulletType.Ray) Owner.LookAt(vo.TraceTarget.Position);
        if (_speedx != 0)
        {
            float aside = _speedx * frame;
            Owner.MoveAlong(new(aside, 0, 0));
            _curTravelx += aside;
            // Only on the way out, or it would tremble at the edge.
            if (MathF.Abs(_curTravelx) > vo.MaxTravelDistance && _curTravelx * _speedx > 0) _speedx = -_speedx;
        }
        // Copies of a spread share one Damage, as Clone copies only the reference. So each bullet
        // has to enter its own holder anew before it checks.
        damage.transform = Owner;
        if (vo.SkillController is not { } owner) return true;
        // It stops where its window opens and stays there, since the 0 is written into the
        // request. Step reads Speed after this, so it already rests in the same frame.
        if (vo.BulletType == BulletType.Ejection && IsInCheckTime(Now)) vo.Speed = 0;
        if (owner.CanExeCheck())
        {
            Check(vo, damage, owner);
            // It may have hit and ended, or its owner may have.
            if (effect != vo) return false;
        }
        switch (vo.BulletType)
        {
            case BulletType.Return when vo.TraceTarget.Alive() && Vector3.DistanceSquared(Owner.Position, vo.TraceTarget.Position) < BackAtOwner:
                Clear();
                return false;
            // The parts steer after Check_delay until the time in the fifth value, in
            // milliseconds: 1500 means until runTime reaches 1.5, and 0 means without end.
            // Afterwards Move still carries them straight on.
            case BulletType.MultiFollowBullet when runTime > vo.Check_delay && (Special(vo, 4) == 0 || Special(vo, 4) / 1000f > runTime):
                BulletFollowEnemyRotation(vo);
                break;
            case BulletType.Ray:
                // The target is kept while it lives, and only then is another one looked for.
                if (!vo.TraceTarget.Alive()) vo.TraceTarget = owner.FindNearestEnemy(vo.MaxTravelDistance, damage.skillVo)?.transform;
                // A way of almost no length has no direction to turn to, so it is skipped.
                if (vo.TraceTarget.Alive() && owner.transform is { } body && vo.TraceTarget.Position - body.Position is var way && way.LengthSquared() > 1e-6f)
                    body.TurnTowards(SceneObject.Facing(way, Vector3.UnitY), vo.Speed * frame);
                break;
        }
        return true;
    }

    /// <summary>
    /// The kinds in the first switch return before nextCheckTime is moved, so CheckInterval does
    /// not slow them. The others share the spacing below.
    /// </summary>
    void Check(Effect vo, Damage damage, BaseSkillControler owner)
    {
        switch (vo.BulletType)
        {
            case BulletType.Normal or BulletType.Trace:
                // These ignore the window and end at the first hit. CheckDamage may already have
                // ended this request, and a second Clear could then end the one that followed.
                if (owner.CheckDamage(damage, vo.EffectIndex, true, false) && effect == vo) Clear();
                return;
            case BulletType.Penetration_OneDamage or BulletType.Return or BulletType.MultiBullet:
                // The list must exist before the check, as it holds who has been hit while checks
                // run frame after frame.
                damage.enemyList ??= [];
                if (IsInCheckTime(Now)) owner.CheckDamage(damage, vo.EffectIndex, true, false);
                return;
            case BulletType.MultiCollisionBullet:
                if (IsInCheckTime(Now)) owner.CheckBulletCollision(damage);
                else if (Now - checkTime >= Special(vo, 4) / 1000f) owner.BombAllBullet(damage);
                return;
            case BulletType.MultiFollowBullet:
                if (IsInCheckTime(Now)) owner.CheckBulletCollision(damage);
                return;
        }

        if (!IsInCheckTime(Now)) return;
        // Counted from now and not from the last due time, so a slow frame delays later checks and
        // does not bunch them.
        nextCheckTime = Now + vo.CheckInterval;
        switch (vo.BulletType)
        {
            case BulletType.AutoWidth:
                // The width grows evenly from 3 to BulletWidth over the whole way. With a
                // BulletWidth of 9 and a way of 12, it is 6 * (9 - 3) / 12 + 3 = 6 at half way.
                if (vo.Speed > 0 && vo.MaxTravelDistance > 0 && damage.actionVo is { BulletWidth: > (int)NarrowestWidth } action)
                    damage.bulletWidth = _curTravelDistance * (action.BulletWidth - NarrowestWidth) / vo.MaxTravelDistance + NarrowestWidth;
                owner.CheckDamage(damage, vo.EffectIndex, true, false);
                return;
            case BulletType.Link:
                Get<LinkSkill>()?.CheckDamage(damage, vo.EffectIndex, true);
                return;
            case BulletType.Ejection:
                owner.CheckDamage(damage, vo.EffectIndex, true, vo.HasShowBeAttackedSound);
                return;
        }
        // These are heard once.
        if (owner.CheckDamage(damage, vo.EffectIndex, true, vo.HasShowBeAttackedSound) && damage.skillVo is { skill_group: 221 or 222 or 223 }) vo.HasShowBeAttackedSound = true;
    }

    void Move(Effect vo, float frame)
    {
        float step = vo.Speed * frame;
        if (vo.IsBullet && vo.BulletType == BulletType.Rotation)
        {
            // For this kind Speed is degrees per second. Both it and RotateAngle carry a sign: -90
            // and -180 end after two seconds.
            Owner.LocalRotation = Quaternion.Concatenate(Quaternion.CreateFromAxisAngle(Vector3.UnitY, step * MathF.PI / 180), Owner.LocalRotation);
            rotateAngle += step;
            if (vo.Speed > 0 ? rotateAngle >= vo.RotateAngle : rotateAngle <= vo.RotateAngle) Clear();
            return;
        }
        if (vo.IsBullet && vo.BulletType == BulletType.MultiFollowBullet)
        {
            // The holder stays put and only its parts fly, so no distance is counted and the limit
            // below does not apply.
            if (runTime > vo.Check_delay) BulletFollowEnemyMove(vo);
            return;
        }
        Owner.MoveAlong(new(0, 0, step));
        // The limit counts only without a LastTime; otherwise time alone ends the flight here.
        // This step is added afterwards, so the bullet goes slightly past the limit.
        if (vo.LastTime == 0 && vo.MaxTravelDistance > 0 && _curTravelDistance > vo.MaxTravelDistance)
        {
            if (vo.BulletType != BulletType.Return || vo.SkillController?.transform is not { } home || !home.Alive())
            {
                Clear();
                return;
            }
            // Turns back instead of ending. A limit of 0 keeps this from happening twice, the new
            // TraceTarget makes StepBullet face the owner, and the emptied list lets enemies be
            // hit again on the way home. If it does not arrive, the new end time stops it after
            // five seconds.
            vo.MaxTravelDistance = 0;
            vo.TraceTarget = home;
            waitTime = ReturnTime;
            deltaTime = Now + ReturnTime;
            vo.damage?.enemyList?.Clear();
        }
        _curTravelDistance += MathF.Abs(step);
    }

    // ---- parts that steer for themselves

    void BulletFollowEnemyRotation(Effect vo)
    {
        if (BulletParts.Of(Owner) is not { } parts || vo.SkillController is not { } owner) return;
        List<ActionDisplay>? enemies = null;
        for (int number = 1; number <= Special(vo, 0); number++)
        {
            if (parts.Find(BulletParts.Head(number)) is not { Active: true } part) continue;
            // Flattened first, so that distance and direction are measured in the plane of play.
            part.Position = part.Position with { Z = 0 };
            if (VectorUtils.FindNearestDisplay(part.Position, enemies ??= owner.GetEnemyDisplay(vo.damage?.skillVo, false)) is not { } nearest) continue;
            var way = nearest.Position + Vector3.UnitY - part.Position;
            // The way is passed as the up direction, so a part points its Y axis at a spot one
            // unit above the enemy's position. BulletFollowEnemyMove relies on this and moves
            // along Y.
            part.TurnTowards(SceneObject.Facing(Vector3.UnitZ, way), SteeringPace * vo.Speed * Platform.Clocks.Delta);
        }
    }

    void BulletFollowEnemyMove(Effect vo)
    {
        if (BulletParts.Of(Owner) is not { } parts) return;
        for (int number = 1; number <= Special(vo, 0); number++)
            if (parts.Find(BulletParts.Head(number)) is { Active: true } part) part.MoveAlong(new(0, vo.Speed * Platform.Clocks.Delta, 0));
    }

    // ---- copies to the sides

    void Spread(Effect vo)
    {
        // They share what they have hit, so that the whole spread hits each enemy once.
        if (Special(vo, 4) == 0) vo.damage?.enemyList ??= [];
        // The copies take over the spread settings, so these may be cleared only afterwards.
        // Clearing them lets this bullet spread just once.
        CreateSpreadEffect();
        vo.ClearSpreadEffect();
    }

    /// <summary>
    /// Makes only the next step; each copy makes the one after it when its own frequency has
    /// passed. With a maxNum of 3 and LeftAndRight, the first bullet starts one copy to each side
    /// with num 1, these lead to 2 and 3, and at 3 the chain stops: three copies a side.
    /// </summary>
    public void CreateSpreadEffect()
    {
        if (effect is not { } vo || vo.spreadEffect.num >= vo.spreadEffect.maxNum) return;
        var copy = vo.Clone();
        copy.Check_delay = vo.spreadEffect.checkDelay;
        // The wait between steps already lies in frequency, so a copy starts at once.
        copy.DelayTime = 0;
        if (copy.spreadEffect.type == SpreadType.LeftAndRight)
        {
            var other = copy.Clone();
            copy.spreadEffect.type = SpreadType.Left;
            other.spreadEffect.type = SpreadType.Right;
            other.spreadEffect.num++;
            CreateSpreadEffectByVo(other);
        }
        copy.spreadEffect.num++;
        CreateSpreadEffectByVo(copy);
    }

    public void CreateSpreadEffectByVo(Effect vo)
    {
        vo.NeedRotationForMain = false;
        vo.EulerAngles = new(0, 90, 0);
        vo.BasePosition.X += vo.spreadEffect.type == SpreadType.Left ? -vo.spreadEffect.x : vo.spreadEffect.x;
        // A step that would stand on closed ground is not made, and since later steps come from
        // it, that side ends there.
        if (MapParser.Instance.isCanMove(vo.BasePosition.X, vo.BasePosition.Y)) EffectMgr.Instance.CreateSkillEffect(vo, IsCheckObject());
    }

    // ---- back to what the next request expects

    void ResetBullet(Effect vo)
    {
        if (vo.IsBullet270Angle) ResetMirrorBullet();
        if (vo.BulletType == BulletType.MultiCollisionBullet) ResetMultiCollisionBullet(vo);
        else if (vo.BulletType == BulletType.MultiFollowBullet) ResetFollowBullet(vo);
    }

    public void ResetMirrorBullet() => MirrorBullet(Owner);

    internal static void MirrorBullet(SceneObject holder)
    {
        // Flipping is its own reverse: 30 becomes -30 and then 30 again. So this only restores an
        // angle that was flipped once before.
        if (BulletParts.Of(holder) is { LocalAngles: { Z: not 0 } angles } parts) parts.LocalAngles = angles with { Z = -angles.Z };
    }

    public void ResetMultiCollisionBullet(Effect vo)
    {
        if (BulletParts.Of(Owner) is not { } parts) return;
        // These parts count from 0, whereas the following ones count from 1.
        for (int number = 0; number < Special(vo, 0); number++) parts.Find(BulletParts.Name(number))?.Active = true;
    }

    public void ResetFollowBullet(Effect vo)
    {
        if (BulletParts.Of(Owner) is not { } parts) return;
        for (int number = 1; number <= Special(vo, 0); number++)
        {
            // Unlike in flight, inactive parts are wanted here too, since they have to be switched
            // on again.
            if (parts.Find(BulletParts.Head(number)) is not { } part) continue;
            part.PlaceLocally(default, Quaternion.Identity, part.LocalScale);
            part.Active = true;
        }
    }
}
