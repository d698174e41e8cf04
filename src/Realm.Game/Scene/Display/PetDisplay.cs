/*
 * Runs a pet in the scene: whom it remembers as enemy, which skill it uses, how it gets back to
 * its master and how it dies. Controllers, attached in AddControlerMgr, decide when to act and
 * call into these methods. MasterDisplay must be set for the pet to count as the local player's or
 * a robot's, and sending of steps hangs on that. DoDeath takes the pet out of its master's lists
 * and ends in Dispose, either through DeathCallBack after the fall or directly.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A pet that fights at its master's side. What it does each frame its controllers decide.</summary>
public partial class PetDisplay : ActionDisplay, IPetDisplay
{
    const byte Stairs = 32;

    ActionDisplay? _AttackMasterDisplay, _AttackPetDisplay, _MasterAttackDisplay;

    public RoleDisplay? MasterDisplay;

    /// <summary>Real time of the last hit taken or skill used.</summary>
    public double AttackTime { get; set; }
    // Enemies to remember; one whose object is gone reads as none.
    public ActionDisplay? AttackMasterDisplay { get => Live(ref _AttackMasterDisplay); set => _AttackMasterDisplay = value; }
    public ActionDisplay? AttackPetDisplay { get => Live(ref _AttackPetDisplay); set => _AttackPetDisplay = value; }
    public ActionDisplay? MasterAttackDisplay { get => Live(ref _MasterAttackDisplay); set => _MasterAttackDisplay = value; }

    /// <summary>
    /// Clears the field itself through the ref when the enemy's object is gone, so the link is
    /// forgotten for good and not merely hidden for this read.
    /// </summary>
    static ActionDisplay? Live(ref ActionDisplay? link) => link is { HasObject: true } ? link : link = null;

    PetControlerMgr? PetMgr => controlerMgr as PetControlerMgr;
    public override PetVo? petVo => vo as PetVo;
    /// <summary>
    /// Casts where petVo tests: a record of another type throws here, while petVo would read as
    /// null.
    /// </summary>
    public PetVo GetPetVo() => (PetVo)vo!;
    bool Flies => petVo?.SysPet is { fly: 1 };
    public override int Layer => 2;
    /// <summary>
    /// The null test is needed: with neither a master nor a local player, two nulls would compare
    /// as equal and the pet would count as mine.
    /// </summary>
    public bool IsMyPet => MasterDisplay != null && MasterDisplay == AppMap.Instance.me;
    public bool IsMyRobotPet => MasterDisplay is { IsMyRobot: true };
    public override bool NeedBrodcast => MapParser.Instance.NeedSyn && (IsMyPet || IsMyRobotPet);
    public override bool IsCheckObject() => IsMyPet || IsMyRobotPet || base.IsCheckObject();
    public bool CheckInvalid() => gameObject.Alive() && !IsDetroyed;
    public bool CheckCrit() => false;

    public override void AddControlerMgr()
    {
        // A second call keeps the manager and hands it this pet again.
        controlerMgr ??= new PetControlerMgr();
        controlerMgr.AddContorlers(this);
    }

    // Fight

    public void ClearPetTarget() => _AttackMasterDisplay = _AttackPetDisplay = _MasterAttackDisplay = null;

    /// <summary>
    /// Adds to the caller's list without emptying it. An enemy who hits both master and pet is
    /// entered once.
    /// </summary>
    public void CheckTargetInEnemyList(List<ActionDisplay> list)
    {
        Add(AttackMasterDisplay);
        Add(AttackPetDisplay);
        Add(MasterAttackDisplay);

        void Add(ActionDisplay? enemy)
        {
            if (enemy != null && !list.Contains(enemy)) list.Add(enemy);
        }
    }

    /// <summary>Tries its skills from the last to the first; answers whether one was tried.</summary>
    public bool DoUseSkillToTarget(ActionDisplay target)
    {
        // In the middle of a skill, a jump or a fall nothing is tried.
        if (ActState is not (ActionState.IDLE or ActionState.IDLECITY or ActionState.RUN) || PetMgr is not { } mgr) return false;
        var skills = mgr.GetLearnedSkill();
        for (int i = skills.Count - 1; i >= 0; i--)
        {
            uint skill = skills[i];
            if (skill == 0 || !mgr.IsSkillCdReady(skill) || BaseDataMgr.instance.GetSysSkillBaseVo(skill) is not { active: true }) continue;
            if (!DamageCheck.Instance.IsSkillCovered(skill, this, target, true)) continue;
            StopMove();
            // A refused request also ends the search, without turning the pet or marking the time.
            // With skills a, b, c, where c is cooling down and b covers the target, b is requested
            // and a is not looked at, whatever comes back.
            if (mgr.RequestUseSkill(skill) != BaseSkillControler.OK) return true;
            LookAtDisplay(target);
            UpdateAttackTime();
            return true;
        }
        return false;
    }

    /// <summary>Its shortest reach; the last two skills are not its own.</summary>
    public float GetMyMinDistance()
    {
        float nearest = float.MaxValue;
        var skills = PetMgr?.GetLearnedSkill();
        // Five skills give the indices 0 to 2; two or fewer, or no manager, leave the loop
        // unentered. Spacing is in thousandths: 1500 counts as 1.5.
        for (int i = 0; i < skills?.Count - 2; i++)
            if (skills![i] != 0 && BaseDataMgr.instance.GetSysSkillBaseVo(skills[i]) is { } row) nearest = Math.Min(nearest, row.mon_spacing * 0.001f);
        // MaxValue means that no reach was found and is returned unscaled, since a scale above 1
        // could push it to infinity. Otherwise 1.5 at scale 2 gives 3.
        return nearest == float.MaxValue ? nearest : nearest * (transform?.LocalScale.X ?? 1);
    }

    /// <summary>Beside its master at once, unless there is no footing.</summary>
    public bool ReturnToMaster()
    {
        // Without a master there is nothing to return to, which counts as done; false means the
        // pet has not been moved.
        if (MasterDisplay == null) return true;
        if (!MasterDisplay.CanWalk || MasterDisplay.IsStairs) return false;
        SetPos(MasterDisplay.Position.X, MasterDisplay.Position.Y);
        // Walk and jump are ended after the move, so that neither carries the pet on from its new
        // place.
        StopMove();
        StopJump();
        Idel();
        return true;
    }

    public void UpdateAttackTime() => AttackTime = Platform.Clocks.Real;
    public void UpdatePassiveSkill() => PetMgr?.UpdateSkill();
    public void UpdateNormalSkill() => PetMgr?.UpdateNormalSkill();

    public override void BeAttacked(ActionVo vo)
    {
        UpdateAttackTime();
        base.BeAttacked(vo);
    }

    // Steps

    public void StopJump()
    {
        // Relies on IsJumping being true just while jumpHelper exists.
        if (IsJumping) jumpHelper!.StopJump();
    }

    public override void SynJump(float startX, float startY, float vx, float vy, byte type)
    {
        if (IsDetroyed) return;
        // The jump has to start where the sender saw it, so any difference in position is closed
        // at once, without a walk.
        if (Position.X != startX || Position.Y != startY) SetPos(startX, startY);
        Jump(vx, vy);
    }

    public override void Update(float deltaTime)
    {
        // While a story stops the AI the pet's whole update rests, not its decisions alone.
        if (!StoryMode.IsStopAI) base.Update(deltaTime);
    }

    public override void Move(float frameTime)
    {
        // Uses the flag that CheckTile left behind.
        if (IsStairs) StopMove();
        else base.Move(frameTime);
    }

    public override byte CheckTile()
    {
        byte tile = base.CheckTile();
        // A flying pet's flag is left untouched, so stairs below it do not stop it in Move.
        if (!Flies) IsStairs = MapParser.Instance.IsTypeByVal(tile, Stairs);
        return tile;
    }

    public override void Clear()
    {
        PetMgr?.Clear();
        base.Clear();
    }

    // Death

    public override void DoDeath()
    {
        // Keeps a second report of the same death from running the steps below again.
        if (IsDetroyed || ActState == ActionState.DEATH) return;
        PetMgr?.OnDeath(this);
        if (petVo is not { } pet) return;
        pet.CurHp = 0;
        if (MasterDisplay is { } master)
        {
            if (IsMyPet && PetMode.Instance.EmbattlePets.Find(entry => entry is { _petEquiptType: petEquiptType.wind }) is { } leader && leader.Id == pet.Id)
                PetMode.Instance.DataUpdate(PetMode.UPDATE_MAIN_DIE);
            // Both lists must lose the pet: ResetPet would build a new display from a record that
            // is still listed.
            master.PlayerVo?.PetList.Remove(pet);
            master.PetList.Remove(this);
        }
        // Read before Death, so nothing that Death sets off can change the answer.
        bool fights = MapParser.Instance.MapVo is { with_trump: true };
        Death();
        if (fights) MapMode.Instance.SendPetDeath(ID);
        // Its master has let go of it: without a fall that ends, nobody would take it away.
        if (ActState != ActionState.DEATH) Dispose();
    }

    public override void DeathCallBack(int type) => Dispose();

    public override void Dispose()
    {
        // Set before the teardown, so a model that loads late is turned away in LoadModelCallBack.
        // The master's PetList is not touched here: DoDeath and DropPet take the pet out before
        // they come to this.
        IsDetroyed = true;
        IsUsing = false;
        RemoveAllBuffEffect();
        AppMap.Instance.remove(this);
        base.Dispose();
    }
}
