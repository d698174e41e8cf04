using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bloodline;

// The skills of the chosen artifact, and the one that is looked at.
public sealed partial class ArtifactView
{
    /// <summary>What stands at the right.</summary>
    const int Talent = 1, Skill = 2;
    const float FadeSeconds = 0.2f;

    [Child("skillGrid")]   UIGrid skillGrid;
    [Child("godHeadIcon")] Button godHeadIcon;
    [Child("godHeadIcon/icon")] UISprite godHeadMark;
    [Child("node2")]       SceneObject node2;

    BloodSkillDetail detail = new();
    List<BloodSkillVo> curList = [];
    int curShowType = Talent;

    void InitSkills()
    {
        detail = new();
        detail.buildView(node2);
        detail.onClose = () => OpenNode(Talent, false, null);
        node2.ClosesOnEscape(() => OpenNode(Talent, false, null));
        godHeadIcon.onClick = _ => GodHeadTipsView.Instance.OpenViewByData(curList);
    }

    public void UpdateSkillGrid()
    {
        curList = Mode.GetBloodSkillList((int)selectedType, true);
        skillGrid.Owner.Active = curList.Count > 0;
        skillGrid.Fill<BloodSkillItem, BloodSkillVo>(curList, vo => OpenNode(Skill, false, vo));
        var marked = curList.Find(static skill => skill.quality != 0);
        godHeadIcon.Owner.Active = marked != null;
        if (marked?.godHood is { } grade) godHeadMark.SetSkillIcon(grade.icon);
    }

    void HideSkill() => OpenNode(Talent, true, null);

    /// <param name="isQuick">At once, as when the page opens on a skill.</param>
    public void OpenNode(int type, bool isQuick, BloodSkillVo? data)
    {
        bool shown = type == Skill;
        if (data != null) detail.ShowSkill(data);
        if (type == curShowType && !isQuick) return;
        curShowType = type;
        (node2.Active, node1.Active) = (shown, !shown);
        var fading = shown ? node2 : node1;
        if (isQuick) return;
        // Never quite gone, so that it takes a tap at once.
        TweenAlpha.Begin(fading, FadeSeconds, 1).from = 0.2f;
    }

    void SkillsUpdated(object sender, int code, object? param)
    {
        UpdateSkillGrid();
        UpdateTalentInfo();
        UpdateBloodSkill();
    }

    /// <summary>A skill was learned: the detail goes on with its next level.</summary>
    public void UpdateBloodSkill() => detail.Follow(noGodhead: true);
}
