/*
 * Shows what one star stage needs and gives, and sends the request that activates it. OpenView
 * stores the stage and whether it can be taken, and HandleAfterOpenView fills the labels and
 * slides the panel in. Both the mask and the confirm button slide it out through ViewTween, but
 * only the confirm button asks for the request, which follows once the view is closed. Subclasses
 * supply the slide positions, the wording and, if the stage offers options, the choice.
 */
namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>What a stage needs and gives. It slides in from the right; a stage is activated when it has slid out again.</summary>
public abstract class StageTips<T> : BaseView<T> where T : class, new()
{
    const float SlideSeconds = 0.2f;

    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool waiting => false;

    [Child("mask")]                  Button mask;
    [Child("sc_/view")]              SceneObject View;
    [Child("sc_/view/title")]        UILabel title;
    [Child("sc_/view/star")]         UILabel star;
    [Child("sc_/view/fight")]        UILabel fight;
    [Child("sc_/view/attr")]         UIGrid attr;
    [Child("sc_/view/reason")]       UILabel reason;
    [Child("sc_/view/btn_queding")]  Button btn_queding;

    protected SysEquipStarVo? vo;

    /// <summary>
    /// changeFinish is false while a slide runs and keeps a second one from starting.
    /// </summary>
    bool canGet, changeFinish = true;

    /// <summary>
    /// Both are local X positions of the panel.
    /// </summary>
    protected abstract (float Outside, float Inside) Slide { get; }
    /// <summary>What stands before and after the stars that are needed, and before the power.</summary>
    protected abstract (string Before, string After, string Power) Words { get; }
    /// <summary>The option that is sent, counted from 1.</summary>
    protected virtual byte Choice => 0;

    public void OpenView(SysEquipStarVo vo, bool canGet)
    {
        (this.vo, this.canGet) = (vo, canGet);
        OpenView();
    }

    public override void Init() => (mask.onClick, btn_queding.onClick) = (OnClickClose, _ => ViewTween(false, true));

    public override void HandleAfterOpenView()
    {
        if (vo is not { } stage) return;
        var (mode, pairs) = (EquipStarMode.Instance, PlayerConst.GetPKeyValueBySysVo(stage.attribute));
        title.text = Word("EquipStarView.Stage", stage.id);
        star.text = Words.Before + stage.star + Words.After;
        StarSuitCell.ShowLines(attr,
            pairs.ConvertAll(pair => $"{EquipFacts.AttributeName(pair.key)}    {VoUtils.GetAttr(pair.val, pair.key)}"));
        fight.text = Words.Power + PlayerConst.GetFightPointByKeyValue(pairs);
        btn_queding.isEnabled = canGet;
        // The difference is signed: 30 needed and 42 worn give -12, which counts as nothing
        // missing.
        long missing = stage.star - (long)mode.GetAllEquipStar(EquipSetMode.AllSets);
        // With enough stars and still no way to take it, the stage is either active already or
        // waits for an earlier one.
        reason.text = canGet ? "" : missing > 0 ? Word("EquipStarView.Missing", missing)
            : Word(stage.id <= mode.GetStar ? "EquipStarView.Active" : "EquipStarView.Earlier");
        ViewTween(true, false);
    }

    public void ViewTween(bool openTween, bool Sen_14_51)
    {
        // A click during a slide is dropped, so a double click on the confirm button sends one
        // request.
        if (!changeFinish) return;
        changeFinish = false;
        // Opening runs from Outside to Inside, closing the other way round.
        var (from, to) = openTween ? Slide : (Slide.Inside, Slide.Outside);
        TweenUtils.AddTweenPositionComponent(View, new(from, 0, 0), new(to, 0, 0), SlideSeconds);
        Opening.After(SlideSeconds, () =>
        {
            changeFinish = true;
            if (!openTween) CloseView();
            // Choice and vo are read only now, after CloseView, so closing must leave both intact.
            if (Sen_14_51) EquipStarControl.Instance.Sen_14_51(Choice, (byte)vo!.id);
        });
    }

    public override void OnClickClose(object? go) => ViewTween(false, false);
    public override void OnReturn() => btn_queding.PressByKey();

    public override void HandleBeforeCloseView()
    {
        // Closing from elsewhere during a slide would otherwise leave the lock set, and the next
        // opening would not slide in.
        changeFinish = true;
        base.HandleBeforeCloseView();
    }
}

/// <summary>The tips of a stage without a choice.</summary>
public sealed class EquipStarGetTipsView : StageTips<EquipStarGetTipsView>
{
    public override string url => "UI/EquipStarTips/EquipStarGetTipsView.assetbundle";

    /// <summary>
    /// It starts at X 760 and comes to rest at 245.
    /// </summary>
    protected override (float Outside, float Inside) Slide => (760, 245);

    protected override (string Before, string After, string Power) Words =>
        (Word("EquipStarGetTipsView_100"), Word("EquipStarGetTipsView_200"), Word("EquipStarGetTipsView_300"));
}
