/*
 * Feeds the shared applications page with guilds: request 55_9 fetches the list, Update_55_9 tells
 * that it came, and GuildLine draws each entry with its applyNum.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>The guilds that are in the war.</summary>
public sealed class FamilyWarGuildApplyInfoView : WarApplicationsPage<FamilyWarGuildApplyInfoView>
{
    protected override int ListCame => FamilyWarModel.Update_55_9;
    protected override List<PGuildWarApply>? Applications => FamilyWarModel.Instance.GetGuildApplyList();
    protected override void FetchPage() => FamilyWarControl.Instance.Request_55_9();
    protected override void Fill(UIGrid grid, List<PGuildWarApply> list) => grid.Fill<GuildLine, PGuildWarApply>(list);

    sealed class GuildLine : WarApplicationRow
    {
        [Child("lab_num")] UILabel lab_num;

        protected override void Show()
        {
            bool isOwn = FamilyWarModel.IsOwn(data.name);
            // The listed name carries the flag too, so GetGuildNameIcon takes out the bare name to
            // show; IsOwn does the same before it compares.
            ShowLine(isOwn, GuildMode.GetGuildNameIcon(data.name).name);
            lab_num.text = $"{Color(isOwn)}{data.applyNum}";
        }
    }
}
