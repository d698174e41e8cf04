/*
 * Compares a sum of slot levels with the table of grades. Init binds one Enhance to each of the
 * two nodes, Show(int) gets both grades from StrengthenMode.GradesAt and hands one to each, and an
 * Enhance lists its grade's attributes through Attr entries.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>The grade that the levels of all slots have reached, and the next one.</summary>
public sealed class JinJieView : SimpleView
{
    [Child("cur")]      SceneObject cur;
    [Child("next")]     SceneObject next;
    [Child("cur2Next")] UILabel cur2Next;
    [Child("mask")]     Button mask;

    Enhance curEnhance = null!, nextEnhance = null!;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    public override void Init()
    {
        (curEnhance, nextEnhance) = (new(cur), new(next));
        mask.onClick = _ => Hide();
        view!.ClosesOnEscape(Hide);
    }

    public void Show(int curLvl)
    {
        // The inherited Show without arguments, not a recursion.
        Show();
        // Either can be null: reached below the first grade, following past the last. With grades
        // at 100 and 200, a sum of 150 gives the first and the second.
        var (reached, following) = StrengthenMode.Instance.GradesAt(curLvl);
        curEnhance.SetEnhance(reached);
        nextEnhance.SetEnhance(following);
        cur2Next.text = following == null ? Word("JinJieView_200") + curLvl : $"{Word("JinJieView_100")}{curLvl}/{following.lvl}";
    }

    public sealed class Enhance
    {
        [Child("num")]             UILabel sp_num;
        [Child("scrollview/grid")] UIGrid grid;

        readonly SceneObject go;

        public Enhance(SceneObject go)
        {
            this.go = go;
            Binder.Bind(this, go);
        }

        /// <param name="vo">None hides it.</param>
        public void SetEnhance(SysEnhanceSuit? vo)
        {
            go.Active = vo != null;
            if (vo == null) return;
            sp_num!.text = VoUtils.ConvertToColorStr(vo.grade.ToString(), "jj_");
            grid!.Fill<Attr, uint[]>([.. EquipFacts.Pairs(vo.attribute)]);
        }
    }

    public sealed class Attr : UIEntry<uint[]>
    {
        [Child("attr")]  UILabel attr;
        [Child("value")] UILabel value;

        /// <summary>
        /// An entry is a pair: the attribute's id, then its value.
        /// </summary>
        protected override void Show() =>
            (attr.text, value.text) = (EquipFacts.AttributeName(data[0]), VoUtils.GetAttrValue((int)data[0], 0, data[1]));
    }
}
