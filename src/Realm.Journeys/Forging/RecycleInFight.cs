using Realm.Game.Combat;

namespace Realm.Journeys.Forging;

/// <summary>With automatic recycling on, a nearly full bag empties itself while the hero fights, and keeps what is too fine.</summary>
public sealed class RecycleInFight : WorkshopJourney
{
    const int NearlyFull = 38;

    protected override void Play()
    {
        Begin(Job.Knight, level: 24, map: Maps.Sunmeadow);
        // The purple armour that it wore goes into the bag.
        Order($"wear {Moonlit + 2}");
        Give(Travellers, NearlyFull);
        OpenRecycling();
        var page = Opened<EquipDestory_NormalView>();
        page.Tap("btn_auto");
        Until(() => !page.Shows("btn_auto/flag"), "it was on from the start");
        page.Tap("btn_auto");
        Until(() => page.Shows("btn_auto/flag"));
        Picture("automatic recycling is on");
        Close<GoodsView>();
        Require(Owned(Travellers) == NearlyFull);

        Screen.Button("Auto").Tap();
        Until(() => BattleMode.Instance.IsHalfAutoSystem);
        Until(() => Owned(Travellers) == 0 && Owned(Ember) >= 6, "the first find sets it off", 120);
        Require(Owned(Glimmer) == 1 && !CommonNewItemsAlertView.Instance.IsOpened);
        SignInAnew();
        Require(SystemSettingMode.Instance.AutoCollectEquip);
    }
}
