/*
 * Lists the rewards a dungeon promises and shows its remaining time as text and as a slider with
 * an effect at its tip. SetCopyMap fetches the rewards when the panel opens or the scene changes,
 * and ShowRewards fills or hides the panel. From then on SetLeftTimeValue calls updateTimeLabal
 * with the seconds left, which matters only while the panel is visible.
 */
namespace Realm.Game.Combat;

// The panel of a dungeon that names its rewards beforehand, with the time that is left.
public sealed partial class BattleView
{
    const int CentredRewards = 3, UrgentSeconds = 10;
    const float SliderLength = 296, SliderEnd = 147;
    const string SliderEffect = "10627";

    [Child("left/copyMap")]                       SceneObject copyMapObj;
    [Child("left/copyMap/titlebg/mapName")]       UILabel copyMapName;
    [Child("left/copyMap/bg/scrollView")]         UIScrollView copyMapScroll;
    [Child("left/copyMap/bg/item")]               SceneObject copyMapItemCell;
    [Child("left/copyMap/bg/scrollView/grid")]    UIGrid copyMapGrid;
    [Child("left/copyMap/bg/none")]               UILabel copyMapNone;
    [Child("left/copyMap/desc")]                  UILabel copyMapDesc;
    [Child("left/copyMap/tiem_slider")]           UISlider copyMapSlider;
    [Child("left/copyMap/tiem_slider/hp")]        UILabel copyMapTime;
    [Child("left/copyMap/tiem_slider/bg/effect")] EffectSlot effect;
    [Child("left/copyMap/quit_btn")]              Button copyMapQuitBtn;

    void InitRewardPanel()
    {
        copyMapObj.Active = false;
        copyMapQuitBtn.onClick = MainView.Instance.OnClickQuit;
    }

    public void SetCopyMap()
    {
        // Before initialisation there are no nodes to fill; HandleAfterOpenView calls this again
        // at each opening.
        if (!isInited) return;
        var rewards = MapMode.Instance.GetCopyReward();
        // Otherwise the left panel shows the name by its own rule: where there are lines.
        if (rewards != null || MapParser.Instance.isChangeJobStageOne) MainLeftView.Instance.SetMapState(false);
        ShowRewards(rewards);
    }

    void ShowRewards(List<PKeyValue>? rewards)
    {
        var map = MapParser.Instance;
        copyMapObj.Active = rewards != null;
        ShowPigEffect(rewards != null);
        // Null means no panel at all, while an empty list keeps the panel and puts a note in place
        // of the grid.
        if (rewards == null) return;
        (copyMapName.text, copyMapDesc.text) = (map.GetMapName(map.MapId), map.MapVo?.dungeonshow_tips ?? "");
        UpdateCopyMapNone(rewards.Count == 0);
        copyMapGrid.Owner.Active = rewards.Count > 0;
        ResultCell.ArrangeRow(copyMapGrid, rewards.Count, CentredRewards);
        // Runs to the larger of both counts, because cells are kept for reuse: two rewards after
        // five hide cells 2 to 4, five after two clone three more.
        for (int i = 0; i < Math.Max(rewards.Count, copyMapGrid.Owner.ChildCount); i++)
        {
            var cell = copyMapGrid.Owner.Child(i) ?? copyMapItemCell.Clone(copyMapGrid.Owner);
            (cell.Name, cell.Active) = ($"{i}", i < rewards.Count);
            if (cell.Active) ResultCell.Show(cell, rewards[i].key, rewards[i].val, hasTips: true);
        }
        // Has to follow the loop, since only then are the cells there and switched on or off.
        copyMapGrid.Reposition();
        copyMapScroll.ResetPosition();
    }

    public void UpdateCopyMapNone(bool Show) =>
        copyMapNone.text = !Show ? "" : MapParser.Instance.Is2_42 ? Word("BattleView_4200") : Word("BattleView_4300");

    public void ShowPigEffect(bool state)
    {
        effect.Show(SliderEffect, state);
        // Puts the effect at the full end; the next refresh moves it to where the time really
        // stands.
        if (state) effect.Owner.LocalPosition = new(SliderEnd, 0, 0);
    }

    public void updateTimeLabal(int _leftSecond)
    {
        if (MapParser.Instance.MapVo is not { } row)
        {
            // This method also runs from leftTimer's own refresh, so without a map row the
            // countdown stops itself here.
            Platform.Timers.Cancel(leftTimer);
            return;
        }
        if (!copyMapObj.Active) return;
        // The end may already have passed, which makes the difference negative; it then counts as
        // 0.
        int left = Math.Max(0, _leftSecond);
        copyMapTime.text = (left <= UrgentSeconds ? "[ff0000]" : "") + TimeUtil.GetTimeMmss(left);
        // 45 seconds of a duration of 180 give 0.25. More time than the duration shows a full
        // slider, and a duration of 0 an empty one.
        copyMapSlider.value = row.duration > 0 ? Math.Min(1, (float)left / row.duration) : 0;
        // The effect moves left as the slider empties: at 0.25 it stands at 147 - 0.75 * 296 =
        // -75, at 1 on 147. With no time left it is switched off.
        if (left > 0) effect.Owner.LocalPosition = new(SliderEnd - (1 - copyMapSlider.value) * SliderLength, 0, 0);
        else ShowPigEffect(false);
    }
}
