namespace Realm.Journeys.Chat;

/// <summary>The bag's hidden corner opens the console, which obeys only after its access code, and only for who has typed.</summary>
public sealed class UseConsole : Journey
{
    static uint Loudspeakers => GoodsMode.Instance.getGoodsCountInBag(ChatConfig.Loudspeaker);

    protected override void Play()
    {
        // Once unlocked it stays so while the program runs, and this program may have played before.
        GMView.havePwd = false;
        Begin();
        var bag = Open<GoodsView>("btn_beibao");
        for (int i = 0; i < 5; i++) bag.Tap("mysticBtn");
        var console = Opened<GMView>();

        Enter("give 100047 3");
        Never(() => Loudspeakers > 0, seconds: 1.5);
        Enter("quartzfen");
        See("For the server", console);
        Enter("give 100047 3`");
        Expect(() => Loudspeakers, 3u);
        Picture("the console is unlocked");
        Enter("conjure");
        Toast("no order 'conjure'");
        // The field still has the keys.
        Close<GMView>();

        bag = Open<GoodsView>("btn_beibao");
        bag.Goods(ChatConfig.Loudspeaker).Tap();
        var detail = Opened<GoodsDetailView>();
        Picture("the loudspeakers are in the bag");
        detail.Button("Use").Tap();
        Expect(() => Opened<ChatView>().Text("go_root/chat/bottom/labaGoods/lab_num"), "3");

        void Enter(string order)
        {
            console.Type("inp_msg", order);
            Press(Key.Enter);
        }
    }
}
