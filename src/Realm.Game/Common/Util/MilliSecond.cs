namespace Realm.Game.Common.Util;

/// <summary>
/// The server's clock in milliseconds. A heartbeat's correction is spread over the next frames, about 5 ms each,
/// so that what is timed by it does not jump.
/// </summary>
public struct MilliSecond
{
    // A larger gap is no drift: the machine slept, or the server changed its clock.
    const int MostSpread = 3000;

    public long time;
    public long recordTime;
    public double realtimeSinceStartup;
    public bool isInited;
    public int count;
    public int offsetTimePerFame;

    public void AdjustTime(long serverTime)
    {
        long gap = serverTime - time;
        if (!isInited || Math.Abs(gap) > MostSpread)
        {
            time = recordTime = serverTime;
            realtimeSinceStartup = Platform.Clocks.Real;
            isInited = true;
            count = 0;
            return;
        }
        int diff = (int)gap;
        count = diff == 0 ? 0 : Math.Max(1, Math.Abs(diff / 5));
        if (count > 0) offsetTimePerFame = diff / count;
    }

    public void Update()
    {
        if (count >= 1)
        {
            count--;
            recordTime += offsetTimePerFame;
        }
        time = recordTime + (long)((Platform.Clocks.Real - realtimeSinceStartup) * 1000);
    }
}
