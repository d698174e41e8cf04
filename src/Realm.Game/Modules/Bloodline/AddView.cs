/*
 * Lists the ways to gain blood experience, one row for each entry of BloodMode.expExchangeList.
 * Show requests fresh data and at once draws what is already known; BLOOD_EXPINFO later rebuilds
 * the rows. Changed goods only refresh the counts, and an exchange redraws only the first row, so
 * items has to keep the order of the list.
 */
using Realm.Game.Modules.Bag.Apart;

namespace Realm.Game.Modules.Bloodline;

/// <summary>The ways to blood experience: the hero's own experience, and goods that are used or bought.</summary>
public sealed class AddView : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("panel/grid")]   UIGrid grid;
    [Child("panel/grid/0")] SceneObject template;

    readonly List<Item> items = [];

    public override void Init()
    {
        base.Init();
        template.Active = false;
        view!.ClosesOnEscape(Hide);
    }

    public override void Show()
    {
        base.Show();
        BloodControl.Instance.RequestForBloodExpInfo();
        UpdateView();
        BloodView.Instance.UpdateSoulDisplayVisible();
    }

    public override void Hide()
    {
        base.Hide();
        CommonNewItemsAlertView.Instance.ClearExclude();
        BloodView.Instance.UpdateSoulDisplayVisible();
    }

    public override void OnRegiest()
    {
        Listen(GoodsMode.Instance, DataUpdate);
        Listen(BloodMode.Instance, DataUpdate);
    }

    void DataUpdate(object sender, int code)
    {
        switch (sender, code)
        {
            case (GoodsMode, GoodsMode.UPDATE_GOODS):
                foreach (var item in items) item.UpdateCount();
                break;
            case (BloodMode, BloodMode.BLOOD_EXCHANGE): UpdateExchangeInfo(); break;
            case (BloodMode, BloodMode.BLOOD_EXPINFO): UpdateView(); break;
        }
    }

    void UpdateView()
    {
        var ways = BloodMode.Instance.expExchangeList ?? [];
        // Emptied first, since the rows are collected anew: without this, two refreshes of three
        // ways would leave six items, and UpdateCount would run on the old ones, too.
        items.Clear();
        foreach (var (index, row) in (VoUtils.GetGameObjList(grid, ways.Count) ?? []).Index())
        {
            var item = row.GetOrAdd<Item>();
            item.UpdateData(ways[index]);
            items.Add(item);
        }
    }

    /// <summary>The exchange of own experience is always the first.</summary>
    void UpdateExchangeInfo()
    {
        // An exchange may be announced before there are rows or data for it; then there is nothing
        // to redraw.
        if (items.Count > 0 && BloodMode.Instance.GetBloodExpInfo(0) is { } own) items[0].UpdateData(own);
    }
}
