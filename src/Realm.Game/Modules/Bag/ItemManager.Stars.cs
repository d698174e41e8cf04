namespace Realm.Game.Modules.Bag;

// Stars in the upper left corner of a cell.
public sealed partial class ItemManager
{
    const int MostSingleStars = 5;

    /// <summary>Colours of the stars of blood equipment by their place, and how bright by their value.</summary>
    static readonly string[] slotStars = ["t_y", "t_l", "t_s", "t_s", "t_s"];

    public void CloseStarObj(SceneObject obj)
    {
        Show(obj, ItemContainer.IC_STAR, false);
        // The next item may have stars of a kind that writes no number.
        SetText(obj, ItemContainer.IC_STAR, "");
    }

    /// <summary>The stars of a pet.</summary>
    public void SetItemStar(SceneObject item, SceneObject grid, int count)
    {
        if (grid.Get<UIGrid>() is not { } row || VoUtils.GetGameObjList(row, count) is not { } stars) return;
        grid.LocalPosition = new(-32, -32, 0);
        foreach (var star in stars) star.Get<UISprite>()?.SetCommon("star02");
        row.Reposition();
    }

    /// <summary>Up to five stars stand in a row; more are one star with their number.</summary>
    public void SetEquipStar(SceneObject item, int star)
    {
        if (item.Find(ItemContainer.IC_STAR) is not { } grid || grid.Get<UIGrid>() is not { } row) return;
        var number = grid.GetOrAdd<UILabel>();
        (number.pictureFont, number.fontSize) = ("ImgFont", 22);
        bool many = star > MostSingleStars;
        foreach (var one in VoUtils.GetGameObjList(row, many ? 1 : star, reposition: !many) ?? []) one.Get<UISprite>()?.SetCommon("star");
        grid.LocalPosition = many ? new(-33, 28, 0) : new(-32, 33, 0);
        number.text = many ? "xj_" + star : "";
        if (many && grid.Child(0) is { } first) first.LocalPosition = new(17, 3.5f, 0);
    }

    /// <summary>A star for each filled place, in the colour of the place.</summary>
    public void SetEquipStar(SceneObject _item, uint[] star)
    {
        if (_item.Find(ItemContainer.IC_STAR) is not { } grid || grid.Get<UIGrid>() is not { } row) return;
        if (star.Length != slotStars.Length)
        {
            grid.Active = false;
            return;
        }
        int used = 0;
        for (int i = 0; i < star.Length; i++)
        {
            if (star[i] == 0) continue;
            if ((grid.Child(used) ?? Tools.addChild(grid, grid.Child(0), 0)) is not { } one) return;
            one.Active = true;
            one.Name = used++.ToString(System.Globalization.CultureInfo.InvariantCulture);
            one.Get<UISprite>()?.SetCommon(slotStars[i] + star[i] switch { 1 => "", 2 => "_2", _ => "_3" });
        }
        for (int i = used; i < grid.ChildCount; i++) grid.Children[i].SetActive_EX(false);
        grid.LocalPosition = new((star.Length - used) * row.cellWidth - 32, 32, 0);
        row.Reposition();
    }
}
