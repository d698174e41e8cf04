using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Welfare;

// Bringing in others: by a code of one's own, or by inviting friends from outside the game through the channel.
public sealed partial class ActivityMode
{
    const int FriendsAPage = 10;
    internal const string Between = "#@$";
    const string FriendFile = "/fb_invitable_friend_list.txt";

    /// <summary>The hero's own code, and who has invited it.</summary>
    public InviteCodeInfoMsg_89_1? ICode { get; set; }
    public List<PInviteCodeTarget>? CodeTargets { get; set; }

    /// <summary>How many friends the server has counted, and the rewards for them.</summary>
    public int InviteNum;
    public List<PInviteGoods>? FbInviteRewards;
    public List<InviteFriend>? InvitableFbfriends;
    /// <summary>The pages of friends that the list shows, and the names of those chosen there.</summary>
    public int FbInviteCurPage = 1;
    public string TempInviteUsers = "";

    // ---- questions

    public int FbInviteTotalPage => ((InvitableFbfriends?.Count ?? 0) + FriendsAPage - 1) / FriendsAPage;
    public List<InviteFriend>? GetInviteFriends => InvitableFbfriends?.Take(FbInviteCurPage * FriendsAPage).ToList();

    // The friends invited in a month, by name: those of whom the server has not heard yet, and all.
    static string Month => $"{TimeUtil.GetServerDateTime().Month}";
    static string PendingKey => $"facebook_invite_user_list_{Month}";
    static string InvitedKey => $"facebook_has_invite_user_list_{Month}";

    static List<string> Names(string text) => [.. text.Split(Between, StringSplitOptions.RemoveEmptyEntries)];

    // ---- requests

    public void GetInviteCodeReward(uint id) => Ask(Module_89.write_89_3(id));
    public void SetInviteCode(string inviteCode) => Ask(Module_89.write_89_4(inviteCode));
    public void SendInviteUsers(List<string> fbUsers) => Send(Module_29.write_29_48(fbUsers));
    public void GetFbInviteReward(ushort id) => Ask(Module_29.write_29_50(id), waits: true);

    public void ApplyFbInviteInfo()
    {
        if (GameConst.IsZentraTw()) Send(Module_29.write_29_49());
    }

    /// <summary>Reports again whom the server has not confirmed yet.</summary>
    public void CheckAndSendInviteUsers()
    {
        string pending = LocalVarManager.GetString(PendingKey);
        if (Names(pending) is not { Count: > 0 } names) return;
        SendInviteUsers(names);
        MyDebug.LogWarning($"CheckAndSendInviteUsers:{pending}");
    }

    // ---- changes: codes

    public void UpdateInvitationCode(InviteCodeInfoMsg_89_1 msg)
    {
        ICode = msg;
        DataUpdate(UPDATE_INVITATIONCODE);
    }

    public void UpdateInviteCodeTarget(List<PInviteCodeTarget> list)
    {
        CodeTargets = list;
        DataUpdate(UPDATE_CODETARGETS);
    }

    public void UpdateInviteCodeGetReward(uint targetId)
    {
        if (CodeTargets?.Find(target => target.targetId == targetId) is not { } target) return;
        target.state = (byte)StatusReward.hadGet;
        DataUpdate(UPDATE_INVITATIONCODE);
    }

    // ---- changes: friends outside the game

    public void UpdateFbInviteInfo(GiftInviteGoodsInfoMsg_29_49 msg)
    {
        (InviteNum, FbInviteRewards) = (msg.hasInviteCount, msg.inviteGoodsList);
        DataUpdate(UPDATE_FACEBOOK_INVITE);
    }

    public void UpdateGetFbInviteReward(ushort id)
    {
        FbInviteRewards?.Find(reward => reward.id == id)?.state = 0;
        DataUpdate(UPDATE_FACEBOOK_INVITE_AWARD);
    }

    /// <summary>The channel has written its list of friends: those who were not invited this month are offered.</summary>
    public void FacebookInviteFriends()
    {
        string path = AppStart.PersistentDataPath + FriendFile;
        if (!File.Exists(path) || LooseJson.Read(File.ReadAllText(path)) is not JsonArray friends) return;
        var invited = Names(LocalVarManager.GetString(InvitedKey));
        InvitableFbfriends = [.. friends.OfType<JsonObject>().Select(static friend => new InviteFriend { userid = friend.Text("id"), name = friend.Text("name") })
            .Where(friend => !invited.Contains(friend.name))];
        if (InvitableFbfriends.Count == 0) MessageManager.Show(Word("ActivityMode_100"));
        else FFListView.Instance.OpenView();
    }

    /// <summary>The channel has sent the invitations.</summary>
    public void AddInviteUsers()
    {
        string pending = LocalVarManager.GetString(PendingKey);
        List<string> unconfirmed = Names(pending), invited = Names(LocalVarManager.GetString(InvitedKey));
        foreach (string name in Names(TempInviteUsers))
        {
            if (!unconfirmed.Contains(name)) unconfirmed.Add(name);
            if (!invited.Contains(name)) invited.Add(name);
            if (InvitableFbfriends?.Find(friend => friend.name == name) is { } friend) InvitableFbfriends.Remove(friend);
        }
        KeepPending(pending, unconfirmed, "AddInviteUsers");
        LocalVarManager.SetString(InvitedKey, string.Join(Between, invited));
        SendInviteUsers(unconfirmed);
        FFListView.Instance.CloseView();
    }

    public void RemoveInviteUsers(List<string> confirmed)
    {
        string pending = LocalVarManager.GetString(PendingKey);
        var unconfirmed = Names(pending);
        foreach (string name in confirmed) unconfirmed.Remove(name);
        KeepPending(pending, unconfirmed, "RemoveInviteUsers");
    }

    public void ClearInviteUsers() => LocalVarManager.SetString(PendingKey, "");

    static void KeepPending(string before, List<string> names, string why)
    {
        string now = string.Join(Between, names);
        MyDebug.LogWarning($"{why}:{before},{now}");
        LocalVarManager.SetString(PendingKey, now);
    }
}
