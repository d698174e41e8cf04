/*
 * Adds up what refinement gives across the slots in RoleMode.dicEquipPos and lists it, one line
 * for each attribute. HandleAfterOpenView starts the sum, so the figures are those of the moment
 * of opening.
 */
namespace Realm.Game.Modules.Strengthening;

/// <summary>What refining gives in all slots of all sets together.</summary>
public sealed class AlchemyAdditionView : BaseView<AlchemyAdditionView>
{
    [Child("content/grid")] UIGrid m_grid;
    [Child("content/none")] EmptyNote none;
    [Child("mask")]         Button mask;

    public override bool IsLazyUI => true;

    public override void Init()
    {
        mask.onClick = OnCloseClick;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void HandleAfterOpenView() => SetAttributeAdditionInfo();

    void SetAttributeAdditionInfo()
    {
        Dictionary<uint, uint> sum = [];
        // A slot at refine 0, or one for which the table has no row, adds nothing. If that leaves
        // the sum empty, the note is shown with an empty grid.
        foreach (var (set, slots) in RoleMode.Instance.dicEquipPos)
            foreach (var slot in slots)
                if (slot.refine != 0 && RefineMode.GetSysRefine(slot.pos, slot.refine, set) is { } row)
                    VoUtils.MergeAttrByArr(row.attribute, sum);
        CreateAttributeItem(PlayerConst.GetDicByAttr(sum, true));
    }

    void CreateAttributeItem(Dictionary<string, string> Attr)
    {
        // Fill takes a list, so the pairs are copied out of the dictionary first.
        m_grid.Fill<LineItem, KeyValuePair<string, string>>([.. Attr]);
        none.Show(Attr.Count == 0);
    }

    public void OnCloseClick(SceneObject go) => CloseView();

    sealed class LineItem : UIEntry<KeyValuePair<string, string>>
    {
        [Child("name")] UILabel name;
        [Child("num")]  UILabel num;

        protected override void Show() => (name.text, num.text) = (data.Key, data.Value);
    }
}
