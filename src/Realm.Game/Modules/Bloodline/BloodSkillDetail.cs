/*
 * Fills a panel with one blood skill and asks for it, or its next level, to be learned. The owner
 * builds the view on a scene object, sets onClose and calls ShowSkill, which keeps the skill in
 * data; until then Follow and OnStudy do nothing. When skills have changed, the owner calls
 * Follow, which looks up the newer entry in BloodMode and shows it.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Bloodline;

/// <summary>One skill of an artifact: what it does now and next, what the next level takes, and the button for it.</summary>
public sealed class BloodSkillDetail : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("icon")]                       UISprite icon;
    [Child("skillName")]                  UILabel skillName;
    [Child("level")]                      UILabel level;
    [Child("desc")]                       UILabel desc;
    [Child("prop/grid")]                  UIGrid grid;
    [Child("zhanli/value")]               CountUp power;
    [Child("needs")]                      SceneObject needs;
    [Child("needs/item1/bg/background")]  UISprite talentIcon;
    [Child("needs/item1/label")]          UILabel lab_talent;
    [Child("needs/item2")]                Cost cost;
    [Child("btn_use")]                    Button btn_use;
    [Child("btn_close")]                  Button btn_close;

    public Action? onClose;
    BloodSkillVo? data;

    static BloodMode Mode => BloodMode.Instance;

    public override void Init() => (btn_use.onClick, btn_close.onClick) = (OnStudy, _ => onClose?.Invoke());

    public void ShowSkill(BloodSkillVo vo)
    {
        // An entry without a skill row leaves the panel and data as they were.
        if (vo.skill is not { } skill) return;
        // Set before the rest, because IsTalentReady below reads data and not vo.
        data = vo;
        var next = RoleSkillModel.Row(skill.next);
        // A skill not learned yet is never at the top, even without a next level: it can still be
        // learned itself.
        bool isTop = vo.isActive && next == null;
        icon.SetSkillIcon(skill.icon);
        icon.grey = !vo.isActive;
        skillName.text = skill.name;
        level.text = vo.isActive ? Word("ArtifactView.SkillLevel", skill.skill_lvl)
            : Word(Mode.CheckActiveCondition(skill) ? "ArtifactView_400" : "ArtifactView_500");
        desc.text = skill.desc1 + "\n" + skill.desc;
        UpdateProp(vo, skill, next);
        (needs.Active, btn_use.Owner.Active) = (!isTop, !isTop);
        // The values above are shown at the top level too; only the needs and the button are left
        // out.
        if (isTop) return;
        var talent = Mode.GetCurTalentVo(vo.type);
        talentIcon.spriteName = talent.talent?.icon + "_1";
        lab_talent.text = Word("ArtifactView_200", talent.talent?.name, skill.lvl);
        lab_talent.color = Layouts.Color(IsTalentReady ? "good" : "bad");
        if (skill.consume is [[var goods, var count, ..], ..]) cost.Show(goods, count);
        btn_use.text = Word(vo.isActive ? "ArtifactView_700" : "ArtifactView_600");
    }

    /// <summary>What is not learned yet gives nothing now.</summary>
    void UpdateProp(BloodSkillVo vo, SysSkillBaseVo skill, SysSkillBaseVo? next)
    {
        // Each row is an attribute and its value. Learned with [4, 100] and a next level of [4,
        // 130], the line is (4, 100, 130); not learned, it is (4, 0, 100). At the top the last is
        // null.
        uint[][] now = vo.isActive ? skill.value : [];
        var then = vo.isActive ? next?.value : skill.value;
        grid.Fill<ValueItem, (uint, uint, uint?)>([.. skill.value.Select((row, index) =>
            (row[0], now.ElementAtOrDefault(index)?[1] ?? 0, then?.ElementAtOrDefault(index)?[1]))]);
        // Counts the shown skill in full, even if it is not learned yet.
        power.Show(GoodsConst.CalcFightPointByArr(skill.value));
    }

    /// <summary>
    /// Asks for the talent level of the shown skill, not of the next one.
    /// </summary>
    bool IsTalentReady => data is { skill: { } skill } && Mode.GetCurTalentVo(data.type).curLvl >= skill.lvl;

    /// <summary>Shows the level that was learned meanwhile, if there is one.</summary>
    public void Follow(bool noGodhead)
    {
        if (data?.skill is not { } skill) return;
        // For a learned skill the next id is found only once it has been learned; for another the
        // same id is read again, as it may be active by now. Finding nothing leaves the panel
        // alone.
        var learned = data.isActive ? Mode.GetBloodSkillVo(data.type, (uint)skill.next, noGodhead) : Mode.GetBloodSkillVo(data.type, data.id, noGodhead);
        if (learned != null) ShowSkill(learned);
    }

    void OnStudy(SceneObject go)
    {
        // && binds before ||: only a learned skill without a next level stops here.
        if (data?.skill is not { } skill || data.isActive && skill.next == 0) return;
        if (!IsTalentReady) MessageManager.ShowError(Word("ArtifactView_100"));
        else if (cost.Check()) RoleSkillViewControl.Instance.LearnSkill((uint)(data.isActive ? skill.next : skill.id), 0);
    }

    public void PressByKey() => btn_use.PressByKey();

    sealed class ValueItem : UIEntry<(uint Attribute, uint Now, uint? Then)>
    {
        [Child("name")]   UILabel title;
        [Child("value")]  UILabel now;
        [Child("value2")] UILabel then;
        [Child("jiantou")] SceneObject arrow;

        protected override void Show()
        {
            title.text = VoUtils.GetRoleAttr((int)data.Attribute);
            now.text = VoUtils.GetAttr(data.Now, (ulong)data.Attribute);
            // Without a next level a word takes the place of the number and the arrow is hidden.
            then.text = data.Then is { } more ? VoUtils.GetAttr(more, (ulong)data.Attribute) : Word("ArtifactView_900");
            arrow.Active = data.Then != null;
        }
    }
}
