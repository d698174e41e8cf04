/*
 * Lets the player pick a medicine from a shelf, see what it has given and gives, and eat it.
 * UpdateItems builds one cell per table row, and a click or toggle on a cell goes through the
 * MagicMedicineVo setter, which marks the cell and redraws the details. Counts and limits come
 * from RoleTitleMode, and eating is sent through RoleTitleControl; the results return as update
 * codes in DataUpdated. UpdateItemUseInfo stores the eaten count and the limit of the chosen
 * medicine, and CurIsUseMax, OnUse and the search for a better title rely on those stored numbers.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>Medicines that make stronger for good. The player's title says how many of each may be eaten.</summary>
public sealed class MedicineView : BaseView<MedicineView>
{
    const string ModelLight = "10475", EatenLight = "10472";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.CityView;
    public override int panelID => Function.Medicine;
    public override bool IsLazyUI => true;

    [Child("middle/Model/light")]       EffectSlot ModelEffect;
    [Child("middle/Model/item")]        UISprite bigIcon;
    [Child("middle/Model/item")]        Button btn_icon;
    [Child("middle/Model/upEffect")]    EffectSlot UpEffect;
    [Child("middle/grid")]              UIGrid grid;
    [Child("bottom/attr/grid")]         UIGrid attributes;
    [Child("bottom/power")]             UILabel power;
    [Child("bottom/power/bg/light")]    EffectSlot PowerEffect;
    [Child("bottom/item")]              ItemContainer item;
    [Child("bottom/useMaxTimes/label")] UILabel times;
    [Child("bottom/name")]              UILabel name;
    [Child("bottom/btn_use")]           Button btn_use;
    [Child("bottom/btn_use/hhhd")]      SceneObject hhhd_use;
    [Child("bottom/desc")]              SceneObject desc;
    [Child("bottom/desc/order")]        UISprite order;

    /// <summary>
    /// Keyed by goods id and rebuilt by UpdateItems; until then it is empty and CurTog is null.
    /// </summary>
    readonly OrderedDictionary<uint, Cell> itemCountList = [];
    List<SysMagicMedicine> medicineVo = [];
    /// <summary>
    /// Null until something is picked; the getter of MagicMedicineVo then falls back to the first
    /// medicine of the table.
    /// </summary>
    SysMagicMedicine? chosen;

    public uint CurItemUseCount, CurItemMaxCount;
    public bool CurIsUseMax => CurItemUseCount >= CurItemMaxCount;
    public UIToggle? CurTog => MagicMedicineVo is { } medicine ? itemCountList.GetValueOrDefault(medicine.id)?.toggle : null;

    static RoleTitleMode Mode => RoleTitleMode.Instance;

    public SysMagicMedicine? MagicMedicineVo
    {
        get => chosen ?? medicineVo.FirstOrDefault();
        set
        {
            chosen = value;
            // Marking the toggle without notifying keeps its onChange from calling this setter
            // again.
            CurTog?.Set(true, notify: false);
            UpdateItemInfo();
        }
    }

    public override void Init()
    {
        medicineVo = BaseDataMgr.instance.GetDataListByType<SysMagicMedicine>();
        btn_icon.onClick = OnIcon;
        btn_use.onClick = OnUse;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The request brings fresh counts later, by way of DataUpdated; until then the steps below
        // draw what the model already holds.
        RoleTitleControl.Instance.Send_132_10();
        UpdateItems();
        LoadEffect();
        // Assigning the choice to itself runs the setter for its effects: it marks the toggle and
        // draws the details. The cells must exist by now, so this comes after UpdateItems.
        MagicMedicineVo = chosen;
        UpdateFightPoint();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The two codes are one pattern, so both require RoleTitleMode as the sender. The sender
        // matters because two models are listened to here and their code numbers are not kept
        // apart by this view.
        bool counted = sender is RoleTitleMode && code is RoleTitleMode.UPDATE_MEDICINE or RoleTitleMode.UPDATE_USEITEM;
        if (!counted && (sender, code) is not (GoodsMode, GoodsMode.UPDATE_GOODS)) return;
        UpdateItemInfo();
        UpdateItemCount();
        // A change of goods alters the stock alone, so the automatic choice and the power total
        // are left for changes in what was eaten.
        if (!counted) return;
        AutoSelectItem();
        UpdateFightPoint();
        if (code == RoleTitleMode.UPDATE_USEITEM) CreadeEffect();
    }

    // ---- the shelf

    public void UpdateItems()
    {
        itemCountList.Clear();
        // A missing list of nodes is taken as empty, so no cells are made and the loop is skipped.
        foreach (var (node, medicine) in (VoUtils.GetGameObjList(grid, medicineVo.Count) ?? []).Zip(medicineVo))
        {
            var cell = itemCountList[medicine.id] = new();
            Binder.Bind(cell, node, nameof(MedicineView));
            cell.item.Show(medicine.id);
            cell.item.onClick = _ => MagicMedicineVo = medicine;
            cell.toggle.onChange = on =>
            {
                // The toggle also reports being switched off, which must not select its medicine.
                if (on) MagicMedicineVo = medicine;
            };
        }
        UpdateItemCount();
    }

    public void UpdateItemCount()
    {
        foreach (var (id, cell) in itemCountList)
        {
            cell.num.text = $"{RoleTitleMode.InBag(id)}";
            cell.hhhd.SetActive_EX(Mode.CanEat(id));
        }
    }

    /// <summary>Moves on to a medicine that can be eaten, when the chosen one cannot.</summary>
    public void AutoSelectItem()
    {
        // The first edible medicine in table order is taken. When none can be eaten the choice
        // stays where it is.
        if (MagicMedicineVo is { } now && !Mode.CanEat(now.id) && medicineVo.Find(medicine => Mode.CanEat(medicine.id)) is { } next)
            MagicMedicineVo = next;
    }

    // ---- the chosen one

    public void UpdateItemInfo()
    {
        if (MagicMedicineVo is not { } medicine) return;
        uint eaten = Mode.TimesEaten(medicine.id), owned = RoleTitleMode.InBag(medicine.id);
        bigIcon.SetItemIcon(GoodsConst.GetIcon(medicine.id));
        // A row is [attribute, value for one medicine]; the eaten count goes along so that the
        // entry can show the total as well.
        attributes.Fill<EffectItem, Effect>([.. medicine.attribute.Select(row => new Effect(row[0], row[1], eaten))]);
        name.text = BaseDataMgr.instance.getGoodsVo(medicine.id)?.name ?? "";
        item.Show(medicine.id);
        item.setItemCount(owned, checkEmpty: false, forceShow: true);
        UpdateItemUseInfo(owned);
    }

    public void UpdateItemUseInfo(uint count)
    {
        // The two numbers are stored before the rest is drawn, because CurIsUseMax is computed
        // from them. With 3 eaten of 5 the text is green and the mark needs one in the bag; with 5
        // of 5 it is red. A limit of 0 counts as reached, even with none eaten.
        if (MagicMedicineVo is not { id: var id }) return;
        (CurItemUseCount, CurItemMaxCount) = (Mode.TimesEaten(id), RoleTitleMode.Limit(Mode.currentTitleVo, id));
        times.text = $"{(CurIsUseMax ? "[DB0606]" : "[00cc2d]")}{CurItemUseCount} / {CurItemMaxCount}";
        hhhd_use.SetActive_EX(!CurIsUseMax && count > 0);
        // Looked up just when the limit is reached. If the titles from the current one on allow 5,
        // 5 and 8, the third one's picture is shown; 0 hides the hint.
        uint raising = CurIsUseMax ? getBreakthroughMaxTitleId(Mode.currentTitleVo) : 0;
        desc.Active = raising != 0;
        if (raising != 0) order.SetTitleIcon(raising);
        btn_use.text = Word(CurIsUseMax ? "MedicineView_1000" : "MedicineView_1100");
    }

    /// <summary>The picture of the first later title that allows more of the chosen medicine; 0 when none does.</summary>
    public uint getBreakthroughMaxTitleId(SysFightPointTitleVo? curVo) =>
        Mode.TitleList.Skip(curVo == null ? 0 : Mode.TitleList.IndexOf(curVo) + 1)
            .FirstOrDefault(step => step.title != 0 && RoleTitleMode.Limit(step, MagicMedicineVo?.id ?? 0) > CurItemMaxCount)?.title ?? 0;

    /// <summary>
    /// Adds up the power of each medicine for the times it was eaten; those not eaten enter with
    /// attribute values of 0.
    /// </summary>
    public void UpdateFightPoint() => power.text =
        CommonPart.Amount((ulong)medicineVo.Sum(medicine => RoleTitleMode.PowerOf(medicine.attribute, Mode.TimesEaten(medicine.id))));

    public void LoadEffect()
    {
        PowerEffect.Show(TitleView.PowerEffect, true);
        ModelEffect.Show(ModelLight, true);
    }

    public void CreadeEffect() => UpEffect.Play(EatenLight);

    // ---- clicks

    public void OnUse(SceneObject go)
    {
        // One medicine is eaten per click. If it cannot be eaten though the limit is not reached,
        // the bag holds none, so the way to get it is shown. At the limit the title view opens
        // when a later title allows more; otherwise a message says so.
        if (MagicMedicineVo is not { id: var id }) return;
        if (Mode.CanEat(id)) RoleTitleControl.Instance.Send_132_11([new() { key = id, val = 1 }]);
        else if (!CurIsUseMax) GoodsGuideToGetView.Instance.OpenTheView(id);
        else if (getBreakthroughMaxTitleId(Mode.currentTitleVo) != 0) RoleTitleView.Instance.OpenTitleView();
        else MessageManager.Show(Word("MedicineView_900"));
    }

    void OnIcon(SceneObject go)
    {
        if (MagicMedicineVo is { id: var id })
            GoodsDetailView.Instance.OpenView(Vector3.Zero, GoodsConst.GetEquipPGoodsInfoByGoodsId(id), isNoBag: true);
    }

    sealed class Cell
    {
        [Child("")]     public UIToggle toggle;
        [Child("item")] public ItemContainer item;
        [Child("num")]  public UILabel num;
        [Child("hhhd")] public SceneObject hhhd;
    }

    /// <summary>
    /// Each is what one medicine adds to the attribute, and Eaten is how many were had.
    /// </summary>
    readonly record struct Effect(uint Attribute, uint Each, uint Eaten);

    sealed class EffectItem : UIEntry<Effect>
    {
        [Child("")]    UILabel name;
        [Child("cur")] UILabel cur;
        [Child("add")] UILabel add;
        [Child("bg")]  SceneObject bg;

        protected override void Show()
        {
            var (id, each, eaten) = data;
            name.text = PlayerConst.getPropertyNameById((int)id, false);
            // With 20 for each and 3 eaten this shows 60 next to +20. A total of zero leaves the
            // label empty.
            cur.text = eaten * each == 0 ? "" : VoUtils.GetAttr(eaten * each, id);
            add.text = "+" + VoUtils.GetAttr(each, id);
            // The background is shown on odd indexes, which stripes the list.
            bg.Active = index % 2 == 1;
        }
    }
}
