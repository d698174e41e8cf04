namespace Realm.Game.Common.Consts;

/// <summary>What scripts say about vigour.</summary>
public sealed class PromptConst
{
    public readonly string BUY_VIGOUR_TIPS = Word("PromptConst_100"), VIGOUR_NOT_ENOUGH = Word("PromptConst_200");
}
