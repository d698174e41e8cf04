/*
 * Base for the ranking pages and their rows. While the event runs, AskIfOpen requests the list at
 * opening and every three seconds, and DataUpdated fills the grid when the subclass's event code
 * arrives; otherwise the grid is hidden and a notice shown. The flag first decides whether a new
 * list moves the scroll view to the top, so that the regular refreshes do not disturb a reader.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>A ranking of the secret area's event. It asks anew every few seconds, and says when the event is, while that does not run.</summary>
public abstract class SecretAreaRankPage<V> : BaseView<V> where V : class, new()
{
    /// <summary>
    /// The first is the id of the SysCrontabActivity row that holds the schedule; the second is how
    /// that row writes Sunday.
    /// </summary>
    const uint EventOfRealms = 652, Sunday = 7;
    const float AskSeconds = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("lab_noOpen")]     UILabel lab_noOpen;
    [Child("List/sv_")]       UIScrollView sv_;
    [Child("List/sv_/grid_")] UIGrid grid_;

    /// <summary>The next list begins at its top.</summary>
    bool first = true;

    protected static GuildSecretAreaNewMode Mode => GuildSecretAreaNewMode.Instance;

    // ---- what differs

    /// <summary>The event with which its list comes.</summary>
    protected abstract int ListCame { get; }
    protected abstract void FetchPage();
    /// <summary>Answers how many rows there are.</summary>
    protected abstract int Fill(UIGrid grid);

    /// <summary>Each opening begins at the top.</summary>
    protected virtual bool BeginsAnew => false;

    /// <summary>
    /// The key is built from the name of the page's class, for example
    /// GuildSecretArea_GuildRankView_400, so renaming a page also changes the texts it looks up.
    /// </summary>
    static string Text(int number, params ReadOnlySpan<object?> values) => Word($"{typeof(V).Name}_{number}", values);

    // ---- what is the same

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Can only switch the flag on: a page that does not begin anew keeps what its last list
        // left.
        first |= BeginsAnew;
        // Asked at once, because the repetition below makes its first call only after three
        // seconds.
        AskIfOpen();
        Opening.Repeat(AskSeconds, AskSeconds, int.MaxValue, AskIfOpen);
    }

    void AskIfOpen()
    {
        // Whether the view for several realms is open decides which of the two running flags
        // counts.
        bool amongRealms = ServerActivity_GuildSecretAreaView.Instance.IsOpened, runs = amongRealms ? Mode.crossrverActivityIsOpen : Mode.ActivityIsOpen;
        lab_noOpen.text = runs ? "" : amongRealms ? Schedule() : Text(400);
        // The grid comes back only in DataUpdated, so an old ranking stays hidden until a fresh
        // list has arrived.
        if (runs) FetchPage();
        else grid_.Owner.Active = false;
    }

    static string Schedule()
    {
        if (BaseDataMgr.instance.GetItem<SysCrontabActivity>(static row => row.id == EventOfRealms) is not { } row) return "";
        // The last day has no comma, and Sunday is a word that differs by position. Days [5, 6, 7]
        // give "5,", "6," and text 100; days [7, 3] give text 200 and "3".
        var days = row.time.Select((day, index) => index == row.time.Length - 1 ? day == Sunday ? Text(100) : $"{day}" : day == Sunday ? Text(200) : $"{day},");
        return Text(300, row.day.FirstOrDefault(), string.Concat(days));
    }

    public override void DataUpdated(object sender, int code)
    {
        // Mode raises events for the other rankings too, and these must not refill this page.
        if (code != ListCame) return;
        if (first) sv_.ResetPosition();
        grid_.Owner.Active = true;
        // An empty list leaves the flag on, so the first list with rows still starts at the top: 0
        // rows keep it true, then 20 rows scroll up and clear it. Pages that begin anew clear it
        // either way and get it back at the next opening.
        first = Fill(grid_) == 0 && !BeginsAnew;
    }
}

/// <summary>A line of such a ranking.</summary>
public abstract class SecretAreaRankRow<T> : UIEntry<T>
{
    const int Medals = 3;
    const string Own = "[25a750]", OtherRealm = "[d248fa]";

    [Child("mine")]      SceneObject mine;
    [Child("lab_rank")]  UILabel lab_rank;
    [Child("sp_rank")]   UISprite sp_rank;
    [Child("lab_score")] UILabel lab_score;

    /// <summary>
    /// Colour code for the row's texts, empty for rows of others. ShowPlace sets it, so it must run
    /// before Named or WithRealm.
    /// </summary>
    string color = "";

    protected void ShowPlace(bool isMine, int rank, string placeWord, uint score)
    {
        (mine.Active, color) = (isMine, isMine ? Own : "");
        // Rank 2 shows only the sprite icon_lv2, rank 4 only the text, and rank 0 or below
        // neither.
        lab_rank.text = rank > Medals ? Word(placeWord, rank) : "";
        sp_rank.spriteName = rank is > 0 and <= Medals ? $"icon_lv{rank}" : "";
        lab_score.text = $"{color}{score:N0}";
    }

    protected string Named(string name) => color + UILabel.Literal(name);
    /// <summary>
    /// The [-] ends the realm's colour before Named begins with the row's own, so the two do not
    /// mix.
    /// </summary>
    protected string WithRealm(uint serverId, string name) =>
        $"{OtherRealm}{UILabel.Literal(WorldServerModel.Instance.GetServerName(serverId))}[-] {Named(name)}";
}
