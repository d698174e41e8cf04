namespace Realm.Game.Hud;

/// <summary>Points the way while a wave of monsters waits for the player to come.</summary>
public sealed class OnwardView : BaseView<OnwardView>
{
    public override string url => "UI/Main/OnwardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override bool IgnoresKeys => true;
    // It counts as no open window: whoever fights by themselves goes on.
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("sides/left")]  SceneObject left;
    [Child("sides/right")] SceneObject right;

    bool pointsLeft;

    public void Point(bool toTheLeft)
    {
        pointsLeft = toTheLeft;
        if (!IsOpened) OpenView();
        else if (isInited) ShowSide();
    }

    public override void HandleAfterOpenView() => ShowSide();

    void ShowSide() => (left.Active, right.Active) = (pointsLeft, !pointsLeft);
}
