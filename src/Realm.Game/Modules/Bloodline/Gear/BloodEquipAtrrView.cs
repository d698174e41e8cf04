namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>What all worn blood gear is worth.</summary>
public sealed class BloodEquipAtrrView : BaseView<BloodEquipAtrrView>
{
    /// <summary>The stages of a suit in one grade.</summary>
    public sealed record SuitInfo(int suitId, int grade, List<SysSuitAttVo> list);

    public override bool IsLazyUI => true;

    [Child("go_score/lab_score_title")] CountUp score;
    [Child("go_attr")]                  SceneObject go_attr;
    [Child("go_attr/lab_attr_title")]   UILabel lab_attr_title;
    [Child("go_attr/grid_attr")]        UIGrid grid_attr;

    static BloodMode Mode => BloodMode.Instance;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void HandleAfterOpenView() => Show();

    public override void DataUpdated(object sender, int code)
    {
        if (code == BloodMode.BLOOD_EQUIPT) Show();
    }

    public void Show()
    {
        score.Show(Mode.GetAllEquipScore());
        go_attr.Active = false;
    }

    // ---- for scripts: the window itself has no list of attributes

    /// <summary>Lists names with their values above the power.</summary>
    public void ShowAttr(Dictionary<string, string>? dic)
    {
        go_attr.Active = true;
        grid_attr.Fill<AttributeItem, KeyValuePair<string, string>>([.. dic ?? []]);
        lab_attr_title.text = Word(dic is { Count: > 0 } ? "BloodEquipAtrrView_200" : "BloodEquipAtrrView_300");
    }

    public uint GetAllEquipScore(List<PGoods>? list) =>
        (uint)(list ?? []).Sum(static piece => GoodsConst.CalcFightPoint(GoodsConst.GetEquipProperty(piece), true));

    /// <summary>All pieces of a suit, in every grade.</summary>
    public List<SysEquipVo> GetBloodSuit(uint suitId) => BaseDataMgr.instance.GetItems<SysEquipVo>(row => row.suit_id == suitId);

    public int GetSuitNum(int suit, int grade) => Mode.equipList.Count(worn => worn.EquipRow is { } row && row.suit_id == suit && row.grade == grade);

    sealed class AttributeItem : UIEntry<KeyValuePair<string, string>>
    {
        [Child("lab_k")] UILabel lab_k;
        [Child("lab_v")] UILabel lab_v;

        protected override void Show() => (lab_k.text, lab_v.text) = (data.Key, data.Value);
    }
}
