using System.Globalization;
using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>The page of a publisher that signs players in: its address is signed by the client, and its answer by the page.</summary>
public sealed class LoginPage : PracticeFeature
{
    /// <summary>Clients have the same.</summary>
    public const string Secret = "0f1e2d3c4b5a69788796a5b4c3d2e1f0";

    const int LongestName = 24;

    protected internal override bool NeedsRules => false;

    protected override void Register() => World.Site.Page("/v2.0/luaSDKLogin", Answer);

    PageAnswer Answer(PageRequest request)
    {
        string again = request["logOut"].Length > 0 ? "&logOut=" + request["logOut"] : "";
        if (request["sign"] != Signature.Of($"game_id={request["game_id"]}&idfa={request["idfa"]}{again}{Secret}")) return new(403, "text/plain", []);
        if (!request.Form.TryGetValue("account", out string? account)) return PageAnswer.Text("Practice accounts");
        if (account.Length is 0 or > LongestName || account.Any(char.IsControl)) return new(400, "text/plain", []);
        string time = World.Timestamp.ToString(CultureInfo.InvariantCulture);
        return PageAnswer.Text(Uri.EscapeDataString(JsonSerializer.Serialize(
            new { user_id = account, time, random_str = Signature.Of(account + time + Secret), inner_extra = "practice" })));
    }
}
