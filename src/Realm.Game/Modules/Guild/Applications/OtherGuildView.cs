/*
 * Lists other guilds in a grid from GuildMode. Opening first sends for the list, then draws
 * whatever the mode already holds; the answer arrives as UPDATE_OTHERGUILD_LIST and draws it
 * again.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>The first guilds of this world, over the window from which one leads one's own.</summary>
public sealed class OtherGuildView : BaseView<OtherGuildView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("btn_return")]               Button btnReturn;
    [Child("content/ScrolView")]        UIScrollView applyListScrollView;
    [Child("content/ScrolView/grid")]   UIGrid applyListGrid;

    public override void Init()
    {
        btnReturn.onClick = OnClickClose;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void OpenView()
    {
        GuildMode.Instance.GetOtherGuildInfo(1, false);
        base.OpenView();
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => ShowGuilds();

    public override void DataUpdated(object sender, int code)
    {
        // The mode reports other changes through the same handler, and these must not throw the
        // list back to its start.
        if (code != GuildMode.UPDATE_OTHERGUILD_LIST) return;
        ShowGuilds();
        applyListScrollView.ResetPosition();
    }

    /// <summary>
    /// Before the first answer the list may be null, which gives an empty grid.
    /// </summary>
    void ShowGuilds() =>
        applyListGrid.Fill<GuildItem, GuildRow>((GuildMode.Instance.GuildOtherList?.list ?? []).ConvertAll(static guild => new GuildRow(guild, false)));
}
