/*
 * Draws the personal ranking and, above it, the player's own place and score. Opening shows what
 * the model holds, and UPDATE_RANK_INFO draws it again through ShowList. WithRealm also serves the
 * guild windows: while the cross-server function is open it puts the coloured server name before a
 * name, otherwise it returns the name unchanged.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Who has scored most against the lord.</summary>
public sealed class ChallengeSoloRankView : BaseView<ChallengeSoloRankView>
{
    const string Mine = "[c=good]", OtherRealm = "[d248fa]";

    [Child("lab_rank")]       UILabel lab_rank;
    [Child("lab_score")]      UILabel lab_score;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    List<PChallengeLordRankRole> cacheList = [];
    /// <summary>The next list that has lines begins at its top.</summary>
    bool frist = true;

    public override void RegisterUpdateHandler() => Listen(ChallengeTheLordsModel.Instance, DataUpdated);

    public override void HandleAfterOpenView() => ShowList(restSV: true);

    public override void DataUpdated(object sender, int code)
    {
        // The flag, not a plain true, is passed so that a player who has scrolled down is not
        // thrown back by each new answer.
        if (code == ChallengeTheLordsModel.UPDATE_RANK_INFO) ShowList(frist);
    }

    void ShowList(bool restSV)
    {
        cacheList = ChallengeTheLordsModel.Instance.GetPersonRankList();
        if (restSV) sv_.ResetPosition();
        // Opened with an empty list, the window keeps the flag, and the first answer with lines
        // resets the scroll; the answer after that does not.
        if (cacheList.Count > 0) frist = false;
        grid_.Fill<SoloRankItem, PChallengeLordRankRole>(cacheList);
        // Looked up by name in personalInfo, apart from the ranking. Null means the player has no
        // line yet, and other wording is used.
        var own = ChallengeTheLordsModel.Instance.GetPersonRankInfo();
        lab_rank.text = own == null ? Word("ChallengeSoloRankView_300") : Word("ChallengeSoloRankView_100", own.rank);
        lab_score.text = own == null ? Word("ChallengeSoloRankView_400") : Word("ChallengeSoloRankView_200", own.score);
    }

    /// <summary>
    /// A new empty list is assigned because cacheList is the model's own list; clearing it would
    /// empty the ranking there too. The raised flag makes the next opening start afresh.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (frist, cacheList) = (true, []);
        base.HandleBeforeCloseView();
    }

    /// <summary>A name of another realm says where it comes from.</summary>
    internal static string WithRealm(uint serverId, string name) => WorldServerModel.Instance.IsActOpenDay(ChallengeTheLordsModel.CrossServer, true)
        ? $"{OtherRealm}{UILabel.Literal(WorldServerModel.Instance.GetServerName(serverId))}[-] {name}" : name;

    sealed class SoloRankItem : UIEntry<PChallengeLordRankRole>
    {
        const int Medals = 3;

        [Child("mine")]     SceneObject mine;
        [Child("rank")]     UILabel rank;
        [Child("sp_rank")]  UISprite sp_rank;
        [Child("name")]     UILabel name;
        [Child("family")]   UILabel family;
        [Child("score")]    UILabel score;
        [Child("sp_job")]   UISprite sp_job;
        [Child("sp_title")] UISprite sp_title;

        protected override void Show()
        {
            // The name decides whether a line is the player's own, and with it both the marker and
            // the colour.
            bool own = data.roleName == MeVo.instance.Name;
            string color = own ? Mine : "";
            mine.Active = own;
            // Rank 2 shows a sprite and no text, rank 4 text and no sprite, rank 0 neither.
            rank.text = data.rank > Medals ? Word("ChallengeSoloRankView_500", data.rank) : "";
            sp_rank.spriteName = data.rank is > 0 and <= Medals ? UIUtils.GetRankSpriteName((byte)data.rank) : "";
            // The colour goes inside WithRealm, so it marks the player's name while the realm
            // before it keeps its own colour.
            name.text = WithRealm(data.serverId, color + UILabel.Literal(data.roleName));
            family.text = color + UILabel.Literal(GuildMode.GetGuildNameIcon(data.guildName).name);
            score.text = $"{color}{data.score:N0}";
            sp_job.spriteName = VoUtils.GetJobSpName(data.job);
            PowerTitle.Show(sp_title, data.fpTitle);
        }
    }
}
