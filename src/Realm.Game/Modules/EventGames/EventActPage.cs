namespace Realm.Game.Modules.EventGames;

/// <summary>
/// What the pages of <see cref="TeilTavernModel"/>'s activities have in common. Each opening asks for the entries; the list is drawn when
/// they, the bag or the moneys change, and a line says how much time is left. Its texts are the page's name with _100 (not yet open),
/// _200 (over) and _300 (the time that is left). <see cref="TeilTavern_ShopView"/> is the one to copy.
/// </summary>
public abstract class EventActPage<V> : BaseView<V> where V : class, new()
{
    const byte NotOpen = 0, Ended = 2;

    protected uint actId;
    bool first = true;
    double timer;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool waiting => false;

    /// <summary>The activity that it shows when its opener names none.</summary>
    protected abstract uint UsualAct { get; }
    protected abstract UILabel TimeLine { get; }

    /// <summary>Draws the entries.</summary>
    /// <param name="resetSV">The list begins at its top: it is the first one of this opening.</param>
    protected abstract void ShowList(bool resetSV);

    protected List<PActData> Entries => TeilTavernModel.Instance.GetActData(actId) ?? [];

    /// <summary>The entries as offers, those that are sold out at the end.</summary>
    protected List<EventOffer> Offers => Entries.ConvertAll(entry => new EventOffer(actId, entry) { Limit = LimitOf(entry) }).StableOrder((a, b) => a.IsSoldOut.CompareTo(b.IsSoldOut));

    /// <summary>How many of an entry one may buy; 0 is no limit.</summary>
    protected virtual uint LimitOf(PActData entry) => entry.limitN;

    public override void OpenView(object? param)
    {
        actId = uint.TryParse(param?.ToString(), out uint id) ? id : UsualAct;
        base.OpenView(param);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TeilTavernModel.Instance, DataUpdate);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        if (actId == 0) actId = UsualAct;
        first = true;
        ShowTimer();
        DrawKnown();
        TeilTavernControl.Instance.Request_175_2(actId);
    }

    /// <summary>What is known is there at once. Nothing is drawn before the first answer: the next draw would not be the opening's first one.</summary>
    void DrawKnown()
    {
        if (Entries.Count > 0) Draw();
    }

    void Draw()
    {
        bool resets = first;
        first = false;
        ShowList(resets);
    }

    public void DataUpdate(object sender, int code, object? param)
    {
        if (code != TeilTavernModel.UPDATE_ACTDATA || param is not uint id || id != actId) return;
        Draw();
        ShowTimer();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is CMessageModel ? code == CMessageModel.UPDATE_HERO_MONEY_CHANGED : code == GoodsMode.UPDATE_GOODS) DrawKnown();
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Real - timer >= 1) ShowTimer();
    }

    public void ShowTimer()
    {
        timer = Platform.Clocks.Real;
        var model = TeilTavernModel.Instance;
        string key = typeof(V).Name;
        TimeLine.text = model.GetState(actId) switch
        {
            Ended => Word(key + "_200"),
            NotOpen => Word(key + "_100"),
            _ => Word(key + "_300", Countdown.Clock(model.GetCD(actId))),
        };
    }
}
