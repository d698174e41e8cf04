/*
 * Plays both sides of an invitation in one run: the hero opens the glade with a key and brings in
 * two friends, one before entering and one from inside, then leaves and comes back as Petra's
 * guest. Befriend has to run first, since both names are later picked as rows of the friend
 * window.
 */
namespace Realm.Journeys.Settings;

/// <summary>A key opens the glade, and a friend who was invited arrives. Then a friend's invitation is followed.</summary>
public sealed class InviteToGlade : SettingsJourney
{
    const uint Glade = 24099, GladeKey = MPAutomaticKillView.DUNGEON_ITEM;

    /// <summary>
    /// Looks for the name in the map's player list, so it serves the glade and the town alike. An
    /// entry without a BaseRoleVo simply doesn't match.
    /// </summary>
    static bool IsHere(string name) => AppMap.Instance.playerList.Exists(player => player.BaseRoleVo?.Name == name);

    protected override void Play()
    {
        Begin(level: 26);
        Befriend("Petra");
        Befriend("Ysolde");
        Give(GladeKey);
        Open<GoodsView>("btn_beibao").Goods(GladeKey).Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
        var friends = Opened<MPAutomaticKillView>();
        See("Go alone", friends);
        friends.Row("Petra").Tap();
        Picture("Petra is to come along");
        friends.Tap("btn_ok");
        Toast("on their way");
        Arrive(Glade);
        Toast("has come to your glade");
        // One key was given, so zero shows that entering has used it up.
        Require(Owned(GladeKey) == 0);
        See("29min", Opened<HangUpBattleView>());

        Opened<MPAutomaticKillFight>().Tap("btn_add");
        friends = Opened<MPAutomaticKillView>();
        // Petra is already inside and must not be offered a second time.
        Require(!friends.Says("Petra"));
        friends.Row("Ysolde").Tap();
        friends.Tap("btn_ok");
        Until(() => IsHere("Ysolde"), "Ysolde arrives");
        Close<MPAutomaticKillView>();
        Wait(8);
        Picture("three in the glade");
        LeaveTraining();
        Arrive(Maps.Town);
        Opened<HangUpResultView>();
        Close<HangUpResultView>();
        Until(() => IsHere("Petra"), "Petra is back in town");

        Order("glade Petra");
        Asked("Petra invites you").Ok();
        Arrive(Glade);
        Until(() => IsHere("Petra"), "Petra is there");
        // A guest must not get the button that brought Ysolde in while the hero was host.
        Require(!Opened<MPAutomaticKillFight>().Shows("btn_add"));
        Picture("as a guest");
    }

    void Befriend(string name)
    {
        Order($"befriend {name}");
        Wait(3);
        Open<AddFriendView>("addFriendTips").Row(name).Button("Accept").Tap();
        Until(() => FriendMode.Instance.friendsList.Exists(friend => friend.name == name), $"{name} is a friend");
        if (AddFriendView.Instance.IsOpened) Close<AddFriendView>();
    }
}
