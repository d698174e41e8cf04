/*
 * Times two things about the guild window: opening it on a full roll of members, and hearing its
 * log while it is closed. Both benches call SetUp first, which leaves the window shown once and
 * closed again, and both work on the shared GuildView and GuildMode instances. The server's
 * messages are built here and handed straight to GuildMode, so no server takes part.
 */
using System.Diagnostics;
using Realm.Cases;
using Realm.Engine;
using Realm.Engine.Time;
using Realm.Game.Modules.Guild;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>A large guild: its roll, and its news while nobody looks.</summary>
public static class GuildHall
{
    const int People = 60, FramesEach = 45, LinesASecond = 100, Seconds = 30;
    const ulong Lamplighters = 7, Aldric = 1001;

    [Bench("guild", "slowest frame while the members of a guild open: 60 of them, all posts and dots", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) OpenMembers()
    {
        SetUp();
        // Each opening is timed over 45 frames, and the second function checks and closes the
        // window before the next one. Without the check, a window that failed to fill would look
        // fast.
        return Openings.Median(static () => Openings.Slowest(FramesEach, static frame =>
        {
            if (frame == 0) GuildView.Instance.OpenView(GuildView.ToggleIndex.IndexMember, null);
            // The server answers in the next frame.
            else if (frame == 1) GuildMode.Instance.SetGuildMembersList(Roll());
        }), static () =>
        {
            if (!GuildView.Instance.IsOpened || GuildMode.Instance.MyGuildMemberList.Count != People)
                throw new InvalidOperationException("The window does not show the members.");
            GuildView.Instance.CloseView();
        });
    }

    [Bench("guildlog", "100 lines of a guild's log a second, with its window closed: more than a frame without them", Milliseconds = 0.1)]
    public static (double Milliseconds, long Bytes) HearLog()
    {
        SetUp();
        // The same message is used for every call, so building it is not part of the measured
        // time.
        var log = new GuildLogMsg_31_15 { page = 1, sum = 1, list = [.. Enumerable.Range(0, LinesASecond).Select(i => new PGuildLog { type = 2, time = 1740830400, name1 = $"Hero {i}" })] };
        // The first run only warms up and its result is dropped. The second gives the quiet frame
        // that is taken off below; noise could make the difference negative, so it stops at 0.
        Frames(null);
        double quiet = Frames(null);
        return (Math.Max(Frames(log) - quiet, 0), 0);
    }

    /// <summary>Milliseconds of a usual frame.</summary>
    static double Frames(GuildLogMsg_31_15? log)
    {
        // The log is told inside the timed part. The target is worked out from the frame number,
        // so rounding never adds up: at 30 frames a second the totals would be 3, 6, 10, and
        // exactly 100 after a second. A null log leaves bare frames.
        var times = new double[Seconds * Clocks.FramesPerSecond];
        for (int frame = 0, told = 0; frame < times.Length; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            for (; log != null && told < (frame + 1) * LinesASecond / Clocks.FramesPerSecond; told++) GuildMode.Instance.SetLogList(log);
            Platform.Frame();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // The median keeps a few slow frames from deciding the result.
        return times.Order().ElementAt(times.Length / 2);
    }

    /// <summary>
    /// The main view is shown before the guild's. Closing and settling at the end means that
    /// measured openings are not the first one, and that the log is heard with the window closed.
    /// </summary>
    static void SetUp()
    {
        var stage = Windows.Stage();
        Windows.WaitAtTheLogin();
        stage.Show(CaseFile.Of("MainView"));
        stage.Show(CaseFile.Of("GuildView"));
        GuildView.Instance.CloseView();
        stage.Settle();
    }

    static GuildMemberListMsg_31_7 Roll()
    {
        // Posts 1 to 5, then four groups of four: 21 to 24, 31 to 34, 41 to 44 and 51 to 54. For i
        // = 5 the sum is 20 + 10 + 1 + 1 = 32. These 21 go to the first members, and the other 39
        // get 100.
        byte[] posts = [1, 2, 3, 4, 5, .. Enumerable.Range(0, 16).Select(i => (byte)(20 + i / 4 * 10 + i % 4 + 1))];
        // The values vary so that rows differ: titles run from 11 to 65, member 7 having 20 + 3 =
        // 23, and every second member has a logout time of 0.
        return new()
        {
            guildId = Lamplighters, page = 1, sum = 1,
            list =
            [
                .. Enumerable.Range(0, People).Select(i => new PGuildMember
                {
                    id = i == 0 ? Aldric : 2000 + (ulong)i, name = $"Hero {i}", lvl = (ushort)(80 - i), job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1),
                    position = i < posts.Length ? posts[i] : (byte)100, fightPointTitle = (uint)(10 * (i % 6 + 1) + i % 5 + 1), fightPoint = 90_000 - (ulong)i,
                    lastLogoutTime = i % 2 == 0 ? 0 : 1_740_000_000u, liveness = (uint)(200 - i),
                }),
            ],
        };
    }
}
