/*
 * Guards against two buttons of the main screen carrying the same icon for different things. It
 * gathers the buttons below the named places, groups them by the sprite of their icon and fails
 * with the names that share one, unless a row of same allows it.
 */
namespace Realm.Game.Tests.Hud;

public sealed class SignTests : CaseTest
{
    /// <summary>Two ways to one thing.</summary>
    static readonly string[][] same =
    [
        ["btn_marry", "btn_wedding"], ["btn_friend", "addFriendTips"], ["btn_zongpai", "NoGouldTips"], ["btn_act_62", "TeamInvitationTips"],
        ["btn_HangUp", "OffHookTips"], ["btn_dungeonBoss", "GouldBossTips"], ["btn_chat", "btn_guildChat"], ["btn_sound1", "btn_sound2", "btn_sound3"],
    ];

    [Fact]
    public void Each_sign_of_the_main_screen_means_one_thing()
    {
        var screen = Show("MainView");
        string[] places = ["topright", "bottomright", "bottom", "right", "BallonTool"];
        // A button below two of the places is found twice, which Distinct undoes.
        var signs = places.SelectMany(place => MainView.Instance.gameObject!.AllBelow<Button>(includeInactive: true)
            // The ways to grow are rows of a list.
            .Where(button => Above(button.Owner).Any(node => node.Name == place) && Above(button.Owner).All(node => node.Name != "tips" && !node.Name.Contains("Battle"))))
            .Distinct().Select(button => (button.Owner.Name, Sign: button.Owner.Find("icon")?.Get<UISprite>()?.spriteName))
            .Where(button => button.Sign is { Length: > 0 } && !button.Name.EndsWith("(Clone)")).ToList();
        // Without this, a search that finds nothing would pass.
        Assert.True(signs.Count > 50, $"{signs.Count} buttons have a sign");
        // One row has to hold the whole group: three buttons with one sign need a row naming all
        // three.
        string shared = string.Join(", ", signs.GroupBy(button => button.Sign).Select(group => group.Select(button => button.Name).Distinct().ToArray())
            .Where(names => names.Length > 1 && !same.Any(pair => names.All(pair.Contains))).Select(names => string.Join(" and ", names)));
        Assert.True(shared == "", shared);
    }

    /// <summary>
    /// Starts at the parent, so a button's own name is not tested against the places.
    /// </summary>
    static IEnumerable<SceneObject> Above(SceneObject node)
    {
        for (var at = node.Parent; at != null; at = at.Parent) yield return at;
    }
}
