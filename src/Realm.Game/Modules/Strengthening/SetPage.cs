namespace Realm.Game.Modules.Strengthening;

/// <summary>A page of <see cref="AlchemyView"/> that shows one set of equipment at a time, with a tab for each.</summary>
public abstract class SetPage<T> : BaseView<T> where T : class, new()
{
    [Child("go_markRoot")]             protected SceneObject go_markRoot;
    [Child("go_markRoot/go_funcMark")] protected SceneObject go_funcMark;
    [Child("TypeTog")]                 protected UIGrid go_typeTog;

    /// <summary>The red dots of the tabs, by set.</summary>
    protected readonly Dictionary<byte, SceneObject> EquiptToghhhd = [];
    protected byte curSet;

    public override bool IsLazyUI => true;

    /// <summary>The key of a tab's text, which takes the set.</summary>
    protected abstract string SetWord { get; }
    /// <summary>The sets in which something can be done.</summary>
    protected abstract Dictionary<byte, bool> Dots { get; }

    protected static AlchemyMode Growth => AlchemyMode.Instance;

    /// <summary>Another set is chosen.</summary>
    protected abstract void ShowSet();

    /// <summary>The first set where something can be done comes first.</summary>
    protected void createEquiptTog()
    {
        EquiptToghhhd.Clear();
        var tabs = VoUtils.GetGameObjList(go_typeTog, MeVo.instance.ChangeJobLevel + 1)!;
        foreach (var (set, tab) in tabs.Index())
        {
            tab.Write("label", Word(SetWord, set));
            tab.GetOrAdd<Button>().onClick = OnEquipBtnClick;
            EquiptToghhhd[(byte)set] = tab.Find("hhhd")!;
            EquiptToghhhd[(byte)set].Active = Dots.GetValueOrDefault((byte)set);
        }
        OnEquipBtnClick(tabs.Find(tab => tab.Find("hhhd")!.Active) ?? tabs[0]);
    }

    protected virtual void OnEquipBtnClick(SceneObject go)
    {
        go_funcMark.MarkOn(go);
        curSet = byte.Parse(go.Name);
        ShowSet();
    }

    protected virtual void UpdateHHHd()
    {
        foreach (var (set, dot) in EquiptToghhhd) dot.Active = Dots.GetValueOrDefault(set);
    }

    public override void HandleBeforeCloseView()
    {
        go_funcMark.ParkAt(go_markRoot);
        base.HandleBeforeCloseView();
    }
}
