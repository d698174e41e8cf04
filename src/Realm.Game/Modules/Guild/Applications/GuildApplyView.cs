/*
 * Lists the applicants to the player's guild and answers them all at once; GuildApplyItem answers
 * them singly. GuildMode owns the list, and this window redraws from it on opening and whenever
 * UPDATE_VERIFY_LIST is reported. Answers go to GuildMode too, so the rows follow its list and are
 * not edited here.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Who wants to join the guild.</summary>
public sealed class GuildApplyView : BaseView<GuildApplyView>
{
    public override string url => "UI/Guild/GuildApplyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsShowMoney => true;

    [Child("ScrolView/grid")]   UIGrid m_grid;
    [Child("none")]             EmptyNote nobody;
    [Child("btn_accept")]       Button m_acceptAll;
    [Child("btn_confuse")]      Button m_confuseAll;

    static GuildMode Mode => GuildMode.Instance;

    public override void Init() => (m_acceptAll.onClick, m_confuseAll.onClick) = (_ => DecideAll(true), _ => DecideAll(false));

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Its time would run out, and refuse somebody, while the player reads the list.
        GuildApplyShortCutMenuView.Instance.CloseView();
        // Draws what GuildMode already holds before asking it anew, so the window need not wait
        // for an update.
        UpdateMyGuildVerifyList();
        Mode.VerifyGuildList();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_VERIFY_LIST) UpdateMyGuildVerifyList();
    }

    public void UpdateMyGuildVerifyList()
    {
        var applicants = Mode.VerifyList;
        // Null and empty differ: an empty list shows the note, a null one does not. Both disable
        // the two buttons and leave the grid without rows.
        nobody.Show(applicants is { Count: 0 });
        m_acceptAll.isEnabled = m_confuseAll.isEnabled = applicants is { Count: > 0 };
        m_grid.Fill<GuildApplyItem, PGuildApplyMember>(applicants ?? []);
    }

    /// <summary>Each answer takes one of them off the list.</summary>
    static void DecideAll(bool accepted)
    {
        // Walks a copy, because removing an entry from a list during foreach makes the loop throw.
        foreach (var applicant in Mode.VerifyList?.ToArray() ?? []) Mode.Verify(applicant.id, accepted);
    }
}
