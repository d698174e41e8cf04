/*
 * Gives a piece of equipment and twelve embers to the guild's storage and spends part of the score
 * on a piece that lies there. Guild.StorageScore is followed through each step, and the player's
 * bag is checked against it. After a new sign-in the score and the embers must still be there.
 * OpenStorage needs the hall to be open and hands back its storage part, on which the taps are
 * made.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A spare piece and some material go into the guild's storage; the score for them buys what a guildmate gave. All of it stays.</summary>
public sealed class ShareInStorage : GuildJourney
{
    const uint Mail = 101100402, Ember = 110001;

    protected override void Play()
    {
        Begin(level: 20);
        Order("wear 101100302");
        Order($"unbound {Mail}");
        Order($"give {Ember} 12");
        JoinGuild();

        var storage = OpenStorage();
        // The pattern fails for null as well as for an empty list, so this also waits for the list
        // to arrive.
        Until(() => Guild.StorageItems is { Count: > 0 }, "guildmates have given something");
        Picture("what others gave");
        storage.Button("Give equipment").Tap();
        var gift = Opened<StorageContributeView>();
        gift.Goods(Mail).Tap();
        See("35", gift["exchange_need"]);
        gift.Button("Give").Tap();
        Expect(() => Guild.StorageScore, 35u);
        Picture("a piece was given");
        Close<StorageContributeView>();
        See("gave", storage["left/scrollview"]);

        storage.Button("Materials").Tap();
        storage.Button("Give materials").Tap();
        Opened<StorageContributeView>().Goods(Ember).Tap();
        var count = Opened<GuildDonateView>();
        count["select/btn_max"].Tap();
        count.Button("Put in").Tap();
        // The score adds up: 35 for the piece and 120 for the twelve embers make 155.
        Expect(() => Guild.StorageScore, 155u);
        Require(Owned(Ember) == 0, "the embers are given");
        Close<StorageContributeView>();

        // The first piece that the score reaches.
        storage.Button("Equipment").Tap();
        storage["right/btns/btn_canexc"].Tap();
        // Chosen from the model but tapped as the first cell of the grid, so both must have the
        // same order.
        var wanted = Guild.GetPGoodsByType(1, false, true)[0];
        uint before = Guild.StorageScore;
        long owned = Owned(wanted.goodsId);
        storage["right/scrollview/grid/0/0"].Tap();
        storage.Button("Take out").Tap();
        Until(() => Owned(wanted.goodsId) == owned + 1, "the piece is in the bag");
        // Compared by id and not by goodsId, since another piece of the same kind may still lie
        // there.
        Until(() => Guild.StorageItems!.TrueForAll(goods => goods.id != wanted.id), "it has left the storage");
        uint score = Guild.StorageScore;
        // The price comes from the kind of goods: the score must have fallen by just that much.
        Require(score == before - Guild.GetStorageScoreById(wanted.goodsId), "it was paid");
        Picture("a piece was taken out");

        SignInAnew();
        OpenHall();
        OpenStorage();
        Expect(() => Guild.StorageScore, score);
        // At least twelve, so that embers from others in the same entry do no harm.
        Require(Guild.StorageItems!.Exists(goods => goods.goodsId == Ember && goods.count >= 12), "the embers lie there");
    }

    UIHand OpenStorage()
    {
        var hall = Opened<GuildView>();
        hall.Button("Storage").Tap();
        return hall["depot"];
    }
}
