/*
 * Decides whether a hit leaves the actor stiff, times that stiffness, and shows the hit on the
 * model. CheckHurtStiff starts the stiffness and Update ends it, so Update has to be called
 * regularly. Both measure in game time, in seconds, while the skill and monster data give
 * milliseconds. Moving the actor is left to derived classes: BeAttacked, MoveTo and StopMove do
 * nothing here, though the Syn methods call the last two.
 */
namespace Realm.Game.Scene.Control;

/// <summary>How an actor reacts to being hit: the flash, a moment of stiffness, the push.</summary>
public class BaseBeAttackedController(ActionDisplay owner) : BaseControler(owner)
{
    const uint FollowUpChance = 3000;
    const uint MostStiffness = 10000, StiffnessOfOneHit = 1000, PlayerStiffness = 6000;
    const int UsualStiffTime = 200, HitActionTime = 400;
    const double StiffProtection = 0.5;
    const float EnoughFrames = 25;
    /// <summary>So far before the body, towards the camera, hits are shown.</summary>
    const float BeforeBody = 5;

    /// <summary>Too shaken to act.</summary>
    public bool bStiff;
    // Game time
    protected double StiffEndTime;
    /// <summary>
    /// Lies before every moment, so that no protection holds at the start.
    /// </summary>
    protected double StiffProtectEndTime = double.NegativeInfinity;

    public virtual void BeAttacked(ActionVo actionVo) { }
    public virtual void MoveTo(float time, Vector3 dest) { }
    public virtual void StopMove() { }

    public override void Update(float deltaTime)
    {
        if (!bStiff || Platform.Clocks.Game <= StiffEndTime) return;
        bStiff = false;
        display.ChangeActionSpeed(ActionState.NAME_HURT1, 1);
    }

    /// <summary>
    /// Whether a hit makes the actor stiff, and if so, it does. Each one counts; after some the actor stands firm for half a second.
    /// </summary>
    public bool CheckHurtStiff(uint skillId, bool isFollow)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill || display.BaseRoleVo is not { } vo) return false;
        // A follow-up hit ignores the skill's own chance. Negative data is raised to 0 before the
        // cast, which would otherwise make it a huge chance.
        uint chance = isFollow ? FollowUpChance : (uint)Math.Max(0, skill.stiff_pro);
        if (chance == 0 || Platform.Clocks.Game <= StiffProtectEndTime) return false;
        var monster = (display as MonsterDisplay)?.SysMonsterVo;
        // The hit that finds the count full does not stiffen; it begins the protection. A player
        // set back to 6000 can be stiffened four more times, reaching 10000, and the fifth hit
        // ends up here again.
        if (vo.stiffOpp >= MostStiffness)
        {
            if (monster != null) vo.stiffOpp = (uint)Math.Max(0, monster.stiff_opp);
            else if (vo.Type == DisplayType.ROLE) vo.stiffOpp = PlayerStiffness;
            StiffProtectEndTime = Platform.Clocks.Game + StiffProtection;
            return false;
        }
        if (MathUtils.Random() > chance) return false;
        vo.stiffOpp += StiffnessOfOneHit;
        int time = monster is { stiff_time: > 0 } ? monster.stiff_time : UsualStiffTime;
        // Fits the hurt clip to the stiffness: 200 ms gives speed 2, 800 ms gives 0.5. Update sets
        // it back to 1.
        display.ChangeActionSpeed(ActionState.NAME_HURT1, (float)HitActionTime / time);
        bStiff = true;
        StiffEndTime = Platform.Clocks.Game + time / 1000f;
        return true;
    }

    public virtual void ShowBeAttackedEffect(ActionVo actionVo)
    {
        int quality = (int)SystemSettingMode.Instance.GameQuality;
        // The lowest quality shows nothing; the filtered one does so below 25 frames a second.
        if (quality == SystemSettingMode.GAME_QUALITY_BAD || quality == SystemSettingMode.GAME_QUALITY_FILTER && Main.FPS < EnoughFrames) return;
        display.StartShowModelBeAttackedEffect();
        if (!display.body.Alive()) return;
        var forward = MyCamera.MainCameraForward;
        EffectMgr.Instance.ShowBeAttackedEffect(actionVo, display.body.Position - forward * BeforeBody, display.transform?.Rotation ?? Quaternion.Identity, 0.55f, null);
    }

    protected void React(string action)
    {
        display.BreakAction();
        display.PlayAction(action, true, true);
    }

    // Reactions that the server reports

    public void SynBeAttack(int dir, int action)
    {
        StopMove();
        PlayReported(dir, action);
    }

    /// <summary>
    /// The actor is put at the reported start before the push begins, so that it covers the
    /// reported way.
    /// </summary>
    public void SynHitBack(int dir, int action, float time, Vector3 startPos, Vector3 endPos)
    {
        StopMove();
        display.SetPos(startPos.X, startPos.Y);
        PlayReported(dir, action);
        MoveTo(time, endPos);
    }

    /// <summary>
    /// An unknown action number plays nothing, but the actor still turns.
    /// </summary>
    void PlayReported(int dir, int action)
    {
        if (ActionMgr.GetAction(action) is { } name) display.PlayAction(name, true, true);
        display.ChangeDirect(dir);
    }
}
