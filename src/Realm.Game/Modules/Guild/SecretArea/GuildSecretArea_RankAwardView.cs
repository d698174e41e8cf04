/*
 * Frames five pages, three rankings and two lists of awards, behind a column of toggles. Init ties
 * each page to its toggle in the page host, and opening the view hands over to the host. The pages
 * fetch and fill themselves; this view holds none of their data.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>The rankings of the secret area's event, and what they bring.</summary>
public sealed class GuildSecretArea_RankAwardView : BaseView<GuildSecretArea_RankAwardView>
{
    public override string url => "UI/Guild/GuildSecretArea_RankAwardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsLazyUI => true;

    [Child("wid_mask")]                             Button wid_mask;
    [Child("go_root/btn_close")]                    Button btn_close;
    [Child("go_root/go_child")]                     PageHost go_child;
    [Child("go_root/grid_funcs/btn_personRank")]    UIToggle btn_personRank;
    [Child("go_root/grid_funcs/btn_guildRank")]     UIToggle btn_guildRank;
    [Child("go_root/grid_funcs/btn_guildContribute")] UIToggle btn_guildContribute;
    [Child("go_root/grid_funcs/btn_personAward")]   UIToggle btn_personAward;
    [Child("go_root/grid_funcs/btn_guildAward")]    UIToggle btn_guildAward;

    public override void Init()
    {
        // A tap on the mask around the window does the same as the close button.
        wid_mask.onClick = btn_close.onClick = OnClickClose;
        // The pairing of page and toggle exists only in these calls, so a further page needs both
        // a toggle field and a call here.
        go_child.Add<GuildSecretArea_PersonRankView>(btn_personRank);
        go_child.Add<GuildSecretArea_GuildRankView>(btn_guildRank);
        go_child.Add<GuildSecretArea_GuildContributeView>(btn_guildContribute);
        go_child.Add<GuildSecretArea_PersonAwardView>(btn_personAward);
        go_child.Add<GuildSecretArea_GuildAwardView>(btn_guildAward);
    }

    /// <summary>
    /// Runs at each opening of the view, whereas the pages are added in Init.
    /// </summary>
    public override void HandleAfterOpenView() => go_child.Open();
}
