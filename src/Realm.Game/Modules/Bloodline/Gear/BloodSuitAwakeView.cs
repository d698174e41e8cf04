/*
 * Shows the name, attributes and pieces of the suit stage in targetCfg, or closes at once if there
 * is none or the suit no longer meets it. For a later stage the row of the first is looked up by
 * type, suit and grade, and both sets of lines are shown.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Celebrates a new stage of a blood suit.</summary>
public sealed class BloodSuitAwakeView : SuitAwakeView<BloodSuitAwakeView>
{
    const int FirstStage = 2;
    const float Middle = -60, BelowFirst = -82;
    const string Gap = "   ";

    public override string url => "UI/Role/BloodSuitAwakeView.assetbundle";
    public override bool WaitsForMap => true;

    [Child("M/go_equips")]             UIGrid go_equips;
    [Child("text/lab_title")]          UILabel lab_title;
    [Child("text/go_attr")]            SceneObject go_attr;
    [Child("text/go_attr/lab_attr")]   UILabel lab_attr;
    [Child("text/go_attr/lab_attr_1")] UILabel lab_attr_1;

    protected override void Show()
    {
        // A piece may have been taken off since.
        if (targetCfg is not { } stage || !BloodMode.Instance.IsSuitOk(stage))
        {
            CloseView();
            return;
        }
        // A later stage adds to the first, which stands above it.
        var first = stage.num == FirstStage ? null : BaseDataMgr.instance.GetItem<SysSuitAttVo>(row =>
            row.type == stage.type && row.suit == stage.suit && row.grade == stage.grade && row.num == FirstStage);
        (lab_title.text, lab_attr.text, lab_attr_1.text) = (Word("BloodSuitAwakeView.Stage", stage.name, stage.num), Lines(first, Gap), Lines(stage, Gap));
        // Without a first stage above them the lines sit at -60; otherwise they move down to -82
        // to leave room.
        lab_attr_1.Owner.LocalPosition = new(0, first == null ? Middle : BelowFirst, 0);
        // Takes as many pieces as the stage asks for, four for a num of 4; a shorter list would
        // throw.
        Present(go_equips, BloodMode.Instance.PiecesOf(stage)[..(int)stage.num], lab_title.Owner, go_attr);
    }
}
