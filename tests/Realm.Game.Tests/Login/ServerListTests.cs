/*
 * Checks how SelectServerMode sorts server elements into areas and groups, which server it
 * proposes, and how it finds the servers where the account has roles. The tests build elements
 * with Server or Servers, hand them to SetServerListInfo and read the result back. The mode is a
 * singleton, so the constructor clears it before each test; otherwise servers of one test would
 * show up in the next.
 */
using System.Xml.Linq;
using Realm.Game.Login;

namespace Realm.Game.Tests.Login;

public sealed class ServerListTests
{
    readonly SelectServerMode servers;

    public ServerListTests()
    {
        Platform.Start();
        // A fixed seed makes a random pick among servers repeat from run to run.
        Platform.Random = new Random(2);
        SelectServerMode.Instance.Clear();
        servers = SelectServerMode.Instance;
    }

    static XElement Server(int id, int state = ServerInfo.SERVER_STATE_NORMAL) => XElement.Parse(
        $"<server id='{id}' show_id='{id}' name='S{id}' ip='127.0.0.1' port='1' state='{state}' state_desc='' open_time='' to_last='0'/>");

    static XElement[] Servers(int count) => [.. Enumerable.Range(1, count).Select(id => Server(id))];

    /// <summary>
    /// The number after the underscore is where the area begins, 1 if left out: "3_5" with six
    /// servers leaves servers 5 and 6. A number after the dollar sign replaces the area, so "3_1$7"
    /// fills area 7.
    /// </summary>
    [Theory]
    [InlineData("3_5", 3, 5, 2)]
    [InlineData("3_1$7", 7, 1, 6)]
    [InlineData("", 0, 1, 6)]
    [InlineData("4", 4, 1, 6)]
    public void A_part_of_the_list_says_where_it_begins_and_which_area_it_is(string spec, int area, int first, int count)
    {
        servers.SetServerListInfo(Servers(6), spec, false);
        Assert.Equal((first, count), (servers.GetAreaServerList(area)![0].Id, servers.GetAreaServerList(area)!.Count));
    }

    [Fact]
    public void Damaged_entries_and_double_ones_are_left_out()
    {
        // Three kinds of bad entry: one without a name, one whose port is no number, and one with
        // an id already taken, where the first comer stays.
        var nameless = Server(2);
        nameless.Attribute("name")!.Remove();
        var odd = Server(3);
        odd.SetAttributeValue("port", "many");
        var twin = Server(1);
        twin.SetAttributeValue("name", "twin");
        servers.SetServerListInfo([Server(1), nameless, odd, twin, Server(4)], "", true);
        Assert.Equal(["S1", "S4"], servers.serverList.Values.Select(server => server.Name));
    }

    [Fact]
    public void Servers_are_grouped_by_thirty_and_the_best_kind_is_proposed()
    {
        servers.SetServerListInfo(Servers(61), "", true);
        // Groups count from 0: group 1 holds servers 31 to 60, group 2 only server 61, and group 3
        // is empty rather than null.
        Assert.Equal((30, 1, 0), (servers.GetAreaServerList(0, 1)!.Count, servers.GetAreaServerList(0, 2)!.Count, servers.GetAreaServerList(0, 3)!.Count));
        Assert.Null(servers.GetRecomServer());
        servers.SetServerListInfo([Server(70, ServerInfo.SERVER_STATE_NEW), Server(71, ServerInfo.SERVER_STATE_NEW), Server(72, ServerInfo.SERVER_STATE_REC)], "", true);
        // Ten tries, because one draw could hit 72 by luck. A recommended server goes before new
        // ones, though the recommended list holds both kinds.
        for (int i = 0; i < 10; i++) Assert.Equal(72, servers.GetDefaultServer()!.Id);
        Assert.Equal([70, 71, 72], servers.GetRecommendServerList()!.Select(server => server.Id));
    }

    [Fact]
    public void The_accounts_servers_are_found_by_the_number_that_players_know_and_asked_for_again_with_a_new_list()
    {
        servers.SetServerListInfo(Servers(40), "", true);
        // 1200035 leads to server 35 by its last digits; 99 fits none of the forty servers and is
        // left out.
        servers.SetLoginServers([new() { serv_id = 1200035, name = "Ada" }, new() { serv_id = 99, name = "Bo" }]);
        Assert.Equal((35, "Ada", true), (Assert.Single(servers.GetMyRoleServerList()!).Id, servers.GetServerRoleInfo(35)!.name, servers.GetLoginServerInfo));
        // Clearing must also drop the mark that the account's servers are known, or they would not
        // be asked for with the new list.
        servers.ClearData();
        servers.SetServerListInfo(Servers(40), "", true);
        Assert.False(servers.GetLoginServerInfo);
    }
}
