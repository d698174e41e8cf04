/*
 * Explains one skill of a pet, with its next level if there is one to show. OpenTheView keeps its
 * arguments, looks the skill up and opens the view only if it is found; UpdateInfo then draws from
 * those fields. type picks the words and decides whether a next level may be shown, and the sheet
 * is shorter without one.
 */
namespace Realm.Game.Modules.Pets.Tips;

/// <summary>Explains a skill of a pet.</summary>
public sealed class PetSkillTipsView : BaseView<PetSkillTipsView>
{
    /// <summary>
    /// Here 1 is awakening, 2 devouring and 3 a star; petSynthesisTips numbers them differently, so
    /// its type can't be passed on as it is.
    /// </summary>
    const int Awaken = 1, WholeHeight = 400, HeightWithoutNext = 282;

    public override string url => "UI/Pet/PetSkillTips.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsShowMoney => false;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("bg")]          UIWidget sheet;
    [Child("icon")]        UISprite sp_icon;
    [Child("name")]        UILabel lab_name;
    [Child("type")]        UILabel lab_type;
    [Child("lvl")]         UILabel lab_lvl;
    [Child("stars")]       UIGrid gri_star;
    [Child("desc")]        UILabel lab_desc;
    [Child("desc1")]       UILabel lab_desc1;
    [Child("desc1/fight")] UILabel lab_fightNeed;
    [Child("desc2")]       UILabel lab_desc2;

    PetVo? vo;
    int type;
    SysSkillBaseVo? skill;

    /// <param name="type">1 comes by awakening, 2 by devouring, 3 with a star.</param>
    public void OpenTheView(PetVo? vo, int type, uint skill)
    {
        (this.vo, this.type, this.skill) = (vo, type, BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(skill));
        if (this.skill != null) OpenView();
    }

    public override void HandleAfterOpenView()
    {
        gameObject!.SetLayer(Layers.TopUI);
        UpdateInfo();
    }

    void UpdateInfo()
    {
        if (skill == null) return;
        foreach (var star in gri_star.Owner.Children) star.Active = false;
        sp_icon.SetSkillIcon(skill.icon);
        (lab_name.text, lab_desc.text, lab_lvl.text) = (skill.name, skill.desc, $"Lv. {skill.skill_lvl}");
        // An awakening skill shows no next level even if its row names one. For the other types a
        // missing row means that there is none to show.
        var next = type == Awaken ? null : BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(skill.next);
        lab_desc1.Owner.Active = next != null;
        if (next != null) lab_desc1.text = next.desc;
        sheet.height = next != null ? WholeHeight : HeightWithoutNext;
        // Moves the view by half the height it lacks: (282 - 400) / 2 = -59 without a next level,
        // 0 with one.
        gameObject!.LocalPosition = gameObject.LocalPosition with { Y = (sheet.height - WholeHeight) / 2f };
        var (typeLine, more) = type switch
        {
            Awaken => ("PetSkillTipsView_200", "PetSkillTipsView_100"),
            2 => ("PetSkillTipsView_300", "PetSkillTipsView_400"),
            3 => ("PetSkillTipsView_600", "PetSkillTipsView_700"),
            4 => ("PetSkillTipsView_800", "PetSkillTipsView_900"),
            _ => ("", ""),
        };
        // A type outside 1 to 4 leaves the three labels as they were.
        if (typeLine == "") return;
        (lab_type.text, lab_desc2.text, lab_fightNeed.text) = (LanguageManager.GetWord(typeLine), LanguageManager.GetWord(more), "");
    }
}
