/*
 * Shows in which dungeons an item is found. OpenView stores the id and opens the window;
 * HandleAfterOpenView then writes the name, and CreateCopyItems fills a list of at most nine maps
 * or, if there are none, shows the item's hint. Each DungeonItem draws one map id and offers
 * either a button that goes there or a note in its place. showCopySubtype has to be set before
 * opening, as it is read then and reset on closing.
 */
namespace Realm.Game.Modules.Bag.Sources;

/// <summary>The dungeons in which an item is found; where there is none, the hint that its table gives.</summary>
public sealed class GoodsSourceView : BaseView<GoodsSourceView>
{
    const int MostRows = 9;

    public override string url => "UI/Bag/GoodsSourceView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("lab_goodsName")]  UILabel lab_goodsName;
    [Child("panel/lab_desc")] UILabel lab_desc;
    [Child("panel/gr_list")]  UIGrid gr_list;

    /// <summary>Only dungeons of this kind are listed; 0 = all. A caller may set it before opening.</summary>
    public int showCopySubtype;
    uint goodsID;
    string use_tips = "";

    public void OpenView(uint goodsID)
    {
        // An id without a name opens nothing, and the goodsID of an earlier opening is kept.
        if (GoodsConst.GetGoodsName(goodsID).Length == 0) return;
        this.goodsID = goodsID;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        use_tips = BaseDataMgr.instance.getGoodsVo(goodsID)?.use_tips ?? "";
        lab_goodsName.text = ColorUtils.GetColorText(GoodsConst.GetGoods16Color(goodsID), GoodsConst.GetGoodsName(goodsID));
        CreateCopyItems();
    }

    void CreateCopyItems()
    {
        int[] maps = CopyMode.Instance.GetGoodsCopySource(goodsID, MostRows, showCopySubtype);
        // Hint and list exclude each other: a single map is enough to hide the hint.
        lab_desc.Owner.Active = maps.Length == 0;
        lab_desc.text = use_tips;
        gr_list.Fill<DungeonItem, int>(maps);
    }

    public override void HandleBeforeCloseView()
    {
        // The filter counts for one opening; left as it is, it would narrow the list of the next
        // caller who does not set it.
        showCopySubtype = 0;
        base.HandleBeforeCloseView();
    }

    sealed class DungeonItem : UIEntry<int>
    {
        [Child("fbicn")]     UISprite fbicn;
        [Child("name")]      UILabel name;
        [Child("num")]       UILabel num;
        [Child("tips")]      UILabel tips;
        [Child("btn_fight")] Button btn_fight;

        protected override void Init() => btn_fight.onClick = OnClickFight;

        protected override void Show()
        {
            var tables = BaseDataMgr.instance;
            var dungeon = tables.GetSysDungeonTree((uint)data);
            // The heading is the name of the node two steps up the tree: if the map's parent is 20
            // and the parent of 20 is 3, it is the name of 3. If either step finds no row, it
            // stays empty.
            num.text = Above(Above(dungeon))?.name ?? "";
            name.text = StringUtils.removeMiddleString(tables.GetMapVo((uint)data)?.name ?? "", "]", "·");
            fbicn.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
            fbicn.spriteName = tables.getSysMonsterVo(TableNumbers.Id(dungeon?.icon))?.icon.ToString() ?? "";
            bool isOpen = CopyControl.Instance.IsCopyOpened((uint)data);
            (btn_fight.Owner.Active, tips.Owner.Active, tips.text) = (isOpen, !isOpen, isOpen ? "" : Word("TrumpLogic_700"));

            SysDungeonTreeVo? Above(SysDungeonTreeVo? below) => below == null ? null : tables.GetSysDungeonTree((uint)below.parentId);
        }

        void OnClickFight(SceneObject sender)
        {
            Instance.CloseView();
            MapMode.Instance.changeScene((uint)data);
        }
    }
}
