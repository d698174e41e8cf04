using Realm.Game.Common.Goods;

namespace Realm.Journeys.MainScreen;

/// <summary>
/// The bag brings the money bar, which glitters at a gain and lists the rarer moneys. It stays while any window wants it.
/// </summary>
public sealed class MoneyBar : Journey
{
    protected override void Play()
    {
        Begin(level: 5);
        Until(() => !ViewManager.OpenViews.OfType<AchievementMessageView>().Any(), "the messages have gone");
        var gold = Me.gold;
        Open<GoodsView>("btn_beibao");
        var bar = Opened<MoneyView>();

        Give(GoodsConst.GOLD_GOODS_ID, 100);
        Expect(() => bar.Text("huangjin/value"), $"{gold + 100}");
        Until(() => bar.Shows("btn_more/effect"), "the gain glitters");
        Wait(0.3);
        Picture("gold has come");
        Until(() => !bar.Has("btn_more/effect"), "the glitter ends");

        Give(GoodsConst.BIND_DIAM_GOODSID, 35);
        bar.Button("More").Tap();
        var more = Opened<MoneyMoreView>();
        Expect(() => more.Row("Bound Diamonds").Text("value"), $"{Me.bindingDiamond}");
        Picture("the other moneys");
        bar.Button("More").Tap();
        Closed<MoneyMoreView>();

        // A script gives a second window the bar.
        AchievementView.Instance.IsShowMoney = true;
        AchievementView.Instance.OpenView();
        Opened<AchievementView>();
        Close<AchievementView>();
        Require(bar.Window.Active, "the bag still wants the bar");
        Close<GoodsView>();
        Closed<MoneyView>();

        Screen["topleft/money/btn_more"].Tap();
        Opened<MoneyMoreView>().Row("Arena Medals").Tap("bg");
        See("Arena Medals", Opened<GoodsGuideToGetView>());
    }
}
