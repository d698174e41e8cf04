/*
 * Holds a list of title ids, empty at the start.
 */
namespace Realm.Game.Modules.Achievements;

public sealed class TitlePutOnView : BaseView<TitlePutOnView>
{
    public readonly List<uint> titleIds = [];
}
