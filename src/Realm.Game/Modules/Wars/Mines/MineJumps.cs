namespace Realm.Game.Modules.Wars.Mines;

/// <summary>The ways into the quarry.</summary>
public sealed class MineJumps : Jumps
{
    [Jump(Function.MiningEntry)]
    void Entry() => MiningEnterView.Instance.OpenView();

    /// <summary>Where a dig stands decides what the foreman has to say.</summary>
    [Jump(Function.MiningWar)]
    void Foreman()
    {
        switch (MiningWarMode.Instance.finishTime)
        {
            case MiningWarMode.NoDig: MiningWarView.Instance.OpenView(); break;
            case MiningWarMode.DigEnded: HireMinersView.Instance.OpenView(); break;
            default: MessageManager.Show(Word("UIGuideConst_1700")); break;
        }
    }

    [Jump(Function.MiningPillage)]
    void Pillage() => MiningPillageView.Instance.OpenView();

    [Jump(Function.MiningPrompt)]
    void Prompt() => MiningPromptView.Instance.OpenTheView(true);
}
