using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui.Parts;

/// <summary>The time that is left. Each has its own; starting it again replaces the last run, and closing its window ends it.</summary>
public sealed class Countdown : CommonPart
{
    const float Gap = 6;
    const int Hour = 3600;

    public Alignment align;
    /// <summary>So many of the last seconds are written in red.</summary>
    public int urgent;
    public Color32 plainColor;

    /// <summary>Writes the seconds that are left; by itself it writes "2d 04h", "01:02:03" or "02:03".</summary>
    public Func<int, string>? format;

    [Child("icon")]    UISprite? icon;
    [Child("caption")] UILabel? caption;
    [Child("time")]    UILabel time;

    Action? ended;
    [OwnState] double end;
    [OwnState] bool byServer;
    [OwnState] int shown;

    [field: OwnState] public bool IsRunning { get; private set; }

    public int SecondsLeft => !IsRunning ? 0 : (int)Math.Clamp(Math.Ceiling(end - Now), 0, int.MaxValue);

    double Now => byServer ? ServerTime.Instance.Timestamp : Platform.Clocks.Real;

    /// <summary>Counts to a time of the server. <paramref name="onEnd"/> is called once, and never from within this call.</summary>
    public void Until(long timestamp, Action? onEnd = null) => Start(true, timestamp, onEnd);

    public void For(float seconds, Action? onEnd = null) => Start(false, Platform.Clocks.Real + seconds, onEnd);

    /// <summary>It keeps its last text and calls nobody.</summary>
    public void Stop() => (IsRunning, ended) = (false, null);

    void Start(bool serverTime, double at, Action? onEnd)
    {
        (byServer, end, ended, IsRunning) = (serverTime, at, onEnd, true);
        Write();
    }

    protected override void Step()
    {
        if (!IsRunning) return;
        if (SecondsLeft != shown) Write();
        if (shown > 0) return;
        var call = ended;
        Stop();
        call?.Invoke();
    }

    void Write()
    {
        shown = SecondsLeft;
        time.text = (format ?? Clock)(shown);
        time.color = urgent > 0 && shown <= urgent ? Layouts.Color("bad") : plainColor;
        LineUp(align, Gap, icon, caption, time);
    }

    /// <summary>As people say it: "2d 04h", "01:02:03" or "02:03".</summary>
    public static string Clock(int seconds) => seconds switch
    {
        >= ServerTime.OneDaySecond => TimeUtil.GetTimeDdHh(seconds).TrimEnd(),
        >= Hour => TimeUtil.GetTimeHhmmss(seconds),
        _ => TimeUtil.GetTimeMmss(seconds),
    };

    protected override void Closed() => Stop();
}
