namespace Realm.Game.Scene.Control;

// From the events of the action to the hit checks.
public partial class BaseSkillControler
{
    const int PetPassive = 1;
    const int BuffSpecial = 7;
    const float HitSoundVolume = 0.7f;

    /// <summary>The action's effect event: the skill in preparation becomes the hit record, and all that it shows begins.</summary>
    public void ShowEffect(int SkillId)
    {
        if (curSkillId == 0) return;
        if (BaseDataMgr.instance.GetSysSkillBaseVo((uint)curSkillId) is not { } skill)
        {
            MyDebug.LogError($"There is no skill {curSkillId}, which {display.Key} uses");
            curSkillGroup = 0;
            curSkillId = 0;
            return;
        }
        var actionVo = BaseDataMgr.instance.GetSysSkillActionVo(curSkillGroup != 0 ? curSkillGroup : skill.skill_group);
        if (display.Stage is { } stage)
        {
            (curSkillGroup, curSkillId) = (0, 0);
            if (actionVo != null) stage.Perform(display, actionVo);
            return;
        }
        // Of other players one sees the skills, but does not hear them.
        if (display.Type != DisplayType.ROLE || IsMe) PlaySkillSound(skill);
        curDamage.skillVo = skill;
        curDamage.actionVo = actionVo;
        curDamage.ownerPoint = display.Position;
        curSkillGroup = 0;
        curSkillId = 0;
        PayMana(skill);
        if (IsBuffSkill(skill)) DoMySkillBuff(skill, MapParser.Instance.NeedSyn, display);
        if (actionVo != null) ShowSkillEffect(actionVo, skill);
        display.OnSkillOver(display, curDamage);
    }

    /// <summary>This client works out whom the actor hits.</summary>
    public bool CanExeCheck() => display.IsCheckObject();

    /// <summary>The action's damage event. Skills with bullets leave the check to them.</summary>
    public bool CheckDamage(int attNum)
    {
        if (curDamage.skillVo is not { } skill || curDamage.actionVo is null or { IsBullet: true }) return false;
        if (display.Type == DisplayType.PET && skill.subtype == PetPassive && skill.spcID != BuffSpecial) return false;
        return CheckDamage(transform, 0);
    }

    public bool CheckDamage(SceneObject? effectTransform, int index)
    {
        curDamage.transform = effectTransform;
        return CheckDamage(curDamage, index, false, false);
    }

    public bool CheckDamage(Damage damage, int index, bool isBullet, bool noBeAttackSound)
    {
        if (damage.skillVo is not { } skill || !isBullet && !display.IsUsing) return false;
        damage.checkedTime++;
        if (IsBuffSkill(skill)) DamageCheck.Instance.CheckBuffSkill(display, damage, GetEnemyDisplay(skill, false), MapParser.Instance.NeedSyn);
        return CheckDmage(damage, skill, isBullet, index, noBeAttackSound);
    }

    /// <summary>Whom one blow hits. Only pets hit here; players and monsters have checks of their own.</summary>
    public virtual bool CheckDmage(Damage damage, SysSkillBaseVo skillVo, bool isBullet, int index, bool noBeAttackSound) =>
        display.Type == DisplayType.PET &&
        DamageCheck.Instance.CheckPetInjured2D(display, damage, GetEnemyDisplay(skillVo, false), index, MapParser.Instance.NeedSyn);

    /// <summary>The action throws into the air whom the skill covers; nobody is hurt by it.</summary>
    public void CheckHitFly()
    {
        if (curDamage.skillVo is not { } skill) return;
        curDamage.transform ??= transform;
        foreach (var target in GetEnemyDisplay(skill, false))
            if (DamageCheck.Instance.IsSkillCovered(curDamage, display, target, false, false, false) && target.CanBeBreak())
                target.HitFly(skill.Floating_Time);
    }

    // The skill's own buffs

    public static bool IsBuffSkill(SysSkillBaseVo skillVo) =>
        skillVo is { type: 1, subtype: 14 } or { type: 2, active: true, spcID: BuffSpecial } or { type: 3, subtype: 4 } or { buff_condition: >= 1, buff_id.Length: >= 1 };

    public void DoMySkillBuff(SysSkillBaseVo skill, bool needSyn, ActionDisplay attDisplay)
    {
        if (skill.buff_condition < MathUtils.Random()) return;
        foreach (var row in skill.buff_id)
        {
            if (row is not [var id, var level, var receiver, ..]) continue;
            var pet = display as PetDisplay;
            // Code 2 means those whom the skill hits: they get theirs with the hit.
            if (receiver is 3 or 4 or 5 && pet?.MasterDisplay is { } master) Add(id, level, master);
            if (receiver == 5 && display is RoleDisplay role)
                foreach (var companion in role.PetList) Add(id, level, companion);
            if (receiver is 1 or 4 or 5) Add(id, level, display);
        }

        void Add(int id, int level, ActionDisplay target) =>
            BuffMode.Instance.AddBuff((uint)id, (uint)level, target, needSyn, attDisplay, (uint)skill.id, null);
    }

    // Sounds

    public void PlaySkillSound(SysSkillBaseVo skill)
    {
        foreach (var sounds in skill.sound_id) SoundMgr.Instance.PlaySkillAudio(GetRandSound(sounds), 0, 1, false);
    }

    public string GetRandSound(uint[] soundIds) => soundIds.Length == 0 ? "" : soundIds[MathUtils.Random(soundIds.Length)].ToString();
    public uint[]? GetSoundHitPathByAttack(uint skillId) => BaseDataMgr.instance.GetSysSkillBaseVo(skillId)?.sound_hit;

    public string? PlayBeAttackedSound(uint skillId)
    {
        if (GetSoundHitPathByAttack(skillId) is not { Length: > 0 } sounds) return null;
        string sound = GetRandSound(sounds);
        SoundMgr.Instance.PlaySkillAudio(sound, 0, HitSoundVolume, false);
        return sound;
    }
}
