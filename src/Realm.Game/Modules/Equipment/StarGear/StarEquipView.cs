/*
 * Shows the player's own star gear inside the alchemy window and lets pieces be put on from the
 * bag. Each change of goods runs UdpateInfo, which reads the worn pieces again, redraws the places
 * and then the suit. An empty place opens the picker; the picked piece flies to its place, and the
 * request to wear it goes out when the flight ends. canClick and flightTimer tie these steps
 * together, and EndFlight resets them on opening, landing and closing.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>The player's star gear, as a page of the window in which equipment grows.</summary>
public sealed class StarEquipView : StarEquipPage<StarEquipView>
{
    /// <summary>
    /// The place number is added to it: place 3 leads to 900103.
    /// </summary>
    const uint SourceOfPlace0 = 900100;
    const float FlightSeconds = 0.5f, EffectSeconds = 0.7f;
    const string DressEffect = "10502";

    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override int panelID => Function.StarMarks;
    public override bool waiting => false;
    /// <summary>The keys are its host's.</summary>
    public override bool IgnoresKeys => true;

    [Child("bg")]        SceneObject ownWindow;
    [Child("btn_close")] SceneObject ownCross;
    [Child("flying")]    UISprite flying;
    [Child("dressing")]  EffectSlot go_upEffect;

    PiecePicker? picker;
    /// <summary>
    /// False only during a flight, when empty places do not answer clicks.
    /// </summary>
    bool canClick = true;
    int flightTimer;

    public void setParent(SceneObject? parent) => mParentObject = parent;

    public override string SetTitle(bool hav) => Word(hav ? "StarEquipView_100" : "StarEquipView_200");
    protected override string SkillCaption(bool hav) => Word(hav ? "StarEquipView_300" : "StarEquipView_400");

    /// <summary>It never stands alone: its host opens it when the tab is chosen.</summary>
    public override void OpenView()
    {
        // If the host already shows this tab, the page opens itself. Otherwise it opens the host
        // at this tab, provided that CheckOpen allows it, and the host calls back here.
        if (AlchemyView.Instance.Shows(AlchemyType.XingHen)) base.OpenView();
        else if (CheckOpen()) AlchemyView.Instance.InitOpenView(AlchemyType.XingHen, 0);
    }

    public override void Init()
    {
        base.Init();
        // The layout has a window and a cross of its own, which are hidden here as the host frames
        // the page.
        ownWindow.Active = ownCross.Active = false;
        picker = new(go_equipBag);
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, UpdateDate);

    public override void HandleAfterOpenView()
    {
        picker!.Hide();
        EndFlight();
        UdpateInfo();
        sc_equipList.ResetPosition();
    }

    void UpdateDate(object sender, int code)
    {
        // What comes into the bag changes the red dots.
        if (code is GoodsMode.UPDATE_STER_EQUIP or GoodsMode.UPDATE_GOODS) UdpateInfo();
    }

    public void UdpateInfo() => UpdateEquipList();

    void UpdateEquipList()
    {
        // Must come before the loop and UdpateSuitInfo, since both draw from equips.
        equips = StarEquipMode.Worn;
        // Each pass has its own place variable, so a later click still refers to the right place.
        foreach (int place in Enumerable.Range(1, posList.Count))
            ShowPlace(place, GoodsMode.Instance.GetStarEquipListInBag(place).Exists(StarEquipMode.IsBetter), worn =>
            {
                // A worn piece opens its tips with the button for taking it off, even during a
                // flight.
                if (worn != null) StarEquipTipsView.Instance.OpenView(worn, true, true);
                else if (canClick) OpenEquipBag(place, posList[place - 1]);
            });
        UdpateSuitInfo();
    }

    public void OpenEquipBag(int pos, UISprite parent)
    {
        // The highest grade comes first.
        List<PGoods> pieces = [.. GoodsMode.Instance.GetStarEquipListInBag(pos).OrderByDescending(piece => piece.StarGrade)];
        if (pieces.Count == 0) GoodsGuideToGetView.Instance.OpenTheView(SourceOfPlace0 + (uint)pos);
        else picker!.Show(pieces, StarEquipMode.IsBetter, (piece, cell) => Fly(piece, cell, parent.Owner));
    }

    /// <summary>A copy of the piece's picture flies to its place; only then it is put on.</summary>
    void Fly(PGoods piece, SceneObject cell, SceneObject place)
    {
        (canClick, flying.Owner.Active, flying.Owner.Position) = (false, true, cell.Position);
        flying.SetEquiptIcon(piece.EquipRow?.icon ?? 0);
        // The tween works in local coordinates, while the place's position is a world one, so it
        // is converted first.
        TweenPosition.Begin(flying.Owner, FlightSeconds, gameObject!.ToLocal(place.Position));
        // The timer lasts as long as the tween, so the request and the dressing effect come just
        // as the picture lands.
        flightTimer = Opening.After(FlightSeconds, () =>
        {
            EndFlight();
            GoodsControl.Instance.Sen_5_47(piece.id);
            go_upEffect.Owner.Position = place.Position;
            go_upEffect.Play(DressEffect, EffectSeconds);
        });
    }

    void EndFlight()
    {
        // Also called with no flight under way, so Cancel may get 0 or the number of a timer that
        // has already run.
        Platform.Timers.Cancel(flightTimer);
        (canClick, flying.Owner.Active) = (true, false);
    }

    public override void HandleBeforeCloseView()
    {
        // Closing in mid-flight cancels the timer and the request with it, so the piece stays in
        // the bag.
        EndFlight();
        base.HandleBeforeCloseView();
    }
}
