/*
 * Draws one skill in a list, with its icon, level, godhead mark and a hint when it can be learned
 * or raised now.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>A skill of an artifact, grey until it is learned.</summary>
public sealed class BloodSkillItem : UIEntry<BloodSkillVo>
{
    [Child("item/icon")] UISprite icon;
    [Child("item/hhhd")] SceneObject hd;
    [Child("item/tips")] UISprite tips;
    [Child("lvl")]       UILabel lvl;

    protected override void Show()
    {
        if (data.skill is not { } skill) return;
        icon.SetSkillIcon(skill.icon);
        icon.grey = tips.grey = !data.isActive;
        tips.Owner.Active = data.quality != 0;
        lvl.text = data.isActive ? Word("ArtifactView.SkillLevel", skill.skill_lvl) : "";
        // The same choice as in CanUpdateTalentSkill, so that this hint and the talent's agree.
        hd.SetActive_EX(data.isActive ? BloodMode.Instance.CheckStudyCondition(data) : BloodMode.Instance.CheckActiveCondition(skill));
    }
}
