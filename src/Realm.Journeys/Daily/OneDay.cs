using Realm.Game.Modules.Daily;
using Realm.Game.Modules.EventGames;
using Realm.Game.Modules.Guild;
using Realm.Game.Modules.Mail;
using Realm.Tables;

namespace Realm.Journeys.Daily;

/// <summary>
/// A day of a younger hero with all that it has; and another one on which the hero comes in the middle of something or sleeps through it,
/// and the world stands still over a beginning, an end and midnight.
/// </summary>
public sealed class OneDay : ClockJourney
{
    const uint ScholarsHunt = 20117, Hoard = 103, MagpieRaid = 138, GuildFair = 20114, Gates = 498, MorningHarvest = 20111;

    static SysCrontabActivity Row(uint key) => Timetable.Find(row => row.key == key)!;

    protected override void Play()
    {
        BeginAt(level: 45);
        LiveUntil(Now.AddDays(1));

        ComeTo("16:10");
        Restart(after: TimeSpan.FromMinutes(10));
        Finds(ScholarsHunt);

        Order("clock 17:20");
        Wait(5);
        Join(Row(Hoard));
        Require(RobberTreasureBattleView.Instance.IsOpened);
        Announced.Clear();
        Restart(after: TimeSpan.FromMinutes(40));
        Misses(Hoard);
        Require(MapParser.Instance.IsCommonMap() && !RobberTreasureBattleView.Instance.IsOpened, "nothing is left of the hoard");

        ComeTo("18:40");
        Away(TimeSpan.FromMinutes(10));
        Finds(MagpieRaid);

        Order("clock 19:59:55");
        Travel(GuildLand);
        Until(() => CampfireBattleView.Instance.IsOpened, "the guild's fire is lit", seconds: 20);
        Order("clock 20:14:50");
        Until(() => !CampfireBattleView.Instance.IsOpened, "it has burnt down", seconds: 20);
        Travel(Maps.Sunmeadow);
        Announced.Clear();
        Away(TimeSpan.FromMinutes(35));
        Misses(GuildFair);
        Finds(Gates);

        // A week ends while the world stands still, and the arena's season with it.
        Order("arena score 200");
        Order("clock 23:55");
        Restart(after: TimeSpan.FromMinutes(10));
        CloseAll();
        Expect(() => ExperienceMode.GetActivityState(MorningHarvest), ExperienceMode.Announced);
        Until(() => MailMode.Instance.MailListInfoVo.MailList.Exists(letter => letter.title.Contains("season")), "the arena pays the season");
        Tell();
    }

    void ComeTo(string time)
    {
        Order($"clock {time}");
        Announced.Clear();
    }

    /// <summary>It is announced to who comes late, and can be joined.</summary>
    void Finds(uint key)
    {
        LetLive();
        Until(() => Announced.Contains(key), $"{Row(key).name} is announced", seconds: 60);
        CloseAll();
        See("Join", Entry(OpenTimedPage(), key));
        CloseAll();
    }

    /// <summary>Nothing tells of what is over.</summary>
    void Misses(uint key)
    {
        LetLive();
        Never(() => Announced.Contains(key), seconds: 10);
        CloseAll();
        See("Closed", Entry(OpenTimedPage(), key));
        CloseAll();
    }
}
