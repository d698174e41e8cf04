/*
 * Drives one pet from Update, frame by frame: heal, follow the master, choose a target, strike it
 * or walk to it. Following goes before fighting, and a pet on its way back to the master does not
 * strike. ChooseAndAttack picks from the three target fields of the pet, or searches the map, and
 * keeps the choice in _currentTarget; if no blow comes of it, GoToDest walks there. InitControler
 * has to run before Update, as it sets BaseRoleVo and decides in notAi whether this client moves
 * the pet at all.
 */
namespace Realm.Game.Scene.Control;

/// <summary>Keeps a pet at its master's side and lets it fight along.</summary>
public class PetAiController(ActionDisplay owner) : BaseAIController(owner)
{
    const float MAX_DISTANCE = 2.5f, SQR_MAX_DISTANCE = MAX_DISTANCE * MAX_DISTANCE;
    const float FLY_MAX_DISTANCE = 8, SQR_FLY_MAX_DISTANCE = FLY_MAX_DISTANCE * FLY_MAX_DISTANCE;
    const float FlyGap = 1.2f;
    const double FOLLOW_INTERVAL = 0.4, Peace = 3;
    const int FollowCut = 6;

    bool notAi, isFollowing;
    /// <summary>Real time before which it does not set off again.</summary>
    double followTime;
    ActionDisplay? _currentTarget, lastTarget;

    PetDisplay pet => (PetDisplay)display;
    bool Flies => pet.petVo?.SysPet?.fly == 1;

    /// <summary>
    /// Only this method works out notAi, so a change of map or master needs a new call. Without a
    /// MasterVo it is false and the pet is driven here.
    /// </summary>
    public override void InitControler()
    {
        BaseRoleVo = pet.petVo;
        // Where the server moves everybody, each client moves only its own pets.
        notAi = MapParser.Instance.NeedSyn && pet.petVo?.MasterVo is { } master && master.Id != MeVo.instance.Id
            && !(master.isMachine && master.MasterId == MeVo.instance.Id);
    }

    public override void Reset()
    {
        isFollowing = false;
        base.Reset();
    }

    public void DoDeath() => ForgetTargets();

    void ForgetTargets()
    {
        _currentTarget = null;
        pet.AttackMasterDisplay = null;
        pet.AttackPetDisplay = null;
        pet.MasterAttackDisplay = null;
    }

    public override void Update(float deltaTime)
    {
        if (!pet.body.Alive()) return;
        base.Update(deltaTime);
        if (notAi) return;
        // Stands before the test for a pause, so healing goes on during a pause or a story.
        CheckRecoverHpMp();
        if (MapMode.AIPause || MapMode.InStory || pet.ActState == ActionState.DEATH) return;
        // On such a map the pet does not follow, and the player's own pet looks for enemies by
        // itself.
        bool alone = MapParser.Instance.MapVo is { with_trump: true };
        if (pet.MasterDisplay is { } master && !alone)
        {
            // A walk that was broken off never reports its end.
            if (pet.nextMove == null) isFollowing = false;
            if (Platform.Clocks.Real > followTime) FollowMaster(master);
            if (isFollowing) return;
        }
        if (pet.ActState is not (ActionState.IDLE or ActionState.RUN)) return;
        if (pet.AttackMasterDisplay is { NoBeFind: true }) pet.AttackMasterDisplay = null;
        if (pet.AttackPetDisplay is { NoBeFind: true }) pet.AttackPetDisplay = null;
        // After false, _currentTarget holds whom to approach, or null if there is nobody.
        if (ChooseAndAttack(alone)) return;
        if (pet.MoveSpeed == 0 || pet.BaseRoleVo is { IsNoMove: true }) return;
        // A target that cannot be reached has to be forgotten, because FollowMaster does not set
        // off while _currentTarget is set.
        if (_currentTarget != null && !GoToDest(_currentTarget)) ForgetTargets();
    }

    /// <summary>Whom the master fights, else who fights the master, else who fights the pet. Answers whether that is all for now.</summary>
    bool ChooseAndAttack(bool alone)
    {
        if (alone && pet.IsMyPet)
        {
            _currentTarget = FindNearestEnemyInMapRange();
            return _currentTarget != null && pet.DoUseSkillToTarget(_currentTarget);
        }
        if (pet.MasterAttackDisplay is { BaseRoleVo.CurHp: > 0 } first)
        {
            // A spared target is dropped below and ends the turn with true, so the next candidate
            // has to wait for a later frame.
            if (!IsSpared(first)) return AttackIt(first);
            pet.MasterAttackDisplay = null;
            return true;
        }
        if (pet.AttackMasterDisplay is { BaseRoleVo.CurHp: > 0 } second)
        {
            if (!IsSpared(second)) return AttackIt(second);
            pet.AttackMasterDisplay = null;
            return true;
        }
        if (pet.AttackPetDisplay is { BaseRoleVo.CurHp: > 0 } third)
        {
            if (!IsSpared(third)) return AttackIt(third);
            pet.AttackPetDisplay = null;
            return true;
        }
        // Candidates that are dead or missing were only skipped above; once none of the three is
        // left, they are cleared together.
        ForgetTargets();
        return false;
    }

    bool AttackIt(ActionDisplay target)
    {
        // Stored before the blow, so that Update can walk to this target when the blow fails.
        _currentTarget = target;
        return pet.DoUseSkillToTarget(target);
    }

    /// <summary>One of the player's own group, where groups fight for a boss.</summary>
    bool IsSpared(ActionDisplay target) => MapParser.Instance.IsDarkBoss && pet.IsMyPet && !DarkBossModel.Instance.IsNotMyGroup(target);

    ActionDisplay? FindNearestEnemyInMapRange()
    {
        ActionDisplay? best = null;
        // Squared like the distances below, so a target 1000 or more away is not taken.
        float nearest = 1_000_000;
        foreach (var target in pet.GetEnemyDisplay(null, true) ?? [])
        {
            if (target.Type == DisplayType.ROLE || target.BaseRoleVo is null or { CurHp: 0 }) continue;
            float distance = Vector3.DistanceSquared(target.Position, pet.Position);
            if (distance < nearest) (best, nearest) = (target, distance);
        }
        return best;
    }

    // Walking to a target

    bool GoToDest(ActionDisplay target)
    {
        // Without this a new path would be sought in each frame of the walk.
        if (target == lastTarget && pet.ActState == ActionState.RUN) return true;
        lastTarget = target;
        if (Flies)
        {
            FlyTo(target.Position, null);
            return true;
        }
        float distance = pet.GetMyMinDistance();
        // A value of float.MaxValue counts as having no distance to keep. If that way in fails, a
        // second try is made with distance 0.
        return distance != float.MaxValue && GoLine(target, distance) || GoLine(target, 0);
    }

    /// <summary>
    /// Flies straight between two points, without a search for a path. The points are hundredths in
    /// a ushort: 12.5 becomes 1250, and a coordinate has to lie between 0 and 655.35.
    /// </summary>
    void FlyTo(Vector3 goal, OnFinish? arrived)
    {
        List<PPath> path = [];
        var from = pet.Position;
        GameUtils.AddPath(path, (ushort)(from.X * 100), (ushort)(from.Y * 100));
        GameUtils.AddPath(path, (ushort)(goal.X * 100), (ushort)(goal.Y * 100));
        pet.MoveByPath(path, arrived, true);
    }

    /// <summary>To the spot from which it reaches the target, on the master's side of it; never far from the master.</summary>
    bool GoLine(ActionDisplay target, float distance)
    {
        var (from, goal) = (pet.Position, target.Position);
        if (!VectorUtils.IsInLine(goal.Y, from.Y, 0.5f)) return false;
        if (Vector3.DistanceSquared(from, goal) <= distance * distance) return true;
        if (pet.MasterDisplay is not { } master) return false;
        int cut = (int)(distance * TileConstant.TILE_SIZE3D);
        float off = cut * TileConstant.TILE_SIZE, reach = off + FLY_MAX_DISTANCE;
        var way = goal - master.Position;
        // With off at 3 the target may be at most 11 from the master. Where with_trump is true
        // this limit does not hold.
        if (way.LengthSquared() > reach * reach && MapParser.Instance.MapVo is not { with_trump: true }) return false;
        var point = way == Vector3.Zero ? goal : goal + Vector3.Normalize(way) * off;
        if (!MapParser.Instance.isCanMove(point.X, point.Y) || AutoRoad.intance.FindPath(from, point, cut) is not { } path) return false;
        // It waits for its next blow where it stands: a walk on the spot would be told to everybody in every frame.
        if (path[0].x != path[^1].x || path[0].y != path[^1].y) pet.MoveByPath(path, null, true);
        return true;
    }

    // Walking with the master

    void FollowMaster(RoleDisplay master)
    {
        if (pet.MoveSpeed == 0 || pet.BaseRoleVo is { IsNoMove: true } || !master.HasObject) return;
        var at = pet.Position;
        bool direct = Flies || !master.CanWalk || !pet.CanWalk || master.IsStairs;
        // This goal only serves to measure the distance; the walk itself is planned to
        // master.Position.
        var goal = direct ? master.Position : TileConstant.ToPiexls(new Vector3(master.LastTx, master.LastTy, 0));
        float distance = Vector3.DistanceSquared(goal, at);
        if (distance < SQR_MAX_DISTANCE) return;
        // Tested before _currentTarget, so at a distance of 8 or more even a fighting pet is
        // fetched back, while between 2.5 and 8 it stays with its target.
        if (distance >= SQR_FLY_MAX_DISTANCE || pet.IsStairs)
        {
            BringBack(master);
            return;
        }
        if (_currentTarget != null) return;
        if (Flies)
        {
            isFollowing = true;
            // Ends 1.2 from the master, on the side the pet comes from. The vector is at least 2.5
            // long here, so Normalize has a direction to work with.
            FlyTo(master.Position + FlyGap * Vector3.Normalize(at - master.Position), OnFollowEnd);
        }
        else if (AutoRoad.intance.FindPath(at, master.Position, FollowCut) is { } path)
        {
            isFollowing = true;
            pet.MoveByPath(path, OnFollowEnd, true);
        }
        else
        {
            BringBack(master);
            return;
        }
        followTime = Platform.Clocks.Real + FOLLOW_INTERVAL;
    }

    /// <summary>Puts the pet back at its master's side.</summary>
    void BringBack(RoleDisplay master)
    {
        // Where it cannot be put down now it is tried again in a while, not in every frame.
        followTime = Platform.Clocks.Real + FOLLOW_INTERVAL;
        isFollowing = false;
        if (!pet.ReturnToMaster()) return;
        // Sought from where the pet stands now, so it has to come after ReturnToMaster.
        MapMode.Instance.SendDisplayMovePath(AutoRoad.intance.FindPath(pet.Position, master.Position, FollowCut), (uint)pet.Type, pet.ID);
        // With its targets kept, the pet would head straight back to the old fight.
        ForgetTargets();
    }

    void OnFollowEnd(BaseDisplay display)
    {
        // Cleared first, because FollowMaster may set it again for the next stretch. That call
        // does not wait for followTime, so the pet can keep up with a master who walks on.
        isFollowing = false;
        if (pet.MasterDisplay is { } master) FollowMaster(master);
    }

    /// <summary>In peace it heals every three seconds.</summary>
    void CheckRecoverHpMp()
    {
        if (Platform.Clocks.Real - pet.AttackTime < Peace) return;
        // Starts the wait anew even when the pet is dead or at full health and nothing is healed
        // below.
        pet.UpdateAttackTime();
        if (pet.BaseRoleVo is not { CurHp: > 0 } vo || vo.CurHp >= vo.Hp) return;
        // A recover of 2500 with 1000 Hp heals 2500 / 10000 * 1000 = 250. The cast rounds down, so
        // a tiny share can come to 0 and is dropped.
        ulong heal = (ulong)(vo.GetAttrValueById(PropertyConst.recover) / 10000f * vo.Hp);
        if (heal == 0) return;
        BuffControl.Instance.BuffUpdateHpMp(3, pet.ID, BuffControl.UPDATE_ADD_HP, heal);
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(pet, HeadInfoItemType.HP, heal.ToString(), 1, Directions.Left, 1, 1, 32, false, false, 0, false, -8);
    }
}
