/*
 * Edits two values of the player's guild: whether applicants are let in automatically, and the
 * fighting power they need for it. Opening copies both from GuildMode into the widgets, where
 * edits stay until OnOk sends them together through GuildControl. Closing in any other way sends
 * nothing.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Lets whoever is strong enough join without being asked. It stands on the guild's first page.</summary>
public sealed class GuildApplySettingView : BaseView<GuildApplySettingView>
{
    const byte Automatic = 1;

    public override bool IsLazyUI => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]                 Button mask;
    [Child("root/btn_close")]       Button btn_close;
    [Child("root/btn_ok")]          Button btn_ok;
    [Child("root/input_fight")]     UIInput input_fight;
    [Child("root/btn_select")]      Button btn_select;
    [Child("root/btn_select/flag")] SceneObject flag;

    /// <summary>
    /// Held just while the page is open: taken in HandleAfterOpenView, read by Show and dropped
    /// before closing.
    /// </summary>
    GuildBasicInfoMsg_31_6? myGuildInfo;

    public override void Init()
    {
        mask.onClick = btn_close.onClick = OnClickClose;
        btn_select.onClick = _ => flag.Active = !flag.Active;
        btn_ok.onClick = OnOk;
        input_fight.onChange = OnInputChange;
        gameObject!.ClosesOnEscape(CloseView, btn_ok.PressByKey);
    }

    public override void HandleAfterOpenView()
    {
        myGuildInfo = GuildMode.Instance.MyGuildInfo;
        Show();
    }

    public override void HandleBeforeCloseView()
    {
        myGuildInfo = null;
        base.HandleBeforeCloseView();
    }

    public void Show()
    {
        // Without guild info the comparison with null is false, so the flag is off and the power
        // reads 0.
        flag.Active = myGuildInfo?.other.applyAutoFlag == Automatic;
        input_fight.value = $"{myGuildInfo?.other.applyAutoData ?? 0}";
    }

    public void OnInputChange(string text)
    {
        // Drops one leading zero, so typing 5 behind the preset 0 turns "05" into "5", while a
        // lone "0" stays.
        if (text.Length > 1 && text[0] == '0') text = text[1..];
        // Empty text, letters and numbers above int.MaxValue do not parse and become "0" without a
        // message; a negative number also becomes "0" but is reported.
        if (!int.TryParse(text, out int power)) text = "0";
        else if (power < 0)
        {
            text = "0";
            MessageManager.ShowError(Word("GuildApplySettingView_100"));
        }
        input_fight.value = text;
    }

    void OnOk(SceneObject go)
    {
        if (input_fight.value.Length == 0)
        {
            MessageManager.Show(Word("GuildApplySettingView_200"));
            return;
        }
        if (uint.TryParse(input_fight.value, out uint power)) GuildControl.Instance.Request_31_74(power, flag.Active ? Automatic : (byte)0);
        else MessageManager.Show(Word("GuildApplySettingView_300"));
        // Reached whether or not the number parsed. The next opening fills the field from the
        // guild info again.
        input_fight.value = "0";
        CloseView();
    }
}
