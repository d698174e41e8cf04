/*
 * Lists the skills and pets of the inspected player and scrolls the skills by a row at a time.
 * UpdateSkillInfo counts the rows before anything else, because the reach of the list and the two
 * buttons at its ends are worked out from that count. The buttons are judged anew after a fill, a
 * drag and a click.
 */
namespace Realm.Game.Modules.Roles.Inspection;

// The page of skills and pets.
public sealed partial class OtherInfoView
{
    const string Skill = "right/otherInfo/skill", Pets = "right/otherInfo/pets";
    const int SkillColumns = 3, SpringStrength = 8;
    /// <summary>From here on, the last digit of a skill's number is the slot that it lies on.</summary>
    const uint FirstWithSlot = 100000;
    /// <summary>So near to an end of the list, its button is not offered.</summary>
    const float NearTop = 5, NearEnd = 20;

    static readonly int[] UnlistedSkills = [10401, 20401, 30401];

    [Child(Skill + "/scrollview")]      UIScrollView skillScroll;
    [Child(Skill + "/scrollview/grid")] UIGrid skillGrid;
    [Child(Skill + "/btn_top")]         Button btn_top;
    [Child(Skill + "/btn_under")]       Button btn_under;
    [Child(Pets + "/scrollview/grid")]  UIGrid petGrid;
    [Child(Pets + "/nopet")]            SceneObject nopet;

    /// <summary>
    /// Rows in use, rounded up: 7 skills make (7 + 3 - 1) / 3 = 3, and none make 0.
    /// </summary>
    int rows;

    void InitSkills()
    {
        (btn_top.onClick, btn_under.onClick) = (OnLeftBtnClick, OnRightBtnClick);
        skillScroll.onDragFinished = () => ShowLeftRightBtn(skillScroll.Owner.LocalPosition);
    }

    void UpdateSkillInfo(PRoleAttr role)
    {
        // Numbers from FirstWithSlot on lose their last digit before the lookup: 104012 is looked
        // up as 10401. Skills without a row are dropped.
        List<SysSkillBaseVo> skills =
        [
            .. role.skillRefine.Select(skill => BaseDataMgr.instance.GetSysSkillBaseVo(skill >= FirstWithSlot ? skill / 10 : skill))
                .OfType<SysSkillBaseVo>().Where(skill => !UnlistedSkills.Contains(skill.id)),
        ];
        // Only what is listed counts: a button must not lead to a row that is not there.
        rows = (skills.Count + SkillColumns - 1) / SkillColumns;
        updateSetSkillItem(skills);
        skillScroll.ResetPosition();
        ShowLeftRightBtn(skillScroll.Owner.LocalPosition);
    }

    void updateSetSkillItem(List<SysSkillBaseVo> skills) => skillGrid.Fill<SkillCell, SysSkillBaseVo>(skills);

    static float GetMaxY() => 0;
    /// <summary>
    /// Y grows as the list scrolls down, so it runs from GetMaxY at the top to GetMinY at the end.
    /// Five rows of 100 in a view of 300 give 200; a list that fits gives 0.
    /// </summary>
    float GetMinY() => Math.Max(0, rows * skillGrid.cellHeight - skillScroll.panel.GetViewSize().Y);

    void ShowLeftRightBtn(Vector3 svPos)
    {
        // With an end at 200, the upper button shows above 5 and the lower one below 180.
        btn_top.SetActive(GetMinY() > 0 && svPos.Y > GetMaxY() + NearTop);
        btn_under.SetActive(GetMinY() > 0 && svPos.Y < GetMinY() - NearEnd);
    }

    void OnLeftBtnClick(SceneObject button) => ScrollSkills(-skillGrid.cellHeight);
    void OnRightBtnClick(SceneObject button) => ScrollSkills(skillGrid.cellHeight);

    void ScrollSkills(float by)
    {
        var target = new Vector3(0, Math.Clamp(skillScroll.Owner.LocalPosition.Y + by, GetMaxY(), GetMinY()), 0);
        skillScroll._MoveTo(target, SpringStrength);
        // The list is still on its way, so the buttons are judged by where it will stop.
        ShowLeftRightBtn(target);
    }

    void UpdatePetInfo()
    {
        var pets = RoleMode.Instance.petList;
        nopet.Active = pets.Count == 0;
        foreach (var (node, pet) in VoUtils.GetGameObjList(petGrid, pets.Count)!.Zip(pets)) new OtherPet(node).SetData(pet);
    }

    sealed class SkillCell : UIEntry<SysSkillBaseVo>
    {
        [Child("sp_skillIcon")]  UISprite icon;
        [Child("lab_skillInfo")] UILabel info;

        protected override void Show()
        {
            icon.SetSkillIcon(data.icon);
            info.text = $"{data.name}\n[c=gold]Lv. {data.skill_lvl}[-]";
        }
    }
}
