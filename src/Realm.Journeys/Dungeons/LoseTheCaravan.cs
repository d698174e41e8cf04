using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>The link breaks at every moment of the expedition. There is always a way on, and a layer pays once.</summary>
public sealed class LoseTheCaravan : HubJourney
{
    const uint FirstLayer = 23301, FirstPrize = 15;

    protected override void Play()
    {
        Begin(level: 30);
        // In the fight: the layer begins anew.
        Challenge(FirstLayer);
        CutLink();
        Reconnected();
        Arrive(FirstLayer);
        Fight(() => heroExpeditionResultView.Instance.IsOpened);

        // While the victory counts down.
        CutLink();
        BackInTown();
        Require(Me.arenaCoin == FirstPrize && heroExpeditionMode.Instance.MaxPass == 1);

        // While the hero lies dead.
        Challenge(FirstLayer + 1);
        Order("kill");
        Opened<heroExpeditionResultView>();
        CutLink();
        BackInTown();

        // With the wish to try again on its way.
        Challenge(FirstLayer + 1);
        Order("kill");
        Wait(1);
        Opened<heroExpeditionResultView>().Button("Try again").Tap();
        CutLink();
        Reconnected();
        Arrive(FirstLayer + 1);
        Require(!Hero.IsDie);
        Fight(() => heroExpeditionResultView.Instance.IsOpened);
        Require(heroExpeditionMode.Instance.MaxPass == 2);
    }

    void Challenge(uint map)
    {
        if (!ExperienceView.Instance.IsOpened) OpenHub().Tap("left/ckb_copy");
        Opened<heroExpeditionView>().Button("Challenge").Tap();
        if (!MapParser.Instance.IsWildMap) Asked("").Ok();
        Arrive(map);
    }

    /// <summary>And no countdown that was left behind leads away again.</summary>
    void BackInTown()
    {
        Reconnected();
        Require(!heroExpeditionResultView.Instance.IsOpened);
        Wait(12);
        Require(Me.mapId == Maps.Town && !Hero.IsDie);
    }
}
