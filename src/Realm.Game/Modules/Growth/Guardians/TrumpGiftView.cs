namespace Realm.Game.Modules.Growth.Guardians;

/// <summary>The page of a gift with a guardian, which also shows in a small fight what it can do.</summary>
public sealed class TrumpGiftView : SingleGiftView
{
    const int BuffGift = 101;

    [Child("diban/show_skill")] Button show_skill;
    [Child("go_model_root")]    TurningModel stage;

    static GratiaGiftShopMode Mode => GratiaGiftShopMode.Instance;

    public override void Init()
    {
        base.Init();
        show_skill.onClick = _ =>
        {
            Mode.TryOpenSKillShowView();
            GratiaGiftShopView.Instance.CloseSkillShowView();
        };
    }

    /// <summary>The guardian that is among the goods.</summary>
    protected override void Present(SysGiftVo row)
    {
        uint item = (row.goods?.ElementAtOrDefault(MeVo.instance.job - 1) ?? []).Select(static goods => goods[0])
            .FirstOrDefault(static id => BaseDataMgr.instance.getGoodsVo(id) is { } goods && GoodsConst.IsGuard(goods));
        if (item == 0) stage.Clear();
        else stage.Show(DisplayCreater.CreateGuarder(GuarderMode.Instance.GetGuraderIdByItem(item), false, null, false));
    }

    public override void Show()
    {
        base.Show();
        if (Mode.nowSelectGiftVo is not { data: [var gift, ..] }) return;
        if (gift.type == BuffGift) Mode.TryOpenSKillShowView_2();
        else Mode.TryOpenSKillShowView_1();
    }
}
