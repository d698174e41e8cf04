/*
 * Names the winner and counts down to leaving. OpenView stores the name, icon and exit time before
 * it opens the window, because HandleAfterOpenView reads the first two from the fields.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>A member of the player's guild has won the boss.</summary>
public sealed class BossAssistView : LeavingResultView<BossAssistView>
{
    public override string url => "UI/Copy/BossAssistView.assetbundle";

    [Child("bg/lab_name")]                 UILabel lab_name;
    [Child("btn_head/sp_headIcon")]        UISprite sp_headIcon;
    [Child("btn_continue/lab_exitSecond")] UILabel lab_exitSecond;

    string name = "", customIcon = "";

    public void OpenView(string name, string customIcon, int exitTime)
    {
        (this.name, this.customIcon, this.exitTime) = (name, customIcon, exitTime);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        lab_name.text = Word("BossAssistView_100", UILabel.Literal(name));
        // Without a custom icon the head sprite is left as it is.
        if (customIcon.Length > 0) sp_headIcon.SetHeadIcon(customIcon, isCircle: false);
    }

    protected override void ShowTime(int seconds) => lab_exitSecond.text = Word("BossAssistView_200") + seconds + Word("BossAssistView_300");
}
