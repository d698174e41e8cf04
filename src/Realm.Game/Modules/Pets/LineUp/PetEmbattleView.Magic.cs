/*
 * Draws the panel of the shared magic skill: its present and next bonuses, the cost of feeding it
 * and its experience bar. InitMagicSkill wires the buttons, and UpdateMagicSkill redraws
 * everything from PetMode's MagicSkillInfo and the skill table, without a tween on opening and
 * with one on UPDATE_MAGIC. Between redraws lastLevel keeps the level shown and timerId the bar
 * that waits to start, which closing the page cancels.
 */
namespace Realm.Game.Modules.Pets.LineUp;

// The skill that all pets share, over the page.
public sealed partial class PetEmbattleView
{
    const string Magic = "magicSkillView/panel/";
    const float BarDelay = 0.3f, SecondsABar = 0.5f;

    [Child("mlbd")]                 Button btn_mlbd;
    [Child("mlbdLvl")]              UILabel lab_mlbdLvl;
    [Child("hhhd")]                 SceneObject hhhd;
    [Child("magicSkillView")]       SceneObject magicSkillView;
    [Child(Magic + "prop")]         UILabel lab_prop;
    [Child(Magic + "prop/now")]     UIGrid gri_now;
    [Child(Magic + "prop/next")]    UIGrid gri_next;
    [Child(Magic + "condition")]    UILabel lab_condition;
    [Child(Magic + "skillName")]    UILabel lab_skillName;
    [Child(Magic + "item")]         Cost item;
    [Child(Magic + "btn_use")]      Button btn_use;
    [Child(Magic + "exp")]          SceneObject go_exp;
    [Child(Magic + "exp/bar")]      SliderMove sliderMove;
    [Child(Magic + "exp/txt")]      UILabel lab_exp;

    /// <summary>
    /// Level at the last redraw; its distance to the new one is the number of levels handed to the
    /// bar.
    /// </summary>
    uint lastLevel;
    int timerId;

    static SysPetMagicSkill? RowOf(uint level) => BaseDataMgr.instance.GetDataById<SysPetMagicSkill>(level);

    void InitMagicSkill()
    {
        btn_mlbd.onClick = OpenMlbdView;
        // Feeding is asked for only if item.Check() passes; the panel moves on when UPDATE_MAGIC
        // comes.
        btn_use.onClick = _ => { if (item.Check()) PetControl.Instance.requset21(); };
        item.Owner.GetOrAdd<Button>().onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(item.GoodsId);
        magicSkillView.Find("btn_close")!.Get<Button>()!.onClick = _ => magicSkillView.Active = false;
        magicSkillView.ClosesOnEscape(() => magicSkillView.Active = false, btn_use.PressByKey);
    }

    public void OpenMlbdView(object? go) => magicSkillView.Active = true;

    void UpdateMagicSkill(bool showTween)
    {
        var info = PetMode.Instance.MagicSkillInfo;
        if (RowOf(info.level) is not { } cur) return;
        // No row above the present level means the top: cost and button are hidden and the bar
        // reads MAX.
        var next = RowOf(info.level + 1u);
        hhhd.Active = PetMode.Instance.CheckMLBD();
        bool learned = cur.level > 0, top = next == null;
        (string desc, string condition, string buff) = !learned ? ("600", "700", "800") : top ? ("900", "", "1000") : ("1100", "1200", "1300");
        lab_prop.text = Word("PetEmbattleView_" + desc);
        lab_condition.text = condition == "" ? "" : Word("PetEmbattleView_" + condition);
        string buffName = Word("PetEmbattleView_" + buff);
        // At the top there is no next row, so the second grid repeats the present one.
        var ahead = next ?? cur;
        // Before it is learned, what it will raise is listed with nothing yet.
        Show(gri_now, learned ? cur.attribute : [.. ahead.attribute.Select(static pair => (uint[])[pair[0], 0])], cur.buff);
        Show(gri_next, ahead.attribute, ahead.buff);
        go_exp.Active = learned;
        (item.Owner.Active, btn_use.Owner.Active) = (!top, !top);
        // Going from level 3 to 5 gives 2. On opening the tween is off, so the distance from an
        // initial 0 is not played.
        int gained = (int)cur.level - (int)lastLevel;
        // Below the top the bar measures against the next level's exp: 30 of 120 fills a quarter.
        // Math.Max avoids a division by zero if the table has 0 there.
        if (top) UpdateProgress(gained, 1, showTween, BarDelay, "MAX");
        else if (learned) UpdateProgress(gained, (float)info.exp / Math.Max(1, next!.exp), showTween, BarDelay, $"{info.exp}/{next!.exp}");
        lab_skillName.text = $"{cur.name} [c=gold]Lv. {cur.level}[-]";
        lab_mlbdLvl.text = $"{cur.name} Lv. {info.level}";
        btn_use.text = Word(learned ? "PetEmbattleView.Feed" : "PetEmbattleView.Learn");
        UpdateItems();
        // Stored last, since gained needs the old value.
        lastLevel = cur.level;

        // Each pair holds an attribute's id and its value; the bonus follows as a last line under
        // buffName.
        void Show(UIGrid grid, uint[][] attributes, uint bonus) => grid.Fill<MagicLine, (string, string)>(
            [.. attributes.Select(static pair => (VoUtils.GetRoleAttr((int)pair[0]), VoUtils.GetAttr(pair[1], pair[0]))),
                (buffName, VoUtils.GetPercentAttr(bonus))]);
    }

    void UpdateItems()
    {
        // Goods changes call this alone, so the cost is refreshed without touching the bar.
        if (RowOf(PetMode.Instance.MagicSkillInfo.level) is { } cur) item.Show(cur.item, 1);
    }

    /// <param name="num">Levels that were gained.</param>
    void UpdateProgress(int num, float progress, bool showTween, float delay, string txt)
    {
        // A bar still waiting from an earlier redraw must not start over the newer one.
        Platform.Timers.Cancel(timerId);
        timerId = 0;
        if (!showTween)
        {
            sliderMove.SetSlider(progress, 0);
            lab_exp.text = txt;
            return;
        }
        timerId = Opening.After(delay, () =>
        {
            // Until the delay is over the old text stays; then label and bar change together.
            timerId = 0;
            lab_exp.text = txt;
            sliderMove.SetSlider(progress, num, SecondsABar, lab_exp);
        });
    }

    sealed class MagicLine : UIEntry<(string Name, string Value)>
    {
        [Child("name")]  UILabel name;
        [Child("value")] UILabel value;

        protected override void Show() => (name.text, value.text) = data;
    }
}
