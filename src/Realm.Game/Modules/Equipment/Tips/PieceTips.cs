/*
 * Fills the tips window of one piece and closes it on a press beside it. Init wraps the window in
 * a TipsFrame; HandleAfterOpenView then writes name, icon and base attributes from Equipvo and
 * pgoods, lets the subclass add its lines, and has the frame arrange the card. Both fields must
 * therefore be set before the window opens. The same opening arms UIEvents.pressHook, which is
 * armed again after a press that leaves the window open.
 */
namespace Realm.Game.Modules.Equipment.Tips;

/// <summary>Explains a piece that belongs to none of the sets, such as star gear, until the player presses beside it.</summary>
public abstract class PieceTips<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IsAdaptive => true;

    [Child("info/item")]                      UISprite icon;
    [Child("info/lab_name")]                  UILabel lab_name;
    [Child("info/lab_grade")]                 protected UILabel lab_grade;
    [Child("info/Score/lab_fightPoint")]      protected UILabel lab_fightPoint;
    [Child("panel/table/baseattr/lab_value")] UILabel attributes;
    [Child("Grid/use")]                       protected Button use;
    [Child("Grid/unUse")]                     protected Button unUse;

    protected TipsFrame? frame;
    protected PGoods pgoods = new();
    protected SysEquipVo? Equipvo;

    public override void Init() => frame = new(gameObject!);

    public override void HandleAfterOpenView()
    {
        if (Equipvo is not { } row) return;
        AddGlobalClick();
        InitInfo(row);
        InitBaseAttr();
        InitSuitAttr(row);
        ShowMore(row);
        UpdateItemFloorAndBox(row);
        // Comes last because Arrange measures the table and counts the active buttons; a line or
        // button changed later would not count in the height.
        frame!.Arrange();
    }

    protected virtual void InitInfo(SysEquipVo row)
    {
        lab_name.text = GoodsConst.ConvertColorFormat(row.color, true) + row.name;
        icon.SetEquiptIcon(row.icon);
    }

    void InitBaseAttr() => attributes.text = EquipFacts.Lines(GoodsConst.GetEquipProperty(pgoods));
    protected abstract void InitSuitAttr(SysEquipVo row);
    protected virtual void ShowMore(SysEquipVo row) { }
    void UpdateItemFloorAndBox(SysEquipVo row) => frame!.ShowQuality(row.color, false);

    public override void SelfAdaptive() => gameObject!.LocalPosition = new(0, 0, gameObject.LocalPosition.Z);
    public override void OnReturn() => use.PressByKey();

    /// <summary>From the next frame on: the press that has opened it is still being told.</summary>
    public void AddGlobalClick() => Opening.After(0, () => UIEvents.pressHook = OnGlobalClickHandler);

    /// <summary>A press on nothing closes it too: nobody would tell it of the next one.</summary>
    public void OnGlobalClickHandler(SceneObject? pressed)
    {
        // The hook is armed with a delay, so a press may find the window closed or its object gone
        // and is then ignored.
        if (!IsOpened || gameObject is not { } window) return;
        // While a guide shows, a press on an object outside keeps the tips open too.
        if (pressed != null && (CommonMode.IsChild(window, pressed) || GuideModel.Instance.IsShowGuide)) AddGlobalClick();
        else CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Takes off only its own handler, as another window may have hooked the press meanwhile.
        if (UIEvents.pressHook == OnGlobalClickHandler) UIEvents.pressHook = null;
        base.HandleBeforeCloseView();
    }
}
