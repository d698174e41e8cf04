/*
 * Shows the time left of the magic period as a bar during a battle in the tower. Opening asks the
 * server for the period, yet the bar is drawn at once from the period that the mode already holds,
 * and again when UPDATE_TIME reports the answer. In between, Update redraws it on each beat.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>What is left of the magic period, on a floor of the mysterious places.</summary>
public sealed class MysteriousPlacesSliderView : BattleNodeView<MysteriousPlacesSliderView>
{
    [Child("slider_")]          UISlider slider_;
    [Child("slider_/lab_tips")] UILabel lab_tips;

    readonly SecondBeat time = new(byRealTime: false);
    bool over;

    public override bool TryOpen(BattleView battle)
    {
        if (!base.TryOpen(battle)) return false;
        MysteriousPlacesControl.Instance.Send_8_84();
        return true;
    }

    public override void RegisterUpdateHandler() => Listen(MysteriousPlacesMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => SetMagicValue();

    public override void DataUpdated(object sender, int code)
    {
        if (code == MysteriousPlacesMode.UPDATE_TIME) SetMagicValue();
    }

    public override void Update()
    {
        if (!over && time.IsDue()) SetMagicValue();
    }

    /// <summary>
    /// Once the period has run out, over stops the beats. A later UPDATE_TIME still comes here and
    /// can set them going again.
    /// </summary>
    public void SetMagicValue() => over = !FloorParts.ShowMagic(slider_, lab_tips, Word("MysteriousPlacesSliderView_100"));
}
