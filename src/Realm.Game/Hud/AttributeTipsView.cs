/*
 * Shows a gain in the player's power as a number that rolls up from the old value, with the gain
 * so far beside it. Start takes the first snapshot; from then on UpdateMeAttribute compares the
 * power with the one noted last and hands a gain to ShowZhanLi, which starts the roll and opens
 * the window. Update drives the roll, holds the last number for a moment and then closes the
 * window. ShowAttributeTips is a separate way in: it queues lines and opens the window, but starts
 * no roll.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>Rolls the player's power up to its new value, with the gain beside it.</summary>
public sealed class AttributeTipsView : BaseView<AttributeTipsView>
{
    /// <summary>The line for the gain of one attribute.</summary>
    public sealed record AttributMsg(string msg, Vector2 point, Vector4 color, Vector4 effectColor);

    public const int MostWaiting = 20;

    const string Glow = "1000311", Digits = "zl_";
    const float HoldSeconds = 1, HalfDigit = 11;
    static readonly Vector3 NumberPlace = new(10.1f, -114, 0), PlateShift = new(-46.4f, -6, 0), GainShift = new(10.8f, -5.9f, 0);
    static readonly Vector4 LineColor = new(0.5176471f, 1, 0, 1), LineOutline = new(0.043137256f, 0.3529412f, 0.12156863f, 1);

    public override string url => "UI/Main/AttributeTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    [Child("")]             TweenAlpha fade;
    [Child("effobj")]       EffectSlot m_effobj;
    [Child("zhanli_diban")] UISprite zhanli_diban;
    [Child("zhanli")]       UILabel zhanli;
    [Child("zhanliAdd")]    UILabel zhanliAdd;

    /// <summary>For scripts: the window itself shows none of them.</summary>
    public readonly Queue<AttributMsg> msgQueue = [];
    public Vector2 defPoint = new(0, -100);

    // The player's attributes as they were at the last change of power, for scripts that compare.
    public ulong Hp;
    public uint Att, AttMin, AttMax, DefP, DefM, Luck, DefRe, Hit, Dodge, Crit, Flex, HurtReP, HurtReM, HurtP, HurtM;
    public uint RatioFire, RatioThunder, RatioIce, HurtFire, HurtThunder, HurtIce;

    readonly PowerRoll roll = new();
    string prefix = "";
    /// <summary>
    /// The first is the power noted last, the second the value that the running roll counts up
    /// from.
    /// </summary>
    ulong curMeZhanLi, oldZl;
    bool showZl, isStart;
    double overTime;

    /// <summary>The gain so far, and the power that is shown with it.</summary>
    long addZl => roll.Shown;
    /// <summary>
    /// With oldZl 1000 and a gain of 250, a roll that has come to 100 gives 1100 here and "+100"
    /// beside it.
    /// </summary>
    ulong tempAddZl => oldZl + (ulong)addZl;

    public void Start()
    {
        (isStart, curMeZhanLi) = (true, MeVo.instance.FightPoint);
        setValue();
    }

    /// <summary>
    /// Ends only the comparing in UpdateMeAttribute. A roll that runs goes on, and ShowZhanLi can
    /// still be called directly.
    /// </summary>
    public void Stop() => isStart = false;

    public void setValue()
    {
        var me = MeVo.instance;
        (Hp, Att, AttMin, AttMax, DefP, DefM, Luck, DefRe) = (me.Hp, me.Att, me.AttMin, me.AttMax, me.DefP, me.DefM, me.Luck, me.DefRe);
        (Hit, Dodge, Crit, Flex) = (me.Hit, me.Dodge, me.Crit, me.Flex);
        (HurtReP, HurtReM, HurtP, HurtM) = (me.HurtReP, me.HurtReM, me.HurtP, me.HurtM);
        (RatioFire, RatioThunder, RatioIce) = (me.RatioFireWall, me.RatioThunder, me.RatioIceFrost);
        (HurtFire, HurtThunder, HurtIce) = (me.HurtFireWall, me.HurtThunder, me.HurtIceFrost);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        UpdateMeAttribute();
    }

    public void UpdateMeAttribute()
    {
        // Before Start there is no power to compare with, and the whole of it would count as a
        // gain.
        if (!isStart) return;
        // Noted first: showing it may open the window, which asks again.
        ulong before = curMeZhanLi;
        // A loss is noted too, though it is not shown: after a fall from 1000 to 900, a rise to
        // 950 shows as +50.
        curMeZhanLi = MeVo.instance.FightPoint;
        setValue();
        ShowZhanLi(before, curMeZhanLi, "");
    }

    public void ShowZhanLi(ulong curZl, ulong newZl, string prefix)
    {
        // The label must exist already, because the texts are written before the window is opened.
        if (newZl <= curZl || !zhanli.Alive() || ChapterView.Instance.IsOpened) return;
        (this.prefix, oldZl, showZl) = (prefix, curZl, true);
        // A new gain replaces one that is still rolling; the two are not added up. The cap keeps
        // the cast to long from turning negative.
        roll.Start((long)Math.Min(newZl - curZl, long.MaxValue));
        zhanli.Owner.LocalPosition = NumberPlace;
        SetEffect(m_effobj.Owner);
        // Needs showZl to be set already, otherwise this call would close the window instead of
        // taking the first step.
        Update();
        if (!IsOpened) OpenView();
    }

    public void SetEffect(SceneObject effobj)
    {
        // Without this, the fade still due from an earlier gain would dim the new number too soon.
        StopFading();
        effobj.Scope.After(HoldSeconds, Fade);
        effobj.Get<EffectSlot>()?.Play(Glow);
    }

    void Fade() => fade.Restart();

    void StopFading()
    {
        Platform.Timers.Cancel(Fade);
        (fade.Enabled, fade.value) = (false, 1);
    }

    public override void Update()
    {
        // The window closes one update after showZl has fallen. While the roll is over but
        // overTime has not come, the last number stays.
        if (!showZl) CloseView();
        else if (roll.IsOver) showZl = Platform.Clocks.Game < overTime;
        else if (roll.Step()) ShowNumber();
    }

    void ShowNumber()
    {
        string number = tempAddZl.ToString();
        // Counts the digits without the prefix. For 1250 it is 11 * 4 = 44, so the plate moves 44
        // to the left and the gain 44 to the right.
        var half = new Vector3(HalfDigit * number.Length, 0, 0);
        zhanli.text = ConvertToColorStr(prefix + number, Digits);
        zhanliAdd.text = StringUtils.Fill("[i]+{0}", addZl);
        zhanli_diban.Owner.LocalPosition = NumberPlace + PlateShift - half;
        zhanliAdd.Owner.LocalPosition = NumberPlace + GainShift + half;
        // Set anew with each number shown, so the holding time counts from the last one.
        overTime = Platform.Clocks.Game + HoldSeconds;
    }

    /// <summary>Names of the letters as pictures.</summary>
    public string ConvertToColorStr(string val, string colorPrefix) => VoUtils.ConvertToColorStr(val, colorPrefix);

    public void ShowAttributeTips(int type, long value) => ShowAttributeTips(type, value, defPoint);

    public void ShowAttributeTips(int type, long value, Vector2 point)
    {
        if (value < 1) return;
        // At 20 waiting lines the oldest makes way, so the queue stays bounded even when no script
        // empties it.
        if (msgQueue.Count == MostWaiting) msgQueue.Dequeue();
        msgQueue.Enqueue(new($"{VoUtils.GetRoleAttr(type)}+{value}", point, LineColor, LineOutline));
        if (!IsOpened) OpenView();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        (showZl, prefix, zhanli.text, zhanliAdd.text) = (false, "", "", "");
        // Also brings the opacity back to 1, so the next opening does not begin faded.
        StopFading();
    }
}
