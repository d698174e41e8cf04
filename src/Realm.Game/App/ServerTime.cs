namespace Realm.Game.App;

/// <summary>The game server's time: set by each heartbeat reply, carried on by our own clock in between.</summary>
public sealed class ServerTime
{
    public const int OneDaySecond = 86400;

    public static MilliSecond milliSecond;
    public static event Action? secondCall;
    public static event Action? dayChange;

    static ServerTime? instance;

    DateTime curDt;
    int _timestamp;

    public static ServerTime Instance
    {
        get => instance ??= new ServerTime();
        set
        {
            if (instance != null) Platform.Timers.Cancel(instance.UpdateServerTime);
            instance = value;
        }
    }

    /// <summary>1970-01-01 00:00:00 of the server's zone, in ticks: turns a server date into a timestamp.</summary>
    public long Tick1970 { get; private set; } = DateTime.UnixEpoch.Ticks;

    /// <summary>The server's time in whole Unix seconds. Setting it restarts the rhythm of the seconds.</summary>
    public int Timestamp
    {
        get => _timestamp;
        set
        {
            _timestamp = value;
            Platform.Timers.Cancel(UpdateServerTime);
            Platform.Timers.Repeat(1, 1, 10_000_000, UpdateServerTime);
            // The first one sets the day; every later one may have crossed midnight.
            if (curDt == default) curDt = ServerDate;
            else CheckDay();
        }
    }

    DateTime ServerDate => new(Tick1970 + _timestamp * TimeSpan.TicksPerSecond);

    /// <summary>Takes the zone as the server sends it: 0 to 12 hours east, above 12 that many less 12 west.</summary>
    public void SetTick1970(byte zone)
    {
        Tick1970 = DateTime.UnixEpoch.Ticks + (zone <= 12 ? zone : 12 - zone) * TimeSpan.TicksPerHour;
        // Another zone is no new day.
        if (curDt != default) curDt = ServerDate;
    }

    public static void SetMilliSecond(long time) => milliSecond.AdjustTime(time);
    public static long GetMilliSecond() => milliSecond.time;
    public static void Update() => milliSecond.Update();

    void UpdateServerTime()
    {
        _timestamp++;
        secondCall?.Invoke();
        CheckDay();
    }

    void CheckDay()
    {
        var now = ServerDate;
        if (now.Day == curDt.Day) return;
        curDt = now;
        dayChange?.Invoke();
    }
}
