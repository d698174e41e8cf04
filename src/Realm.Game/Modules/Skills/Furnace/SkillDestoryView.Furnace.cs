/*
 * Plays a melting on the page and moves the bar to what the server has reported. DataUpdated, in
 * the other half of the class, starts ShowEffect, which empties the list, flies the ball to the
 * bar and then sets addExp, lastStep and timer. From there Update moves CurExp towards Reported in
 * steps, and UpdateSlider changes the level when the bar is full. The model is already at its
 * final state all this while, so shownLevel and CurExp say what the player sees. StopEffect ends
 * either phase.
 */
using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Skills.Furnace;

// The furnace: its level, its bar, and the ball of light that carries a melting there. The page follows the server at the bar's pace.
public sealed partial class SkillDestoryView
{
    const uint FillSetting = 1060;
    const string FireEffect = "550001", LevelUpEffect = "550002";
    const float FlightSeconds = 0.5f, EmptiesAfter = 0.4f, GatherSeconds = 1.5f, BallSeconds = 1, BurstSeconds = 0.3f;
    const float FillPace = 3, LevelUpSeconds = 2;

    static readonly Vector3 BallStart = new(0, 55, 0);

    [Child("left/target")]                                 SceneObject go_target;
    [Child("left/target/targetEffect")]                    SceneObject TargetEffect;
    [Child("left/target/targetEffect/EFFECT/lizi_xishuo")] SceneObject effect_xishuo;
    [Child("left/target/targetEffect/EFFECT/lizi_qiu")]    SceneObject effect_qiu;
    [Child("left/target/targetEffect/EFFECT/lizi_bao")]    SceneObject effect_bao;
    [Child("left/target1")]                                SceneObject go_sliderTarget;
    [Child("left/slider")]                                 UISlider slider;
    [Child("left/slider/show")]                            SceneObject advanceShow;
    [Child("left/slider/lab_exp")]                         UILabel lab_exp;
    [Child("right/bg1/effect1")]                           EffectSlot Effect1;
    [Child("right/bg1/effect2")]                           EffectSlot Effect2;
    [Child("right/Lvl")]                                   UILabel lab_Lvl;
    [Child("right/curLvl")]                                UILabel lab_curLvl;
    [Child("right/nextLvl")]                               UILabel lab_nextLvl;
    [Child("right/arrs/grid1")]                            UIGrid grid1;
    [Child("right/arrs/grid2")]                            UIGrid grid2;
    [Child("right/arrs/jiantou")]                          SceneObject arrow;
    [Child("right/zhanli/zhanli")]                         UILabel lab_power;

    /// <summary>The level that the page shows; the model may be further.</summary>
    SysFurnaceGrow? curGrow, nextGrow;
    /// <summary>
    /// Lags behind Model.level until the bar is full; Reported counts from it, so changing it
    /// changes the scale of CurExp too.
    /// </summary>
    int shownLevel;
    /// <summary>What the bar shows.</summary>
    float CurExp;
    /// <summary>What the fill adds, and what is left of its time.</summary>
    float addExp, timer;
    /// <summary>
    /// Game clock at the previous step of the fill.
    /// </summary>
    double lastStep;
    /// <summary>
    /// Read once in Init, before anything is shifted, so that UpdateAttrInfo can place the columns
    /// from rest each time without adding up shifts.
    /// </summary>
    Vector3 curLvlAtRest, gridAtRest;
    /// <summary>
    /// Set from the start of the ball's show until the fill begins; ShowSkillList and OnMelt take
    /// it as the sign that a melting is being shown.
    /// </summary>
    TaskHandle? ShowEffectTask;

    /// <summary>
    /// Also true before UpdateAttrInfo has first loaded the rows.
    /// </summary>
    bool IsMax => nextGrow == null;
    int Needed => curGrow?.exp ?? 0;
    /// <summary>Where the server says that the bar ends, counted in the level that is shown.</summary>
    uint Reported => IsMax ? (uint)Needed : Model.ExpSince(shownLevel);
    /// <summary>And where it will end, once the chosen books are melted.</summary>
    uint advanceNum => (uint)Math.Min(uint.MaxValue, Reported + chosenExp);

    // ---- what the level gives

    public void UpdateAttrInfo()
    {
        // Jumps straight to the model's level, however many levels lie between.
        shownLevel = Model.level;
        (curGrow, nextGrow) = (SkillDestoryModel.Grade(shownLevel), SkillDestoryModel.Grade(shownLevel + 1));
        lab_Lvl.text = Word("SkillDestoryView_500", shownLevel);
        lab_curLvl.text = IsMax ? Word("SkillDestoryView_600") : Word("SkillDestoryView_700", shownLevel);
        lab_nextLvl.text = IsMax ? "" : Word("SkillDestoryView_800", shownLevel + 1);
        arrow.Active = grid2.Owner.Active = !IsMax;
        // Alone, the column moves to the middle.
        Vector3 shift = new(IsMax ? -curLvlAtRest.X : 0, 0, 0);
        (lab_curLvl.Owner.LocalPosition, grid1.Owner.LocalPosition) = (curLvlAtRest + shift, gridAtRest + shift);
        UpdateAttrByAttribute(grid1, curGrow?.attribute ?? [], true);
        UpdateAttrByAttribute(grid2, nextGrow?.attribute ?? [], false);
    }

    public void UpdateAttrByAttribute(UIGrid lines, uint[][] attribute, bool withPower)
    {
        // Rows with fewer than two numbers are dropped, as they would have no value to show.
        var pairs = attribute.Where(row => row.Length >= 2).Select(row => new PKeyValue { key = row[0], val = row[1] }).ToList();
        lines.Fill<AttributeCell, PKeyValue>(pairs);
        if (withPower) lab_power.text = GoodsConst.CalcFightPoint(pairs).ToString("N0");
    }

    sealed class AttributeCell : UIEntry<PKeyValue>
    {
        [Child("")] UILabel label;

        protected override void Show() => label.text = string.Format("[96612D]{0}:[402d27]{1}", VoUtils.GetRoleAttr((int)data.key),
            " " + (VoUtils.IsPercent((int)data.key) ? VoUtils.GetPercentAttr(data.val) : data.val.ToString("N0")));
    }

    // ---- the bar

    float PartOfBar(float experience) => Needed > 0 ? Math.Min(experience / Needed, 1) : 0;

    /// <param name="show">Also the pale bar of what is still to come.</param>
    public void UpdateAdvanceShow(bool show)
    {
        // OnMelt has a message for both of these cases.
        btn_up.onlyRefuses = IsMax || selectList.Count == 0;
        // With Needed 100, CurExp and Reported 30 and chosen books worth 50, the pale bar is
        // scaled to 0.8 behind a slider at 0.3. Without show it keeps its size, so the fill runs
        // towards a fixed mark.
        if (show) advanceShow.LocalScale = CurExp < advanceNum ? new(PartOfBar(advanceNum), 1, 1) : Vector3.Zero;
        // Set outright at the top level, since PartOfBar gives 0 when Needed is 0.
        slider.value = IsMax ? 1 : PartOfBar(CurExp);
        lab_exp.text = IsMax
            ? Word("SkillDestoryView_900")
            : $"{(uint)CurExp}/{Needed} [00cc2d]{(advanceNum > CurExp ? "+" + advanceNum.Less((uint)CurExp) : "")}";
    }

    public override void Update()
    {
        if (timer <= 0) return;
        // Windows do not step in every frame.
        float part = (float)(Platform.Clocks.Game - lastStep) * FillPace;
        lastStep = Platform.Clocks.Game;
        // The timer runs FillPace times as fast as the clock: a timer of 3 lasts one second.
        timer -= part;
        // A part of 1 covers the whole addExp, so the bar arrives after a third of a second and
        // then waits at the cap. With addExp 60, a step of 0.1 seconds has a part of 0.3 and adds
        // 18. The last step lands exactly on Reported.
        CurExp = timer > 0 ? Math.Min(CurExp + addExp * part, Reported) : Reported;
        UpdateSlider();
        if (timer > 0) return;
        if (shownLevel != Model.level) UpdateAttrInfo();
        // A level change in this last step has set CurExp to 0 or altered what Reported counts
        // from, so the end is set once more.
        CurExp = Reported;
        UpdateAdvanceShow(true);
        // ShowSkillList kept the hint hidden while the ball was flying, so it is decided here.
        hint.Active = !IsMax && cells.TrueForAll(cell => cell.data == null);
    }

    public void UpdateSlider()
    {
        if (CurExp >= Needed && shownLevel < Model.level)
        {
            // Must precede UpdateUpLvlAddExp, which reads Reported in the new level. Say level 3
            // is shown and needs 100, level 4 needs 150, and the model is at level 5 with 20:
            // Reported is 20 + 100 + 150 = 270. Once the bar reaches 100 the page goes to level 5,
            // Reported becomes 20, and the bar fills from 0 to 20.
            UpdateAttrInfo();
            UpdateUpLvlAddExp();
            Effect2.Play(LevelUpEffect, LevelUpSeconds);
        }
        UpdateAdvanceShow(false);
    }

    /// <summary>The bar begins anew, with what the passed levels have left.</summary>
    public void UpdateUpLvlAddExp() => (CurExp, addExp) = (0, Reported);

    // ---- the ball

    public void CreateEffect()
    {
        Effect1.Play(FireEffect);
        Effect2.Stop();
        TargetEffect.Active = true;
        StopEffect();
    }

    /// <summary>
    /// Leaves CurExp and shownLevel where they were, so a melting that interrupts another fills on
    /// from the point reached.
    /// </summary>
    void StopEffect()
    {
        ShowEffectTask?.Stop();
        (ShowEffectTask, timer) = (null, 0);
        effect_xishuo.Active = effect_qiu.Active = effect_bao.Active = false;
    }

    /// <summary>
    /// The waits add up to 0.4 + 1.5 + 1 + 0.3 = 3.2 seconds before the bar starts to move.
    /// </summary>
    IEnumerator ShowEffect()
    {
        // A tween left running from an earlier flight would pull the ball off its start.
        go_target.Get<TweenPosition>()?.Enabled = false;
        go_target.LocalPosition = BallStart;
        yield return new WaitSeconds(EmptiesAfter);
        // This also drops whatever was chosen since the melting began.
        ShowSkillList(null, true);
        effect_xishuo.Active = effect_qiu.Active = true;
        yield return new WaitSeconds(GatherSeconds);
        effect_xishuo.Active = false;
        TweenPosition.Begin(go_target, BallSeconds, go_sliderTarget.LocalPosition);
        yield return new WaitSeconds(BallSeconds);
        (effect_qiu.Active, effect_bao.Active) = (false, true);
        yield return new WaitSeconds(BurstSeconds);
        effect_bao.Active = false;
        (addExp, lastStep, ShowEffectTask) = (Reported - CurExp, Platform.Clocks.Game, null);
        // At least 1, because with a timer of 0 Update would return at once and the bar would stay
        // where it was. The clock was read just before, so the first step does not count the
        // ball's flight.
        timer = Math.Max(1, Misc.Num(FillSetting));
    }
}
