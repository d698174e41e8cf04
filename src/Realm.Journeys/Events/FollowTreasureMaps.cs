namespace Realm.Journeys.Events;

/// <summary>Five maps: goods by the wheel, and the next one by itself; a tree, a neighbour, a door, and a box at the very end.</summary>
public sealed class FollowTreasureMaps : TreasureJourney
{
    const uint Mole = 980011, Bank = 61301;

    protected override void Play()
    {
        Begin(level: 22);
        GiveQuietly(Map, 4);
        Order("find 1");
        Read();
        Until(() => MapParser.Instance.MapId != Maps.Town && Stands(), "the map leads into the fields");
        Until(() => Screen.Shows(Spade), "the hero stands on the cross", seconds: 200);
        Picture("the cross");
        Screen.Tap(Spade);
        Opened<DiggerView>();
        Wait(1);
        Picture("the wheel turns");
        Opened<CommonNewItemsAlertView>();
        Picture("the find");
        Expect(() => Owned(Map), 3);
        Close<CommonNewItemsAlertView>();

        // The next map is read by itself.
        Order(Unhurt);
        DigUp(4, "Golden Tree");
        // A map was spent on it: it waits for who was gone.
        Restart();
        Order(Unhurt);
        var gold = Me.gold;
        Wait(0.5);
        Picture("a golden tree");
        Touch<CommonNewItemsAlertView>("Golden Tree");
        See("Gold", Opened<CommonNewItemsAlertView>());
        Picture("it rains coins");
        Order(Unhurt);
        Close<CommonNewItemsAlertView>();
        Require(Me.gold > gold);

        // An interrupted walk begins again; the map is still there.
        Read();
        SignInAnew();
        Expect(() => Owned(Map), 2);
        Read();
        DigUp(2, "Angry Neighbour");
        Until(() => Nearest(Mole) != null, "the neighbour comes up");
        Picture("the neighbour");
        Fight(() =>
        {
            if (Me.CurHp < Me.Hp / 2) Order(Unhurt);
            return Nearest(Mole) == null;
        }, "the neighbour is beaten", prey: Mole);

        Read();
        DigUp(6, "Mystical Door");
        uint field = Me.mapId;
        Touch<MysticalFBView>("Mystical Door");
        var door = Opened<MysticalFBView>();
        See("Savings Bank", door);
        Picture("a door");
        door.Button("Go in").Tap();
        Arrive(Bank);
        Fight(() => CommonNewItemsAlertView.Instance.IsOpened);
        See("Treasure Map", Opened<CommonNewItemsAlertView>());
        Picture("what the moles had saved");
        Close<CommonNewItemsAlertView>();
        // The way leads out by itself.
        Arrive(field);

        // Beside a box one stays: it comes with the last map. Champions on the way may have carried more.
        Read();
        while (Owned(Map) > 1) DigUp(1, "You Received");
        DigUp(5, "Buried Box");
        Touch<CommonNewItemsAlertView>("Buried Box");
        See("Crypt Casket", Opened<CommonNewItemsAlertView>());
        Picture("the last map");
        Close<CommonNewItemsAlertView>();
    }
}
