namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class KingWarControl : BaseControl<KingWarControl>
{
    /// <param name="result">Of the duel: 0 won, 1 lost.</param>
    public void Send_155_10(byte result) => Send(Module_155.write_155_10(result));
}
