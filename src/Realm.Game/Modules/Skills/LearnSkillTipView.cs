/*
 * Shows a card with one button that closes it and one that opens the skill window first.
 * RoleSkillModel opens the card from CheckCanShowLearnTips, and the card listens to that model, so
 * it closes by itself once too few points are left.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>Offers the way to the skill book while points wait to be spent.</summary>
public sealed class LearnSkillTipView : BaseView<LearnSkillTipView>
{
    public override string url => "UI/Equip/LearnSkillView.assetbundle";
    public override Kind Kind => Kind.Card;
    /// <summary>The points are spent.</summary>
    public override bool IsPointless => !RoleSkillModel.Instance.HasPointsWorthATip;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;

    [Child("anchor/btn_close")] Button btn_close;
    [Child("anchor/btn_learn")] Button btn_learn;

    public override void Init() => (btn_close.onClick, btn_learn.onClick) = (OnClickClose, OnLearn);
    public override void RegisterUpdateHandler() => Listen(RoleSkillModel.Instance, PointsChanged);

    void PointsChanged(object sender, int code, object? param)
    {
        // The event also comes while enough points remain, so the second test keeps the card open
        // until fewer than five are left.
        if (code == RoleSkillModel.UpdateSkillPointInfo && IsPointless) CloseView();
    }

    public override void OnReturn() => btn_learn.PressByKey();

    void OnLearn(SceneObject go)
    {
        SkillMainView.Instance.OpenView(Function.Skills);
        CloseView();
    }
}
