namespace Realm.Journeys.MainScreen;

/// <summary>
/// On a field a button names the next function and opens the wheel of all. After the last one's level the button is gone.
/// </summary>
public sealed class NextFunction : Journey
{
    const string Button = "right/btn_FuncOpen", Top = "go_root/go_title/lab_title_1";

    protected override void Play()
    {
        Begin(level: 2, map: Maps.Sunmeadow);
        var functions = FuncOpenNoticeModel.Announced;
        int next = functions.FindIndex(function => function.level > 2);
        See(functions[next].function_name, Screen[Button]);
        Picture("the next function is named");

        var wheel = Open<FuncOpenNoticeView>("btn_FuncOpen");
        Expect(() => wheel.Text(Top), functions[next].function_name);
        Picture("the wheel");
        wheel.Drag("go_root/go_drag", new(-360, 0), frames: 30);
        Wait(1);
        Expect(() => wheel.Text(Top), functions[next + 1].function_name);
        Picture("a long drag has turned it by one");
        wheel.Scroll("go_root/go_drag", 1);
        Expect(() => wheel.Text(Top), functions[next].function_name);
        Close<FuncOpenNoticeView>();

        Level(functions[^1].level);
        Until(() => !Screen.Shows(Button), "the button is gone");
    }
}
