/*
 * Fills one card for a digger level: name, portrait, model, best mark and reward row, from the
 * MiningWarMode table row. Show runs InitData with the entry's own level and then marks the card
 * if that is the player's current digger. InitData leaves the mark alone, so a caller that uses it
 * directly sets the mark through ChangeSelectState.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>One of the four kinds of diggers, with what it brings home to a player of this level.</summary>
public sealed class MinerItem : UIEntry<uint>
{
    const int FirstFigure = 18000;

    [Child("name")]     UILabel name;
    [Child("bg")]       UISprite bg;
    [Child("headicon")] UISprite headicon;
    [Child("figure")]   UIModel figure;
    [Child("grid")]     RewardRow grid;
    [Child("sellect")]  SceneObject sellect;
    [Child("max")]      SceneObject max;

    public uint Lvl { get; private set; }

    public static string FigureOf(uint lvl) => $"Model/Monster/{FirstFigure + lvl}/Model/{FirstFigure + lvl}";

    protected override void Show()
    {
        InitData(data);
        ChangeSelectState(data == MiningWarMode.Instance.info.minerLevel);
    }

    public void InitData(uint lvl)
    {
        Lvl = lvl;
        var row = MiningWarMode.RowOf(lvl);
        name.text = row?.name ?? "";
        headicon.spriteName = $"kuanggong_{lvl}";
        figure.address = FigureOf(lvl);
        max.Active = lvl == MiningWarMode.BestMiner;
        // A count of 100 at player level 50 with award_correct 200 grows by 100 × 50 × 200 / 10000
        // = 100, to 200.
        grid.Show(DropGoods.Of(row?.award_drop_sum ?? 0).Select(one => (one.Goods, Grown(one.Count))));

        // More for players of higher levels.
        ulong Grown(ulong count) => count + (ulong)((float)(count * (ulong)MeVo.instance.Level * (row?.award_correct ?? 0)) / 10000);
    }

    public void ChangeSelectState(bool state)
    {
        bg.spriteName = state ? "diban12" : "diban15";
        sellect.Active = state;
    }
}
