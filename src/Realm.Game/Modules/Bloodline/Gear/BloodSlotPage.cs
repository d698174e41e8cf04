namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>A page that works on one slot of blood gear. While that is sealed or empty, it says so, and offers the next step.</summary>
public abstract class BloodSlotPage<T> : BaseView<T> where T : class, new()
{
    [Child("go_root")]           protected SceneObject go_root;
    [Child("go_none")]           SceneObject go_none;
    [Child("go_none/lab_none")]  UILabel lab_none;
    [Child("go_none/lab_pos")]   UILabel lab_pos;
    [Child("go_none/temp_none")] UISprite temp_none;
    [Child("go_none/btn_go")]    Button btn_go;

    protected byte pos;
    /// <summary>The piece that is worn there.</summary>
    protected PGoods? goods;

    public override bool IsLazyUI => true;

    protected static BloodMode Mode => BloodMode.Instance;

    /// <summary>What a sealed slot and an empty one say.</summary>
    protected abstract (string Sealed, string Empty) Notes { get; }

    /// <summary>Whether there is something to show for the slot.</summary>
    protected virtual bool HasContent => goods != null;
    /// <summary>Draws the page for the slot and what it wears.</summary>
    protected abstract void ShowSlot();
    /// <summary>Whether the slot has something to do here.</summary>
    protected abstract bool IsReady(byte pos);

    /// <summary>The slot that the page shows.</summary>
    public byte Pos => pos;
    /// <summary>The first slot where something can be done here, or else that wears something.</summary>
    public byte GetDefaultPos() => Mode.FirstPos(IsReady);

    public void OpenView(byte pos)
    {
        this.pos = pos;
        OpenView();
    }

    public override void Init() => btn_go.onClick = OnGoClick;

    /// <summary>A slot that wears nothing is no place to begin.</summary>
    public override void HandleAfterOpenView()
    {
        if (Get(pos) == null) pos = GetDefaultPos();
        Show();
    }

    /// <summary>The window has turned to another slot, or something has changed.</summary>
    public virtual void UpdatePos(byte pos)
    {
        if (!IsOpened) return;
        this.pos = pos;
        Show();
    }

    public PGoods? Get(byte pos) => Mode.equipList.Find(worn => worn.pos == pos);
    public bool IsPassed(byte pos) => Mode.IsEquipPosOpened(pos);

    protected void Show()
    {
        goods = Get(pos);
        (go_root.Active, go_none.Active) = (HasContent, !HasContent);
        if (HasContent)
        {
            ShowSlot();
            return;
        }
        lab_none.text = Word(IsPassed(pos) ? Notes.Empty : Notes.Sealed);
        lab_pos.text = GoodsConst.GetBloodEquipPosName(pos);
        temp_none.spriteName = BloodSlots.Icon(pos);
        btn_go.text = Word(IsPassed(pos) ? "BloodEquipView.Choose" : "BloodEquipView.ToRuin");
    }

    protected void OnGoClick(SceneObject go)
    {
        if (IsPassed(pos)) BloodEquipView.Instance.OpenEquipBag(pos);
        else UIGuideConst.openByUIGuideID2(Function.BloodRuin);
    }
}

/// <summary>How the slots of blood gear look.</summary>
static class BloodSlots
{
    const int Whole = 100;

    public static string Icon(int slot) => "blood_pos" + slot;

    /// <summary>By how much an evolved slot makes more of its piece; the table has hundredths of a percent.</summary>
    public static string? Line(SysBloodEvolve? row) => row?.attribute.FirstOrDefault() is [var attribute, var value, ..]
        ? $"{PlayerConst.getPropertyNameById((int)attribute, false)} +{value / Whole}%" : null;
}
