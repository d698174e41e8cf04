/*
 * Ties one toggle of the shop's left menu to a subtype of offers. SetInfo stores what the entry
 * stands for and Init writes its label and first state; from then on, switching it on records the
 * subtype in MallMode and has MallView show the matching offers.
 */
using System.Globalization;

namespace Realm.Game.Modules.Shop.Windows;

/// <summary>An entry of the menu at the left of the shop, which shows the offers of one kind.</summary>
public sealed class LeftSubType : Component
{
    [OwnState] SceneObject leftItem = null!;
    [OwnState] PSubTypeInfo subTypeInfo = new();
    [OwnState] byte openType;
    [OwnState] UIToggle btn_toggle = null!;
    [OwnState] bool isCurrToggle;

    public void SetInfo(SceneObject leftItem, byte openType, PSubTypeInfo subTypeInfo)
    {
        (this.leftItem, this.openType, this.subTypeInfo) = (leftItem, openType, subTypeInfo);
        btn_toggle = leftItem.Get<UIToggle>()!;
        Init();
    }

    void Init()
    {
        leftItem.Name = subTypeInfo.subType.ToString(CultureInfo.InvariantCulture);
        foreach (string path in (ReadOnlySpan<string>)["label", "hightlight/label"]) leftItem.Find(path)?.Get<UILabel>()?.SetLiteral(subTypeInfo.name);
        btn_toggle.startsOn = false;
        // The value is written before the handler below is attached, so the first setup does not
        // run OnStateChange.
        btn_toggle.value = isCurrToggle = subTypeInfo.subType == MallMode.Instance.subType && leftItem.ActiveInTree;
        btn_toggle.onChange = OnStateChange;
    }

    void OnStateChange(bool state)
    {
        isCurrToggle = state;
        if (!state) return;
        MallMode.Instance.subType = subTypeInfo.subType;
        var grid = MallView.Instance;
        grid.ScrollView.ResetPosition();
        // An id other than -1 or 0 means that a guide is leading to an offer. It is reset only
        // after updateView, which can therefore still read it.
        if (grid.guideGoodsIdLeftSubType is not (-1 or 0))
        {
            grid.updateView(true);
            grid.guideGoodsIdLeftSubType = 0;
            return;
        }
        grid.guideGoodsId = 0;
        grid.updateViewBySubType(MallMode.Instance.getListPlimitgoods(openType, subTypeInfo.subType));
    }
}
