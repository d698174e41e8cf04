/*
 * Asks for the applications on opening and again every five seconds, and redraws when the model
 * reports the code that the derived page names in ListCame. Derived pages supply the request, the
 * list and the way it fills the grid; order, empty notice and scrolling are settled here.
 * WarApplicationRow is the base for their lines.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>Who has applied for the war, in the order in which they came. It asks anew every few seconds.</summary>
public abstract class WarApplicationsPage<V> : BaseView<V> where V : class, new()
{
    const float AskSeconds = 5;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    /// <summary>
    /// Its text key is the name of type V with _100 added, so renaming that type changes the key.
    /// </summary>
    [Child("go_desc/lab_desc")] UILabel lab_desc;
    [Child("list/sv_")]         UIScrollView sv_;
    [Child("list/sv_/grid_")]   UIGrid grid_;
    [Child("go_none")]          SceneObject go_none;

    /// <summary>The next list begins at its top.</summary>
    bool frist = true;

    // ---- what differs

    protected abstract int ListCame { get; }
    protected abstract List<PGuildWarApply>? Applications { get; }
    protected abstract void FetchPage();
    protected abstract void Fill(UIGrid grid, List<PGuildWarApply> list);

    // ---- what is the same

    public override void DisposeLangText() => lab_desc.text = Word($"{typeof(V).Name}_100");

    public override void RegisterUpdateHandler() => Listen(FamilyWarModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        FetchPage();
        Opening.Repeat(AskSeconds, AskSeconds, int.MaxValue, FetchPage);
    }

    public override void HandleBeforeCloseView()
    {
        frist = true;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ListCame) ShowList(frist);
    }

    void ShowList(bool restSV)
    {
        frist = false;
        // Sorting by pos makes a new list and leaves the model's own order alone; null becomes
        // empty and brings up go_none.
        List<PGuildWarApply> list = [.. (Applications ?? []).OrderBy(static one => one.pos)];
        Fill(grid_, list);
        go_none.Active = list.Count == 0;
        // Only the first list after opening scrolls to the top; later ones leave the reader's
        // place.
        if (restSV) sv_.ResetPosition();
    }
}

public abstract class WarApplicationRow : UIEntry<PGuildWarApply>
{
    const string Own = "[129f31]", Other = "[b55114]";

    [Child("lab_rank")]  UILabel lab_rank;
    [Child("lab_name")]  UILabel lab_name;
    [Child("lab_fight")] UILabel lab_fight;

    protected static string Color(bool isOwn) => isOwn ? Own : Other;

    protected void ShowLine(bool isOwn, string name)
    {
        string color = Color(isOwn);
        (lab_rank.text, lab_fight.text) = ($"{color}{data.pos}", $"{color}{data.fightPoint:N0}");
        // The colour code stays outside Literal, which is given the name alone.
        lab_name.text = color + UILabel.Literal(name);
    }
}
