/*
 * Plays a staged fight in which a monster is marked, the impact follows, and the hero strikes on a
 * timer of his own. OpenTheView stores the level before it opens the view, because SetStage and
 * Fight both read it. SetStage closes the money view and HandleBeforeCloseView opens it again, so
 * the two must stay paired.
 */
namespace Realm.Game.Modules.Skills.Shows;

/// <summary>Shows the gift of a full set of star gear: a monster is marked, and the stars come down on it.</summary>
public sealed class StarSkillShowView : StagedFight<StarSkillShowView, RoleDisplay>
{
    const uint Monster = 100501, Mark = 70001, Impact = 80017, MarksForAnImpactLevel = 4;
    const float MarkEvery = 4, ImpactAfter = 2, MarkLasts = 2.5f, StrokeEvery = 2, HeroX = -110, MonsterX = 130, LabelX = 150;
    const string ImpactText = "xh_qxh_9xh_9xh_9xh_9xh_9xh_9";

    public override string url => "UI/SkillShowView/SkillShowView.assetbundle";

    [Child("title")]     UILabel title;
    [Child("Sprite")]    UISprite icon;
    [Child("desc")]      UILabel desc;
    [Child("skilldesc")] UILabel skill_desc;

    uint buffLvl;

    protected override int LabelsAtOnce => 1;

    public void OpenTheView(int lvl)
    {
        buffLvl = (uint)Math.Max(0, lvl);
        OpenView();
    }

    protected override void SetStage()
    {
        MoneyView.Instance.CloseView();
        (display, monster) = (stage.AddHero(HeroX), stage.AddMonster(Monster, MonsterX));
        // Level 0 has no mark in the fight, but the text and icon are then taken from level 1.
        // Without a row the icon is 0 and the text empty.
        var gift = BaseDataMgr.instance.GetSysBuffVo(Mark, Math.Max(1, buffLvl));
        title.text = Word("StarSkillShowView.Title");
        icon.SetSkillIcon(gift?.res ?? 0);
        (desc.text, skill_desc.text) = (Word("StarSkillShowView_100"), gift?.desc ?? "");
    }

    protected override void Fight(RoleDisplay hero)
    {
        if (IsDue(ref bossTime, MarkEvery) && monster is { } target)
        {
            var buffs = BuffMode.Instance;
            if (buffLvl > 0) buffs.AddBuff(Mark, buffLvl, target, false, target, 0, null);
            buffs.RemoveBuff(Impact, target, false, 1);
            target.StartShowModelBeAttackedEffect();
            Later(ImpactAfter, () =>
            {
                // Whole-number division gives one impact level more for each four mark levels: 0
                // to 3 give 1, 4 gives 2 and 9 gives 3. This impact stays until the next round
                // removes it.
                buffs.AddBuff(Impact, buffLvl / MarksForAnImpactLevel + 1, target, false, target, 0, null);
                Queue(ImpactText, LabelX, OverTheMonster);
            });
            Later(MarkLasts, () => buffs.RemoveBuff(Mark, target, false, buffLvl));
        }
        if (!IsDue(ref monsterTime, StrokeEvery)) return;
        Strike(hero);
        Queue(StrokeText, LabelX, OverTheMonster);
        monster?.StartShowModelBeAttackedEffect();
    }

    public override void HandleBeforeCloseView()
    {
        MoneyView.Instance.OpenView();
        base.HandleBeforeCloseView();
    }
}
