/*
 * Gathers the local player's damage in static counters, which callers can feed without holding a
 * panel, and turns them into figures at each Update. OnRegiest starts a measurement by clearing
 * stop, OnRemove ends it, and OnClear begins afresh in between. Rates are taken over the real time
 * since startTime.
 */
namespace Realm.Game.Hud;

/// <summary>Measures the damage that the local player deals, while its panel is open.</summary>
public class MonsterHurtView : SimpleView
{
    public static ulong totalHurt, lastDamage, totalAtt;
    public static int attTime, attackTime;
    public static string formular = "";
    /// <summary>Nobody measures.</summary>
    public static bool stop = true;

    [Child("btn_clear")]  Button btn_clear;
    [Child("btn_record")] Button btn_record;
    [Child("time")]       UILabel time;
    [Child("hurt")]       UILabel hurt;
    [Child("hurtTime")]   UILabel hurtTime;
    [Child("attTxt")]     UILabel attTxt;
    [Child("attTime")]    UILabel attacks;
    [Child("text")]       UILabel record;

    double startTime;

    public static void UpdateDamage(ulong damage)
    {
        if (stop) return;
        totalHurt += damage;
        lastDamage = damage;
    }

    public static void UpdateAtt(uint att)
    {
        totalAtt += att;
        attTime++;
    }

    public static void DoAttack()
    {
        if (!stop) attackTime++;
    }

    public static void UpdateFormular(string formula)
    {
        if (!stop) formular = formula;
    }

    public override void Init()
    {
        base.Init();
        btn_clear.onClick = OnClear;
        btn_record.onClick = OnRecord;
        view!.ClosesOnEscape(Hide);
    }

    // The attacks are counted on from the last time.
    public override void OnRegiest() => (startTime, totalHurt, stop) = (Platform.Clocks.Real, 0, false);

    public override void OnRemove() => stop = true;

    public override void Update()
    {
        if (stop || view == null) return;
        float elapsed = (float)(Platform.Clocks.Real - startTime);
        time.text = Word("MonsterHurtView_200", (int)elapsed);
        hurt.text = Word("MonsterHurtView_300", totalHurt);
        // 3000 damage in 90 seconds gives 3000 / 90 * 60 = 2000 a minute.
        hurtTime.text = Word("MonsterHurtView_400", (ulong)PerMinute(totalHurt));
        // The test of attTime keeps the integer division from dividing by zero; a sum of 1000 over
        // 3 values shows 333.
        attTxt.text = attTime < 1 ? Word("MonsterHurtView_600") : Word("MonsterHurtView_500", totalAtt / (ulong)attTime);
        attacks.text = Word("MonsterHurtView_700", MathF.Round(PerMinute(attackTime), 1));

        // Just after the start elapsed can be 0, where a division would give infinity or NaN.
        float PerMinute(float sum) => elapsed > 0 ? sum / elapsed * 60 : 0;
    }

    public void OnClear(SceneObject? go)
    {
        (startTime, record.text) = (Platform.Clocks.Real, "");
        (totalHurt, totalAtt, attTime, attackTime) = (0, 0, 0, 0);
    }

    /// <summary>
    /// OnClear leaves lastDamage and formular alone, so the last hit can still be recorded after
    /// it.
    /// </summary>
    public void OnRecord(SceneObject? go) => record.text = $"{formular}\n{Word("MonsterHurtView_100", lastDamage)}".Trim();
}
