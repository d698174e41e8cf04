/*
 * Shows the experience the idle hunt brings per minute and takes the hero back to the first city.
 * The figure comes from HangUpMode: the stored rate when the panel opens, then the one sent along
 * with UPDATE_EXP. Both go through ShowRate.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>The panel of the idle hunt: what it brings in, and the way back to town.</summary>
public sealed class HangUpOnlineBattleView : BattleNodeView<HangUpOnlineBattleView>
{
    const float UnfoldDelay = 0.1f;

    [Child("exp")]      UILabel exp;
    [Child("btn_exit")] Button btn_exit;

    public override bool TryOpen(BattleView battle)
    {
        if (!base.TryOpen(battle)) return false;
        Main.Session.After(UnfoldDelay, static () => MainLeftView.Instance.Show());
        return true;
    }

    public override void Init() =>
        btn_exit.onClick = _ => MapMode.Instance.changeScene(MapTypeConst.FirstCityMap);

    public override void RegisterUpdateHandler() => Listen(HangUpMode.Instance, DataUpdatedWithParam);
    public override void HandleAfterOpenView() => ShowRate(HangUpMode.Instance.rate);

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == HangUpMode.UPDATE_EXP && param is DungeonHookMinuteExpMsg_8_94 rate) ShowRate(rate);
    }

    void ShowRate(DungeonHookMinuteExpMsg_8_94? rate)
    {
        // A null rate and one with zero experience both fail this pattern, so either hides the
        // label; the text below then falls back to 0.
        exp.Owner.Active = rate is { exp: not 0 };
        exp.text = Word("HangUpOnlineBattleView_200") + Word("HangUpOnlineBattleView_300", VoUtils.GetStringValue(rate?.exp ?? 0).Grouped());
    }
}
