/*
 * Lists the gifts of one tab and shows the chosen one on the stage. OpenView stores the tab and
 * the gift and caches the tab's rows, and HandleAfterOpenView builds the list from that cache. It
 * ends in OnGiftClick, the same path a player's click takes, which marks the row and draws the
 * gift. Each row's object is named after its gift's number, and that name leads from a clicked
 * object back to the gift. A click changes subType here, not the one in the window.
 */
namespace Realm.Game.Modules.Festivals.NewServer.Gifts;

/// <summary>The gifts of a tab, and the chosen one on its stage.</summary>
public sealed class NewServerLimitGift_1_CommonView : LimitGiftPage<NewServerLimitGift_1_CommonView>
{
    const string Pictures = "UI/Activity/texture/";
    const int GiftsOfATab = 3;

    /// <summary>Which of a gift's pictures is what.</summary>
    const int Name = 0, Icon = 1, ChosenIcon = 2, FirstAdvert = 3;

    [Child("temp_gift")]              SceneObject temp_gift;
    [Child("list/sv_gift/grid_gift")] UIGrid grid_gift;
    [Child("go_award/tex_ad_2")]      UITextureLoader tex_ad_2;
    [Child("go_award/tex_ad_3")]      UITextureLoader tex_ad_3;
    [Child("go_award/tex_ad_4")]      UITextureLoader tex_ad_4;

    int type, subType;
    List<SysGiftVo> cacheData = [];

    /// <summary>
    /// Found anew by number, so the button buys the row clicked last; a number that is not in the
    /// tab gives null and buys nothing.
    /// </summary>
    protected override SysGiftVo? Shown => Find(subType);

    SysGiftVo? Find(int gift) => cacheData.Find(row => row.type == gift);

    /// <param name="type">The tab.</param>
    /// <param name="subType">The gift to show. One of another tab gives way to the first that was not bought.</param>
    public void OpenView(int type, int subType)
    {
        (this.type, this.subType) = (type, subType);
        // Filled before the page opens, because HandleAfterOpenView builds its rows from it.
        cacheData = NewServerLimitGift_1View.Gifts.FindAll(gift => gift.opengift_type == type);
        // On tab 2 gift 7 is above 6 and gift 1 is below 3, so both are replaced. If all of the
        // tab is bought its first gift is taken, and an empty tab gives 0.
        if (subType > GiftsOfATab * type || subType < GiftsOfATab * (type - 1))
            this.subType = (cacheData.Find(static gift => !NewServerLimitGift_1View.IsBought(gift)) ?? cacheData.FirstOrDefault())?.type ?? 0;
        OpenView();
    }

    public override void HandleAfterOpenView() => ShowGiftInfo();

    void ShowGiftInfo()
    {
        foreach (var (i, (row, gift)) in VoUtils.GetGameObjList(grid_gift, temp_gift, cacheData.Count).Zip(cacheData).Index())
        {
            // OnGiftClick parses this name, so it must remain the bare number.
            row.Name = $"{gift.type}";
            row.Get<Button>()!.onClick = OnGiftClick;
            row.Find("sp_name")!.Get<UISprite>()!.spriteName = Picture(gift, Name);
            row.Find("tex_icon")!.Get<UITextureLoader>()!.Load(Pictures + Picture(gift, Icon));
            var ground = row.Find("tex_bg")!;
            // The second row has a ground of its own, and rows from the third on are mirrored by a
            // width of -1.
            ground.Get<UITextureLoader>()!.Load(Pictures + (i == 1 ? "db_diban1" : "db_diban"));
            ground.LocalScale = new(i >= 2 ? -1 : 1, 1, 1);
        }
        grid_gift.Reposition();
        // Catches a number that passed the range check in OpenView but has no row in this tab.
        if (Find(subType) == null) subType = cacheData.FirstOrDefault()?.type ?? 0;
        // Inactive children are passed over, since they are not part of the list now shown.
        if (grid_gift.Owner.Children.FirstOrDefault(row => row.Active && row.Name == $"{subType}") is { } chosen) OnGiftClick(chosen);
    }

    static string Picture(SysGiftVo gift, int which) => gift.show_icon?.ElementAtOrDefault(which) ?? "";

    void OnGiftClick(SceneObject go)
    {
        // A name that is no number becomes 0. If no gift has the number, the stage and the marks
        // stay as they are.
        subType = int.TryParse(go.Name, out int chosen) ? chosen : 0;
        if (Find(subType) is not { } gift) return;
        foreach (var row in grid_gift.Owner.Children)
        {
            if (!row.Active || !int.TryParse(row.Name, out int id) || Find(id) is not { } other) continue;
            // Each active row is loaded again, so the row chosen before gets its plain icon back.
            row.Find("tex_icon")!.Get<UITextureLoader>()!.Load(Pictures + Picture(other, other == gift ? ChosenIcon : Icon));
            row.Find("on")?.Active = other == gift;
        }
        // Pictures 3, 4 and 5 go to the three adverts in order.
        foreach (var (i, advert) in ((UITextureLoader[])[tex_ad_2, tex_ad_3, tex_ad_4]).Index()) advert.Load(Pictures + Picture(gift, FirstAdvert + i));
        ShowGift(gift);
    }
}
