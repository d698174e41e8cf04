namespace Realm.Journeys.MainScreen;

/// <summary>Rumours pass on both strips, in turn, over windows and after a new sign-in; a link shows its item.</summary>
public sealed class HearRumours : Journey
{
    const int Defeated = 1, Won = 3, Proclaimed = 7;

    static UIHand Notices => new(NoticeController.Instance.gameObject!);
    static UIHand Announcements => new(ChatLaBaView.Instance.gameObject!);

    void Tell(int template, params string[] slots) => Order($"send reply 10/7 ChatRumor typeId:{template} "
        + $"content:[{{element:[{string.Join(' ', slots.Select(slot => $"{{element:[{slot}]}}"))}]}}]");

    protected override void Play()
    {
        Begin();
        Tell(Defeated, "\"77\" \"Mirelle\"", "\"11009\"");
        Tell(Proclaimed, "\"The market opens at noon.\"");
        See("has defeated Horned Broodmother", Notices);
        See("The market opens", Announcements);
        Wait(3);
        Require(!Notices.Says("The market opens"));
        Picture("a rumour below an announcement");
        See("The market opens", Notices);
        Until(() => !Notices.Shows("anchor/content") && !Announcements.Shows("anchor/content"), "both strips rest");

        Tell(Defeated, "\"78\" \"Fenn\"", "\"11019\"");
        See("Fenn", Notices);
        SignInAnew();
        Open<GoodsView>("btn_beibao");
        Tell(Defeated, "\"79\" \"Bertram\"", "\"11019\"");
        Tell(Won, "\"77\" \"Mirelle\"", "\"2001\"");
        See("Bertram", Notices);
        See("Iron Ore", Announcements);
        Wait(3.8);
        Picture("both strips above a window");

        Click(PlaceOf("Fortune"), Layers.TopUI);
        Never(() => !GoodsView.Instance.IsOpened, seconds: 0.3);
        Click(PlaceOf("Iron Ore"), Layers.TopUI);
        See("Iron Ore", Opened<GoodsDetailView>());
        Require(!GoodsView.Instance.IsOpened);
        Picture("the item that the link named");
    }

    /// <summary>Where words of the running announcement are now.</summary>
    static Vector3 PlaceOf(string words)
    {
        var line = Announcements.Node("anchor/content/lab_txt").Get<UILabel>()!;
        float from = line.Measure(line.plainText[..line.plainText.IndexOf(words, StringComparison.Ordinal)]).X;
        return line.Owner.ToWorld(new(line.LocalBounds.Left + from + line.Measure(words).X * 0.7f, 0, 0));
    }
}
