using System.Globalization;

namespace Realm.Game.Hud;

/// <summary>The bar of experience at the foot of the screen. After a gain that was celebrated it fills before the player's eyes.</summary>
public sealed class MainExp : BaseView<MainExp>
{
    public enum UpdateType { None, AlwaysEffect, Settlement }

    const int TopLevel = 260;
    const float Stride = 0.05f;
    const double Rhythm = 0.04;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("bar")] UISlider slExp;
    [Child("Label")] UILabel labExp;
    [Child("overExp")] UILabel overExp;
    [Child("go_effect")] public SceneObject go_effect;

    public UpdateType curType { get; private set; }
    byte UpLvl;
    float targetVal;
    double nextShowTipsTime;
    Action? addExpEndAction;
    (ulong Exp, ulong Full) shown;

    /// <summary>The part of the level that is done; nothing while it is not known how much it takes.</summary>
    static float Rate => MeVo.instance.expFull == 0 ? 0 : (float)MeVo.instance.exp / MeVo.instance.expFull;

    public override void HandleAfterOpenView()
    {
        shown = default;
        UpdateAlwaysEffect();
        ShowExp();
    }

    /// <summary>The bar glows where experience is all that counts. A filling that was under way ends at its goal.</summary>
    public void UpdateAlwaysEffect()
    {
        if (curType == UpdateType.Settlement)
        {
            EndSettlement();
            return;
        }
        curType = MapParser.Instance.IsExpCopy || MapParser.Instance.IsHangUp ? UpdateType.AlwaysEffect : UpdateType.None;
        go_effect.SetActive_EX(curType == UpdateType.AlwaysEffect);
    }

    // ---- filling after a gain

    /// <summary>Keeps the bar where it is until <see cref="UpdateSettlement"/>; the action runs when it has filled, or when that is given up.</summary>
    public void HoldFor(Action? whenFilled)
    {
        // What waited for the last gain may begin another one.
        while (curType == UpdateType.Settlement) EndSettlement();
        (curType, addExpEndAction, UpLvl, targetVal) = (UpdateType.Settlement, whenFilled, 0, -1);
    }

    /// <summary>Fills the bar once for each new level, and then up to what the player has now.</summary>
    public void UpdateSettlement(byte lvl)
    {
        curType = UpdateType.Settlement;
        (UpLvl, targetVal) = (lvl, Math.Min(1, Rate));
        if (isInited && gameObject != null) go_effect.SetActive_EX(true);
    }

    public void EndSettlement()
    {
        if (curType != UpdateType.Settlement) return;
        (curType, UpLvl, targetVal, shown) = (UpdateType.None, 0, 0, default);
        if (isInited && gameObject != null) UpdateAlwaysEffect();
        // Cleared first: it may begin the next gain.
        var ended = addExpEndAction;
        addExpEndAction = null;
        ended?.Invoke();
    }

    /// <summary>At logout: what waited for the bar belongs to the character who has left.</summary>
    public void DropSettlement()
    {
        addExpEndAction = null;
        EndSettlement();
    }

    void Fill()
    {
        if (targetVal < 0) return;
        if (UpLvl > 0)
        {
            if (slExp.value + Stride < 1) slExp.value += Stride;
            else
            {
                slExp.value = 0;
                UpLvl--;
            }
        }
        else if (slExp.value < targetVal) slExp.value = Math.Min(targetVal, slExp.value + Stride);
        else
        {
            EndSettlement();
            ShowExp();
        }
    }

    // ---- the usual bar

    public override void Update()
    {
        double now = Platform.Clocks.Game;
        if (now < nextShowTipsTime) return;
        nextShowTipsTime = now + (curType == UpdateType.Settlement ? Rhythm : 1);
        if (curType == UpdateType.Settlement) Fill();
        else ShowExp();
    }

    void ShowExp()
    {
        var me = MeVo.instance;
        if (curType == UpdateType.Settlement || shown == (me.exp, me.expFull)) return;
        shown = (me.exp, me.expFull);
        float rate = Rate;
        slExp.value = Math.Min(1, rate);
        labExp.text = $"{me.exp}/{me.expFull}";
        bool over = me.Level == TopLevel && rate >= 1;
        overExp.Owner.SetActive_EX(over);
        if (over) overExp.text = string.Create(CultureInfo.InvariantCulture, $"[db0606]{(int)(rate * 100)}/100%");
    }
}
