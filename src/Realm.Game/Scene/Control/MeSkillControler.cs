/*
 * Builds the local player's skill list with its cooldowns and loads the effects of those skills
 * ahead of use. Each update first lets steering end a common attack, then hands over to the base
 * class. A strike runs through CheckDmage, which takes its targets from GetEnemyDisplay and leaves
 * the test itself to DamageCheck. Cooldowns are reckoned on the real clock, against the use times
 * that the base class keeps per skill group.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The skills of the local player.</summary>
public class MeSkillControler(ActionDisplay owner) : RoleSkillControler(owner)
{
    /// <summary>Who steers on for so long after a press did not mean to go on striking.</summary>
    const double SteeringCancels = 0.3;
    const int PetSkillPlace = 3;

    public Dictionary<uint, SysSkillBaseVo> SkillGroupDic => skillGroupDic;

    public override void InitControler()
    {
        if (display.BaseRoleVo is not { } vo) return;
        var list = SkillConst.AddNomalSkillList(vo);
        // The pet's skill goes before the last entry, or to the end of a short list: with five
        // skills it gets index 4, with two it gets index 2.
        if (PetMode.Instance.skillId is not 0 and var petSkill) list.Insert(Math.Min(Math.Max(PetSkillPlace, list.Count - 1), list.Count), petSkill);
        InitCd(list);
        PreloadEffects();
    }

    /// <summary>So that the first use of a skill does not wait for its effects.</summary>
    void PreloadEffects()
    {
        foreach (uint group in skillMapGroup.Values)
        {
            if (BaseDataMgr.instance.GetSysSkillActionVo(group) is not { } action) continue;
            if (action.use_eff is [not 0 and var use, ..]) Preload(use);
            // Entries with fewer than six numbers or without a positive first one are passed over.
            foreach (var entry in action.process_eff)
                if (entry is [> 0 and var bullet, _, _, _, _, _, ..]) Preload((uint)bullet);
        }

        static void Preload(uint id) => AssetManager.Instance.LoadAsset<SceneObject>(UrlUtils.GetSkillEffectUrl(id.ToString()), null);
    }

    public override void Update(float deltaTime)
    {
        // Zero means that no press is pending; clearing it below makes one press cancel at most
        // once.
        if (lastCommonAttackTime != 0 && Platform.Clocks.Real - lastCommonAttackTime > SteeringCancels && (display as MeDisplay)?.GetOperateDirect() is > 0)
        {
            CancelCommonAttack();
            lastCommonAttackTime = 0;
        }
        base.Update(deltaTime);
    }

    public void CancelCommonAttack()
    {
        if (combAttack > 0) combAttack = 0;
        // Other actions are left to finish; only a common attack is broken off.
        if (ActionMgr.IsCommonAttack(display.ActState)) display.Idel();
    }

    /// <summary>On a map where groups fight for a boss, the own group is spared.</summary>
    public override List<ActionDisplay> GetEnemyDisplay(SysSkillBaseVo? skillBaseVo, bool excludeNMustKill)
    {
        var list = base.GetEnemyDisplay(skillBaseVo, excludeNMustKill);
        if (!MapParser.Instance.IsDarkBoss) return list;
        // Runs backwards because RemoveAt shifts the later entries down.
        for (int i = list.Count - 1; i >= 0; i--)
            if (!DarkBossModel.Instance.IsNotMyGroup(list[i])) list.RemoveAt(i);
        return list;
    }

    public override bool CheckDmage(Damage damage, SysSkillBaseVo skillVo, bool isBullet, int index, bool noBeAttackSound)
    {
        bool hit = DamageCheck.Instance.CheckMeInjured2D(display, damage, GetEnemyDisplay(skillVo, false), index, MapParser.Instance.NeedSyn);
        // The refreshed attack time also holds back the recovery of HP and MP in MeAIController.
        if (hit)
        {
            if (!noBeAttackSound) PlayBeAttackedSound((uint)skillVo.id);
            (display as MeDisplay)?.UpdateAttackTime();
        }
        // The setting switches the shaking off.
        if (!SystemSettingMode.Instance.CritShake && MathUtils.Random(1, 10000) < skillVo.shake && !display.IsJumping)
            MyCamera.Instance?.Shake(0, 0.5f, 0.03f, null, 700);
        return hit;
    }

    /// <summary>What is left of a group's cooldown, 1 to 0, and in whole seconds.</summary>
    public float GetCDRateByGroup(uint grouId, ref int leftTime)
    {
        // An unknown group counts as wholly cooling, and leftTime keeps the caller's value.
        if (!skillGroupDic.ContainsKey(grouId)) return 1;
        double now = Platform.Clocks.Real;
        double own = 0, shared = 0;
        double last = useTime.GetValueOrDefault(grouId), cd = GetCDByGroup(grouId);
        if (last != 0 && cd > now - last)
        {
            // With a cooldown of 8 seconds used 2 seconds ago, 6 are left: the share is 0.75 and
            // leftTime 6. Fractions are cut off, so 5.9 shows as 5.
            double left = cd - (now - last);
            own = left / cd;
            leftTime = (int)left;
        }
        // The shared cooldown can raise the share but never touches leftTime.
        double publicCd = PublicCd(grouId), since = now - PublicUseTime(grouId);
        if (publicCd > since) shared = (publicCd - since) / publicCd;
        return (float)Math.Max(own, shared);
    }
}
