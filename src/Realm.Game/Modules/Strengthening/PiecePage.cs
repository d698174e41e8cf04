namespace Realm.Game.Modules.Strengthening;

/// <summary>A page that works on one worn piece: the ten places of the set stand in a list.</summary>
public abstract class PiecePage<T> : SetPage<T> where T : class, new()
{
    const int Places = 10, InView = 5, FirstBelow = 6;
    const float ResultDelay = 1;

    [Child("equipList/scrollview")]      UIScrollView sc_pos;
    [Child("equipList/scrollview/grid")] UIGrid gri_pos;
    [Child("effect")]                    EffectSlot effect;

    /// <summary>The chosen place, from 1; 0 until there is one. The next opening finds it again.</summary>
    protected int equipPos;
    protected PGoods? Chosen { get; private set; }

    /// <summary>The piece as it was when the last request was sent, and what has become of it.</summary>
    protected PGoods? oldPgoods, newPgoods;
    /// <summary>The call that will open the result window.</summary>
    int vpTimeId;

    /// <summary>A request is on its way, or its result is being shown: a double tap pays once.</summary>
    protected static bool IsBusy => RoleMode.DelayShows == RoleMode.DelayShowsType.SynthesisTips;

    /// <summary>Whether its place gets a red dot.</summary>
    protected abstract bool HasDot(PGoods piece);

    /// <summary>A place is chosen, or the chosen one shall be shown again.</summary>
    protected abstract void ShowChosen();

    protected override void ShowSet() => UpdatePosList(true);

    /// <param name="updateSelect">Goes to the first place where something can be done.</param>
    protected void UpdatePosList(bool updateSelect)
    {
        if (updateSelect && Worn().FirstOrDefault(place => place.HasDot) is { Number: not 0 and var ready }) equipPos = ready;
        ChoosePlace(Math.Max(1, equipPos));
        if (equipPos < FirstBelow) sc_pos.ResetPosition();
        else gri_pos.Get<UIList>()!.ScrollTo(equipPos - InView);
    }

    IEnumerable<PlaceItem.Place> Worn()
    {
        var worn = RoleMode.Instance.GetCurEquipSetList(curSet, isRoleEquip: true);
        for (int number = 1; number <= Places; number++)
        {
            var piece = worn.Find(one => one.EquipPlace == number);
            yield return new(number, piece, number == equipPos, piece != null && HasDot(piece));
        }
    }

    void ChoosePlace(int number)
    {
        equipPos = number;
        List<PlaceItem.Place> places = [.. Worn()];
        Chosen = places[number - 1].Piece;
        gri_pos.Fill<PlaceItem, PlaceItem.Place>(places, place => ChoosePlace(place.Number));
        ShowChosen();
    }

    protected static string NameOf(PGoods piece) => PlaceItem.NameOf(piece);

    protected bool ChosenHasDot => Chosen != null && HasDot(Chosen);

    // ---- results

    /// <summary>Plays an effect over the page for a second.</summary>
    protected void CreateEffect(string effectId) => effect.Play(effectId, ResultDelay);

    /// <summary>The window with the piece before and after follows the effect.</summary>
    protected void ShowResult(byte type, string effectId)
    {
        CreateEffect(effectId);
        newPgoods = Chosen;
        vpTimeId = Main.Session.After(ResultDelay, () =>
        {
            vpTimeId = 0;
            // The piece may have been taken off since.
            if (newPgoods == null) StopWaiting();
            else SynthesisTips.Instance.OpenView(type, oldPgoods, newPgoods);
        });
    }

    /// <summary>What was on its way is lost.</summary>
    public override void OnReConnect()
    {
        if (vpTimeId == 0) StopWaiting();
    }

    /// <summary>No result window will come, so nothing may wait for it.</summary>
    static void StopWaiting()
    {
        if (!SynthesisTips.Instance.IsOpened) SynthesisTips.Instance.Release();
    }

    public override void HandleBeforeCloseView()
    {
        StopWaiting();
        Platform.Timers.Cancel(vpTimeId);
        vpTimeId = 0;
        base.HandleBeforeCloseView();
    }
}
