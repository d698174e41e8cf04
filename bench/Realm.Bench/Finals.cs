/*
 * Plays the battle royale ten times on Auto and passes when the number of finals reached lies
 * within a band. Each run goes from the first round until the hero stands in the final, is back
 * home or runs out of time. It is then ended by console orders, so that the next run starts from
 * the town.
 */
using Realm.Game.Common.Vo;
using Realm.Game.Modules.Wars.Battles.Royale;
using Realm.Game.Scene.Entry;

namespace Realm.Bench;

/// <summary>How far a hero in ordinary gear, on Auto, gets in the battle royale.</summary>
static class Finals
{
    const uint FirstRound = 16002, Final = 16004, Home = 10001;
    /// <summary>
    /// Second is a number of frames and LongestRun a number of seconds, so a run lasts 18,000
    /// passes at most.
    /// </summary>
    const int Runs = 10, Fewest = 3, Most = 8, Second = 30, LongestRun = 600;

    [Bench("finals", "a hero on Auto reaches about every second final of the battle royale; add a level and a job", OnlyByName = true)]
    static bool Measure(string[] words)
    {
        string level = words is [var wish, ..] ? wish : "46";
        // The words "50 2" mean level 50 and job 2; without words it is level 46 and job 1. The
        // job must be set before the town is entered.
        Town.Job = words is [_, var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        Town.world.Console.Run($"level {level}");
        int finals = 0;
        List<string> runs = [];
        for (int run = 0; run < Runs; run++)
        {
            Town.world.Console.Run($"go {FirstRound}");
            Town.Until(() => Stands(FirstRound), "the first round");
            string places = "";
            for (int seconds = 0; seconds < LongestRun && !Stands(Home) && !Stands(Final); seconds++)
            {
                for (int frame = 0; frame < Second; frame++) Town.Pass();
                if (AppMap.Instance.me is { IsHalfAI: false } me) me.SetHalfAi(true);
                // Keeps the last known standing, for the report of a run that misses the final.
                if (PUBGMode.Instance.battleInfo is { } battle) places = $"{battle.round}: number {battle.myRank} with {battle.myScore}";
            }
            bool isThere = Stands(Final);
            if (isThere) finals++;
            runs.Add(isThere ? "the final" : places);
            Town.world.Console.Run("royale end");
            Town.world.Console.Run($"go {Home}");
            Town.Until(() => Stands(Home), "the town");
            for (int frame = 0; frame < 70 * Second; frame++) Town.Pass();
        }
        Console.WriteLine($"level {level}: {finals} of {Runs} finals reached, budget {Fewest} to {Most}\n  {string.Join("\n  ", runs)}");
        // Nine or ten finals fail as well as two: the battle may be neither too hard nor too easy.
        return finals is >= Fewest and <= Most;
    }

    static bool Stands(uint map) => MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene && AppMap.Instance.me is { HasObject: true };
}
