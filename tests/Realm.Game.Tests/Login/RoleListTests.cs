/*
 * Checks the window with the account's roles against the practice server: how slots are filled,
 * and what choosing, creating, deleting and entering send and show. Roles prepares the server's
 * list, signs in and waits until the window can be used; the tests then tap through the returned
 * hand and look in Server.Heard for the requests. Slots count from 0 but role ids and names from
 * 1, so slot 1 holds R2 with id 2.
 */
using Realm.Game.Login;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Login;

public sealed class RoleListTests : WorldTest
{
    const string Slots = "view/select/anchor/role/ScrollView/Grid/", Delete = "view/select/TR/btn_del";

    /// <summary>The account has a role of each level, "R1", "R2" and so on in this order.</summary>
    UIHand Roles(int[] levels, byte job = 1)
    {
        // The answer has to be ready before SignIn, which makes the server send it. lastLoginTime
        // falls from 100 by one for each role, so the order of the ids and that of the latest
        // login agree.
        Server.Answers(Reply_1.write_1_1(accname: "anna", loginInfo: [.. levels.Select((level, i) =>
            new PLoginInfo { id = (ulong)i + 1, name = $"R{i + 1}", job = job, sex = 1, level = (ushort)level, lastLoginTime = (uint)(100 - i) })]));
        SignIn();
        var hand = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded && !StartLoadingView.Instance.IsOpened, "the roles can be seen");
        Frames(5);
        return hand;
    }

    [Theory]
    [InlineData(1, 3, 1)]
    [InlineData(4, 4, 2)]
    [InlineData(12, 12, 3)]
    [InlineData(1, 3, 9)]                   // a job that this client does not know
    public void Every_role_has_a_slot_and_there_are_at_least_three(int roles, int slots, byte job)
    {
        var hand = Roles([.. Enumerable.Repeat(1, roles)], job);
        Assert.Equal(slots, RoleCreateView.Instance.btnSelects.Count(slot => slot.Owner.Active));
        Assert.Equal($"R{roles}", hand.Text($"{Slots}{roles - 1}/name"));
        // One role in three slots leaves the last slot offering a new role; four roles fill four
        // slots, and the last offers none.
        Assert.Equal(roles < slots, hand.Shows($"{Slots}{slots - 1}/add"));
    }

    [Fact]
    public void An_empty_slot_leads_to_a_new_role_and_back_to_the_one_that_was_chosen()
    {
        var hand = Roles([1, 1]);
        // Choosing R2 first makes the end telling: after the way back, entering must send id 2 and
        // not the first role's id.
        hand.Tap(Slots + 1);
        hand.Tap(Slots + 2);
        Frames(5);
        Assert.Equal((true, false), (hand.Shows("view/create"), hand.Shows(Delete)));
        Assert.NotEmpty(hand.Text("view/create/bottom/inp_name/label"));
        hand.Tap("anchorReturn/btn_return");
        hand.Tap("view/anchor/btn_enter");
        Frames(3);
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 1/2 ") && line.EndsWith("id:2"));
    }

    [Theory]
    [InlineData(new[] { 1 }, "RoleCreateView_Del_Condition_RoleNum")]
    [InlineData(new[] { 100, 1 }, "RoleCreateView_Del_Condition_Lv")]
    public void The_last_role_and_a_great_one_stay(int[] levels, string why)
    {
        Roles(levels).Tap(Delete);
        Frames(3);
        Assert.Null(Question);
        Assert.Contains(Viewport.go.AllBelow<UILabel>(), label => label.text == LanguageManager.GetWord(why));
    }

    [Fact]
    public void A_role_is_deleted_after_a_question_that_names_it()
    {
        // Level 99 may still be deleted, while level 100 may not, and with two roles this is not
        // the last one.
        var hand = Roles([1, 99]);
        Server.Answers(Reply_1.write_1_10(id: 2));
        hand.Tap(Slots + 1);
        Frames(3);
        hand.Tap(Delete);
        Seconds(1);
        Assert.Contains("R2", Question);
        // One second after the question opens, OK cannot be pressed yet and AnswerOk throws; three
        // seconds later it works.
        Assert.Throws<InvalidOperationException>(AnswerOk);
        Seconds(3);
        AnswerOk();
        Frames(5);
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 1/10 ") && line.EndsWith("id:2"));
        // The emptied slot offers a new role, and the choice falls back to the role that is left.
        Assert.Equal((true, 1ul), (hand.Shows(Slots + "1/add"), RoleCreateView.Instance.model!.ID));
    }

    [Fact]
    public void A_role_that_is_gone_after_a_reconnect_leaves_nothing_to_the_next_one()
    {
        Arrive();
        // Kept to show at the end that the new role gets an object of its own and does not take
        // over this one.
        var old = AppMap.Instance.me;
        RunningGame.Replace();
        Server.World.Sessions.Single().Close();
        var hand = Opened<RoleCreateView>();
        Seconds(2);
        // With the role gone, the creation page shows and Me is empty, but the chosen server is
        // kept.
        Assert.Equal((true, 0ul, 1), (hand.Shows("view/create"), Me.Id, LoginMode.Instance.serverId));
        hand.Tap("view/anchor/btn_enter");
        Until(() => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene, "the new role stands on its map");
        Assert.NotSame(old, AppMap.Instance.me);
    }

    [Fact]
    public void A_server_that_lets_nobody_in_particular_in_is_a_refusal()
    {
        var hand = Roles([1]);
        // This reply names no role. The game must tell the player, stay in the window and not go
        // on to 4/2, the request for the map.
        Server.Answers(Reply_1.write_1_2());
        hand.Tap("view/anchor/btn_enter");
        Frames(5);
        Assert.Equal((LanguageManager.GetWord("LoginControl_2200"), true), (Question, RoleCreateView.Instance.IsOpened));
        Assert.DoesNotContain(Server.Heard(), line => line.StartsWith("request 4/2"));
    }

    [Fact]
    public void Another_list_replaces_the_one_that_is_shown()
    {
        var hand = Roles([1, 1]);
        Server.Sends(Reply_1.write_1_1(code: 12, accname: "anna"));
        Frames(5);
        Assert.Equal((true, false, 0ul), (hand.Shows("view/create"), hand.Shows("view/select"), RoleCreateView.Instance.model!.ID));
    }
}
