namespace Realm.Game.Modules.Guild;

/// <summary>The page of what one can do for the guild each day, and of its common evenings.</summary>
public sealed class GuildActivityView : BaseView<GuildActivityView>
{
    public const int SignIn = 1, Prayer = 2, Quest = 3, SecretArea = 4;
    const int Always = int.MaxValue;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("ScrolView")]        UIScrollView scrollView;
    [Child("ScrolView/grid")]   UIGrid grid;

    static GuildMode Mode => GuildMode.Instance;

    /// <summary>The table also holds what the guild does for its members, which has a page of its own.</summary>
    static List<SysGuildListVo> Rows => BaseDataMgr.instance.GetDataListByType<SysGuildListVo>().FindAll(static row =>
        !GuildBenefitView.IsBenefit(row) && (row.id != SecretArea || OpenLevelLimitManager.CheckOpenState(GuildMode.SAreaFunction)));

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateLuckDiceHandle);

    public override void HandleAfterOpenView()
    {
        GuildControl.Instance.Request_8_85();
        UpdateActivityItems();
        scrollView.ResetPosition();
        // Whoever has seen the page needs no dot for the prayers any more.
        Mode.openActivityView = true;
        // Only the secret area tells a time.
        Opening.Repeat(1, 1, Always, static () => Instance.UpdateActivityItem(SecretArea));
    }

    public void UpdateLuckDiceHandle(object sender, int type)
    {
        switch (type)
        {
            case GuildMode.UPDATE_QIFU: UpdateActivityItem(Prayer); break;
            case GuildMode.UPDATE_STATE: UpdateActivityItem(SignIn); break;
            case GuildMode.UPDATE_SArea_Open: UpdateActivityItems(); break;
            case GuildMode.UPDATE_INFO_SAREA: UpdateActivityItem(SecretArea); break;
        }
    }

    void UpdateActivityItems() => grid.Fill<GuildActivityItem, SysGuildListVo>(Rows);

    void UpdateActivityItem(int id)
    {
        if (grid.Get<UIList>() is not { } list) return;
        for (int i = 0; i < list.Count; i++)
            if (list.Entry(i)?.Entry<GuildActivityItem, SysGuildListVo>() is { } item && item.data.id == id) item.SetInfo(item.data);
    }
}
