/*
 * Sends treasures and gains to the client by order and checks who waits for whom. Gains that come
 * during a reveal stay back until the last treasure is continued; a reveal also outlives a change
 * of maps. At the end one mount is sent twice, with a restart between, and shows only the second
 * time.
 */
namespace Realm.Journeys.Rewards;

/// <summary>Treasures are revealed, gains and the main screen wait for them, and the first mount is kept for the story once.</summary>
public sealed class RevealTreasures : Journey
{
    protected override void Play()
    {
        Begin();
        Order("send reply 5/28 type:2 id:1");
        var reveal = Opened<CommonGetTreasureView>();
        See("Chestnut", reveal);
        Wait(1);
        Picture("a mount on its stage");
        // These gains arrive while the mount is still on its stage, and are seen only after
        // Continue.
        Order("send reply 5/21 type:1 reward:[{id:2005 count:3}]");
        Order("send reply 5/28 type:3 id:3");
        See("Butterfly", reveal);
        // Exactly one model may stand there: the mount's must be gone when the butterfly's has
        // come. The gains must not have opened yet.
        Require(reveal.Node("info/pet/modelContainer").ChildCount == 1 && !CommonNewItemsAlertView.Instance.IsOpened);
        Order("send reply 5/28 type:11 id:101100110");
        See("Traveller's Necklace", reveal);
        Order("send reply 5/28 type:12 id:30065");
        See("Sovereign", reveal);
        Opened<CommonGetTreasureView>().Button("Continue").Tap();
        See("Crystal Shard", Opened<CommonNewItemsAlertView>());
        Picture("the gains have waited");
        Close<CommonNewItemsAlertView>();

        Order("send reply 5/28 type:3 id:1");
        Opened<CommonGetTreasureView>();
        Order($"go {Maps.Sunmeadow}");
        Until(() => Me.mapId == Maps.Sunmeadow && !MapMode.Instance.IsChangingScene);
        Wait(2);
        Picture("it has outlived the change of maps");
        Close<CommonGetTreasureView>();
        Open<GoodsView>("btn_beibao");
        Close<GoodsView>();

        // The first sending shows nothing for a second. After the restart the same order reveals
        // Clover, so what held it back does not last beyond the running game.
        Order("send reply 5/28 type:2 id:1001");
        Never(() => CommonGetTreasureView.Instance.IsOpened, 1);
        Restart();
        Order("send reply 5/28 type:2 id:1001");
        See("Clover", Opened<CommonGetTreasureView>());
        // Nobody clicks here; the reveal has 16 seconds to go by itself.
        Until(() => !CommonGetTreasureView.Instance.IsOpened, "it closes by itself", 16);
    }
}
