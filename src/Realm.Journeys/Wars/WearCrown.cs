/*
 * Follows a contender through the second phase: an egg thrown, a duel won, the crown, a princess
 * named and the shop used, then a new sign-in to see that the court is kept. War holds the state
 * that is checked, while orders bring about what would take long to earn. The gloves form one
 * running count from the gift through the duel to the shop, so a change to one step shifts the
 * numbers after it.
 */
namespace Realm.Journeys.Wars;

/// <summary>A contender duels a chosen rival, throws an egg and reads of both. At ten the crown is won, a friend becomes princess, and the shop is visited.</summary>
public sealed class WearCrown : WarJourney
{
    const string Page = "KingWarView/PhaseTwo/";

    protected override void Play()
    {
        Begin(level: 60);
        Order("king rank 7");
        Order("befriend Petra");
        Wait(3);
        Open<AddFriendView>("addFriendTips").Row("Petra").Button("Accept").Tap();
        Until(() => FriendMode.Instance.friendsList.Exists(friend => friend.name == "Petra"), "Petra is a friend");
        // The window may already be gone once the request is accepted, so it is closed only if
        // still open.
        if (AddFriendView.Instance.IsOpened) Close<AddFriendView>();
        Give(Glove, 3);
        Give(Egg, 1);
        Give(900009, 20);
        var window = OpenWar("war");
        Until(() => War.contention.Count > 10 && War.challengeObject.Count == 3, "many contend");
        Wait(1);
        Picture("the contention");
        var first = War.contention[0];
        window.Tap(Page + "war/btn_zadan");
        Toast("Splat");
        // The contender is looked up again by roleId, because the list may have been replaced or
        // reordered since. A popularity of 0 cannot be seen to fall, so it passes at once.
        Until(() => War.contention.Find(one => one.roleId == first.roleId)!.popularity < first.popularity || first.popularity == 0, "the egg has hit");
        Until(() => Owned(Egg) == 0, "the egg is gone");

        // The rival with the least power makes the victory likelier. His button is found by his
        // place in challengeObject, not by his id.
        var weakest = War.challengeObject.MinBy(one => one.fightpoint)!;
        window.Tap(Page + $"war/award/{War.challengeObject.IndexOf(weakest)}/btn_go");
        Win();
        Screen.Named("button_continue").Tap();
        window = Opened<KingWarView>();
        // The challenge takes two of the three gloves: 3 - 2 = 1.
        Require(Owned(Glove) == 1);
        Until(() => War.MyInfo is { popularity: 16 } && !War.isResult, "the victory is remembered");
        Order("king visit 1");
        window.Tap(Page + "war/btn_show");
        See("beat you", window);
        See(weakest.name, window);
        Picture("the history");
        Press(Key.Escape);
        Close<KingWarView>();

        Order("king popular 250");
        Order("crown");
        Opened<TitlePutOnView>().Button("Wear").Tap();
        Closed<TitlePutOnView>();
        Wait(1);
        // The pattern asks for exactly one monument, and it must carry the hero's id.
        Require(MapMode.Instance.pMonument is [var statue] && statue.id == Me.Id, "with a statue in town");
        window = OpenWar("king");
        Until(() => War.MeIsKing, "the crown is won");
        Until(() => Me.nobility == 8, "with the highest rank");
        window.Tap("KingInfoView/btn_appoint");
        window["KingInfoView/friendView"].Row("Petra").Tap();
        Asked("Petra").Ok();
        Until(() => War.PrincessId != 0, "Petra is the princess");
        Wait(2);
        Picture("the new court");

        window.Tap("toggles/ckb_shop");
        Until(() => War.items.Count > 9, "there are goods");
        // One tap raises the amount from one to two.
        window.Tap("KingShopView/itemInfo/num/btn_a");
        window.Tap("KingShopView/btn_buy");
        // The glove left from the duel and two bought make 3, while the stock of the first item
        // falls from 5 to 3.
        Until(() => Owned(Glove) == 3 && War.items[0].count == 3, "two gloves are bought");
        CloseGains();
        Wait(1);
        Picture("the shop");
        window.Tap("KingShopView/itemInfo/btn_refresh");
        Asked("other goods").Ok();
        // The refresh is counted once and brings the first item back to 5, which shows that the
        // two sold were replaced.
        Until(() => War.RefreshShopTime == 1 && War.items[0].count == 5, "the shelves are full again");

        SignInAnew();
        OpenWar("king");
        Until(() => War is { MeIsKing: true, PrincessId: not 0 }, "the court is kept");
        Until(() => MailMode.Instance.MailListInfoVo.MailList.Count > 0, "the rank is paid by mail");
    }
}
