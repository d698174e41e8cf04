/*
 * Stages an endless exchange of blows between a pet and a golem, with the words of the pet's skill
 * beside it. SetStage places the two, HandleAfterOpenView fills the texts, and Fight runs two
 * clocks that don't depend on each other: time for the pet and bossTime for the golem.
 */
namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>Shows what a pet can do: it and a golem strike each other without end.</summary>
public sealed class PetShowView : StagedFight<PetShowView, PetDisplay>
{
    const uint Pet = 400200, Boss = 341011, PetBlow = 61027, BossBlow = 41610;
    const float PetEvery = 1.5f, BossEvery = 2, BlowLands = 0.8f, PetX = -150, BossX = 200, LabelX = 190;
    const int LabelsOfABlow = 5;

    public override string url => "UI/SkillShowView/SkillShowView.assetbundle";

    [Child("title")]     UILabel title;
    [Child("Sprite")]    UISprite icon;
    [Child("desc")]      UILabel desc;
    [Child("skilldesc")] UILabel skilldesc;

    protected override int LabelsAtOnce => 1;

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        var skill = BaseDataMgr.instance.GetSysSkillBaseVo(PetBlow);
        title.text = Word("PetShowView.Title");
        icon.SetSkillIcon(skill?.icon ?? 0);
        (desc.text, skilldesc.text) = (Word("PetShowView_200"), skill?.desc ?? "");
    }

    protected override void SetStage() => (display, monster) = (stage.AddPet(Pet, PetX), stage.AddMonster(Boss, BossX));

    protected override void Fight(PetDisplay pet)
    {
        if (IsDue(ref time, PetEvery))
        {
            pet.UseSkillForce(PetBlow);
            // The hit shows 0.8 after the blow starts, and monster is read only then, so it may be
            // null by that time.
            Later(BlowLands, () => monster?.StartShowModelBeAttackedEffect());
            for (int i = 0; i < LabelsOfABlow; i++) Queue(Word("PetShowView_100"), LabelX, OverTheMonster);
        }
        // IsDue comes before the null test, so bossTime is handed to it on every call, even
        // without a monster.
        if (!IsDue(ref bossTime, BossEvery) || monster == null) return;
        monster.UseSkillForce(BossBlow);
        pet.StartShowModelBeAttackedEffect();
    }
}
