/*
 * Answers a guildmate's call twice through Help, which ends where the duel begins. The first duel
 * is lost on purpose with an order, and the defeat's own row leads back to town. For the second
 * the hero is raised to level 60 and kept alive, and the reputation gained is compared with the
 * amount held before.
 */
using Realm.Journeys.Guilds;

namespace Realm.Journeys.Quarry;

/// <summary>A guildmate was robbed. The first attempt to get the loot back is lost, and leads to a way to grow; the second is won.</summary>
public sealed class HelpInQuarry : GuildJourney
{
    const uint Pit = 37102, Reputation = 900056;
    const string Result = "BattleView/MiningWarBattleView/success";

    protected override void Play()
    {
        Begin(level: 45);
        JoinGuild();
        Close<GuildView>();
        Order("quarry call");
        Until(() => GuildAssistMode.Instance.ShowTips, "the call is announced");

        Help();
        Order("kill");
        Until(() => Screen.Shows($"{Result}/fail"), "the duel is lost", 30);
        Wait(0.8);
        Picture("a defeat");
        Screen[Result].Row("Skills").Tap();
        Arrive(Maps.Town);
        Until(() => ViewManager.Topmost() is not null, "the way to grow opens");
        Wait(1);
        Press(Key.Escape);
        Wait(1);

        Level(60);
        long owned = Owned(Reputation);
        Help();
        // The condition also acts: whenever it is checked, hit points below half are filled up,
        // but no longer once a result is on the screen.
        Until(() =>
        {
            // Some robbers are stronger than others of their level.
            if (Me.CurHp < Me.Hp / 2 && !Screen.Shows(Result)) Order("hp 99999999");
            return Screen.Shows($"{Result}/win");
        }, "the duel is won", 130);
        Wait(0.8);
        Picture("thanks for the help");
        Require(MiningWarMode.Instance is { sizeBack: { isFirstWin: 1, reward.Count: 1 }, msg.count: 2 });
        Arrive(Maps.Town);
        Require(Owned(Reputation) > owned);
    }

    /// <summary>
    /// Goes from the guild's list of calls to the start of the duel. Both waits are needed: AIPause
    /// is also false before the countdown, so the second one alone could pass too early.
    /// </summary>
    void Help()
    {
        var calls = Open<GuildAssistView>("btn_guildAssist");
        calls.Row("quarry").Button("Go").Tap();
        var challenge = Opened<GuildAssistChallengeView>();
        Wait(0.5);
        Picture("whom to fight");
        challenge.Button("Help").Tap();
        Asked("Take the loot back").Ok();
        Until(() => Me.mapId == Pit && MapMode.AIPause, "the countdown holds both", 30);
        Until(() => !MapMode.AIPause, "the duel begins");
    }
}
