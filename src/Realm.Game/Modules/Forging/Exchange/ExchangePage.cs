/*
 * Runs a shop page whose subclasses decide which tabs and offers belong to it and what pays for
 * them. Opening it builds the job button, then acts as if it were clicked: that unfolds the tabs,
 * picks one and lists its offers. Buttons and tabs carry their numbers as object names, which the
 * handlers parse back into curJob and curSuit. A purchase only sends a request. The lists change
 * when MagicExchangeMode announces UPDATE_EXCHANGE_EQUIP.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Forging.Exchange;

/// <summary>A page of offers: the player's job unfolds into tabs, and the chosen tab lists what it sells.</summary>
public abstract class ExchangePage<T> : BaseView<T> where T : class, new()
{
    readonly record struct Offer(ExchangePage<T> Page, SysExchangeCrystalVo Entry);

    public override bool IsLazyUI => true;
    public override int panelID => Function.DismantlePage3;

    [Child("go_markRoot")]                      SceneObject go_markRoot;
    [Child("go_markRoot/go_jobMark")]           SceneObject go_jobMark;
    [Child("go_markRoot/go_suitMark")]          SceneObject go_suitMark;
    [Child("go_funcRoot/temp_job")]             SceneObject temp_job;
    [Child("go_funcRoot/temp_suit")]            SceneObject temp_suit;
    [Child("go_funcRoot/sv_func/tab_func")]     SceneObject tab_func;
    [Child("go_equipRoot/sv_equip")]            UIScrollView sv_equip;
    [Child("go_equipRoot/sv_equip/grid_equip")] UIGrid grid_equip;
    [Child("go_equipRoot/none")]                SceneObject none;

    protected uint curJob, curSuit;
    /// <summary>
    /// The button whose tabs are shown. It is null until a job is chosen, and again after closing.
    /// </summary>
    SceneObject? lastJobItem;
    /// <summary>The tabs of the job are unfolded.</summary>
    bool lastStae;

    protected static MagicExchangeMode Mode => MagicExchangeMode.Instance;

    /// <summary>Which tabs are its own: <see cref="SysExchangeCrystalTypeVo.equip"/>.</summary>
    protected abstract int WornAs { get; }
    protected abstract bool CanExchange();
    protected abstract bool CanExchange(uint type);
    protected abstract bool Lists(SysExchangeCrystalVo entry);
    protected abstract ulong Owned(uint goodsId);
    protected abstract void NameTab(UILabel label, string name);
    /// <summary>
    /// Asks for one unit per click. The id travels as 16 bits, so ids in the table must not exceed
    /// 65535.
    /// </summary>
    protected virtual void Buy(SysExchangeCrystalVo entry) => MagicExchangeControl.Instance.request2((ushort)entry.id, 1);

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowJobList();
        ShowJobHHHD();
        SetDefaultShow();
    }

    /// <summary>
    /// Redraws dots and prices after goods, money or level changed. The choice stays and the list
    /// is not scrolled back to its top.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        if (code != MagicExchangeMode.UPDATE_EXCHANGE_EQUIP) return;
        ShowJobHHHD();
        ShowSuitHHHD();
        ShowEquipList(false);
    }

    // ---- the job and its tabs, which are named after their numbers

    static IEnumerable<SceneObject> Shown(SceneObject? list) => list?.Children.Where(row => row.Active) ?? [];
    /// <summary>
    /// Throws if a child's name is not a number, so each shown child of these lists must be renamed
    /// before it is read.
    /// </summary>
    static uint NumberOf(SceneObject row) => uint.Parse(row.Name);
    /// <summary>
    /// Only active rows count. The sequence is empty while no job is chosen.
    /// </summary>
    IEnumerable<SceneObject> Tabs => Shown(lastJobItem?.Find("grid_"));

    void ShowJobList()
    {
        var jobs = Mode.GetEquipChangeJobList();
        foreach (var (button, job) in VoUtils.GetGameObjList(tab_func, temp_job, jobs.Count).Zip(jobs))
        {
            (button.Name, button.GetOrAdd<Button>().onClick) = (job.ToString(), OnJobBtnClick);
            button.Write("lab_", Word($"PlayerConst_{job}00"));
        }
    }

    /// <summary>
    /// CanExchange() takes no job, so each button gets the same answer. That fits because the job
    /// list holds the player's own job or nothing.
    /// </summary>
    void ShowJobHHHD()
    {
        foreach (var button in Shown(tab_func)) button.Find("hhhd_")!.Active = CanExchange();
    }

    void SetDefaultShow()
    {
        if (Shown(tab_func).FirstOrDefault() is { } own) OnJobBtnClick(own);
        else ShowEquipList(true);
    }

    /// <summary>
    /// Compares with lastJobItem before replacing it. A first click gives lastStae = true and
    /// unfolds, a second on the same button gives false and folds, a third unfolds again. Another
    /// button always unfolds.
    /// </summary>
    void OnJobBtnClick(SceneObject button)
    {
        bool again = button == lastJobItem;
        (lastJobItem, curJob, lastStae) = (button, NumberOf(button), !(again && lastStae));
        go_jobMark.MarkOn(button);
        button.Find("arrow")!.Get<UISprite>()!.flipY = lastStae;
        ShowSuitList(button.Find("grid_")!);
        ShowSuitHHHD();
        // Folding or unfolding the same job keeps the chosen tab and its list. Only a change of
        // job picks a new tab.
        if (!again) SetDefaultSuit();
    }

    /// <summary>
    /// Must run before ShowSuitHHHD and SetDefaultSuit, which read the type numbers from the row
    /// names written here.
    /// </summary>
    void ShowSuitList(SceneObject grid)
    {
        var types = Mode.GetExchangeTypes().FindAll(type => type.equip == WornAs);
        foreach (var (row, type) in VoUtils.GetGameObjList(grid, temp_suit, types.Count).Zip(types))
        {
            (row.Name, row.GetOrAdd<Button>().onClick) = (type.unikey.ToString(), OnSuitBtnClick);
            NameTab(row.Find("Label")!.Get<UILabel>()!, type.name);
        }
        grid.Active = lastStae;
        grid.Get<UIGrid>()!.Reposition();
    }

    void ShowSuitHHHD()
    {
        foreach (var row in Tabs) row.Find("hhhd_")!.Active = CanExchange(NumberOf(row));
    }

    /// <summary>
    /// Prefers the first tab where something can be bought. With tabs 4 and 5 and only 5
    /// affordable, 5 opens; with neither affordable, 4 does.
    /// </summary>
    void SetDefaultSuit()
    {
        if ((Tabs.FirstOrDefault(row => CanExchange(NumberOf(row))) ?? Tabs.FirstOrDefault()) is { } first) OnSuitBtnClick(first);
        else ShowEquipList(true);
    }

    void OnSuitBtnClick(SceneObject row)
    {
        curSuit = NumberOf(row);
        go_suitMark.MarkOn(row);
        ShowEquipList(true);
    }

    // ---- the offers

    void ShowEquipList(bool resetScroll)
    {
        // OfferItem reads the first two numbers of formula and target unchecked, so entries with
        // null or shorter arrays are dropped here. The sort is stable: offers of the same part
        // keep their table order.
        List<Offer> offers = [.. Mode.Entries(curSuit).Where(entry => Lists(entry) && entry is { formula.Length: > 1, target.Length: > 1 })
            .OrderBy(entry => entry.part).Select(entry => new Offer(this, entry))];
        grid_equip.Fill<OfferItem, Offer>(offers);
        none.Active = offers.Count == 0;
        if (resetScroll) sv_equip.ResetPosition();
    }

    /// <summary>
    /// The formula starts with the goods to pay and their amount. Holding 3 of 5 opens the guide to
    /// getting them and sends nothing; holding exactly 5 goes on to Buy.
    /// </summary>
    void OnExchangeBtnClick(SysExchangeCrystalVo entry)
    {
        if (Owned(entry.formula[0]) < entry.formula[1]) GoodsGuideToGetView.Instance.OpenTheView(entry.formula[0]);
        else Buy(entry);
    }

    /// <summary>
    /// While the page is open the marks are children of the chosen buttons, so they are brought
    /// back to their own root. Clearing lastJobItem makes the first click after reopening count as
    /// a new job; otherwise no default tab would be picked.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (lastStae, curJob, curSuit, lastJobItem) = (false, 0, 0, null);
        go_jobMark.ParkAt(go_markRoot);
        go_suitMark.ParkAt(go_markRoot);
        base.HandleBeforeCloseView();
    }

    sealed class OfferItem : UIEntry<Offer>
    {
        [Child("go_item")]       ItemContainer go_item;
        [Child("lab_name")]      UILabel lab_name;
        [Child("sp_const")]      UISprite sp_const;
        [Child("lab_const")]     UILabel lab_const;
        [Child("btn_exchange")]  Button btn_exchange;
        [Child("lab_condition")] UILabel lab_condition;

        /// <summary>
        /// Reads data at the moment of the click, so a row that was filled again sells the offer it
        /// shows now.
        /// </summary>
        protected override void Init() => btn_exchange.onClick = _ => data.Page.OnExchangeBtnClick(data.Entry);

        protected override void Show()
        {
            var (page, entry) = data;
            var (gain, cost, need) = (entry.target[0], entry.formula[0], entry.formula[1]);
            go_item.Show(gain, entry.target[1]);
            lab_name.text = GoodsConst.GetGoods16Color(gain) + GoodsConst.GetGoodsName(gain);
            // The button and the level condition exclude each other. A player exactly at lvl_limit
            // gets the button.
            btn_exchange.Owner.Active = MeVo.instance.Level >= entry.lvl_limit;
            lab_condition.Owner.Active = !btn_exchange.Owner.Active;
            // The key is built from the subclass's name, as in EquipDestory_ExchangeView_300, so
            // renaming the class changes the text it looks up.
            lab_condition.text = Word(typeof(T).Name + "_300", entry.lvl_limit);
            sp_const.SetItemIcon(GoodsConst.GetIcon(cost));
            (lab_const.text, lab_const.color) = ($"{page.Owned(cost)}/{need}", Layouts.Color(page.Owned(cost) < need ? "bad" : "white"));
        }
    }
}
