/*
 * Fills the friends window of the real game with 200 made friends, then gives it the same friends
 * in a new order 41 times and times each list with the frame after it. Half of them first get an
 * offline message, so that the sorting meets friends with and without a conversation. The median
 * round is returned.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The friends window of the real game with a full list.</summary>
public static class Contacts
{
    const int Friends = 200;
    const ulong FirstFriend = 1_400_000_000;

    /// <summary>The median of several lists, each in another order: from the server's list to the end of the frame that shows it.</summary>
    [Bench("friends", "200 friends, half of them with a conversation, are sorted and shown", Milliseconds = 5)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        // The fixed seed gives each run of the bench the same friends and the same orders.
        var chance = new Random(1);
        PRelationInfo[] friends = [.. Enumerable.Range(0, Friends).Select(i => new PRelationInfo
        {
            roleId = FirstFriend + (ulong)i, name = $"Friend {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), lvl = 30,
            isOnline = (byte)chance.Next(2), fightpoint = (ulong)chance.NextInt64(10_000_000_000), vigourStatus = (byte)(i % 3),
        })];
        foreach (var friend in friends.Take(Friends / 2))
            PrivateChatMode.Instance.UpdateOffLineMsg(
                new() { player = friend, list = [new() { sendTime = (uint)chance.Next(), words = "Hi" }] });
        FriendMode.Instance.SetFriendInfoList([.. friends], [], []);
        FriendView.Instance.OpenView();
        List<(double Milliseconds, long Bytes)> rounds = [];
        for (int round = 0; round < 41; round++)
        {
            for (int frame = 0; frame < 10; frame++) Platform.Frame();
            // Shuffled before the clock starts. The game is handed a copy each time, so this does
            // not stir the list it got in the round before.
            chance.Shuffle(friends);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            FriendMode.Instance.SetFriendInfoList([.. friends], [], []);
            Platform.Frame();
            rounds.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before));
        }
        // With no friend chosen to talk to, the window has not taken in the list, and the times
        // would mean nothing.
        if (FriendView.Instance.curTalkVo == null) throw new InvalidOperationException("The window shows no friend.");
        FriendView.Instance.CloseView();
        // Rounds sort by their milliseconds, so the bytes are those of the middle round, the 21st
        // of 41, and not a median of their own.
        return rounds.Order().ElementAt(rounds.Count / 2);
    }
}
