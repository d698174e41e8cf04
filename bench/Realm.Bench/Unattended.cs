/*
 * Checks two promises on the world that Town sets up. Grades draws the same moving crowd at two
 * settings and compares the mean length of the draw lists. Training lets the hero fight in a camp
 * and compares the heap before and after an hour of game time, which passes as fast as the frames
 * can be computed.
 */
using Realm.Engine;
using Realm.Engine.Time;
using Realm.Game.Common.Vo;
using Realm.Game.Modules.HangUp.Online;
using Realm.Game.Modules.Settings;

namespace Realm.Bench;

/// <summary>What the grades of the picture save, and what an hour of training leaves behind.</summary>
public static class Unattended
{
    /// <summary>
    /// Time is counted in frames here, not by the clock.
    /// </summary>
    const int Minute = 60 * Clocks.FramesPerSecond, Camp = 24001;
    /// <summary>
    /// 2 &lt;&lt; 20 is 2,097,152 bytes, printed as 2048 KB.
    /// </summary>
    const long MostGrowth = 2 << 20;

    /// <summary>Only the player's choice differs: the quality manager leaves nothing out.</summary>
    [Bench("grades", "the crowd frame's draw list is shorter at the lowest grade of the picture")]
    static bool Grades()
    {
        Town.Enter();
        Town.WarmUp();
        QualityMgr.IsManual = true;
        QualityMgr.ChangeQuality(Quality.none);
        var best = Drawn(SystemSettingMode.GAME_QUALITY_GOOD);
        var fastest = Drawn(SystemSettingMode.GAME_QUALITY_BAD);
        Console.WriteLine($"crowd frame at the best grade: {best.Commands:0.0} commands, {best.Corners:0} corners; "
            + $"at the lowest: {fastest.Commands:0.0} commands, {fastest.Corners:0} corners");
        return fastest.Commands < best.Commands && fastest.Corners < best.Corners;
    }

    /// <summary>The mean over a time in which the crowd does the same whatever the grade.</summary>
    static (double Commands, double Corners) Drawn(uint grade)
    {
        // The crowd's orders depend on the second modulo 2, 4 and 8, so they recur after eight
        // seconds. Whole rounds give both grades the same mix of walking and striking.
        const int Round = 8 * Clocks.FramesPerSecond, Frames = 4 * Round;
        SystemSettingMode.Instance.GameQuality = grade;
        long commands = 0, corners = 0;
        // The negative frames are one uncounted round, in which the new grade takes hold.
        for (int frame = -Round; frame < Frames; frame++)
        {
            Town.Serve();
            Platform.Frame();
            if (frame < 0) continue;
            commands += Platform.Drawing.Current.Commands.Length;
            corners += Platform.Drawing.Current.Corners.Length;
        }
        return ((double)commands / Frames, (double)corners / Frames);
    }

    [Bench("training", "an hour in a training camp leaves the memory flat")]
    static bool Training()
    {
        Town.Enter();
        foreach (string order in (string[])["level 40", "training 120", $"go {Camp}"]) Town.Order(order);
        // The first ten minutes let one-time growth happen before the heap is taken as the base.
        // The gold is read after them, too, since declarators are evaluated from left to right.
        long before = After(10 * Minute), gold = MeVo.instance.gold;
        long growth = After(60 * Minute) - before;
        // A flat heap proves nothing if the hero stood idle, so the gold must have grown by 10,000
        // within the hour.
        if (!HangUpBattleView.Instance.IsOpened || MeVo.instance.gold < gold + 10_000)
            throw new InvalidOperationException("The hero has not trained all the time.");
        Console.WriteLine($"an hour of training: the heap grows by {growth / 1024} KB, budget {MostGrowth / 1024}");
        return growth < MostGrowth;

        static long After(int frames)
        {
            for (int i = 0; i < frames; i++) Town.Pass();
            // Collecting first leaves out garbage that merely waits, so growth means objects that
            // are still held.
            return GC.GetTotalMemory(forceFullCollection: true);
        }
    }
}
