/*
 * Init sends the 165/1 request; no answer is handled here.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasureControl : BaseControl<TeilTreasureControl>
{
    public void Init() => Send(Module_165.write_165_1());
}
