/*
 * Gathers the player's listed buffs, the world, team and job bonuses and the worn deeds into one
 * list, shows their number on a button and pages through them four at a time. Messages from the
 * models, and a check on each update for the player's own buffs, lead to UpdateBuffList, which
 * rebuilds the data and the count. UpdateList then draws the current page, but only while the list
 * is open. The player's own buffs stand first in buffVOList and ownBuffs holds their number; the
 * change check depends on that order.
 */
namespace Realm.Game.Hud;

/// <summary>Counts what works on the player beyond a single blow: buffs, bonuses on experience, deeds. A click lists them.</summary>
public sealed class GlobalBuffView : BaseView<GlobalBuffView>
{
    const int RowsOfPage = 4;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("buffIcon")]       public Button? btn_buff;
    [Child("buffIcon/value")] UILabel lab_count;
    [Child("list")]           SceneObject buffListView;
    [Child("list/bg")]        public UISprite listBG;
    [Child("list/mask")]      UIWidgetContainer sp_mask;
    [Child("list/none")]      SceneObject noBuffs;
    [Child("list/grid")]      SceneObject grid;
    [Child("list/btn_left")]  Button btn_left;
    [Child("list/page")]      UILabel lab_page;
    [Child("list/btn_right")] Button btn_right;

    readonly List<GlobalBuffItem> items = [];
    ItemAsynCreater buffListCreater = null!;
    List<BuffData> buffVOList = [];
    int curPage = 1, buffslength, ownBuffs;

    /// <summary>
    /// An empty list still has one page: (0 - 1) / 4 is 0 in whole numbers, plus 1. Four entries
    /// give 1 page, five give 2.
    /// </summary>
    int Pages => (buffVOList.Count - 1) / RowsOfPage + 1;

    public override void Init()
    {
        btn_buff?.onClick = OnOpenBuffList;
        sp_mask.onClick = OnHideBuffList;
        btn_left.onClick = OnClickLeft;
        btn_right.onClick = OnClickRight;
        buffListView.Active = false;
        buffListView.ClosesOnEscape(() => OnHideBuffList(null));
        buffListCreater = grid.GetOrAdd<ItemAsynCreater>();
        buffListCreater.itemTemplete = grid.Find("0");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(BuffMode.Instance, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
        Listen(SpriteDeedDModel.Instance, DataUpdated);
        Listen(TeamMode.Instance, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView() => UpdateBuffList();

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (BuffMode.UPDATE_ME_BUFF or RoleMode.UPDATE_WORLD_LV or SpriteDeedDModel.Update_Info)) return;
        UpdateBuffList();
        // A change of deeds stays in this view, whereas buffs and the world level are also passed
        // on to GlobalBuffMode.
        if (code != SpriteDeedDModel.Update_Info) GlobalBuffMode.Instance.DataUpdate(GlobalBuffMode.UPDATE_BUFF);
    }

    public void DataUpdatedWithParam(object sender, int code, object? param) => UpdateBuffList();

    // The buffs of the player's own skills come and go without a word from the server.
    public override void Update()
    {
        // Takes the same way as a message, so GlobalBuffMode hears of it too. The rebuild renews
        // ownBuffs, which ends the difference that was found.
        if (OwnBuffsChanged()) DataUpdated(BuffMode.Instance, BuffMode.UPDATE_ME_BUFF);
    }

    bool OwnBuffsChanged()
    {
        int found = 0;
        // Walks the live buffs beside the front of buffVOList. With two known buffs, a third
        // listed one meets found == ownBuffs and returns before the index could run into the
        // bonuses; a different buff at the same place counts as a change as well.
        for (int i = 0; i < MeVo.instance.BufferCount; i++)
            if (MeVo.instance.GetBuff(i) is { } buff && IsListed(buff) && (found == ownBuffs || buffVOList[found++] != buff)) return true;
        // Catches buffs that ended at the tail: two known and one found gives 1 != 2.
        return found != ownBuffs;
    }

    static bool IsListed(BuffData buff) => VoUtils.IsGlobalBuff(buff.buffVo);

    public void UpdateBuffList()
    {
        buffVOList = MeVo.instance.FindtBuffAll(IsListed);
        // Must be counted before the bonuses and deeds are added, or OwnBuffsChanged would take
        // those for buffs of the player.
        ownBuffs = buffVOList.Count;
        if (RoleMode.Instance.WorldLv != 0 || RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.world_level) != 0)
            buffVOList.Add(new(new() { id = GlobalBuffItem.WorldBonus }));
        if (TeamMode.Instance.ExpAddRate is not 0 and var rate) buffVOList.Add(new(new() { id = GlobalBuffItem.TeamBonus, val = rate }));
        if (ChangeJobTaskModel.Instance.CurPhase != 0 && ChangeJobTaskModel.Instance.GetNowLevelBuffAdd() is not 0 and var bonus)
            buffVOList.Add(new(new() { id = GlobalBuffItem.JobBonus, val = bonus }));
        // The value of a deed's item is read as the id of a buff. Items that are missing or whose
        // value is no number are left out, and Never keeps the row from counting down.
        foreach (var worn in SpriteDeedDModel.Instance.msg.deedList)
            if (uint.TryParse(BaseDataMgr.instance.getGoodsVo(worn.deed.goodsId)?.value, out uint granted))
                buffVOList.Add(new(new() { id = granted, lvl = 1 }) { endTime = GlobalBuffItem.Never });
        lab_count.text = buffVOList.Count.ToString();
        UpdateList();
    }

    public void UpdateList()
    {
        if (!buffListView.Active) return;
        // The list may have shrunk since the last drawing: on page 3 of nine entries, a drop to
        // five leaves two pages and shows page 2.
        curPage = Math.Clamp(curPage, 1, Pages);
        lab_page.text = $"{curPage}/{Pages}";
        int first = (curPage - 1) * RowsOfPage;
        buffslength = Math.Min(RowsOfPage, buffVOList.Count - first);
        noBuffs.Active = buffslength == 0;
        // The old rows are switched off before the new ones are fetched, so a shorter page leaves
        // none of them standing.
        buffListCreater.SetItemListActive(false);
        items.Clear();
        for (int i = 0; i < buffslength; i++)
        {
            var row = buffListCreater.GetPoolItem<GlobalBuffItem>(i);
            (row.Owner.Name, row.item_index, row.indexchange) = ((i + 1).ToString(), i, SetItemDes);
            // The row knows its place on the page, 0 to 3, while the entry is looked up from the
            // first one of the page.
            row.SetInfo(buffVOList[first + i]);
            items.Add(row);
        }
        buffListCreater.Reposition();
    }

    public void OnOpenBuffList(SceneObject? go)
    {
        buffListView.Active = true;
        UpdateList();
    }

    public void OnHideBuffList(SceneObject? go)
    {
        // The next opening starts at the first page again.
        curPage = 1;
        buffListView?.Active = false;
    }

    public void SetItemDes(int index)
    {
        // Opens the description of the clicked row and shuts the others, so at most one stands
        // open.
        foreach (var row in items) row.SetImageActive(row.item_index == index);
    }

    void OnClickLeft(SceneObject go) => TurnTo(curPage - 1);
    void OnClickRight(SceneObject go) => TurnTo(curPage + 1);

    void TurnTo(int page)
    {
        // Turning past either end does nothing; there is no wrapping round.
        if (page < 1 || page > Pages) return;
        curPage = page;
        UpdateList();
    }
}
