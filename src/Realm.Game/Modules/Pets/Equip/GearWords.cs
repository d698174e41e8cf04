namespace Realm.Game.Modules.Pets.Equip;

/// <summary>How the windows of pet equipment put rows of the tables into words.</summary>
public static class GearWords
{
    public static string Level(PGoods piece) => Word("PetGear.Level", PetEquiptMode.LevelOf(piece));

    public static string Attribute(uint[] row) => PlayerConst.getPropertyNameById((int)row[0], false);
    public static string Value(uint[] row) => VoUtils.GetAttr(row[1], row[0]);

    /// <summary>One line for each attribute.</summary>
    public static string Lines(uint[][]? rows, Func<uint[], string> line) =>
        string.Join('\n', (rows ?? []).Where(row => row.Length >= 2).Select(line));

    public static string Bonuses(SysSuitAttVo row) => Lines(row.attribute, pair => $"{Attribute(pair)}   +{Value(pair)}");

    /// <summary>A suit has the colour of its first piece.</summary>
    public static string SuitColor(SysSuitAttVo row) => GoodsConst.GetColor1(FirstPiece(row)?.color ?? 0);

    public static SysEquipVo? FirstPiece(SysSuitAttVo row) => PieceAt(row, 0);

    /// <summary>The piece that a line of the suit names first.</summary>
    public static SysEquipVo? PieceAt(SysSuitAttVo row, int line) =>
        row.compose.ElementAtOrDefault(line) is [var id, ..] ? BaseDataMgr.instance.GetDataById<SysEquipVo>(id) : null;
}

/// <summary>A piece of the bag, and the place that it is offered for; 0 leaves the place to the server.</summary>
public sealed record GearOffer(PGoods Piece, petEquiptType Set, byte Place);

/// <summary>A piece in a list. A dot says that the set would gain by it.</summary>
public sealed class GearCell : UIEntry<GearOffer>
{
    [Child("item")] ItemContainer item;
    [Child("num")]  UILabel num;
    [Child("hhhd")] SceneObject hhhd;

    protected override void Show()
    {
        item.Show(data.Piece);
        (item.isCanShowTips, item.onClick) = (false, OnClick);
        num.text = GearWords.Level(data.Piece);
        hhhd.Active = PetEquiptMode.Instance.UpdateMosaicEquipByType(data.Set, data.Piece);
    }

    void OnClick(SceneObject go)
    {
        if (VoUtils.GetEquiptVo(data.Piece) is { } row)
            PetEquiptTipsView.Instance.OpenView(row, node.Position, data.Place, data.Piece, data.Set, petEquiptLocation.bag);
    }
}
