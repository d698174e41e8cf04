namespace Realm.Game.Ui.Parts;

/// <summary>Says that something waits here. It starts hidden; what it follows, it follows until its window closes.</summary>
public sealed class RedDot : CommonPart
{
    const int MostWritten = 99, Margin = 12;

    [Child("")]            UISprite dot;
    [Child("badge")]       UISprite badge;
    [Child("badge/count")] UILabel number;

    readonly Subscriptions subscriptions = new();
    Func<bool>? waits;
    [OwnState] int? followedId;

    public bool IsOn => Owner.Active;

    public void Show(bool on) => Show(on, "");

    /// <summary>With the number of things that wait; hidden at 0.</summary>
    public void Show(int count) => Show(count > 0, count > MostWritten ? $"{MostWritten}+" : count.ToString());

    /// <summary>Asks now, and again whenever the Mode tells of a change.</summary>
    public void Follow(IMode mode, Func<bool> isOn)
    {
        Closed();
        waits = isOn;
        subscriptions.Add(mode, DataUpdated);
        Show(isOn());
    }

    /// <summary>Shows a dot of the <see cref="RedPointModel"/>.</summary>
    public void Follow(int id)
    {
        Closed();
        followedId = id;
        RedPointModel.Instance.Register(id, Show);
        Show(RedPointModel.Instance.Get(id));
    }

    void DataUpdated(object sender, int code)
    {
        if (waits != null) Show(waits());
    }

    void Show(bool on, string count)
    {
        Owner.Active = on;
        (dot.Enabled, badge.Owner.Active, number.text) = (count == "", count != "", count);
        badge.width = Math.Max(badge.height, number.width + Margin);
    }

    protected override void Closed()
    {
        subscriptions.Clear();
        if (followedId is { } id) RedPointModel.Instance.UnRegister(id, Show);
        (waits, followedId) = (null, null);
    }
}
