using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Lords;

public abstract class LordsJourney : HubJourney
{
    protected const uint Activity = 108, Court = 12001, Road = 12012;

    protected static ChallengeTheLordsModel Lord => ChallengeTheLordsModel.Instance;
    protected static uint Score => Lord.GetPersonRankInfo()?.score ?? 0;

    /// <summary>A member of a guild, whose spoils are auctioned.</summary>
    protected void BeginAsMember()
    {
        Begin(level: 40);
        Order("give 900001 1000");
        JoinGuild();
        Close<GuildView>();
    }

    protected UIHand OpenCourt()
    {
        Open<ChallengeShowView>("btn_challenge").Button("To the court").Tap();
        return Opened<ChallengeTheLordsView>();
    }

    protected void SetOut(UIHand hall)
    {
        hall.Button("To the fight").Tap();
        Arrive(Court);
        Until(() => ChallengeLordsBattleView.Instance.IsOpened, "the score stands there");
    }

    /// <summary>The player scores, and the lord falls: from then on scores change hands.</summary>
    protected UIHand FellLord(UIHand hall)
    {
        SetOut(hall);
        int turns = 0;
        Fight(() => turns++ == 60);
        Order("lord 1");
        Fight(() => MapControl.Instance.isSceneFightOver);
        hall = Leave();
        Close<CommonNewItemsAlertView>();
        Until(() => Score > 0);
        return hall;
    }

    /// <summary>Attacks the first in the list who can be, and waits for the signal.</summary>
    protected void Plunder(UIHand list)
    {
        list["list/sv_/grid_"].Button("Plunder").Tap();
        Arrive(Road);
        Until(() => !MapMode.AIPause, "the duel begins");
        Wait(2);
    }

    protected UIHand LeaveDuel()
    {
        Opened<LootResultView>().Button("Leave").Tap();
        Until(() => MeVo.instance.mapId != Road && !MapMode.Instance.IsChangingScene, "outside");
        var hall = Opened<ChallengeTheLordsView>();
        Close<LootView>();
        return hall;
    }

    /// <summary>The result leads out by itself; here the player does not wait for it.</summary>
    protected UIHand Leave()
    {
        Opened<DamageinfoView>()["btn_close"].Tap();
        Until(() => MeVo.instance.mapId != Court && !MapMode.Instance.IsChangingScene, "outside");
        return Opened<ChallengeTheLordsView>();
    }
}
