/*
 * Asks for confirmation before depot items are deleted, and holds the confirm button back for a
 * countdown. InitOpenView takes the list and starts the count, Update lowers it once a second, and
 * OnConfirm sends one deletion per entry when it is over. The field time carries the state: above
 * zero it is counting, and NotRunning means that confirming is allowed.
 */
namespace Realm.Game.Modules.Guild.Storage;

/// <summary>Asks before goods of the guild's storage are thrown away. Its answer needs a few seconds of thought.</summary>
public sealed class GuildDestroyView : BaseView<GuildDestroyView>
{
    const int Steps = 5, NotRunning = -1;

    public override string url => "UI/Guild/GuildDestroyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("btn_confirm")]  Button btnConfirm;
    [Child("btn_cancel")]   Button btnCancel;

    List<PKeyValue> PkeyValue = [];
    int time = NotRunning;
    /// <summary>
    /// Game time that must be passed before the next step of the countdown.
    /// </summary>
    double timer = 1;

    /// <summary>
    /// The count is set before opening, because HandleAfterOpenView already writes it on the
    /// button.
    /// </summary>
    public void InitOpenView(List<PKeyValue> list)
    {
        (time, PkeyValue) = (Steps, list);
        OpenView();
    }

    public override void Init() => (btnConfirm.onClick, btnCancel.onClick) = (OnConfirm, OnClickClose);

    public override void HandleAfterOpenView() => ShowTime();

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Game <= timer) return;
        // The next step counts from the current frame, so a long frame causes one step and not
        // several at once.
        timer = Platform.Clocks.Game + 1;
        if (time < 0) return;
        // The button shows 5, 4, 3, 2 and 1; the fifth step turns the count into NotRunning, which
        // frees the button.
        if (--time <= 0) time = NotRunning;
        ShowTime();
    }

    void ShowTime()
    {
        btnConfirm.text = time > 0 ? $"{Word("GuildDestroyView_200")}({time}S)" : Word("GuildDestroyView_100");
        btnConfirm.background?.grey = time > 0;
    }

    void OnConfirm(SceneObject go)
    {
        // The grey background is only a look, so taps during the countdown have to be turned away
        // here.
        if (time > 0) return;
        foreach (var goods in PkeyValue) GuildMode.Instance.DelGuildDepotItem(goods.key);
        CloseView();
    }

    public override void CloseView()
    {
        // Stops a countdown that is cut short by closing, so it does not go on behind the closed
        // window.
        time = NotRunning;
        base.CloseView();
    }
}
