namespace Realm.Game.Modules.Festivals;

/// <summary>A tab of a <see cref="FestivalWindow{V,T}"/>.</summary>
public abstract class FestivalFuncItem : Component
{
    [Child("go_hhhd")]  RedDot go_hhhd;
    [Child("lab_name")] UILabel lab_name;

    [OwnState] bool state, isBound;
    [OwnState] SysFestival? cfg;

    internal IFestivalMode? Mode;

    public uint ID => cfg?.guide_id ?? 0;

    /// <summary>How its name is written while its page is open.</summary>
    protected abstract string Selected { get; }
    protected abstract string Unselected { get; }

    public void SetData(SysFestival cfg, bool state)
    {
        if (!isBound) Binder.Bind(this, Owner, GetType().Name);
        isBound = true;
        // The opposite: the name is written in any case.
        (this.cfg, this.state) = (cfg, !state);
        SetSelectState(state);
        CalcuteHHHD();
    }

    public void SetSelectState(bool state)
    {
        if (state != this.state) lab_name.text = (state ? Selected : Unselected) + cfg?.name;
        this.state = state;
    }

    public void CalcuteHHHD() => go_hhhd.Show(Mode?.ShowTip(ID) == true);
}
