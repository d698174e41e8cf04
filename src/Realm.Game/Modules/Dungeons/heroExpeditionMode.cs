/*
 * Answers a highest pass of zero and keeps no state.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The heroes' expedition.</summary>
[Unbuilt]
public class heroExpeditionMode : BaseMode<heroExpeditionMode>
{
    public int MaxPass => 0;
}
