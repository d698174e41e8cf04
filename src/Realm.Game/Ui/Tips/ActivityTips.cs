/*
 * Fills the window from the fields that openViewByVO in the base class copies from a daily or a
 * timed activity before it opens; level and rules come from the guide row with the same id, with
 * other texts where that row has none.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>The rules of an activity.</summary>
public sealed class ActivityTips : ActivitySheet<ActivityTips>
{
    const string Caption = "[bea98e]", Value = "[40ed66]";

    public override string url => "UI/Tips/ActivityTips.assetbundle";

    [Child("mask")]              Button mask;
    [Child("title")]             UILabel lab_name;
    [Child("lab_time")]          UILabel lab_time;
    [Child("lab_level")]         UILabel lab_level;
    [Child("desc/sv_")]          UIScrollView desc_sc;
    [Child("desc/sv_/lab_desc")] UILabel lab_Desc;
    [Child("reward/sv_")]        UIScrollView sv_;
    [Child("reward/sv_/grid_")]  UIGrid grid_;

    public override void Init()
    {
        base.Init();
        mask.onClick = OnClickClose;
    }

    public override void HandleAfterOpenView()
    {
        lab_name.text = m_name;
        lab_time.text = IsAllDay ? Word("ActivityTips_100") : $"{Caption}{Word("ActivityTipsView_200")} {Value}{m_info}";
        // A missing row and level 0 both fail the pattern and take the text without a number;
        // level 30 is put into the other.
        lab_level.text = Rule is { lvl: not 0 and var level } ? Word("ActivityTips_300", level) : Word("ActivityTips_200");
        // One without rules says at least what it is.
        lab_Desc.text = Caption + (Rule is { rules: not (null or "" or "0") and var rules } ? rules.Replace(@"\n", "\n") : m_desc);
        // Comes after the new text, whose length differs between activities.
        desc_sc.ResetPosition();
        ShowRewards(sv_, grid_);
    }
}
