namespace Realm.Game.Modules.Equipment.Worn;

/// <summary>Item cells that stand for places on the body: the block "bodycell".</summary>
public static class WornCells
{
    /// <summary>The cells of these columns, by the numbers that they are named after.</summary>
    public static void Collect(Dictionary<int, ItemContainer> cells, params ReadOnlySpan<SceneObject> columns)
    {
        foreach (var column in columns)
            foreach (var node in column.Children)
                cells[int.Parse(node.Name)] = node.Get<ItemContainer>()!.initContainer();
    }

    /// <summary>Empty, with the sign of its place and no marks; a click does nothing.</summary>
    public static void ShowVacant(this ItemContainer cell)
    {
        cell.Clear();
        cell.SetActive("place", true);
        foreach (string mark in (ReadOnlySpan<string>)["go_effect", "lab_limit", "go_lock", "refine", "jiantou"])
            cell.SetActive(mark, false);
        cell.Write("lab_name", "");
    }

    /// <param name="strengthened">What stands in its corner.</param>
    public static void ShowWorn(this ItemContainer cell, PGoods goods, string strengthened = "")
    {
        cell.equiptTipsState = EquiptTipsState.EquipListShow;
        cell.Show(goods);
        cell.SetActive("place", false);
        cell.labelTrans?.text = strengthened;
        cell.labelTrans?.Owner.Active = true;
    }

    /// <summary>An inherited piece shares the strengthening of the blood gear in its place.</summary>
    public static void ShowInherited(this ItemContainer cell, PGoods goods)
    {
        int level = BloodMode.Instance.GetBloodEquipStrenLv(goods.pos);
        cell.ShowWorn(goods, level == 0 ? "" : "+" + level);
        cell.SetActive("go_effect", true);
    }

    public static void ShowGrade(this ItemContainer cell, int grade, int highest)
    {
        var row = cell.FindInChild<UIGrid>("lvl")!;
        row.Owner.Active = true;
        var stars = VoUtils.GetGameObjList(row, highest)!;
        for (int i = 0; i < stars.Count; i++) stars[i].Get<UISprite>()!.spriteName = i < grade ? "xing_liang" : "xing_di";
    }

    public static void Write(this ItemContainer cell, string label, string text) => cell.FindInChild<UILabel>(label)!.text = text;
}
