/*
 * Walks over the buttons of the main screen without knowing them by name: DoorsOf reads them from
 * the scene, TapAll taps them and Enter demands an answer to each tap. Enter closes all windows
 * again, so that the next door starts from a clear screen.
 */
namespace Realm.Journeys.MainScreen;

/// <summary>A hero for whom all is open taps each function of the main screen: a window opens, or a line says why not.</summary>
public sealed class OpenEveryDoor : Journey
{
    const string Row = "topright/container/content/container/firstRow", Grid = "topright/container/content/horizontal",
        Frame = "topright/container/content/menuBg", Menu = "bottomright/container";

    protected override void Play()
    {
        Begin(Job.Knight, level: 100);
        SettleOffers();
        int doors = TapAll(Row) + TapAll(Grid);
        Screen.Tap("right/btn_hide");
        Wait(1);
        Picture("the menu");
        Require(doors + TapAll(Menu) > 10);
    }

    /// <summary>
    /// The doors are listed once, before the first tap, and only they are counted; the members
    /// behind a door are tapped too but add nothing to the result.
    /// </summary>
    int TapAll(string place)
    {
        var doors = DoorsOf(place);
        foreach (string door in doors)
        {
            var before = Doors();
            var open = ViewManager.OpenViews.ToHashSet();
            Screen.Tap(door);
            // Without the frame the tap itself has led somewhere; with it, the doors that were not
            // there before the tap are the members.
            if (!Screen.Shows(Frame)) Enter(door, open);
            else
            {
                // Several functions wait behind it.
                foreach (string member in Doors().Except(before))
                {
                    // Entering the previous member may have folded the frame away, so its door is
                    // tapped again.
                    if (!Screen.Shows(Frame)) Screen.Tap(door);
                    open = [.. ViewManager.OpenViews];
                    Screen.Tap(member);
                    Enter(member, open);
                }
            }
        }
        return doors.Count;
    }

    /// <summary>
    /// Needs the windows that were open before the tap, since only a view outside that set proves
    /// that the door works.
    /// </summary>
    void Enter(string door, HashSet<IView> before)
    {
        Until(() => WasTold || ViewManager.OpenViews.Any(view => !before.Contains(view)), $"{door} leads somewhere");
        Wait(1);
        ViewManager.CloseAllView();
        Wait(1);
    }

    static List<string> Doors() => [.. DoorsOf(Row), .. DoorsOf(Grid)];

    static List<string> DoorsOf(string place) => [.. Screen.Node(place).Children.Where(IsDoor).Select(door => $"{place}/{door.Name}")];

    static bool IsDoor(SceneObject door) => door.ActiveInTree && door.Get<Button>() != null;
}
