/*
 * Base for the award pages and their rows. On opening, the page scrolls to the top and lets the
 * subclass fill the grid from the shared award table; each row then turns its band of places into
 * text and picks its drop by the kind of event.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What the places of a ranking bring. The event of several realms pays more.</summary>
public abstract class SecretAreaAwardPage<V> : BaseView<V> where V : class, new()
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("List/sv_")]       UIScrollView sv_;
    [Child("List/sv_/grid_")] UIGrid grid_;

    protected static List<SysGuildAdventureChallenge> Rows => BaseDataMgr.instance.GetDataListByType<SysGuildAdventureChallenge>();

    protected abstract void Fill(UIGrid grid);

    public override void HandleAfterOpenView()
    {
        sv_.ResetPosition();
        Fill(grid_);
    }
}

public abstract class SecretAreaAwardRow : UIEntry<SysGuildAdventureChallenge>
{
    [Child("lab_rank")] UILabel lab_rank;

    /// <summary>
    /// The arm for 1 must stay first, since the next one would match as well: [1, 1] gives "1" and
    /// [4, 10] gives "4 - 10". A band of fewer than two numbers gives an empty text.
    /// </summary>
    protected void ShowPlaces(int[] band) => lab_rank.text = band switch
    {
        [1, _, ..] => "1",
        [var from, var to, ..] => $"{from} - {to}",
        _ => "",
    };

    protected static IEnumerable<(uint Goods, ulong Count)> Goods(uint[] drops)
    {
        // Either sign of the event among realms is enough. With drops [500, 900] it picks 900,
        // otherwise 500; an array too short for the index gives 0.
        bool amongRealms = ServerActivity_GuildSecretAreaView.Instance.IsOpened || GuildSecretAreaNewMode.Instance.crossrverActivityIsOpen;
        return DropGoods.Of(drops.ElementAtOrDefault(amongRealms ? 1 : 0));
    }
}
