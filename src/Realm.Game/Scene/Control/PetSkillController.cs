namespace Realm.Game.Scene.Control;

/// <summary>The skills of a pet.</summary>
public class PetSkillController(ActionDisplay owner) : BaseSkillControler(owner)
{
    public override void InitControler()
    {
        if (display.petVo is not { } pet) return;
        // Not SetSkill: that tells the display, whose controllers are being made just now.
        if (pet.normalSkillList.Count == 0) pet.SetNormalSkill();
        InitCd(pet.normalSkillList);
    }

    public bool IsSkillCdReady(int skillType) =>
        learnedSkills != null && skillType >= 0 && skillType < learnedSkills.Count && learnedSkills[skillType] != 0 && IsSkillCDReady(learnedSkills[skillType]);

    // Nothing moves around a pet, and its own skills are passive; scripts may add both.
    public void AddAroundSkillEffect() { }
    public void CheckPrivateSkill() { }
}
