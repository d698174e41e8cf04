namespace Realm.Game.Scene.Entry;

/// <summary>The moment before a change of lines. Whatever the hero does meanwhile calls it off.</summary>
public sealed class ChangeLineProgressView : BaseView<ChangeLineProgressView>
{
    public override string url => "UI/ChangeLine/ChangeLineProgressView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("slider")] UISlider m_slider;

    Action? oneCallBack;
    /// <summary>The bar fills in half of it.</summary>
    float m_time;
    double began;

    /// <summary>Kept for scripts: moving calls the change off either way.</summary>
    public bool m_canMove;

    public void InitOpenView(Action? oneCallBack, float time, bool canMove)
    {
        (this.oneCallBack, m_time, m_canMove) = (oneCallBack, time, canMove);
        OpenView();
    }

    public override void HandleAfterOpenView() => (m_slider.value, began) = (0, Platform.Clocks.Game);

    public override void Update()
    {
        base.Update();
        if (!m_slider.Alive()) return;
        if (m_slider.value >= 1)
        {
            oneCallBack?.Invoke();
            CloseView();
        }
        else if (AppMap.Instance.me is { ActState: not (ActionState.IDLE or ActionState.IDLECITY or ActionState.IDLECITY1) }) CloseView();
        else m_slider.value = m_time > 0 ? (float)(2 * (Platform.Clocks.Game - began) / m_time) : 1;
    }

    public override void HandleBeforeCloseView()
    {
        oneCallBack = null;
        base.HandleBeforeCloseView();
    }
}
