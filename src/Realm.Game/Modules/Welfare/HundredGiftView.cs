namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class HundredGiftView : BaseView<HundredGiftView>
{
    public void UpdateTime(int seconds) { }
}
