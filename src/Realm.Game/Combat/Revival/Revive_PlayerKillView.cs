/*
 * Tells the player who struck the blow and leaves the countdown and both ways back to the base
 * panel. The killer's name lives only as long as the window: OpenView sets it, ShowMessage puts it
 * into the text, and closing clears it.
 */
namespace Realm.Game.Combat.Revival;

/// <summary>The ways back after another player's blow.</summary>
public class Revive_PlayerKillView : RevivePanel<Revive_PlayerKillView>
{
    const string NameColor = "[F4CC24]";

    static readonly ReviveTexts texts = new("Revive_PlayerKillView_300", "Revive_PlayerKillView_400", "Revive_PlayerKillView_500", "Revive_PlayerKillView_600",
        "Revive_PlayerKillView_700", "Revive_PlayerKillView_800", "Revive_PlayerKillView_900", "Revive_PlayerKillView_1000", "Revive_PlayerKillView_1100",
        "Revive_PlayerKillView_1200", "Revive_PlayerKillView_1300", "Revive_PlayerKillView_1400", "Revive_PlayerKillView_1500");

    public string? killer;

    protected override ReviveTexts Texts => texts;

    public void OpenView(bool isShowBtnSafe, bool isReviveInTheMainCity, bool CanRevive, double reviveTime, uint reviveCost, string killer)
    {
        // Set before Open, because ShowMessage reads it while the window opens.
        this.killer = killer;
        Open(isShowBtnSafe, isReviveInTheMainCity, CanRevive, reviveTime, reviveCost);
    }

    public override void Init()
    {
        base.Init();
        if (MapParser.Instance.IsZazeDoorBoss) lab.text = Word("Revive_PlayerKillView_100");
    }

    protected override void ShowMessage()
    {
        lab.fontSize = 24;
        // The colour fills the first place and the name the second. The name goes through Literal
        // because the label also reads colour codes; a null name becomes empty text.
        lab.text = StringUtils.Fill(Word("Revive_PlayerKillView_200"), NameColor, UILabel.Literal(killer ?? ""));
    }

    public override void HandleBeforeCloseView()
    {
        killer = null;
        base.HandleBeforeCloseView();
    }
}
