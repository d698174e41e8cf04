/*
 * Puts one gift on the screen: a model or effect on the stage, the goods for the player's job, and
 * a button with the price. A derived page supplies Shown and calls ShowGift, which draws all three
 * parts from the same row. The button reads Shown only when it is pressed, so a page must keep
 * Shown equal to the gift it last passed to ShowGift. The stage is cleared before each new model
 * and when the page closes.
 */
namespace Realm.Game.Modules.Festivals.NewServer.Gifts;

/// <summary>A page of <see cref="NewServerLimitGift_1View"/>: a gift on a stage, what is in it, and its price.</summary>
public abstract class LimitGiftPage<V> : BaseView<V> where V : class, new()
{
    const int Spring = 8;
    const float CellScale = 0.9f, ModelScale = 1.5f;

    /// <summary>The kinds of what stands on the stage.</summary>
    const uint Pet = 1, Mount = 2, Wings = 3, Clothes = 5, Effect = 9;

    public override bool IsLazyUI => true;

    [Child("go_model/stand")]                SceneObject stand;
    [Child("go_model/spin_")]                UIDragRotate spin_;
    [Child("go_model/tex_model")]            UIWidget tex_model;
    [Child("go_model/effect")]               EffectSlot effect;
    [Child("go_award/btn_get")]              Button btn_get;
    [Child("go_award/btn_get/lab_price")]    UILabel lab_price;
    [Child("go_award/btn_get/sp_")]          UISprite sp_;
    [Child("go_award/temp_goods")]           SceneObject temp_goods;
    [Child("go_award/list/sv_award")]        UIScrollView sv_award;
    [Child("go_award/list/sv_award/grid_award")] UIGrid grid_award;

    /// <summary>So many cells fit beside each other.</summary>
    float maxCell;
    BaseDisplay? display;

    /// <summary>What the button buys.</summary>
    protected abstract SysGiftVo? Shown { get; }

    public override void Init()
    {
        // The width of the view in cells, with its fraction: 400 wide with cells of 80 gives 5.
        // ShowItemList needs it, so a derived Init has to call this one.
        maxCell = sv_award.panel.GetViewSize().X / grid_award.cellWidth;
        btn_get.onClick = OnGetBtnClick;
    }

    public void OnGetBtnClick(SceneObject go)
    {
        // With no gift shown the press sends nothing.
        if (Shown is { } gift) NewServerActivityControl.Instance.Request_29_140((byte)gift.type);
    }

    public override void HandleBeforeCloseView()
    {
        // The model is disposed of by this page, so it has to go before the page closes.
        destroyModel();
        base.HandleBeforeCloseView();
    }

    protected void ShowGift(SysGiftVo gift)
    {
        ShowModel(gift.mode_type, gift.model, gift.model_ratio, gift.show_angle, gift.model_hight);
        ShowItemList(gift.goods);
        ShowPrice(gift);
    }

    // ---- the stage

    /// <param name="angles">Forwards, about its upright axis, and to the side; those that are missing are 0.</param>
    public void ShowModel(uint kind, uint[]? modelIds, float scale, uint[]? angles, float offsetY)
    {
        // Clearing comes before any return below, so a gift without a model leaves an empty stage
        // and not the model of the gift before.
        destroyModel();
        int Angle(int at) => (int)(angles?.ElementAtOrDefault(at) ?? 0);
        // Clothes have a model for each job, so job 3 reads modelIds[2]; other kinds read the
        // first. A missing list or entry gives 0, which shows nothing.
        uint model = modelIds?.ElementAtOrDefault(kind == Clothes ? MeVo.instance.job - 1 : 0) ?? 0;
        if (model == 0) return;
        if (kind == Effect)
        {
            // An effect takes the scale as it is, while the models below divide it by 1.5: a scale
            // of 3 gives an effect of 3 but a pet of 2.
            effect.Owner.LocalScale = new(scale);
            effect.Owner.LocalPosition = new(0, offsetY, 0);
            effect.Play($"{model}");
            return;
        }
        if (kind == Clothes)
        {
            // The division is rounded down here: 3.2 / 1.5 is 2.13 and becomes 2. The upright
            // angle is passed before the forward one, hence the order 1, 0, 2.
            display = DisplayCreater.CloneMe(model, stand, Vector3.Zero, true, spin_, MathF.Floor(scale / ModelScale), Angle(1), -1, Angle(0), Angle(2), tex_model);
            return;
        }
        // A kind without a case gives null, and nothing is added to the stage.
        display = kind switch
        {
            Pet => DisplayCreater.CreatePet(model),
            Mount => DisplayCreater.CreatMount(model, null),
            Wings => DisplayCreater.CreatWing(model, null),
            _ => null,
        };
        display?.AddToUINode(stand, new(0, offsetY, 0), scale / ModelScale, Angle(1), -1, spin_, Angle(0), Angle(2), tex_model);
    }

    public void destroyModel()
    {
        // There may be no display, as after an effect or at the first call. The spin target is
        // cleared as well, so that dragging does not reach for a disposed model.
        display?.Dispose();
        (display, spin_.target) = (null, null);
        effect.Stop();
    }

    // ---- what is in it, and its price

    /// <param name="goods">A list for each job.</param>
    public void ShowItemList(uint[][][]? goods)
    {
        sv_award._Reset_(Vector3.Zero);
        // Job 1 reads the first list. A job without a list gets an empty row and no error.
        var own = goods?.ElementAtOrDefault(MeVo.instance.job - 1) ?? [];
        foreach (var (cell, pair) in VoUtils.GetGameObjList(grid_award, temp_goods, own.Length).Zip(own))
        {
            // A pair is the id and then the count; a pair without a count passes 0.
            cell.GetOrAdd<ItemContainer>().Show(pair[0], pair.ElementAtOrDefault(1));
            cell.LocalScale = temp_goods.LocalScale * CellScale;
        }
        // The cells are laid out before the row is moved. With 7 goods, room for 5 and cells of
        // 80, the move is (7 - 5) / 2 * 80 = 80.
        grid_award.Reposition();
        // The row stands around the middle: one that is too long begins at its first goods.
        if (own.Length > maxCell) sv_award._MoveTo(new((own.Length - maxCell) / 2 * grid_award.cellWidth, 0, 0), Spring);
    }

    public void ShowPrice(SysGiftVo gift)
    {
        var price = BaseDataMgr.instance.GetDataById<SysPriceVo>(gift.price);
        // Only the first sum is shown, with its thousands grouped. A missing price row or an empty
        // list leaves the label empty.
        lab_price.text = price?.diam is [var sum, ..] ? $"{sum:N0}" : "";
        if (price == null) sp_.spriteName = "";
        else sp_.SetItemIcon(VoUtils.GetMoneyIcon((uint)price.money));
        // A gift is sold once, so a bought one keeps its price but its button is disabled and
        // changes its text.
        bool bought = NewServerLimitGift_1View.IsBought(gift);
        btn_get.isEnabled = !bought;
        btn_get.text = Word(bought ? "NewServerLimitGiftView_GetBtnKey_state0" : "NewServerLimitGiftView_GetBtnKey_state1");
    }

    public override void OnReturn() => btn_get.PressByKey();
}
