/*
 * Fills a page with the period, rules and first three goods of ActivityMode's MyGift when it
 * registers.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A gift of the publisher's, and how one comes by it.</summary>
public sealed class WeixinGiftPage : SimplePage
{
    [Child("time")]  UILabel time;
    [Child("rule")]  UILabel rule;
    [Child("way")]   UILabel way;
    [Child("items")] RewardRow items;

    public override void OnRegiest()
    {
        // Leaves the texts untouched while the page is not built or no gift is known.
        if (!isInit || ActivityMode.Instance.MyGift is not { } gift) return;
        time.text = $"{TimeUtil.GetSaidDay(gift.startTime)} – {TimeUtil.GetSaidDay(gift.endTime)}";
        (rule.text, way.text) = (gift.rule, gift.way);
        items.Show(gift.goods.Take(3).Select(static one => (one.id, one.count)));
    }
}
