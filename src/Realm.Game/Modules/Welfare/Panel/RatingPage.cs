/*
 * Shows up to four goods as the reward for a rating, with a button whose caption and action follow
 * hpflState. Draw runs on registration and on each UPDATE_HPFL.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A reward for rating the game in its store.</summary>
public sealed class RatingPage : SimplePage
{
    public const byte NotRated = 0, Rated = 1, Nothing = 2;

    [Child("btn_get")] Button btn_hpGet;
    [Child("rewards")] RewardRow rewards;

    static ActivityMode Mode => ActivityMode.Instance;

    public override void Init() => btn_hpGet.onClick = onHpflClick;

    public override void OnRegiest()
    {
        Listen(Mode, OnDataUpdated);
        Draw();
    }

    void OnDataUpdated(object sender, int code)
    {
        if (code == ActivityMode.UPDATE_HPFL) Draw();
    }

    void Draw()
    {
        // Registration can come before the page is built or the goods are known; a later call then
        // draws.
        if (!isInit || Mode.list_hpflReward is not { } goods) return;
        rewards.Show(goods.Take(4).Select(static one => (one.id, one.count)));
        btn_hpGet.text = Word(Mode.hpflState == Rated ? "ActivityView_2000" : "ActivityView_1900");
    }

    void onHpflClick(SceneObject go)
    {
        if (Mode.hpflState >= Nothing) return;
        // The address opens only in state 0; the reward is requested in states 0 and 1.
        if (Mode.hpflState == NotRated && Mode.hpflUrl.Length > 0) Platform.Window.OpenAddress(Mode.hpflUrl);
        Mode.SendGethpflReward();
    }
}
