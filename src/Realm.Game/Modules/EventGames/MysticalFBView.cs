namespace Realm.Game.Modules.EventGames;

public class MysticalFBView : BaseView<MysticalFBView>;
