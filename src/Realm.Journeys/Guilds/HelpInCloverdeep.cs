using Realm.Game.Combat.Result;

namespace Realm.Journeys.Guilds;

/// <summary>A guildmate cannot beat the elite boss that it has found. The player does, with a copy of the caller at its side, and earns reputation.</summary>
public sealed class HelpInCloverdeep : GuildJourney
{
    const uint Grove = 50010, Reputation = 900056;

    protected override void Play()
    {
        Begin(level: 34);
        JoinGuild();
        Close<GuildView>();

        Order("elitecall");
        Until(() => GuildAssistMode.Instance.IsHasNewAssist, "the call is announced");
        ulong caller = GuildAssistMode.Instance.list[0].roleId;
        var calls = Open<GuildAssistView>("btn_guildAssist");
        calls.Button("Go").Tap();
        Opened<GuildAssistChallengeView>().Button("Help").Tap();
        Arrive(Grove);
        Until(() => AppMap.Instance.GetRoleDisplay(caller) != null, "the caller fights along");
        Wait(1);
        Picture("side by side in the clover");
        long before = Owned(Reputation);
        Fight(() => SuccessView_general.Instance.IsOpened);
        Wait(1.5);
        Picture("thanks");
        Require(Owned(Reputation) > before, "helping earns reputation");
        Until(() => !MapParser.Instance.Is2_42 && !MapMode.Instance.IsChangingScene, "outside again");
    }
}
