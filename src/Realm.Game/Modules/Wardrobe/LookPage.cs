namespace Realm.Game.Modules.Wardrobe;

/// <summary>Tries on what another feature owns, and has it put on there: titles, wings and mounts.</summary>
public abstract class LookPage<V, L> : DressPage<V> where V : class, new() where L : class
{
    /// <summary>What is tried on. It stays while another type is looked at.</summary>
    protected L? shown;
    /// <summary>The looks of the chosen type, as they are listed.</summary>
    protected List<L> cacheList = [];

    /// <summary>Names its messages: none is chosen (100), it is worn already (200), it is not owned (300).</summary>
    protected abstract string Words { get; }
    /// <summary>The Mode that says what is owned and worn, and its event.</summary>
    protected abstract (IMode Mode, int Code) Source { get; }

    protected abstract List<L> LooksOf(int type);
    protected abstract bool IsOwned(L look);
    protected abstract bool IsWorn(L look);
    protected abstract void PutOn(L look);
    protected abstract void Draw(List<L> looks);
    /// <summary>Nothing takes off what was tried on.</summary>
    protected abstract void ShowModel(L? look);

    /// <summary>What the hero wears when the page opens, where that is shown as if it was tried on.</summary>
    protected virtual L? Worn => null;
    /// <summary>Otherwise the server says so.</summary>
    protected virtual bool ChecksOwner => true;
    /// <summary>Once another one is worn, the list begins at its start again.</summary>
    protected virtual bool StartsAgain => false;

    public override void RegisterUpdateHandler() => Listen(Source.Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        shown = Worn;
        StageMe();
        ShowModel(shown);
        ShowTypeBtns();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == Source.Code) ShowList(fromStart: StartsAgain);
    }

    protected override void ShowList(bool fromStart)
    {
        if (fromStart) sv_.ResetPosition();
        cacheList = curCfg == null ? [] : LooksOf(curCfg.sub_id);
        Draw(cacheList);
        btn_revert.isEnabled = shown != null;
    }

    protected void Try(L look)
    {
        shown = look;
        ShowList(fromStart: false);
        ShowModel(look);
    }

    protected override void OnSaveBtnClick(SceneObject go)
    {
        int refusal = shown == null ? 100 : IsWorn(shown) ? 200 : ChecksOwner && !IsOwned(shown) ? 300 : 0;
        if (refusal != 0) MessageManager.Show(Word($"{Words}_{refusal}"));
        else PutOn(shown!);
    }

    protected override void OnReverseBtnClick(SceneObject go)
    {
        shown = null;
        ShowList(fromStart: false);
        ShowModel(null);
    }

    public override void HandleBeforeCloseView()
    {
        shown = null;
        base.HandleBeforeCloseView();
    }
}
