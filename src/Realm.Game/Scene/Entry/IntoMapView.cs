/*
 * Counts down on the game clock and then runs intoMap, which the caller has to supply. The confirm
 * button and the return key take the same path early, while closing the view stops the countdown
 * without running it.
 */
using System.Globalization;

namespace Realm.Game.Scene.Entry;

/// <summary>Enters a map after three seconds, unless it is closed first. For scripts, which say what entering is.</summary>
public sealed class IntoMapView : BaseView<IntoMapView>
{
    const float Seconds = 3;

    public override string url => "UI/Map/IntoMapView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("anchor/btn_close")] Button btn_close;
    [Child("anchor/time")]      UILabel labTime;
    [Child("anchor/btn_ok")]    Button btn_ok;

    double time;
    int shown;

    /// <summary>
    /// Without an action the view merely closes. It is not cleared on closing, so a caller sets it
    /// anew for another target.
    /// </summary>
    public Action? intoMap;

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_ok.onClick = _ => IntoMap();
    }

    public override void HandleAfterOpenView() => (time, shown) = (Platform.Clocks.Game + Seconds, -1);

    public override void Update()
    {
        if (!labTime.Alive()) return;
        double remaining = time - Platform.Clocks.Game;
        // The left side is read before the assignment on the right, so this compares the old
        // number with the new one. With 2.4 seconds left, 3.4 is cut to 3.
        if (shown != (shown = (int)(remaining + 1))) labTime.text = shown.ToString(CultureInfo.InvariantCulture);
        if (remaining <= 0) IntoMap();
    }

    public void IntoMap()
    {
        // Closed first, so that the action does not run under an open countdown.
        CloseView();
        intoMap?.Invoke();
    }

    public override void OnReturn() => btn_ok.PressByKey();
}
