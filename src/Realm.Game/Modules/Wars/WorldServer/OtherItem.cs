/*
 * Draws one row that refreshes itself about once a second. SetData stores the pair and binds the
 * labels on first use; Step then calls ShowTimer, which picks the boss count, a plain count or a
 * countdown by the pair's key and value.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>A task on the field where servers meet: how many are left, or when the next comes. The last row counts the bosses.</summary>
public sealed class OtherItem : Component
{
    const uint LivingBosses = 9999;
    /// <summary>A higher value is a time of the server.</summary>
    const uint HighestCount = 9999;
    const string redStr = "[ff2d2d]{0}";

    [Child("lab_k")] UILabel lab_k;
    [Child("lab_v")] UILabel lab_v;

    [OwnState] bool inited;
    [OwnState] PKeyValue? kv;
    [OwnState] double timer;

    void Init()
    {
        // Rows may receive data repeatedly, but binding and the click handler are needed once.
        if (inited) return;
        Binder.Bind(this, Owner);
        Owner.GetOrAdd<Button>().onClick = OnBtnClick;
        inited = true;
    }

    public void SetData(SysCrossBoss? cfg, PKeyValue kv)
    {
        this.kv = kv;
        Init();
        lab_k.text = kv.key == LivingBosses ? Word("WorldServerBattleView_1200") : cfg?.name ?? lab_k.text;
        ShowTimer();
    }

    protected override void Step()
    {
        if (Platform.Clocks.Real - timer >= 1) ShowTimer();
    }

    /// <summary>
    /// A val of 12 shows as a count, and so does 9999; anything higher is a moment, shown as the
    /// time left and held at zero once it has passed.
    /// </summary>
    public void ShowTimer()
    {
        timer = Platform.Clocks.Real;
        if (kv == null) return;
        if (kv.key == LivingBosses)
        {
            uint alive = WorldServerModel.Instance.GetAliveBossNum();
            lab_v.text = Word("WorldServerBattleView_1000", alive == 0 ? "[ff2d2d]" : "[5cd85c]", alive);
        }
        else if (kv.val <= HighestCount) lab_v.text = Word("WorldServerBattleView_900", kv.val);
        else lab_v.text = string.Format(redStr, TimeUtil.GetTimeHhmmss((int)Math.Max(0, (long)kv.val - ServerTime.Instance.Timestamp)));
    }

    public void OnBtnClick(SceneObject row)
    {
        if (kv?.key == LivingBosses) MapView.Instance.OpenView();
    }
}
