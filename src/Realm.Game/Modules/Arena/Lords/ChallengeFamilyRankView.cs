/*
 * Draws the guild ranking held by ChallengeTheLordsModel. Opening shows what the model already
 * has, and UPDATE_RANK_INFO draws it again when the server answers. Both go through ShowList,
 * which takes the player's guild out of the list and gives its line to ShowOwn.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>How the guilds stand against the lord. The player's own has a line of its own above the list.</summary>
public sealed class ChallengeFamilyRankView : BaseView<ChallengeFamilyRankView>
{
    [Child("lab_rank")]               UILabel lab_rank;
    [Child("lab_score")]              UILabel lab_score;
    [Child("list/sv_")]               UIScrollView sv_;
    [Child("list/sv_/grid_")]         UIGrid grid_;
    [Child("go_self/lab_self_name")]   UILabel lab_self_name;
    [Child("go_self/lab_self_family")] UILabel lab_self_family;
    [Child("go_self/lab_self_score")]  UILabel lab_self_score;
    [Child("go_self/lab_self_num")]    UILabel lab_self_num;
    [Child("go_self/lab_self_rank")]   UILabel lab_self_rank;

    List<PChallengeLordRankGuild> cacheList = [];
    /// <summary>The place of the player's guild in the list; -1 for none.</summary>
    int selfIndex = -1;
    /// <summary>
    /// Stays true until a list with lines has been drawn, so that list starts at the top and later
    /// updates leave the player's scroll position alone.
    /// </summary>
    bool frist = true;

    /// <summary>
    /// Takes the name part of what GetGuildNameIcon returns, the form that is compared with MeVo's
    /// guildName.
    /// </summary>
    static string NameOf(PChallengeLordRankGuild guild) => GuildMode.GetGuildNameIcon(guild.guildName).name;

    public override void RegisterUpdateHandler() => Listen(ChallengeTheLordsModel.Instance, DataUpdated);

    public override void HandleAfterOpenView() => ShowList(restSV: true);

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChallengeTheLordsModel.UPDATE_RANK_INFO) ShowList(frist);
    }

    void ShowList(bool restSV)
    {
        cacheList = ChallengeTheLordsModel.Instance.GetGuildRankList();
        if (restSV) sv_.ResetPosition();
        // An empty list leaves the flag up: if the window opens before the server has answered,
        // the answer still resets the scroll.
        if (cacheList.Count > 0) frist = false;
        // Guild id 0 means no guild, so names are not compared at all. FindIndex also gives -1
        // when the guild is not in the ranking.
        selfIndex = MeVo.instance.guildId == 0 ? -1 : cacheList.FindIndex(static line => NameOf(line) == MeVo.instance.guildName);
        // The own line comes from guildInfo, not from the ranking, so it can be shown even when
        // the guild has no place in the list.
        ShowOwn(ChallengeTheLordsModel.Instance.GetGuildRankInfo());
        // With selfIndex 2 the third line is left out; -1 equals no index, so the whole list
        // stays.
        grid_.Fill<FamilyRankItem, PChallengeLordRankGuild>([.. cacheList.Where((_, index) => index != selfIndex)]);
    }

    /// <summary>
    /// Null blanks the five labels under go_self and picks other wording for the two above them.
    /// </summary>
    void ShowOwn(PChallengeLordRankGuild? own)
    {
        lab_self_name.text = own == null ? "" : ChallengeSoloRankView.WithRealm(own.serverId, UILabel.Literal(NameOf(own)));
        lab_self_family.text = own == null ? "" : ChallengeSoloRankView.WithRealm(own.serverId, UILabel.Literal(own.guildOwnerName));
        (lab_self_num.text, lab_self_score.text, lab_self_rank.text) = own == null ? ("", "", "") : ($"{own.memberNum}", $"{own.score:N0}", $"{own.rank}");
        lab_rank.text = own == null ? Word("ChallengeFamilyRankView_300") : Word("ChallengeFamilyRankView_100", own.rank);
        lab_score.text = own == null ? Word("ChallengeFamilyRankView_400") : Word("ChallengeFamilyRankView_200", own.score);
    }

    /// <summary>
    /// The list is replaced rather than cleared, because cacheList is the same list object that the
    /// model holds.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (frist, cacheList) = (true, []);
        base.HandleBeforeCloseView();
    }

    sealed class FamilyRankItem : UIEntry<PChallengeLordRankGuild>
    {
        [Child("rank")]   UILabel rank;
        [Child("name")]   UILabel name;
        [Child("family")] UILabel family;
        [Child("score")]  UILabel score;
        [Child("num")]    UILabel num;

        protected override void Show()
        {
            rank.text = Word("ChallengeFamilyRankView_1100", data.rank);
            name.text = ChallengeSoloRankView.WithRealm(data.serverId, Word("ChallengeFamilyRankView_700", UILabel.Literal(NameOf(data))));
            family.text = ChallengeSoloRankView.WithRealm(data.serverId, Word("ChallengeFamilyRankView_800", UILabel.Literal(data.guildOwnerName)));
            score.text = Word("ChallengeFamilyRankView_900", data.score);
            num.text = Word("ChallengeFamilyRankView_1000", data.memberNum);
        }
    }
}
