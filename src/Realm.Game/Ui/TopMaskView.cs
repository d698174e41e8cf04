namespace Realm.Game.Ui;

/// <summary>Keeps touches from a window that is still moving.</summary>
[OutlivesLogout]
public class TopMaskView : BaseView<TopMaskView>
{
    const float LongestTween = 10;

    /// <summary>The window that it covers.</summary>
    SceneObject? maskPanel;

    public override string url => "UI/Waiting/TopMaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    public void OpenView(SceneObject? go)
    {
        maskPanel = go;
        OpenView();
    }

    /// <summary>Only whoever opened it last closes it.</summary>
    public void CloseView(SceneObject? go)
    {
        if (go == maskPanel) CloseView();
    }

    // A tween that never ends must not block the game for good.
    public override void HandleAfterOpenView() => Opening.After(LongestTween, CloseView);

    public override void HandleBeforeCloseView()
    {
        maskPanel = null;
        base.HandleBeforeCloseView();
    }
}
