/*
 * Fills a job panel from the role and skill tables. SetJob writes the texts for a job and sex and
 * hangs each skill's record on its button; ShowSkill reads the record back from the tapped button,
 * and a tap on the description hides it again through HideSkill.
 */
namespace Realm.Game.Login;

/// <summary>Describes a job: its words and three of its skills. A tap on a skill says what it does.</summary>
public class RoleCreateJobInfo : SimpleView
{
    static readonly string[] titleImgs = ["beijing_zhanshi", "beijing_fashi", "beijing_qiangshou"];
    static readonly uint[][] jobSkills = [[11100, 12100, 13100], [21100, 22100, 23100], [31100, 32100, 33100]];

    [Child("title")]            UISprite title;
    [Child("desc")]             UILabel lab_desc;
    [Child("desc1")]            UILabel lab_desc1;
    [Child("job")]              UILabel lab_job;
    [Child("skills/0")]         Button skill0;
    [Child("skills/1")]         Button skill1;
    [Child("skills/2")]         Button skill2;
    [Child("skillDesc")]        UIWidgetContainer skillDesc;
    [Child("skillDesc/desc")]   UILabel lab_skillDesc;

    public override void Init()
    {
        base.Init();
        skillDesc.onClick = HideSkill;
        foreach (var skill in (Button[])[skill0, skill1, skill2]) skill.onClick = ShowSkill;
    }

    public void SetJob(int job, int sex)
    {
        if (job < 1 || job > jobSkills.Length) return;
        title.spriteName = titleImgs[job - 1];
        // Rows are keyed by job * 10 + sex, so job 2 with sex 1 reads row 21. Without a row the
        // texts and skills stay as they were.
        if (BaseDataMgr.instance.GetDataById<SysRoleBaseInfoVo>((uint)(job * 10 + sex)) is not { } record) return;
        (lab_desc.text, lab_job.text, lab_desc1.text) = (record.desc2, record.Name, record.desc1);
        Button[] skills = [skill0, skill1, skill2];
        for (int i = 0; i < skills.Length; i++)
        {
            var skill = BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(jobSkills[job - 1][i]);
            // Stored even when null: ShowSkill then ignores the tap, where a leftover record would
            // describe a skill of the job shown before.
            skills[i].parameter = skill;
            if (skill != null) skills[i].background?.SetSkillIcon(skill.icon);
        }
    }

    void ShowSkill(SceneObject go)
    {
        if (go.Get<Button>()?.parameter is not SysSkillBaseVo skill) return;
        lab_skillDesc.text = skill.desc;
        skillDesc.SetActive(true);
    }

    void HideSkill(SceneObject go) => skillDesc.SetActive(false);
}
