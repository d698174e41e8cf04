namespace Realm.Game.Modules.Growth;

/// <summary>The page of a gift with a guardian, which also shows in a small fight what it can do.</summary>
public sealed class TrumpGiftView : SingleGiftView
{
    const int BuffGift = 101;

    [Child("diban/show_skill")] Button show_skill;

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

    public override void Show()
    {
        base.Show();
        if (Mode.nowSelectGiftVo is not { data: [var gift, ..] }) return;
        if (gift.type == BuffGift) Mode.TryOpenSKillShowView_2();
        else Mode.TryOpenSKillShowView_1();
    }
}
