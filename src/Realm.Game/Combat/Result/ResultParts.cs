namespace Realm.Game.Combat.Result;

/// <summary>
/// The beat of a countdown: true once a second. Windows count differently, so each says by which clock, and keeps its own number.
/// </summary>
public sealed class SecondBeat(bool byRealTime)
{
    double last = double.NegativeInfinity;

    double Now => byRealTime ? Platform.Clocks.Real : Platform.Clocks.Game;

    /// <summary>The next beat comes in a second; without this the first one comes at once.</summary>
    public void Restart() => last = Now;

    public bool IsDue()
    {
        if (Now - last < 1) return false;
        last = Now;
        return true;
    }
}

/// <summary>One of the goods that a fight has earned.</summary>
public sealed class ResultCell : UIEntry<(uint Goods, ulong Count, bool HasTips)>
{
    /// <summary>A row of more than so many begins at the left and scrolls.</summary>
    const int Centred = 7;

    /// <summary>Fills the grid of a scroll view with one row.</summary>
    public static void ShowRow(UIGrid grid, IEnumerable<(uint Goods, ulong Count)> goods, bool hasTips, int centred = Centred)
    {
        List<(uint, ulong, bool)> row = [.. goods.Select(one => (one.Goods, one.Count, hasTips))];
        grid.Owner.GetOrAdd<UIList>().recycle = ArrangeRow(grid, row.Count, centred);
        grid.Fill<ResultCell, (uint, ulong, bool)>(row);
    }

    /// <summary>Centres a short row in its scroll view. True for one that is too long for that.</summary>
    public static bool ArrangeRow(UIGrid grid, int count, int centred = Centred)
    {
        var room = grid.Owner.Parent?.Get<UIScrollView>()?.panel;
        bool overflows = count > centred;
        grid.maxPerLine = 0;
        grid.arrangement = overflows ? GridArrangement.Horizontal : GridArrangement.HorizontalCentered;
        if (room != null)
            grid.Owner.LocalPosition = new(overflows ? (grid.cellWidth - room.GetViewSize().X) / 2 : 0, room.baseClipRegion.Y, 0);
        return overflows;
    }

    /// <summary>For a cell that its window has copied by itself.</summary>
    public static void Show(SceneObject cell, uint goods, ulong count, bool hasTips)
    {
        var item = cell.Find("item")!.GetOrAdd<ItemContainer>();
        item.Show(goods, count);
        item.isCanShowTips = hasTips;
        if (!hasTips) item.onClick = null;
        cell.Find("name")?.Get<UILabel>()?.text = GoodsConst.GetItemColorName(item.MyName, item.MyColor);
    }

    protected override void Show() => Show(node, data.Goods, data.Count, data.HasTips);
}

/// <summary>What one of a side has dealt and taken, as a share of all that the side has.</summary>
public sealed class DamageRow : UIEntry<(DisplayVo Actor, float MaxAtt, float MaxDef)>
{
    [Child("iconBg")] UISprite iconBg;
    [Child("icon")]   UISprite icon;
    [Child("name")]   UILabel name;
    [Child("att")]    UISlider att;
    [Child("def")]    UISlider def;

    /// <summary>An actor, and below a player its pets of the duel.</summary>
    public static void SetPlayer(DisplayVo? actor, UIGrid grid)
    {
        List<DisplayVo> side = actor == null ? [] : [actor, .. (actor as PlayerVo)?.SoloMapPetList ?? []];
        var (maxAtt, maxDef) = (side.Sum(one => one.CacheDamageVo.Att), side.Sum(one => one.CacheDamageVo.Def));
        grid.Fill<DamageRow, (DisplayVo, float, float)>(side.ConvertAll(one => (one, maxAtt, maxDef)));
    }

    protected override void Show()
    {
        string? called = (data.Actor as BaseRoleVo)?.Name;
        iconBg.SetCommon("frame_item_b1");
        icon.spriteName = "";
        switch (data.Actor)
        {
            case PetVo { SysPet: { } pet }:
                called = pet.name;
                icon.SetItemIcon(pet.head_icon);
                iconBg.SetBg((int)pet.quality);
                break;
            case PlayerVo player:
                icon.SetHeadIcon(player.custom_icon ?? "", player.job, player.sex, player.ChangeJobLevel);
                break;
            case MonsterVo { SysMonsterVO: { } monster }:
                called = string.IsNullOrEmpty(called) ? monster.name : called;
                (icon.atlas, icon.spriteName) = (AtlasManager.Instance.GetAtlas("MonsterHeadAtlas"), $"{monster.icon}");
                break;
        }
        name.SetLiteral(called ?? "");
        ShowShare(att, data.Actor.CacheDamageVo.Att, data.MaxAtt);
        ShowShare(def, data.Actor.CacheDamageVo.Def, data.MaxDef);
    }

    static void ShowShare(UISlider bar, double own, double total)
    {
        bar.value = total > 0 ? (float)(own / total) : 0;
        bar.Owner.Find("value")!.Get<UILabel>()!.text =
            FormattableString.Invariant($"{(total > 0 ? Math.Truncate(own * 10000 / total) / 100 : 0)}%");
        bar.Owner.Find("num")!.Get<UILabel>()!.text = FormattableString.Invariant($"{own:#,0.##}");
    }
}
