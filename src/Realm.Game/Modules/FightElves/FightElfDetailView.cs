/*
 * Lets the player leaf through the worn pieces and draws one at a time. OpenView and DataUpdated
 * fetch the list, Browse moves the index, and UpdateInfo draws the piece at it.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>The worn pieces, one at a time, with all that they give.</summary>
public sealed class FightElfDetailView : FightElfPage<FightElfDetailView>
{
    [Child("btn_up")]       Button btn_up;
    [Child("btn_down")]     Button btn_down;
    [Child("lab_zhanli")]   PowerLabel lab_zhanli;
    [Child("stage/elf")]    EffectSlot elf;
    [Child("item")]         ItemContainer item;
    [Child("icon")]         UISprite icon;
    [Child("tabel/name/0")] UILabel lab_name;
    [Child("tabel/pos/0")]  UILabel lab_pos;
    [Child("tabel/type/0")] UILabel lab_type;
    [Child("tabel/type/icon")] UISprite sp_type;
    [Child("tabel/base/grid_base")] UIGrid grid_base;
    [Child("tabel/add/grid_add")]   UIGrid grid_add;

    List<PGoods> list = [];
    int curPos;

    /// <summary>
    /// The list is taken and the index reset before the base opens the view, because
    /// HandleAfterOpenView draws from them.
    /// </summary>
    public override void OpenView()
    {
        (list, curPos) = (FightElfMode.WornByPlace, 0);
        base.OpenView();
    }

    public override void Init() => (btn_up.onClick, btn_down.onClick) = (LeftOnClick, RightOnClick);
    public override void RegisterUpdateHandler() => Listen(FightElfMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => UpdateInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code != FightElfMode.UPDATE_PUTON) return;
        list = FightElfMode.WornByPlace;
        // If the last of 5 pieces is taken off, index 4 becomes 3. The inner Max keeps the upper
        // bound at 0 for an empty list, where Clamp would throw.
        curPos = Math.Clamp(curPos, 0, Math.Max(0, list.Count - 1));
        UpdateInfo();
    }

    void LeftOnClick(SceneObject go) => Browse(-1);
    void RightOnClick(SceneObject go) => Browse(1);

    void Browse(int way)
    {
        if (list.Count == 0) return;
        // Adding the count keeps the sum from being negative: with 5 pieces, 0 goes back to 4, and
        // 4 goes on to 0.
        curPos = (curPos + way + list.Count) % list.Count;
        UpdateInfo();
    }

    void UpdateInfo()
    {
        // Without a piece or its row the view keeps what it last showed.
        if (curPos >= list.Count || list[curPos] is not { EquipRow: { } row } piece) return;
        elf.Show(Elf.Figure, true);
        lab_zhanli.Set(piece.EquipPower);
        item.Show(piece);
        icon.spriteName = "zl_icon_" + row.pos;
        lab_name.text = GoodsConst.ConvertColorFormat(row.color, true) + row.name;
        (lab_pos.text, lab_type.text, sp_type.spriteName) = (VoUtils.GetElfEquipPosName(row.pos), VoUtils.GetElfEquipTypeName(row.job), "zl_sx_" + row.job);
        grid_base.Write([.. EquipFacts.Pairs([.. row.attribute, .. row.special1]).Select(line => Line(line[0], line[1], " +"))]);
        grid_add.Write([.. (piece.EquipData?.polishAttrs ?? []).Select(polish => Elf.GetAttrColor(polish.attrId) + Line(polish.attrKey, polish.attrVal, " +"))],
            "FightElfDetailView_100");
    }
}
