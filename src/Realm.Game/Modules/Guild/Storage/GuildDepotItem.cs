/*
 * One cell of the depot grid, reused for changing contents. SetInfo puts an item or nothing into
 * it and resets its marks; taps go to OnClickHandler, and the delete tag asks for confirmation
 * before GuildMode is told to delete.
 */
namespace Realm.Game.Modules.Guild.Storage;

/// <summary>A place in the guild's depot.</summary>
public sealed class GuildDepotItem
{
    [Child("item")]     ItemContainer item;
    [Child("chosen")]   SceneObject chosen;
    [Child("uptips")]   SceneObject markObj;
    [Child("deltag")]   Button delTag;

    public Action<GuildDepotItem>? OnClickHandler;
    public PGuildItem? pItem { get; private set; }

    public GuildDepotItem(SceneObject cell)
    {
        // Fills the Child fields from the cell's nodes, so it has to come before delTag is used.
        Binder.Bind(this, cell, nameof(GuildDepotView));
        delTag!.onClick = _ => AskToDelete();
    }

    public void SetInfo(PGuildItem? info)
    {
        pItem = info;
        item.setTipsActive(false);
        item.Show(info?.goodsId ?? 0);
        item.SetBind(info?.bind ?? 0);
        // Reads pItem at the time of the tap, so a cell emptied in the meantime does not react.
        item.onClick = _ =>
        {
            if (pItem != null) OnClickHandler?.Invoke(this);
        };
        // The cell may have been the chosen one with its former item; the depot view marks the
        // right cell again afterwards.
        chosen.Active = false;
        SetMark();
        ShowDelTag();
    }

    public void ShowChosen(bool on) => chosen.Active = on;
    public void SetMark() => markObj.Active = pItem is { auctionPrice: not 0 };
    /// <summary>
    /// The tag needs batch mode, an item in the cell and an auctionNum of 0. It must be called
    /// again when the mode changes, as nothing here watches it.
    /// </summary>
    public void ShowDelTag() => delTag.Owner.Active = GuildDepotView.Instance.IsBatchMode && pItem is { auctionNum: 0 };

    void AskToDelete()
    {
        // The item is held from here on, so the confirmation deletes the one that was asked about
        // even if the cell is refilled while the question is open.
        if (pItem is not { } info) return;
        ConfirmMgr.Instance.ShowCommonAlert2(Word("GuildDepotItem_100", GoodsConst.GetItemName(info.goodsId, true)), ConfirmCommands.DelGuildDepotItem,
            () => GuildMode.Instance.DelGuildDepotItem(info.id));
    }
}
