/*
 * Keeps HP in BaseRoleVo and shows it on a bar. Writing CurHp stores the value and, at 0, calls
 * DoDeath, which subclasses fill in. InitHealthView builds the hidden bar, and DestoryHealth drops
 * it.
 */
namespace Realm.Game.Scene.Display;

// HP, its bar, death and return.
public partial class ActionDisplay
{
    public UISlider? _healthSlider;
    public SceneObject? healthView;

    /// <summary>Real time of the death; 0 while alive.</summary>
    public double DeathTime { get; set; }

    /// <summary>Writing 0 kills, every time.</summary>
    public ulong CurHp
    {
        get => BaseRoleVo?.CurHp ?? 0;
        set
        {
            if (BaseRoleVo is not { } role) return;
            role.CurHp = value;
            // The record is written first, so IsDie already holds inside DoDeath.
            if (value == 0) DoDeath();
        }
    }

    public ulong MaxHp
    {
        get => BaseRoleVo?.Hp ?? 0;
        set => BaseRoleVo?.Hp = value;
    }

    /// <summary>
    /// False without a record, although CurHp then reads 0.
    /// </summary>
    public bool IsDie => BaseRoleVo is { CurHp: 0 };

    public virtual void DoDeath() { }
    public virtual void Death() => PlayAction(ActionState.NAME_DEATH, true, true);
    /// <summary>The clip of its death has ended.</summary>
    public virtual void DeathCallBack(int type) { }
    public virtual void CheckHurtDrop() { }
    public virtual int GetSex() => 1;

    public void Relive()
    {
        // Sets no HP itself; it clears the time of death, returns to idle and tells the view.
        DeathTime = 0;
        Idel();
        ViewMode.Instance.DataUpdateWithParam(ViewMode.PLAYER_RELIVE, ID);
    }

    // ---- bar

    public virtual void InitHealthView()
    {
        InitPivot();
        // An existing bar is kept and just gets the present value.
        if (!healthView.Alive())
        {
            healthView = AddToPlate("health", HudView.Type.Monster);
            _healthSlider = healthView?.Find("health")?.Get<UISlider>();
        }
        if (_healthSlider.Alive()) _healthSlider.value = HpShare.Of(BaseRoleVo);
        SetHealthVisible(false);
    }

    public void SetHealthVisible(bool val)
    {
        if (healthView.Alive()) healthView.Active = val;
    }

    public void OnHpChange() => DelayChangeHp();
    public virtual void DelayChangeHp() { }

    public void DestoryHealth()
    {
        Destroy(ref healthView);
        // The slider is part of the view destroyed above, so its reference must go too.
        _healthSlider = null;
    }
}
