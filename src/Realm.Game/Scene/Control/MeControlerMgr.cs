namespace Realm.Game.Scene.Control;

/// <summary>The controllers of the local player: a player's, and the steering.</summary>
public class MeControlerMgr : RoleControlerMgr
{
    public JoysticControler? joystick;

    MeSkillControler? MeSkills => skillControler as MeSkillControler;
    MeAIController? MeAi => aiController as MeAIController;

    public override BaseAIController NewAIContorller() => new MeAIController(display!);
    public override BaseSkillControler NewSkillContorller() => new MeSkillControler(display!);

    public override void AddContorlers(ActionDisplay display)
    {
        base.AddContorlers(display);
        joystick = new JoysticControler(display);
    }

    public override void Update(float deltaTime)
    {
        if (display == null) return;
        base.Update(deltaTime);
        if (display is MeDisplay me && me.CanOperate(false)) joystick?.Update(deltaTime);
    }

    public void TapWorld(Vector2 at) => joystick?.TapWorld(at);
    public void UpdateJoystick(Vector2 v) => joystick?.UpdateJoystick(v);

    /// <summary>Where the player steers, one of <see cref="Directions"/>.</summary>
    public int GetOperateDirect() => joystick?.GetOperateDirect() ?? 0;

    public void ResetFindEnemyTIme() => MeAi?.ResetFindEnemyTime();

    /// <summary>What is left of a skill's cooldown, 1 to 0, and in whole seconds.</summary>
    public float GetCDRateByGroup(uint group, ref int leftCd) => MeSkills?.GetCDRateByGroup(group, ref leftCd) ?? 1;

    public bool HasManaFor(uint group) => skillControler?.IsMPEnough(group, false) ?? true;

    /// <summary>The value names a group of skills.</summary>
    public int UseSkill(uint skillId) => skillId != 0 && skillControler != null ? skillControler.UseSkill(skillId, 0) : BaseSkillControler.CD;

    public void MoveToAttackRange(ActionDisplay display) => MeAi?.MoveToAttackRange(display);
    public int GetSkillId(uint group) => MeSkills?.SkillGroupDic.GetValueOrDefault(group)?.id ?? 0;
    public void CancelCommonAttack() => MeSkills?.CancelCommonAttack();
}
