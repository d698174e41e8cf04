/*
 * Fills a bar whose scene object is handed in through OpenViewByObject. Update then keeps it
 * going: frames and memory are written at each call while ShowFPS is on, clock and delay through
 * Refresh about once a second. shownMinute and shownDelay remember what the labels say, and null
 * in them forces a new text. Battery readings arrive through SetCurrentBattery and are kept even
 * while there is no bar to show them.
 */
using System.Globalization;

namespace Realm.Game.Hud;

/// <summary>The status bar: the server's clock, the delay of the line, the battery, and on request what frames and memory cost.</summary>
public sealed class PingView : Singleton<PingView>
{
    /// <summary>
    /// Bounds of the delay once it is multiplied by 1000: up to 100 is green, 101 to 459 yellow,
    /// and 460 red. 460 is also the cap, and the value taken for a broken connection.
    /// </summary>
    const uint LongestGood = 100, Lost = 460;
    const float Away = 40, MoveSeconds = 0.5f;
    const int Megabyte = 1_048_576, MinutesOfDay = 24 * 60;

    [Child("container")]            SceneObject container;
    [Child("container/Time")]       UILabel lab_Time;
    [Child("container/delay")]      UILabel lab_delay;
    [Child("container/battery")]    UISlider? battery;
    [Child("container/fps")]        UILabel lab_fps;
    [Child("container/ram")]        UILabel lab_ram;
    [Child("container/sign/item1")] UISprite item1;
    [Child("container/sign/item2")] UISprite item2;
    [Child("container/sign/item3")] UISprite item3;
    [Child("container/sign/item4")] UISprite item4;
    [Child("container/sign/item5")] UISprite item5;

    public UISprite[] items = [];
    /// <summary>The charge of the battery, from 0 to 1.</summary>
    public float current = 1;
    bool hasBattery, _showFPS;
    double updateTime, _enterSceneTime;
    uint? shownDelay;
    int? shownMinute;

    public bool ShowFPS
    {
        get => _showFPS;
        set
        {
            // The wish is stored even without a bar; OpenViewByObject assigns it again so that
            // newly bound labels follow it.
            _showFPS = value;
            if (container.Alive()) lab_fps.Owner.Active = lab_ram.Owner.Active = value;
        }
    }

    public void OpenViewByObject(SceneObject? obj)
    {
        if (!obj.Alive()) return;
        Binder.Bind(this, obj, nameof(PingView));
        items = [item1, item2, item3, item4, item5];
        (shownDelay, shownMinute, ShowFPS) = (null, null, _showFPS);
        Refresh();
        ShowBattery();
    }

    public void Update()
    {
        if (!container.Alive()) return;
        if (ShowFPS)
        {
            lab_fps.text = Word("PingView.Frames", QualityMgr.FrameRate, AppNet.main?.GetDataPackNum() ?? 0);
            lab_ram.text = Word("PingView.Memory", (GC.GetTotalMemory(false) / Megabyte).ToString("F2", CultureInfo.InvariantCulture));
        }
        if (Platform.Clocks.Game - updateTime > 1) Refresh();
    }

    // A text is made only when it differs.
    void Refresh()
    {
        updateTime = Platform.Clocks.Game;
        // The minute serves only to notice a change: 90061 seconds are 1501 whole minutes, and
        // 1501 % 1440 = 61.
        int now = ServerTime.Instance.Timestamp, minute = now / 60 % MinutesOfDay;
        if (minute != shownMinute) lab_Time.text = TimeUtil.GetTimeHhmm((uint)now);
        // With no connection object at all the pattern does not match, and the last measured delay
        // counts. 0.25 becomes 250, while 3 is cut to 460.
        uint delay = AppNet.main is { connected: false } ? Lost
            : (uint)Math.Clamp(LoginControl.Instance.getLastDelayTime() * 1000, 0, Lost);
        if (delay != shownDelay) lab_delay.text = DelayText(delay);
        (shownMinute, shownDelay) = (minute, delay);
    }

    public static string DelayText(uint delay) => StringUtils.Fill(
        delay <= LongestGood ? "[00d124]{0}[-]" : delay < Lost ? "[FED600]{0}[-]" : "[db0606]{0}[-]", Word("PingView.Delay", delay));

    /// <param name="value">The charge and the most that there can be: "50-100".</param>
    public void SetCurrentBattery(string value)
    {
        // Text of another form, or a maximum of 0, leaves the former reading in place. The cast to
        // float comes before the division, or 50 / 100 would be 0.
        if (value.Split('-', StringSplitOptions.RemoveEmptyEntries) is [var first, var second]
            && int.TryParse(first, out int charge) && int.TryParse(second, out int most) && most > 0)
            (current, hasBattery) = ((float)charge / most, true);
        ShowBattery();
    }

    // Most desktops have none, and say nothing.
    void ShowBattery()
    {
        if (battery.Alive()) (battery.Owner.Active, battery.value) = (hasBattery, current);
    }

    public void ResetEnterScene() => _enterSceneTime = Platform.Clocks.Game;

    /// <param name="active">True takes the bar away.</param>
    public void SetActive(bool active)
    {
        if (!container.Alive()) return;
        // Both ends have fixed heights, not ones relative to the present place, so a call in the
        // middle of a movement cannot make the bar drift.
        var (here, away) = (container.LocalPosition with { Y = 0 }, container.LocalPosition with { Y = Away });
        TweenUtils.AddTweenAlphaComponent(container, active ? 1 : 0, active ? 0 : 1, MoveSeconds);
        TweenUtils.AddTweenPositionComponent(container, active ? here : away, active ? away : here, MoveSeconds);
    }
}
