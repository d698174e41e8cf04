/*
 * Shows a talent tree as a preview in which each talent counts as fully learnt, whatever the hero
 * has. The base class builds the tree through FillTree and asks LevelOf and MostOf for the
 * numbers; Choose then fills the detail panel for the talent picked, or brings back the hint when
 * none is.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The talents that the second change opens, each at its highest level.</summary>
public sealed class ChangeJob2PreView : TalentTreeView<ChangeJob2PreView>
{
    public override string url => "UI/ChangeJob/ChangeJob2PreView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("hint")]                         SceneObject hint;
    [Child("skillTips")]                    SceneObject skillTips;
    [Child("skillTips/bg/mask")]            Button mask;
    [Child("skillTips/sp_skillIcon")]       UISprite skillIcon2;
    [Child("skillTips/lab_name")]           UILabel skillName;
    [Child("skillTips/go_learn")]           UILabel skillLevel;
    [Child("skillTips/go_now/lab_descNow")] UILabel skillDesc;

    public override void Init()
    {
        base.Init();
        // The selection in the tree is dropped along with the panel, so no talent stays marked
        // without its details.
        mask.onClick = _ =>
        {
            Deselect();
            Choose(null);
        };
    }

    public override void HandleAfterOpenView()
    {
        InitData();
        ShowFirst();
    }

    public void InitData() => FillTree();

    /// <summary>
    /// The highest level is the number of entries in skill_id, so a talent with three of them is
    /// shown as 3/3.
    /// </summary>
    protected override uint LevelOf(SysSkillFlair talent) => (uint)MostOf(talent);
    protected override int MostOf(SysSkillFlair talent) => talent.skill_id.Length;

    protected override void Choose(SysSkillFlair? talent)
    {
        (skillTips.Active, hint.Active) = (talent != null, talent == null);
        if (talent == null || SkillOf(talent, LevelOf(talent)) is not { } top) return;
        (skillName.text, skillLevel.text, skillDesc.text) = (top.name, $"{MostOf(talent)}/{MostOf(talent)}", top.desc);
        skillIcon2.SetSkillIcon(top.icon);
    }
}
