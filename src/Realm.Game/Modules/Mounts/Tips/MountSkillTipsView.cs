/*
 * Shows the icon, frame, name, level and description of one skill. OpenView looks the skill up and
 * keeps it in skillbase, and HandleAfterOpenView fills the labels from there once the window is
 * open.
 */
namespace Realm.Game.Modules.Mounts.Tips;

/// <summary>Explains a skill of a mount or a pet.</summary>
public sealed class MountSkillTipsView : BaseView<MountSkillTipsView>
{
    public override string url => "UI/Tips/MountTips/MountSkillTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("touxiang")]           UISprite icon;
    [Child("touxiang/bg")]        UISprite frame;
    [Child("touxiang/skillname")] UILabel skillName;
    [Child("touxiang/grade")]     UILabel grade;
    [Child("desc")]               UILabel desc;

    SysSkillBaseVo? skillbase;

    public void OpenView(uint skillid)
    {
        // The lookup comes first, so an id without a row opens nothing.
        skillbase = BaseDataMgr.instance.GetSysSkillBaseVo(skillid);
        if (skillbase != null) OpenView();
    }

    public override void HandleAfterOpenView()
    {
        // Guards against an opening that did not go through the overload with a skill id, where
        // skillbase may still be null.
        if (skillbase is not { } skill) return;
        (skillName.text, grade.text, desc.text) = (skill.name, skill.lvl.ToString(), skill.desc);
        icon.SetSkillIcon(skill.icon);
        frame.SetCommon(UIUtils.getItemFrameBorder((int)skill.color));
    }
}
