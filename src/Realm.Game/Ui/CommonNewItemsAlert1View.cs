/*
 * Adds no members of its own to BaseView and is marked Unbuilt.
 */
namespace Realm.Game.Ui;

[Unbuilt]
public class CommonNewItemsAlert1View : BaseView<CommonNewItemsAlert1View>;
