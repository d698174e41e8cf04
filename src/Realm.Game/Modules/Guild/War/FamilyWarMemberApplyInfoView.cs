/*
 * Feeds the shared applications page with the members of the player's guild: request 55_8 fetches
 * the list and Update_55_8 tells that it came.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>The members of the player's guild who are in the war.</summary>
public sealed class FamilyWarMemberApplyInfoView : WarApplicationsPage<FamilyWarMemberApplyInfoView>
{
    protected override int ListCame => FamilyWarModel.Update_55_8;
    protected override List<PGuildWarApply>? Applications => FamilyWarModel.Instance.GetMemberApplyList();
    protected override void FetchPage() => FamilyWarControl.Instance.Request_55_8();
    protected override void Fill(UIGrid grid, List<PGuildWarApply> list) => grid.Fill<MemberLine, PGuildWarApply>(list);

    sealed class MemberLine : WarApplicationRow
    {
        /// <summary>
        /// The player's own line is found by comparing names, and a member's name is shown whole.
        /// </summary>
        protected override void Show() => ShowLine(data.name == MeVo.instance.Name, data.name);
    }
}
