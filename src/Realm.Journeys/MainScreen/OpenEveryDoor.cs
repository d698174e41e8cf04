using Realm.Engine.Ui;

namespace Realm.Journeys.MainScreen;

/// <summary>A hero for whom all is open taps each function of the main screen: a window opens, or a line says why not.</summary>
public sealed class OpenEveryDoor : Journey
{
    protected override void Play()
    {
        Begin(Job.Knight, level: 100);
        SettleOffers();
        int doors = TapAll("topright/container/content/container/firstRow") + TapAll("topright/container/content/horizontal");
        Screen.Tap("right/btn_hide");
        Wait(1);
        Picture("the menu");
        Require(doors + TapAll("bottomright/container") > 10);
    }

    int TapAll(string place)
    {
        string[] doors = [.. Screen.Node(place).Children.Where(IsDoor).Select(door => door.Name)];
        foreach (string door in doors)
        {
            var before = ViewManager.OpenViews.ToHashSet();
            Screen.Tap($"{place}/{door}");
            Until(() => WasTold || ViewManager.OpenViews.Any(view => !before.Contains(view)), $"{door} leads somewhere");
            Wait(1);
            ViewManager.CloseAllView();
            Wait(1);
        }
        return doors.Length;
    }

    static bool IsDoor(SceneObject door) => door.ActiveInTree && door.Get<Button>() != null;
}
