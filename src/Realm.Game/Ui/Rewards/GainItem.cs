using Realm.Engine.Motion;

namespace Realm.Game.Ui.Rewards;

/// <summary>One gain of a batch.</summary>
/// <param name="id">Of goods, or of a pet.</param>
/// <param name="canAution">Despite its name, the byte that says that the gain is bound.</param>
public sealed record CommonItemVo(uint id, ulong count, int color, bool IsPet, byte canAution);

/// <summary>A gain on the screen. Rows are used again while the list scrolls, so how it arrives is kept here.</summary>
public sealed class Gain(CommonItemVo entry)
{
    public CommonItemVo Entry => entry;
    public bool IsShown;
    /// <summary>Its cell shows the player's own record of these goods, where there is one.</summary>
    public bool IsOwned;
    public bool HasTips = true;
    /// <summary>Played once: it grows on its way from there to its place.</summary>
    public (Vector3 From, float Delay, float Seconds)? Arrival;
}

/// <summary>The cell of a gain with its name.</summary>
public sealed class GainItem : UIEntry<Gain>
{
    [Child("glow")]      UISprite? glow;
    [Child("body")]      SceneObject body;
    [Child("body/item")] ItemContainer item;
    [Child("name")]      UILabel? name;
    [Child("ItemName")]  UILabel? ItemName;

    public ItemContainer Cell => item;
    public UILabel? Caption => name ?? ItemName;

    /// <summary>Its gain is there from now on, and comes this way.</summary>
    public void Bring((Vector3 From, float Delay, float Seconds) arrival)
    {
        data.Arrival = arrival;
        Show();
    }

    protected override void Show()
    {
        foreach (var part in node.Children) part.Active = data.IsShown;
        if (!data.IsShown) return;
        var entry = data.Entry;
        item.initContainer().isCanShowTips = data.HasTips;
        string words = entry.IsPet ? ShowPet(entry) : ShowGoods(entry);
        if (!data.HasTips) item.onClick = null;
        Caption?.text = GoodsConst.GetItemColorName(words, entry.color);
        glow?.color = GoodsConst.GetColor(entry.color) with { A = (byte)(entry.color > 1 ? 150 : 0) };
        Arrive();
    }

    string ShowPet(CommonItemVo entry)
    {
        var pet = BaseDataMgr.instance.GetDataById<SysPetBase>(entry.id)!;
        item.Show(0);
        Draw(item.spriteIcon)?.SetItemIcon(pet.head_icon);
        Draw(item.spriteColorBorder)?.SetCommon(UIUtils.getItemFrameBorder(entry.color));
        Draw(item.spriteEffectBackground)?.SetCommon(UIUtils.getItemFrameBg(entry.color));
        Draw(item.labelNumber)?.text = entry.count > 1 ? entry.count.ToString() : "";
        return pet.name;

        static W? Draw<W>(W? part) where W : UIWidget
        {
            part?.Owner.Active = true;
            return part;
        }
    }

    string ShowGoods(CommonItemVo entry)
    {
        if (data.IsOwned && GoodsMode.Instance.GetPGoodsByGoodsId(entry.id) is { } owned)
        {
            var copy = owned.DeepCopy();
            // The bag may hold tradable goods of this kind, but a bound gain is not one of them.
            if (entry.canAution != 0) copy.canAuction = 0;
            item.setGoods(owned.goodsId, owned.id);
            item.GoodsInfo = copy;
        }
        else item.setGoods(entry.id);
        item.updateGoodsSprite();
        item.setItemCount(entry.count);
        return GoodsConst.GetItemName(entry.id, false);
    }

    void Arrive()
    {
        var (from, delay, seconds) = data.Arrival ?? default;
        data.Arrival = null;
        var move = body.GetOrAdd<TweenPosition>();
        var grow = body.GetOrAdd<TweenScale>();
        (move.from, move.to) = (from, Vector3.Zero);
        (grow.from, grow.to, grow.method) = (Vector3.Zero, Vector3.One, Ease.BackOut);
        foreach (var tween in (ReadOnlySpan<Tween>)[move, grow])
        {
            (tween.delay, tween.duration, tween.Enabled) = (delay, seconds, false);
            if (seconds > 0) tween.Restart();
            else tween.Sample(1, true);
        }
    }
}
