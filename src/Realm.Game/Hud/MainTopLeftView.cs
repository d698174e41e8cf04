namespace Realm.Game.Hud;

/// <summary>The corner of the player: head, name, strength.</summary>
public sealed partial class MainTopLeftView : BaseView<MainTopLeftView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("player/name")] UILabel lab_name = null!;
    [Child("player/level")] UILabel lab_level = null!;
    [Child("player/fight")] UILabel lab_fight = null!;
    [Child("player/hp")] UISlider sli_hp = null!;
    [Child("player/mp")] UISlider sli_mp = null!;
    [Child("player/hp/num")] UILabel? lab_hp;
    [Child("player/head")] UISprite sp_head = null!;

    /// <summary>The head of another player who is looked at.</summary>
    public Button? btn_othershead;

    (ulong Hp, ulong Full, uint Mp, uint MpFull, int Level, ulong Fight) shown;

    public override void HandleAfterOpenView()
    {
        var me = MeVo.instance;
        lab_name.text = me.Name ?? "";
        sp_head.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        shown = default;
        Update();
    }

    public void OnChangeScene() { } // TODO
    public void GetPlayerInfo(PlayerVo player) { }
    public void TryCloseHP() { } // TODO

    // Strength changes in bursts: the widgets are touched only when what they show has changed.
    public override void Update()
    {
        var me = MeVo.instance;
        var now = (me.CurHp, me.Hp, me.CurMp, me.Mp, me.Level, me.fightPoint);
        if (now == shown) return;
        shown = now;
        sli_hp.value = me.Hp == 0 ? 0 : (float)Math.Min(1, (double)me.CurHp / me.Hp);
        sli_mp.value = me.Mp == 0 ? 0 : (float)Math.Min(1, (double)me.CurMp / me.Mp);
        lab_hp?.text = $"{me.CurHp} / {me.Hp}";
        lab_level.text = $"Lv. {me.Level}";
        lab_fight.text = me.fightPoint.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }
    public void ResetFunOpenState() { }
}
