/*
 * Shows the gift that comes with a pet, names the pet's skill, and opens a help sheet over the
 * page. HandleAfterOpenView looks up the gift and the skill at each opening, and the stage, goods
 * and price come from the base class through ShowGift. The button buys whatever cfg holds.
 */
namespace Realm.Game.Modules.Festivals.NewServer.Gifts;

/// <summary>The one gift with a pet, its skill, and a sheet that tells more.</summary>
public sealed class NewServerLimitGift_1_PetView : LimitGiftPage<NewServerLimitGift_1_PetView>
{
    /// <summary>
    /// The window's rule of three gifts to a tab puts number 7 on tab 3, so the two have to change
    /// together.
    /// </summary>
    const int PetGift = 7;
    const uint Help = 1098, Pet = 400200, FirstStar = 1;

    [Child("go_award/go_skill/lab_skill_name")] UILabel lab_skill_name;
    [Child("go_award/go_skill/lab_skill_lv")]   UILabel lab_skill_lv;
    [Child("go_award/go_skill/sp_skill")]       UISprite sp_skill;
    [Child("go_award/btn_help")]                Button btn_help;
    [Child("go_award/btn_skill")]               Button btn_skill;
    [Child("go_HelpTips")]                      SceneObject go_HelpTips;
    [Child("go_HelpTips/mask")]                 Button mask;
    [Child("go_HelpTips/list/sv_tips/lab_tips")] UILabel lab_tips;

    SysGiftVo? cfg;

    protected override SysGiftVo? Shown => cfg;

    public override void Init()
    {
        // The base sets the buying button and measures the list, which ShowGift relies on.
        base.Init();
        btn_help.onClick = _ => ShowHelp();
        btn_skill.onClick = _ => PetShowView.Instance.OpenView();
        mask.onClick = _ => go_HelpTips.Active = false;
        go_HelpTips.ClosesOnEscape(() => go_HelpTips.Active = false);
    }

    /// <summary>There is but one gift here.</summary>
    public void OpenView(int type, int subType) => OpenView();

    public override void HandleAfterOpenView()
    {
        // The sheet may have been left open when the page was last closed.
        go_HelpTips.Active = false;
        cfg = NewServerLimitGift_1View.Gifts.Find(static gift => gift.type == PetGift);
        if (cfg != null) ShowGift(cfg);
        // Takes the first skill of the pet's first star. A missing row or an empty list gives
        // null, and then the icon is 0 and the name empty.
        var skill = BaseDataMgr.instance.GetDataById<SysPetStar>(Pet, FirstStar)?.skill is [var first, ..]
            ? BaseDataMgr.instance.GetSysSkillBaseVo((uint)first) : null;
        sp_skill.SetSkillIcon(skill?.icon ?? 0);
        (lab_skill_lv.text, lab_skill_name.text) = ("", skill?.name ?? "");
    }

    void ShowHelp()
    {
        // The text holds a backslash followed by n as two characters; they are turned into a real
        // line break.
        lab_tips.text = Misc.Text(Help).Replace("\\n", "\n");
        go_HelpTips.Active = true;
    }
}
