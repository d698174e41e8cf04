namespace Realm.Game.Modules.Equipment.Worn;

// What charm and intimacy add, shown while their buttons are held.
public sealed partial class EquipList
{
    const string Reached = "[00cc2d]{0}[-]", Total = "[FED600]{0}[-]";

    [Child("Background/btns/btn_4")]    Button btn4;
    [Child("Background/btns/btn_5")]    Button btn5;
    [Child("flowerTips")]               SceneObject flowerTips;
    [Child("flowerTips/txt/curCharm")]  UILabel txtFlowerCharm;
    [Child("flowerTips/txt/attrList")]  UILabel txtFlowerAttrList;
    [Child("flowerTips/txt/totalAttr")] UILabel txtFlowerAttrTotal;
    [Child("loveTips")]                 SceneObject loveTips;
    [Child("loveTips/txt/loverName")]   UILabel txtLoverName;
    [Child("loveTips/txt/loveValue")]   UILabel txtIntimate;
    [Child("loveTips/txt/attrList")]    UILabel txtLoveAttrList;
    [Child("loveTips/txt/totalAttr")]   UILabel txtLoveAttrTotal;

    void InitBonds()
    {
        (btn4.onPress, btn5.onPress) = (onFlowerPress, onLovePress);
        btn4.Owner.Active = btn5.Owner.Active = !GameConfig.IS_BANSHU;
    }

    void onFlowerPress(SceneObject button, bool pressed)
    {
        if (!Hold(flowerTips, pressed)) return;
        uint charm = FlowerMode.Instance.MyCharm;
        var tiers = BaseDataMgr.instance.GetDataListByType<SysFlowerTargetVo>().Select(row => (row.att, row.att_sum, row.charm));
        txtFlowerCharm.text = Word("EquipList_300") + string.Format(Reached, charm);
        (txtFlowerAttrList.text, txtFlowerAttrTotal.text) =
            Tiers(tiers, charm, new("EquipList_100", "EquipList_200", "EquipList_500", "EquipList_400"));
    }

    void onLovePress(SceneObject button, bool pressed)
    {
        if (!Hold(loveTips, pressed)) return;
        bool alone = string.IsNullOrEmpty(Me.loveName);
        uint intimacy = alone ? 0 : FriendMode.Instance.findFriend(Me.loveId)?.intimate ?? 0;
        var tiers = BaseDataMgr.instance.GetDataListByType<SysIntimateTargetVo>().Select(row => (row.att, row.att_sum, row.intimate));
        txtLoverName.text = alone ? Word("RoleView_600") : $"[d248fa]{UILabel.Literal(Me.loveName)}[-]{Word("RoleView_700")}";
        txtIntimate.text = Word("RoleView_1000", string.Format(Reached, intimacy));
        (txtLoveAttrList.text, txtLoveAttrTotal.text) =
            Tiers(tiers, intimacy, new("RoleView_800", "RoleView_900", "RoleView_1200", "RoleView_1100"));
    }

    internal static bool Hold(SceneObject box, bool pressed)
    {
        box.SetLayer(Layers.TopUI);
        return box.Active = pressed;
    }

    /// <summary>The keys of a tier that is reached, of one that is not, of their sum, and of the sum of none.</summary>
    public readonly record struct TierTexts(string Reached, string Ahead, string Sum, string None)
    {
        public string AheadColor { get; init; } = "[FFFFFF]{0}[-]";
    }

    /// <summary>A line for each tier, and what the reached ones add together.</summary>
    public static (string Lines, string Total) Tiers(IEnumerable<(string Adds, string Sum, int Needs)> tiers, uint have, TierTexts texts)
    {
        List<string> lines = [];
        string total = Word(texts.None);
        foreach (var (adds, sum, needs) in tiers)
        {
            if (StringUtils.GetStringToInt(adds) is not [var attribute, var value, ..]) continue;
            string name = VoUtils.GetRoleAttr(attribute);
            bool reached = have >= needs;
            lines.Add(string.Format(reached ? Reached : texts.AheadColor, Word(reached ? texts.Reached : texts.Ahead, name, value, needs)));
            if (reached && StringUtils.GetStringToInt(sum) is [var summed, var all, ..])
                total = Word(texts.Sum, VoUtils.GetRoleAttr(summed), all);
        }
        return (string.Join('\n', lines), string.Format(Total, total));
    }
}
