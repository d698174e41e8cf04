/*
 * Sends account requests to the practice world's site as a client would and checks the codes and
 * ids in its JSON answers. Ask stamps, signs and sends the fields, and Login and Register go
 * through it. The accounts live in the World of the test, so within a test each request builds on
 * those before it.
 */
using System.Text.Json.Nodes;
using Realm.Practice.Features;
using Realm.Practice.Web;

namespace Realm.Game.Tests.Practice;

/// <summary>The publisher's accounts as their clients see them: signed requests and result codes.</summary>
public sealed class AccountServiceTests : PracticeTest
{
    (int Code, int Id) Ask(string action, JsonObject fields, string? key = null)
    {
        // The stamp is part of the signed text, where it stands as the 5 after the name, so both
        // must change together.
        fields["timeStamp"] = 5;
        // These three actions sign the name as well: "anna", "5", the secret and "login" are
        // joined and hashed. For the others the text starts with the 5.
        string name = action is "login" or "register" or "bindUser" ? $"{fields["uName"]}" : "";
        // A key passed in replaces the signature, which lets a test send a wrong one.
        fields["key"] = key ?? GameUtils.GetMD5FromString($"{name}5{AccountService.Secret}{action}");
        var page = World.Site.Answer(new PageRequest("/api.php", new Dictionary<string, string> { ["a"] = action }, new Dictionary<string, string> { ["json"] = fields.ToJsonString() }));
        var answer = JsonNode.Parse(page.Body)!;
        return ((int)answer["code"]!, (int)answer["id"]!);
    }

    (int Code, int Id) Login(string name, string password) => Ask("login", new() { ["uName"] = name, ["uPwd"] = password });
    (int Code, int Id) Register(string name, string password) => Ask("register", new() { ["uName"] = name, ["uPwd"] = password });

    [Fact]
    public void An_account_of_a_device_gets_a_name_once_and_stays_the_same_after_a_restart()
    {
        int id = Ask("quickRegister", new() { ["IMEI"] = "device" }).Id;
        Assert.Equal(id, Ask("quickRegister", new() { ["IMEI"] = "device" }).Id);
        JsonObject Bind(string name) => new() { ["uid"] = $"{id}", ["uName"] = name, ["uPwd"] = "secret1" };
        Assert.Equal((0, id), Ask("bindUser", Bind("anna")));
        // The account already has the name anna, so a second one is refused.
        Assert.Equal(13, Ask("bindUser", Bind("thief")).Code);
        Restart();
        Assert.Equal((0, id), Login("Anna", "secret1"));
        // Once named, the account no longer answers to its device, which gets a new one.
        Assert.NotEqual(id, Ask("quickRegister", new() { ["IMEI"] = "device" }).Id);
    }

    [Fact]
    public void The_oldest_accounts_that_nobody_uses_make_room()
    {
        int Device(int number) => Ask("quickRegister", new() { ["IMEI"] = $"device {number}" }).Id;
        int[] ids = [.. Enumerable.Range(0, 2).Select(Device)];
        var client = new PracticeClient(World);
        // Signing in and creating a hero puts the first account to use; the second stays idle.
        client.Send(Module_1.write_1_1($"channel_{ids[0]}", "", 0, "", "", 0, [], 0));
        client.Send(Module_1.write_1_3("Anna", 1, 1, 0, 0, 0, 0, 0, 1, ""));
        // ToArray makes the 1000 devices, numbers 2 to 1001, one after the other, so the last id
        // is the newest.
        int last = Enumerable.Range(2, 1000).Select(Device).ToArray()[^1];
        // Device 0 still has its old id. Device 1 has lost its account and gets the next free id,
        // last + 1.
        Assert.Equal((ids[0], last + 1), (Device(0), Device(1)));
    }

    [Fact]
    public void Refusals_have_their_codes()
    {
        Assert.Equal(0, Register("anna", "secret1").Code);
        // In the order of the calls: 8 for a taken name, 6 for the name "a", 7 for the password
        // "four", 9 for an unknown name, 12 for a wrong password, 2 for an empty one, 3 for a
        // forged key, 19 for a wrong old password.
        int[] codes =
        [
            Register("anna", "secret1").Code, Register("a", "secret1").Code, Register("bert", "four").Code, Login("nobody", "secret1").Code,
            Login("anna", "wrong1").Code, Login("anna", "").Code, Ask("login", new() { ["uName"] = "anna", ["uPwd"] = "secret1" }, key: "forged").Code,
            Ask("changePwd", new() { ["uid"] = "10001", ["uOldPwd"] = "wrong1", ["uNewPwd"] = "secret2" }).Code,
        ];
        Assert.Equal([8, 6, 7, 9, 12, 2, 3, 19], codes);
        // 10001 is the id of anna, the first account registered in this test.
        Assert.Equal(0, Ask("changePwd", new() { ["uid"] = "10001", ["uOldPwd"] = "secret1", ["uNewPwd"] = "secret2" }).Code);
        Assert.Equal(0, Login("anna", "secret2").Code);
    }
}
