/*
 * Lists the wedding times that MarryMode holds and books the chosen one. Init asks the server for
 * the list; DataUpdated draws it whenever the list or the couple's own booking changes. A click on
 * a cell stores its room in selectId, and OnOrder checks that room again, asks for consent and
 * sends the request. The room objects are shared with MarryMode, so the states written here are
 * also the ones OnOrder reads. The counters i and h are shared by successive SetRoom calls and
 * must start at 1 for each drawing.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The day's times for weddings. With a kind of wedding, one of them can be booked.</summary>
public sealed class MarryOrderRoomView : BaseView<MarryOrderRoomView>
{
    const byte Free = 0, Taken = 1, Own = 8;
    const byte Diamonds = 1, BoundDiamonds = 10, AllDiamonds = 11;
    /// <summary>Below 0, a group are those with the same parent.</summary>
    const int InLine = 4, CellsOfGrid = -1;
    const string OtherGround = "L_suk1";

    public override string url => "UI/Marry/MarryOrderRoomView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("timeList/grid")] UIGrid grid;
    [Child("btn_go")]        Button btnOk;
    [Child("none")]          EmptyNote none;

    /// <summary>The kind of wedding to book, from 1; 0 only shows the times.</summary>
    byte type;
    /// <summary>The chosen time; 0 for none yet.</summary>
    ushort selectId;
    /// <summary>The next cell and its line, from 1: every other one has a ground of its own.</summary>
    int i = 1, h = 1;
    string ground = "";

    static MarryMode Mode => MarryMode.Instance;

    public void OpenView(byte type)
    {
        // Set before the window opens, so that the kind is known by the time a time can be
        // ordered.
        this.type = type;
        OpenView();
    }

    public override void Init()
    {
        btnOk.onClick = _ => OnOrder();
        btnOk.Owner.Active = false;
        none.Show(false);
        var template = grid.Owner.Child(0)!;
        template.Active = false;
        // Kept because a cell that is used again may carry the other ground and must be able to
        // get this one back.
        ground = template.Get<UISprite>()!.spriteName;
        (i, h) = (1, 1);
        MarryControl.Instance.Request_152_2();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (MarryMode.UPDATE_ROOM or MarryMode.UPDATE_MYROOM)) return;
        var rooms = Mode.roomInfo.list;
        // Own is worked out here from MyRoomId. A room that was marked before and is no longer the
        // couple's goes back to Free; this must precede the choice and the drawing, which both
        // read the state.
        foreach (var room in rooms)
            if (room.roomId == Mode.MyRoomId) room.state = Own;
            else if (room.state == Own) room.state = Free;
        // The time that was chosen before may have been taken meanwhile.
        if (!rooms.Exists(room => room.roomId == selectId && room.state == Free)) selectId = rooms.Find(room => room.state == Free)?.roomId ?? 0;

        var cells = VoUtils.GetGameObjList(grid, rooms.Count) ?? [];
        foreach (var (cell, room) in cells.Zip(rooms)) SetRoom(cell, room);
        (i, h) = (1, 1);
        grid.repositionNow = true;
        bool found = rooms.Exists(static room => room.state is Free or Own);
        // Ordering needs an engaged player without a booking. A list with nothing but taken times
        // hides the button too.
        btnOk.Owner.Active = found && MeVo.instance.loveState == LoveState.Love && Mode.MyRoomId == 0;
        none.Show(!found);
    }

    public void SetRoom(SceneObject cell, PMarryRoom room)
    {
        string time = extoTime(room.time);
        bool isShown = room.state is Free or Taken or Own, isFree = room.state == Free;
        cell.Name = $"{room.roomId}";
        cell.Active = isShown;
        // Makes a chessboard of lines of four. Cells 1 to 4 have h 1, so 2 and 4 get the other
        // ground; after cell 4, h becomes 2, so 5 and 7 get it in the next line.
        cell.Get<UISprite>()!.spriteName = i % 2 != h % 2 ? OtherGround : ground;
        var toggle = cell.GetOrAdd<UIToggle>();
        (toggle.group, toggle.onChange) = (CellsOfGrid, OnRoomSelect);
        cell.Get<UICollider>()!.Enabled = isFree;
        // Set without notice, so that drawing does not run OnRoomSelect and change selectId. The
        // highlight is therefore set by hand below.
        toggle.Set(isFree && room.roomId == selectId, notify: false);
        cell.Find("hight")!.Active = toggle.value;
        cell.Find("input")!.Active = cell.Find("hight/gou")!.Active = isFree;
        cell.Find("time")!.Get<UILabel>()!.text = room.state switch
        {
            Free => $"[9d7354]{time}[-][00cc2d]{Word("MarryOrderRoomView_300")}[-]",
            Own => $"[9d7354]{time}[-][DB0606]{Word("MarryOrderRoomView_400")}[-]",
            Taken => $"[aeaeae]{time}{Word("MarryOrderRoomView_500")}[-]",
            _ => $"[7c7c7c]{time}{Word("MarryOrderRoomView_600")}[-]",
        };
        // Hidden cells are not counted, so they do not shift the pattern of the ones that follow.
        if (!isShown) return;
        if (i == InLine * h) h++;
        i++;
    }

    /// <summary>
    /// Splits minutes into hours and minutes: 1230 gives 20:30.
    /// </summary>
    public static string extoTime(int time) => $"{time / 60:D2}:{time % 60:D2}";

    public void OnRoomSelect(bool on)
    {
        if (UIToggle.current is not { } changed) return;
        changed.Owner.Find("hight")!.Active = on;
        if (on) selectId = ushort.Parse(changed.Owner.Name);
    }

    public void OnOrder()
    {
        // Looks the room up anew, since its state may have changed after the click. A selectId
        // without a free room, such as 0 for no choice, ends here.
        if (Mode.roomInfo.list.Find(room => room.roomId == selectId) is not { state: Free } room) return;
        // Type 0 asks KindOf for index -1, which gives null and leads to the choice of a kind.
        if (MarryMode.KindOf(type) is not { } kind)
        {
            // Who came here by another way has yet to say what wedding it shall be.
            MarryGoView.Instance.OpenView();
            CloseView();
            return;
        }
        bool isBound = kind.monetype is BoundDiamonds or AllDiamonds;
        // A kind with any other money type is not offered for booking, and no question appears.
        if (!isBound && kind.monetype != Diamonds) return;
        string price = $"[FED600]{kind.diam:N0}{Word(isBound ? "MarryOrderRoomView_900" : "MarryOrderRoomView_800")}[-]";
        ConfirmMgr.Instance.ShowOkCancelAlert(Word(isBound ? "MarryOrderRoomView_100" : "MarryOrderRoomView_200", price, $"[00cc2d]{extoTime(room.time)}[-]"),
            ConfirmCommands.OK_CANCEL, () =>
            {
                // The room is the one named in the question, even if selectId has moved on since.
                MarryControl.Instance.Request_152_3(room.roomId, type);
                CloseView();
            });
    }

    public override void OnReturn()
    {
        // A hidden button must not be pressed by key, or the conditions set in DataUpdated would
        // be passed over.
        if (btnOk.Owner.Active) btnOk.PressByKey();
    }
}
