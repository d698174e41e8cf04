/*
 * Shows the closing guild ranking from the result message passed to OpenView, which stores and
 * sorts it before the window opens. HandleAfterOpenView then draws from msg. HasSpoils decides the
 * way out: with spoils btn_go is shown and the mask does not close the window, without them the
 * exit label is shown and the mask closes it.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>The challenge is over: how the guilds came out of it. Whose guild has won spoils goes on to the auction.</summary>
public sealed class ChallengeLeaderCompleteView : BaseView<ChallengeLeaderCompleteView>
{
    const int Auction = 401;
    const uint Activity = 108;

    public override string url => "UI/SuccussView/ChallengeLeaderCompleteView.assetbundle";
    public override Kind Kind => Kind.Window;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("bg/mask")]                Button mask;
    [Child("btn_go")]                 Button btn_go;
    [Child("lab_exit")]               UILabel lab_exit;
    [Child("go_rank/go_desc/lab_desc")] UILabel lab_desc;
    [Child("go_rank/list/sv_")]       UIScrollView sv_;
    [Child("go_rank/list/sv_/grid_")] UIGrid grid_;

    ChallengeLordResultMsg_127_14? msg;

    /// <summary>
    /// Without a message the comparison is false, so no spoils are assumed.
    /// </summary>
    bool HasSpoils => msg?.withGoods == 1;

    public override void OpenView(object? param)
    {
        // Another kind of parameter, null included, opens nothing and leaves the earlier message
        // in place.
        if (param is not ChallengeLordResultMsg_127_14 result) return;
        msg = result;
        // Sorts inside the message, lowest rank first; lines of equal rank keep the order in which
        // they came, as OrderBy is stable.
        result.guildRanks = [.. result.guildRanks.OrderBy(static line => line.rank)];
        OpenView();
    }

    public override void Init()
    {
        btn_go.onClick = OnGo;
        mask.onClick = _ => Leave();
        lab_desc.text = BaseDataMgr.instance.GetDataById<SysCrontabActivity>(Activity)?.des ?? "";
    }

    public override void HandleAfterOpenView()
    {
        // The window can also be opened without a result; it then closes at once, before
        // msg.guildRanks is read.
        if (msg == null)
        {
            CloseView();
            return;
        }
        (lab_exit.Owner.Active, btn_go.Owner.Active) = (!HasSpoils, HasSpoils);
        sv_.ResetPosition();
        grid_.Fill<GuildItem, PChallengeLordRankGuild>(msg.guildRanks);
    }

    /// <summary>Spoils are not to be missed: then only the button leads on.</summary>
    void Leave()
    {
        if (!HasSpoils) CloseView();
    }

    public override void OnEscape() => OnReturn();

    public override void OnReturn()
    {
        // The key is passed on to the button, where the mask would do nothing, so it still leads
        // out by way of the auction.
        if (HasSpoils) btn_go.PressByKey();
        else CloseView();
    }

    void OnGo(SceneObject go)
    {
        UIGuideConst.openByUIGuideID2(Auction);
        CloseView();
    }

    sealed class GuildItem : UIEntry<PChallengeLordRankGuild>
    {
        const int Medals = 3;
        const string Mine = "[c=good]";

        [Child("sp_rank")]   UISprite sp_rank;
        [Child("lab_rank")]  UILabel lab_rank;
        [Child("lab_guild")] UILabel lab_guild;
        [Child("lab_hurt")]  UILabel lab_hurt;

        protected override void Show()
        {
            string name = GuildMode.GetGuildNameIcon(data.guildName).name;
            // The length check keeps a player without a guild from matching a line with an empty
            // name. Guilds on two servers can share a name, so own asks for the server as well.
            // The name is coloured by own, the score by namesake.
            bool namesake = name.Length > 0 && name == MeVo.instance.guildName, own = namesake && data.serverId == MeVo.instance.serverId;
            // Ranks 1 to 3 get a sprite such as icon_lv2 and no number, rank 4 and beyond a number
            // and no sprite, and rank 0 neither.
            sp_rank.spriteName = data.rank is > 0 and <= Medals ? $"icon_lv{data.rank}" : "";
            lab_rank.text = data.rank > Medals ? $"{data.rank}" : "";
            lab_guild.text = ChallengeSoloRankView.WithRealm(data.serverId, (own ? Mine : "") + UILabel.Literal(name));
            lab_hurt.text = $"{(namesake ? Mine : "")}{data.score:N0}";
        }
    }
}
