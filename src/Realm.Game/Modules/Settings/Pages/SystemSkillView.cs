/*
 * Lists the learned skills with a toggle for each. Show refills the grid at every opening, and
 * each entry looks up its skill, then binds its toggle to the settings mode. A choice made here
 * changes only the settings in memory; SaveSkillSetting is what saves it.
 */
namespace Realm.Game.Modules.Settings.Pages;

/// <summary>The page of the skills that the automatic fight may use.</summary>
public sealed class SystemSkillView : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("lab_skillDesc")]            UILabel lab_skillDesc;
    [Child("list/sv_skill")]            UIScrollView sv;
    [Child("list/sv_skill/grid_skill")] UIGrid grid;

    public override void Init() => lab_skillDesc.text = Word("SystemSkillView_100");

    public override void Show()
    {
        base.Show();
        // Skills without data, normal attacks and inactive ones are left out.
        grid.Fill<Skill, uint>(RoleSkillModel.Instance.MySkills.FindAll(id =>
            BaseDataMgr.instance.GetSysSkillBaseVo(id) is { is_normal_attack: false, active: true }));
        sv.ResetPosition();
    }

    sealed class Skill : UIEntry<uint>
    {
        [Child("")]     UIToggle tog;
        [Child("icon")] UISprite skillIcon;
        [Child("hh")]   UILabel name;

        protected override void Show() => SetValue(data);

        public void SetValue(uint skillId)
        {
            var vo = BaseDataMgr.instance.GetSysSkillBaseVo(skillId);
            SetActive(vo != null);
            if (vo == null) return;
            skillIcon.SetSkillIcon(vo.icon);
            name.text = vo.name;
            // Offered anew with each id, so that the callback writes to the skill now shown.
            tog.Offer(SystemSettingMode.Instance.GetSkillSettingById(skillId), on =>
                SystemSettingMode.Instance.SetSkillSetting(skillId, on));
        }

        public void SetActive(bool state) => node.Active = state;
    }
}
