/*
 * Answers the pages that a client asks before it enters the world. The server list and the list of
 * an account's characters are built anew from World at each request, so a change of its closing
 * text shows at the next fetch. The other pages give answers that do not depend on the state of
 * the world.
 */
using System.Xml.Linq;

namespace Realm.Practice.Features;

/// <summary>
/// The pages that the client asks on its way in: the list of servers, which holds this world alone, the authentication, which knows
/// everybody.
/// </summary>
public sealed class WebServices : PracticeFeature
{
    const int Recommended = 2, Closed = 4;

    protected internal override bool NeedsRules => false;

    protected override void Register()
    {
        World.Site.Branch("/server_list", _ => PageAnswer.Text(Servers(), "text/xml"));
        World.Site.Page("/auth", Authenticate);
        World.Site.Page("/myserver", OwnServers);
        World.Site.Page("/test_mode", _ => PageAnswer.Text("ok"));
        World.Site.Page("/client_error_msg", _ => PageAnswer.Text("ok"));
    }

    string Servers()
    {
        // An empty text means open. The same text goes out as state_desc, so setting it both
        // closes the server in the list and gives the reason.
        bool open = World.ClosedText.Length == 0;
        var list = new XElement("serverList",
            new XElement("product", new XElement("server",
                new XAttribute("id", Heroes.ServerId), new XAttribute("show_id", Heroes.ServerId), new XAttribute("name", "Practice World"),
                new XAttribute("ip", World.Address.Host), new XAttribute("port", World.Address.Port),
                new XAttribute("state", open ? Recommended : Closed),
                new XAttribute("state_desc", World.ClosedText), new XAttribute("open_time", World.Start.ToString("yyyy-MM-dd HH:mm")),
                new XAttribute("to_last", 1))),
            new XElement("dev"),
            new XElement("config", new XElement("tab", new XAttribute("name", "Servers 1 to 30"))));
        // An XElement turns into text without an XML declaration, so that is put in front by hand.
        return $"<?xml version=\"1.0\" encoding=\"utf-8\"?>\n{list}";
    }

    /// <summary>Everybody is who they say they are: this world hears its own machine only.</summary>
    static PageAnswer Authenticate(PageRequest request) =>
        PageAnswer.Json(new { result = 1, accname = request["accname"], cm = 0, ticket_common = "practice" });

    /// <summary>
    /// Only the hero seen last is named: one seen today wins over one seen yesterday. If there is
    /// none, data is an empty list and result is still 0.
    /// </summary>
    PageAnswer OwnServers(PageRequest request) => PageAnswer.Json(new
    {
        result = 0,
        data = World.Heroes.Of(request["accname"]).Select(hero => hero.Character).OrderByDescending(one => one.LastSeen)
            .Select(character => new
        {
            serv_id = Heroes.ServerId, name = character.Name, lvl = character.Level, sex = character.Sex, job = character.Job,
            turn_lvl = 0, custom_icon = "",
        }).Take(1),
    });
}
